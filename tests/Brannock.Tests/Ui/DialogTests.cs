/*
 * Checks how dialogs open, close, replace each other and answer to taps, keys and a minimised
 * window. Each test shows screens through the screen manager of a started game, and their
 * callbacks write into _answers, so the list proves which answer was given, in which order and how
 * often. Run(0.5f) lets a dialog finish coming or going; where it is left out, the test acts on
 * purpose in the middle of that movement. Ask and Pause hold the steps that several tests share.
 */
using Brannock.Cards;
using Brannock.Engine;
using Brannock.Tests.App;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;
using Tivra;

namespace Brannock.Tests.Ui;

public sealed class DialogTests : IDisposable
{
    private readonly GameHouse _house = new GameHouse().Start();
    private readonly List<string> _answers = [];

    public void Dispose() => _house.Dispose();

    [Fact]
    public void Back_pressed_twice_on_a_reward_grants_it_once()
    {
        var pearls = _house.Get<ICurrencyManager>().GetCurrency("hard_currency")!.currencyData;
        _house.Get<ScreenManager>().GetScreen<RewardScreen>().Show(_house.Get<RewardScreenController.Factory>().Create(
            new(() => _answers.Add("granted"), "A title", "A text", pearls, 25.9, localizeText: false)));
        _house.Run(0.5f);
        // The amount is cut, not rounded: 25.9 is shown as 25.
        Assert.Equal(("A title", "25", "OK"), (_house.TextOf("TitleText"), _house.TextOf("RewardAmount"), _house.TextOf("ConfirmButtonText")));
        // No time passes between the presses, so the second one meets a screen that is already
        // closing and must not grant again.
        _house.Host.Press(Keys.Escape);
        _house.Host.Press(Keys.Escape);
        _house.Run(0.5f);
        Assert.Equal(["granted"], _answers);
        Assert.False(_house.Get<ScreenManager>().AnyScreenShown);
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_reward_that_meets_another_on_the_screen_is_granted_once_and_so_is_the_other(bool isFirstClosing)
    {
        var screen = _house.Get<ScreenManager>().GetScreen<RewardScreen>();
        var pearls = _house.Get<ICurrencyManager>().GetCurrency("hard_currency")!.currencyData;
        Show("first");
        _house.Run(0.5f);
        // Either the second reward arrives while the first is closing, or it replaces one that is
        // still open. Each callback must run once in both cases.
        if (isFirstClosing) screen.Hide();
        Show("second");
        screen.Hide();
        _house.Run(0.5f);

        Assert.Equal(["first", "second"], _answers);

        void Show(string name) => screen.Show(_house.Get<RewardScreenController.Factory>().Create(
            new(() => _answers.Add(name), name, "A text", pearls, 1, localizeText: false)));
    }

    [Fact]
    public void A_screen_whose_callback_fails_can_still_be_closed()
    {
        // The error is announced before it happens; afterwards it must be in the list of errors
        // exactly once.
        _house.ExpectError("The snail is late");
        _house.Get<ScreenManager>().GetScreen<InformationScreen>().Show(_house.Get<InformationScreenController.Factory>().Create(
            new(static () => throw new InvalidOperationException("The snail is late"), "button.ok", "", "button.cancel")));
        _house.Run(0.5f);
        // This tap runs the callback that throws. The screen must close all the same, or the
        // player would be stuck behind it.
        _house.Host.Tap("ContinueButton");
        _house.Run(0.5f);
        Assert.False(_house.Get<ScreenManager>().AnyScreenShown);
        Assert.Contains("The snail is late", Assert.Single(_house.Errors), StringComparison.Ordinal);
    }

    [Fact]
    public void A_question_over_another_shows_and_answers_its_own()
    {
        Ask("first");
        // The second question takes the place of the first, which gets no answer at all. Two
        // presses of Escape then still give just one.
        Ask("second");
        Assert.Equal("second", _house.TextOf("DescriptionText"));
        _house.Run(0.5f);
        _house.Host.Press(Keys.Escape);
        _house.Host.Press(Keys.Escape);
        _house.Run(0.5f);
        Assert.Equal(["second: no"], _answers);
    }

    /// <summary>A dialog takes no taps while it comes.</summary>
    [Fact]
    public void An_answer_may_lead_to_the_next_question()
    {
        // The confirm action given here replaces the one that writes an answer, so "first: yes"
        // never gets into the list.
        Ask("first", confirm: () => Ask("second"));
        // Tapped with no time passed since the question was asked, so it has no effect; the same
        // tap works half a second later.
        _house.Host.Tap("ConfirmButton");
        Assert.Equal("first", _house.TextOf("DescriptionText"));
        _house.Run(0.5f);
        _house.Host.Tap("ConfirmButton");
        _house.Run(0.5f);
        Assert.Equal("second", _house.TextOf("DescriptionText"));
        _house.Host.Tap("ConfirmButton");
        _house.Run(0.5f);
        Assert.Equal(["second: yes"], _answers);
        Assert.False(_house.Get<ScreenManager>().AnyScreenShown);
    }

    [Fact]
    public void The_large_button_stays_in_town_and_in_other_questions_it_confirms()
    {
        // Escape with nothing open brings up the question of the town, where the cancel button is
        // the wider one. The next question must have the widths the other way round, not keep
        // these.
        _house.Host.Press(Keys.Escape);
        _house.Run(0.5f);
        Assert.True(Width("CancelButton") > Width("ConfirmButton"));
        _house.Host.Tap("CancelButton");
        _house.Run(0.5f);
        Ask("other");
        Assert.True(Width("CancelButton") < Width("ConfirmButton"));

        float Width(string button) => _house.Host.Find(button).Rect!.Size.X;
    }

    [Theory, InlineData(Keys.Space), InlineData(Keys.Enter)]
    public void A_key_turns_a_page_that_nothing_covers(Keys key)
    {
        var page = _house.Get<ScreenManager>().GetScreen<InformationScreen>();
        page.Show(_house.Get<InformationScreenController.Factory>().Create(new(null, "button.ok", "", "button.cancel")));
        _house.Run(0.5f);
        Ask("above");
        _house.Run(0.5f);
        _house.Host.Press(key);
        // The key may not reach the page through the question above it. Once that is cancelled,
        // the same key closes the page.
        Assert.False(page.IsHiding);
        _house.Host.Tap("CancelButton");
        _house.Run(0.5f);
        _house.Host.Press(key);
        Assert.True(page.IsHiding);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void A_key_gives_the_only_answer_but_makes_no_choice(bool hasChoice)
    {
        // A null cancel action leaves a single answer, which Enter may give. With any cancel
        // action, even an empty one, there is a choice, and Enter must leave it to the player.
        var (screens, cancel) = (_house.Get<ScreenManager>(), hasChoice ? static () => { } : (Action?)null);
        screens.GetScreen<GenericRewardScreen>().Show(
            new([new("hard_currency", 5)], "A title", "A text", () => _answers.Add("reward"), cancel));
        PressEnter();
        screens.Ask(new(() => _answers.Add("notice"), cancel, "button.ok", "button.ok"));
        PressEnter();
        Assert.Equal(hasChoice ? [] : ["reward", "notice"], _answers);

        void PressEnter()
        {
            _house.Run(0.5f);
            _house.Host.Press(Keys.Enter);
            _house.Run(0.5f);
        }
    }

    [Fact]
    public void A_minimised_window_confirms_where_that_is_wanted()
    {
        // Without closeOnPause the question outlasts the pause. The hasty one then replaces it,
        // and a pause confirms that one rather than cancelling it.
        Ask("patient");
        Pause();
        Assert.True(_house.Get<ScreenManager>().IsShown<GenericScreen>());
        Ask("hasty", closeOnPause: true);
        Pause();
        Assert.Equal(["hasty: yes"], _answers);
        Assert.False(_house.Get<ScreenManager>().AnyScreenShown);
    }

    [Fact]
    public void Dots_are_typed_while_the_player_waits()
    {
        var screen = _house.Get<ScreenManager>().GetScreen<ProcessingScreen>();
        screen.Show(new(hideDelay: 2.2f));
        var dots = new List<int>();
        for (var i = 0; i < 4; i++)
        {
            // The looks fall at 0.25, 0.75, 1.25 and 1.75 seconds, in the middle of each half
            // second, so small differences in timing do not change the count.
            _house.Run(i == 0 ? 0.25f : 0.5f);
            // Only the text before the colour tag counts; dots after it are left out.
            dots.Add(_house.TextOf("ProcessingText").Split("<color")[0].Count(static c => c == '.'));
        }
        Assert.Equal([1, 2, 3, 0], dots);
        // This brings the time to 2.75 seconds, past the hide delay of 2.2.
        _house.Run(1);
        Assert.False(screen.IsShown);
    }

    [Fact]
    public void What_a_basket_holds_flies_to_its_counters()
    {
        var sounds = new List<string>();
        _house.Get<Sounds>().Posted += sounds.Add;
        var screen = _house.Get<ScreenManager>().GetScreen<GenericRewardScreen>();
        // This basket is replaced at once by the next, whose two items must be the only ones in
        // the container.
        screen.Show(new([new("soft_currency", 1)], "Another basket", "One thing"));
        screen.Show(new(
            [new("soft_currency", 5), new("hard_currency", 2)], "A basket", "Two things", () => sounds.Add("taken"), explodeOnHide: true));
        _house.Run(0.5f);
        Assert.Equal(2, _house.Host.Find("ItemContainer").Children.Count);
        _house.Host.Tap("ConfirmButton");
        // The first entry comes before the callback and is skipped. The rest fixes the order on
        // closing: the callback, one explosion per currency, then the sound of hiding.
        Assert.Equal(["taken", "Play_Start_Explosion_soft_currency", "Play_Start_Explosion_hard_currency", "Play_Hide_GenericScreen"], sounds.Skip(1));
    }

    /// <summary>
    /// Unless a confirm action is given, each answer is written as the text and yes or no, so a
    /// test can tell whose answer it was. The text is shown as it stands, without localisation.
    /// </summary>
    private void Ask(string text, bool closeOnPause = false, Action? confirm = null) => _house.Get<ScreenManager>().Ask(
        new(confirm ?? (() => _answers.Add($"{text}: yes")), () => _answers.Add($"{text}: no"), "A title", text,
            useLocalizedText: false, closeOnApplicationPause: closeOnPause));

    /// <summary>
    /// The dialog first gets half a second to arrive, so that the pause meets a finished one.
    /// </summary>
    private void Pause()
    {
        _house.Run(0.5f);
        _house.Host.Pause();
        _house.Host.Resume();
        _house.Run(0.1f);
    }
}
