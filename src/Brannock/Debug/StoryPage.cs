using System.IO.Compression;
using Autofac;
using Brannock.Story;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Debug;

/// <summary>All scenes one after another, as they will be served to the players.</summary>
public static class StoryPage
{
    private const string FILE = "server/dev/plot_points.zip";

    public static void Build(Node root, IResources resources)
    {
        var game = root.Scene!.Scope!.Resolve<SmallGame>();
        var (events, scenes) = (game.Resolve<IEventManager>(), Read(game));
        var screen = root.AddChild(resources.CreateLayout("screens/story")).Need<PPController>();
        screen.Initialize(game.Resolve<IEngineEventListener>(), scenes, events);
        screen.Play();
        var (all, next) = (scenes.GetAllData<IPlotPointSequenceData>(), 0);
        PlayNext();
        events.Subscribe<PlotPointSequenceEndedEvent>(_ => PlayNext());

        void PlayNext()
        {
            if (screen.IsAlive) screen.SetSequence(all[next++ % all.Length]!, 0);
        }
    }

    private static PlotPointDataProvider Read(SmallGame game)
    {
        var scenes = new PlotPointDataProvider(game.Resolve<IEventManager>());
        using var archive = ZipFile.OpenRead(ContentFiles.Need(FILE));
        // The first scene of the game comes first
        foreach (var entry in archive.Entries.OrderByDescending(static e => e.Name == "prologue.json"))
        {
            if (entry.Name == "approved_actors.json") continue;
            using var reader = new StreamReader(entry.Open());
            scenes.LoadDocument(reader.ReadToEnd());
        }
        return scenes;
    }
}
