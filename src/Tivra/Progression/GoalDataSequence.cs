namespace Tivra;

/// <summary>The goals of one slot, in the order they are offered.</summary>
public struct GoalDataSequence(string[] goalIds)
{
    [Owns<IGoalData>] private string[]? _goalIds = goalIds;

    public readonly string[] goalIds => _goalIds ?? [];
}
