/*
 * Builds modifiers, the categories they refer to by id, and the boosts that carry them. A modifier
 * has no id of its own and is not registered, so it is passed as a value to a boost or a generator
 * balance. Categories and boosts go through StaticDataBuilder and are added to the registry when
 * one is set. The category builders differ just in the type they construct and share their setters
 * through one generic base.
 */
namespace Tivra.Tools.Test;

public class ModifierDataBuilder : DataBuilder<ModifierData>
{
    private readonly Random _random = new();
    private bool _affectAll;
    /// <summary>
    /// Build does not check this id against _affectAll, so a test can set either or both.
    /// </summary>
    private string _modifiableId = "";
    private string _modifierCategoryId = "";
    private double[] _amounts = [];

    public ModifierDataBuilder WithAffectAll(bool affectAll) { _affectAll = affectAll; return this; }

    public ModifierDataBuilder WithModifiableId(string modifiableId) { _modifiableId = modifiableId; return this; }

    public ModifierDataBuilder WithModifierCategoryId(string categoryId) { _modifierCategoryId = categoryId; return this; }

    public ModifierDataBuilder WithAmounts(params double[] amounts) { _amounts = amounts; return this; }

    /// <summary>Amounts that rise evenly from level to level.</summary>
    public ModifierDataBuilder WithRandomAmounts(int levels)
    {
        // One random step is shared by all levels: a step of 5 and 3 levels give 5, 10 and 15.
        // With 0 levels the list is empty, and a negative count makes Range throw.
        var step = _random.NextDouble() * 2.72e10;
        return WithAmounts([.. Enumerable.Range(1, levels).Select(level => step * level)]);
    }

    public override ModifierData Build() => new(_affectAll, _modifiableId, _modifierCategoryId, _amounts);
}

/// <summary>
/// The setters return this base type. That costs a chain nothing, as the concrete category builders
/// add no setters of their own.
/// </summary>
public abstract class ModifierCategoryDataBuilder<T> : StaticDataBuilder<T> where T : ModifierCategoryData
{
    protected string _operation = "";
    protected int _priority;

    public ModifierCategoryDataBuilder<T> WithOperation(string operation) { _operation = operation; return this; }

    public ModifierCategoryDataBuilder<T> WithPriority(int priority) { _priority = priority; return this; }
}

public class GeneratorPayoutModifierCategoryDataBuilder : ModifierCategoryDataBuilder<GeneratorPayoutModifierCategoryData>
{
    /// <summary>
    /// Priority goes before operation, the reverse of the order in which the fields are declared.
    /// </summary>
    protected override GeneratorPayoutModifierCategoryData Create() => new(_id, _priority, _operation);
}

public class GeneratorSpeedModifierCategoryDataBuilder : ModifierCategoryDataBuilder<GeneratorSpeedModifierCategoryData>
{
    protected override GeneratorSpeedModifierCategoryData Create() => new(_id, _priority, _operation);
}

public class GeneratorUnitCostModifierCategoryDataBuilder : ModifierCategoryDataBuilder<GeneratorUnitCostModifierCategoryData>
{
    protected override GeneratorUnitCostModifierCategoryData Create() => new(_id, _priority, _operation);
}

public class CollectorPayoutModifierCategoryDataBuilder : ModifierCategoryDataBuilder<CollectorPayoutModifierCategoryData>
{
    protected override CollectorPayoutModifierCategoryData Create() => new(_id, _priority, _operation);
}

public class CollectorSpeedModifierCategoryDataBuilder : ModifierCategoryDataBuilder<CollectorSpeedModifierCategoryData>
{
    protected override CollectorSpeedModifierCategoryData Create() => new(_id, _priority, _operation);
}

public class AscensionPowerModifierCategoryDataBuilder : ModifierCategoryDataBuilder<AscensionPowerModifierCategoryData>
{
    protected override AscensionPowerModifierCategoryData Create() => new(_id, _priority, _operation);
}

public class BoostDataBuilder : StaticDataBuilder<BoostData>
{
    private ModifierData[] _modifierDatas = [];
    /// <summary>
    /// False by default, unlike currencies, characters and producer entities, which start as
    /// content specific.
    /// </summary>
    private bool _isContentSpecific;

    public BoostDataBuilder WithModifierDatas(params ModifierData[] modifierDatas) { _modifierDatas = modifierDatas; return this; }

    public BoostDataBuilder WithIsContentSpecific(bool isContentSpecific) { _isContentSpecific = isContentSpecific; return this; }

    protected override BoostData Create() => new(_id, _modifierDatas, _isContentSpecific);
}

public class TimedBoostDataBuilder : StaticDataBuilder<TimedBoostData>
{
    private ModifierData[] _modifierDatas = [];
    private bool _isContentSpecific;
    /// <summary>
    /// In milliseconds, as is _maxDuration. Both start at 0, and setting one does not adjust the
    /// other, so set them together.
    /// </summary>
    private long _duration;
    private long _maxDuration;

    public TimedBoostDataBuilder WithModifierDatas(params ModifierData[] modifierDatas) { _modifierDatas = modifierDatas; return this; }

    public TimedBoostDataBuilder WithIsContentSpecific(bool isContentSpecific) { _isContentSpecific = isContentSpecific; return this; }

    public TimedBoostDataBuilder WithDuration(long milliseconds) { _duration = milliseconds; return this; }

    public TimedBoostDataBuilder WithMaxDuration(long milliseconds) { _maxDuration = milliseconds; return this; }

    /// <summary>Up to five hours, and up to nine times that at most.</summary>
    public TimedBoostDataBuilder WithRandomDurations()
    {
        // The upper bound is excluded, so the longest duration is 17,999,999 ms.
        _duration = Random.Shared.Next(1, 18_000_000);
        // The factor runs from 1 to 9, so the maximum is never below the duration just drawn. Two
        // hours, 7,200,000 ms, with a factor of 3 give 21,600,000 ms, or six hours.
        _maxDuration = _duration * Random.Shared.Next(1, 10);
        return this;
    }

    protected override TimedBoostData Create() => new(_id, _modifierDatas, _isContentSpecific, _duration, _maxDuration);
}
