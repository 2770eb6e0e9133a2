namespace Brannock.Engine;

/// <summary>Drives a loop: gives it time, input and a painter, and tells it when the program pauses and ends.</summary>
public abstract class Host : IDisposable
{
    private bool _ended;

    protected Host(Loop loop)
    {
        Loop = loop;
        Cameras = loop.Use<Cameras>();
        State = loop.Use<ProgramState>();
        loop.Use<Pointers>();
        loop.Use<Focus>();
    }

    public Loop Loop { get; }
    public Cameras Cameras { get; }
    public ProgramState State { get; }

    public void Resize(Vector2 pixels) => Cameras.Resize(pixels);

    public void Pause() => State.SetPaused(true);

    public void Resume() => State.SetPaused(false);

    /// <summary>Sends the notices of the end, then destroys everything.</summary>
    public void Dispose()
    {
        if (_ended) return;
        _ended = true;
        State.Quit();
        Loop.Dispose();
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected virtual void Dispose(bool disposing) { }
}
