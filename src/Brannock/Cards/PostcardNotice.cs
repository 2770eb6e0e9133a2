using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Cards;

/// <summary>Says whose postcards have come, where no screen shows them.</summary>
public sealed class PostcardNotice(FloatingText.Factory floatingText, ICurrencyManager currencyManager, I18NBrannock i18N)
{
    private const string KEY = "floating_text.postcards";

    /// <summary>Nothing happens when it is no card.</summary>
    public void Show(CurrencyAmount given)
    {
        if (currencyManager.GetCurrency(given.currencyId) is not IUpgradeableCurrency card) return;
        var (name, amount) = (i18N.GetCurrencyName(card.currencyData), given.currencyAmount.ToDisplayableStringFloor());
        floatingText.Create(new FloatingData(i18N.Get(KEY, name, amount)));
    }
}
