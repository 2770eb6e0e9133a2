/*
 * Stands between one business and the screen that offers to automate it: it turns costs, names and
 * requirements into text and answers the two buttons. Most properties ask the business or the
 * currencies again at each read, so a refresh of the screen shows the present state. The card
 * requirement and the name are taken once, at construction, and the card itself is looked up at
 * first use and then kept. OnActionButtonClick automates and closes the screen;
 * OnClickShowUpgradeableScreen closes it and leads on to wherever the card can be won or raised.
 */
using System.Collections;
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

public interface IAutomateGeneratorScreenController : IScreenController
{
    string DisplayableDescription { get; }
    bool CanAutomate { get; }
    bool HasIdleRequirementToAutomate { get; }
    Sprite? ActionCostCurrencyIcon { get; }
    string DisplayableActionCost { get; }
    double ActionCost { get; }
    string GeneratorName { get; }
    int RequirementCount { get; }
    string CardLevelRequirementDisplayableName { get; }
    string IdleCostRequirementDisplayableName { get; }
    bool IsRequirementCompleted { get; }
    string DisplayableActionButtonText { get; }
    /// <summary>The card that is asked for; where none is, the business's own.</summary>
    IUpgradeableCurrency UpgradeableCurrency { get; }
    void OnActionButtonClick();
    void OnClickShowUpgradeableScreen();
}

