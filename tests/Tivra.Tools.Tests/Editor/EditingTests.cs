/*
 * Drives the story editor as a user would, through taps, keys and drags, and checks both what the
 * screen shows and what the editor's controller holds. Each test but the popup one opens a new or
 * stored sequence, because the editing buttons cannot be used before that. Frames are compared as
 * text without their ids, so a copied frame equals its source. Settle or Host.Run has to come
 * between a direct change and a check that depends on the redrawn screen.
 */
using Microsoft.Xna.Framework.Input;

namespace Tivra.Tools.Tests;

public sealed class EditingTests : EditorTest
{
    [Fact]
    public void Menus_open_under_their_button_and_close_back_into_the_mode()
    {
        // Only the editor has been started so far and no sequence is open, so there is nothing to
        // add to, play or copy.
        Assert.False(CanUse("ActorButton") || CanUse("PlayButton") || Shows("CopyButton"));
        Tap("SequenceButton");
        Assert.False(CanUse("SaveSequenceButton") || CanUse("ActorButton"));
        Tap("NewSequenceButton", "ActorButton");

        var (menu, button) = (The<ActorMenu>().Node, Host.Find("ActorButton"));
        // Dividing by M11, the button's horizontal scale, turns the distance into the button's own
        // units, so the expected offset of -5 does not depend on the window's scale.
        var corner = (menu.WorldPosition - button.Rect!.World.Min) / button.WorldMatrix.M11;
        Assert.Equal((new Vector2(0, 1), new Vector2(-5, -5)), (menu.Rect!.Pivot, Vector2.Round(corner)));

        // The menu is still open from the tap above, so this second tap on its button closes it
        // and the context has to fall back to Edit.
        Tap("ActorButton");
        Assert.Equal(ContextType.Edit, The<ContextController>().currentContext);
        Tap("ActionButton", "AddActionButton");
        Host.Press(Keys.Escape);
        Assert.Equal(ContextType.Edit, The<ContextController>().currentContext);
    }

    [Fact]
    public void Frames_are_copied_and_deleted_but_one_stays()
    {
        Load("welcome");
        var (first, second) = (Frames[0], Frames[1]);

        Tap("CopyButton");
        Assert.Equal([first, first, second], Frames);
        // Deleting the third of three frames moves the selection to index 1, which is now the
        // last, so there is no next frame to go to.
        Tap("Frame03", "FramePanel/DeleteButton");
        Assert.Equal((1, false), (Editor.controller.currentFrameIndex, CanUse("NextButton")));
        // Two frames are left here. The first tap removes one, and the second must change nothing.
        Tap("FramePanel/DeleteButton", "FramePanel/DeleteButton");

        Assert.Equal([first], Frames);
        Assert.False(Shows("Frame02"));
    }

    [Fact]
    public void An_actor_is_added_in_the_middle_of_the_view_and_moved_and_deleted_by_its_handle()
    {
        New();
        // The view is moved first, so that its middle is no longer the origin. The bubble, the
        // second actor, is deleted by its own handle, which leaves the text actor for
        // Assert.Single.
        Tap("LeftButton", "ActorButton", "AddTextActorButton", "ActorButton", "AddSpeechBubbleActorButton", "Handle2//DeleteButton");
        var text = (PlotPointBaseActorData)Assert.Single(Editor.currentFrame.actors);
        // The actor's x is the negative of the pan: with the view panned to 800, its middle lies
        // at -800.
        Assert.Equal((-800, 960, 800), (text.position.X, text.position.Y, Editor.currentFrame.panPosition.X));
        var before = Host.ScreenPoint(Host.Find("Handle1"));

        Host.Drag("Handle1", new(60, -30));
        // The reload builds the view again from the edited data, so the handle keeps its new place
        // only if the drag was written to that data.
        Editor.ReloadSequence();
        Settle();

        Assert.Equal(new Vector2(60, -30), Vector2.Round(Host.ScreenPoint(Host.Find("Handle1")) - before));
        Assert.False(Shows("Handle2"));
    }

    [Theory]
    [InlineData(1920, 1080)]
    [InlineData(700, 1000)]
    public void Handles_stay_on_their_actors_in_another_window(int width, int height)
    {
        Load("welcome");

        Host.Resize(new(width, height));
        Settle();

        Assert.InRange(Vector2.Distance(Host.ScreenPoint(Host.Find("Handle2")), Host.ScreenPoint(Host.Find("ActorRoot//Body"))), 0, 1);
        Tap("Handle2//DeleteButton");
        Assert.IsType<PlotPointImageActorData>(Assert.Single(Editor.currentFrame.actors));
    }

    [Fact]
    public void Playing_runs_the_actions_and_stops_at_a_last_frame_that_asks_for_another()
    {
        New();
        AddAction("wait_1_second");
        AddAction("next_frame");
        // Copying the frame gives two frames with the same actions, so the second one ends with a
        // next_frame that has nowhere to go.
        Tap("CopyButton");
        Assert.False(Shows("ProgressBar"));

        Tap("PlayButton");
        Host.Run(0.45f);
        Assert.Equal(0.5, Host.Find("ProgressBar").Need<Slider>().Value, 0.05);
        Assert.False(CanUse("CopyButton") || CanUse("SequenceButton"));
        // Three more seconds outlast both one-second waits, so the last next_frame is reached and
        // the index must still be 1.
        Host.Run(3);
        Tap("PauseButton");

        Assert.Equal((1, true), (Editor.controller.currentFrameIndex, CanUse("CopyButton")));
    }

    [Fact]
    public void Cloning_loses_no_frame_whose_id_an_earlier_clone_takes()
    {
        // The clone of the middle frame, "copy", takes the id odd_F01, which the third frame still
        // bears at that moment. A clone that simply replaced that record would lose scenery "c".
        File.WriteAllText(Path.Combine(Stories, "odd.json"), """
            {
              "IPlotPointSequenceData": [{ "$type": "PlotPointSequenceData", "_id": "odd", "_frameIds": ["odd_F00", "copy", "odd_F01"] }],
              "IPlotPointFrameData": [
                { "$type": "PlotPointFrameData", "_id": "odd_F00", "_sceneryPrefab": "a" },
                { "$type": "PlotPointFrameData", "_id": "copy", "_sceneryPrefab": "b" },
                { "$type": "PlotPointFrameData", "_id": "odd_F01", "_sceneryPrefab": "c" }]
            }
            """);
        for (var time = 0; time < 2; time++)
        {
            Load("odd");
            Assert.Equal(["a", "b", "c"], Editor.controller.frames.Cast<PlotPointFrameData>().Select(frame => frame.sceneryPrefab));
        }
    }

    [Theory]
    [InlineData("ConfirmButton", "yes")]
    [InlineData("DenyButton", "no")]
    [InlineData("CancelButton", "cancel")]
    public void The_popup_gives_one_answer_to_its_latest_question(string button, string answer)
    {
        var answers = new List<string>();
        // The second call replaces this question. An "old" in the list would mean that a dropped
        // callback still ran, and a second entry that the popup answered twice.
        The<ConfirmationPopup>().Initialize("", "", () => answers.Add("old"), () => answers.Add("old"), () => answers.Add("old"));
        The<ConfirmationPopup>().Initialize("", "", () => answers.Add("yes"), () => answers.Add("no"), () => answers.Add("cancel"));
        Settle();

        Tap(button);

        Assert.Equal([answer], answers);
        Assert.False(Shows("Popup"));
    }
}
