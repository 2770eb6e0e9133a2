/*
 * Starts the floating reward on demand, with a flight that a tester can shape by three values.
 * Values left at 0 are filled in from the flyer, then all three are written to it and the
 * controller shows the reward.
 */
using Brannock.Offers;

namespace Brannock.Debug;

public sealed partial class DebugOptions
{
    [Option(FLOATING_REWARD)]
    public float HoverboardDuration { get; set; }

    [Option(FLOATING_REWARD)]
    public float HoverboardAmplitude { get; set; }

    [Option(FLOATING_REWARD)]
    public float HoverboardInterval { get; set; }

    /// <summary>Starts a flight with the three values; one that is 0 or less is first taken from the flyer.</summary>
    [Option(FLOATING_REWARD, Needs = typeof(FloatingRewardController))]
    public void ShowHoverboardReward()
    {
        // The pattern needs both the controller and its pointer, so a controller without a pointer
        // ends here as well.
        if (Find<FloatingRewardController>() is not { FloatingRewardPointer: { } flyer } controller)
        {
            Log.Info("FloatingRewardController is not in the scene!");
            return;
        }
        // Without this step an unset option would overwrite the flyer's own value with 0. The
        // value stays in the option, so later flights reuse it.
        if (HoverboardDuration <= 0)
        {
            HoverboardDuration = flyer.Duration;
            OnPropertyChanged(nameof(HoverboardDuration));
        }
        if (HoverboardInterval <= 0)
        {
            HoverboardInterval = flyer.Interval;
            OnPropertyChanged(nameof(HoverboardInterval));
        }
        if (HoverboardAmplitude <= 0)
        {
            HoverboardAmplitude = flyer.Amplitude;
            OnPropertyChanged(nameof(HoverboardAmplitude));
        }
        (flyer.Duration, flyer.Interval, flyer.Amplitude) = (HoverboardDuration, HoverboardInterval, HoverboardAmplitude);
        controller.ShowFloatingReward();
        HidePanel();
    }
}
