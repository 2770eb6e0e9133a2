/*
 * Contracts for a goal, split into a fixed definition, a saved record of progress and the live
 * entity that joins them. A dynamic goal works out its target at run time.
 */
namespace Tivra;

public interface IGoal : IEntityController
{
    IGoalData goalData { get; }
    IGoalSavedData goalSavedData { get; }
    double currentProgression { get; }
    double targetProgression { get; }
    float normalizedProgress { get; }
    bool canClaim { get; }
    void Activate();
    void Deactivate();
}

public interface IGoalData : IEntityData, ISavedDataProvider
{
    string rewardId { get; }
    double amount { get; }
}

public interface IGoalSavedData : ISavedData
{
    double progression { get; }
    double targetProgression { get; }
    bool canClaim { get; }
    float normalizedProgress { get; }
    void Progress(double value);
    void SetProgression(double value);
    /// <summary>
    /// The definition's amount is read-only, so a target worked out at run time needs this place in
    /// the record.
    /// </summary>
    void SetTargetProgression(double targetProgression);
    void Claim();
    void Ascend();
}

/// <summary>A goal whose target follows from what the player earns when it is first offered.</summary>
public interface IDynamicGoal : IGoal
{
    IDynamicGoalData dynamicGoalData { get; }
    /// <summary>
    /// Returns the target as a plain number; the record takes one through SetTargetProgression.
    /// </summary>
    double GenerateDynamicTargetProgression();
}

public interface IDynamicGoalData : IGoalData
{
    long duration { get; }
}
