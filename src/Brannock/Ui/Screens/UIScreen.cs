/*
 * Runs a screen through its phases around virtual hooks, signals and one-time callbacks. Init must
 * come first, since it fetches the canvas, clip player and blocker that the other steps use. Show
 * leads through StartShow to FinishShow, Hide through StartHide to FinishHide. With a clip player,
 * Animate waits for the clip between the two halves; without one they follow at once. The phase
 * decides what a call may do.
 */
using System.Collections;
using Brannock.App;

namespace Brannock.Ui;

/// <summary>
/// The life of every dialog and feature screen: hidden → showing → shown → hiding → hidden. Showing a screen that is
/// there refreshes it; one that is hiding ignores a second hide, so that what hiding grants is granted once.
/// </summary>
public abstract class UIScreen<T> : Component, IUIScreen where T : class, IScreenController
{
    private enum Phase { Hidden, Showing, Shown, Hiding }

    protected bool m_destroyAfterHide;
    protected bool m_disableWorldCamera;
    protected bool m_instantiateOnGameInit;
    protected bool m_allowHideUsingEscape = true;
    private Subscriptions? m_whileShown;
    private SortingLayer m_originalSortingLayer;
    /// <summary>
    /// Set only by StartShow, FinishShow, StartHide and FinishHide; the public methods read it to
    /// choose their way.
    /// </summary>
    private Phase m_phase;
    private Routine? m_wait;
    private UIScreenBlocker? m_screenBlocker;

    [Inject] protected SignalBus SignalBus { get; set; } = null!;

    protected ClipPlayer? Animator { get; private set; }
    protected Action? OnAfterShowCallback { get; private set; }
    protected Action? OnAfterHideCallback { get; private set; }

    /// <summary>The arguments of this showing. Screens that need none are shown without.</summary>
    public T Controller { get; private set; } = null!;
    public Canvas Canvas { get; private set; } = null!;
    /// <summary>
    /// True while showing and hiding too, so a Show that comes during a hide refreshes and starts
    /// no second showing.
    /// </summary>
    public bool IsShown => m_phase != Phase.Hidden;
    public bool IsHiding => m_phase == Phase.Hiding;
    public bool DestroyAfterHide => m_destroyAfterHide;
    public bool DisableWorldCamera => m_disableWorldCamera;
    public bool InstantiateOnGameStart => m_instantiateOnGameInit;
    public virtual bool AllowHideUsingEscape => m_allowHideUsingEscape;

    protected virtual void OnInit() { }
    protected virtual void OnBeforeShow() { }
    protected virtual void OnAfterShow() { }
    protected virtual void OnRefresh() { }
    protected virtual void OnBeforeHide() { }
    protected virtual void OnAfterHide() { }
    protected virtual void OnBack() => Hide();

    public void Init()
    {
        Canvas = Node.GetOrAdd<Canvas>();
        Canvas.OverrideSorting = true;
        m_originalSortingLayer = Canvas.Layer;
        Animator = Get<ClipPlayer>();
        // Needs the canvas added above, because the blocker copies its layer and order. Without a
        // clip player there is no waiting time to cover, hence no blocker.
        if (Animator is not null) m_screenBlocker = UIScreenBlocker.Over(Node);
        OnInit();
        Node.SetActive(false);
    }

    public void Show(
        T? controller = null, Action? onAfterShowCallback = null, Action? onAfterHideCallback = null, string? sortingLayerName = null)
    {
        Controller = controller!;
        // Callbacks add up until the matching Finish step runs and clears them, so several callers
        // can wait for the same showing.
        OnAfterShowCallback += onAfterShowCallback;
        OnAfterHideCallback += onAfterHideCallback;
        if (!string.IsNullOrEmpty(sortingLayerName)) Canvas.Layer = SortingLayers.ByName(sortingLayerName);
        if (IsShown) Refresh();
        else StartShow();
    }

