/*
 * SetSequence loads a sequence's frames and creates their actions; SetFrameIndex then puts up one
 * frame's scenery, pan and actors and, while playing, starts its first action. ExecuteAction and
 * ExecuteNextAction take turns through the completion callback until the frame's actions run out.
 * Moving forward skips unfinished actions, moving back or pausing resets started ones. Initialize
 * must come first, as it supplies the provider, the event manager and the actor prototypes. Actors
 * and sceneries are put to sleep and reused until Cleanup destroys them.
 */
namespace Tivra.PlotPoint;

/// <summary>The story screen: shows a frame, runs its actions one after another, and moves on when the player does.</summary>
public class PlotPointController : Component, IPlotPointController
{
    protected PlotPointControllerState _playState;
    protected IEngineEventListener? _engineEventListener;
    protected IPlotPointDataProvider _dataProvider = null!;
    protected IEventManager _eventManager = null!;
    protected IPlotPointSequenceData? _sequence;
    protected IPlotPointFrameData[] _frames = [];
    protected IPlotPointAction[][] _actions = [];
    /// <summary>
    /// True from the start of a frame's first action until its last one reports completion, or
    /// until the actions are skipped or reset. A click reads it to decide between finishing the
    /// frame and leaving it.
    /// </summary>
    protected bool _actionQueueActive;
    protected int _currentFrameIndex;
    protected int _currentActionIndex;
    protected bool _canPlayback;
    protected readonly PlotPointActorPool _actorPool = new();
    /// <summary>
    /// Sceneries by template name. They stay under the scenery root, at most one of them active.
    /// </summary>
    protected readonly Dictionary<string, Node> _sceneryPool = [];
    protected PlotPointImageActor m_imageActor = null!;
    protected PlotPointTextActor m_textActor = null!;
    protected PlotPointSpeechBubbleActor m_speechBubbleActor = null!;
    protected Node m_panContainer = null!;
    protected Node m_sceneryRoot = null!;
    protected Node m_actorRoot = null!;
    protected Button m_continueButton = null!;

    [Inject] protected IResources _resources = null!;

    public event OnSequenceSetDelegate? onSequenceSet;
    public event OnFrameSetDelegate? onFrameSet;

    public virtual IPlotPointSequenceData? sequence => _sequence;
    public virtual IPlotPointFrameData[] frames => _frames;
    public virtual IPlotPointAction[][] actions => _actions;
    public virtual int currentFrameIndex => _currentFrameIndex;
    public virtual int currentActionIndex => _currentActionIndex;
    public virtual int frameCount => _frames.Length;
    public virtual bool isPaused => _playState == PlotPointControllerState.Paused;
    public virtual bool canPlay => _canPlayback;
    public virtual bool isPlaying => _playState == PlotPointControllerState.Playing;
    public virtual Node panContainer => m_panContainer;

    /// <summary>
    /// Empty when no sequence is loaded or the frame has no actions, so Play before SetSequence
    /// runs nothing.
    /// </summary>
    private IPlotPointAction[] currentActions => _actions.ElementAtOrDefault(_currentFrameIndex) ?? [];

    protected override void Awake() => m_continueButton.AddListener(HandleContinueButtonClick);

    public virtual void Initialize(IEngineEventListener engineEventListener, IPlotPointDataProvider dataProvider, IEventManager eventManager)
    {
        _engineEventListener = engineEventListener;
        _dataProvider = dataProvider;
        _eventManager = eventManager;
        _eventManager.Subscribe<PlotPointSetPlaybackAvailabilityEvent>(OnPlaybackAvailabilitySet);
        // The nodes of the three template actors become the prototypes that actor data clones.
        // This has to happen before the first frame is shown, or CreateActor throws.
        PlotPointImageActorData.prototype = m_imageActor.Node;
        PlotPointTextActorData.prototype = m_textActor.Node;
        PlotPointSpeechBubbleActorData.prototype = m_speechBubbleActor.Node;
        EnablePlayback();
    }

    public virtual void Cleanup()
    {
        _eventManager.Unsubscribe<PlotPointSetPlaybackAvailabilityEvent>(OnPlaybackAvailabilitySet);
        // Set directly instead of through Pause, so no action is reset on the way out; the actions
        // are dropped just below.
        _playState = PlotPointControllerState.Paused;
        _sequence = null;
        _frames = [];
        _actions = [];
        _actionQueueActive = false;
        _currentFrameIndex = _currentActionIndex = 0;
        m_sceneryRoot.DestroyChildren();
        m_actorRoot.DestroyChildren();
        _actorPool.Clear();
        _sceneryPool.Clear();
    }

