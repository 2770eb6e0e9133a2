using System.Collections;
using Brannock.App;
using Brannock.Content;

namespace Brannock.Ui;

/// <summary>
/// Makes the button beside it wait: a wheel turns in place of its content, and once a second it asks its condition. It
/// completes when that holds or when the time is over; the caller asks the condition again to know which it was.
/// </summary>
public sealed class LoadingButton : Component
{
    private const string LOADING_WHEEL_STANDARD_ID = "loading_wheel.standard", DISABLED = "grey";
    private const float WHEEL_SHARE = 0.72f, STEP = 1;

    [Inject] private AssetService m_assetService = null!;

    private Node? m_loadingWheelRect;
    private Picture? m_imageButton;
    private float m_secondsToWait;
    private bool m_isWaitingTweenerRunning;
    private Tween? m_loadingWheelTweener;
    private Routine? m_waiting;

    public Sprite? BaseSprite { get; set; }
    public Sprite? DisabledSprite { get; set; }
    /// <summary>Seconds of a full turn of the wheel.</summary>
    public float RotateSpeed { get; set; } = 1;
    public Button Button => Node.Need<Button>();

    private IEnumerable<Node> Content => Node.Children.Where(c => c != m_loadingWheelRect);

    /// <param name="timeOut">Seconds; 0 waits for ever. It also counts for a wait that runs already.</param>
    /// <param name="failureToBeginTweener">Called when a wait runs already.</param>
    public void TryWaitingAnimation(
        Func<bool> functionCondition, float timeOut, Action? completeCallback, Action? failureToBeginTweener = null)
    {
        m_secondsToWait = timeOut;
        if (m_isWaitingTweenerRunning) failureToBeginTweener?.Invoke();
        else m_waiting = Coroutiner.DoCoroutine(WaitingTweenerCoroutiner(functionCondition, completeCallback));
    }

    /// <summary>Gives up waiting; nobody is called.</summary>
    public void ResetTweenerCoroutiner()
    {
        m_waiting?.Stop();
        ResetCoroutinerValues();
    }

    public void SetBase() => Show(isWaiting: false);

    public void SetDisabled() => Show(isWaiting: true);

    protected override void Awake()
    {
        m_imageButton = Get<Picture>();
        BaseSprite ??= m_imageButton?.Sprite;
        DisabledSprite ??= m_assetService.GetButtonSprite(DISABLED);
        var size = (Node.Rect?.Size.Y ?? 0) * WHEEL_SHARE;
        m_loadingWheelRect =
            Node.AddChild(new Node("LoadingWheel") { Rect = new LayoutRect().At(new(0.5f), Vector2.Zero, new(size)), ActiveSelf = false });
        m_loadingWheelRect.Add(new Picture { Sprite = m_assetService.GetLoadingWheelSprite(LOADING_WHEEL_STANDARD_ID) });
        if (!m_isWaitingTweenerRunning) return;
        SetDisabled();
        TurnWheel();
    }

    private void Show(bool isWaiting)
    {
        Button.DisabledColor = Color.White;
        Button.Interactable = !isWaiting;
        if (m_imageButton is not null) m_imageButton.Sprite = isWaiting ? DisabledSprite : BaseSprite;
        m_loadingWheelRect?.SetActive(isWaiting);
        foreach (var content in Content) content.SetActive(!isWaiting);
    }

    private IEnumerator WaitingTweenerCoroutiner(Func<bool> condition, Action? completeCallback)
    {
        if (condition is null)
        {
            Log.Error("LoadingButton.WaitingTweenerCoroutiner: The getter function cannot be null");
            yield break;
        }
        m_isWaitingTweenerRunning = true;
        if (condition())
        {
            ResetCoroutinerValues();
            completeCallback?.Invoke();
            yield break;
        }
        SetDisabled();
        TurnWheel();
        for (var start = Time.RealNow; m_secondsToWait <= 0 || Time.RealNow < start + m_secondsToWait;)
        {
            yield return Wait.RealSeconds(STEP);
            if (condition()) break;
        }
        completeCallback?.Invoke();
        ResetCoroutinerValues();
    }

    /// <summary>A button that has not awoken has no wheel yet.</summary>
    private void TurnWheel()
    {
        if (m_loadingWheelRect is null) return;
        m_loadingWheelRect.Angle = 0;
        m_loadingWheelTweener = Tween.Rotate(m_loadingWheelRect, -360, RotateSpeed).With(Ease.Linear).Loop();
    }

    private void ResetCoroutinerValues()
    {
        SetBase();
        m_isWaitingTweenerRunning = false;
        m_loadingWheelTweener?.Kill(complete: true);
    }
}
