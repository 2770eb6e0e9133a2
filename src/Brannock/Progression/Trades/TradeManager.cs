/*
 * Drives the stall: TradeOffers keeps the offer, TradeButton shows it, and this component connects
 * them to the player. If the content is unlocked far enough, Start loads the record, makes the
 * button and starts a coroutine that looks for offers, while Update keeps the button in step. A
 * tap opens the TradeScreen, whose callbacks reject the offer, swap it plainly or ask about the
 * premium swap. Both kinds of swap end in AcceptActiveTrade, which plays the effects and reports
 * the result.
 */
using System.Collections;
using System.Globalization;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Progression;

/// <summary>Runs the trade stall in the town: checks for offers, opens their screen, and carries out the player's answer.</summary>
public sealed class TradeManager : Component, IGameScenePart
{
    private const string MIN_LEVEL_TO_SHOW_TRADE_KEY = "min_level_to_show_trade";
    private const string HARD_CURRENCY_COST_AMOUNT_KEY = "trade_screen_hard_currency_cost_amount";
    private const string MULTIPLIER_AMOUNT_KEY = "trade_screen_multiplier_amount";
    private const string PREMIUM_KEY = "screen.generic_screen.confirm_premium_trade";
    private const string PEARLS = TivraExtensions.HARD_CURRENCY_ID;
    private const float TIME_BETWEEN_TRADE_CHECKS = 10;

    [Inject] private TradeOffers m_offers = null!;
    [Inject] private TradeButton m_button = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private ISettingsReader m_settings = null!;
    [Inject] private Wallet m_wallet = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private TradeScreenController.Factory m_screenControllerFactory = null!;
    [Inject] private UIExplosionService m_explosionService = null!;
    [Inject] private PostcardNotice m_postcardNotice = null!;
    [Inject] private StoreGuide m_storeGuide = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private SignalBus m_signalBus = null!;

    /// <summary>
    /// Decided once, in Start. While it is false the stall's record is not loaded here and no
    /// button exists.
    /// </summary>
    private bool m_canShowTrade;

    public CorvaneTrade? CurrentActiveTrade => m_offers.CurrentActiveTrade;
    public bool TradeCanStillBeDone => m_offers.TradeCanStillBeDone;
    /// <summary>The stall, for the harbour to adopt; null while it is closed or the button is in the HUD.</summary>
    public Node? TradeViewBalloon => m_button.WorldView;

    private int HardCurrencyCost => m_settings.Get(HARD_CURRENCY_COST_AMOUNT_KEY, 5);
    private int Multiplier => m_settings.Get(MULTIPLIER_AMOUNT_KEY, 2);

    public void ForceNewTrade() => m_offers.ForceNewTrade();

    public void RejectActiveTrade() => m_offers.RejectActiveTrade();

    public void OpenTradeScreen()
    {
        // An offer restored from the save has no template and is replaced first. If none can be
        // drawn it is rejected, so the offer must be read after this call, and there may be none
        // to show.
        m_offers.RenewStaleTrade();
        if (CurrentActiveTrade is not { } trade) return;
        m_screenManager.GetScreen<TradeScreen>().Show(m_screenControllerFactory.Create(
            new(RejectActiveTrade, () => AcceptActiveTrade(1), AcceptPremiumTrade, HardCurrencyCost, Multiplier, trade)));
    }

    /// <summary>True when the swap was made.</summary>
    public bool AcceptActiveTrade(int multiplier)
    {
        // The returned trade already holds the multiplied output: an offer of 30 accepted at 2 is
        // shown and reported as 60. On null the swap did not happen, so no effect or report may
        // follow.
        if (m_offers.AcceptActiveTrade(multiplier) is not { } trade) return false;
        var output = trade.outputCurrencyAmount;
        var middle = Loop.Use<Cameras>().World.Node.WorldPosition;
        m_explosionService.DoCurrencyExplosion(output.currencyId, middle, output.currencyAmount, fromWorldPosition: true);
        m_postcardNotice.Show(output);
        Report(trade.inputCurrencyAmount, output);
        return true;
    }

