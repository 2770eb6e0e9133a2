using Brannock.App;
using Tivra;

namespace Brannock.Progression;

/// <summary>The state of the trade stall: one open offer at a time, and after it the wait for the next.</summary>
public sealed class TradeOffers(
    TradeDraw draw, ISavedDataManager savedDataManager, IContent content, ICurrencyManager currencyManager, IEventManager eventManager,
    ITimerService timerService)
{
    private static readonly DummyTradeManagerData s_data = new();

    private TradeManagerSavedData? m_savedData;

    public CorvaneTrade? CurrentActiveTrade => m_savedData?.CurrentActiveTrade;
    public long MillisecondsToNextTrade => Math.Max(0, (m_savedData?.NextAvailableTimestamp ?? 0) - timerService.timestamp);

    public bool TradeCanStillBeDone =>
        CurrentActiveTrade?.inputCurrencyAmount is { } input && input.currencyAmount <= currencyManager.GetCurrencyAmount(input.currencyId);

    /// <summary>Loads the record; before that the stall is closed. An offer of an earlier stage is replaced.</summary>
    public void Open()
    {
        m_savedData = savedDataManager.GetSavedData<TradeManagerSavedData, DummyTradeManagerData>(s_data.id, s_data)!;
        if (m_savedData.CurrentStageId == content.currentStageId) return;
        m_savedData.CurrentStageId = content.currentStageId;
        if (m_savedData.IsActive) StartNewTrade();
    }

    /// <summary>Draws an offer when none is open and the wait is over.</summary>
    public void CheckForNewTrade()
    {
        CapWait();
        if (CurrentActiveTrade is null && MillisecondsToNextTrade == 0) StartNewTrade();
    }

    public void ForceNewTrade()
    {
        StartNewTrade();
        if (CurrentActiveTrade is null) Log.Info("There's no trade templates for the current upgradeable currencies");
    }

    /// <summary>Replaces an offer that has lost its template, and rejects it when no other can be drawn.</summary>
    public void RenewStaleTrade()
    {
        if (!draw.BelongsToContent(CurrentActiveTrade?.Template)) ForceNewTrade();
        if (!draw.BelongsToContent(CurrentActiveTrade?.Template)) RejectActiveTrade();
    }

    /// <summary>Makes the swap and answers it; null when there is none or the player lacks the cards.</summary>
    public CorvaneTrade? AcceptActiveTrade(int multiplier)
    {
        if (CurrentActiveTrade is not { } trade)
        {
            Log.Info("There's no open trade to accept");
            return null;
        }
        if (!TradeCanStillBeDone)
        {
            Log.Error("This trade can't be done anymore");
            return null;
        }
        trade.MultiplierOutputCurrency(multiplier);
        var exchange = eventManager.Get<MakeExchangePlayerEvent>();
        exchange.Initialize(trade);
        eventManager.Dispatch(exchange);
        FinishActiveTrade(trade.DelayToNextTrade);
        Log.Info("Trade successfully done");
        return trade;
    }

    public void RejectActiveTrade()
    {
        if (CurrentActiveTrade is not { } trade)
        {
            Log.Info("There's no open trade to reject");
            return;
        }
        FinishActiveTrade(trade.DelayToNextTrade);
        Log.Info("Trade successfully rejected");
    }

    /// <summary>Shortens the wait for the next offer.</summary>
    public void SkipTime(double seconds)
    {
        if (m_savedData is not { } record) return;
        record.NextAvailableTimestamp = Math.Max(0, record.NextAvailableTimestamp - (long)(seconds * TimeUtility.SECONDS_TO_MILLISECONDS));
    }

    /// <summary>After the clock was set back, the wait is still no longer than the last trade's delay.</summary>
    private void CapWait()
    {
        if (m_savedData?.CurrentTrade is not { } last) return;
        var latest = timerService.timestamp + (last.DelayToNextTrade * TimeUtility.SECONDS_TO_MILLISECONDS);
        if (m_savedData.NextAvailableTimestamp > latest) m_savedData.NextAvailableTimestamp = latest;
    }

    private void StartNewTrade()
    {
        // Between two chapters there is no stage to draw for
        if (m_savedData is null || content.currentStage is null) return;
        if (draw.Draw() is { } trade) (m_savedData.CurrentTrade, m_savedData.IsActive) = (trade, true);
    }

    private void FinishActiveTrade(long delaySeconds)
    {
        m_savedData!.IsActive = false;
        m_savedData.NextAvailableTimestamp = timerService.timestamp + (delaySeconds * TimeUtility.SECONDS_TO_MILLISECONDS);
    }
}
