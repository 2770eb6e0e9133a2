/*
 * Defines the kinds of modifier that Economy applies, each bound to the entity interface it may
 * target. The class itself is the key: ModifierCache files modifiers under the run-time class of
 * their category, and Economy names that class as a type argument to get the matching ones. A
 * subclass would therefore be a kind of its own and not be found in a search for its parent.
 */
namespace Tivra;

public class GeneratorPayoutModifierCategoryData : ModifierCategoryData
{
    /// <summary>
    /// Shared by all instances and handed out without a copy, so callers must treat it as
    /// read-only.
    /// </summary>
    private static readonly Type[] Targets = [typeof(IGeneratorEntity)];

    public GeneratorPayoutModifierCategoryData() { }
    public GeneratorPayoutModifierCategoryData(IModifierCategoryData category) : base(category) { }
    public GeneratorPayoutModifierCategoryData(string id, int priority, string function) : base(id, priority, function) { }

    public override Type[] targetModifiableTypes => Targets;
}

/// <summary>
/// Works on a generator's duration in Economy.GetDuration, before the limits and the rounding, so a
/// smaller result means a faster generator.
/// </summary>
public class GeneratorSpeedModifierCategoryData : SpeedModifierCategoryData
{
    private static readonly Type[] Targets = [typeof(IGeneratorEntity)];

    public GeneratorSpeedModifierCategoryData() { }
    public GeneratorSpeedModifierCategoryData(IModifierCategoryData category) : base(category) { }
    public GeneratorSpeedModifierCategoryData(string id, int priority, string function) : base(id, priority, function) { }

    public override Type[] targetModifiableTypes => Targets;
}

/// <summary>
/// Economy finds these once for each cost query and applies them to the rounded price of each unit,
/// not to the sum.
/// </summary>
public class GeneratorUnitCostModifierCategoryData : ModifierCategoryData
{
    private static readonly Type[] Targets = [typeof(IGeneratorEntity)];

    public GeneratorUnitCostModifierCategoryData() { }
    public GeneratorUnitCostModifierCategoryData(IModifierCategoryData category) : base(category) { }
    public GeneratorUnitCostModifierCategoryData(string id, int priority, string function) : base(id, priority, function) { }

    public override Type[] targetModifiableTypes => Targets;
}

/// <summary>
/// Reaches only producers that are not generators, because Economy.GetPayout tests for a generator
/// first.
/// </summary>
public class CollectorPayoutModifierCategoryData : ModifierCategoryData
{
    private static readonly Type[] Targets = [typeof(ICollectorEntity)];

    public CollectorPayoutModifierCategoryData() { }
    public CollectorPayoutModifierCategoryData(IModifierCategoryData category) : base(category) { }
    public CollectorPayoutModifierCategoryData(string id, int priority, string function) : base(id, priority, function) { }

    public override Type[] targetModifiableTypes => Targets;
}

/// <summary>
/// Used by Economy.GetDuration for all producers that aren't generators, on the initial duration as
/// well as on the base one.
/// </summary>
public class CollectorSpeedModifierCategoryData : SpeedModifierCategoryData
{
    private static readonly Type[] Targets = [typeof(ICollectorEntity)];

    public CollectorSpeedModifierCategoryData() { }
    public CollectorSpeedModifierCategoryData(IModifierCategoryData category) : base(category) { }
    public CollectorSpeedModifierCategoryData(string id, int priority, string function) : base(id, priority, function) { }

    public override Type[] targetModifiableTypes => Targets;
}

/// <summary>
/// Targets a stage instead of a producer and changes the power that the caller passes to
/// Economy.GetAscensionPower.
/// </summary>
public class AscensionPowerModifierCategoryData : ModifierCategoryData
{
    private static readonly Type[] Targets = [typeof(IStage)];

    public AscensionPowerModifierCategoryData() { }
    public AscensionPowerModifierCategoryData(IModifierCategoryData category) : base(category) { }
    public AscensionPowerModifierCategoryData(string id, int priority, string function) : base(id, priority, function) { }

    public override Type[] targetModifiableTypes => Targets;
}
