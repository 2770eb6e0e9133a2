/*
 * Checks the queue of the game's shared dialog: its order, the toggle that suppresses a kind of
 * dialog, and clearing. Each close action writes its dialog's body to _heard and the closing event
 * writes "all", so the list records which callbacks ran and in what order.
 */
using static Tivra.Tools.Common.CanvasGenericDialog;

namespace Tivra.Tools.Tests;

public sealed class GenericDialogTests : SampleTest
{
    private readonly List<string> _heard = [];
    private readonly CanvasGenericDialog _dialog;

    public GenericDialogTests()
    {
        Open("Game");
        _dialog = The<CanvasGenericDialog>();
        _dialog.onAllDialogsClosed += () => _heard.Add("all");
    }

    private void Show(DialogId id, string body)
    {
        _dialog.Show(id, "", body, "Okay", () => _heard.Add(body));
        Settle();
    }

    [Fact]
    public void A_suppressed_kind_is_not_shown_but_runs_its_close_action()
    {
        Show(DialogId.GoalClaimed, "a");
        Show(DialogId.GoalClaimed, "b");
        Show(DialogId.Ascension, "c");

        // Ticking the toggle on "a" suppresses its kind, so "b" is passed over and "c" comes up,
        // but the action of "b" still runs in its turn.
        Tap("Toggle", Close);
        Assert.Equal("c", Text(Body));
        Tap(Close);

        Assert.Equal(["a", "b", "c", "all"], _heard);
    }

    [Fact]
    public void A_dialog_that_joins_the_queue_unticks_the_toggle()
    {
        Show(DialogId.GoalClaimed, "a");
        Tap("Toggle");
        // If the tick outlived this arrival, closing "a" would skip "b" unseen.
        Show(DialogId.GoalClaimed, "b");

        Tap(Close);

        Assert.Equal("b", Text(Body));
    }

    [Fact]
    public void Clearing_runs_no_action_and_ends_the_suppression()
    {
        Show(DialogId.GoalClaimed, "a");
        Tap("Toggle", Close);
        Show(DialogId.Ascension, "b");
        Show(DialogId.Ascension, "c");

        // The first "all" came from closing "a". Clearing drops "b" and "c" without their actions
        // and adds the second "all".
        _dialog.Clear();
        Show(DialogId.GoalClaimed, "d");

        Assert.Equal(["a", "all", "all"], _heard);
        Assert.Equal("d", Text(Body));
    }
}
