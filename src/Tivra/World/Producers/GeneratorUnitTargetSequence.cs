/*
 * Answers questions about an ordered list of unit targets: which target has an index, how many a
 * number of units has passed, and how far it is to the next. GetGeneratorUnitTargetIndex is the
 * base for progress and for recording targets hit. The amounts must rise along the list.
 */
namespace Tivra;

public class GeneratorUnitTargetSequence(GeneratorUnitTargetSequenceParameters parameters)
    : EntityController(parameters.instanceId), IGeneratorUnitTargetSequence
{
    protected IGeneratorUnitTargetSequenceData _generatorUnitTargetSequenceData = parameters.generatorUnitTargetSequenceData;
    protected IGeneratorUnitTargetData[] _generatorUnitTargets = parameters.unitTargetsData;

    public override string staticDataId => _generatorUnitTargetSequenceData.id;
    public virtual IGeneratorUnitTargetSequenceData generatorUnitTargetSequenceData => _generatorUnitTargetSequenceData;
    public virtual IGeneratorUnitTargetData[] generatorUnitTargets => _generatorUnitTargets;

    /// <summary>
    /// An index outside the list is logged and moved to the nearest end. The list needs at least
    /// one target.
    /// </summary>
    public virtual IGeneratorUnitTargetData GetGeneratorUnitTarget(int targetIndex)
    {
        var last = _generatorUnitTargets.Length - 1;
        if (targetIndex < 0)
        {
            TivraLog.LogError(new InvalidGeneratorUnitException("The index of IGeneratorUnitTarget cannot be < 0."));
            return _generatorUnitTargets[0];
        }
        if (targetIndex > last)
        {
            TivraLog.LogWarning($"targetIndex of {targetIndex} exceeds the maximum index {last} using the maximum index {last} instead.");
            return _generatorUnitTargets[last];
        }
        return _generatorUnitTargets[targetIndex];
    }

    public virtual int GetGeneratorUnitTargetAmount(int targetIndex) => GetGeneratorUnitTarget(targetIndex).generatorUnitAmount;

    public virtual int GetGeneratorUnitTargetIndex(int units)
    {
        var passed = 0;
        // Stops at the first target not reached. With targets at 10, 25 and 50, 30 units give 2,
        // which is both the number passed and the index of the next target.
        while (passed < _generatorUnitTargets.Length && _generatorUnitTargets[passed].generatorUnitAmount <= units)
        {
            passed++;
        }
        return passed;
    }

    public virtual float GetProgression(int units)
    {
        var index = GetGeneratorUnitTargetIndex(units);
        // Also true for an empty sequence, where 0 equals the length, so such a generator shows
        // full progress.
        if (index == _generatorUnitTargets.Length)
        {
            TivraLog.LogWarning(
                $"Number of units ({units}) has exceed the maximum units amount of {_generatorUnitTargets.LastOrDefault()?.generatorUnitAmount ?? 0} returning progress of 1.0f.");
            return 1;
        }
        var lower = index == 0 ? 0 : _generatorUnitTargets[index - 1].generatorUnitAmount;
        var upper = _generatorUnitTargets[index].generatorUnitAmount;
        // Measures from the last target passed to the next: with 25 and 50, 30 units give 5 / 25 =
        // 0.2. Equal bounds are caught first because they would divide by zero.
        return lower == upper ? 0 : Math.Clamp((units - lower) / (float)(upper - lower), 0, 1);
    }
}
