/*
 * Presents a card after its upgrade and starts its plot point once the screen is gone.
 * OnBeforeShow fills the figure, the level text and the last modifier's details from the
 * controller's card. OnAfterHide hands the same card to the plot point manager, so the story
 * doesn't begin beneath the celebration.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

public sealed record CharacterUpgradeFeedbackScreenController(IUpgradeableCurrency UpgradeableCurrency) : IScreenController;

/// <summary>Celebrates the new level of a card that helps the whole town. The card's story follows.</summary>
public sealed class CharacterUpgradeFeedbackScreen : UIScreen<CharacterUpgradeFeedbackScreenController>
{
    private const string FOR_ALL_HANGOUTS_KEY = "screen.upgrade_character_feedback.all_hangouts";
    private const string UPGRADED_KEY = "floating_text.card_upgraded";

    private CharacterFigure m_figure = null!;
    private Label m_levelText = null!;
    private Picture m_modifierIcon = null!;
    private Label m_modifierTypeText = null!;
    private Label m_amountText = null!;
    private Button m_overlayButton = null!;
    private Button m_continueButton = null!;

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private UpgradeCurrencyPlotPointManager m_upgradeCurrencyPlotPointManager = null!;

    public Button OverlayButton => m_overlayButton;
    public Button TutorialButton => m_continueButton;

    protected override void OnBeforeShow()
    {
        var card = Controller.UpgradeableCurrency;
        // Show returns null for a still picture, which has no animation to play.
        m_figure.Show(card)?.Play("cheer");
        m_levelText.Text = m_i18N.Get(UPGRADED_KEY, m_i18N.GetCurrencyName(card.currencyData), card.ToDisplayableLevel());
        // Only the last modifier is presented: of three, the third. A card without modifiers stops
        // here, with its figure and level text already set.
        if (card.modifierDataCollection.modifierDatas is not [.., var modifier]) return;

        m_modifierIcon.Sprite = m_assetService.GetModifierCategoryIcon(modifier.modifierCategoryId);
        m_amountText.Text = $"x{modifier.GetAmount(card.level).ToDisplayableString(roundValue: true)}";
        var name = m_i18N.GetModifierName(modifier.modifierCategoryId).ToUpper(CultureInfo.CurrentCulture);
        // The suffix about all hangouts is added only for payout and speed categories; other
        // categories show their bare name.
        var isForBusinesses = modifier.modifierCategoryData is GeneratorPayoutModifierCategoryData or GeneratorSpeedModifierCategoryData;
        m_modifierTypeText.Text = isForBusinesses ? $"{name} {m_i18N.Get(FOR_ALL_HANGOUTS_KEY)}" : name;
    }

    protected override void OnAfterHide() => m_upgradeCurrencyPlotPointManager.PlayPlotPoint(Controller.UpgradeableCurrency);
}
