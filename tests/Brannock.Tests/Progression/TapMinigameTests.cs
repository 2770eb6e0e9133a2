/*
 * Plays the tickling minigame in a gallery scene and checks its taps, score, labels and final
 * report. Begin sets the worth of a tap through the overridden ascension power, then starts a
 * round whose callback fills _result. Time passes as the tests run the host, so each has to run
 * out the countdown before its taps count.
 */
using Brannock.App;
using Brannock.Engine;
using Brannock.Progression;
using Tivra;

namespace Brannock.Tests.Progression;

public sealed class TapMinigameTests : IDisposable
{
    private readonly GalleryHouse _house = new("Tickle");
    private readonly TapMinigameController _tickling;
    /// <summary>
    /// Null until the round has reported, which keeps a score of 0 apart from no report.
    /// </summary>
    private double? _result;

    public TapMinigameTests() => _tickling = _house.Host.Loop.Scenes.Current!.Root.GetInChildren<TapMinigameController>()!;

    public void Dispose() => _house.Dispose();

    /// <summary>
    /// A goal moves on only when the score is beyond its mark: 30 still aims at mark 1, 60 at mark
    /// 2. The tap that crosses the last mark stops there, so 200 gives 120, but the next one counts
    /// in full: 120 + 200 = 320.
    /// </summary>
    [Theory]
    [InlineData(30, 1, 30, "1")] // to the point is not beyond it
    [InlineData(30, 2, 60, "2")]
    [InlineData(100, 1, 100, "4")]
    [InlineData(200, 1, 120, "4")]
    [InlineData(200, 2, 320, "4")]
    [InlineData(5, 3, 15, "1", 0.0)]
    public void Taps_climb_from_reward_to_reward(float tapValue, int taps, double score, string goal, params double[] rewards)
    {
        Begin(tapValue, rewards.Length > 0 ? rewards : [0, 30, 60, 90, 120]);
        _house.Host.Tap("Cloud");
        Assert.Equal(0, _tickling.TotalTaps);
        _house.Host.Run(4);
        for (var i = 0; i < taps; i++) _house.Host.Tap(i % 2 == 0 ? "Cloud" : "Clock");
        Assert.Equal((taps, score, goal), (_tickling.TotalTaps, _tickling.Score, _house.Host.Find("RewardsGoalValueLabel").Need<Label>().Text));
    }

    [Fact]
    public void Presses_that_came_in_one_frame_are_taps_of_their_own()
    {
        Begin(2, []);
        _house.Host.Run(5);
        _tickling.OnPointerDown(new() { Presses = 3 });
        Assert.Equal((3, 6), (_tickling.TotalTaps, _tickling.Score));
    }

    /// <summary>
    /// A mark has to be passed, so at exactly 30 there is 1 to go. At 34 the next mark is 60, which
    /// leaves 26.
    /// </summary>
    [Theory]
    [InlineData(30, "1 to go")]
    [InlineData(34, "26 to go")]
    [InlineData(200, "120")]
    public void The_bar_says_what_the_next_mark_still_takes(float tapValue, string text)
    {
        Begin(tapValue, [0, 30, 60, 90, 120]);
        _house.Host.Run(5);
        _house.Host.Tap("Cloud");
        Assert.Equal(text, _house.Host.Find("ProgressBar").GetInChildren<Label>()!.Text);
    }

    [Fact]
    public void Time_runs_from_the_last_word_of_the_countdown_and_the_score_is_told_once()
    {
        Begin(2, []);
        Assert.Equal("3", TextOf("CountdownText"));
        _house.Host.Run(3.5f);
        Assert.Equal(("Tickle!", "00:10"), (TextOf("CountdownText"), TextOf("CountdownLabel")));
        _house.Host.Run(0.6f);
        _house.Host.Tap("Cloud");
        _house.Host.Run(10.6f);
        Assert.True(_tickling.IsPlaying);
        _house.Host.Run(0.5f);
        Assert.Equal((false, "00:00", null), (_tickling.IsPlaying, TextOf("CountdownLabel"), _result));
        Assert.Equal("Giggled out!", TextOf("TimesUpText"));
        // The round is over but not yet reported, so finishing it again must not lead to a second
        // report, at which the callback would throw.
        _tickling.ForceFinish();
        _house.Host.Run(2.1f);
        Assert.Equal(2, _result);

        Begin(2, []);
        _tickling.ForceFinish();
        Assert.Equal("Not one tickle? Now that's funny!", TextOf("TimesUpText"));
        _house.Host.Run(2.1f);
        Assert.Equal(0, _result);
    }

    private void Begin(float tapValue, double[] rewards)
    {
        var preferences = _house.Get<IPreferences>();
        preferences.SetOverrideAscensionPower(true);
        preferences.SetOverridedAscensionPower(tapValue);
        _result = null;
        _tickling.Initialize(_house.Get<IContent>().currentStage!, _house.Get<IEconomy>(), [.. rewards.Select(static r => new AscensionRewardGroup(r, []))]);
        _tickling.BeginMinigame(score => _result = _result is null ? score : throw new InvalidOperationException("Told twice"));
    }

    private string TextOf(string name) => _house.Host.Find(name).Need<Label>().Text;
}
