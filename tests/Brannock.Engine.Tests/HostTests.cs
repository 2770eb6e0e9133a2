/*
 * Checks the order in which a host shuts down: a pause, then the Quitting handlers, then the
 * destruction of the nodes. All of them write into one trace, the log included, so a single
 * comparison shows the whole sequence.
 */
namespace Brannock.Engine.Tests;

public sealed class HostTests
{
    private sealed class Mourner(List<string> trace) : Component
    {
        protected override void OnDestroy() => trace.Add("destroyed");
    }

    [Fact]
    public void The_end_is_a_pause_then_the_last_call_then_destruction()
    {
        var trace = new List<string>();
        // Keeps what follows the last colon of a message's first line, which leaves "disk full" of
        // the logged exception.
        Log.Sink = (_, text) => trace.Add(text.Split('\n')[0].Split(':')[^1].Trim());
        var stage = new Stage(root => root.Add(new Mourner(trace))) { ExpectsErrors = true };
        var state = stage.Host.State;
        state.PauseChanged += paused => trace.Add($"paused {paused}");
        state.Quitting += () => throw new InvalidOperationException("disk full");
        state.Quitting += () => trace.Add("saved");
        stage.Host.Pause();
        stage.Host.Resume();
        stage.Dispose();
        stage.Dispose();
        // The handler that throws is logged and does not keep the next from saving. The second
        // Dispose adds nothing.
        Assert.Equal(["paused True", "paused False", "paused True", "disk full", "saved", "destroyed"], trace);
    }
}
