/*
 * Shared bases for goals about generators, in two branches. GeneratorGoal and GeneratorStateGoal
 * listen to one event type through EventGoal; GeneratorUnitGoal and GeneratorsWithUnitsGoal listen
 * to two, since units come from purchases and from increments. The state and units bases first
 * send what is already achieved, then count each remaining generator once by unwatching it when it
 * gets there.
 */
using System.Globalization;

namespace Tivra;

/// <summary>Counts one kind of event of the eligible generators.</summary>
public abstract class GeneratorGoal<TGoalData, TEvent>(TGoalData goalData, GoalParameters parameters)
    : EventGoal<TGoalData, TEvent>(goalData, parameters)
    where TGoalData : class, IGoalData
    where TEvent : class, IEvent
{
    protected abstract bool IsEligible(IGeneratorEntity generatorEntity);

    protected IGeneratorEntity[] FindEligible() => [.. _entityCache.GetEntities<IGeneratorEntity>().Where(IsEligible)];

    protected void ReportNotEnough(int have) => ReportInvalidData(string.Create(CultureInfo.InvariantCulture,
        $"Not enough eligible generators in the stage. Have: {have} Need: {_goalData.amount}"));
}

/// <summary>Counts the generators that have reached a state once and for all; those already there count on activation.</summary>
public abstract class GeneratorStateGoal<TGoalData, TEvent>(TGoalData goalData, GoalParameters parameters)
    : GeneratorGoal<TGoalData, TEvent>(goalData, parameters)
    where TGoalData : class, IGoalData
    where TEvent : class, IEvent
{
    protected abstract bool IsReached(IGeneratorEntity generatorEntity);

    protected abstract IGeneratorEntity GetGenerator(TEvent gameEvent);

    public override void Activate()
    {
        base.Activate();
        var eligible = FindEligible();
        // Generators already in the state get no subscription, so their later events cannot count
        // a second time.
        foreach (var generator in eligible.Where(generator => !IsReached(generator)))
        {
            Watch(generator);
        }
        // Compares with all eligible generators, reached or not, and just logs; activation carries
        // on.
        if (_goalData.amount > eligible.Length)
        {
            ReportNotEnough(eligible.Length);
        }
        // _targets holds those not yet there: 5 eligible with 3 watched gives 2. This must follow
        // the watching, both for that count and so that a goal completed at once drops its
        // subscriptions.
        SetProgressGoal(eligible.Length - _targets.Count);
    }

    protected override void OnEvent(TEvent gameEvent)
    {
        // Unwatching first keeps a generator from being counted twice.
        Unwatch(GetGenerator(gameEvent));
        ProgressGoal(1);
    }
}

/// <summary>Follows the units that generators gain, by purchase or by adding.</summary>
public abstract class GeneratorUnitGoal<TGoalData>(TGoalData goalData, GoalParameters parameters)
    : Goal<TGoalData>(goalData, parameters)
    where TGoalData : class, IGoalData
{
    /// <summary>
    /// Subclasses read the new total through UnitsOf, so the saved unit count must already include
    /// the units when the event arrives.
    /// </summary>
    protected abstract void OnUnitsAdded(IGeneratorEntity generatorEntity, int units);

    protected virtual void OnBuyGenerator(BuyGeneratorPlayerEvent playerEvent) =>
        OnUnitsAdded(playerEvent.generatorEntity, 1);

    protected virtual void OnIncrementGeneratorUnit(IncrementGeneratorUnitPlayerEvent playerEvent) =>
        OnUnitsAdded(playerEvent.generatorEntity, playerEvent.value);

    /// <summary>
    /// Both event types are needed, and each subscription must have its counterpart in
    /// UnsubscribeEventListener, or a finished goal would go on receiving events.
    /// </summary>
    protected override void SubscribeEventListener(IEntityController? target)
    {
        _eventManager.Subscribe<IncrementGeneratorUnitPlayerEvent>(OnIncrementGeneratorUnit, target);
        _eventManager.Subscribe<BuyGeneratorPlayerEvent>(OnBuyGenerator, target);
    }

    protected override void UnsubscribeEventListener(IEntityController? target)
    {
        _eventManager.Unsubscribe<IncrementGeneratorUnitPlayerEvent>(OnIncrementGeneratorUnit, target);
        _eventManager.Unsubscribe<BuyGeneratorPlayerEvent>(OnBuyGenerator, target);
    }

    protected static int UnitsOf(IGeneratorEntity generatorEntity) => generatorEntity.generatorEntitySavedData.generatorUnit;
}

/// <summary>Counts the generators that own the amount of units, up to the goal's target.</summary>
public abstract class GeneratorsWithUnitsGoal<TGoalData>(TGoalData goalData, GoalParameters parameters)
    : GeneratorUnitGoal<TGoalData>(goalData, parameters)
    where TGoalData : class, IGoalData
{
    /// <summary>
    /// Runs before the scan to report unsuitable content; it returns nothing and cannot stop the
    /// activation.
    /// </summary>
    protected abstract void CheckGenerators(IGeneratorEntity[] generators);

    public override void Activate()
    {
        base.Activate();
        var generators = _entityCache.GetEntities<IGeneratorEntity>();
        CheckGenerators(generators);
        var done = 0;
        foreach (var generator in generators)
        {
            if (UnitsOf(generator) < _goalData.amount)
            {
                Watch(generator);
            }
            else if (++done >= targetProgression)
            {
                // The rest need no look once the target is met. With an amount of 10, a target of
                // 2 and units 12, 3 and 15, the second is watched and the loop ends at the third
                // with 2 done.
                break;
            }
        }
        SetProgressGoal(done);
    }

    protected override void OnUnitsAdded(IGeneratorEntity generatorEntity, int units)
    {
        // Reached just for generators that were short at activation, so the first event at or
        // above the amount is the one that counts.
        if (UnitsOf(generatorEntity) < _goalData.amount)
        {
            return;
        }
        Unwatch(generatorEntity);
        ProgressGoal(1);
    }
}
