/*
 * Asks the player to confirm the start of the tickling. OnInit fills in the texts, which differ
 * between the main game and an event, and decides whether the card tip appears; OnBeforeShow
 * brings back the overlay and shows the cloud of the current stage. Confirming raises
 * AscensionConfirmedEvent and leaves the start itself to whoever listens.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Progression;

/// <summary>Asks whether to start the tickling. From the third chapter on it shows whose card makes the taps stronger.</summary>
public sealed class BossFightConfirmationScreen : UIScreen<IScreenController>
{
    private const string TITLE_KEY = "screen.boss_fight_confirmation.title";
    private const string DESCRIPTION_KEY = "screen.boss_fight_confirmation.description";
    private const string RESTART_KEY = "screen.boss_fight_confirmation.restart";
    private const string EVENT_DESCRIPTION_KEY = "screen.boss_fight_confirmation.description_event";
    private const string EVENT_RESTART_KEY = "screen.boss_fight_confirmation.restart_event";
    /// <summary>
    /// Used both as a currency id for the card and as a character id for the upgrade screen, so it
    /// must be valid for both lookups.
    /// </summary>
    private const string UPGRADEABLE_CHARACTER_ID = "character_card_odette_e2";

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private ILoaderService m_loaderService = null!;
    [Inject] private ScreenManager m_screenManager = null!;

    private Node m_overlay = null!;
    private Label m_titleText = null!;
    private Label m_descriptionText = null!;
    private Label m_restartText = null!;
    private Button m_doItButton = null!;
    private ChapterCloud m_cloud = null!;
    private CardView m_cardView = null!;
    private Node m_protipContainer = null!;
    private Button m_upgradeButton = null!;

    public Button DoItButton => m_doItButton;

    protected override void OnInit()
    {
        // The index counts from 0 and the title from 1, so index 2 reads as 3.
        m_titleText.Text = m_i18N.Get(TITLE_KEY, (m_content.currentStageIndex + 1).ToString(CultureInfo.InvariantCulture));
        m_descriptionText.Text = m_i18N.Get(m_content.IsMainGame() ? DESCRIPTION_KEY : EVENT_DESCRIPTION_KEY);
        m_restartText.Text = m_i18N.Get(m_content.IsMainGame() ? RESTART_KEY : EVENT_RESTART_KEY);
        m_doItButton.AddListener(DoIt);
        // Index 2 is the third chapter. Before it the card isn't even looked up, and a null card
        // hides the whole tip below.
        var card = m_content.currentStageIndex > 1 ? m_currencyManager.GetCurrency<IUpgradeableCurrency>(UPGRADEABLE_CHARACTER_ID) : null;
        if (card is not null) m_cardView.SetData(new(card, shouldShowInfo: false, amountWon: "", CardViewColor.IGNORE));
        m_upgradeButton.AddListener(ShowUpgrade);
        m_protipContainer.SetActive(card is not null);
    }

    protected override void OnBeforeShow()
    {
        // DoIt switches the overlay off, so it has to be switched on again for each showing.
        m_overlay.SetActive(true);
        m_cloud.Show(m_content.currentStageId ?? "");
    }

    /// <summary>
    /// Relies on the character being found; there is no fallback for an unknown id.
    /// </summary>
    private void ShowUpgrade() =>
        m_screenManager.GetScreen<UpgradeCharacterScreen>().Show(new(m_loaderService.FindCharacter(UPGRADEABLE_CHARACTER_ID)!));

    private void DoIt()
    {
        // The screen and its overlay are dismissed before the event is raised, so listeners don't
        // start with the question still in front.
        Hide();
        m_overlay.SetActive(false);
        m_eventManager.Raise<AscensionConfirmedEvent>();
    }
}
