using Brannock.App;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>
/// The scenes of the main game that follow something the player has done. Each is noted in the frame in which it is earned, until it
/// has ended: whatever the game was closed before or during is told at the next start.
/// </summary>
public sealed class OwedScenes(
    IPrefsManager prefsManager, IPlotPointManager plotPointManager, IPlotPointDataProvider dataProvider, IEventManager eventManager,
    ContentIdentity contentIdentity, StartOverrides overrides) : IInitializable
{
    private const string KEY = "owed_scenes";

    private string[] Owed => prefsManager.Get(KEY)?.Split(',') ?? [];

    void IInitializable.Initialize()
    {
        eventManager.Subscribe<PlotPointSequenceEndedEvent>(ended => Forget(ended.sequenceData.id));
        if (contentIdentity.IsEvent || overrides.IsQuiet) return;
        foreach (var id in Owed)
            if (!plotPointManager.TryQueueSequence(dataProvider, id)) Forget(id);
    }

    /// <summary>For a scene that waits until other things were shown.</summary>
    public void Owe(string id)
    {
        if (!contentIdentity.IsEvent && !Owed.Contains(id) && dataProvider.FindSequence(id) is not null)
            prefsManager.Set(KEY, string.Join(',', Owed.Append(id)));
    }

    /// <summary>False when there is no such scene.</summary>
    public bool Tell(string id)
    {
        Owe(id);
        return contentIdentity.IsEvent || plotPointManager.TryQueueSequence(dataProvider, id);
    }

    private void Forget(string id)
    {
        if (!Owed.Contains(id)) return;
        string[] left = [.. Owed.Where(owed => owed != id)];
        prefsManager.Set(KEY, left.Length == 0 ? null : string.Join(',', left));
    }
}
