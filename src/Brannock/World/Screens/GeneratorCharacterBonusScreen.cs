/*
 * Before each showing the screen fills its head from the card in the controller, takes the
 * earnings from the matching business of the latest stage, and builds one row for each modifier
 * that HasRow accepts. The rows live until the screen is hidden and are built anew next time, so
 * they reflect the cards' current levels. While it is open it listens for card upgrades, and the
 * first one closes all screens and selects the home button.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <param name="UpgradeableCurrency">The card of the business.</param>
public sealed record GeneratorCharacterBonusScreenController(IUpgradeableCurrency UpgradeableCurrency) : IScreenController;

/// <summary>Lists the neighbours who make a business better, and by how much. Any upgrade leads back to the town.</summary>
public sealed class GeneratorCharacterBonusScreen : UIScreen<GeneratorCharacterBonusScreenController>
{
    private const string ROW = "parts/CharacterBonusView", ASCENSION = "ascension";
    private const string PER_SECONDS_KEY = "upgradeablecurrency.per_seconds", NOT_AVAILABLE_KEY = "upgradeablecurrency.not_available";

    private Label m_titleText = null!;
    private Picture m_generatorIcon = null!;
    private Picture m_currencyIcon = null!;
    private CardView m_cardView = null!;
    private Label m_currentPopularity = null!;
    private Label m_currentTime = null!;
    private Label m_popPerSecondText = null!;
    private ScrollView m_scrollRect = null!;
    private Node m_actorsContainer = null!;
    private Node m_nobodyText = null!;

    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private IStaticDataManager m_staticDataManager = null!;
    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private IHomeMenu m_menuBottomHud = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private CurrencyService m_currencyService = null!;
    [Inject] private IModifierManager m_modifierManager = null!;

    protected override void OnBeforeShow()
    {
        var card = Controller.UpgradeableCurrency;
        WhileShown(m_eventManager.Listen<UpgradeCurrencyPlayerEvent>(OnUpgradeCurrency));
        m_titleText.Text = m_i18N.GetCurrencyName(card.currencyData);
        // An idle currency must be set by the time this screen opens.
        m_currencyIcon.Sprite = m_assetService.GetCurrencySprite(m_currencyService.IdleCurrency!.currencyData);
        m_generatorIcon.Sprite = m_assetService.GetCurrencyIcon(card.currencyData);
        m_cardView.SetData(Plain(card));
        // The stage may not hold this business; ShowEarnings then gets null and says so.
        ShowEarnings(m_content.latestStage.FindEntityByUpgradeableCurrency(card));
        ShowRows(card.GetModifierGeneratorId());
        m_scrollRect.VerticalPosition = 1;
    }

    /// <summary>
    /// ShowRows only appends, so rows left here would appear a second time at the next showing.
    /// </summary>
    protected override void OnAfterHide() => m_actorsContainer.DestroyChildren();

    private static CardViewData Plain(IUpgradeableCurrency card) => new(card, shouldShowInfo: false, amountWon: "", CardViewColor.IGNORE);

    /// <summary>
    /// A modifier aimed at this business gets a row if its card is obtained, or even without that
    /// if it affects all. One aimed elsewhere needs an obtained card, must affect all and must not
    /// be of the ascension category. So a card not yet obtained, with a modifier for this business
    /// alone, is left out.
    /// </summary>
    private static bool HasRow(IUpgradeableCurrency card, IModifierData modifier, string? generatorId) =>
        modifier.modifiableId == generatorId
            ? card.obtained || modifier.affectAll
            : card.obtained && modifier.affectAll && modifier.modifierCategoryId != ASCENSION;

    /// <summary>
    /// A card gets a row for each fitting modifier, so two of them make two rows. The text for an
    /// empty list depends on the rows, not on the cards.
    /// </summary>
    private void ShowRows(string? generatorId)
    {
        var rows = 0;
        foreach (var card in CharacterCards(m_staticDataManager.GetCharactersContentId(m_content)))
            foreach (var modifier in card.modifierDataCollection.modifierDatas.Where(m => HasRow(card, m, generatorId)))
            {
                var row = m_instantiator.CreateLayout<CharacterBonusView>(ROW, m_actorsContainer);
                row.SetData(Plain(card), modifier, card.level, IsCostume(card));
                rows++;
            }
        m_nobodyText.SetActive(rows == 0);
    }

    /// <summary>
    /// Takes only character cards of the given content. OfType drops the nulls that come from data
    /// without a matching currency.
    /// </summary>
    private IEnumerable<IUpgradeableCurrency> CharacterCards(string contentId) => m_staticDataManager.GetAllData<IUpgradeableCurrencyData>()
        .Where(d => d is CorvaneUpgradeableCurrencyData data && data.contentId == contentId && d.IsCharacter())
        .Select(d => m_currencyManager.GetCurrency<IUpgradeableCurrency>(d.id)).OfType<IUpgradeableCurrency>();

    /// <summary>
    /// Finds the first character that lists this card and compares it with that character's default
    /// costume. A card that no character lists counts as no costume.
    /// </summary>
    private bool IsCostume(IUpgradeableCurrency card) =>
        m_staticDataManager.GetAllData<ICharacterData>().FirstOrDefault(c => c.associatedUpgradeableCurrencyIds.Contains(card.staticDataId))
            is CorvaneCharacterData owner && owner.defaultCostume != card.staticDataId;

    private void ShowEarnings(IGeneratorEntity? generator)
    {
        if (generator is null)
        {
            m_currentPopularity.Text = m_currentTime.Text = m_popPerSecondText.Text = m_i18N.Get(NOT_AVAILABLE_KEY);
            return;
        }
        m_currentPopularity.Text = generator.PayoutWhenOpen(m_modifierManager).ToDisplayableString();
        m_currentTime.Text = generator.DisplayableDuration();
        // An automated business shows its income a second: 600 in 3000 ms reads as 200 plus the
        // unit. Any other repeats the payout of one cycle from the label above.
        m_popPerSecondText.Text = generator.generatorStateType == GeneratorStateType.AutoCollect
            ? (generator.payout / TimeUtility.MillisecondsToSeconds(generator.duration)).ToDisplayableString() + m_i18N.Get(PER_SECONDS_KEY)
            : m_currentPopularity.Text;
    }

    /// <summary>
    /// The event is not examined, so an upgrade of any card closes the screens, not just one of the
    /// card shown.
    /// </summary>
    private void OnUpgradeCurrency(UpgradeCurrencyPlayerEvent upgrade)
    {
        m_screenManager.HideAllScreens();
        m_menuBottomHud.SetButtonSelected(MenuButtonTypes.HOME);
    }
}
