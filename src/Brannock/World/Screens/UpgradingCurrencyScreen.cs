using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <param name="GeneratorCurrency">The card of the business that has got better.</param>
/// <param name="CardViewData">Of the neighbour's card that was raised; none when it was the business's own.</param>
public sealed record UpgradingCurrencyScreenController(IUpgradeableCurrency GeneratorCurrency, CardViewData? CardViewData = null)
    : IScreenController;

/// <summary>Shows what an upgrade has done for a business that doesn't stand in this chapter. The card's story follows.</summary>
public sealed class UpgradingCurrencyScreen : UIScreen<UpgradingCurrencyScreenController>
{
    private const string PAYOUT = "generator_payout", SPEED = "generator_speed";
    private const string UPGRADED_KEY = "floating_text.card_upgraded";

    private Label m_generatorNameText = null!;
    private Picture m_generatorIcon = null!;
    private GeneratorView m_generatorView = null!;
    private CardView m_cardView = null!;
    private Label m_levelText = null!;
    private Node m_payoutRow = null!;
    private Node m_speedRow = null!;
    private GeneratorBonusItem m_payoutBonus = null!;
    private GeneratorBonusItem m_speedBonus = null!;
    private float m_animationDelay = 0;
    private float m_animationDuration = 0;
    private Ease m_animationEase = Ease.Linear;

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private UpgradeCurrencyPlotPointManager m_upgradeCurrencyPlotPointManager = null!;

    private IUpgradeableCurrency UpgradedCard => Controller.CardViewData?.Currency as IUpgradeableCurrency ?? Controller.GeneratorCurrency;

    /// <summary>Lets the arrow and then the new factor fade in.</summary>
    public void AnimateScreen(bool hasCurrency, bool hasSpeed)
    {
        if (hasCurrency) m_payoutBonus.RevealNextValue(m_animationDelay, m_animationDuration, m_animationEase);
        if (hasSpeed) m_speedBonus.RevealNextValue(m_animationDelay, m_animationDuration, m_animationEase);
    }

    protected override void OnBeforeShow()
    {
        var (business, card) = (Controller.GeneratorCurrency, UpgradedCard);
        m_generatorNameText.Text = m_i18N.GetCurrencyName(business.currencyData);
        m_generatorIcon.Sprite = m_assetService.GetCurrencyIcon(business.currencyData);
        m_generatorView.Init(m_content.latestStage.FindEntityByUpgradeableCurrency(business), business);
        m_levelText.Text = m_i18N.Get(UPGRADED_KEY, m_i18N.GetCurrencyName(card.currencyData), card.ToDisplayableLevel());
        m_cardView.Node.SetActive(Controller.CardViewData is not null);
        if (Controller.CardViewData is { } data) m_cardView.SetData(data);
        AnimateScreen(ShowBonus(m_payoutRow, m_payoutBonus, PAYOUT), ShowBonus(m_speedRow, m_speedBonus, SPEED));
    }

    protected override void OnAfterHide() => m_upgradeCurrencyPlotPointManager.PlayPlotPoint(UpgradedCard);

    /// <summary>Shows the row only when the upgrade has changed a factor of that kind for this business.</summary>
    private bool ShowBonus(Node row, GeneratorBonusItem line, string kind)
    {
        var (before, generatorId) = (UpgradedCard.level - 1, Controller.GeneratorCurrency.GetModifierGeneratorId());
        var grown = Array.FindLast(UpgradedCard.modifierDataCollection.modifierDatas, m =>
            m.modifiableId == generatorId && m.modifierCategoryId.Contains(kind, StringComparison.Ordinal)
            && m.GetAmount(before) != m.GetAmount(before + 1));
        line.SetGeneratorInfo(grown, before);
        row.SetActive(grown is not null);
        return grown is not null;
    }
}
