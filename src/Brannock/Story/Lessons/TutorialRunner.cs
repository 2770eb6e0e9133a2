/*
 * Each tick plays the current tutorial's step, then counts how long the interface has been idle
 * and, after 0.3 seconds, looks for the next tutorial. StartNext takes an action from the
 * manager's table first, and searches m_waiting for a due tutorial only if that table is empty and
 * nothing runs. OnWorldCompleted fills m_waiting and sets the stage, without which nothing counts
 * as idle. Begin sets up what Stop takes down; finished and broken-off tutorials both leave
 * through Stop, which has the end announced by signal.
 */
using Autofac;
using Brannock.App;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>
/// Plays the tutorials of the town one at a time: the added ones first, then those of the data in their order. It ticks
/// before the framework does, so that a tutorial's end is saved in the same flush as the tap that has brought it.
/// </summary>
[RunOrder(-1)]
public sealed class TutorialRunner(
    TutorialManager manager, GameOptions options, StartOverrides overrides, ILifetimeScope scope, IResources resources,
    SignalBus signalBus, Loop loop, ScreenManager screenManager, FeedbackManager feedbackManager, LoadingScreen loadingScreen,
    IContent content, IPlotPointManager plotPointManager, IPlotPointController plotPointController)
    : IGameScenePart, IInitializable, ITickable, IDisposable
{
    public const float SECONDS_BETWEEN_LED_TUTORIALS = 180;
    private const float IDLE_SECONDS_TO_CHECK = 0.3f;

    private readonly List<Tutorial> m_waiting = [];
    private IEnumerator<TutorialStep>? m_steps;
    private TutorialStepPlayer? m_step;
    /// <summary>The stage that the town shows; null until the world is complete.</summary>
    private IStage? m_stage;
    private float m_idleFor;

    public TutorialPointer Pointer { get; } = resources.CreateLayout("parts/TutorialPointer").Need<TutorialPointer>();
    /// <summary>The tutorial that runs, led or soft.</summary>
    public Tutorial? Current { get; private set; }
    public bool IsEnabled => options.HasLessons && !overrides.IsQuiet;

    private bool IsTownHidden =>
        m_stage is null || m_stage != content.currentStage || loadingScreen.Node.ActiveSelf
        || plotPointManager.hasQueuedSequences || plotPointController.isPlaying;

    private bool IsIdle => !IsTownHidden && !screenManager.AnyScreenShown && !feedbackManager.IsPlaying && !loop.Use<Pointers>().IsLocked;

    /// <summary>Lets an injected tutorial without a record wait for its trigger, ahead of the others.</summary>
    public void Enqueue(Tutorial tutorial)
    {
        if (IsEnabled && !m_waiting.Exists(t => t.staticDataId == tutorial.staticDataId)) m_waiting.Insert(0, tutorial);
    }

    /// <summary>Starts an injected tutorial at once, unless another one runs.</summary>
    public void Begin(Tutorial tutorial)
    {
        if (!IsEnabled || Current is not null) return;
        Current = tutorial;
        if (tutorial.IsLed)
        {
            // A running led tutorial has its own entry, so HasActiveTutorial is true while it
            // plays. StartNext returns early for a led one, so this entry is not activated
            // meanwhile; Stop removes it.
            manager.ActiveTutorials[tutorial.staticDataId] = () => Begin(tutorial);
            screenManager.AllowHideUsingEscape = false;
        }
        m_steps = tutorial.Steps().GetEnumerator();
        Pointer.Open(tutorial.IsLed);
    }

    /// <summary>Completes the tutorial that runs.</summary>
    public void Skip() => Stop(isCompleted: true);

    void IGameScenePart.Build(GameRoots roots)
    {
        Pointer.Node.SetActive(false);
        roots.Effects.AddChild(Pointer.Node);
        Pointer.SkipTutorialButton.AddListener(Skip);
        Pointer.ShadeTapped += () => m_step?.OnShadeTapped();
    }

    void IInitializable.Initialize()
    {
        manager.Runner = this;
        signalBus.Subscribe<OnCreateWorldCompletedSignal>(OnWorldCompleted);
    }

    void IDisposable.Dispose()
    {
        // The manager outlives this runner, so the actions that may hold on to it are dropped too;
        // EndOfPause stays and holds for the next town.
        manager.Runner = null;
        manager.ActiveTutorials.Clear();
    }

    void ITickable.Tick()
    {
        if (Current is { } tutorial) PlayOrGiveUp(tutorial);
        m_idleFor = IsIdle ? m_idleFor + loop.Time.RealDelta : 0;
        if (m_idleFor >= IDLE_SECONDS_TO_CHECK) StartNext();
    }

    internal void StartNext()
    {
        // Restarting the count even when nothing starts keeps the ticks from testing the triggers
        // in every frame.
        m_idleFor = 0;
        if (!IsIdle || Current is { IsLed: true }) return;
        if (manager.HasActiveTutorial) ActivateAdded();
        else if (Current is null) BeginFirstDue();
    }

    private void OnWorldCompleted()
    {
        m_stage = content.currentStage;
        var tutorials = scope.Resolve<ILoaderService>().LoadAllEntitiesOfType<ITutorial, ITutorialData>();
        foreach (var tutorial in tutorials.OfType<Tutorial>().Where(t => IsEnabled && !t.IsCompleted))
        {
            Injector.Inject(tutorial, scope);
            if (tutorial.FitsContent) m_waiting.Add(tutorial);
        }
        StartNext();
    }

    private void ActivateAdded()
    {
        // Only a soft tutorial can be running here. Stop does not take it from m_waiting unless it
        // counts as completed, so it can come up again.
        Stop(isCompleted: false);
        var (id, activation) = manager.ActiveTutorials.First();
        // Removed before the call, since Begin enters a led tutorial under its id again; removed
        // afterwards, the running one would lose its entry.
        manager.ActiveTutorials.Remove(id);
        activation();
        // Somebody may wait for the end of a tutorial that has not begun
        if (Current is null) Announce(id, isCompleted: false);
    }

    private void BeginFirstDue()
    {
        // Backwards, because Finish removes the entry from the list. Tutorials whose deed is
        // already done are completed here without being shown.
        for (var i = m_waiting.Count - 1; i >= 0; i--)
            if (m_waiting[i].IsDeedDone) Finish(m_waiting[i]);
        var isPauseOver = loop.Time.RealNow >= manager.EndOfPause;
        foreach (var tutorial in m_waiting)
        {
            if (tutorial.WaitsForPause && !isPauseOver || !tutorial.IsDue) continue;
            Begin(tutorial);
            return;
        }
    }

    private void PlayOrGiveUp(Tutorial tutorial)
    {
        try
        {
            Play(tutorial);
        }
        catch (Exception fault)
        {
            Log.Error($"The tutorial \"{tutorial.staticDataId}\" has failed", fault);
            GiveUp(tutorial);
        }
    }

    private void Play(Tutorial tutorial)
    {
        if (tutorial.ShowsOnce && m_step is { HasShown: true } && !tutorial.IsCompleted) tutorial.Complete();
        // The deed is tested before interruptions, so a tap that does the deed and opens a foreign
        // screen still completes the tutorial. An inactive pointer counts as a skip.
        if (tutorial.IsDeedDone || !Pointer.Node.ActiveSelf) Stop(isCompleted: true);
        else if (IsInterrupted(tutorial)) Stop(isCompleted: false);
        else if (m_step is null or { IsOver: true }) NextStep(tutorial);
        else if (m_step.HasLostTarget)
        {
            Log.Warning($"The tutorial \"{tutorial.staticDataId}\" has lost its target");
            GiveUp(tutorial);
        }
        m_step?.Advance(loop.Time.RealDelta);
    }

    private bool IsInterrupted(Tutorial tutorial) =>
        IsTownHidden || !tutorial.IsLed && feedbackManager.IsPlaying
        || screenManager.GetLastScreen() is { } screen && !tutorial.Uses(screen);

    private void NextStep(Tutorial tutorial)
    {
        var hasEndedStep = m_step is not null;
        // Disposed before MoveNext, so the old step's OnEnd runs ahead of the tutorial's code
        // between the two steps.
        m_step?.Dispose();
        if (!m_steps!.MoveNext())
        {
            Stop(isCompleted: true);
            return;
        }
        m_step = new(m_steps.Current, tutorial.IsLed, Pointer, scope.Resolve<ITownCamera>());
        if (hasEndedStep) Announce(tutorial.staticDataId, isCompleted: false);
    }

    /// <summary>The tutorial is tried again when the town is next built.</summary>
    private void GiveUp(Tutorial tutorial)
    {
        // Left in the list, a tutorial that is still due could start again after the next 0.3 idle
        // seconds.
        m_waiting.Remove(tutorial);
        Stop(isCompleted: false);
    }

    private void Stop(bool isCompleted)
    {
        if (Current is not { } tutorial) return;
        // One that shows only once may have completed while running; broken off later, it still
        // counts as over.
        var isOver = isCompleted || tutorial.IsCompleted;
        // The fields are cleared before OnStopped and the signal, so a listener that calls Begin
        // finds nothing running and its new tutorial is not wiped out.
        m_step?.Dispose();
        (Current, m_steps, m_step) = (null, null, null);
        Pointer.Node.SetActive(false);
        if (tutorial.IsLed)
        {
            manager.ActiveTutorials.Remove(tutorial.staticDataId);
            screenManager.AllowHideUsingEscape = true;
            // Ended at real time 100, it holds back the next one that waits for the pause until
            // 280. A led tutorial that was broken off sets no pause.
            if (isOver) manager.EndOfPause = loop.Time.RealNow + SECONDS_BETWEEN_LED_TUTORIALS;
        }
        tutorial.OnStopped();
        if (isOver) Finish(tutorial);
        else Announce(tutorial.staticDataId, isCompleted: false);
    }

    private void Finish(Tutorial tutorial)
    {
        m_waiting.Remove(tutorial);
        // Keeps the amount from rising twice when Play has completed it already.
        if (!tutorial.IsCompleted) tutorial.Complete();
        Announce(tutorial.staticDataId, isCompleted: true);
    }

    private void Announce(string id, bool isCompleted) =>
        signalBus.Fire(new OnTutorialStepSignal(id, TutorialManager.LAST_TUTORIAL_OF_THE_GAME, isCompleted));
}
