/*
 * Base events that tell listeners a producer was initialized, changed state, or got a new payout
 * or cycle length. An entity gets an instance from the event manager, fills it in and dispatches
 * it. OnReturnToPool clears the values afterwards, so a reused instance carries nothing over from
 * its last use.
 */
namespace Tivra;

public abstract class BaseCollectorEvent(params Type[] typesToDispatchAs) : EntityEvent(typesToDispatchAs)
{
    /// <summary>
    /// A typed view of the entity held by the base class, so setting one sets the other.
    /// </summary>
    public IBaseCollectorEntity baseCollectorEntity
    {
        get => EntityAs<IBaseCollectorEntity>();
        set => entity = value;
    }
}

public abstract class BaseCollectorInitializedEvent(params Type[] typesToDispatchAs) : BaseCollectorEvent(typesToDispatchAs)
{
    public GeneratorStateType currentState { get; set; }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        // The default is the enum value 0, which as an index into allGeneratorStates is the
        // WaitToBuyState, not a mark for "no state".
        currentState = default;
    }
}

public abstract class BaseCollectorStateChangedEvent(params Type[] typesToDispatchAs) : BaseCollectorEvent(typesToDispatchAs)
{
    public GeneratorStateType currentState { get; set; }
    public GeneratorStateType previousState { get; set; }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        currentState = previousState = default;
    }
}

public abstract class BaseCollectorPayoutChangedEvent(params Type[] typesToDispatchAs) : BaseCollectorEvent(typesToDispatchAs)
{
    public double previousPayout { get; set; }
    public double currentPayout { get; set; }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        previousPayout = currentPayout = 0;
    }
}

/// <summary>Speeds are the lengths of a cycle in milliseconds: the faster producer has the smaller one.</summary>
public abstract class BaseCollectorSpeedChangedEvent(params Type[] typesToDispatchAs) : BaseCollectorEvent(typesToDispatchAs)
{
    /// <summary>
    /// The producer's duration is a long and widens to double here, which is exact up to 2^53.
    /// </summary>
    public double previousSpeed { get; set; }
    public double currentSpeed { get; set; }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        previousSpeed = currentSpeed = 0;
    }
}