    /// <summary>Asks whether the multiplied output is worth its Pearls.</summary>
    public void AcceptPremiumTrade()
    {
        if (CurrentActiveTrade?.outputCurrencyAmount is not { } output) return;
        var (cost, multiplier) = (HardCurrencyCost.ToString(CultureInfo.CurrentCulture), Multiplier.ToString(CultureInfo.CurrentCulture));
        var dialog = m_screenManager.GetScreen<GenericRewardScreen>();
        // The product is worked out for display only; the trade keeps its plain amount until the
        // player confirms, so closing the dialog changes nothing.
        dialog.Show(new(
            [new(output.currencyId, output.currencyAmount * Multiplier)], m_i18N.Get($"{PREMIUM_KEY}.title"),
            m_i18N.Get($"{PREMIUM_KEY}.description", cost, multiplier), () => PayForPremiumTrade(output.currencyId), dialog.Hide,
            currencyID: PEARLS, costText: cost));
    }

    void IGameScenePart.Build(GameRoots roots) => roots.World.AddChild(nameof(TradeManager)).Add(this);

    protected override void Start()
    {
        m_canShowTrade = m_content.IsUnlockedFrom(m_settings.Get(MIN_LEVEL_TO_SHOW_TRADE_KEY, 3));
        if (!m_canShowTrade) return;
        // Comes before the button and the coroutine, because TradeOffers has no offer and draws
        // none until its record is loaded.
        m_offers.Open();
        m_button.Create(OpenTradeScreen);
        UntilDestroyed(m_signalBus.Listen<OnCorvaneTimeSkipRemoveSignal>(OnCorvaneTimeSkipUsed));
        Run(CheckForTrades());
    }

    protected override void Update()
    {
        // Asked anew in each update, so no path that opens or ends an offer has to tell the
        // button.
        if (m_canShowTrade) m_button.SetShown(CurrentActiveTrade is not null);
    }

    private IEnumerator CheckForTrades()
    {
        // The town stays for the prizes of a stage that has ended
        while (m_content.currentStage is not null)
        {
            // Checks before it waits, so a due offer need not sit out the first interval. The call
            // does nothing while an offer is open or the wait is still running.
            m_offers.CheckForNewTrade();
            yield return Wait.Seconds(TIME_BETWEEN_TRADE_CHECKS);
        }
    }

    private void OnCorvaneTimeSkipUsed(OnCorvaneTimeSkipRemoveSignal used) =>
        m_offers.SkipTime((double)used.CorvaneTimeSkipCurrency.timeToSkip * used.Amount);

    private void PayForPremiumTrade(string outputId)
    {
        CurrencyAmount price = new(PEARLS, HardCurrencyCost);
        // A player who is short of Pearls is sent to the store guide with the offer still open and
        // the trade screen still there.
        if (!m_wallet.Has(price))
        {
            m_storeGuide.ShowShortage(PEARLS);
            return;
        }
        // The swap goes first and the Pearls are taken only if it succeeded. The other way round,
        // a player who no longer has the cards would pay for nothing.
        if (AcceptActiveTrade(Multiplier)) m_wallet.TryTake(price, new(AnalyticsItemType.Trade, outputId));
        m_screenManager.GetScreen<TradeScreen>().Hide();
    }

    /// <summary>For the events service alone. The others learn of a swap from the player event that makes it.</summary>
    private void Report(CurrencyAmount input, CurrencyAmount output)
    {
        const WexmoorSourceParameters SOURCE = WexmoorSourceParameters.Trade;
        // Matches the soft currency's id anywhere within the output's id, not just an exact match.
        var isSoft = output.currencyId.Contains(TivraExtensions.SOFT_CURRENCY_ID, StringComparison.Ordinal);
        // Only soft output is reported as given. The input is reported as taken in both cases,
        // with the kind of output noted beside it.
        if (isSoft)
            m_wallet.ReportGiven(
                [output], new(null, "", new(SOURCE, input.currencyId, WexmoorItemType.Cards, (int)input.currencyAmount)));
        var received = isSoft ? WexmoorItemType.Soft : WexmoorItemType.Cards;
        // The cast to int drops any fraction of the amount received, while the input is passed on
        // unrounded.
        m_wallet.ReportTaken(
            input, new(null, "", new(SOURCE, output.currencyId, received, (int)output.currencyAmount, input.currencyId)));
    }
}
