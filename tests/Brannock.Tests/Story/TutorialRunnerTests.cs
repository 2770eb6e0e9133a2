/*
 * Plays the first lesson of a real game and checks what holds while it runs, is skipped, is
 * interrupted or loses its target. xUnit builds a new instance for each case, so the constructor
 * starts a fresh GameHouse with lessons on, and each test begins once the hand points at a target.
 * The tests act through taps, keys and Run, which moves game time on, and read the outcome from
 * the house, the tutorial manager and the screen manager. AssertInputIsFree is the shared ending
 * for lessons that must be gone.
 */
using Brannock.Accounts;
using Brannock.Engine;
using Brannock.Story;
using Brannock.Tests.App;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Tests.Story;

/// <summary>What holds for every lesson, tried on the very first one.</summary>
public sealed class TutorialRunnerTests : IDisposable
{
    private const string FIRST = "lesson_open";

    private readonly GameHouse _house = new() { HasLessons = true };

    public TutorialRunnerTests() => _house.Start().WaitForHand();

    public void Dispose() => _house.Dispose();

    private ScreenManager Screens => _house.Get<ScreenManager>();
    private ITutorialManager Manager => _house.Get<ITutorialManager>();

    [Theory, InlineData(540, 960), InlineData(1280, 800), InlineData(400, 900)]
    public void Under_the_shade_only_the_target_and_Skip_answer(int width, int height)
    {
        // The hand is awaited again after the resize, so the target is the one that belongs to the
        // new window size.
        _house.Host.Resize(new(width, height));
        var target = _house.WaitForHand();
        var (pointers, pointer) = (_house.Host.Loop.Use<Pointers>(), _house.Get<TutorialPointer>());
        // A grid of 12 pixels stands in for the whole window: 540 by 960 gives 45 columns and 80
        // rows, so 3600 points. Each must hit some node, since a null hit fails at once.
        for (var x = 2; x < width; x += 12)
            for (var y = 2; y < height; y += 12)
            {
                var hit = pointers.HitTest(new(x, y))!.Node;
                Assert.True(hit == target || hit.IsBelow(target) || hit.IsBelow(pointer.Node), hit.Path);
            }
        // A tab and the Escape key both lie outside the lesson, so neither may open a screen or
        // change the current lesson.
        _house.Host.Tap("generatorsTab");
        _house.Host.Press(Keys.Escape);
        _house.Run(1);
        Assert.Equal((false, FIRST), (Screens.AnyScreenShown, Manager.GetCurrentTutorial()?.TutorialData.id));

        _house.Host.Tap(target);
        Assert.True(_house.Get<IContent>().currentStage!.generatorEntities[0]!.IsBought());
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_lesson_that_is_skipped_or_switched_off_frees_the_input_and_never_returns(bool isSkipped)
    {
        // Skipping goes through the button; switching off hides the pointer's node without any
        // tap. Both must end the lesson alike.
        if (isSkipped) _house.Host.Tap("SkipTutorialButton");
        else _house.Get<TutorialPointer>().Node.SetActive(false);
        AssertInputIsFree();

        // A second start shows no lesson only if its ending outlived the first run.
        _house.Kill();
        _house.Start().Run(2);
        Assert.Null(_house.Lesson());
    }

    [Fact]
    public void A_target_that_is_missing_for_three_seconds_ends_the_lesson_with_a_warning()
    {
        _house.WaitForHand().SetActive(false);
        // 2.5 seconds stay under the limit of three, so the lesson still runs; one more second
        // makes 3.5 and passes it.
        _house.Run(2.5f);
        Assert.Equal(FIRST, _house.Lesson());
        _house.Run(1);
        Assert.Contains(_house.Logged, static l => l.Level == LogLevel.Warning && l.Text.Contains(FIRST, StringComparison.Ordinal));
        AssertInputIsFree();
    }

    [Theory, InlineData(true), InlineData(false)]
    public void A_lesson_gives_way_to_a_story_or_a_dialog_and_comes_back(bool isStory)
    {
        if (isStory) _house.Get<IPlotPointManager>().TryQueueSequence(_house.Get<IPlotPointDataProvider>(), "new_stage_available");
        else Screens.GetScreen<SettingsScreen>().Show();
        _house.Run(2);
        // Giving way means more than hiding: the manager has no active tutorial either until the
        // story or dialog is closed.
        Assert.Equal((null, false), (_house.Lesson(), Manager.HasActiveTutorial));

        _house.Host.Tap(isStory ? "SkipButton" : "CloseButton");
        _house.WaitForLesson(FIRST);
    }

    [Fact]
    public void An_added_lesson_waits_for_the_one_that_runs_and_a_look_ends_with_any_tap()
    {
        var look = _house.Get<Instantiator>().Create<Look>(_house.Host.Find("SettingsButton"));
        Manager.AddTutorial(look.staticDataId, () => _house.Get<TutorialRunner>().Begin(look));
        Manager.CheckActiveTutorial();
        _house.Run(1);
        // Both lessons count as active, but the one that already runs keeps the screen.
        Assert.Equal((FIRST, 2), (_house.Lesson(), Manager.ActiveTutorials.Count));

        _house.Host.Tap("SkipTutorialButton");
        Assert.Equal(["SettingsButton"], _house.FollowLesson(look.staticDataId));
        // The look points at the settings button, yet no screen may be open afterwards: following
        // it completes the lesson without opening the settings.
        Assert.Equal((true, false), (look.IsCompleted, Screens.AnyScreenShown));
        AssertInputIsFree();
    }

    /// <summary>
    /// Opens the settings with an ordinary tap and closes them with Escape, so it needs a town with
    /// no screen open and leaves it that way. The runs between give the screens time to come and
    /// go.
    /// </summary>
    private void AssertInputIsFree()
    {
        _house.Run(1);
        Assert.Equal((null, false), (_house.Lesson(), Manager.HasActiveTutorial));
        _house.Host.Tap("SettingsButton");
        _house.Run(1);
        Assert.True(Screens.AnyScreenShown);
        _house.Host.Press(Keys.Escape);
        _house.Run(1);
        Assert.False(Screens.AnyScreenShown);
    }

    /// <summary>
    /// The smallest lesson possible: it is due at once, so only another running lesson can hold it
    /// back.
    /// </summary>
    private sealed class Look(Node target) : Tutorial("look")
    {
        public override bool IsDue => true;

        public override IEnumerable<TutorialStep> Steps() => [TutorialStep.Look(() => target, "lesson.offer")];
    }
}
