/*
 * Carries a test from set-up to clean-up. The constructor sends logged errors to a queue, Start
 * builds the loop of the tool and the host that runs it, and helpers such as Tap and Text act on
 * that host by the names of scene objects, so Start has to come first. Dispose checks the queue.
 */
using System.Collections.Concurrent;

namespace Tivra.Tools.Tests;

/// <summary>Runs a tool without a window, with its own folder and a clock that follows the frames. A logged error fails the test.</summary>
public abstract class ToolTest : IDisposable
{
    private readonly ConcurrentQueue<string> _errors = [];
    private readonly Clock _clock = new();
    private HeadlessHost? _host;

    // The editor prints a line for every event
    static ToolTest() => EngineLog.message = static _ => { };

    protected ToolTest()
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Log.Sink = (level, text) =>
        {
            if (level == LogLevel.Error) _errors.Enqueue(text);
        };
    }

    protected string Data { get; } = Directory.CreateTempSubdirectory("tivra-tools-").FullName;
    protected string Stories => Path.Combine(Data, "stories");
    protected HeadlessHost Host => _host!;

    /// <summary>Ends the tool that runs, and starts one on the same folder.</summary>
    protected void Start(Tool tool, string? page = null, double secondsLater = 0)
    {
        // The old run ends before the clock jumps, so it closes at its own time and the new one
        // starts secondsLater.
        _host?.Dispose();
        _clock.Now += TimeSpan.FromSeconds(secondsLater);
        var loop = tool.CreateLoop(new(Data, Stories, page), _clock);
        loop.On(Phase.Input, () => _clock.Now += TimeSpan.FromSeconds(loop.Time.RealDelta));
        _host = new(loop, ToolScreen.Width, ToolScreen.Height);
        Settle();
    }

    protected void Skip(double seconds)
    {
        // Jumps in one go: the frames that would fill this time are not run.
        _clock.Now += TimeSpan.FromSeconds(seconds);
        Settle();
    }

    protected void Tap(params string[] names)
    {
        foreach (var name in names)
        {
            Host.Tap(name);
            Settle();
        }
    }

    protected void Type(string input, string text)
    {
        Host.Find(input).Need<TextInput>().Text = "";
        Tap(input);
        Host.Type(text);
    }

    protected void Choose(string dropDown, string option)
    {
        // Items are counted from 1: the option at index 2 is Item3. An unknown option gives -1 and
        // so asks for Item0.
        var place = Host.Find(dropDown).Need<DropDown>().Options.ToList().IndexOf(option);
        Tap(dropDown, $"{dropDown}//Item{place + 1}");
    }

    protected string Text(string name) => Host.Find(name).GetInChildren<Label>()!.Text;
    protected bool Shows(string name) => Host.Loop.Scenes.FindActive(name) is not null;
    protected bool CanUse(string name) => Host.Find(name).Need<Control>().IsInteractable;
    protected T The<T>() where T : class => Host.Loop.Scenes.Current!.Root.GetInChildren<T>(withInactive: true)!;
    protected void Settle() => Host.Run(3 * Host.Step);

    public void Dispose()
    {
        _host?.Dispose();
        Directory.Delete(Data, recursive: true);
        GC.SuppressFinalize(this);
        // Comes last, so that the host and the folder are gone even when an error fails the test.
        Assert.Empty(_errors);
    }

    private sealed class Clock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2030, 1, 1, 0, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
