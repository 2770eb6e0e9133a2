/*
 * Plays the game from the consent to the ending as one long test, through a Player who taps and a
 * Visits that alternates playing and staying away. PlayUntil repeats visits until a condition
 * holds; the letter, the purchase and the jar in between need what the first call has reached.
 * House, player and diary are shared by these steps, so their order matters, and the diary is what
 * the end is checked against.
 */
using Brannock.LiveEvents;
using Brannock.Progression;
using Brannock.Story;
using Brannock.Tests.App;
using Tivra;

namespace Brannock.Tests.Journey;

/// <summary>One player, who is given nothing and only taps, drags and presses keys. Baskets and trades fall by chance.</summary>
public sealed class WholeGameTests : IDisposable
{
    private const int MOST_DAYS = 30, CHAPTERS = 6, PEARLS_OF_A_DROP = 80;

    private readonly GameHouse _house = new() { HasLessons = true };
    private readonly Player _player;
    private readonly Visits _visits;

    public WholeGameTests()
    {
        _player = new(_house);
        _visits = new(_player);
    }

    private Diary Diary => _player.Diary;
    /// <summary>
    /// The last memento alone does not end the play: a trade falls by chance and regattas take
    /// days, so visits go on until these have come too.
    /// </summary>
    private bool HasSeenEverything =>
        _house.Get<MementoCollection>().IsAvailable("stage_006") && Diary.Has("trade") && _player.Prizes.Paid.Count >= Visits.REGATTAS;

    public void Dispose() => _house.Dispose();

    [Fact]
    public void A_player_gets_from_the_consent_to_the_ending()
    {
        _house.Open(hasConsent: false);

        PlayUntil(() => _player.Content.currentStageIndex >= 2);
        ReadLetter();
        BuyPearls();
        OpenJar();
        PlayUntil(() => HasSeenEverything);

        TestContext.Current.TestOutputHelper?.WriteLine($"{Diary.Elapsed.TotalDays:0.0} days, {_player.Finger.Taps} taps");
        var lessons = _house.Get<IStaticDataManager>().GetAllData<ITutorialData>().Select(static lesson => $"lesson {lesson.id}");
        var clouds = Enumerable.Range(1, CHAPTERS).Select(static chapter => $"story cloud_{chapter:000}");
        // Except leaves the expected entries that the diary lacks, so a failure names the missed
        // lessons and clouds. Order and repeats do not matter.
        Assert.Empty(lessons.Concat(clouds).Except(Diary.Entries));
        Assert.Equal(LocalEditions.STARTER_EVENT_ID, _player.Prizes.Paid[0].Edition);
        Assert.Distinct(_player.Prizes.Paid.Select(static paid => paid.Edition));
        Assert.Contains(_player.Prizes.Paid, static paid => paid is { Prizes: > 0, Pearls: > 0 });
        AssertTheEndingIsKept();
    }

    private void PlayUntil(Func<bool> condition)
    {
        // The condition is checked only after a visit, so each call plays at least one. The very
        // first visit follows no absence, as Count is still 0; the second call begins with one.
        do
        {
            if (Diary.Elapsed.Days >= MOST_DAYS) Assert.Fail($"Still not through after {MOST_DAYS} days:\n{Diary.LastPage}");
            if (_visits.Count > 0) _visits.StayAway();
            _visits.Pay();
        }
        while (!condition());
    }

    private void ReadLetter()
    {
        var pearls = _player.Pearls;
        _player.Do("read a letter", "InboxButton");
        Assert.True(_player.Pearls > pearls, Diary.LastPage);
    }

    private void BuyPearls()
    {
        var pearls = _player.Pearls;
        _player.Do("buy Pearls", "storeTab", "pearls_drop//BuyButton", "PayButton");
        Assert.True(_player.Pearls == pearls + PEARLS_OF_A_DROP, Diary.LastPage);
    }

    private void OpenJar()
    {
        _player.Do("open a jar", "PantryButton", "jar_stage_001", "Pantry//ViewButton", "BeginButton");
        Assert.True(Diary.Has("replay prologue") && Diary.Has("replay cloud_001"), Diary.LastPage);
    }

    private void AssertTheEndingIsKept()
    {
        var (pearls, pages) = (_player.Pearls, Diary.Entries.Count());
        _house.Quit();
        _house.Open(hasConsent: false);
        _player.Answers.Settle();

        // Only entries written since the restart count here: the last cloud's story stands in the
        // earlier ones and must not be told again.
        Assert.DoesNotContain("story cloud_006", Diary.Entries.Skip(pages));
        Assert.Equal((true, pearls), (_house.Get<MementoCollection>().IsAvailable("stage_006"), _player.Pearls));
    }
}
