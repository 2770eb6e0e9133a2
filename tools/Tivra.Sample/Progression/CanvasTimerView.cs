/*
 * Connects a slider to the timer service, which reads the span from timerSubscription and reports
 * back through UpdateProgression and OnTimerEnded. Derived views set _timerService and
 * _timerSubscription before they subscribe.
 */
namespace Tivra.Tools.Common;

/// <summary>A view whose bar follows a timer of the framework.</summary>
public abstract class CanvasTimerView : CanvasView, ITimerListener
{
    protected ITimerService? _timerService;
    protected ITimerSubscription? _timerSubscription;
    private Slider m_timerSlider = null!;

    public virtual ITimerSubscription? timerSubscription => _timerSubscription;
    public virtual float progression => m_timerSlider.Value;

    public virtual void UpdateProgression(float progression) => m_timerSlider.Value = progression;

    /// <summary>
    /// Derived views also call this themselves to show an event as finished: it fills the bar and
    /// ends the subscription.
    /// </summary>
    public virtual void OnTimerEnded(long count)
    {
        UpdateProgression(1);
        EndTimer();
    }

    public override void Cleanup()
    {
        base.Cleanup();
        EndTimer();
    }

    /// <summary>
    /// Does nothing before a service is set. Derived views must keep _timerService until the base
    /// cleanup has run.
    /// </summary>
    protected void EndTimer() => _timerService?.Unsubscribe(this);

    /// <summary>A timer from the event's start to its scheduled end.</summary>
    protected static TimerSubscription SpanOf(IEventSettings settings) => new(
        settings.eventSettingsData.eventDurationInMilliseconds, settings.eventSettingsSavedData.timeStartedInMilliseconds, loop: false);
}