    public virtual void SetSequence(IPlotPointSequenceData sequence, int frameIndex)
    {
        // The old scene is wound back while its actions are still loaded. The index returns to 0
        // so that the skipping in SetFrameIndex counts from the new sequence's start: opening at
        // frame 2 skips the actions of frames 0 and 1.
        if (_sequence is not null)
        {
            ReleaseActors();
            ResetActions(0);
            _currentFrameIndex = 0;
        }
        _sequence = sequence;
        LoadFrames(sequence);
        LoadActions(_frames);
        // Listeners find the new frames and actions loaded, but no frame shown yet. The started
        // event goes out later, after the first frame is up.
        onSequenceSet?.Invoke(sequence);
        SetFrameIndex(frameIndex);
        Dispatch<PlotPointSequenceStartedEvent>();
    }

    /// <summary>A next-frame action in the last frame leaves that frame on the screen.</summary>
    public virtual void SetFrameIndex(int index)
    {
        // With three frames the last index is 2, and a next-frame action there asks for 3. That
        // one request is ignored while the queue is active; any other index out of range throws.
        if (index == frameCount && _actionQueueActive && currentActions.ElementAtOrDefault(_currentActionIndex) is NextFramePlotPointAction)
        {
            return;
        }
        if (index < 0 || index >= _frames.Length)
        {
            throw new ArgumentOutOfRangeException(nameof(index), "Attempted to set Plot Point frame index out of bounds");
        }
        if (index != _currentFrameIndex)
        {
            if (index > _currentFrameIndex)
            {
                SkipActions(index);
            }
            else
            {
                ResetActions(index);
            }
            // Sent before the index changes and before the new frame is shown, so a listener that
            // reads currentFrameIndex gets the frame being left.
            Dispatch<PlotPointSequenceProgressEvent>();
        }
        // Must follow the skipping or resetting, which both count from the frame being left.
        _currentFrameIndex = index;
        // The interface has no scenery or pan position, so frames of another class fail on this
        // cast.
        var frame = (PlotPointFrameData)_frames[index];
        SetScenery(frame.sceneryPrefab);
        SetPanPosition(frame.panPosition);
        SetActors(frame.actors);
        onFrameSet?.Invoke(index);
        if (isPlaying)
        {
            ExecuteAction(0);
        }
    }

    protected virtual void LoadFrames(IPlotPointSequenceData newSequence) =>
        _frames = _dataProvider.GetData<IPlotPointFrameData>(newSequence.frameIds)!;

    /// <summary>
    /// Creates the actions of all frames up front, so that _actions[i] belongs to _frames[i] and
    /// frames never visited can still be skipped.
    /// </summary>
    protected virtual void LoadActions(IPlotPointFrameData[] newFrames) => _actions = Array.ConvertAll(newFrames,
        frame => Array.ConvertAll(_dataProvider.GetData<IPlotPointActionData>(frame.actionIds), action => action!.CreateAction(this, _engineEventListener)));

    private void Dispatch<T>() where T : PlotPointSequenceEvent
    {
        var gameEvent = _eventManager.Get<T>();
        gameEvent.sequenceData = _sequence!;
        _eventManager.Dispatch(gameEvent);
    }

    protected virtual void OnPlaybackAvailabilitySet(PlotPointSetPlaybackAvailabilityEvent gameEvent)
    {
        if (gameEvent.canPlay)
        {
            EnablePlayback();
        }
        else
        {
            DisablePlayback();
        }
    }

    protected virtual void EnablePlayback() => SetPlayback(true);

    protected virtual void DisablePlayback() => SetPlayback(false);

    /// <summary>What plays already goes on.</summary>
    private void SetPlayback(bool allowed)
    {
        _canPlayback = allowed;
        // Goes out even when the value is the same as before.
        var changed = _eventManager.Get<PlotPointPlaybackAvailabilityChangedEvent>();
        changed.canPlay = allowed;
        _eventManager.Dispatch(changed);
    }

    public virtual void Play()
    {
        if (_canPlayback)
        {
            SetState(PlotPointControllerState.Playing);
        }
        else
        {
            TivraLog.LogWarning("Could not change to \"Play\" state. A PlotPointSetPlaybackAvailabilityEvent must be dispatched to enable playback.");
        }
    }

    public virtual void Pause() => SetState(PlotPointControllerState.Paused);

    protected void SetState(PlotPointControllerState state)
    {
        // Without this a second Play would start the frame's actions again from the first.
        if (_playState == state)
        {
            return;
        }
        _playState = state;
        if (isPlaying)
        {
            ExecuteAction(0);
        }
        else
        {
            // Pausing rewinds rather than halts: the present frame's actions are reset, and the
            // next Play begins with action 0.
            ResetActions(_currentFrameIndex);
        }
    }

    /// <summary>From the present frame back to the given one, the last action first.</summary>
    protected virtual void ResetActions(int frameIndex)
    {
        // Both ends are included: going from frame 3 to 1 resets 3, 2 and 1. With no actions
        // loaded the start is -1 and the loop doesn't run.
        for (var frame = Math.Min(_currentFrameIndex, _actions.Length - 1); frame >= frameIndex; frame--)
        {
            // Pending actions are left out, as they have not started.
            foreach (var action in _actions[frame].Reverse().Where(action => action.state != PlotPointActionState.Pending))
            {
                action.Reset();
            }
        }
        _actionQueueActive = false;
    }