    public void Refresh()
    {
        OnRefresh();
        SignalBus.Fire(new OnScreenRefreshedSignal(this));
    }

    public void Hide()
    {
        // An opening cut short is completed first, so OnAfterShow and its callback still run
        // before the hide. If one of them has already hidden the screen, the phase is no longer
        // Shown and the next line does nothing.
        if (m_phase == Phase.Showing) Finish(FinishShow);
        if (m_phase == Phase.Shown) StartHide(immediate: false);
    }

    public void HideImmediate()
    {
        // A hide in progress is only brought to its end here; starting it again would fire the
        // before-hide signal and hook twice.
        if (m_phase == Phase.Hiding) Finish(FinishHide);
        else if (IsShown)
        {
            EndWait();
            StartHide(immediate: true);
        }
    }

    /// <summary>Like a tap it does nothing while the screen comes or goes.</summary>
    public void Back()
    {
        if (m_phase == Phase.Shown) OnBack();
    }

    public void UpdateSortingOrder(int order) => Canvas.Order = (short)order;

    /// <summary>Ends the subscription when the screen begins to hide, or is destroyed.</summary>
    protected void WhileShown(IDisposable subscription)
    {
        // One collection serves all showings and is tied to the node's destruction once; StartHide
        // disposes it.
        if (m_whileShown is null) m_whileShown = UntilDestroyed(new Subscriptions());
        m_whileShown.Add(subscription);
    }

    private void StartShow()
    {
        SignalBus.Fire(new OnScreenBeforeShowSignal(this));
        Guard(OnBeforeShow);
        m_phase = Phase.Showing;
        Node.SetActive(true);
        if (Animator is null) FinishShow();
        else m_wait = Coroutiner.DoCoroutine(Animate(nameof(Show), FinishShow));
    }

    private void FinishShow()
    {
        m_phase = Phase.Shown;
        Guard(OnAfterShow);
        SignalBus.Fire(new OnScreenAfterShowSignal(this));
        Guard(OnAfterShowCallback);
        OnAfterShowCallback = null;
    }

    private void StartHide(bool immediate)
    {
        m_phase = Phase.Hiding;
        SignalBus.Fire(new OnScreenBeforeHideSignal(this));
        Guard(OnBeforeHide);
        m_whileShown?.Dispose();
        if (Animator is null || immediate) FinishHide();
        else m_wait = Coroutiner.DoCoroutine(Animate(nameof(Hide), FinishHide));
    }

    private void FinishHide()
    {
        m_phase = Phase.Hidden;
        Node.SetActive(false);
        Guard(OnAfterHide);
        SignalBus.Fire(new OnScreenAfterHideSignal(this));
        Canvas.Layer = m_originalSortingLayer;
        // Taken out and cleared before it runs, so a callback that shows the screen again can
        // register a new one without losing it.
        var callback = OnAfterHideCallback;
        OnAfterHideCallback = null;
        Guard(callback);
        if (DestroyAfterHide) Node.Destroy();
    }

    /// <summary>A step that fails must not leave a screen that nobody can close.</summary>
    private void Guard(Action? step)
    {
        if (step is not null) Loop.Guard((Screen: this, Step: step), static s => s.Step());
    }

    /// <summary>Goes on when all screens are hidden for a moment.</summary>
    private IEnumerator Animate(string trigger, Action finish)
    {
        m_screenBlocker?.SetActive(true);
        Animator!.Trigger(trigger);
        // Playing time at the current speed: a clip of 0.5 seconds at speed 2 waits 0.25 seconds.
        yield return Wait.Seconds(Animator.Length / Animator.Speed);
        Finish(finish);
    }

    private void Finish(Action finish)
    {
        // Must precede the step: its callbacks may start the next animation, whose wait and
        // blocker would otherwise be cleared here.
        EndWait();
        finish();
    }

    private void EndWait()
    {
        m_wait?.Stop();
        m_wait = null;
        m_screenBlocker?.SetActive(false);
    }
}
