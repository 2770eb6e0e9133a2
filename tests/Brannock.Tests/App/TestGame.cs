/*
 * Builds a GameProgram on a given data folder and drives it through a HeadlessHost in steps of a
 * twentieth of a second. The program's time is a fake clock that each frame moves on, so long
 * waits pass as fast as frames can be run. RunTo and RunToPopup start the program if it has no
 * scene yet; afterwards a test reads nodes, labels, requests and the log.
 */
using Autofac;
using Brannock.Accounts;
using Brannock.App;
using Brannock.Engine;
using Brannock.Server;
using Microsoft.Extensions.Time.Testing;

namespace Brannock.Tests.App;

/// <summary>The whole game without a window. Its clock and the server's move with the frames.</summary>
internal sealed class TestGame : IDisposable
{
    public TestGame(string folder, bool hasConsent = true, Action<ContainerBuilder>? replace = null)
    {
        // Set before the program is built, so that lines from its construction are caught too.
        Log.Sink = (level, text) => Logged.Add((level, text));
        Program = new GameProgram(new()
        {
            DataFolder = folder, IsHeadless = true, Time = Clock, OpenAddress = Opened.Add,
        }, replace);
        if (hasConsent) Program.Device.Preferences.SetInt(PrivacyPolicyTermsOfServiceScreen.CONSENT_PREFS_KEY, 1);
        Host = new HeadlessHost(Program.Loop) { Step = 1 / 20f };
        // Without this the clock would stand still while frames run. Twenty frames of 0.05 seconds
        // move it by one second.
        Program.Loop.On(Phase.Input, () => Clock.Advance(TimeSpan.FromSeconds(Host.Loop.Time.RealDelta)));
    }

    public GameProgram Program { get; }
    public HeadlessHost Host { get; }
    public FakeTimeProvider Clock { get; } = new(new DateTimeOffset(2026, 1, 31, 12, 0, 0, TimeSpan.Zero));
    public List<Uri> Opened { get; } = [];
    public List<(LogLevel Level, string Text)> Logged { get; } = [];
    public LocalServer Server => Program.Server;
    public Preferences Preferences => Program.Device.Preferences;
    public string Scene => Program.Loop.Scenes.CurrentName;
    public IEnumerable<string> Requests => Server.Requests.Select(r => $"{r.Method} {r.Path}");

    public bool Shows(string name) => Program.Loop.Scenes.FindActive(name) is not null;

    public string TextOf(string name) => Host.Find(name).Need<Label>().Text;

    public TestGame RunTo(string scene)
    {
        // An empty scene name means not started yet, so several runs can follow each other without
        // a second start.
        if (Scene == "") Program.Start();
        Host.RunUntil(() => Scene == scene, limit: 600);
        return this;
    }

    /// <summary>Runs until the box over the loading screen asks something; the seconds that it took.</summary>
    public float RunToPopup()
    {
        if (Scene == "") Program.Start();
        var start = Host.Loop.Time.RealNow;
        Host.RunUntil(() => Shows("LoadingPopup"), limit: 600);
        return (float)(Host.Loop.Time.RealNow - start);
    }

    public void Dispose() => Host.Dispose();
}
