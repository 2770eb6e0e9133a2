/*
 * Plays the town in a headless house and checks what Back does, and how questions about timed
 * trunks are answered. The constructor opens the game and waits for the town, so each test begins
 * there. Input and requests take effect only as frames run, which is why steps are separated by
 * Run or RunUntil. Whether a dialog is up is read from GenericScreen.
 */
using Brannock.Accounts;
using Brannock.Saves;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;

namespace Brannock.Tests.App;

public sealed class QuitTests : IDisposable
{
    private readonly GameHouse _house = new();

    public QuitTests()
    {
        _house.Open();
        _house.WaitForTown();
    }

    public void Dispose() => _house.Dispose();

    private ScreenManager Screens => _house.Get<ScreenManager>();

    [Fact]
    public void Back_asks_whether_to_leave_and_the_answer_counts()
    {
        _house.Host.Press(Keys.Escape);
        // While the stories are still running, Back must not bring up the question.
        Assert.False(Screens.IsShown<GenericScreen>());
        _house.EndStories();
        _house.Host.Press(Keys.Escape);
        Assert.True(Screens.IsShown<GenericScreen>());

        _house.Run(1);
        _house.Host.Press(Keys.Escape);
        _house.Run(1);
        // A second Back closes the question and counts as a no; only the confirm button further
        // down requests the quit.
        Assert.Equal((false, false), (Screens.IsShown<GenericScreen>(), _house.Host.State.QuitRequested));

        _house.Host.Press(Keys.Escape);
        _house.Run(1);
        _house.Host.Tap("ConfirmButton");
        Assert.True(_house.Host.State.QuitRequested);
    }

    [Fact]
    public void A_Back_too_many_after_the_settings_does_not_ask_whether_to_leave()
    {
        _house.EndStories();
        _house.Host.Tap("SettingsButton");
        _house.Run(1);
        _house.Host.Press(Keys.Escape);
        _house.RunUntil(() => !Screens.IsShown<SettingsScreen>());

        // The settings have only just closed, so this press is swallowed. Half a second later the
        // same key counts again.
        _house.Host.Press(Keys.Escape);
        Assert.False(Screens.IsShown<GenericScreen>());
        _house.Run(0.5f);
        _house.Host.Press(Keys.Escape);
        Assert.True(Screens.IsShown<GenericScreen>());
    }

    [Fact]
    public void An_opened_trunk_is_known_to_the_backend_until_its_time_is_over()
    {
        _house.ExpectError("Timed Gacha Id is null or empty");
        var attributes = _house.Get<IPlayerAttributeService>();
        attributes.SaveTimerTrunkAttribute("basket", 60);
        Assert.True(Ask("basket"));
        Assert.False(Ask(""));

        // One second more than the 60 the trunk was given.
        _house.Run(61);
        Assert.False(Ask("basket"));

        bool? Ask(string id)
        {
            // Null means that no answer has come yet, so frames run until the callback has set it.
            bool? answer = null;
            attributes.HasTimerTrunkAttribute(id, known => answer = known);
            _house.RunUntil(() => answer is not null);
            return answer;
        }
    }

    [Fact]
    public void Without_an_answer_about_a_trunk_a_dialog_waits_for_its_turn()
    {
        _house.Game.Server.Faults.Plan("GET *playerattribute*", new Server.Fault { Refusal = "Not now." });
        // The processing screen is up before the refusal arrives, so the error dialog has to wait
        // until it is hidden.
        Screens.GetScreen<ProcessingScreen>().Show(new ProcessingScreenController());
        _house.Get<IPlayerAttributeService>().HasTimerTrunkAttribute("basket", null);
        _house.Run(1);
        Assert.False(Screens.IsShown<GenericScreen>());

        Screens.GetScreen<ProcessingScreen>().Hide();
        _house.Run(1);
        Assert.True(Screens.IsShown<GenericScreen>());
    }
}
