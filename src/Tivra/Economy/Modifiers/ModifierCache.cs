/*
 * Answers which modifiers affect a modifiable and which modifiables a modifier affects.
 * RegisterModifier files a modifier by kind, globally or under the modifiable ids its records
 * name; RegisterModifiable files an id under each category whose target types fit. Queries join
 * both sides by kind and turn ids into objects through the two instance tables. Since links to
 * modifiables are held as ids, modifiers and modifiables can be registered in either order. The
 * search returns single records in sorted order, the other queries return sets of whole objects.
 */
using System.Runtime.InteropServices;

namespace Tivra;

/// <summary>
/// The index of who modifies whom. A kind is the run-time class of a modifier category; modifiers stand under the
/// kinds of their records, once for all modifiables and once for each modifiable that a record names.
/// </summary>
public class ModifierCache(IStaticDataManager staticDataManager) : IModifierCache
{
    /// <summary>
    /// Modifiable id, then kind, to the modifiers with a record that names that id.
    /// </summary>
    protected readonly Dictionary<string, Dictionary<Type, HashSet<IModifier>>> _specificModifierLookup = [];
    protected readonly Dictionary<Type, HashSet<IModifier>> _globalModifierLookup = [];
    /// <summary>
    /// The reverse direction: modifier id, then kind, to the modifiable ids its records name.
    /// </summary>
    protected readonly Dictionary<string, Dictionary<Type, HashSet<string>>> _specificModifiableLookup = [];
    /// <summary>
    /// Kind to the ids of registered modifiables it can target, whether or not a modifier of that
    /// kind exists.
    /// </summary>
    protected readonly Dictionary<Type, HashSet<string>> _globalModifiableLookup = [];
    protected readonly Dictionary<string, IModifier> _modifiers = [];
    protected readonly Dictionary<string, IModifiable> _modifiables = [];
    protected readonly IStaticDataManager _staticDataManager = staticDataManager;

    /// <summary>
    /// Built anew on each read, so changes to the returned set don't reach the cache.
    /// </summary>
    public virtual ISet<IModifier> modifiers => new HashSet<IModifier>(_modifiers.Values);
    public virtual ISet<IModifiable> modifiables => new HashSet<IModifiable>(_modifiables.Values);

    /// <summary>
    /// The tables refer to one another, so they are emptied together.
    /// </summary>
    public virtual void Clear()
    {
        _specificModifierLookup.Clear();
        _globalModifierLookup.Clear();
        _specificModifiableLookup.Clear();
        _globalModifiableLookup.Clear();
        _modifiers.Clear();
        _modifiables.Clear();
    }

    public virtual void RegisterModifier(IModifier modifier)
    {
        if (_modifiers.TryGetValue(modifier.modifierId, out var earlier))
        {
            // Without this the earlier instance would stay in the kind sets and go on turning up
            // in searches, while its id already leads to the new one.
            UnregisterModifier(earlier);
        }
        _modifiers[modifier.modifierId] = modifier;
        foreach (var data in modifier.modifierDataCollection.modifierDatas)
        {
            // The kind is the key of each look-up, so a record without a category can't be filed.
            if (data.modifierCategoryData?.GetType() is not { } kind)
            {
                continue;
            }
            if (data.affectAll)
            {
                // The sets hold a modifier once, however many records of this kind it has;
                // searches go back to the records themselves.
                Entry(_globalModifierLookup, kind).Add(modifier);
            }
            else if (string.IsNullOrEmpty(data.modifiableId))
            {
                // Only this record is left out: the modifier stays registered and its other
                // records are still filed.
                TivraLog.LogException(new DataException(
                    $"Modifier: {modifier} with ModifierData: {data} is not affectAll and contains null or empty modifiableId"));
            }
            else
            {
                // Both directions are written together, so that queries from either side give the
                // same links.
                Entry(Entry(_specificModifierLookup, data.modifiableId), kind).Add(modifier);
                Entry(Entry(_specificModifiableLookup, modifier.modifierId), kind).Add(data.modifiableId);
            }
        }
    }

