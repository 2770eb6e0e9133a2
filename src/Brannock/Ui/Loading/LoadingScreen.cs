/*
 * Keeps one overlay over the program while a scene or a group of operations loads.
 * ShowScreenAndLoadScene puts up the picture, and its routine starts the load once the fade in has
 * ended. The end of that routine leaves the screen up: ProcessAsyncOperationAndHideScreen is a
 * separate call that waits for a load, fades out and deactivates the node. Show can also be called
 * directly with a controller whose operation Update polls for progress. These paths share the
 * canvas group, the bar and the stored tweens and routines, so a new step first stops what would
 * work against it.
 */
using System.Collections;
using System.Globalization;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;

namespace Brannock.Ui;

/// <summary>
/// Covers every change of scene and outlives it. While it waits for a scene no input reaches anybody; the lock is the
/// screen's own and goes with it.
/// </summary>
public sealed class LoadingScreen : Component
{
    private const float FADE_IN = 0.3f, FADE_OUT = 0.5f, FILL = 0.4f;
    /// <summary>Those of a new scene that draw most of it for the first time: nobody sees that they take longer.</summary>
    public const int COVERED_FRAMES = 3;
    private const string STAGE_LABEL = "in_game_loading_label.png";

    private Node m_initialLoadingContent = null!;
    private Node m_inGameLoadingContent = null!;
    private Node m_eventInGameLoadingContent = null!;
    private Slider m_fillImage = null!;
    private Label m_text = null!;
    private Label m_progressText = null!;
    private Picture m_inGameBackground = null!;
    private Picture m_inGameLabelImage = null!;
    private Picture m_eventBackground = null!;
    private Node m_loadingBuildInformation = null!;

