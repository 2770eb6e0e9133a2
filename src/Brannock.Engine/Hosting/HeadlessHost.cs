using System.Diagnostics;
using Microsoft.Xna.Framework.Input;

namespace Brannock.Engine;

/// <summary>
/// The same game without a window: a clock that only runs when told, a scripted pointer and keyboard, nothing drawn.
/// </summary>
public sealed class HeadlessHost : Host
{
    private readonly ScriptedInput _input = new();
    private readonly RecordingPainter _painter = new();

    public HeadlessHost(Loop? loop = null, float width = 540, float height = 960) : base(loop ?? new Loop())
    {
        Loop.Use<Pointers>().Source = _input;
        Loop.Use<Renderer>().Painter = _painter;
        Resize(new(width, height));
    }

    /// <summary>Seconds that a frame takes.</summary>
    public float Step { get; set; } = 1 / 60f;
    public RecordingPainter Painter => _painter;

    public void Frame()
    {
        _painter.Clear(Cameras.Screen);
        Loop.Frame(Step);
        State.ThrowFailure();
    }

    public void Run(float seconds)
    {
        for (var end = Loop.Time.RealNow + seconds - Step / 2; Loop.Time.RealNow < end;) Frame();
    }

    /// <summary>Frame after frame without end, each as long as it really takes, with the seconds since the first.</summary>
    public IEnumerable<double> PlayInRealTime()
    {
        var clock = Stopwatch.StartNew();
        for (double last = 0; ; Thread.Sleep(5))
        {
            var now = clock.Elapsed.TotalSeconds;
            (Step, last) = ((float)(now - last), now);
            Frame();
            yield return now;
        }
    }

    /// <summary>Fails after the limit, in seconds of the fake clock.</summary>
    public void RunUntil(Func<bool> condition, float limit = 60)
    {
        for (var end = Loop.Time.RealNow + limit; !condition(); Frame())
            if (Loop.Time.RealNow > end) throw new TimeoutException($"Nothing came of it in {limit} seconds");
    }

    /// <summary>An active node by its name or by the end of its path, such as "Dialog/ConfirmButton".</summary>
    public Node Find(string name) => Loop.Scenes.FindActive(name) ?? throw new ArgumentException($"\"{name}\" is not on the screen", nameof(name));

    /// <summary>Presses and lets go in the middle of the node, whatever lies over it.</summary>
    public void Tap(string name) => Tap(Find(name));

    public void Tap(Node node) => TapAt(ScreenPoint(node));

    public void TapAt(Vector2 screen)
    {
        _input.Move(screen, down: true);
        Frame();
        _input.Move(screen, down: false);
        Frame();
    }

    /// <summary>From the middle of the node, in pixels of the window, at an even pace.</summary>
    public void Drag(string name, Vector2 way, float seconds = 0.2f, bool letGo = true)
    {
        var from = ScreenPoint(Find(name));
        _input.Move(from, down: true);
        Frame();
        var steps = Math.Max(2, (int)MathF.Round(seconds / Step));
        for (var i = 1; i <= steps; i++)
        {
            _input.Move(from + way * i / steps, down: true);
            Frame();
        }
        if (!letGo) return;
        _input.Move(from + way, down: false);
        Frame();
    }

    public void MovePointer(Vector2 screen, bool down = false)
    {
        _input.Move(screen, down);
        Frame();
    }

    public void Press(Keys key)
    {
        _input.Next.Pressed.Add(key);
        Frame();
    }

    public void Type(string text)
    {
        _input.Next.Typed.AddRange(text);
        Frame();
    }

    public void Wheel(string name, float notches)
    {
        _input.Move(ScreenPoint(Find(name)), down: false);
        _input.Next.Wheel = new(0, notches);
        Frame();
    }

    public Vector2 ScreenPoint(Node node) => Cameras.ScreenPoint(node);
}
