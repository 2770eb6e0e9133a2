/*
 * Checks scenes in the running game: when the first ones play, whether all authored ones can be
 * read to their end, and how they share the screen with dialogs. Open reaches the town with a due
 * scene still playing, while Start is used where a test brings its own. Playing gives the id of
 * the running scene or null.
 */
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Progression;
using Brannock.Story;
using Brannock.Tests.App;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;
using Tivra.PlotPoint;

namespace Brannock.Tests.Story;

public sealed class StoryInGameTests : IDisposable
{
    private readonly GameHouse _house = new();

    public void Dispose() => _house.Dispose();

    [Fact]
    public void The_first_scenes_play_at_their_moments_and_once()
    {
        Open();
        Assert.Equal("prologue", Playing);
        _house.Host.Tap("SkipButton");
        Assert.Null(Playing);
        // The skipped prologue leaves nothing playing; the next scene waits until the town is
        // played.
        _house.Play();
        Assert.Equal("opening_001", Playing);
        _house.Host.Tap("SkipButton");
        _house.Quit();

        Open();
        _house.Play();
        Assert.Null(Playing);
        Assert.Empty(_house.Errors);
    }

    [Fact]
    public void Every_scene_can_be_played_and_read_and_a_faulty_one_is_left_out()
    {
        // Announced beforehand, because the sequence below names a frame that does not exist. It
        // must be reported once and left out of the queue.
        _house.ExpectError("\"broken\"");
        _house.Start();
        var (folder, stories, manager) = (_house.Get<ICorvanePlayerEventsService>().PlotPointsPath, _house.Get<IPlotPointDataProvider>(), _house.Get<IPlotPointManager>());
        manager.QueueSequence(new PlotPointSequenceData("broken", "no such frame"));
        Assert.Single(_house.Errors);
        Assert.False(manager.hasQueuedSequences);

        // Each cloud would end the chapter
        _house.Get<PPMain>().Controller.BossFight = null;
        // The folder gives the candidates and the provider decides which of them are scenes, so a
        // newly authored scene is covered without a change here.
        foreach (var id in Directory.GetFiles(folder).Select(Path.GetFileNameWithoutExtension).Where(((CorvanePlotPointDataProvider)stories).Has!))
        {
            manager.QueueSequence(stories.GetData<IPlotPointSequenceData>(id!)!);
            Assert.Equal(id, Playing);
            for (var frames = 0; Playing == id; frames++)
            {
                // A frame is drawn before the labels are checked, since their layout has to match
                // the page that is showing now.
                _house.Host.Frame();
                Assert.DoesNotContain(_house.Get<PPMain>().Controller.Node.GetAllInChildren<StoryBubble>().SelectMany(static b => b.Node.GetAllInChildren<Label>()), IsCut);
                if (_house.Get<ScreenManager>().GetLastScreen() is { } screen and not SeasonOpeningScreen) screen.Hide();
                // The title of a chapter fades in first
                if (_house.Shows("ContinueButton")) _house.Host.Tap("ContinueButton");
                else _house.Run(0.1f);
                Assert.True(frames < 100, $"{id} does not end");
            }
        }
        // Still the one error from the broken sequence, so no authored scene has added another.
        Assert.Single(_house.Errors);
    }

    [Fact]
    public void A_dialog_is_answered_before_the_scene_goes_on()
    {
        Open();
        ShowDialog();
        // The scene keeps playing under the dialog but hides its button until the answer is given.
        Assert.Equal(("prologue", false), (Playing, _house.Shows("ContinueButton")));
        _house.Host.Tap("ConfirmButton");
        _house.Run(1);
        Assert.True(_house.Shows("ContinueButton"));
    }

    [Fact]
    public void Back_does_not_answer_a_dialog_that_a_scene_covers()
    {
        _house.Start();
        var dialog = ShowDialog();
        _house.Get<IPlotPointManager>().TryQueueSequence(_house.Get<IPlotPointDataProvider>(), "new_stage_available");
        // Pressed twice: while the scene covers the dialog it must stay, and once the stories have
        // ended the same key closes it.
        _house.Host.Press(Keys.Escape);
        _house.Run(1);
        Assert.True(dialog.IsShown);
        _house.EndStories();
        _house.Host.Press(Keys.Escape);
        _house.Run(1);
        Assert.False(dialog.IsShown);
    }

    /// <summary>
    /// Too wide counts as cut for any label, too high only where LargestSize is above 0. A text 210
    /// wide in a box of 200 is cut; one that is merely too high with LargestSize 0 is not.
    /// </summary>
    private static bool IsCut(Label text) => text.Layout.Size.X > text.Node.Rect!.Size.X || text.LargestSize > 0 && text.Layout.Size.Y > text.Node.Rect.Size.Y;

    private GenericScreen ShowDialog()
    {
        _house.Get<ScreenManager>().Ask(new(static () => { }, static () => { }, "button.ok", "button.cancel"));
        _house.Run(1);
        return _house.Get<ScreenManager>().GetScreen<GenericScreen>();
    }

    private void Open()
    {
        _house.Open();
        _house.WaitForTown();
    }

    private string? Playing => _house.Get<IPlotPointController>() is { isPlaying: true } screen ? screen.sequence!.id : null;
}