    [Inject] private ContentIdentity m_identity = null!;
    [Inject] private I18NBrannock m_i18n = null!;
    [Inject] private LoadingScreenController.Factory m_loadingScreenControllerFactory = null!;
    /// <summary>
    /// Lazy, so the manager is resolved only at the first change of pause that is reported from
    /// here.
    /// </summary>
    [Inject] private Lazy<IAnalyticsManager> m_analyticsManager = null!;
    [Inject] private Pointers m_pointers = null!;
    [Inject] private ProgramState m_program = null!;
    // These are the new scene's after each change
    [Inject] private SignalBus m_signalBus = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject(Optional = true)] private IContentResourcesManager? m_contentResourcesManager = null;

    private LoadingScreenController? m_controller;
    private CanvasGroup? m_canvasGroup;
    private Tween? m_fadeInTweener, m_fadeOutTweener, m_fillTweener;
    private Routine? m_loading, m_hiding;
    /// <summary>
    /// The value the bar is heading for, not the one it shows while the fill tween runs;
    /// SetProgress compares with it.
    /// </summary>
    private float m_progress;

    /// <summary>What it covers; the way into the next chapter keeps its picture to the end.</summary>
    public LoadingScreenStates State =>
        Node.ActiveSelf && m_controller is { } shown ? shown.Data.LoadingScreenState : LoadingScreenStates.Initial;

    /// <summary>
    /// Fetched on first use instead of in Awake, because Show already needs it before it activates
    /// the node.
    /// </summary>
    private CanvasGroup CanvasGroup => m_canvasGroup ??= Node.GetOrAdd<CanvasGroup>();

    public void Show(LoadingScreenController controller, bool hasProgress = false)
    {
        // A hiding routine left running would fade out and deactivate the screen that is being
        // shown now. Stopping it also drops its callback and its OnLoadingEndedSignal.
        m_hiding?.Stop();
        m_fadeOutTweener?.Kill();
        m_controller = controller;
        ShowLayout(controller.Data.LoadingScreenState);
        ActiveProgressBar(hasProgress);
        // Without an operation the pointers are locked as well; with one, only the canvas group
        // blocks input.
        LockInput(controller.LoadingOperation is null);
        // A screen that is showing already keeps its opacity
        if (!Node.ActiveSelf) CanvasGroup.Alpha = 0;
        Node.SetActive(true);
        // A screen that follows an operation appears at full opacity at once, unless a fade in is
        // still alive, which then finishes by itself.
        if (controller.LoadingOperation is null) FadeInScreen();
        else if (m_fadeInTweener is not { IsAlive: true }) CanvasGroup.Alpha = 1;
    }

    public void ShowScreenAndLoadScene(LoadingScreenStates screenState, string sceneName)
    {
        m_signalBus.Fire<OnLoadingStartedSignal>();
        // An earlier routine that still waits for its fade would otherwise go on to start its own
        // scene.
        m_loading?.Stop();
        // The data carries no operation, so Show fades in and locks the pointers, Update stays
        // idle, and only the LoadScene routine feeds the bar.
        Show(m_loadingScreenControllerFactory.Create(new(screenState)), hasProgress: true);
        m_loading = Run(LoadScene(sceneName));
    }

    /// <summary>Nothing happens while the screen is hidden; the callback isn't called either.</summary>
    public void ProcessAsyncOperationAndHideScreen(SceneLoad asyncOperation, Action? onComplete)
    {
        if (!Node.ActiveInTree) return;
        // A second call replaces the first, whose callback is then not called.
        m_hiding?.Stop();
        m_hiding = Run(WaitAndHide(asyncOperation, onComplete));
    }

    public void SetProgress(float progress, string displayMessage, bool animated)
    {
        // Set before the check below, so a new message appears even when the bar stays. At 0.6, an
        // animated 0.5 changes only the text, while an unanimated 0.1 takes the bar down to 0.1.
        m_text.Text = displayMessage;
        // A download that has the bar for itself begins anew, but the bar never falls
        if (animated && progress <= m_progress) return;
        m_progress = progress;
        m_fillTweener?.Kill();
        // Starts from the value now shown, so a bar caught halfway goes on from there without a
        // jump.
        if (animated) m_fillTweener = Tween.Float(() => m_fillImage.Value, Fill, progress, FILL).For(this);
        else Fill(progress);
    }

    public void ActiveProgressBar(bool value)
    {
        // The old tween must go first, or it would keep writing its values over the zero.
        m_fillTweener?.Kill();
        Fill(m_progress = 0);
        m_text.Text = "";
        m_fillImage.Node.SetActive(value);
        m_text.Node.SetActive(value);
    }

    public void FadeInScreen()
    {
        if (m_fadeInTweener is { IsPlaying: true }) return;
        m_fadeInTweener = Tween.Fade(CanvasGroup, 1, FADE_IN);
    }

    public void FadeOutScreen()
    {
        if (m_fadeOutTweener is { IsPlaying: true }) return;
        // Both tweens write the same opacity, so the fade in must end before the fade out starts
        // from 1.
        m_fadeInTweener?.Kill();
        CanvasGroup.Alpha = 1;
        CanvasGroup.BlocksInput = false;
        m_fadeOutTweener = Tween.Fade(CanvasGroup, 0, FADE_OUT);
    }

    protected override void Awake() => Loop.Use<Renderer>().Cover = CanvasGroup;

    protected override void OnEnable() => m_program.PauseChanged += OnApplicationPause;

    protected override void OnDisable()
    {
        m_program.PauseChanged -= OnApplicationPause;
        // However the node is hidden, the pointer lock goes with it.
        LockInput(false);
    }

    protected override void Update()
    {
        // Polled each frame. An unchanged progress is turned away by SetProgress, so it doesn't
        // restart the fill tween.
        if (m_controller?.LoadingOperation is { IsDone: false } operation)
            SetProgress(operation.Progress, operation.DisplayMessage, animated: true);
    }

    private void ShowLayout(LoadingScreenStates state)
    {
        // An event without a background leaves the sprite null. The check further down then falls
        // back to the initial content, though without the build information, which depends on the
        // state alone.
        if (state == LoadingScreenStates.Event && m_identity.CurrentEventContentId is { } content)
        {
            var background = m_contentResourcesManager?.GetContentResources(content)?.ContentResourcesData.loadingScreenBackground;
            m_eventBackground.Sprite = string.IsNullOrEmpty(background) ? null : m_assetService.GetInGameLoadingBackground(background);
        }
        else if (state == LoadingScreenStates.BetweenStages)
        {
            // If the asset service has no picture, the one already there stays.
            m_inGameBackground.Sprite = m_assetService.GetInGameLoadingBackground(null) ?? m_inGameBackground.Sprite;
            m_inGameLabelImage.Sprite = m_assetService.GetInGameLoadingSprite(STAGE_LABEL) ?? m_inGameLabelImage.Sprite;
        }
        var isEvent = state == LoadingScreenStates.Event && m_eventBackground.Sprite is not null;
        m_eventInGameLoadingContent.SetActive(isEvent);
        m_inGameLoadingContent.SetActive(state == LoadingScreenStates.BetweenStages);
        // Takes whatever the other two leave, so exactly one of the three contents is active.
        m_initialLoadingContent.SetActive(state != LoadingScreenStates.BetweenStages && !isEvent);
        m_loadingBuildInformation.SetActive(state == LoadingScreenStates.Initial);
    }

    /// <summary>Sets the bar and its percentage.</summary>
    private void Fill(float progress)
    {
        m_fillImage.Value = progress;
        // The cast cuts off instead of rounding: 0.996 shows 99, and 100 appears only when the
        // progress reaches 1.
        m_progressText.Text = string.Create(CultureInfo.InvariantCulture, $"Loading <size=+40>{(int)(progress * 100)}</size>%");
    }

    private void LockInput(bool locked)
    {
        // Released before locking, so repeated calls don't pile up locks of this screen.
        m_pointers.UnlockAll(this);
        if (locked) m_pointers.Lock(this);
        // Blocks even when the pointers are unlocked; whoever wants input to pass must clear it
        // after this call, as WaitAndHide does.
        CanvasGroup.BlocksInput = true;
    }

    private IEnumerator LoadScene(string sceneName)
    {
        while (m_fadeInTweener is { IsAlive: true }) yield return null;
        for (var load = SceneLoad.Start(sceneName); !load.IsDone;)
        {
            SetProgress(load.Progress, m_i18n.Get("loading_operation.load_game_scene"), animated: true);
            yield return null;
        }
    }

    private IEnumerator WaitAndHide(SceneLoad operation, Action? onComplete)
    {
        while (!operation.IsDone) yield return null;
        // Not animated, so the bar is full at once; the last message stays.
        SetProgress(1, m_text.Text, animated: false);
        LockInput(false);
        CanvasGroup.BlocksInput = false;
        // With three covered frames the flag is false, false, then true, and the fade begins one
        // frame after that.
        for (var frame = 1; frame <= COVERED_FRAMES; frame++)
        {
            // The loading has left much behind. Clearing it away later would hold up a frame that is seen.
            m_program.IsCleaningWanted = frame == COVERED_FRAMES;
            yield return null;
        }
        FadeOutScreen();
        while (m_fadeOutTweener is { IsAlive: true }) yield return null;
        m_signalBus.Fire<OnLoadingEndedSignal>();
        // Runs after the signal but while the node is still active, so State still tells what was
        // covered.
        onComplete?.Invoke();
        Node.SetActive(false);
    }

    private void OnApplicationPause(bool isPaused) => m_analyticsManager.Value.SendWexmoorSessionEvent(null, isPaused);
}
