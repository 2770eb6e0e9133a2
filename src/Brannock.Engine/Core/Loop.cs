using Autofac;

namespace Brannock.Engine;

/// <summary>Something that works each frame, such as tweens: it hooks itself into the phases that it needs.</summary>
public interface ILoopPart
{
    void Join(Loop loop);
}

/// <summary>Everything that happens in a frame, in order, on one thread. Both hosts drive it.</summary>
public sealed class Loop : IDisposable
{
    [ThreadStatic] private static Loop? t_current;

    private readonly List<Action>[] _phases = [.. Enum.GetValues<Phase>().Select(_ => new List<Action>())];
    private readonly ComponentList _starting = new(), _updating = new(), _lateUpdating = new();
    private readonly List<(Node Node, double Due)> _scrap = [];
    private readonly Dictionary<Type, ILoopPart> _parts = [];
    private readonly Queue<Action> _posted = new();
    private readonly Lock _postedLock = new();

    public Loop(IContainer? application = null)
    {
        t_current = this;
        Log.Owner.Value = this;
        Sink = Log.Sink;
        Application = application;
        Routines = new Routines(Time);
        Drawables = new Drawables(this);
        Scenes = new Scenes(this);
        On(Phase.Ticks, Scenes.Tick);
    }

    /// <summary>Raised on the main thread for each logged error; for one of a worker at the start of the next frame.</summary>
    public event Action<LoggedError>? ErrorLogged;
    /// <summary>The same for everything that is logged and is no error.</summary>
    public event Action<LogLevel, string>? NoticeLogged;
    /// <summary>Raised on the main thread for what a callback has thrown: something may be missing from now on.</summary>
    public event Action<Exception>? Faulted;

    /// <summary>The loop whose frame runs on this thread.</summary>
    public static Loop Current => t_current ?? throw new InvalidOperationException("No loop runs on this thread");
    public static bool Exists => t_current is not null;
    internal bool IsOnThisThread => t_current == this;
    /// <summary>Where the notices of its workers go.</summary>
    internal Action<LogLevel, string> Sink { get; set; }

    /// <summary>The scope of the whole program; each scene has a child of it.</summary>
    public IContainer? Application { get; set; }
    /// <summary>What can be resolved now: the scene's scope, or the program's between scenes.</summary>
    public IComponentContext Services => (IComponentContext?)Scenes.Current?.Scope ?? Application
        ?? throw new InvalidOperationException("This loop runs without services");
    public FrameTime Time { get; } = new();
    public Routines Routines { get; }
    public Scenes Scenes { get; }
    public Drawables Drawables { get; }

    /// <summary>The engine's part of that type; the first call makes it and lets it join the frame.</summary>
    public T Use<T>() where T : class, ILoopPart, new()
    {
        if (_parts.TryGetValue(typeof(T), out var part)) return (T)part;
        var made = new T();
        _parts.Add(typeof(T), made);
        made.Join(this);
        return made;
    }

    public void On(Phase phase, Action work) => _phases[(int)phase].Add(work);

    public void Off(Phase phase, Action work) => _phases[(int)phase].Remove(work);

    /// <summary>From any thread: runs on the main thread at the start of the next frame.</summary>
    public void Post(Action work)
    {
        lock (_postedLock) _posted.Enqueue(work);
    }

    public void Frame(float seconds)
    {
        t_current = this;
        Time.Advance(seconds);
        RunPosted();
        RunPhase(Phase.Input);
        StartNew();
        RunPhase(Phase.Ticks);
        StartNew();
        _updating.Run(this, static c => c.Update());
        Routines.Advance();
        RunPhase(Phase.Tweens);
        RunPhase(Phase.Clips);
        StartNew();
        _lateUpdating.Run(this, static c => c.LateUpdate());
        RunPhase(Phase.Layout);
        RunPhase(Phase.Draw);
        Routines.EndFrame();
        EmptyScrap();
        Scenes.Change();
    }

    /// <summary>A failure in one callback is logged and does not end the frame.</summary>
    public void Guard<T>(T subject, Action<T> callback)
    {
        try
        {
            callback(subject);
        }
        catch (Exception e)
        {
            Log.Fault($"{subject} failed", e);
        }
    }

    internal void ReportFault(Exception cause)
    {
        if (IsOnThisThread) Faulted?.Invoke(cause);
    }

    internal void ReportError(string text, Exception? cause)
    {
        if (ErrorLogged is null) return;
        var error = cause is null
            ? new LoggedError(text, Environment.StackTrace, IsException: false)
            : new LoggedError($"{text}: {cause.Message}", cause.StackTrace ?? "", IsException: true);
        if (IsOnThisThread) ErrorLogged?.Invoke(error);
        else Post(() => ErrorLogged?.Invoke(error));
    }

    internal void ReportNotice(LogLevel level, string text)
    {
        if (IsOnThisThread) NoticeLogged?.Invoke(level, text);
        else if (NoticeLogged is not null) Post(() => NoticeLogged?.Invoke(level, text));
    }

    internal void Remember(Component component)
    {
        var kind = ComponentKind.Of(component.GetType());
        if (kind.Starts && !component.Started) _starting.Add(component);
        if (kind.Updates) _updating.Add(component);
        if (kind.LateUpdates) _lateUpdating.Add(component);
    }

    internal void Forget(Component component)
    {
        _starting.Remove(component);
        _updating.Remove(component);
        _lateUpdating.Remove(component);
    }

    internal void Scrap(Node node, float delay) => _scrap.Add((node, delay <= 0 ? 0 : Time.Now + delay));

    private void StartNew() => _starting.Run(this, static c =>
    {
        c.Started = true;
        c.Start();
    }, once: true);

    private void RunPosted()
    {
        while (true)
        {
            Action work;
            lock (_postedLock)
                if (!_posted.TryDequeue(out work!)) return;
            Guard(work, static w => w());
        }
    }

    private void RunPhase(Phase phase)
    {
        var works = _phases[(int)phase];
        for (var i = 0; i < works.Count; i++) Guard(works[i], static w => w());
    }

    private void EmptyScrap()
    {
        for (var i = 0; i < _scrap.Count; i++)
        {
            if (_scrap[i].Due > Time.Now) continue;
            _scrap[i].Node.DestroyNow();
            _scrap.RemoveAt(i--);
        }
    }

    public void Dispose()
    {
        t_current = this;
        Scenes.Close();
        Application?.Dispose();
        t_current = null;
        Log.Owner.Value = null;
    }
}
