using Brannock.Engine;
using Brannock.Events;
using Brannock.Story;
using Brannock.Tests.App;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Tests.Story;

[Collection("game")]
public sealed class StoryInGameTests : IDisposable
{
    private readonly GameHouse _house = new();

    public void Dispose() => _house.Dispose();

    [Fact]
    public void The_first_scenes_play_at_their_moments_and_once()
    {
        _house.Start();
        Assert.Equal("prologue", Playing);
        _house.Host.Tap("SkipButton");
        Assert.Null(Playing);
        _house.Play();
        Assert.Equal("opening_001", Playing);
        _house.Host.Tap("SkipButton");
        _house.Quit();

        _house.Start().Play();
        Assert.Null(Playing);
        Assert.Empty(_house.Errors);
    }

    [Fact]
    public void Every_scene_can_be_played_and_a_faulty_one_is_left_out()
    {
        _house.Start();
        _house.Host.Tap("SkipButton");
        var (folder, stories, manager) = (_house.Get<ICorvanePlayerEventsService>().PlotPointsPath, _house.Get<IPlotPointDataProvider>(), _house.Get<IPlotPointManager>());
        manager.QueueSequence(new PlotPointSequenceData("broken", "no such frame"));
        Assert.Single(_house.Errors);
        Assert.False(manager.hasQueuedSequences);

        foreach (var id in Directory.GetFiles(folder).Select(Path.GetFileNameWithoutExtension).Where(CorvanePlotPointDataProvider.Has!))
        {
            manager.QueueSequence(stories.GetData<IPlotPointSequenceData>(id!)!);
            Assert.Equal(id, Playing);
            for (var frames = 0; Playing == id; frames++)
            {
                _house.Host.Tap("ContinueButton");
                Assert.True(frames < 100, $"{id} does not end");
            }
        }
        Assert.Single(_house.Errors);
    }

    private string? Playing => _house.Get<IPlotPointController>() is { isPlaying: true } screen ? screen.sequence!.id : null;
}
