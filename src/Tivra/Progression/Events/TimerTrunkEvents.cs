/*
 * Connects TimerTrunk with its listeners and its saved record. The start and available events only
 * point to the trunk, while the player events change state in Apply: one stores a new start time,
 * the others pay the reward. TimerTrunk fetches a player event, calls Initialize and dispatches it
 * in that order, since Apply needs the reward set there.
 */
namespace Tivra;

/// <summary>A countdown begins or goes on.</summary>
public class TimerTrunkStartEvent() : EntityEvent(typeof(TimerTrunkStartEvent))
{
    public ITimedReward timedReward
    {
        // A typed view of the inherited entity, so the event keeps no second reference to the
        // trunk.
        get => EntityAs<ITimedReward>();
        set => entity = value;
    }
}

/// <summary>A countdown has run out: the trunk can be opened.</summary>
public class TimerTrunkAvailableEvent() : EntityEvent(typeof(TimerTrunkAvailableEvent))
{
    public ITimedReward timedReward
    {
        get => EntityAs<ITimedReward>();
        set => entity = value;
    }
}

/// <summary>Stores the start of a new countdown.</summary>
public class TimerTrunkInitializePlayerEvent(ITimerService timerService)
    : PlayerStateEvent(typeof(TimerTrunkInitializePlayerEvent))
{
    protected ITimerService _timerService = timerService;
    protected ITimedReward? _timedReward;

    public virtual ITimedReward timedReward => _timedReward!;

    public virtual void Initialize(ITimedReward timedReward) => _timedReward = timedReward;

    /// <summary>
    /// The clock is read when the event is applied, not when it is initialized, so the countdown
    /// starts at that moment.
    /// </summary>
    public override void Apply() => timedReward.timedRewardSavedData.Restart(_timerService.timestamp);

    public override void OnReturnToPool() => _timedReward = null;
}

/// <summary>Pays a timed reward.</summary>
public class ClaimTimedRewardPlayerEvent : GrantRewardPlayerEvent
{
    protected ITimedReward? _timedReward;

    public ClaimTimedRewardPlayerEvent(IRewardManager rewardManager, ICurrencyManager currencyManager, IEventManager eventManager)
        : this(rewardManager, currencyManager, eventManager, typeof(ClaimTimedRewardPlayerEvent)) { }

    /// <summary>
    /// Lets a subclass name the types it is dispatched as, so that opening a trunk also reaches
    /// listeners for ClaimTimedRewardPlayerEvent.
    /// </summary>
    protected ClaimTimedRewardPlayerEvent(
        IRewardManager rewardManager, ICurrencyManager currencyManager, IEventManager eventManager, params Type[] typesToDispatchAs)
        : base(rewardManager, currencyManager, eventManager, typesToDispatchAs) { }

    public virtual ITimedReward timedReward => _timedReward!;

    public virtual void Initialize(ITimedReward timedReward) => _timedReward = timedReward;

    /// <summary>
    /// Each call asks for a new seed. The single reward id is wrapped because GrantRewards takes a
    /// list.
    /// </summary>
    public override void Apply() => GrantRewards([timedReward.timedRewardData.rewardId], NewSeed());

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        _timedReward = null;
    }
}

/// <summary>Opens a trunk: pays its reward and remembers that it was opened once.</summary>
public class OpenTimerTrunkPlayerEvent(IRewardManager rewardManager, ICurrencyManager currencyManager, IEventManager eventManager)
    : ClaimTimedRewardPlayerEvent(
        rewardManager, currencyManager, eventManager, typeof(OpenTimerTrunkPlayerEvent), typeof(ClaimTimedRewardPlayerEvent))
{
    protected TimerTrunk? _timerTrunk;

    public override void Initialize(ITimedReward timedReward)
    {
        base.Initialize(timedReward);
        _timerTrunk = timedReward as TimerTrunk;
        // Logged and not thrown: the base class has already kept the timed reward, so Apply still
        // pays it and only skips recording the claim.
        if (_timerTrunk is null)
        {
            TivraLog.LogException(new DataException("Timer Trunk not found when initializing OpenTimerTrunkPlayerEvent"));
        }
    }

    public override void Apply()
    {
        // Pays first; the claim recorded after it clears neverClaimed, which makes the regular
        // duration apply from then on.
        base.Apply();
        (_timerTrunk?.timedRewardSavedData as TimerTrunkSavedData)?.Claim();
    }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        _timerTrunk = null;
    }
}
