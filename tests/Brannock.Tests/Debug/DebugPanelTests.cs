/*
 * Drives the debug panel the way a tester does, with keys, taps and typing in a GameHouse, and
 * checks its rows, its effect on the game and who may open it. F12 opens and shuts the panel, and
 * house.Row brings up a row by the name of a DebugOptions member. Most tests use a development
 * build, where the panel opens without asking the backend; NewRelease gives a build that has to
 * ask and wants a code. Reloads and restarts within a test show what is kept and which town the
 * panel acts on.
 */
using System.Collections;
using System.ComponentModel;
using System.Reflection;
using Autofac;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Debug;
using Brannock.Engine;
using Brannock.Server;
using Brannock.Tests.Analytics;
using Brannock.Tests.App;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;
using Quillmark.Core;
using Tivra;

namespace Brannock.Tests.Debug;

public sealed class DebugPanelTests
{
    private const string FLAG = AnalyticsContext.HAS_ENABLED_DEBUGGER, QUESTION = "GET /players/debugger";

    [Fact]
    public void Every_public_member_is_a_row_that_its_category_hides_until_it_is_opened()
    {
        using var house = new GameHouse { IsQuiet = true }.Start();
        house.Host.Press(Keys.F12);
        Assert.DoesNotContain(QUESTION, house.Requests);

        // Leaves properties and methods without parameters. IsSpecialName drops the accessors of
        // properties and events, and events themselves are neither kind of member.
        var members = typeof(DebugOptions).GetMembers(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
            .Where(static m => m is PropertyInfo || m is MethodInfo { IsSpecialName: false } method && method.GetParameters().Length == 0);
        var list = house.Host.Find("Categories");
        Assert.Equal(
            members.Select(static m => m.Name).Order(),
            list.GetAllInChildren<DebugOptionRow>(withInactive: true).Select(static r => r.Node.Name).Order());
        // Without withInactive only visible rows count, and there are none while all categories
        // are shut.
        Assert.Empty(list.GetAllInChildren<DebugOptionRow>());

        house.Host.Tap("Currency/Header");
        house.Quit();
        house.Start().Host.Press(Keys.F12);
        // The opened category is remembered across a restart: "-" marks an open one, "+" a shut
        // one.
        Assert.Equal(("Currency -", "Store +"), (house.TextOf("Currency//CategoryText"), house.TextOf("Store//CategoryText")));
        Assert.True(house.Shows("AddHard"));
    }

    [Fact]
    public void An_opening_is_reported_once_however_often_the_game_was_loaded()
    {
        using var house = new GameHouse { IsQuiet = true }.Start();
        house.Get<IRunningContent>().Reload();
        house.WaitForNextTown();

        house.Host.Press(Keys.F12);

        // The reload built the game a second time. A listener left over from the first load would
        // add a second line to the journal.
        Assert.Single(JournalLine.Read(house.Get<AnalyticsJournal>()), static line => line.Name == "debugOpen");
    }

    [Fact]
    public void Typing_choosing_and_tapping_act_on_the_town_that_stands_now()
    {
        using var house = new GameHouse { IsQuiet = true }.Start();
        house.Use("Reload");
        house.WaitForNextTown();
        // Read after the reload, so the balance is that of the new town, on which the panel has to
        // act.
        var pearls = house.Get<ICurrencyManager>().GetCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID);

        var amount = house.Row("Amount").Need<TextInput>("Input");
        house.Host.Frame();
        house.Host.Tap(amount.Node);
        amount.Text = "25";
        house.Host.Tap("AddHard");
        house.Host.Tap("TimeSkipIdSelector/ChoiceButton");
        // Typing narrows the choice and Enter takes it; the capitals still have to find
        // "time_skip_day".
        house.Host.Type("DAY");
        house.Host.Press(Keys.Enter);
        house.Host.Tap("AddTimeSkipCurrency");

        Assert.Equal(pearls + 25, house.Get<ICurrencyManager>().GetCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID));
        Assert.Equal(10, house.Get<ICurrencyManager>().GetCurrencyAmount("time_skip_day"));
        house.Host.Press(Keys.Escape);
        // Escape shuts the panel and goes no further: the town must not answer the same key with a
        // GenericScreen.
        Assert.False(house.Shows("DebugPanel") || house.Shows("GenericScreen"));
    }

    [Fact]
    public void The_options_scroll_to_their_end_also_when_the_drag_leaves_the_window()
    {
        using var house = new GameHouse { IsQuiet = true }.Start();
        house.Row("AddHard");
        house.Host.Frame();

        // The distance of 900 carries the pointer out of the window while it is down, and the
        // scrolling must go on. Position 0 is the end of the list.
        house.Host.Drag("AddHard", new(0, 900));
        house.Run(1);

        Assert.Equal(0, house.Host.Find("Categories").Need<ScrollView>().VerticalPosition, 0.01);
    }

    [Fact]
    public void It_takes_taps_and_keys_while_the_input_is_locked_and_leaves_the_town_locked()
    {
        using var house = new GameHouse { IsQuiet = true }.Start();
        var (spotlight, pearls) = (house.Get<Spotlight>(), house.Get<ICurrencyManager>().GetCurrency(TivraExtensions.HARD_CURRENCY_ID)!);
        var before = pearls.Get();
        // The routine never finishes, so the spotlight stays on until something else ends it.
        spotlight.Play(Endless(), static () => { });
        var amount = house.Row("Amount").Need<TextInput>("Input");
        house.Run(1);

        house.Host.Tap(amount.Node);
        amount.Text = "2";
        // End puts the cursor behind the "2", so the typed "5" makes 25, the sum expected below.
        house.Host.Press(Keys.End);
        house.Host.Type("5");
        // A lock that begins under the finger does not take the press away
        var button = house.Host.ScreenPoint(house.Host.Find("AddHard"));
        house.Host.MovePointer(button, down: true);
        // The test itself owns this lock and never releases it, so it still holds for the presses
        // of Escape at the end.
        house.Get<Pointers>().Lock(this);
        house.Host.MovePointer(button);
        house.Host.Press(Keys.Escape);

        // The tap counted, and Escape shut the panel only; the spotlight beneath is untouched.
        Assert.Equal((before + 25, false, true), (pearls.Get(), house.Shows("DebugPanel"), spotlight.IsOn));
        house.Host.Press(Keys.Escape);
        house.Run(1);
        house.Host.Press(Keys.Escape);
        house.Run(1);
        // With the panel gone, Escape reaches the town again and the spotlight ends, but under the
        // lock no GenericScreen may open.
        Assert.Equal((false, false), (spotlight.IsOn, house.Shows("GenericScreen")));

        static IEnumerator Endless()
        {
            while (true) yield return null;
        }
    }

    [Fact]
    public void A_change_is_told_by_the_own_event_first()
    {
        using var house = new GameHouse();
        house.Open();
        var (options, heard) = (house.Options(), new List<string?>());
        ((INotifyPropertyChanged)options).PropertyChanged += (_, e) => heard.Add($"standard {e.PropertyName}");
        // Subscribed after the standard handler and still heard first, so the order comes from the
        // options and not from the order of subscription.
        options.PropertyChanged += (_, name) => heard.Add($"own {name}");

        options.SnapshotId = 3;

        Assert.Equal(["own SnapshotId", "standard SnapshotId"], heard);
    }

    [Theory]
    [InlineData(null, false), InlineData(0.0, true), InlineData(3600.0, true)]
    public void A_release_build_opens_it_only_when_the_backend_says_so_and_after_the_code_of_the_day(double? timeToLive, bool opens)
    {
        using var house = NewRelease();
        house.Open();
        // With null the backend has no record and the panel stays shut. A time to live of 0 still
        // counts as permission.
        if (timeToLive is { } seconds) house.Server.Records.Debugger = new() { TimeToLive = seconds };
        house.Host.Press(Keys.F12);
        Assert.False(house.Shows("DebugPanel"));
        house.WaitForTown();

        // The first code is wrong: the panel is shut again at the start of the second round and
        // F12 asks anew. The second code is right and brings the OptionList. Without permission
        // both are typed into nothing.
        foreach (var code in (string[])["0405", "4050"])
        {
            Assert.False(house.Shows("DebugPanel"));
            house.Host.Press(Keys.F12);
            Assert.Equal((opens, false), (house.Shows("CodeInput"), house.Shows("OptionList")));
            house.Host.Type(code);
        }

        Assert.Equal((opens, opens), (house.Shows("OptionList"), house.Preferences.GetBool(FLAG)));
    }

    [Fact]
    public void Without_an_answer_it_is_shut_and_the_tester_stays_marked_also_on_a_device_that_forgot()
    {
        using var house = NewRelease();
        house.Open();
        house.Server.Records.Debugger = new() { TimeToLive = 0 };
        house.WaitForTown();

        // Refuses the next question only. The panel must stay shut without an answer, although the
        // earlier one allowed it.
        house.Server.Faults.Plan(QUESTION, new Fault { Refusal = "Not now." });
        house.Options().Reload();
        house.RunTo(SceneNames.TIVRA_INIT);
        house.Host.Press(Keys.F12);
        Assert.Equal((false, true), (house.Shows("DebugPanel"), house.Preferences.GetBool(FLAG)));

        house.WaitForTown();
        // Plays a device that lost its preferences; after the restart the mark must be back
        // without F12 or a code.
        house.Preferences.Delete(FLAG);
        house.Quit();
        house.Start();
        Assert.True(house.Preferences.GetBool(FLAG));
    }

    [Fact]
    public void Closed_again_it_draws_nothing_and_allocates_nothing()
    {
        using var house = new GameHouse { IsQuiet = true }.Start();
        house.Row("AddHard");
        house.Host.Tap("JournalTab");
        // Looked up while the panel is open, so that its parts can be inspected after it is shut.
        var view = house.Host.Find("DebugPanel");
        house.Host.Press(Keys.F12);
        house.Run(5);

        // Inactive parts are included, since a hidden part that still runs would cost time in
        // every frame.
        Assert.DoesNotContain(view.GetAllInChildren<Engine.Component>(withInactive: true), static part => part.IsRunning);
        // A frame in which the game saves allocates
        Assert.Contains(0, Enumerable.Range(0, 20).Select(_ =>
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            house.Host.Frame();
            // Counts this thread's allocations over one frame. One frame of the twenty with 0
            // bytes is enough, because a panel that still worked would allocate in all of them.
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }));
    }

    [Fact]
    public void The_maintenance_step_asks_nobody_once_it_is_skipped()
    {
        using var house = new GameHouse { IsQuiet = true };
        house.Open();
        house.ExpectError("Back soon");
        house.Server.Notice = new("Closed", "Back soon");
        house.RunToPopup();

        // The server's notice stays in place, so the town can be reached only if the step no
        // longer asks. F12 then shuts the panel, and the popup's button sets the start going
        // again.
        house.Row("SkipMaintenanceStep").Need<Toggle>("Toggle").IsOn = true;
        house.Host.Press(Keys.F12);
        house.Host.Find("LoadingPopup").GetInChildren<Button>()!.Click();

        house.WaitForTown();
    }

    /// <summary>
    /// Replaces the device's facts in the container, so the game takes itself for a release build.
    /// </summary>
    private static GameHouse NewRelease() => new()
    {
        IsQuiet = true,
        Replace = static builder => builder.RegisterInstance(new DeviceFacts("device") { IsDevelopmentBuild = false }),
    };
}
