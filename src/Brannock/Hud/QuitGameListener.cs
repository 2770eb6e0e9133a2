/*
 * Offers to quit the game when back is pressed and nothing else is going on, and passes changes of
 * the program's pause state on as a signal. Awake prepares the question and registers for back
 * presses; TakeBack then either asks and returns true or returns false to decline the press.
 * Hidden screens push m_lockedUntil forward, which blocks the question for a few frames.
 */
using Brannock.App;
using Brannock.Story;
using Brannock.Ui;
using Tivra.PlotPoint;

namespace Brannock.Hud;

/// <summary>Back, with nothing open, asks whether to leave. It also fires the signal of a pause.</summary>
public sealed class QuitGameListener : Component, IBackReceiver
{
    private const string QUIT_TITLE = "screen.generic.quit_game.title", QUIT_MESSAGE = "screen.generic.quit_game.description";
    private const string LEAVE_KEY = "button.exit", STAY_KEY = "button.stay";
    private const int LOCKED_FRAMES = 10;

    [Inject] private SignalBus m_signalBus = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private ITutorialManager m_tutorialManager = null!;
    [Inject] private IPlotPointController m_corvanePlotPointController = null!;
    [Inject] private ProgramState m_program = null!;
    [Inject] private Focus m_focus = null!;

    private GenericScreenData m_genericScreenData = null!;
    /// <summary>
    /// The last frame, inclusive, in which TakeBack still declines.
    /// </summary>
    private long m_lockedUntil;

    protected override void Awake()
    {
        m_genericScreenData = new(m_program.RequestQuit, static () => { }, QUIT_TITLE, QUIT_MESSAGE, LEAVE_KEY, STAY_KEY)
        { PrefersCancel = true };
        m_signalBus.Subscribe<OnScreenAfterHideSignal>(CheckLockForMenuScreens);
        m_program.PauseChanged += OnApplicationPause;
        // All others come later and are asked before
        m_focus.AddBackReceiver(this);
    }

    protected override void OnDestroy()
    {
        m_focus.RemoveBackReceiver(this);
        m_program.PauseChanged -= OnApplicationPause;
    }

    public bool TakeBack()
    {
        if (m_screenManager.AnyScreenShown || m_corvanePlotPointController.isPlaying
            || m_tutorialManager.ActiveTutorials.Count > 0 || Time.Frame <= m_lockedUntil)
            return false;
        m_screenManager.Ask(m_genericScreenData);
        return true;
    }

    /// <summary>
    /// A menu screen hidden in frame 100 locks through frame 110, so 111 is the first that can ask.
    /// Another kind of screen locks only its own frame, and Max keeps it from shortening a longer
    /// lock.
    /// </summary>
    private void CheckLockForMenuScreens(OnScreenAfterHideSignal signal) =>
        m_lockedUntil = Math.Max(m_lockedUntil, Time.Frame + (signal.Screen is IMenuScreen ? LOCKED_FRAMES : 0));

    private void OnApplicationPause(bool pauseStatus) => m_signalBus.Fire(new OnApplicationPauseSignal(pauseStatus));
}
