namespace Tivra;

/// <summary>An entity that changes the numbers of others.</summary>
public interface IModifier : IEntityController
{
    string modifierId { get; }
    bool canBeApplied { get; }
    /// <summary>The index into the amounts of every record.</summary>
    int modifierDataIndex { get; }
    IModifierDataCollection modifierDataCollection { get; }
}

public interface IModifiable
{
    IModifiableData modifiableData { get; }
}

public interface IModifiableData
{
    string modifiableId { get; }
}

public interface IModifierDataCollection : IStaticData
{
    IModifierData[] modifierDatas { get; }
}

public interface IModifierData : IComparable<IModifierData>
{
    /// <summary>True: everything the category targets; false: only <see cref="modifiableId"/>.</summary>
    bool affectAll { get; }
    string modifiableId { get; }
    string modifierCategoryId { get; }
    IModifierCategoryData? modifierCategoryData { get; }
    double[] amounts { get; }
    void Initialize(IModifierCategoryData? category);
    double GetAmount(int index);
}

public interface IModifierCategoryData : IStaticData
{
    Type[] targetModifiableTypes { get; }
    int priority { get; }
    string operation { get; }
    void Apply(double modifierAmount, ref double modifiedValue);
}
