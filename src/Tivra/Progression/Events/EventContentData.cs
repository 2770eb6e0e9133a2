/*
 * Holds the definition and the saved progress of event content and builds the running EventContent
 * from them. Create gathers the collectors, milestones, saved record and event settings by id,
 * while EventContentSavedData keeps how many milestones are reached.
 */
namespace Tivra;

/// <summary>Definition of a content that belongs to a timed event and is played along a row of milestones.</summary>
public class EventContentData(
    string id, string[] stageIds, CurrencyAmount[] startingCurrencyAmounts, string[] collectorEntityIds, string[] milestoneDataIds)
    : ContentData(id, stageIds, startingCurrencyAmounts, collectorEntityIds), IEventContentData
{
    [Owns<IMilestoneData>] protected string[] _milestoneDataIds = milestoneDataIds;

    public virtual string[] milestoneDataIds => _milestoneDataIds;

    public override ISavedData CreateSavedData(string savedId, IDependencyContainer container) =>
        new EventContentSavedData(savedId, container);

    /// <summary>
    /// The event settings have to be registered before this call, since the EventContent
    /// constructor throws when GetEventSettings returns null. The result is null if EventContent is
    /// not a T.
    /// </summary>
    public override T? Create<T>(IDependencyContainer container) where T : class
    {
        var loader = container.Resolve<ILoaderService>();
        var collectors = loader.LoadAllEntities<ICollectorEntity, ICollectorEntityData>(collectorEntityIds);
        // One record serves both parameters below, so the base class and EventContent work on the
        // same object.
        var savedData = container.Resolve<ISavedDataManager>().GetSavedData<IEventContentSavedData, IEventContentData>(id, this)!;
        return new EventContent(new EventContentParameters
        {
            instanceId = id,
            eventManager = container.Resolve<IEventManager>(),
            entityCache = container.Resolve<IEntityCache>(),
            collectorEntities = collectors,
            contentData = this,
            eventContentData = this,
            contentSavedData = savedData,
            eventContentSavedData = savedData,
            milestones = loader.LoadAllEntities<IMilestone, IMilestoneData>(milestoneDataIds),
            eventSettings = container.Resolve<IEventContentService>().GetEventSettings(id),
        }) as T;
    }
}

public class EventContentSavedData : ContentSavedData, IEventContentSavedData
{
    protected int _milestoneIndex;

    public EventContentSavedData() { }

    public EventContentSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    public virtual int milestoneIndex
    {
        get => _milestoneIndex;
        set
        {
            // Saves on a real change only, so assigning the same index again, as can happen when
            // EventContent sorts its milestones, costs no write.
            if (value != _milestoneIndex)
            {
                _milestoneIndex = value;
                Save();
            }
        }
    }

    /// <summary>
    /// Goes through the setter and is therefore saved.
    /// </summary>
    public virtual void CompleteMilestone() => milestoneIndex++;

    protected override bool Deserialize(out ISavedData loaded) => Read<EventContentSavedData>(out loaded, stored =>
    {
        TakeOver(stored);
        // Set through the field, because the setter would save while loading.
        _milestoneIndex = stored._milestoneIndex;
    });

    public override void Reset()
    {
        _milestoneIndex = 0;
        base.Reset();
    }
}
