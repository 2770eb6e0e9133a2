namespace Tivra;

/// <summary>A modifier with the one of its records that applies.</summary>
public readonly record struct ModifierSearchResult(IModifier modifier, IModifierData modifierData) : IComparable<ModifierSearchResult>
{
    public int CompareTo(ModifierSearchResult other) => modifierData.CompareTo(other.modifierData);
}
