/*
 * Drives a loading group with a single step on a headless loop and checks how long, in the loop's
 * time, it lasts and whether it succeeds. The constructor must load a scene and run a frame first.
 * SecondsOf then wraps a step in a new group, runs it as a routine and turns frames until the
 * group is done. Groups within a test share the preferences and the host, so one group can
 * influence the next.
 */
using System.Collections;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Engine;
using Brannock.Startup;

namespace Brannock.Tests.App;

public sealed class LoadingGroupTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-steps-").FullName;
    private readonly Preferences _preferences;
    private readonly HeadlessHost _host = new() { Step = 0.1f };

    private sealed class Step(float speed, bool hasTimeout = true) : LoadingOperation
    {
        public override string DisplayMessage => "";
        public override bool HasTimeout => hasTimeout;

        public override IEnumerator Load(LoadingArguments args)
        {
            // Progress grows by speed times the frame's real time and is capped at 1. At speed 0
            // the loop has no end of its own, so only the group can stop it.
            for (var time = Loop.Current.Time; Progress < 1; Progress = MathF.Min(1, Progress + speed * time.RealDelta)) yield return null;
            Succeed();
        }
    }

    public LoadingGroupTests()
    {
        _preferences = new Preferences(Path.Combine(_folder, "preferences.json"));
        _host.Loop.Scenes.Register(new("Loading", static _ => { }));
        _host.Loop.Scenes.Load("Loading");
        _host.Frame();
    }

    public void Dispose()
    {
        _host.Dispose();
        _preferences.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void A_step_that_stands_still_gets_30_40_50_60_60_seconds()
    {
        // Each call builds a new group, so the growing limit has to outlive the group. The success
        // at speed 100 takes it back to 30.
        foreach (var seconds in (float[])[30, 40, 50, 60, 60]) Assert.InRange(SecondsOf(new Step(0), isSuccess: false), seconds, seconds + 0.5f);
        SecondsOf(new Step(100), isSuccess: true);
        Assert.InRange(SecondsOf(new Step(0), isSuccess: false), 30, 30.5f);
    }

    /// <summary>
    /// 1 / 0.002 is 500 seconds, far beyond the longest limit of 60.
    /// </summary>
    [Theory]
    [InlineData(0.002f, true)]
    [InlineData(0.002f, false)]
    public void A_step_that_moves_or_asks_the_player_may_take_its_time(float speed, bool hasTimeout) =>
        Assert.InRange(SecondsOf(new Step(speed, hasTimeout), isSuccess: true), 499, 501);

    /// <summary>
    /// The step has no timeout, so an end within a second can only come from the exception.
    /// </summary>
    [Fact]
    public void A_step_that_breaks_down_ends_the_group_at_once() => Assert.InRange(SecondsOf(new BrokenStep(), isSuccess: false), 0, 1);

    private sealed class BrokenStep : LoadingOperation
    {
        public override string DisplayMessage => "";
        public override bool HasTimeout => false;

        public override IEnumerator Load(LoadingArguments args)
        {
            yield return null;
            throw new IOException("The disk is full");
        }
    }

    private float SecondsOf(LoadingOperation step, bool isSuccess)
    {
        var analytics = new AnalyticsManager(new(new("device"), _preferences, new(), static () => default, static () => null));
        var group = new LoadingOperationGroup(new(), [step], new BenchmarkManager(), analytics, _preferences);
        var start = _host.Loop.Time.RealNow;
        _host.Loop.Routines.Run(group.Begin());
        _host.RunUntil(() => group.IsDone, limit: 1000);
        Assert.Equal(isSuccess, group.IsSuccess);
        return (float)(_host.Loop.Time.RealNow - start);
    }
}
