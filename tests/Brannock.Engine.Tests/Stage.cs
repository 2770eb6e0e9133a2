using System.Collections.Concurrent;

namespace Brannock.Engine.Tests;

/// <summary>
/// A headless program with one empty scene, 1080 x 1920 units of interface in a window of half that size. An error that is
/// logged meanwhile, on whatever thread, fails the test.
/// </summary>
internal sealed class Stage : IDisposable
{
    private readonly ConcurrentQueue<string> _errors = [];
    private readonly Action<LogLevel, string> _log = Log.Sink;

    public Stage(Action<Node>? build = null)
    {
        Log.Sink = (level, text) =>
        {
            if (level == LogLevel.Error) _errors.Enqueue(text);
            _log(level, text);
        };
        Host = new HeadlessHost();
        Host.Loop.Scenes.Register(new("Stage", scene =>
        {
            Root = scene.Add(new Node("Interface") { Rect = new LayoutRect { SizeDelta = new(1080, 1920) } });
            build?.Invoke(Root);
        }));
        Host.Loop.Scenes.Load("Stage");
        Host.Frame();
    }

    public HeadlessHost Host { get; }
    public Node Root { get; private set; } = null!;
    /// <summary>The test makes something fail on purpose.</summary>
    public bool ExpectsErrors { get; init; }

    public static Node Box(Node parent, string name, float x, float y, float width, float height)
    {
        var node = new Node(name) { Rect = new LayoutRect { Position = new(x, y), SizeDelta = new(width, height) } };
        return parent.AddChild(node);
    }

    public void Dispose()
    {
        Host.Dispose();
        Log.Sink = _log;
        if (!ExpectsErrors) Assert.Empty(_errors);
    }
}
