/*
 * Checks the lessons around a player's first event when the game is killed or the event ends in
 * the middle of them. The constructor brings each test to the same point: a game begun at one
 * stage and restarted at the next with both lessons still to come. The tests then automate a
 * business, which sets off the starter lesson, and follow the hand from there.
 */
using Brannock.LiveEvents;
using Brannock.Story;
using Brannock.Tests.App;
using Brannock.Tests.Story;
using Tivra.PlotPoint;

namespace Brannock.Tests.LiveEvents;

public sealed class RegattaLessonTests : IDisposable
{
    private const string REGATTA_LESSON = "lesson_regatta";

    private readonly GameHouse _house = new() { Stage = "stage_002", IsQuiet = true };

    public RegattaLessonTests()
    {
        // The first start is quiet and at the earlier stage; stage and quietness change before the
        // restart so that the restarted game picks them up.
        _house.Start();
        (_house.Stage, _house.IsQuiet) = ("stage_003", false);
        _house.RestartWithLessons(REGATTA_LESSON, StarterEventTutorial.ID);
    }

    public void Dispose() => _house.Dispose();

    [Fact]
    public void The_first_balloon_is_shown_once_even_if_the_game_is_killed_meanwhile()
    {
        // Without an automated business no lesson may begin, which this wait confirms before the
        // condition is met.
        _house.Run(2);
        Assert.Null(_house.Lesson());
        _house.AutomateFirstBusiness();
        _house.WaitForLesson(StarterEventTutorial.ID);
        _house.WaitForHand();
        _house.Run(1);
        // Killed while the hand is showing: the lesson must not return, yet the starter event must
        // still be under way.
        _house.Kill();
        _house.Start().Run(2);
        Assert.Equal((null, true), (_house.Lesson(), _house.Preferences.HasStarterEventHappening()));
    }

    [Fact]
    public void An_event_that_ends_during_its_lesson_leaves_no_shade()
    {
        _house.AutomateFirstBusiness();
        _house.FollowLesson(StarterEventTutorial.ID);
        _house.OpenBalloon();
        _house.Host.Tap("EventRewardScreen//ConfirmButton");
        _house.Arrive();
        _house.EndStories();
        // One tap leaves the lesson unfinished, so it is still running when the eight hours end
        // the event.
        _house.FollowLesson(REGATTA_LESSON, mostTaps: 1);
        Assert.Equal(REGATTA_LESSON, _house.Lesson());

        _house.PassHours(8);
        var manager = _house.Get<ITutorialManager>();
        Assert.Equal((null, false, false), (_house.Lesson(), manager.HasActiveTutorial, _house.Shows("TutorialPointer")));
        // The cut-off lesson counts as completed, so it cannot come back, and the closing story
        // plays in its place.
        Assert.True(manager.GetTutorial<EventTutorial>()!.IsCompleted && _house.Get<IPlotPointController>().isPlaying);

        _house.EndStories();
        _house.Run(1);
        _house.Host.Tap("GenericButton");
        _house.Arrive();
        Assert.True(manager.GetTutorial<EventTutorial>()!.IsCompleted);
    }
}
