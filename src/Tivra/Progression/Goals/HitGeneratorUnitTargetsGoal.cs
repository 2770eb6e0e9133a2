/*
 * Counts the unit targets that generators pass. The goal's target is worked out from what is left
 * until a value is stored, and stays fixed afterwards. Activate watches the generators that still
 * have targets, and their events add to the progress.
 */
namespace Tivra;

/// <summary>Pass a number of unit targets, at most as many as are left.</summary>
public class HitGeneratorUnitTargetsGoalData : GoalData
{
    public HitGeneratorUnitTargetsGoalData() { }

    public HitGeneratorUnitTargetsGoalData(string id, string rewardId, int targetAmount) : base(id, rewardId, targetAmount) { }

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new HitGeneratorUnitTargetsGoal(this, parameters);
}

public class HitGeneratorUnitTargetsGoal(HitGeneratorUnitTargetsGoalData goalData, GoalParameters parameters)
    : EventGoal<HitGeneratorUnitTargetsGoalData, GeneratorUnitTargetHitEvent>(goalData, parameters)
{
    /// <summary>
    /// The stored value goes first because the number left shrinks with each hit. With an amount of
    /// 10 and generators that have 3 and 4 left, the first result is 7.
    /// </summary>
    public override double targetProgression => _goalSavedData.targetProgression > 0
        ? _goalSavedData.targetProgression
        : Math.Min(_goalData.amount, _entityCache.GetEntities<IGeneratorEntity>().Sum(GetAvailableUnitTargets));

    public override void Activate()
    {
        base.Activate();
        foreach (var generator in _entityCache.GetEntities<IGeneratorEntity>())
        {
            if (GetAvailableUnitTargets(generator) > 0)
            {
                Watch(generator);
            }
        }
    }

    protected virtual int GetAvailableUnitTargets(IGeneratorEntity generatorEntity) =>
        generatorEntity.generatorUnitTargetSequence.generatorUnitTargets.Length
        - generatorEntity.generatorEntitySavedData.generatorUnitTargetHit;

    /// <summary>
    /// One event can pass several targets: an index going from 2 to 5 adds 3.
    /// </summary>
    protected override void OnEvent(GeneratorUnitTargetHitEvent gameEvent) =>
        ProgressGoal(gameEvent.newIndex - gameEvent.previousIndex);
}
