/*
 * Logs an error from a thread of its own and checks that it reaches both the stage's log and the
 * running script. The script wraps the sink that the stage has set, so the stage has to exist
 * first.
 */
using Brannock.Engine;
using Brannock.Tests.Ui;

namespace Brannock.Tests;

public sealed class LogWatchTests
{
    [Fact]
    public void An_error_of_a_worker_reaches_the_test_and_ends_the_script_that_started_it()
    {
        using var stage = new UiStage();
        stage.ExpectError("planted");
        var script = new DriveScript(["until Evening"]);
        Log.Sink = script.Watch(Log.Sink);
        stage.Host.Loop.Routines.Run(script.Play(stage.Host.Loop, static _ => { }));
        stage.Host.Frame();

        var worker = new Thread(static () =>
        {
            // Threads of the pool have played tests of their own before
            Log.Sink = static (_, _) => { };
            Log.Error("planted");
        });
        worker.Start();
        // The error has to be in before the log is read.
        worker.Join();

        Assert.Equal(["planted"], stage.Errors);
        stage.Host.RunUntil(() => stage.Host.State.QuitRequested, limit: 1);
        Assert.NotNull(script.Fault);
    }
}
