/*
 * Listens for entities coming and going and passes those that modify, or can be modified, to the
 * modifier cache, which holds the index. Load must run before anything else, because it resolves
 * the cache and the event manager that the other methods use. Changes of modifiers are also
 * announced by event, changes of modifiables are not. To modify a value, ApplyModifiers has the
 * cache search for the matching records and then runs each record's category over the value in
 * turn.
 */
namespace Tivra;

/// <summary>Keeps the modifier index in step with the live entities and applies modifiers to values.</summary>
public class ModifierManager(IDependencyContainer dependencyContainer) : IModifierManager
{
    protected readonly IDependencyContainer _dependencyContainer = dependencyContainer;
    protected IEventManager _eventManager = null!;
    protected ILoaderService _loaderService = null!;
    protected IModifierCache _modifierCache = null!;

    public virtual void Load(Action<IService>? callback = null)
    {
        _eventManager = _dependencyContainer.Resolve<IEventManager>();
        _loaderService = _dependencyContainer.Resolve<ILoaderService>();
        _modifierCache = _dependencyContainer.Resolve<IModifierCache>();
        // Handlers are attached only after the services are resolved, since they use the cache and
        // the loader as soon as an event arrives.
        _eventManager.Subscribe<ClearContentPlayerEvent>(OnClearContent);
        _eventManager.Subscribe<EntityAddedEvent>(OnEntityAdded);
        _eventManager.Subscribe<EntityRemovedEvent>(OnEntityRemoved);
        _eventManager.Subscribe<SetContentPlayerEvent>(OnSetContent);
        callback?.Invoke(this);
    }

    public virtual void Cleanup()
    {
        // Mirrors the subscriptions in Load: a handler added there needs its counterpart here, or
        // the manager would go on changing the cache after cleanup.
        _eventManager.Unsubscribe<ClearContentPlayerEvent>(OnClearContent);
        _eventManager.Unsubscribe<EntityAddedEvent>(OnEntityAdded);
        _eventManager.Unsubscribe<EntityRemovedEvent>(OnEntityRemoved);
        _eventManager.Unsubscribe<SetContentPlayerEvent>(OnSetContent);
        _modifierCache.Clear();
    }

    // A timer left running would end the saved boost under a later content that shares it.
    protected virtual void OnClearContent(ClearContentPlayerEvent gameEvent)
    {
        foreach (var boost in GetAllModifiersOfType<TimedBoost>())
        {
            boost.StopTimer();
        }
        // The boosts above are found through this cache, so it can be emptied only once their
        // timers have stopped.
        _modifierCache.Clear();
    }

    protected virtual void OnSetContent(SetContentPlayerEvent gameEvent) =>
        _loaderService.LoadAllEntitiesOfType<IBoost, IBoostData>();

    protected virtual void OnEntityAdded(EntityAddedEvent gameEvent)
    {
        if (gameEvent.entity is IModifier modifier)
        {
            RegisterModifier(modifier);
        }
        // A second if and not an else, because one entity may be both a modifier and a modifiable
        // and then has to enter both sides of the index.
        if (gameEvent.entity is IModifiable modifiable)
        {
            RegisterModifiable(modifiable);
        }
    }

    protected virtual void OnEntityRemoved(EntityRemovedEvent gameEvent)
    {
        if (gameEvent.entity is IModifier modifier)
        {
            UnregisterModifier(modifier);
        }
        if (gameEvent.entity is IModifiable modifiable)
        {
            UnregisterModifiable(modifiable);
        }
    }

    public virtual void RegisterModifier(IModifier modifier)
    {
        // The cache is updated before the event goes out, so a listener that recalculates at once
        // already finds the new modifier.
        _modifierCache.RegisterModifier(modifier);
        var registered = _eventManager.Get<ModifierRegisteredEvent>();
        registered.modifier = modifier;
        _eventManager.Dispatch(registered, modifier);
    }

    public virtual void UnregisterModifier(IModifier modifier)
    {
        // Removal comes first here too: a listener that recalculates during the dispatch must no
        // longer find this modifier.
        _modifierCache.UnregisterModifier(modifier);
        var unregistered = _eventManager.Get<ModifierUnregisteredEvent>();
        unregistered.modifier = modifier;
        _eventManager.Dispatch(unregistered, modifier);
    }

