/*
 * Draws the automation offer of one business from its controller and passes clicks back to it.
 * Each refresh, whether on showing, after a collection or through SetFree, runs OnRefresh, which
 * sets the texts, then the requirements and the state of the button, then icons and price. The
 * flag m_isFree runs through all of this: it replaces the price in texts and checks, and the click
 * uses it up.
 */
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>Shows what it takes to automate a business, and does it.</summary>
public sealed class UIAutomateGeneratorScreen : UIScreen<IAutomateGeneratorScreenController>
{
    private const string FREE_KEY = "store.cost_free";
    private const string TITLE_KEY = "screen.automate.title";

    private Picture m_actionCostCurrencyIconImage = null!;
    private Picture m_requirementCostCurrencyIconImage = null!;
    private Node m_actionCostCurrencyContainer = null!;
    private Picture? m_cardIconImage = null;
    private Label m_actionCostPriceText = null!;
    private Label m_actionButtonText = null!;
    private Label m_descriptionText = null!;
    private Label m_titleText = null!;
    private MultiColorButton m_multiButtonColor = null!;
    private string m_actionSound = "";
    private string m_upgradeButtonSound = "";
    private Button m_upgradeRequirementButton = null!;
    private UIAutomateGeneratorScreenRequirement m_cardLevelRequirementContainer = null!;
    private UIAutomateGeneratorScreenRequirement m_idleCostRequirementContainer = null!;
    private CardView m_cardView = null!;

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private CurrencyService m_currencyService = null!;

    /// <summary>
    /// Kept as one delegate, so that a refresh does not create a new one each time the button is
    /// disabled.
    /// </summary>
    private Action m_callLockedFeedback = null!;
    /// <summary>
    /// Belongs to the screen, not to the controller, so it outlives hiding and applies to whichever
    /// business is shown next, until it is used or taken back.
    /// </summary>
    private bool m_isFree;

    public MultiColorButton AutomateButton => m_multiButtonColor;
    public Button UpgradeRequirementButton => m_upgradeRequirementButton;

    /// <summary>The next business is automated as a gift, or no longer is.</summary>
    public void SetFree(bool isFree = true)
    {
        m_isFree = isFree;
        // A hidden screen needs no redraw, as OnBeforeShow refreshes it anyway; one that is
        // closing is left as it is.
        if (IsShown && !IsHiding) Refresh();
    }

    protected override void OnInit()
    {
        m_callLockedFeedback = CallLockedFeedback;
        m_multiButtonColor.SetListener(OnActionButtonClick);
        m_upgradeRequirementButton.AddListener(OnClickUpgradeRequirement);
    }

    protected override void OnBeforeShow()
    {
        OnRefresh();
        // The subscription lasts only while the screen is shown and is made anew at each showing.
        WhileShown(m_eventManager.Listen<CollectFromGeneratorPlayerEvent>(OnCollectedFromGenerator));
    }

    protected override void OnRefresh()
    {
        m_titleText.Text = m_i18N.Get(TITLE_KEY, Controller.GeneratorName);
        m_descriptionText.Text = Controller.DisplayableDescription;
        UpdateRequirements();
        // The button does what OnClickShowUpgradeableScreen chooses, so its text follows the same
        // flag: a card not yet obtained sends the player to the packs.
        m_upgradeRequirementButton.Node.GetInChildren<Label>(withInactive: true)!.Text =
            m_i18N.Get(Controller.UpgradeableCurrency.obtained ? "button.upgrade" : "button.buy_packs");
        UpdateActionButton();
    }

