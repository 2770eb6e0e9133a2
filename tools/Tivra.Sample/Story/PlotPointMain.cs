/*
 * Connects story events on the bus to the player. Loading a stage refills the registry from the
 * databases of that stage; afterwards a queued sequence, the end of one, or playback being allowed
 * again each lead to PlayPlotPoint, which decides whether the player may start. Init resolves the
 * services before it subscribes, and Terminate unsubscribes before it clears them.
 */
namespace Tivra.Tools.Common;

/// <summary>Loads the stories of each stage, and plays the queued ones one after another while no dialog is open.</summary>
public class PlotPointMain(
    IContext context, CanvasUI canvasUI, ISamplePanel[] panels, PlotPointController player, PlotPointDatabase[] databases)
    : CanvasMain(context, canvasUI, panels)
{
    /// <summary>
    /// Keeps each handler for its removal, which the lambdas below need since nothing else refers
    /// to them.
    /// </summary>
    private readonly Subscriptions _subscriptions = new();
    private IPlotPointManager _plotPointManager = null!;
    private IPlotPointDataProvider _plotPointDataProvider = null!;

    protected override void Init()
    {
        base.Init();
        _plotPointManager = dependencyContainer.Resolve<IPlotPointManager>();
        _plotPointDataProvider = dependencyContainer.Resolve<IPlotPointDataProvider>();
        player.Initialize(dependencyContainer.Resolve<IEngineEventListener>(), _plotPointDataProvider, eventManager);
        RegisterEventListeners();
    }

    protected override void Terminate()
    {
        UnregisterEventListeners();
        _plotPointDataProvider.Clear();
        _plotPointManager.Cleanup();
        base.Terminate();
    }

    protected override void LoadStage()
    {
        // The registry is filled before the base loads the stage, so stories are already known
        // when that work begins.
        RefreshPlotPointDatabase();
        base.LoadStage();
    }

    protected virtual void RegisterEventListeners()
    {
        _subscriptions.Add<PlotPointPlaybackAvailabilityChangedEvent>(eventManager, OnPlotPointPlaybackAvailabilityChanged);
        _subscriptions.Add<PlotPointSequenceQueuedEvent>(eventManager, queued => PlayPlotPoint(queued.sequenceData));
        _subscriptions.Add<PlotPointSequenceStartedEvent>(eventManager, _ => player.Node.SetActive(true));
        _subscriptions.Add<PlotPointSequenceEndedEvent>(eventManager, OnPlotPointSequenceEnded);
    }

    protected virtual void UnregisterEventListeners() => _subscriptions.Clear();

    protected virtual void RefreshPlotPointDatabase()
    {
        _plotPointDataProvider.Clear();
        foreach (var database in databases.Where(database => database.associatedStageId == _content!.currentStageId))
            database.Load(_plotPointDataProvider);
    }

    private void PlayPlotPoint(IPlotPointSequenceData? sequence)
    {
        // A sequence queued while another plays is passed over here. When the running one ends,
        // the manager is asked for the next.
        if (sequence is null || !player.canPlay || player.isPlaying) return;
        player.SetSequence(sequence, 0);
        player.Play();
    }

    private void OnPlotPointSequenceEnded(PlotPointSequenceEndedEvent gameEvent)
    {
        // Hiding has to come first: it pauses the player and switches its node off, which would
        // stop a sequence started just before. The started event switches the node on again.
        HidePlayer();
        PlayPlotPoint(_plotPointManager.GetNextSequence());
    }

    /// <summary>A sequence that was interrupted is not resumed.</summary>
    private void OnPlotPointPlaybackAvailabilityChanged(PlotPointPlaybackAvailabilityChangedEvent gameEvent)
    {
        if (gameEvent.canPlay) PlayPlotPoint(_plotPointManager.GetNextSequence());
        else HidePlayer();
    }

    private void HidePlayer()
    {
        player.Pause();
        player.Node.SetActive(false);
    }
}
