using Tivra;

namespace Brannock.Story;

/// <summary>Starts something outside the story, which goes on when that reports its end. A replay leaves it out.</summary>
public abstract class OutsideStep<TEnd> : StoryStep where TEnd : class, IEvent
{
    private IDisposable? m_listening;

    /// <summary>Null where there is nothing to start: the story goes on at once.</summary>
    protected abstract Action? FindStart(PPController story);

    public override void Reset()
    {
        StopListening();
        base.Reset();
    }

    protected override bool TryStart(PPController story)
    {
        if (story.IsReplay || FindStart(story) is not { } start) return false;
        m_listening = story.EventManager.Listen<TEnd>(_ => Finish());
        start();
        return true;
    }

    protected override void Complete(bool dispatch)
    {
        StopListening();
        base.Complete(dispatch);
    }

    private void StopListening()
    {
        m_listening?.Dispose();
        m_listening = null;
    }
}
