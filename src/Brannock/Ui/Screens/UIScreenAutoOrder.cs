/*
 * Copies layer and raised order from the nearest screen above to this node's canvas, once in Start
 * and again after that screen has been shown.
 */
namespace Brannock.Ui;

/// <summary>Keeps a nested canvas one step above its screen, whatever order the screen gets.</summary>
public sealed class UIScreenAutoOrder : Component
{
    [Inject] private readonly SignalBus m_signalBus = null!;
    private IUIScreen? m_screen;

    /// <summary>How far above the screen.</summary>
    public int Order { get; set; } = 1;

    protected override void Start()
    {
        m_screen = Node.GetInParents<IUIScreen>();
        if (m_screen is null) return;
        UpdateSortingOrder(m_screen);
        UntilDestroyed(m_signalBus.Listen<OnScreenAfterShowSignal>(OnScreenAfterShow));
    }

    public void UpdateSortingOrder(IUIScreen screen)
    {
        if (Get<Canvas>() is not { } canvas) return;
        canvas.OverrideSorting = true;
        canvas.Layer = screen.Canvas.Layer;
        // A screen at order 20 with the default step of 1 puts this canvas at 21.
        canvas.Order = (short)(screen.Canvas.Order + Order);
    }

    private void OnScreenAfterShow(OnScreenAfterShowSignal signal)
    {
        // Compares classes, not instances.
        if (signal.Screen.GetType() == m_screen?.GetType()) UpdateSortingOrder(signal.Screen);
    }
}
