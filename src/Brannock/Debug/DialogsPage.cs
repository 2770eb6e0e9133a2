/*
 * Binds one button to each case of the stock dialogs, so that their optional parts can be seen
 * both present and left out. Awake binds the buttons by name; a click then makes new data or a new
 * controller and hands it to a screen looked up through the ScreenManager. The cancel actions
 * passed are empty or null, so they change nothing themselves.
 */
using Brannock.Cards;
using Brannock.Ui;
using Tivra;

namespace Brannock.Debug;

/// <summary>Every stock dialog, with and without what it may leave out.</summary>
public sealed class DialogsPage : Component
{
    private const string QUESTION_KEY = "screen.generic_event.load_main_game";
    private const string ADVICE = "Umbrellas up! The next cloud is already late.";

    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private InformationScreenController.Factory m_informationFactory = null!;
    [Inject] private RewardScreenController.Factory m_rewardFactory = null!;

    protected override void Awake()
    {
        // An empty action still counts as a cancel action; the notice below passes null to go
        // without one.
        On("QuestionButton", () => ShowQuestion(static () => { }));
        On("NoticeButton", () => ShowQuestion(null));
        On("PictureButton", () => ShowInformation("automation"));
        // An empty picture name is the case without a picture.
        On("TextButton", () => ShowInformation(""));
        On("WaitButton", () => m_screenManager.GetScreen<ProcessingScreen>().Show(new ProcessingScreenController(hideDelay: 5)));
        On("RewardButton", ShowReward);
        On("RewardsButton", () => ShowRewards([new("soft_currency", 120), new("hard_currency", 5), new("generator_card_kettle_cart", 3)]));
        // The only case with a price: 60 of the hard currency, with an empty cancel action.
        On("PriceButton", () => ShowRewards([new("generator_card_duck_ferry", 10)], static () => { }, "hard_currency", "60"));
        On("SumsButton", () => m_screenManager.GetScreen<SumsScreen>().Show(new SumsScreenController(12, 30)));
    }

    private void ShowQuestion(Action? cancel) => m_screenManager.Ask(
        new(null, cancel, $"{QUESTION_KEY}.title", $"{QUESTION_KEY}.description"));

    private void ShowInformation(string picture) => m_screenManager.GetScreen<InformationScreen>().Show(m_informationFactory.Create(
        new InformationScreenData(
            null, "screen.generic.no_connection_title", picture, "screen.generic.no_internet_connection_description")));

    /// <summary>
    /// The texts here are written out and are no keys, hence localizeText is false. The currency
    /// must exist, as its data is read at once.
    /// </summary>
    private void ShowReward()
    {
        var pearls = m_currencyManager.GetCurrency("hard_currency")!.currencyData;
        m_screenManager.GetScreen<RewardScreen>().Show(m_rewardFactory.Create(new RewardScreenData(
            null, "Puddle record!", "The judges are soaked and delighted.", pearls, 25, "Collect", localizeText: false)));
    }

    /// <summary>
    /// Price and cost belong together and are passed both or not at all. The flag before them is
    /// true just when there is no price.
    /// </summary>
    private void ShowRewards(CurrencyAmount[] amounts, Action? cancel = null, string? price = null, string? cost = null) =>
        m_screenManager.GetScreen<GenericRewardScreen>().Show(
            new GenericRewardScreenController(amounts, "A full basket", ADVICE, null, cancel, price is null, price, cost));

    private void On(string name, Action action) => Node.Need<Button>(name).AddListener(action);
}