    private void UpdateRequirements()
    {
        m_cardView.SetData(
            new CardViewData(Controller.UpgradeableCurrency, shouldShowInfo: true, amountWon: "", CardViewColor.FORCE_COLOR));
        // With no requirements both lines are hidden, yet isCardMet is true, so the button then
        // depends on the price or the gift alone.
        var (isCardMet, hasRequirements) = (Controller.IsRequirementCompleted, Controller.RequirementCount > 0);
        m_cardLevelRequirementContainer.Node.SetActive(hasRequirements);
        m_idleCostRequirementContainer.Node.SetActive(hasRequirements);
        m_cardLevelRequirementContainer.SetInfo(Controller.CardLevelRequirementDisplayableName, isCardMet);
        // A gift counts as a price already met, whatever the balance.
        m_idleCostRequirementContainer.SetInfo(
            m_isFree ? m_i18N.Get(FREE_KEY) : Controller.IdleCostRequirementDisplayableName,
            m_isFree || Controller.HasIdleRequirementToAutomate);
        m_upgradeRequirementButton.Node.SetActive(!isCardMet);
        m_cardView.UiGoalProgressBar?.SetActive(!isCardMet);

        // The gift does not replace the card: if level 3 is asked for and the card is at 2, the
        // button stays disabled even when it is free. CanAutomate alone is not enough either, as
        // the card is checked here as well.
        var canAutomate = isCardMet && (Controller.CanAutomate || m_isFree);
        m_actionCostCurrencyContainer.SetActive(canAutomate);
        if (canAutomate) m_multiButtonColor.SetBase();
        else m_multiButtonColor.SetDisabled(m_callLockedFeedback);
    }

    private void UpdateActionButton()
    {
        if (m_cardIconImage is not null)
            m_cardIconImage.Sprite = m_assetService.GetCurrencyIcon(Controller.UpgradeableCurrency.currencyData);
        m_actionCostCurrencyIconImage.Sprite = m_requirementCostCurrencyIconImage.Sprite = Controller.ActionCostCurrencyIcon;
        m_actionCostPriceText.Text = m_isFree ? m_i18N.Get(FREE_KEY) : Controller.DisplayableActionCost;
        m_actionButtonText.Text = Controller.DisplayableActionButtonText;
    }

    private void CallLockedFeedback()
    {
        // The order matters: a missing card is named first. If the card is there and its
        // requirement is met, only the currency can be lacking; otherwise it is the level.
        var key = !Controller.UpgradeableCurrency.obtained ? "screen.automate.character_not_obtained"
            : Controller.IsRequirementCompleted ? "screen.automate.more_currency_required"
            : "screen.automate.level_up_character";
        m_floatingText.Create(new FloatingData(m_i18N.Get(key)));
        m_audioManager.PlayLockedSound();
    }

    private void OnActionButtonClick()
    {
        if (m_isFree)
        {
            // The gift is paid out as currency before the controller is asked, because its click
            // handler does nothing while CanAutomate is false. With a cost of 500 and a balance of
            // 20 the player has 520 at that moment.
            m_currencyService.IdleCurrency?.Add(Controller.ActionCost);
            // Cleared here so that the gift serves for one business only.
            m_isFree = false;
        }
        Controller.OnActionButtonClick();
        m_audioManager.PostEvent(m_actionSound);
    }

    private void OnClickUpgradeRequirement()
    {
        Controller.OnClickShowUpgradeableScreen();
        m_audioManager.PostEvent(m_upgradeButtonSound);
    }

    /// <summary>
    /// Collecting changes the balance, so the price line and the button may change while the screen
    /// is open.
    /// </summary>
    private void OnCollectedFromGenerator(CollectFromGeneratorPlayerEvent gameEvent) => Refresh();
}

/// <summary>One thing that is asked for, met or not.</summary>
public sealed class UIAutomateGeneratorScreenRequirement : Component
{
    private Label m_requirementNameText = null!;
    private Picture m_requirementCompleteImage = null!;
    private Sprite? m_completeSprite = null;
    private Sprite? m_incompleteSprite = null;

    /// <summary>
    /// Remembers nothing: the screen passes text and state anew at each refresh, and the flag alone
    /// picks the sprite.
    /// </summary>
    public void SetInfo(string displayableRequirementName, bool isRequirementComplete)
    {
        m_requirementNameText.Text = displayableRequirementName;
        m_requirementCompleteImage.Sprite = isRequirementComplete ? m_completeSprite : m_incompleteSprite;
    }
}
