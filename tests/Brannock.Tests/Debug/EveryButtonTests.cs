/*
 * Presses each action option of the debug panel in five situations and checks that ForceException
 * is the one option to log an exception, and that the save left behind still starts. GoTo brings
 * the house to a place, LockInput renews the passing state of that place before a press, and
 * StartAgain restarts the house when an action has ended the situation. Faults are gathered from
 * the ErrorLogged event of the loop, not from the call.
 */
using Brannock.App;
using Brannock.Debug;
using Brannock.Engine;
using Brannock.Tests.App;
using Brannock.Ui;
using Tivra;

namespace Brannock.Tests.Debug;

public sealed class EveryButtonTests
{
    public enum Place { Town, Event, LoadingScreen, Celebration, ChangeOfScene }

    /// <summary>What the options say when they can do nothing.</summary>
    private static readonly string[] s_refusals =
    [
        "Forced exception", "[LoadSnapshot]: fail", "goal not found", "No goals found", "No event is being played",
        "Back soon", "doesn't exist", "Piggy Bank is not Active", "Special offer with id", "Failed asking In App review",
    ];

    [Theory]
    [InlineData(Place.Town), InlineData(Place.Event), InlineData(Place.LoadingScreen)]
    [InlineData(Place.Celebration), InlineData(Place.ChangeOfScene)]
    public void No_button_throws_or_leaves_a_save_that_cannot_start(Place place)
    {
        using var house = new GameHouse { Stage = "stage_003", IsQuiet = true };
        house.ExpectError(s_refusals);
        GoTo(place, house);
        var thrown = new List<string>();

        // The list is copied first because the body may restart the house. Later presses go by
        // name, so they reach the options of the house then running.
        foreach (var action in DebugOption.ListAll(house.Options()).Where(static o => o.Kind == OptionKind.Action).ToArray())
        {
            // Kept in a local so that Note is removed from the very loop it was added to.
            var loop = house.Game.Loop;
            loop.ErrorLogged += Note;
            LockInput(place, house);
            try
            {
                house.Use(action.Name);
                house.Run(0.5f);
            }
            catch (InvalidOperationException) when (place == Place.LoadingScreen && action.Name == nameof(DebugOptions.ForceException))
            {
                // Before there is a town, a fault ends the program
            }
            loop.ErrorLogged -= Note;
            var isLeaving = place != Place.LoadingScreen && house.Get<LoadingScreen>().Node.ActiveSelf;
            if (isLeaving) house.WaitForTown();
            var hasLeftEvent = place == Place.Event && !house.Get<ContentIdentity>().IsEvent;
            // After a quit, a left event or a cleared cache the next action would no longer run in
            // the place under test, so the place is built again.
            if (house.Get<ProgramState>().QuitRequested || hasLeftEvent || action.Name == nameof(DebugOptions.ClearCache))
            {
                StartAgain(house);
                GoTo(place, house);
            }

            void Note(LoggedError error)
            {
                if (error.IsException) thrown.Add(action.Name);
            }
        }

        // A missing entry fails as much as an extra one: even at the loading screen, where the
        // exception escapes, it has to be logged once.
        Assert.Equal([nameof(DebugOptions.ForceException)], thrown);
        StartAgain(house);
        Assert.DoesNotContain(house.Logged, static line => line.Text.Contains("could not be started", StringComparison.Ordinal));
    }

    private static void LockInput(Place place, GameHouse house)
    {
        if (place == Place.ChangeOfScene) house.Get<IRunningContent>().Reload();
        // The wait takes 3 seconds and an action runs for 0.5, so one lock spans several actions
        // and is renewed once the pointers are free.
        if (place != Place.Celebration || house.Get<Pointers>().IsLocked) return;
        house.Get<Spotlight>().Play(new[] { Wait.Seconds(3) }.GetEnumerator(), static () => { });
    }

    private static void StartAgain(GameHouse house)
    {
        // Leaves the house closed, as GoTo opens it itself. The start in between makes the game
        // read the save.
        house.Quit();
        house.Start();
        house.Quit();
    }

    private static void GoTo(Place place, GameHouse house)
    {
        if (place == Place.LoadingScreen)
        {
            house.Open();
            // Set before the start runs on, so that it halts at a popup without a town; the
            // disabled AddHard button confirms that.
            house.Server.Notice = new("Closed", "Back soon");
            house.RunToPopup();
            Assert.False(house.Row(nameof(DebugOptions.AddHard)).Need<Button>("ActionButton").IsInteractable);
            return;
        }
        house.Start();
        if (place != Place.Event) return;
        house.EnterDebugEvent();
        Assert.IsAssignableFrom<IEventContent>(house.Get<IContent>());
    }
}
