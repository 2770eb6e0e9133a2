using Brannock.Content;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>
/// The game's story screen. A scene over the town ends with the actors sliding out, any other with a fade; one that is skipped
/// or closes with an action ends at once.
/// </summary>
public class PPController : PlotPointController
{
    /// <summary>The town itself is what one sees behind the story.</summary>
    public const string IN_GAME = "in_game";
    public const float FADE_SECONDS = 0.4f;
    private const float SLIDE_SECONDS = 0.35f;
    /// <summary>A tap that was meant for the town must not take a scene's first sentence away.</summary>
    private const float DEAF_SECONDS = 0.4f;
    /// <summary>The terrace's sun, and above what height there are only clouds and their bubbles; units of a screen of 9:16.</summary>
    private const float SUN_HEIGHT = 1470, SKY_HEIGHT = 1300;

    private Button m_skipButton = null!;
    private Button m_blocker = null!;
    private CanvasGroup m_controls = null!;
    private CanvasGroup m_sceneryGroup = null!;
    private CanvasGroup m_canvasGroup = null!;
    private PPPlaybackPanel m_playbackPanel = null!;

    [Inject(Optional = true)] private AssetService? m_assetService = null;
    [Inject(Optional = true)] private OverlayController? m_overlay = null;
    [Inject(Optional = true)] private PlotPointDebugMode? m_debugMode = null;
    [Inject(Optional = true)] private IPreferences? m_preferences = null;
    [Inject(Optional = true)] private Lazy<IMementoController>? m_mementoController = null;

    private bool m_isEnding;
    private double m_deafUntil;

    /// <summary>Where the story hands over to the tickling. Without one it goes on at once.</summary>
    [Inject(Optional = true)] public IBossFight? BossFight { get; set; }
    /// <summary>For what a scene shows over the town.</summary>
    [Inject(Optional = true)] public ScreenManager? Screens { get; set; }
    public IEventManager EventManager => _eventManager;
    public PPPlaybackPanel PlaybackPanel => m_playbackPanel;
    public bool IsReplay => m_mementoController?.Value.IsPlaying == true;
    public bool IsDebugMode => m_debugMode is { IsPlotPointDebugMode: true };

    public string SceneryId =>
        _frames.ElementAtOrDefault(_currentFrameIndex) is PlotPointFrameData { sceneryPrefab: var path }
            ? path[(path.LastIndexOf('/') + 1)..]
            : "";

    /// <summary>The player does something outside the story, which can't be moved on meanwhile.</summary>
    public bool IsBusy => _actionQueueActive && IsDoing(_currentFrameIndex);

    private bool IsLastFrame => _currentFrameIndex + 1 == frameCount;
    private bool TakesInput => _sequence is not null && !IsBusy && !m_isEnding;
    private bool ShowsPage => IsBusy && _actions[_currentFrameIndex][_currentActionIndex] is CorvaneInformationPlotPointAction;

    /// <summary>Goes on as the Continue button does.</summary>
    public void Continue() => HandleContinueButtonClick();

    /// <summary>Leaves out what is only told: the next thing to do or the end comes at once.</summary>
    public void Skip()
    {
        if (!TakesInput) return;
        for (var frame = _currentFrameIndex + 1; frame < frameCount; frame++)
        {
            if (!IsDoing(frame)) continue;
            SetFrameIndex(frame);
            return;
        }
        if (SceneryId != IN_GAME) m_overlay?.Reveal();
        EndSequence();
    }

    public override void SetSequence(IPlotPointSequenceData sequence, int frameIndex)
    {
        CancelEnding();
        m_deafUntil = Time.RealNow + DEAF_SECONDS;
        base.SetSequence(sequence, frameIndex);
    }

    /// <summary>After the last frame there is only the town.</summary>
    public override void SetFrameIndex(int index)
    {
        if (index > 0 && index == frameCount) EndByItself();
        else base.SetFrameIndex(index);
    }

    /// <summary>For a scene that somebody else has ended while its actors were leaving.</summary>
    internal void CancelEnding()
    {
        Loop.Use<Tweens>().Kill(this);
        (m_isEnding, m_sceneryGroup.Alpha, m_controls.Alpha) = (false, 1, 1);
    }

    protected override void Awake()
    {
        base.Awake();
        m_skipButton.AddListener(Skip);
        m_blocker.AddListener(ContinueUnlessDeaf);
    }