    public virtual void RegisterModifiers(IModifier[] modifiers) => Array.ForEach(modifiers, RegisterModifier);

    public virtual void UnregisterModifiers(IModifier[] modifiers) => Array.ForEach(modifiers, UnregisterModifier);

    public virtual void RegisterModifiable(IModifiable modifiable) => _modifierCache.RegisterModifiable(modifiable);

    public virtual void UnregisterModifiable(IModifiable modifiable) => _modifierCache.UnregisterModifiable(modifiable);

    /// <summary>
    /// The result is null as well when the id belongs to a modifier that isn't a T.
    /// </summary>
    public virtual T? GetModifier<T>(string id) where T : class, IModifier => _modifierCache.GetModifier(id) as T;

    /// <summary>
    /// Copies the matches into a new array, so callers such as OnClearContent don't walk the live
    /// collection of the cache.
    /// </summary>
    public virtual T[] GetAllModifiersOfType<T>() where T : class, IModifier => [.. _modifierCache.modifiers.OfType<T>()];

    public virtual T? GetModifiable<T>(string id) where T : class, IModifiable => _modifierCache.GetModifiable(id) as T;

    public virtual T[] GetAllModifiablesOfType<T>() where T : class, IModifiable => [.. _modifierCache.modifiables.OfType<T>()];

    public virtual IModifier[] GetModifiersAffectingModifiable(string modifiableId) =>
        [.. _modifierCache.GetModifiersAffectingModifiable(modifiableId)];

    public virtual IModifier[] GetModifiersAffectingModifiable<T>(string modifiableId) where T : IModifierCategoryData =>
        [.. _modifierCache.GetModifiersAffectingModifiable<T>(modifiableId)];

    public virtual IModifiable[] GetModifiablesAffectedByModifier(string modifierId) =>
        [.. _modifierCache.GetModifiablesAffectedByModifier(modifierId)];

    public virtual IModifiable[] GetModifiablesAffectedByModifier<T>(string modifierId) where T : IModifierCategoryData =>
        [.. _modifierCache.GetModifiablesAffectedByModifier<T>(modifierId)];

    public virtual void ApplyModifiers<T>(IModifiable modifiable, ref double modifiedValue, IModifier[]? excludedModifiers = null)
        where T : IModifierCategoryData =>
        ApplyModifiers<T>(modifiable, ref modifiedValue, 0, excludedModifiers);

    public virtual void ApplyModifiers<T>(
        IModifiable modifiable, ref double modifiedValue, int additionalLevels, IModifier[]? excludedModifiers = null)
        where T : IModifierCategoryData =>
        ApplyModifiers(FindApplicableModifiers<T>(modifiable, excludedModifiers), ref modifiedValue, additionalLevels);

    /// <summary>
    /// The search goes by the modifiableId of the static data and not by the entity instance. The
    /// result can be kept and applied to several values without searching again.
    /// </summary>
    public virtual IReadOnlyList<ModifierSearchResult> FindApplicableModifiers<T>(IModifiable modifiable, IModifier[]? excludedModifiers = null)
        where T : IModifierCategoryData =>
        _modifierCache.SearchModifiersAffectingModifiable<T>(modifiable.modifiableData.modifiableId, true, excludedModifiers);

    public virtual void ApplyModifiers(IReadOnlyList<ModifierSearchResult> modifiers, ref double modifiedValue, int additionalLevels = 0)
    {
        // List order decides the result: from 10, "+" 5 and then "*" 2 gives 30, while the reverse
        // gives 25.
        for (var i = 0; i < modifiers.Count; i++)
        {
            var (modifier, data) = modifiers[i];
            try
            {
                // The extra levels look ahead of the modifier's present index. With ModifierData
                // amounts of 2, 3 and 5 and a present index of 1, one extra level reads 5, and
                // four extra levels still read 5 because GetAmount stops at the last entry.
                var amount = data.GetAmount(additionalLevels + modifier.modifierDataIndex);
                // A record whose category was never set, or was not found, changes nothing.
                data.modifierCategoryData?.Apply(amount, ref modifiedValue);
            }
            catch (Exception exception) when (exception is IndexOutOfRangeException or DataNotFoundException)
            {
                // Only this record is given up: the value keeps what earlier records did to it,
                // and later ones still apply. Other kinds of exception reach the caller.
                TivraLog.LogException(exception);
            }
        }
    }
}
