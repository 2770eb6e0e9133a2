/*
 * Defines a content by its starting currencies, stages and collectors, and builds the running
 * Content from them. Create loads the collectors, gets the record through ISavedDataManager, which
 * calls CreateSavedData when it has none yet, and passes everything on in ContentParameters. The
 * order of the stage ids counts, because Content finds the next stage by index.
 */
namespace Tivra;

public class ContentData(string id, string[] stageIds, CurrencyAmount[] startingCurrencyAmounts, string[] collectorEntityIds)
    : StaticData(id), IContentData
{
    protected CurrencyAmount[] _startingCurrencyAmounts = startingCurrencyAmounts;
    [Owns<IStageData>] protected string[] _stageIds = stageIds;
    [Owns<ICollectorEntityData>, Optional] protected string[] _collectorEntityIds = collectorEntityIds;

    public virtual CurrencyAmount[] startingCurrencyAmounts => _startingCurrencyAmounts;
    /// <summary>In play order.</summary>
    public virtual string[] stageIds => _stageIds;
    public virtual string[] collectorEntityIds => _collectorEntityIds;

    public virtual ISavedData CreateSavedData(string savedId, IDependencyContainer container) => new ContentSavedData(savedId, container);

    /// <summary>
    /// T has to be a type that Content can be cast to; otherwise the result is null, though the
    /// collectors have been loaded by then.
    /// </summary>
    public virtual T? Create<T>(IDependencyContainer container) where T : class
    {
        var collectors = container.Resolve<ILoaderService>().LoadAllEntities<ICollectorEntity, ICollectorEntityData>(collectorEntityIds);
        return new Content(new ContentParameters
        {
            instanceId = id,
            contentData = this,
            contentSavedData = container.Resolve<ISavedDataManager>().GetSavedData<IContentSavedData, IContentData>(id, this)!,
            eventManager = container.Resolve<IEventManager>(),
            entityCache = container.Resolve<IEntityCache>(),
            collectorEntities = collectors,
        }) as T;
    }
}