    /// <summary>
    /// Finds the entries by walking the records again, so these must still name the kinds and ids
    /// they had at registration; otherwise old entries stay behind.
    /// </summary>
    public virtual void UnregisterModifier(IModifier modifier)
    {
        _modifiers.Remove(modifier.modifierId);
        _specificModifiableLookup.Remove(modifier.modifierId);
        foreach (var data in modifier.modifierDataCollection.modifierDatas)
        {
            if (data.modifierCategoryData?.GetType() is not { } kind)
            {
                continue;
            }
            // Tried whether or not the record is global, since removing an absent entry does
            // nothing.
            _globalModifierLookup.GetValueOrDefault(kind)?.Remove(modifier);
            if (!string.IsNullOrEmpty(data.modifiableId))
            {
                _specificModifierLookup.GetValueOrDefault(data.modifiableId)?.GetValueOrDefault(kind)?.Remove(modifier);
            }
        }
    }

    public virtual void RegisterModifiable(IModifiable modifiable)
    {
        var id = modifiable.modifiableData.modifiableId;
        if (_modifiables.TryGetValue(id, out var earlier))
        {
            UnregisterModifiable(earlier);
        }
        _modifiables[id] = modifiable;
        // Compares against the categories known now; one that is added to the static data later is
        // indexed for this modifiable only when it registers again.
        foreach (var category in _staticDataManager.GetAllData<IModifierCategoryData>())
        {
            if (DoesModifierCategoryDataAffectModifiable(modifiable, category))
            {
                Entry(_globalModifiableLookup, category.GetType()).Add(id);
            }
        }
    }

    public virtual void UnregisterModifiable(IModifiable modifiable)
    {
        var id = modifiable.modifiableData.modifiableId;
        // Modifiers that name this id stay filed under it, so they take effect again once a
        // modifiable with the same id is registered.
        _modifiables.Remove(id);
        foreach (var ids in _globalModifiableLookup.Values)
        {
            ids.Remove(id);
        }
    }

    public virtual ISet<IModifier> GetModifiersAffectingModifiable(string modifiableId) =>
        GetModifiersAffectingModifiable<IModifierCategoryData>(modifiableId);

    public virtual ISet<IModifier> GetModifiersAffectingModifiable<T>(string modifiableId) where T : IModifierCategoryData
    {
        var found = new HashSet<IModifier>();
        // An unregistered id gives an empty set, because the target types can be tested only
        // against the object itself.
        if (GetModifiable(modifiableId) is not { } modifiable)
        {
            return found;
        }
        var specific = _specificModifierLookup.GetValueOrDefault(modifiableId);
        foreach (var category in _staticDataManager.GetAllData<IModifierCategoryData>())
        {
            // T may be an interface or base class here: each category that is a T is looked up
            // under its own class.
            if (category is T && DoesModifierCategoryDataAffectModifiable(modifiable, category))
            {
                // A modifiable that no record names has no inner table, which counts as an empty
                // set.
                found.UnionWith(specific?.GetValueOrDefault(category.GetType()) ?? []);
                found.UnionWith(_globalModifierLookup.GetValueOrDefault(category.GetType()) ?? []);
            }
        }
        return found;
    }

    /// <summary>
    /// One matching type is enough, and subclasses and implementers of it count; a category without
    /// target types affects nothing.
    /// </summary>
    public virtual bool DoesModifierCategoryDataAffectModifiable(IModifiable modifiable, IModifierCategoryData category) =>
        Array.Exists(category.targetModifiableTypes, type => type.IsInstanceOfType(modifiable));

    /// <summary>
    /// Returns one result for each matching record, so a modifier with two records can appear
    /// twice. Unlike the set queries, it tests neither whether the id is registered nor whether the
    /// target types fit.
    /// </summary>
    public virtual IReadOnlyList<ModifierSearchResult> SearchModifiersAffectingModifiable<T>(
        string modifiableId, bool checkCanBeApplied, IModifier[]? excludedModifiers = null) where T : IModifierCategoryData
    {
        var results = new List<ModifierSearchResult>();
        if (_specificModifierLookup.TryGetValue(modifiableId, out var specific))
        {
            SearchInTypeLookup<T>(specific, modifiableId, checkCanBeApplied, excludedModifiers, results);
        }
        // The null id tells the search to take only the records that affect all.
        SearchInTypeLookup<T>(_globalModifierLookup, null, checkCanBeApplied, excludedModifiers, results);
        // List.Sort isn't stable, so results that compare as equal come in no fixed order.
        results.Sort();
        return results;
    }

