/*
 * Keeps the progress in one stage: whether it has begun, how many goals each slot has completed,
 * and an optional ascension score. Beginning, claiming, scoring and resetting save at once, while
 * ascending clears the record and deletes it. Loading copies the stored values into this instance,
 * whose array already has its length.
 */
using Newtonsoft.Json;

namespace Tivra;

public class StageSavedData : BaseSavedData, IStageSavedData
{
    protected bool _hasStarted;
    protected int[] _activeGoalIndices = [];
    /// <summary>Left out until there is one, as in all records from before it was kept: a field more would make those look damaged.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)] protected double? _ascensionScore;

    public StageSavedData() { }

    public StageSavedData(string savedId, IDependencyContainer container, int numGoalSlots) : base(savedId, container) =>
        _activeGoalIndices = new int[numGoalSlots];

    public virtual bool hasStarted => _hasStarted;
    public virtual int[] activeGoalIndices => _activeGoalIndices;
    public virtual double? ascensionScore => _ascensionScore;

    public virtual void BeginStage()
    {
        _hasStarted = true;
        Save();
    }

    public virtual void ClaimGoal(int slotIndex)
    {
        // The index of the active goal is also the count of goals claimed in that slot. A slot
        // outside the array throws before anything is saved.
        _activeGoalIndices[slotIndex]++;
        Save();
    }

    public virtual void KeepAscensionScore(double score)
    {
        _ascensionScore = score;
        Save();
    }

    public virtual void Ascend()
    {
        Clear();
        Delete();
    }

    /// <summary>
    /// Indices of [2, 0, 1] mean three completed goals.
    /// </summary>
    public virtual int GetNumberOfCompletedGoals() => _activeGoalIndices.Sum();

    /// <summary>The definition says how many slots there are, whatever the file holds.</summary>
    protected override bool Deserialize(out ISavedData loaded) => Read<StageSavedData>(out loaded, stored =>
    {
        (_hasStarted, _ascensionScore) = (stored._hasStarted, stored._ascensionScore);
        // Surplus stored slots are dropped and missing ones start at 0: with three slots, a stored
        // [2, 1] becomes [2, 1, 0].
        for (var slot = 0; slot < _activeGoalIndices.Length; slot++)
        {
            _activeGoalIndices[slot] = stored._activeGoalIndices.ElementAtOrDefault(slot);
        }
    });

    public override void Reset()
    {
        Clear();
        Save();
    }

    private void Clear()
    {
        (_hasStarted, _ascensionScore) = (false, null);
        // Zeroes the array in place, because loading and claiming rely on its length.
        Array.Clear(_activeGoalIndices);
    }
}
