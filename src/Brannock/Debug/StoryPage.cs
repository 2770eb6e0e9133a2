/*
 * Plays the story sequences in an endless round on one story screen. Build reads the scene files
 * into a provider, connects screen and provider to a private event manager, and moves on whenever
 * that manager reports the end of a sequence.
 */
using Autofac;
using Brannock.LiveEvents;
using Brannock.Story;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Debug;

/// <summary>All scenes one after another, on a bus of their own, so that the town hears nothing of them.</summary>
public static class StoryPage
{
    /// <summary>
    /// PlotPointsPath must already name an existing folder, as GetFiles throws for a missing one.
    /// </summary>
    public static void Build(Node root, IResources resources)
    {
        var services = root.Scene!.Scope!;
        var pools = new EventPools();
        pools.AddPlotPointEvents();
        var events = new EventManager(pools);
        var scenes = Read(events, services.Resolve<ICorvanePlayerEventsService>().PlotPointsPath);
        var screen = root.AddChild(resources.CreateLayout("screens/story")).Need<PPController>();
        screen.Initialize(services.Resolve<IEngineEventListener>(), scenes, events);
        // Their ends would be announced on the town's bus
        (screen.BossFight, screen.Screens) = (null, null);
        screen.Play();
        var (all, next) = (scenes.GetAllData<IPlotPointSequenceData>(), 0);
        PlayNext();
        events.Subscribe<PlotPointSequenceEndedEvent>(_ => PlayNext());

        void PlayNext()
        {
            // The remainder wraps the index, so three sequences play as 0, 1, 2, 0; at least one
            // must exist. The handler stays subscribed, hence the check that the screen is alive.
            if (screen.IsAlive) screen.SetSequence(all[next++ % all.Length]!, 0);
        }
    }

    private static PlotPointDataProvider Read(IEventManager events, string folder)
    {
        var scenes = new PlotPointDataProvider(events);
        var files = new DirectoryInfo(folder).GetFiles("*.json")
            .Where(static f => f.Name != CorvanePlotPointDataProvider.APPROVED_ACTORS_FILE_NAME);
        // False sorts before true, so descending order puts prologue.json first. The ordinal
        // comparison keeps the rest in the same order under any culture.
        var prologueFirst = files.OrderByDescending(static f => f.Name == "prologue.json")
            .ThenBy(static f => f.Name, StringComparer.Ordinal);
        foreach (var file in prologueFirst) scenes.LoadDocument(File.ReadAllText(file.FullName));
        return scenes;
    }
}
