/*
 * Shows the outfit a character wears, with its bonuses and the cost of its next level, and lets
 * the player change outfits or raise the card. A full redraw starts in OnRefresh, which looks up
 * the worn costume, keeps it in m_costumeSelected and hands that card to the Show methods. The
 * arrows leave that field alone: they call Wear, and the resulting event leads back to a refresh.
 * UpgradeCard serves both the button and the screen for missing items, and closes this screen when
 * it succeeds.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>A neighbour with outfits and bonuses, and what the next level takes.</summary>
public sealed class UpgradeCharacterScreen : UIScreen<UpgradeCharacterScreenController>
{
    private const string FREE_KEY = "store.cost_free";

    private Label m_nameText = null!;
    private Label m_descriptionText = null!;
    private Label m_rarityText = null!;
    private Label m_levelText = null!;
    private Picture m_background = null!;
    private CharacterFigure m_figureContainer = null!;
    private EasyTweenFadeComponent m_characterFade = null!;
    private Particles m_wearParticles = null!;
    private Button m_closeButton = null!;
    private Button m_leftCostumeButton = null!;
    private Button m_rightCostumeButton = null!;
    private Node m_costumes = null!;
    private Node m_costumeContainer = null!;
    private CharacterBonusList m_infoContainer = null!;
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
    [Inject] private CardUpgrades m_cardUpgrades = null!;
    [Inject] private BuyMissingItemScreenController.Factory m_buyMissingFactory = null!;
    [Inject] private IHomeMenu m_menuBottomHUD = null!;
    [Inject] private CostumeView.Factory m_costumeFactory = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private IStaticDataManager m_staticDataManager = null!;

    private readonly List<CostumeView> m_costumeViews = [];
    private Action m_showBuyMissingItems = null!;
    /// <summary>
    /// The card of the worn costume as of the last refresh. It is null when the lookup found none,
    /// and then UpgradeCard does nothing and CanUpdate is false.
    /// </summary>
    private IUpgradeableCurrency? m_costumeSelected;
    /// <summary>
    /// Set through SetFree and cleared only by an upgrade that went through, or by SetFree(false).
    /// </summary>
    private bool m_isFree;

    public MultiColorButton UpgradeButton => m_upgradeButton;
    public Button ExitButton => m_closeButton;
    public Button RightCostumeButton => m_rightCostumeButton;
    public bool CanUpdate => m_costumeSelected?.CanUpgrade() == true;

    /// <summary>The next upgrade takes no Buttons, or takes them again.</summary>
    public void SetFree(bool isFree = true)
    {
        m_isFree = isFree;
        // A hidden screen just keeps the flag, since OnBeforeShow draws everything at the next
        // showing.
        if (IsShown && !IsHiding) Refresh();
    }

    /// <summary>Tells why the card can't be raised: it is at its last level, or not found yet.</summary>
    public void CallLockedFeedback()
    {
        // No selected card counts as not obtained, because the pattern fails on null too.
        var key = m_costumeSelected is { obtained: true } ? "floating_text.max_level" : "screen.automate.character_not_obtained";
        m_floatingText.Create(new FloatingData(m_i18N.Get(key)));
        m_audioManager.PlayLockedSound();
    }

    public void PlaySound(string soundEvent) => m_audioManager.PostEvent(soundEvent);

    protected override void OnInit()
    {
        m_showBuyMissingItems = ShowBuyMissingItems;
        m_upgradeButton.SetListener(UpgradeCard);
        m_leftCostumeButton.AddListener(() => StepCostume(-1));
        m_rightCostumeButton.AddListener(() => StepCostume(1));
    }

    protected override void OnBeforeShow()
    {
        OnRefresh();
        WhileShown(m_eventManager.Listen<CharacterCostumeChangedEvent>(OnCostumeChanged));
        WhileShown(m_eventManager.Listen<CurrencyChangedEvent>(OnCurrencyChanged));
    }

    protected override void OnRefresh()
    {
        // Reads the worn costume anew, so after a costume change the saved record must hold the
        // new id before this runs. With no such card the old contents stay as they are.
        m_costumeSelected = m_currencyManager.GetCurrency<IUpgradeableCurrency>(Controller.Character.GetWornCostume());
        if (m_costumeSelected is not { } card) return;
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
        m_levelText.Text = card.obtained
            ? m_i18N.Get("screen.character_upgrade.level", card.ToDisplayableLevel())
            : m_i18N.Get("screen.character_list.not_found");
        m_figureContainer.Show(card);
    }

    private void ShowCostumes()
    {
        // True sorts above false in descending order, so available cards come first. The sort is
        // stable, so within each group the character's own order remains.
        IUpgradeableCurrency[] cards = [.. Controller.Character.GetCards(m_currencyManager).OrderByDescending(static c => c.available)];
        m_costumes.SetActive(cards.Length > 1);
        ScreenItems.InstantiateItems(cards.Length, m_costumeViews, m_costumeContainer, m_costumeFactory.Create);
        ScreenItems.DeactivateItems(cards.Length, m_costumeViews);
        for (var i = 0; i < cards.Length; i++)
        {
            // Views are kept between refreshes, and one that was switched off for a shorter list
            // must be switched on again.
            m_costumeViews[i].Node.SetActive(true);
            m_costumeViews[i].SetData(new(Controller.Character, cards[i]));
        }
        // The arrows count only obtained cards. With three owned, place 0 shows just the right
        // arrow and place 2 just the left. A worn card that is not owned gives place -1: the left
        // arrow is hidden, and the right one shows if anything is owned and leads to index 0.
        var (place, owned) = FindCostume();
        m_leftCostumeButton.Node.SetActive(place > 0);
        m_rightCostumeButton.Node.SetActive(place < owned.Length - 1);
    }

    private void ShowBonuses(IUpgradeableCurrency card)
    {
        var isCostume = card.staticDataId != ((CorvaneCharacterData)Controller.Character.characterData).defaultCostume;
        m_infoContainer.Show(card, card.obtained ? card.level : GeneratorBonusItem.NO_LEVEL, inPercentage: isCostume);
    }

    private void ShowUpgrade(IUpgradeableCurrency card)
    {
        // Null from FindMissing means that nothing is lacking, with the free flag taken into
        // account.
        var canUpgrade = m_cardUpgrades.FindMissing(card, m_isFree) is null;
        m_copiesBar.Show(card, canUpgrade);
        // A card not yet obtained has no button unless the upgrade is free. At the last level
        // there is none either way, and the price is left as it was.
        m_upgradeButton.Node.SetActive(!card.isMaxLevel && (card.obtained || m_isFree));
        if (card.isMaxLevel) return;
        // The copies bar stands for the card requirement, so the button takes the first one that
        // is not a card. If there is none, the text says free and the icon falls back to the soft
        // currency.
        var price = CardUpgrades.RequirementsOf(card).FirstOrDefault(r => !IsCard(r));
        m_priceIcon.Sprite = m_assetService.GetCurrencySprite(price?.requirementId ?? TivraExtensions.SOFT_CURRENCY_ID);
        m_priceText.Text = m_isFree || price is null
            ? m_i18N.Get(FREE_KEY)
            : price.requiredAmount.ToDisplayableStringCeil(skipThousands: true);
        // The disabled button still gets an action: a tap opens the screen for the missing items.
        if (canUpgrade) m_upgradeButton.SetBase();
        else m_upgradeButton.SetDisabled(m_showBuyMissingItems);
    }

    public void UpgradeCard()
    {
        // TryUpgrade has the last word, whoever calls this. A refusal leaves the screen open and
        // keeps the free flag for another try.
        if (m_costumeSelected is not { } card || !m_cardUpgrades.TryUpgrade(card, m_isFree)) return;
        m_isFree = false;
        ShowFeedback(card);
        PlaySound(m_upgradeSound);
        Hide();
        m_menuBottomHUD.SetButtonSelected(MenuButtonTypes.HOME);
    }

    /// <summary>A business that stands in town needs no screen: it has its moment there.</summary>
    private void ShowFeedback(IUpgradeableCurrency card)
    {
        // A modifier that affects all outranks the rest; otherwise only the first one is looked
        // at. Without modifiers no feedback screen opens.
        var modifiers = card.modifierDataCollection.modifierDatas;
        if (modifiers.Any(static m => m.affectAll)) m_screenManager.GetScreen<CharacterUpgradeFeedbackScreen>().Show(new(card));
        else if (modifiers is [var first, ..] && FindAbsentBusiness(first.modifiableId) is { } business)
            m_screenManager.GetScreen<UpgradingCurrencyScreen>().Show(new(business, new(card, false, "", CardViewColor.IGNORE)));
    }

    /// <summary>The card of that business, unless it stands in this chapter.</summary>
    private IUpgradeableCurrency? FindAbsentBusiness(string generatorId)
    {
        // Null has three causes: the business stands in the latest stage, the id has no generator
        // data, or no card is found for it.
        var isAbsent = m_content.latestStage.FindEntityByModifierId(generatorId) is null;
        if (!isAbsent || m_staticDataManager.FindData<IGeneratorData>(generatorId) is not { } generator) return null;
        return m_currencyManager.GetCurrency<IUpgradeableCurrency>(generator.GetUpgradeableCurrencyId() ?? "");
    }

    /// <summary>
    /// Needs a selected card; ShowUpgrade, which is given one, hands this action to the button.
    /// UpgradeCard goes along as the callback.
    /// </summary>
    private void ShowBuyMissingItems() => m_screenManager.GetScreen<BuyMissingItemScreen>().Show(
        m_buyMissingFactory.Create(new(m_cardUpgrades.DueFor(m_costumeSelected!, m_isFree), UpgradeCard)));

    private bool IsCard(IUpgradeRequirement requirement) =>
        m_currencyManager.GetCurrency(requirement.requirementId) is IUpgradeableCurrency;

    /// <summary>Among those that the player has.</summary>
    private (int Place, IUpgradeableCurrency[] Owned) FindCostume()
    {
        IUpgradeableCurrency[] owned = [.. Controller.Character.GetCards(m_currencyManager).Where(static c => c.obtained)];
        // IndexOf gives -1 when the worn card is not owned or none is selected, and both callers
        // work with that.
        return (Array.IndexOf(owned, m_costumeSelected), owned);
    }

    private void StepCostume(int step)
    {
        var (place, owned) = FindCostume();
        // Past either end ElementAtOrDefault gives null and nothing happens: from place 0 a step
        // of -1 asks for index -1.
        if (owned.ElementAtOrDefault(place + step) is not { } costume) return;
        Controller.Character.Wear(costume, m_eventManager);
        PlaySound(m_changeCostumeSound);
    }

    private void OnCostumeChanged(CharacterCostumeChangedEvent gameEvent)
    {
        if (gameEvent.character != Controller.Character) return;
        Refresh();
        m_characterFade.Animate();
        m_wearParticles.Play();
        PlaySound(m_wearCostumeSound);
    }

    private void OnCurrencyChanged(CurrencyChangedEvent gameEvent)
    {
        // Only a currency that the next level costs matters here, and only the upgrade part is
        // redrawn. While the screen is closing it is left alone.
        if (m_costumeSelected is { } card && !IsHiding
            && CardUpgrades.RequirementsOf(card).Any(r => r.requirementId == gameEvent.entity.staticDataId))
            ShowUpgrade(card);
    }
}