    protected override void Update()
    {
        if (ContinueKeys.ArePressed(Loop) && !IsCovered()) ContinueUnlessDeaf();
        if (isPlaying && m_preferences?.Has(StoryPreferences.SKIP_KEY) == true) Skip();
    }

    protected override void LateUpdate()
    {
        // Only now, so that the scene is back in the frame in which what it had made room for goes
        (m_canvasGroup.Alpha, m_canvasGroup.BlocksInput) = IsBusy && !ShowsPage ? (0, false) : (1, true);
        m_controls.Node.SetActive(!m_playbackPanel.Node.ActiveSelf && !ShowsPage);
        PlaceClouds();
    }

    /// <summary>The backdrop grows with a tall window, and clouds rise with its sun; people stay near the buttons.</summary>
    private void PlaceClouds()
    {
        var rise = SUN_HEIGHT * (m_sceneryRoot.Rect!.Height / Cameras.DesignHeight - 1);
        foreach (var actor in m_actorRoot.Children)
            if (actor.Get<PlotPointBaseActor>()?.data is PlotPointBaseActorData { position.Y: > SKY_HEIGHT } data)
                actor.Position = actor.Position with { Y = data.position.Y + rise };
    }

    protected override Node CreateScenery(string template)
    {
        if (FindBackground(template) is { } background) return _resources.CreateLayout(background.Layout);
        var scenery = base.CreateScenery(template);
        if (scenery.Get<Picture>() is not { Sprite: { } sprite } picture) return scenery;
        picture.Enabled = false;
        scenery.Add(new Backdrop { Sprite = sprite });
        return scenery;
    }

    protected override void ExecuteNextAction(IPlotPointAction previousAction)
    {
        base.ExecuteNextAction(previousAction);
        if (isPlaying && !_actionQueueActive && IsLastFrame && IsDoing(_currentFrameIndex)) EndByItself();
    }

    protected override void HandleContinueButtonClick()
    {
        if (!TakesInput) return;
        if (IsLastFrame) BeginEnding();
        else base.HandleContinueButtonClick();
    }

    /// <summary>The template of one of the stories' own backgrounds; null for any other picture.</summary>
    private ObjectTemplate? FindBackground(string path) =>
        path.StartsWith(AssetService.PLOT_POINT_BACKGROUND_PATH, StringComparison.Ordinal)
            ? m_assetService?.GetPlotPointBackground(Path.GetFileName(path))
            : null;

    private void ContinueUnlessDeaf()
    {
        if (Time.RealNow >= m_deafUntil) Continue();
    }

    /// <summary>Something lies over the story, such as the loading screen.</summary>
    private bool IsCovered() => Loop.Use<Pointers>().HitTest(Loop.Use<Cameras>().Screen / 2)?.Node.IsBelow(Node) != true;

    /// <summary>The story has stepped aside for its last action, except in a replay, which leaves that out.</summary>
    private void EndByItself()
    {
        _actionQueueActive = false;
        if (IsReplay) BeginEnding();
        else EndSequence();
    }

    private void BeginEnding()
    {
        if (m_isEnding) return;
        m_isEnding = true;
        if (SceneryId == IN_GAME) SlideOut();
        else if (m_overlay is null) OnFadedIn();
        else m_overlay.DoFadeIn(FADE_SECONDS, OnFadedIn);
    }

    private void SlideOut()
    {
        var way = Loop.Use<Cameras>().Interface.Sight.Width / 2 + Cameras.DesignWidth / 4;
        foreach (var actor in m_actorRoot.Children.Where(static a => a.ActiveSelf))
        {
            var outside = actor.Position + new Vector2(actor.Position.X < 0 ? -way : way, 0);
            Tween.LocalMove(actor, outside, SLIDE_SECONDS).With(Ease.InQuad).For(this);
        }
        Tween.Fade(m_controls, 0, SLIDE_SECONDS).For(this);
        Tween.Fade(m_sceneryGroup, 0, SLIDE_SECONDS).With(Ease.InQuad).For(this).OnComplete(EndSequence);
    }

    private void OnFadedIn()
    {
        if (!m_isEnding) return;
        if (IsReplay) m_mementoController!.Value.PlayNextSequence();
        else EndSequence();
    }

    private bool IsDoing(int frame) =>
        _actions[frame].Any(static a => a is not (WaitPlotPointAction or PanPlotPointAction or NextFramePlotPointAction));
}
