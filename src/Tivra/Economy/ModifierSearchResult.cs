/*
 * Pairs a modifier with one of its data records, so that search results can be sorted and
 * compared. Equality asks for the same two object references, while the order is left to the
 * data's own comparison.
 */
namespace Tivra;

/// <summary>One record of a modifier, ordered by its category.</summary>
public class ModifierSearchResult : IEquatable<ModifierSearchResult>, IComparable<ModifierSearchResult>
{
    public IModifier? modifier { get; set; }
    public IModifierData? modifierData { get; set; }

    /// <summary>
    /// Incomplete results go to the front: another without modifier or category sorts before this
    /// one, and otherwise this one goes first if it has no data.
    /// </summary>
    public int CompareTo(ModifierSearchResult? other) =>
        other?.modifier is null || other.modifierData?.modifierCategoryData is null
            ? 1
            : modifierData?.CompareTo(other.modifierData) ?? -1;

    public bool Equals(ModifierSearchResult? other) =>
        other is not null && ReferenceEquals(modifier, other.modifier) && ReferenceEquals(modifierData, other.modifierData);

    public override bool Equals(object? obj) => Equals(obj as ModifierSearchResult);
    public override int GetHashCode() => HashCode.Combine(modifier, modifierData);
}
