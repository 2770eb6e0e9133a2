using Brannock.App;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>
/// Plays the queued scenes over the town, one after another. A scene that fails is reported and left out; a dialog that
/// comes while one plays is answered first, and what a scene covers does not hear the Back key.
/// </summary>
public sealed class PPMain(
    IResources resources, IEngineEventListener engineEventListener, IEventManager eventManager, IPlotPointDataProvider dataProvider,
    IPlotPointManager manager, SignalBus signalBus, Focus focus, OverlayController overlay, PlotPointDebugMode debugMode)
    : IGameScenePart, IInitializable, IBackReceiver, IDisposable
{
    private readonly HashSet<IUIScreen> m_screensInFront = [];
    private bool m_isInterrupted;

    public PPController Controller { get; } = resources.CreateLayout("screens/story").Need<PPController>();

    void IGameScenePart.Build(GameRoots roots)
    {
        Controller.Node.SetActive(false);
        roots.Screens.AddChild(Controller.Node);
        roots.Effects.AddChild(overlay.Node);
    }

    /// <summary>The stage has begun before there was a screen: its first scene may wait already.</summary>
    void IInitializable.Initialize()
    {
        Controller.Initialize(engineEventListener, dataProvider, eventManager);
        eventManager.Subscribe<PlotPointSequenceQueuedEvent>(_ => PlayNext());
        eventManager.Subscribe<PlotPointSequenceEndedEvent>(_ => OnSequenceEnded());
        eventManager.Subscribe<PlotPointPlaybackAvailabilityChangedEvent>(OnAvailabilityChanged);
        signalBus.Subscribe<OnScreenBeforeShowSignal>(OnScreenBeforeShow);
        signalBus.Subscribe<OnScreenAfterHideSignal>(OnScreenAfterHide);
        focus.AddBackReceiver(this);
        PlayNext();
    }

    void IDisposable.Dispose()
    {
        focus.RemoveBackReceiver(this);
        // The town may end during a tester's scene; left on, the debug mode would hold for the next real scene
        debugMode.SetPlotPointDebugMode(false);
    }

    /// <summary>A scene takes the key and does nothing, except that a replay can be left.</summary>
    bool IBackReceiver.TakeBack()
    {
        if (!Controller.Node.ActiveSelf || Controller.IsBusy) return false;
        if (Controller.PlaybackPanel is { Node.ActiveSelf: true } panel) panel.ExitButton.Click();
        return true;
    }

    private void PlayNext()
    {
        while (Controller is { canPlay: true, isPlaying: false } && !m_isInterrupted && manager.GetNextSequence() is { } next)
            try
            {
                Controller.Node.SetActive(true);
                (manager as PPManager)?.IsRehearsal = Controller.IsReplay || Controller.IsDebugMode;
                Controller.SetSequence(next, 0);
                Controller.Play();
                Show();
            }
            catch (Exception fault)
            {
                Log.Error($"The scene \"{next.id}\" can't be played", fault);
                (manager as PPManager)?.Drop(next);
                Stop();
            }
    }

    private void Stop()
    {
        Controller.Pause();
        Controller.Node.SetActive(false);
    }

    private void OnSequenceEnded()
    {
        m_isInterrupted = false;
        debugMode.SetPlotPointDebugMode(false);
        Controller.CancelEnding();
        Stop();
        PlayNext();
    }

    private void OnAvailabilityChanged(PlotPointPlaybackAvailabilityChangedEvent changed)
    {
        if (!changed.canPlay)
        {
            if (Controller.IsBusy) return;
            m_isInterrupted |= Controller.isPlaying;
            Stop();
        }
        else if (m_isInterrupted)
        {
            m_isInterrupted = false;
            Controller.Play();
            Show();
        }
        else PlayNext();
    }

    private void Show() => Controller.Node.SetActive(Controller.isPlaying && m_screensInFront.Count == 0);

    private void OnScreenBeforeShow(OnScreenBeforeShowSignal signal)
    {
        if (!Controller.isPlaying || signal.Screen.Canvas.Layer == SortingLayer.PlotPoint) return;
        m_screensInFront.Add(signal.Screen);
        Show();
    }

    private void OnScreenAfterHide(OnScreenAfterHideSignal signal)
    {
        if (m_screensInFront.Remove(signal.Screen)) Show();
    }
}
