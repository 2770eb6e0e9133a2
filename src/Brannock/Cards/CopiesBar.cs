using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Cards;

/// <summary>How many copies of a card there are, of those that its next level takes. Green means: upgrade it now.</summary>
public sealed class CopiesBar : Component
{
    private const string MAX_LEVEL_KEY = "screen.upgrade_generator.max_level";

    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    private UIProgressBar m_progressBar = null!;
    private Picture m_fill = null!;
    private Picture m_countedIcon = null!;
    private Sprite? m_cardIcon;
    private Sprite? m_progressSprite = null;
    private Sprite? m_levelUpSprite = null;
    /// <summary>Of the copies that are there and those that are needed.</summary>
    private string m_format = "{0}/{1}";

    /// <param name="isAffordable">It can be raised although the Buttons may be short.</param>
    public void Show(IUpgradeableCurrency card, bool isAffordable = false)
    {
        m_fill.Sprite = card.obtained && !card.isMaxLevel && (isAffordable || card.CanUpgrade()) ? m_levelUpSprite : m_progressSprite;
        m_countedIcon.Sprite = m_cardIcon ?? m_countedIcon.Sprite;
        var copies =
            CardUpgrades.RequirementsOf(card).FirstOrDefault(r => m_currencyManager.GetCurrency(r.requirementId) is IUpgradeableCurrency);
        var held = copies is null ? 0 : Math.Floor(m_currencyManager.GetCurrencyAmount(copies.requirementId));
        m_progressBar.SetValue(copies is null ? 1 : (float)Math.Min(held / copies.requiredAmount, 1));
        m_progressBar.SetText(copies is null ? m_i18N.Get(MAX_LEVEL_KEY) : string.Format(null, m_format, held, copies.requiredAmount));
    }

    /// <summary>Shows what is saved of a price instead, for a collector that is not bought yet.</summary>
    public void ShowSavings(Sprite? currencyIcon, double saved, double price)
    {
        m_cardIcon ??= m_countedIcon.Sprite;
        m_countedIcon.Sprite = currencyIcon;
        m_fill.Sprite = saved >= price ? m_levelUpSprite : m_progressSprite;
        m_progressBar.SetValue(saved >= price ? 1 : (float)(saved / price));
        m_progressBar.SetText($"{saved.ToDisplayableStringFloor()}/{price.ToDisplayableString()}");
    }
}
