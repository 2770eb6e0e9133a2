/*
 * Shows one currency of a trade, with a card view for the amount and one of two displays for the
 * player's holding. SetData looks the currency up and picks the progress bar for an upgradeable
 * one, or the icon and plain amount for others. ShowCardProgress then fills the bar from the
 * card's next upgrade.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Progression;

/// <summary>One side of a trade: the card with the amount, and below it what the player has of it.</summary>
public sealed class UITradeObject : Component
{
    private const string MAX_TEXT = "MAX";

    private CardView m_cardView = null!;
    private GoalProgressBar m_cardProgress = null!;
    private Node m_regularCurrency = null!;
    private Picture m_currencyIcon = null!;
    private Label m_ownedText = null!;

    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private AssetService m_assetService = null!;

    public void SetData(string currencyId, double amount)
    {
        var currency = m_currencyManager.GetCurrency(currencyId)!;
        m_cardView.SetData(new(currency, shouldShowInfo: false, $"x{amount.ToDisplayableStringFloor()}", CardViewColor.IGNORE));
        // Sets both displays, so that an object filled again with another kind of currency doesn't
        // keep the old one visible.
        m_cardProgress.Node.SetActive(currency is IUpgradeableCurrency);
        m_regularCurrency.SetActive(currency is not IUpgradeableCurrency);
        if (currency is IUpgradeableCurrency card) ShowCardProgress(card);
        else (m_currencyIcon.Sprite, m_ownedText.Text) =
            (m_assetService.GetCurrencySprite(currency.currencyData), currency.Get().ToDisplayableString());
    }

    private void ShowCardProgress(IUpgradeableCurrency card)
    {
        var owned = card.Get();
        // Zero stands for no further upgrade and keeps the division below from running: 3 owned of
        // 4 gives 0.75, 6 of 4 is capped at 1, and a maxed card shows MAX with a full bar.
        var required = card.isMaxLevel ? 0 : card.GetCurrencyRequirementForUpgrade(card);
        m_cardProgress.SetText(required > 0 ? $"{owned.ToDisplayableString()}/{required.ToDisplayableString()}" : MAX_TEXT);
        m_cardProgress.SetProgress(required > 0 ? (float)Math.Min(1, owned / required) : 1);
        m_cardProgress.SetFillColor(owned > required ? InGameColors.LEVELUP : InGameColors.IN_PROGRESS);
    }
}
