/*
 * Contracts for finding which modifiers act on which modifiables, in both directions, and for
 * running them over a number. Entities are registered with the cache, which answers with sets or
 * search results; the manager offers arrays and applies the modifiers. A caller can apply in one
 * call, or find the modifiers once and apply that list to many values.
 */
namespace Tivra;

/// <summary>In the generic forms T is a modifier category, where it is not an entity.</summary>
public interface IModifierManager : IService
{
    T? GetModifier<T>(string id) where T : class, IModifier;
    T[] GetAllModifiersOfType<T>() where T : class, IModifier;
    T? GetModifiable<T>(string id) where T : class, IModifiable;
    T[] GetAllModifiablesOfType<T>() where T : class, IModifiable;
    IModifier[] GetModifiersAffectingModifiable(string modifiableId);
    /// <summary>
    /// T narrows the answer to one category; the form without it does not ask for one.
    /// </summary>
    IModifier[] GetModifiersAffectingModifiable<T>(string modifiableId) where T : IModifierCategoryData;
    IModifiable[] GetModifiablesAffectedByModifier(string modifierId);
    IModifiable[] GetModifiablesAffectedByModifier<T>(string modifierId) where T : IModifierCategoryData;
    /// <summary>
    /// The variable passed by reference must hold the unmodified value on entry and holds the
    /// result afterwards, so applying twice to the same variable counts the modifiers twice.
    /// </summary>
    void ApplyModifiers<T>(IModifiable modifiable, ref double modifiedValue, IModifier[]? excludedModifiers = null) where T : IModifierCategoryData;
    void ApplyModifiers<T>(IModifiable modifiable, ref double modifiedValue, int additionalLevels, IModifier[]? excludedModifiers = null) where T : IModifierCategoryData;
    /// <summary>What counts now, in order: for a caller with many values to modify.</summary>
    IReadOnlyList<ModifierSearchResult> FindApplicableModifiers<T>(IModifiable modifiable, IModifier[]? excludedModifiers = null) where T : IModifierCategoryData;
    /// <summary>
    /// The list does not tell which modifiable or category it was found for, so the caller must use
    /// it only for values that belong to both.
    /// </summary>
    void ApplyModifiers(IReadOnlyList<ModifierSearchResult> modifiers, ref double modifiedValue, int additionalLevels = 0);
}

/// <summary>Who modifies whom. T is a modifier category.</summary>
public interface IModifierCache
{
    ISet<IModifier> modifiers { get; }
    ISet<IModifiable> modifiables { get; }
    void Clear();
    void RegisterModifier(IModifier modifier);
    void UnregisterModifier(IModifier modifier);
    void RegisterModifiable(IModifiable modifiable);
    void UnregisterModifiable(IModifiable modifiable);
    /// <summary>
    /// A set holds a modifier once, even when several of its records reach the same modifiable.
    /// </summary>
    ISet<IModifier> GetModifiersAffectingModifiable(string modifiableId);
    ISet<IModifier> GetModifiersAffectingModifiable<T>(string modifiableId) where T : IModifierCategoryData;
    IReadOnlyList<ModifierSearchResult> SearchModifiersAffectingModifiable<T>(string modifiableId, bool checkCanBeApplied, IModifier[]? excludedModifiers = null) where T : IModifierCategoryData;
    ISet<IModifiable> GetModifiablesAffectedByModifier(string modifierId);
    ISet<IModifiable> GetModifiablesAffectedByModifier<T>(string modifierId) where T : IModifierCategoryData;
    IModifier? GetModifier(string modifierId);
    IModifiable? GetModifiable(string modifiableId);
}