    // A modifier may stand in both look-ups: each yields only its own records, so that none counts twice.
    protected virtual void SearchInTypeLookup<T>(
        Dictionary<Type, HashSet<IModifier>> lookup, string? modifiableId, bool checkCanBeApplied,
        IModifier[]? excludedModifiers, List<ModifierSearchResult> results) where T : IModifierCategoryData
    {
        // Looks for exactly the class T, since kinds are filed under their run-time class; an
        // interface or base class finds nothing.
        if (!lookup.TryGetValue(typeof(T), out var modifiers))
        {
            return;
        }
        foreach (var modifier in modifiers)
        {
            // Whether a modifier can be applied is asked at search time, so it may change without
            // a new registration.
            if ((checkCanBeApplied && !modifier.canBeApplied)
                || (excludedModifiers != null && Array.IndexOf(excludedModifiers, modifier) >= 0))
            {
                continue;
            }
            foreach (var data in modifier.modifierDataCollection.modifierDatas)
            {
                // A modifier with one record for all and one for id "a" gives the first in the
                // global pass and the second in the pass for "a".
                if (data.modifierCategoryData is T
                    && (modifiableId == null ? data.affectAll : !data.affectAll && data.modifiableId == modifiableId))
                {
                    results.Add(new ModifierSearchResult(modifier, data));
                }
            }
        }
    }

    public virtual ISet<IModifiable> GetModifiablesAffectedByModifier(string modifierId) =>
        GetModifiablesAffectedByModifier<IModifierCategoryData>(modifierId);

    public virtual ISet<IModifiable> GetModifiablesAffectedByModifier<T>(string modifierId) where T : IModifierCategoryData
    {
        var found = new HashSet<IModifiable>();
        if (GetModifier(modifierId) is not { } modifier)
        {
            return found;
        }
        var specific = _specificModifiableLookup.GetValueOrDefault(modifierId);
        foreach (var data in modifier.modifierDataCollection.modifierDatas)
        {
            if (data.modifierCategoryData is T category)
            {
                // A record for all reaches each modifiable its kind can target; otherwise the ids
                // this modifier named for the kind are used, and the table is null if it named
                // none.
                var lookup = data.affectAll ? _globalModifiableLookup : specific;
                foreach (var id in lookup?.GetValueOrDefault(category.GetType()) ?? [])
                {
                    // A record may name a modifiable that isn't registered at the moment; it is
                    // passed over.
                    if (_modifiables.TryGetValue(id, out var modifiable))
                    {
                        found.Add(modifiable);
                    }
                }
            }
        }
        return found;
    }

    public virtual IModifier? GetModifier(string modifierId) => Find(_modifiers, modifierId);

    public virtual IModifiable? GetModifiable(string modifiableId) => Find(_modifiables, modifiableId);

    /// <summary>
    /// A missing id is a plain log entry and a null result, so callers must test for null.
    /// </summary>
    private static T? Find<T>(Dictionary<string, T> registered, string id) where T : class
    {
        if (registered.TryGetValue(id, out var found))
        {
            return found;
        }
        TivraLog.Log($"Could not find {typeof(T).Name}: {id}");
        return null;
    }

    /// <summary>
    /// Gets or creates the entry with a single hash look-up, as the reference points at the slot in
    /// the dictionary. Such a reference is valid only until the dictionary next changes, so the
    /// value is returned and not the reference.
    /// </summary>
    private static TValue Entry<TKey, TValue>(Dictionary<TKey, TValue> lookup, TKey key) where TKey : notnull where TValue : new()
    {
        ref var value = ref CollectionsMarshal.GetValueRefOrAddDefault(lookup, key, out _);
        return value ??= new TValue();
    }
}
