/*
 * Shows the costume that a character wears, with its figure, its bonuses and the price of the next
 * level, and carries out the upgrade. Each refresh reads the worn costume into m_costumeSelected,
 * and the Show methods and button handlers work from that field. Stepping to another costume
 * changes the character, and the event that follows redraws the screen; a changed currency redraws
 * only the upgrade part. A free upgrade is a flag that alters the price shown and lets UpgradeCard
 * hand out what is required.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Cards;

/// <summary>A neighbour with outfits and bonuses, and what the next level takes.</summary>
public sealed class UpgradeCharacterScreen : UIScreen<UpgradeCharacterScreenController>
{
    private const string FREE_KEY = "store.cost_free", MISSING_KEY = "floating_text.still_missing";

    /// <summary>
    /// The scale is the smaller of 2.25 and 415 divided by the figure's height: a height of 150
    /// would give 2.77 and is held at 2.25, while 250 gives 1.66.
    /// </summary>
    private const float LARGEST_FIGURE = 2.25f, FIGURE_HEIGHT = 415;

    private Label m_nameText = null!;
    private Label m_descriptionText = null!;
    private Label m_rarityText = null!;
    private Label m_levelText = null!;
    private Picture m_background = null!;
    private Node m_figureContainer = null!;
    private Button m_closeButton = null!;
    private Button m_leftCostumeButton = null!;
    private Button m_rightCostumeButton = null!;
    private Node m_costumes = null!;
    private Node m_costumeContainer = null!;
    private Node m_infoContainer = null!;
    private CopiesBar m_copiesBar = null!;
    private MultiColorButton m_upgradeButton = null!;
    private Picture m_priceIcon = null!;
    private Label m_priceText = null!;
    private string m_upgradeSound = "";
    private string m_changeCostumeSound = "";
    private string m_wearCostumeSound = "";

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private NotificationManager m_notificationManager = null!;
    [Inject] private SkeletonService m_skeletonService = null!;
    [Inject] private MenuBottomHUD m_menuBottomHUD = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private CostumeView.Factory m_costumeFactory = null!;
    [Inject] private CharacterInfoContainerItem.Factory m_infoFactory = null!;

    /// <summary>
    /// Views are kept and reused between refreshes; the lists can hold more of them than are
    /// active.
    /// </summary>
    private readonly List<CostumeView> m_costumeViews = [];
    private readonly List<CharacterInfoContainerItem> m_infos = [];
    private Action m_explainMissing = null!;
    /// <summary>
    /// The card of the worn costume, obtained or not; null until the first refresh or when the
    /// currency is not found.
    /// </summary>
    private IUpgradeableCurrency? m_costumeSelected;
    private bool m_isFree;

    public MultiColorButton UpgradeButton => m_upgradeButton;
    public Button ExitButton => m_closeButton;
    public Button RightCostumeButton => m_rightCostumeButton;
    public bool CanUpdate => m_costumeSelected?.CanUpgrade() == true;

    /// <summary>The next upgrade is a gift, or no longer is.</summary>
    public void SetFree(bool isFree = true)
    {
        m_isFree = isFree;
        // A screen that is not up needs no redraw, because OnBeforeShow reads the flag when it
        // opens.
        if (IsShown && !IsHiding) Refresh();
    }

    protected override void OnInit()
    {
        m_explainMissing = ExplainMissing;
        m_upgradeButton.SetListener(UpgradeCard);
        m_leftCostumeButton.AddListener(() => StepCostume(-1));
        m_rightCostumeButton.AddListener(() => StepCostume(1));
    }

    /// <summary>
    /// Listens only while enabled; OnDisable has to drop the same two handlers.
    /// </summary>
    protected override void OnEnable()
    {
        m_eventManager.Subscribe<CharacterCostumeChangedEvent>(OnCostumeChanged);
        m_eventManager.Subscribe<CurrencyChangedEvent>(OnCurrencyChanged);
    }

    protected override void OnDisable()
    {
        m_eventManager.Unsubscribe<CharacterCostumeChangedEvent>(OnCostumeChanged);
        m_eventManager.Unsubscribe<CurrencyChangedEvent>(OnCurrencyChanged);
    }

    protected override void OnBeforeShow() => OnRefresh();

    protected override void OnRefresh()
    {
        // Set before the rest, since FindCostume looks for this card among the owned ones. Without
        // a card the screen keeps what it showed.
        m_costumeSelected = m_currencyManager.GetCurrency<IUpgradeableCurrency>(Controller.Character.GetWornCostume());
        if (m_costumeSelected is not { } card) return;
        // Seeing the card here is what makes it no longer new.
        m_notificationManager.RemoveNewNotification(card as UpgradeableCurrency);
        ShowNeighbour(card);
        ShowCostumes();
        ShowBonuses(card);
        ShowUpgrade(card);
    }

    private void ShowNeighbour(IUpgradeableCurrency card)
    {
        var rarityId = card.currencyData.rarityId ?? "";
        m_nameText.Text = m_i18N.GetCurrencyName(card.currencyData);
        m_descriptionText.Text = m_i18N.GetCurrencyDescription(card.currencyData);
        m_rarityText.Text = m_i18N.Get($"rarity.{rarityId}.name");
        m_background.Color = InGameColors.GetRarityBackground(rarityId);
        m_levelText.Text = card.obtained ? m_i18N.Get("screen.character_upgrade.level", card.ToDisplayableLevel()) : m_i18N.Get("screen.character_list.not_found");
        // The old figure goes first, or two would stand in each other's place. Without a skeleton
        // the method ends here with the container empty and the texts already set.
        m_figureContainer.DestroyChildren();
        if (m_skeletonService.InstantiateSkeletonGraphicFromPrefab(card.GetCharacterPlotPointSkeletonPrefab(m_assetService), m_figureContainer) is not { } figure) return;
        m_skeletonService.Dress(figure, card.GetCharacterPlotPointResource()!);
        // Tall ones with their hats have to fit as well
        m_figureContainer.Scale = new(MathF.Min(LARGEST_FIGURE, FIGURE_HEIGHT / figure.Size.Y));
        // A costume that the player lacks is still shown, but in grey.
        figure.Look = card.obtained ? Look.Normal : Look.Grey;
    }

    private void ShowCostumes()
    {
        // Available costumes come first; the stable sort keeps the given order within both groups.
        IUpgradeableCurrency[] cards = [.. Controller.Character.GetCards(m_currencyManager).OrderByDescending(static c => c.available)];
        // With a single card there is nothing to choose, so the whole row is hidden.
        m_costumes.SetActive(cards.Length > 1);
        ScreenItems.InstantiateItems(cards.Length, m_costumeViews, m_costumeContainer, m_costumeFactory.Create);
        ScreenItems.DeactivateItems(cards.Length, m_costumeViews);
        for (var i = 0; i < cards.Length; i++)
        {
            m_costumeViews[i].Node.SetActive(true);
            m_costumeViews[i].SetData(new(Controller.Character, cards[i]));
        }
        // The arrows walk through obtained costumes only. Of three owned, place 1 shows both
        // arrows, place 0 only the right one. If the worn one is not obtained, place is -1: the
        // left arrow is hidden and the right one leads to the first owned.
        var (place, owned) = FindCostume();
        m_leftCostumeButton.Node.SetActive(place > 0);
        m_rightCostumeButton.Node.SetActive(place < owned.Length - 1);
    }

    private void ShowBonuses(IUpgradeableCurrency card)
    {
        var modifiers = card.modifierDataCollection.modifierDatas;
        // Any card but the character's default costume counts as a costume for the bonus lines.
        var isCostume = card.staticDataId != ((CorvaneCharacterData)Controller.Character.characterData).defaultCostume;
        ScreenItems.InstantiateItems(modifiers.Length, m_infos, m_infoContainer, m_infoFactory.Create);
        ScreenItems.DeactivateItems(modifiers.Length, m_infos);
        for (var i = 0; i < modifiers.Length; i++)
        {
            m_infos[i].Node.SetActive(true);
            // A card not yet obtained has no level to show a bonus for, so NO_LEVEL is passed
            // instead.
            m_infos[i].SetCharacterInfo(modifiers[i], card.obtained ? card.level : GeneratorBonusItem.NO_LEVEL, isCostume);
        }
    }

    private void ShowUpgrade(IUpgradeableCurrency card)
    {
        m_copiesBar.Show(card, m_isFree);
        // A card that is not obtained gets the button only while the upgrade is free; at the last
        // level there is none.
        m_upgradeButton.Node.SetActive(!card.isMaxLevel && (card.obtained || m_isFree));
        if (card.isMaxLevel) return;
        // Requirements mix copies of cards with money. The copies belong to the bar, so the first
        // one that is not a card is taken as the price.
        var price = RequirementsOf(card).FirstOrDefault(r => !IsCard(r));
        // Without a price the icon falls back to the soft currency and the text below says that it
        // is free.
        m_priceIcon.Sprite = m_assetService.GetCurrencySprite(price?.requirementId ?? TivraExtensions.SOFT_CURRENCY_ID);
        m_priceText.Text = m_isFree || price is null ? m_i18N.Get(FREE_KEY) : price.requiredAmount.ToDisplayableStringCeil(skipThousands: true);
        // A disabled button still answers a tap, by telling what is missing.
        if (m_isFree || card.CanUpgrade()) m_upgradeButton.SetBase();
        else m_upgradeButton.SetDisabled(m_explainMissing);
    }

    private void UpgradeCard()
    {
        if (m_costumeSelected is not { } card) return;
        // A gift adds every requirement in full, for instance 5 copies and 100 coins, so that the
        // ordinary test and upgrade below work unchanged.
        if (m_isFree)
            foreach (var requirement in RequirementsOf(card)) m_currencyManager.AddCurrencyAmount(requirement.requirementId, requirement.requiredAmount);
        // Cleared before the test, so one gift serves one tap.
        m_isFree = false;
        if (!card.CanUpgrade()) return;
        // The signal and the message come after this, so that listeners and the text meet the new
        // level.
        card.Upgrade();
        SignalBus.Fire(new UpgradeElementEvent());
        m_audioManager.PostEvent(m_upgradeSound);
        Hide();
        m_menuBottomHUD.SetButtonSelected(MenuButtonTypes.HOME);
        m_floatingText.Create(new FloatingData(m_i18N.Get("floating_text.card_upgraded", m_i18N.GetCurrencyName(card.currencyData), card.ToDisplayableLevel())));
    }

    private void ExplainMissing()
    {
        // Names only the first requirement that falls short, and by the gap: 500 needed and 320
        // owned gives 180. The card is not null because only ShowUpgrade, which has one, sets this
        // listener.
        if (Array.Find(RequirementsOf(m_costumeSelected!), r => !m_currencyManager.HasCurrencyAmount(r.requirementId, r.requiredAmount)) is not { } missing) return;
        m_floatingText.Create(new FloatingData(m_i18N.Get(MISSING_KEY), missing.requirementId,
            missing.requiredAmount - m_currencyManager.GetCurrencyAmount(missing.requirementId), isToExplode: false));
        m_audioManager.PlayLockedSound();
    }

    /// <summary>
    /// The entry of the current level holds what the step to the next one takes. No entry means an
    /// empty list, which ShowUpgrade displays as free.
    /// </summary>
    private static IUpgradeRequirement[] RequirementsOf(IUpgradeableCurrency card) => card.GetLevelUpgradeData(card.level)?.upgradeRequirements ?? [];

    private bool IsCard(IUpgradeRequirement requirement) => m_currencyManager.GetCurrency(requirement.requirementId) is IUpgradeableCurrency;

    /// <summary>Among those that the player has.</summary>
    private (int Place, IUpgradeableCurrency[] Owned) FindCostume()
    {
        // Place is -1 when the worn costume is not among the obtained ones.
        IUpgradeableCurrency[] owned = [.. Controller.Character.GetCards(m_currencyManager).Where(static c => c.obtained)];
        return (Array.IndexOf(owned, m_costumeSelected), owned);
    }

    private void StepCostume(int step)
    {
        var (place, owned) = FindCostume();
        // A place outside the list, below zero included, gives null and the step is ignored.
        if (owned.ElementAtOrDefault(place + step) is not { } costume) return;
        // Nothing is redrawn here; OnCostumeChanged does it once the change is announced, which
        // also covers a costume put on in another way.
        Controller.Character.Wear(costume, m_eventManager);
        m_audioManager.PostEvent(m_changeCostumeSound);
    }

    private void OnCostumeChanged(CharacterCostumeChangedEvent gameEvent)
    {
        // The event comes for other characters too, and those must not redraw this screen or play
        // its sound.
        if (gameEvent.character != Controller.Character) return;
        Refresh();
        m_audioManager.PostEvent(m_wearCostumeSound);
    }

    private void OnCurrencyChanged(CurrencyChangedEvent gameEvent)
    {
        // Redraws only if the currency is one that the next level takes, and not while the screen
        // is closing, as it is after an upgrade.
        if (m_costumeSelected is { } card && !IsHiding && RequirementsOf(card).Any(r => r.requirementId == gameEvent.entity.staticDataId)) ShowUpgrade(card);
    }
}
