/*
 * Events about a content, which is kept as the base event's entity and read back with its type.
 * Whoever dispatches one sets the content first.
 */
namespace Tivra;

public abstract class ContentEvent(params Type[] typesToDispatchAs) : EntityEvent(typesToDispatchAs)
{
    public IContent content
    {
        get => EntityAs<IContent>();
        set => entity = value;
    }
}

public class ContentInitializedEvent() : ContentEvent(typeof(ContentInitializedEvent));

public class PreClearContentEvent() : ContentEvent(typeof(PreClearContentEvent));

public class StageSelectedEvent() : ContentEvent(typeof(StageSelectedEvent));

public class AscensionStartEvent() : ContentEvent(typeof(AscensionStartEvent));
