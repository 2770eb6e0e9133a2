/*
 * Counts gains of one currency towards a target. Activate adds any progress carried over, reports
 * the state and, if the target is still ahead, subscribes to changes of that currency. From then
 * on each gain is saved and announced with a MilestoneProgressEvent, also beyond the target, until
 * Deactivate or Cleanup ends the subscription.
 */
namespace Tivra;

/// <summary>Adds up what the player earns of one currency. Its event content decides when it is complete.</summary>
public class Milestone : EntityController, IMilestone
{
    protected readonly IMilestoneData _milestoneData;
    protected readonly IMilestoneSavedData _milestoneSavedData;
    protected readonly IEventManager _eventManager;
    /// <summary>
    /// Null if the currency was not found, and after Cleanup; subscribing and unsubscribing are
    /// then skipped.
    /// </summary>
    protected ICurrency? _targetCurrency;

    public Milestone(MilestoneParameters parameters) : base(parameters.instanceId)
    {
        _milestoneData = parameters.milestoneData;
        _milestoneSavedData = parameters.milestoneSavedData;
        _eventManager = parameters.eventManager;
        _targetCurrency = parameters.currencyManager.GetCurrency(_milestoneData.currencyId);
    }

    public override string staticDataId => _milestoneData.id;
    public virtual IMilestoneData milestoneData => _milestoneData;
    public virtual IMilestoneSavedData milestoneSavedData => _milestoneSavedData;
    public virtual double targetProgression => _milestoneData.targetAmount;
    /// <summary>
    /// Progress 150 of 200 gives 0.75, and 250 of 200 is cut from 1.25 to 1. The division relies on
    /// a target above zero.
    /// </summary>
    public virtual float normalizedProgress => Math.Clamp((float)(_milestoneSavedData.progress / targetProgression), 0f, 1f);
    public virtual bool canClaim => _milestoneSavedData.progress >= targetProgression;

    /// <summary>
    /// The argument is added to the saved progress and does not replace it: 30 saved and 10 passed
    /// in make 40.
    /// </summary>
    public virtual void Activate(double initialProgress)
    {
        if (initialProgress > 0)
        {
            _milestoneSavedData.Progress(initialProgress);
        }
        // Sent even when nothing was added, so that listeners learn the current state. For a
        // milestone already at its target this is the only report, because no subscription
        // follows.
        SendOnProgress(_milestoneSavedData.progress, targetProgression, initialProgress);
        // Without its currency the handler would hear every currency.
        if (!canClaim && _targetCurrency is not null)
        {
            _eventManager.Subscribe<CurrencyChangedEvent>(OnCurrencyChanged, _targetCurrency);
        }
    }

    public virtual void Deactivate()
    {
        if (_targetCurrency is not null)
        {
            _eventManager.Unsubscribe<CurrencyChangedEvent>(OnCurrencyChanged, _targetCurrency);
        }
    }

    public override void Cleanup(IEntityCache entityCache)
    {
        // Must run before the currency is cleared, since Deactivate needs it to unsubscribe.
        Deactivate();
        _targetCurrency = null;
    }

    protected virtual void OnCurrencyChanged(CurrencyChangedEvent currencyEvent)
    {
        var difference = currencyEvent.difference;
        // Spending the currency does not reduce progress. The negated comparison would turn away
        // NaN as well, which a plain test for zero or less would let through.
        if (!(difference > 0))
        {
            return;
        }
        _milestoneSavedData.Progress(difference);
        SendOnProgress(_milestoneSavedData.progress, targetProgression, difference);
    }

    protected virtual void SendOnProgress(double currentProgression, double targetProgression, double difference)
    {
        var progressed = _eventManager.Get<MilestoneProgressEvent>();
        // The instance is reused, so all four values are written before each dispatch.
        progressed.difference = difference;
        progressed.milestone = this;
        progressed.currentProgression = currentProgression;
        progressed.targetProgression = targetProgression;
        _eventManager.Dispatch(progressed, this);
    }
}

public class MilestoneParameters
{
    public required string instanceId { get; set; }
    public required IMilestoneData milestoneData { get; set; }
    public required IMilestoneSavedData milestoneSavedData { get; set; }
    public required IEventManager eventManager { get; set; }
    public required ICurrencyManager currencyManager { get; set; }
}

public class MilestoneException : Exception
{
    /// <summary>
    /// Set only by the constructor that takes a milestone, so it is null in a
    /// MilestoneNotFoundException.
    /// </summary>
    public readonly IMilestone? milestone;

    public MilestoneException(string message, Exception? innerException = null) : base(message, innerException) { }

    public MilestoneException(IMilestone milestone, string message) : base(message) => this.milestone = milestone;
}

public class MilestoneNotFoundException(string message) : MilestoneException(message);
