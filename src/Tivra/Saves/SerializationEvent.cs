/*
 * Events dispatched around a save. SavedDataManager fills in the records or the content before
 * dispatching, and OnReturnToPool drops those references so that a reused event doesn't carry old
 * ones.
 */
namespace Tivra;

public abstract class SerializationEvent(params Type[] typesToDispatchAs) : PooledEvent(typesToDispatchAs)
{
    public ISavedData[] savedDatas { get; set; } = [];

    public override void OnReturnToPool() => savedDatas = [];
}

public class PreSerializationEvent() : SerializationEvent(typeof(PreSerializationEvent));

public class PostSerializationEvent() : SerializationEvent(typeof(PostSerializationEvent));

/// <summary>Stamps the content's record: the time away is counted from there.</summary>
public class LogLastActiveTimePlayerEvent() : PlayerStateEvent(typeof(LogLastActiveTimePlayerEvent))
{
    protected IContent _content = null!;

    public virtual IContent content => _content;

    public virtual void Initialize(IContent content) => _content = content;
    /// <summary>
    /// No value is changed: saving alone renews the record's time of change.
    /// </summary>
    public override void Apply() => content.contentSavedData.Save();
    public override void OnReturnToPool() => _content = null!;
}
