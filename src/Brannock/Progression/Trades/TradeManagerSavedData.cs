using Tivra;

namespace Brannock.Progression;

/// <summary>The stall's open offer, or when the next one comes.</summary>
public class TradeManagerSavedData : BaseSavedData
{
    protected bool m_isActive;
    protected long m_nextAvailableTimestamp;
    protected CorvaneTrade? m_currentTrade;
    protected string? m_currentStageId;

    public TradeManagerSavedData() { }

    public TradeManagerSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    public bool IsActive { get => m_isActive; set => Store(ref m_isActive, value); }
    /// <summary>0 when there is nothing to wait for.</summary>
    public long NextAvailableTimestamp { get => m_nextAvailableTimestamp; set => Store(ref m_nextAvailableTimestamp, value); }
    /// <summary>The open trade, or the last one.</summary>
    public CorvaneTrade? CurrentTrade { get => m_currentTrade; set => Store(ref m_currentTrade, value); }
    /// <summary>The stage for which the offers were drawn.</summary>
    public string? CurrentStageId { get => m_currentStageId; set => Store(ref m_currentStageId, value); }
    public CorvaneTrade? CurrentActiveTrade => m_isActive ? m_currentTrade : null;

    public override void Reset() => (IsActive, NextAvailableTimestamp, CurrentTrade, CurrentStageId) = (false, 0, null, null);

    protected override bool Deserialize(out ISavedData loaded) => Read<TradeManagerSavedData>(out loaded, stored =>
    {
        (m_isActive, m_nextAvailableTimestamp) = (stored.m_isActive, stored.m_nextAvailableTimestamp);
        (m_currentTrade, m_currentStageId) = (stored.m_currentTrade, stored.m_currentStageId);
    });

    private void Store<T>(ref T place, T value)
    {
        place = value;
        Save();
    }
}

/// <summary>Stands in for a definition, which the saved-data manager needs to hand out a record. Each content has its own.</summary>
public sealed class DummyTradeManagerData() : StaticData("TradeManager"), ISavedDataProvider
{
    public override bool isContentSpecific => true;

    public ISavedData CreateSavedData(string savedId, IDependencyContainer container) => new TradeManagerSavedData(savedId, container);
}
