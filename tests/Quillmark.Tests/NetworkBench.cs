/*
 * Joins the client, the network services and a server in the same process to one fake clock, so
 * that a test decides when time passes. Frame moves the clock and the loop by one step; RunUntil
 * and Run repeat it, while WaitForWorker lets real threads catch up without moving the clock.
 * Dispose also checks the log, so an unexpected error fails a test whose own assertions passed.
 */
using Brannock.Engine;
using Brannock.Server;
using Brannock.Tests;
using Microsoft.Extensions.Time.Testing;
using Quillmark.Core;
using Quillmark.Services.Wexmoor;

namespace Quillmark.Tests;

/// <summary>A loop, a clock and the local server, without a game.</summary>
internal sealed class NetworkBench : IDisposable
{
    public const string HOST = $"http://{LocalServerHandler.BackendHost}";
    /// <summary>
    /// An eighth of a second is exact in binary, so eight frames make exactly one second and the
    /// tests can compare whole seconds without rounding errors.
    /// </summary>
    private const float STEP = 0.125f;

    public NetworkBench()
    {
        // The initialisers below have already run, so Folder, Loop and Clock exist here. Server
        // and Network must share Clock, or delays on one side would not match timeouts on the
        // other.
        Server = new(new() { StateFolder = Path.Combine(Folder, "server"), ContentFolder = Folder, Time = Clock });
        Preferences = new(Path.Combine(Folder, "preferences.json"));
        Network = new(new(Loop.Routines), new HttpClient(new LocalServerHandler(Server, isInline: true)), Clock);
        Client = new(Loop, Clock, new DeviceFacts("device") { Model = "PC", OperatingSystemText = "OS" }, new(new DesktopIdentifiers()));
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("brannock-network-").FullName;
    public LogWatch Log { get; } = new();
    public Loop Loop { get; } = new();
    /// <summary>
    /// The 5 milliseconds after the full second show whether a record pads them: the uploader's
    /// test expects "1700000000" and "005".
    /// </summary>
    public FakeTimeProvider Clock { get; } = new(DateTimeOffset.FromUnixTimeMilliseconds(1_700_000_000_005));
    public LocalServer Server { get; }
    public Preferences Preferences { get; }
    public NetworkServices Network { get; }
    public Wexmoor Client { get; }

    public void Frame()
    {
        // Without the test's context a delayed answer arrives inside the clock's call, not on some later thread
        var context = SynchronizationContext.Current;
        SynchronizationContext.SetSynchronizationContext(null);
        // The clock goes first, so answers that fall due in this step are there when the loop runs
        // its routines.
        Clock.Advance(TimeSpan.FromSeconds(STEP));
        Loop.Frame(STEP);
        SynchronizationContext.SetSynchronizationContext(context);
    }

    /// <summary>Answers the whole seconds that it took.</summary>
    public int RunUntil(Func<bool> condition)
    {
        var start = Loop.Time.RealNow;
        while (!condition())
        {
            // The limit is 1000 seconds of the loop's time; it turns an endless wait into a failed
            // test.
            Assert.True(Loop.Time.RealNow < start + 1000, "It never happened");
            Frame();
        }
        // The cast drops the fraction, so 10.875 gives 10. A condition that holds at the start
        // gives 0 without a frame.
        return (int)(Loop.Time.RealNow - start);
    }

    public void Run(float seconds)
    {
        var end = Loop.Time.RealNow + seconds;
        RunUntil(() => Loop.Time.RealNow >= end);
    }

    /// <summary>Plays frames in which no time passes, until a worker has done its part.</summary>
    public void WaitForWorker(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        // With a step of 0 no timeout or poll falls due; the loop only picks up what other threads
        // have finished. The limit of 60 seconds below is real time.
        Loop.Frame(0);
        return condition();
    }, TimeSpan.FromSeconds(60)));

    public void Dispose()
    {
        // The client and the preferences go before the folder that holds their files. The log is
        // checked last, so that errors during the clean-up count too.
        Client.Dispose();
        Network.Http.Dispose();
        Preferences.Dispose();
        Loop.Dispose();
        Directory.Delete(Folder, recursive: true);
        Log.AssertNoOtherError();
    }
}
