/*
 * Shows one character in the list through the card of the worn outfit, plus a marker that sums up
 * the other outfits found. UpdateInformations works everything out from the character's cards and
 * stores the results in the public properties, so those are only as fresh as its last run.
 * SetCharacter must come first, since both the redraw and the tap read what it sets.
 */
using System.Globalization;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>A neighbour in the list, with the card of what he or she wears.</summary>
public sealed class UpgradeableCharacterItem : Component
{
    private const string EVENT_LOCKED_KEY = "floating_text.character_view", MAIN_LOCKED_KEY = "floating_text.character_locked";

    private Button m_button = null!;
    private CardView m_cardView = null!;
    private Picture m_costumeMarker = null!;
    private Label m_costumeAmountText = null!;
    private string m_clickSound = "";

    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private NotificationManager m_notificationManager = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;

    public ICharacter Character { get; private set; } = null!;
    public IUpgradeableCurrency UpgradeableCurrency { get; private set; } = null!;
    public CardView CardView => m_cardView;
    public bool AnyCostumeObtained { get; private set; }
    public bool HasNews { get; private set; }
    public bool CanUpgrade { get; private set; }

    public void SetCharacter(ICharacter character)
    {
        Character = character;
        UpdateInformations();
    }

    public void UpdateInformations()
    {
        IUpgradeableCurrency[] cards = [.. Character.GetCards(m_currencyManager)], obtained = [.. cards.Where(static c => c.obtained)];
        AnyCostumeObtained = obtained.Length > 0;
        HasNews = obtained.Any(IsNew);
        CanUpgrade = obtained.Any(static c => c.CanUpgrade());
        // Needs a character with at least one card: the first stands in when no card has the worn
        // id.
        UpgradeableCurrency = Array.Find(cards, c => c.staticDataId == Character.GetWornCostume()) ?? cards[0];
        if (AnyCostumeObtained && !UpgradeableCurrency.obtained)
        {
            // The worn outfit was never found: the first found one takes its place
            UpgradeableCurrency = obtained[0];
            // Wear only dispatches an event, so the property above is set here by hand.
            Character.Wear(UpgradeableCurrency, m_eventManager);
        }
        m_cardView.SetData(new(UpgradeableCurrency, shouldShowInfo: true, amountWon: "", CardViewColor.IGNORE));
        // The card tells its own news, the mark those of the other outfits
        IUpgradeableCurrency[] others = [.. obtained.Where(c => c != UpgradeableCurrency)];
        // The shown card is left out: with four outfits found and one of them shown, the count
        // reads 3. At 0 the marker is hidden.
        m_costumeMarker.Node.SetActive(others.Length > 0);
        // News outranks a possible upgrade, and both outrank the plain icon.
        m_costumeMarker.Sprite =
            m_assetService.GetCostumeIcon(others.Any(IsNew) ? "new" : others.Any(static c => c.CanUpgrade()) ? "upgrade" : "default");
        m_costumeAmountText.Text = others.Length.ToString(CultureInfo.CurrentCulture);
    }

    private bool IsNew(IUpgradeableCurrency card) => m_notificationManager.HasNewNotification(card.staticDataId);

    protected override void Awake() => m_button.AddListener(OnButtonClick);

    private void OnButtonClick()
    {
        // One found outfit is enough to open the screen, even if the shown card is not marked
        // available.
        if (UpgradeableCurrency.available || AnyCostumeObtained)
        {
            m_audioManager.PostEvent(m_clickSound);
            m_screenManager.GetScreen<UpgradeCharacterScreen>().Show(new UpgradeCharacterScreenController(Character));
            return;
        }
        m_audioManager.PlayLockedSound();
        // True when availableAt is null or empty. A filled one, or currency data of another type,
        // gives the other text.
        var isOfEvent = UpgradeableCurrency.currencyData is CorvaneUpgradeableCurrencyData { availableAt: not { Length: > 0 } };
        m_floatingText.Create(new FloatingData(m_i18N.Get(isOfEvent ? EVENT_LOCKED_KEY : MAIN_LOCKED_KEY)));
    }
}
