/*
 * Runs a repeating timer and makes a random offer when it ends. Reset clears the offer, disables
 * both buttons and subscribes a new timer; it first runs on a StageInitializedEvent, and again
 * after each accept or reject. OnTimerEnded draws through RefreshTrade and enables the buttons, or
 * resets if nothing could be priced. While an offer stands, a change of its input currency decides
 * anew whether it can be accepted.
 */
namespace Tivra.Tools.Common;

/// <summary>Offers one trade after each cool-down, drawn among those that can be priced.</summary>
public class CanvasTradeView : CanvasTimerView
{
    private ITrade[] _tradePool = [];
    private ITrade? _activeTrade;
    private long _cooldownDuration = 1;
    private Label m_tradeText = null!;
    private Button m_acceptButton = null!, m_rejectButton = null!;

    /// <summary>Milliseconds.</summary>
    public virtual float cooldownDuration => _cooldownDuration;

    protected override void Awake()
    {
        m_acceptButton.AddListener(HandleAcceptButtonClick);
        m_rejectButton.AddListener(Reset);
    }

    /// <summary>The first cool-down begins with the next stage.</summary>
    public virtual void Initialize(ITrade[] trades, long tradeCooldownDuration, IDependencyContainer dependencyContainer)
    {
        // A bad duration is reported but not refused: it is raised to 1 below, so 0 or -50 gives a
        // cool-down of one millisecond.
        if (tradeCooldownDuration <= 0)
            TivraLog.LogWarning("Attempt to set CanvasTradeView.cooldownDuration to invalid value of 0 or less");
        Connect(dependencyContainer);
        (_tradePool, _cooldownDuration, _timerService) = (trades, Math.Max(1, tradeCooldownDuration), Resolve<ITimerService>());
        Listen<StageInitializedEvent>(_ => Reset());
        Listen<CurrencyChangedEvent>(OnCurrencyChanged);
    }

    public override void Cleanup()
    {
        // Reset needs the timer service, so it must not run between this point and the next
        // Initialize.
        base.Cleanup();
        (_tradePool, _activeTrade, _timerService) = ([], null, null);
    }

    public override void OnTimerEnded(long count)
    {
        base.OnTimerEnded(count);
        if (RefreshTrade()) m_acceptButton.Interactable = m_rejectButton.Interactable = true;
        else Reset();
    }

    protected virtual void OnCurrencyChanged(CurrencyChangedEvent gameEvent)
    {
        if (_activeTrade?.inputCurrencyAmount.currencyId == gameEvent.currency.instanceId)
            m_acceptButton.Interactable = _activeTrade.IsValid();
    }

    /// <summary>Draws the next offer; false when no trade can be priced.</summary>
    protected virtual bool RefreshTrade()
    {
        // One generator serves both the pricing and the draw, so the whole offer follows from a
        // single seed.
        var random = new Random(RandomSeed.next());
        // This prices every trade in the pool, not just the one drawn, and keeps those that report
        // success. The amounts are read from the chosen trade afterwards.
        var candidates = Array.FindAll(_tradePool, trade => trade.CalculateCurrencyAmounts(random.Next()));
        if (candidates.Length == 0) return false;
        // The upper bound of Next is exclusive, so 3 candidates give an index from 0 to 2.
        _activeTrade = candidates[random.Next(candidates.Length)];
        var (given, taken) = (_activeTrade.inputCurrencyAmount, _activeTrade.outputCurrencyAmount);
        m_tradeText.Text = $"Last Timer Found Trade: {Describe(given)} for {Describe(taken)}";
        return true;

        static string Describe(CurrencyAmount amount) => $"{Amounts.Plain(amount.currencyAmount)} of {amount.currencyId}";
    }

    protected virtual void Reset()
    {
        m_acceptButton.Interactable = m_rejectButton.Interactable = false;
        m_tradeText.Text = "No Trades Available";
        _activeTrade = null;
        // Comes before the assignment below, while the field still holds the old subscription.
        EndTimer();
        // The timer loops, so an offer that nobody answers is replaced when it next ends.
        _timerSubscription = new TimerSubscription(_cooldownDuration, loop: true);
        _timerService!.Subscribe(this);
    }

    protected virtual void HandleAcceptButtonClick()
    {
        // Validity is asked again at the click. If it fails no trade is made, but the offer is
        // dropped and a new cool-down begins all the same.
        if (_activeTrade?.IsValid() == true) _activeTrade.MakeTrade();
        Reset();
    }
}
