/*
 * Draws a card with its level, bonuses and upgrade price, and carries out the upgrade through
 * CardUpgrades. ShowCard does the drawing on every showing and refresh, and subclasses extend it
 * and ShowBonus for their own kind of producer. A tap on the upgrade button leads either to
 * UpgradeCard or, when something is missing, to the screen that sells it. The free flag goes into
 * each check, so the price shown, the state of the button and the upgrade itself agree.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <param name="IsWorld">Opened in town, not from the list of businesses.</param>
public sealed record UpgradeBaseCollectorScreenController(IUpgradeableCurrency UpgradeableCurrency, bool IsWorld) : IScreenController;

/// <summary>Shows a business or a collector, and raises the level of its card.</summary>
public abstract class UpgradeBaseCollectorScreen : UIScreen<UpgradeBaseCollectorScreenController>
{
    private const string FREE_KEY = "store.cost_free";
    private const string MAX_LEVEL_KEY = "floating_text.max_level";
    private const string NOT_OBTAINED_KEY = "screen.upgrade_generator_item.later_this_episode";
    private const string BONUS_LINE = "parts/BonusLine";

    private MultiColorButton m_upgradeButton = null!;
    private CopiesBar m_progressionBar = null!;
    private Label m_cardNameText = null!;
    private Label m_levelText = null!;
    private Label m_priceText = null!;
    private Label m_noUpgradeText = null!;
    private Picture m_priceIcon = null!;
    private Node m_bonusContainer = null!;
    private Button m_goToAllActivitiesButton = null!;
    private string m_upgradeSound = "";
    protected string m_navigationSound = "";

    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private CardUpgrades m_cardUpgrades = null!;
    [Inject] private BuyMissingItemScreenController.Factory m_buyMissingFactory = null!;
    [Inject] protected ScreenManager ScreenManager { get; set; } = null!;
    [Inject] protected AssetService AssetService { get; set; } = null!;
    [Inject] protected AudioManager AudioManager { get; set; } = null!;
    [Inject] protected CurrencyService CurrencyService { get; set; } = null!;
    [Inject] protected FloatingText.Factory FloatingText { get; set; } = null!;
    [Inject] protected I18NBrannock I18N { get; set; } = null!;
    [Inject] protected ICurrencyManager CurrencyManager { get; set; } = null!;
    [Inject] protected IHomeMenu MenuBottomHud { get; set; } = null!;

    /// <summary>
    /// Stays set when the screen is hidden, and is cleared only by an upgrade that succeeds.
    /// </summary>
    private bool m_isFree;

    public MultiColorButton UpgradeButton => m_upgradeButton;
    public Node GeneratorBonusContainer => m_bonusContainer;
    protected IUpgradeableCurrency Card { get; private set; } = null!;

    /// <summary>The next upgrade takes no Buttons.</summary>
    public void SetFree()
    {
        m_isFree = true;
        // Price, bar and button all depend on the flag, so an open screen is drawn again. A hidden
        // one may have no card yet and picks the flag up when it is next shown.
        if (IsShown) ShowCard(Card);
    }

    protected override void OnInit()
    {
        m_upgradeButton.SetListener(UpgradeCard);
        m_goToAllActivitiesButton.AddListener(OnClickGoToAllActivitiesButton);
    }

    protected override void OnBeforeShow() => OnRefresh();

    protected override void OnRefresh() => ShowCard(Controller.UpgradeableCurrency);

    protected virtual void ShowCard(IUpgradeableCurrency card)
    {
        // Must come first: FindMissing and ShowBonus read Card rather than the parameter, and
        // would otherwise use the previous card or none.
        Card = card;
        m_cardNameText.Text = I18N.GetCurrencyName(card.currencyData);
        m_levelText.Text = $"{I18N.Get("word.level")} {card.ToDisplayableLevel()}";
        m_goToAllActivitiesButton.Node.SetActive(Controller.IsWorld);
        m_progressionBar.Show(card, isAffordable: FindMissing() is null);
        // A refresh runs this again on an open screen, and without clearing, the bonus lines would
        // pile up.
        m_bonusContainer.DestroyChildren();
        foreach (var bonus in card.modifierDataCollection.modifierDatas)
            ShowBonus(m_instantiator.CreateLayout<GeneratorBonusItem>(BONUS_LINE, m_bonusContainer), bonus);
        SetUpgradeButton(card);
    }

    protected virtual void ShowBonus(GeneratorBonusItem line, IModifierData bonus) => line.SetGeneratorInfo(bonus, Card.modifierDataIndex);

    /// <summary>Celebrates the new level where the town doesn't.</summary>
    protected abstract void OnUpgraded();

    /// <summary>
    /// Reached from the button and also handed to the screen for missing items. TryUpgrade decides
    /// at that moment, and if it refuses, the screen stays open and a free upgrade is not used up.
    /// </summary>
    private void UpgradeCard()
    {
        if (!m_cardUpgrades.TryUpgrade(Card, m_isFree)) return;
        m_isFree = false;
        OnUpgraded();
        AudioManager.PostEvent(m_upgradeSound);
        Hide();
        MenuBottomHud.SetButtonSelected(MenuButtonTypes.HOME);
    }

    private void OnClickGoToAllActivitiesButton()
    {
        AudioManager.PostEvent(m_navigationSound);
        MenuBottomHud.SetButtonSelected(MenuButtonTypes.GENERATORS);
        Hide();
    }

    private void SetUpgradeButton(IUpgradeableCurrency card)
    {
        // The button and the text replace each other: a card not obtained or at its top level has
        // no button, and the text gives the reason.
        var hasUpgrade = card.obtained && !card.isMaxLevel;
        m_upgradeButton.Node.SetActive(hasUpgrade);
        m_noUpgradeText.Text = hasUpgrade ? "" : I18N.Get(card.obtained ? MAX_LEVEL_KEY : NOT_OBTAINED_KEY);
        var price = m_cardUpgrades.PriceOf(card);
        m_priceIcon.Sprite = AssetService.GetCurrencySprite(price.currencyId);
        m_priceText.Text = m_isFree ? I18N.Get(FREE_KEY) : price.currencyAmount.ToDisplayableStringCeil(skipThousands: true);
        if (FindMissing() is null) m_upgradeButton.SetBase();
        else m_upgradeButton.SetDisabled(ShowBuyMissingItems);
    }

    private IUpgradeRequirement? FindMissing() => m_cardUpgrades.FindMissing(Card, m_isFree);

    /// <summary>
    /// UpgradeCard goes along as the callback, so the upgrade can follow without a second tap. It
    /// checks the requirements again by itself.
    /// </summary>
    private void ShowBuyMissingItems() => ScreenManager.GetScreen<BuyMissingItemScreen>().Show(
        m_buyMissingFactory.Create(new(m_cardUpgrades.DueFor(Card, m_isFree), UpgradeCard)));
}