    /// <summary>From the present frame up to the given one, which keeps its own.</summary>
    protected virtual void SkipActions(int frameIndex)
    {
        // The target frame is excluded: going from 0 to 2 skips the actions of 0 and 1, while
        // those of 2 are left to run.
        for (var frame = _currentFrameIndex; frame < frameIndex; frame++)
        {
            SkipFrom(_actions[frame], 0);
        }
        _actionQueueActive = false;
    }

    private static void SkipFrom(IPlotPointAction[] actions, int first)
    {
        foreach (var action in actions.Skip(first).Where(action => action.state != PlotPointActionState.Complete))
        {
            action.Skip();
        }
    }

    protected virtual void ExecuteAction(int actionIndex)
    {
        _currentActionIndex = actionIndex;
        if (currentActions.Length == 0)
        {
            return;
        }
        // Set before Execute, because an action may finish at once and call back from within it.
        // If it were set afterwards, it would turn true again after the last action had cleared
        // it.
        _actionQueueActive = true;
        currentActions[actionIndex].Execute(ExecuteNextAction);
    }

    protected virtual void ExecuteNextAction(IPlotPointAction previousAction)
    {
        // Nothing runs after a next-frame action, and the queue flag is left alone: SetFrameIndex
        // needs it to recognise such an action in the last frame.
        if (previousAction is NextFramePlotPointAction)
        {
            return;
        }
        if (_currentActionIndex + 1 < currentActions.Length)
        {
            ExecuteAction(_currentActionIndex + 1);
        }
        else
        {
            _actionQueueActive = false;
        }
    }

    protected virtual void ReleaseActors()
    {
        // Sleeping children are in the pool already and would be added twice. The array is
        // complete before Clear starts to change which children are active.
        foreach (var actor in m_actorRoot.Children.Where(child => child.ActiveSelf).Select(child => child.Get<IPlotPointActor>()).OfType<IPlotPointActor>().ToArray())
        {
            actor.Clear();
            _actorPool.AddActor(actor);
        }
    }

    protected virtual void SetActors(IPlotPointActorData[] actors)
    {
        // Releasing first lets the frame before supply actors for this one; an unchanged image,
        // for instance, can go back up on the same node.
        ReleaseActors();
        foreach (var data in actors)
        {
            if (_actorPool.GetActor(data) is { } reused)
            {
                reused.Set(data);
            }
            else
            {
                data.CreateActor(m_actorRoot);
            }
        }
    }

    protected virtual void SetScenery(string template)
    {
        if (template.Length > 0 && !_sceneryPool.ContainsKey(template))
        {
            _sceneryPool.Add(template, m_sceneryRoot.AddChild(CreateScenery(template)));
        }
        // An empty template matches no name, so every scenery is hidden.
        foreach (var (name, scenery) in _sceneryPool)
        {
            scenery.SetActive(name == template);
        }
    }

    /// <summary>A layout, or else a picture that fills the screen.</summary>
    protected virtual Node CreateScenery(string template)
    {
        if (_resources.HasLayout(template))
        {
            return _resources.CreateLayout(template);
        }
        var scenery = new Node(template) { Rect = new LayoutRect().Fill() };
        // Without a sprite the node stays empty, yet it is pooled under its name like the others,
        // so the lookup isn't repeated.
        if (_resources.FindSprite(template) is { } sprite)
        {
            scenery.Add(new Picture { Sprite = sprite });
        }
        return scenery;
    }

    protected virtual void SetPanPosition(Vector2 position) => m_panContainer.Position = position;

    /// <summary>Whoever drives the story decides what comes next.</summary>
    protected void EndSequence() => Dispatch<PlotPointSequenceEndedEvent>();

    /// <summary>
    /// Acts whether playing or paused. In the last frame, index 3 of 4, it ends the sequence at
    /// once, even with actions still running.
    /// </summary>
    protected virtual void HandleContinueButtonClick()
    {
        if (_sequence is null)
        {
            return;
        }
        if (frameCount == _currentFrameIndex + 1)
        {
            // Sends an event and no more: frame and actors stay up until SetSequence or Cleanup.
            EndSequence();
            return;
        }
        if (_actionQueueActive)
        {
            // Starts with the running action. The click finishes this frame's actions and stays,
            // so it takes a second one to move on, unless the last action is a next-frame one.
            SkipFrom(currentActions, _currentActionIndex);
            _actionQueueActive = false;
            // The queue becomes active only for a frame with actions, so there is a last one to
            // look at.
            if (currentActions[^1] is not NextFramePlotPointAction)
            {
                return;
            }
        }
        SetFrameIndex(_currentFrameIndex + 1);
    }
}
