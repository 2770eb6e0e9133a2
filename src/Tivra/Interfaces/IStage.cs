namespace Tivra;

/// <summary>A stretch of progress: its generators, and a slot for each goal on offer.</summary>
public interface IStage : IEntityController, IModifiable
{
    /// <summary>In display order; null where a definition was missing.</summary>
    IGeneratorEntity?[] generatorEntities { get; }
    IStageData stageData { get; }
    IStageSavedData stageSavedData { get; }
    bool CanAscend();
    void Initialize();
    IGeneratorEntity? GetGenerator(string id);
    /// <summary>One entry a slot; null where no goal is on offer.</summary>
    IGoal?[] activeGoals { get; }
    void ClaimGoal(IGoal goal);
    IGoal? GetGoal(string id);
    IGoal? GetActiveGoal(int index);
}

public interface IStageData : IEntityData, IModifiableData, ISavedDataProvider
{
    double startCurrencyAmount { get; }
    string startCurrencyId { get; }
    string[] generatorEntityIds { get; }
    GoalDataSequence[] goalDataSequences { get; }
    int numberOfGoalsRequired { get; }
    string ascensionRewardId { get; }
}

public interface IStageSavedData : ISavedData
{
    bool hasStarted { get; }
    /// <summary>Per slot: how many of its goals were claimed.</summary>
    int[] activeGoalIndices { get; }
    /// <summary>What was reached on the way out of the stage, once that is over and until the stage is left.</summary>
    double? ascensionScore { get; }
    void BeginStage();
    void Ascend();
    int GetNumberOfCompletedGoals();
    void ClaimGoal(int slotIndex);
    void KeepAscensionScore(double score);
}
