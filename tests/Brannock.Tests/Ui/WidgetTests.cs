/*
 * Checks two widgets made from real layouts on an empty stage: the button with a usable and a
 * disabled state, and the progress bar that glides. The button test is a table of preparations,
 * each followed by one tap; the bar test lets time run between changes and compares the slider
 * with the value.
 */
using Brannock.Engine;
using Brannock.Ui;

namespace Brannock.Tests.Ui;

public sealed class WidgetTests : IDisposable
{
    private readonly UiStage _stage = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// Each row holds a name for the failure message, the calls made before the tap, and the words
    /// expected from it. The order of calls matters: a listener added after SetDisabled brings the
    /// stored click back.
    /// </summary>
    public static TheoryData<string, Action<MultiColorButton, Action<string>>, string> Steps => new()
    {
        { "the stored click", (b, say) => b.SetListener(() => say("buy")), "buy" },
        { "disabled, it stays silent", (b, say) => { b.SetListener(() => say("buy")); b.SetDisabled(); }, "" },
        { "disabled, it explains itself", (b, say) => { b.SetListener(() => say("buy")); b.SetDisabled(() => say("too dear")); }, "too dear" },
        { "usable again", (b, say) => { b.SetListener(() => say("buy")); b.SetDisabled(() => say("too dear")); b.SetBase(); }, "buy" },
        { "a listener more wins over the explanation", (b, say) => { b.SetListener(() => say("buy")); b.SetDisabled(() => say("too dear")); b.AddListener(() => say("+lesson")); }, "buy+lesson" },
        { "a listener less", (b, say) => { Action lesson = () => say("lesson"); b.SetListener(() => say("buy")); b.AddListener(lesson); b.RemoveListener(lesson); }, "buy" },
    };

    [Theory]
    [MemberData(nameof(Steps))]
    public void A_two_state_button_answers_with(string what, Action<MultiColorButton, Action<string>> prepare, string expected)
    {
        var (button, said) = (_stage.Add<MultiColorButton>("ui/MultiColorButton"), "");
        // Answers are joined in the order they come, so a listener that runs twice or out of turn
        // shows as well.
        prepare(button, text => said += text);
        _stage.Host.Tap(button.Node);
        Assert.True(expected == said, $"{what}: {said}");
    }

    [Fact]
    public void A_bar_glides_to_the_sum_of_what_was_added()
    {
        var bar = _stage.Add<Slider>("ui/Bar").Node.Add<UIProgressBar>();
        bar.Setup(0, 10, 2);
        bar.AddValue(3);
        _stage.Host.Run(0.15f);
        // The target is 2 + 3 = 5, so the slider must be under way but not there yet.
        Assert.InRange(bar.Slider.Value, 2.5f, 4.9f);
        // Added in mid-glide, the 4 counts from the target 5 and not from where the slider stands,
        // which gives 9.
        bar.AddValue(4);
        _stage.Host.Run(0.4f);
        Assert.Equal((9, 9), (bar.Value, bar.Slider.Value));
        bar.AddValue(-5);
        // A new setup ends the glide towards 9 - 5 = 4, which would otherwise pull the slider away
        // from 1.
        bar.Setup(0, 20, 1);
        _stage.Host.Run(0.4f);
        Assert.Equal(1, bar.Slider.Value);
    }
}
