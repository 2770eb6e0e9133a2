namespace Tivra.PlotPoint;

public abstract class PlotPointSequenceEvent(Type typeToDispatchAs) : PooledEvent(typeToDispatchAs)
{
    public IPlotPointSequenceData sequenceData { get; set; } = null!;

    public override void OnReturnToPool() => sequenceData = null!;
}

public class PlotPointSequenceQueuedEvent() : PlotPointSequenceEvent(typeof(PlotPointSequenceQueuedEvent));

/// <summary>A scene and its first frame are on the screen.</summary>
public class PlotPointSequenceStartedEvent() : PlotPointSequenceEvent(typeof(PlotPointSequenceStartedEvent));

/// <summary>The scene changes to another frame.</summary>
public class PlotPointSequenceProgressEvent() : PlotPointSequenceEvent(typeof(PlotPointSequenceProgressEvent));

public class PlotPointSequenceEndedEvent() : PlotPointSequenceEvent(typeof(PlotPointSequenceEndedEvent));

/// <summary>Asks the story to wait, or to go on.</summary>
public class PlotPointSetPlaybackAvailabilityEvent() : PooledEvent(typeof(PlotPointSetPlaybackAvailabilityEvent))
{
    public bool canPlay { get; set; }
}

/// <summary>The story's answer.</summary>
public class PlotPointPlaybackAvailabilityChangedEvent() : PooledEvent(typeof(PlotPointPlaybackAvailabilityChangedEvent))
{
    public bool canPlay { get; set; }
}

public class PlotPointDataAddedEvent() : PooledEvent(typeof(PlotPointDataAddedEvent));

public static class PlotPointEvents
{
    /// <summary>For the root of a game that tells stories: the framework's own root has no pools for them.</summary>
    public static void AddPlotPointEvents(this IEventPools eventPools)
    {
        eventPools.AddEventToPool(() => new PlotPointSequenceQueuedEvent());
        eventPools.AddEventToPool(() => new PlotPointSequenceStartedEvent());
        eventPools.AddEventToPool(() => new PlotPointSequenceProgressEvent());
        eventPools.AddEventToPool(() => new PlotPointSequenceEndedEvent());
        eventPools.AddEventToPool(() => new PlotPointSetPlaybackAvailabilityEvent());
        eventPools.AddEventToPool(() => new PlotPointPlaybackAvailabilityChangedEvent());
        eventPools.AddEventToPool(() => new PlotPointDataAddedEvent());
    }
}
