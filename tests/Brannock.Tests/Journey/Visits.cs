using Brannock.App;
using Brannock.LiveEvents;
using Brannock.Tests.LiveEvents;

namespace Brannock.Tests.Journey;

/// <summary>The player's days: four visits of a quarter of an hour, and between them the game is paused, closed or cut off.</summary>
internal sealed class Visits(Player player)
{
    /// <summary>The first one, which is everybody's own, and one of the calendar, which has a leaderboard.</summary>
    public const int REGATTAS = 2;
    private const int VISITS_A_DAY = 4, WAKING_FRAMES = 6;
    private const float SHORTEST_REST = 3, LONGEST_REST = 90, REST_GROWTH = 1.4f;
    private static readonly TimeSpan s_visit = TimeSpan.FromMinutes(15), s_gap = TimeSpan.FromHours(4), s_night = TimeSpan.FromHours(11);

    private readonly Shopkeeping _shopkeeping = new(player);
    private readonly Collecting _collecting = new(player);

    public int Count { get; private set; }

    public void Pay()
    {
        player.Answers.Settle();
        Play();
        // The hand of a lesson leads into the first regatta
        SailHome();
        if (player.Prizes.Paid.Count < REGATTAS && NextBalloon() is { } balloon) GoToRegatta(balloon);
        Count++;
    }

    public void StayAway()
    {
        var (house, absence) = (player.House, Count % VISITS_A_DAY == 0 ? s_night : s_gap);
        if (absence == s_gap)
        {
            player.Diary.Note("pause");
            house.Host.Pause();
            house.Time.Advance(absence);
            house.Host.Resume();
            // The game first asks the backend for the time
            for (var frame = 0; frame < WAKING_FRAMES; frame++) player.Finger.Wait();
            return;
        }
        var isCutOff = Count / VISITS_A_DAY % 2 == 0;
        player.Diary.Note(isCutOff ? "power cut" : "quit");
        if (isCutOff) house.Kill();
        else house.Quit();
        house.Time.Advance(absence);
        house.Open(hasConsent: false);
    }

    /// <summary>The rests between two rounds grow, once something earns by itself.</summary>
    private void Play()
    {
        var end = player.Diary.Elapsed + s_visit;
        for (var rest = SHORTEST_REST; player.Diary.Elapsed < end; rest = Math.Min(rest * REST_GROWTH, LONGEST_REST))
        {
            _shopkeeping.WalkRound();
            _collecting.LookAround();
            player.Answers.Settle();
            if (player.HasLearnt("lesson_cloud") && player.House.Shows("AscendButton")) TickleCloud();
            if (!player.Stage.generatorEntities.Any(static business => business!.IsAutomated())) rest = SHORTEST_REST;
            player.Finger.Wait(rest);
            player.Answers.Settle();
        }
        player.Diary.Note($"{player.Stage.staticDataId}: {_shopkeeping.Describe()}");
    }

    private void TickleCloud() => player.Do($"tickle the cloud of {player.Stage.staticDataId}", "AscendButton");

    private EventBalloonData? NextBalloon() => player.House.Get<ContentEventManager>().Balloons
        .FirstOrDefault(static balloon => balloon.EventState is EventState.IsHappening or EventState.IsOver);

    /// <summary>The same balloon leads there while it runs, and to the prizes when it is over.</summary>
    private void GoToRegatta(EventBalloonData balloon)
    {
        player.Do(balloon.EventState == EventState.IsOver ? "fetch the prizes" : "sail", balloon.Node);
        if (player.Content.IsMainGame()) return;
        Play();
        SailHome();
    }

    private void SailHome()
    {
        if (!player.Content.IsMainGame()) player.Do("sail home", player.House.Balloon()!.Node);
    }
}
