/*
 * Plays the show or hide clip of an overlay when a signal asks for it, at a speed that makes the
 * fade last as long as the signal says.
 */
namespace Brannock.Ui;

/// <summary>Darkens the town below a celebration.</summary>
public sealed class SpriteOverlay : Component
{
    /// <param name="Time">Seconds of a fade that lasts one second at full speed.</param>
    public readonly record struct ShowSignal(float Time);

    /// <inheritdoc cref="ShowSignal"/>
    public readonly record struct HideSignal(float Time);

    private ClipPlayer m_animator = null!;

    [Inject] private SignalBus m_signalBus = null!;

    /// <summary>
    /// Needs a time above zero, as it divides by it: 0.5 gives speed 2, and the one-second fade
    /// takes half a second.
    /// </summary>
    public void SetBaseTime(float time) => m_animator.Speed = 1 / time;

    public void Show() => m_animator.Trigger("show");

    public void Hide() => m_animator.Trigger("hide");

    /// <summary>
    /// Paired with OnDisable, so a disabled overlay does not react and enabling it again does not
    /// subscribe it twice.
    /// </summary>
    protected override void OnEnable()
    {
        m_signalBus.Subscribe<ShowSignal>(OnShow);
        m_signalBus.Subscribe<HideSignal>(OnHide);
    }

    protected override void OnDisable()
    {
        m_signalBus.Unsubscribe<ShowSignal>(OnShow);
        m_signalBus.Unsubscribe<HideSignal>(OnHide);
    }

    private void OnShow(ShowSignal signal)
    {
        SetBaseTime(signal.Time);
        Show();
    }

    private void OnHide(HideSignal signal)
    {
        SetBaseTime(signal.Time);
        Hide();
    }
}