/// <summary>What it takes to let one business collect by itself.</summary>
public sealed class AutomateGeneratorScreenController(
    IGeneratorEntity generator, AssetService assetService, ICurrencyManager currencyManager, ScreenManager screenManager, I18NBrannock i18N,
    IHomeMenu menuBottomHUD, Instantiator instantiator, StoreGuide storeGuide, FloatingText.Factory floatingText,
    CurrencyService currencyService)
    : IAutomateGeneratorScreenController
{
    private const string IDLE_CURRENCY_KEY = "screen.automate.idle_requirement";
    private const string UPGRADE_GENERATOR_KEY = "screen.upgrade_generator.automated";
    private const string DISPLAYABLE_DESCRIPTION_KEY = "screen.automate.description";
    private const string AUTOMATE_KEY = "screen.automate.automate";
    private const string CURRENCY_REQUIREMENT_KEY = "screen.automate.currency_requirement";

    private const float SCROLL_SECONDS = 1;

    /// <summary>
    /// The first requirement in the list, or null when the list is empty; then
    /// IsRequirementCompleted is true and the level text is empty.
    /// </summary>
    private readonly UpgradeableCurrencyRequirement? m_upgradeableCurrencyRequirement =
        generator.generatorBalanceData.upgradeableCurrencyAutomationRequirements.FirstOrDefault();
    private IUpgradeableCurrency? m_upgradeableCurrency;

    public string DisplayableDescription => i18N.Get(DISPLAYABLE_DESCRIPTION_KEY);
    public string DisplayableActionButtonText => i18N.Get(AUTOMATE_KEY);
    public bool CanAutomate => generator.CanAutomate();
    /// <summary>
    /// An amount equal to the cost is enough: 100 against 100 is met, 99 is not. Without an idle
    /// currency the comparison is with null and gives false.
    /// </summary>
    public bool HasIdleRequirementToAutomate => currencyService.IdleCurrency?.currencySavedData.amount >= generator.costToAutomate;
    public Sprite? ActionCostCurrencyIcon => assetService.GetCurrencySprite(generator.baseCollectorBalanceData.buyCurrencyId);
    public string DisplayableActionCost => generator.costToAutomate.ToDisplayableStringCeil();
    public double ActionCost => generator.costToAutomate;
    /// <summary>
    /// Empty when the business has no card that the currency manager knows.
    /// </summary>
    public string GeneratorName { get; } =
        currencyManager.GetCurrency(generator.GetUpgradeableCurrencyId() ?? "") is { } card ? i18N.GetCurrencyName(card.currencyData) : "";
    public int RequirementCount => generator.generatorBalanceData.upgradeableCurrencyAutomationRequirements.Length;
    /// <summary>
    /// The currency the business is bought with must be known to the currency manager, since its
    /// data is read without a null check.
    /// </summary>
    public string IdleCostRequirementDisplayableName => i18N.Get(IDLE_CURRENCY_KEY, DisplayableActionCost,
        i18N.GetCurrencyName(currencyManager.GetCurrency(generator.baseCollectorBalanceData.buyCurrencyId)!.currencyData));
    public string CardLevelRequirementDisplayableName => m_upgradeableCurrencyRequirement is { } requirement
        ? i18N.Get(CURRENCY_REQUIREMENT_KEY, i18N.GetCurrencyName(UpgradeableCurrency.currencyData), requirement.ToDisplayableLevel())
        : "";

    /// <summary>True also when no card is asked for.</summary>
    public bool IsRequirementCompleted => m_upgradeableCurrencyRequirement is not { } requirement
        || (UpgradeableCurrency.obtained && UpgradeableCurrency.level >= requirement.upgradeableCurrencyLevel);

    /// <summary>
    /// The required card goes before the business's own. A found card is kept, so later reads
    /// return the same object, whose level and obtained flag are then read afresh.
    /// </summary>
    public IUpgradeableCurrency UpgradeableCurrency => m_upgradeableCurrency ??=
        currencyManager.GetCurrency<IUpgradeableCurrency>(
            m_upgradeableCurrencyRequirement?.upgradeableCurrencyId ?? generator.GetUpgradeableCurrencyId() ?? "")!;

    public void OnActionButtonClick()
    {
        // Asked again at the click, whatever the button looked like; when it says no, the screen
        // stays open and nothing changes.
        if (!generator.CanAutomate()) return;
        generator.Automate();
        // First, or the message would take its place over the screen
        screenManager.GetScreen<UIAutomateGeneratorScreen>().Hide();
        floatingText.Create(new FloatingData(i18N.Get(UPGRADE_GENERATOR_KEY)));
    }

    /// <summary>To where the card can be found, or what it needs for its next level.</summary>
    public void OnClickShowUpgradeableScreen()
    {
        screenManager.GetScreen<UIAutomateGeneratorScreen>().Hide();
        // Three ways on: a card not yet obtained leads to the packs in the store, a character to
        // the list of neighbours, and any other card to its upgrade screen. That last one is told
        // whether it was reached from the world or from the list of businesses.
        var card = UpgradeableCurrency;
        if (!card.obtained) storeGuide.Open(StoreItemCategory.GACHA);
        else if (card.IsCharacter()) Coroutiner.DoCoroutine(ScrollToCharacter(card));
        else screenManager.GetScreen<UpgradeGeneratorScreen>().Show(new(card, IsWorld: !screenManager.IsShown<UIGeneratorListScreen>()));
    }

    /// <summary>Opens the neighbour over the list of all, and lets that list glide to him or her.</summary>
    private IEnumerator ScrollToCharacter(IUpgradeableCurrency card)
    {
        // The tab is selected first and given until the end of the frame before the neighbour's
        // screen is shown over it.
        menuBottomHUD.SetButtonSelected(MenuButtonTypes.CHARACTERS);
        yield return Wait.EndOfFrame;
        var list = screenManager.GetScreen<UICharacterListScreen>();
        screenManager.GetScreen<UpgradeCharacterScreen>().Show(instantiator.Create<UpgradeCharacterScreenController>(card));
        yield return Wait.EndOfFrame;
        // Looked up only after a second wait; when the list has no entry for the card, it stays
        // where it is.
        if (list.GetUpgradeableCharacterItemCard(card.upgradeableId) is { } entry) list.ScrollRect.GlideFromTop(entry, SCROLL_SECONDS);
    }
}
