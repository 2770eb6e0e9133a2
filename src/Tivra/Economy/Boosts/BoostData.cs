/*
 * Definitions that build their own runtime boost and the saved record behind it. Create first lets
 * the modifiers set up their categories, then resolves the record and services from the container
 * and hands them to a Boost or TimedBoost. The result is null when the boost made is not a T.
 */
namespace Tivra;

public class BoostData(string id, ModifierData[] modifierDatas, bool isContentSpecific) : StaticData(id), IBoostData
{
    [Needed] protected ModifierData[] _modifierDatas = modifierDatas;
    protected bool _isContentSpecific = isContentSpecific;

    public virtual IModifierData[] modifierDatas => _modifierDatas;
    public override bool isContentSpecific => _isContentSpecific;

    public virtual ISavedData CreateSavedData(string savedId, IDependencyContainer container) => new BoostSavedData(savedId, container);

    public virtual T? Create<T>(IDependencyContainer container) where T : class
    {
        InitializeModifierData(container.Resolve<IStaticDataManager>());
        return new Boost(id, this, GetSavedData<BoostSavedData>(container), container.Resolve<IEventManager>()) as T;
    }

    /// <summary>
    /// TSaved must match the class that CreateSavedData makes, or the cast gives null in spite of
    /// the "!". A subclass with a record of its own therefore overrides both CreateSavedData and
    /// Create, as TimedBoostData does.
    /// </summary>
    protected TSaved GetSavedData<TSaved>(IDependencyContainer container) where TSaved : class, IBoostSavedData =>
        (container.Resolve<ISavedDataManager>().GetSavedData<IBoostSavedData, IBoostData>(id, this) as TSaved)!;

    protected virtual void InitializeModifierData(IStaticDataManager staticDataManager) =>
        modifierDatas.InitializeCategories(staticDataManager);
}

/// <summary>Durations are milliseconds.</summary>
public class TimedBoostData(string id, ModifierData[] modifierDatas, bool isContentSpecific, long duration, long maxDuration)
    : BoostData(id, modifierDatas, isContentSpecific)
{
    [Above(0)] protected long _duration = duration;
    /// <summary>
    /// Limits extensions only: a boost started from rest runs for the whole duration, without a
    /// comparison with this value.
    /// </summary>
    [Above(0)] protected long _maxDuration = maxDuration;

    public virtual long duration => _duration;

    /// <summary>The most that may remain after the boost was extended.</summary>
    public virtual long maxDuration => _maxDuration;

    public override ISavedData CreateSavedData(string savedId, IDependencyContainer container) => new TimedBoostSavedData(savedId, container);

    public override T? Create<T>(IDependencyContainer container) where T : class
    {
        InitializeModifierData(container.Resolve<IStaticDataManager>());
        return new TimedBoost(
            id,
            this,
            GetSavedData<TimedBoostSavedData>(container),
            container.Resolve<IEventManager>(),
            container.Resolve<ITimerService>()) as T;
    }
}
