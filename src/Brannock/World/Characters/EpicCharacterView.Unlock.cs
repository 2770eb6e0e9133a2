/*
 * Plays the arrival of a figure as a timed sequence. PlayUnlockAnimation hands ShowRewardFeedback
 * to the Spotlight, and ResetLayer puts overlay, layer, lift and opacity back at the end.
 * SetSprite has to run first, as it fills m_avatar and m_figure. The waits are divided by speed,
 * which must be above zero: at speed 1 they add up to 0.1 + 1.5 + 1.5 + 0.45 = 3.55 seconds, at
 * speed 2 to 1.775.
 */
using System.Collections;
using Brannock.Ui;

namespace Brannock.World;

// The arrival at the harbour. Times are seconds at speed 1.
public sealed partial class EpicCharacterView
{
    private const string NEW_CHARACTER_UNLOCKED_KEY = "floating_text.new_reward_unlocked";
    private const float CAMERA_OFFSET = 0.1f;
    private const float HIDDEN_SECONDS = 0.1f, FADE_SECONDS = 1.5f, STAY_SECONDS = 1.5f, RETURN_SECONDS = 0.45f;

    private HeroLift m_lift = null!;
    private SwitchComponentLayer m_layer = null!;
    private string m_unlockSound = "";

    [Inject] private TamselCamera m_tamselCamera = null!;
    [Inject] private SignalBus m_signalBus = null!;
    [Inject] private Spotlight m_spotlight = null!;
    [Inject] private AudioManager m_audioManager = null!;

    private Figure? m_figure;
    /// <summary>
    /// True while an overlay is still to be hidden. The sequence and ResetLayer both call
    /// HideOverlay, and this lets the signal go out once for each show.
    /// </summary>
    private bool m_isOverlayShown;

    private CanvasGroup Opacity => m_avatar.Node.GetOrAdd<CanvasGroup>();

    /// <summary>Goes to the figure and fades it in over the darkened town. Without a figure it completes at once.</summary>
    public void PlayUnlockAnimation(Action? onComplete, float speed)
    {
        if (m_avatar.Sprite is null && m_figure is null)
        {
            onComplete?.Invoke();
            return;
        }
        m_spotlight.Play(ShowRewardFeedback(speed), onEnd: () =>
        {
            // The caller's feedback queue waits for onComplete, so it is called even if the
            // clean-up throws.
            try
            {
                ResetLayer(speed);
            }
            finally
            {
                onComplete?.Invoke();
            }
        });
    }

    private IEnumerator ShowRewardFeedback(float speed)
    {
        // Hidden first, so that the camera sets off and the town darkens before the figure is
        // seen.
        Opacity.Alpha = 0;
        m_tamselCamera.MoveToObject(Node, CAMERA_OFFSET, speed);
        m_layer.SwitchLayerInChildren(Spotlight.LAYER);
        m_isOverlayShown = true;
        m_signalBus.Fire(new SpriteOverlay.ShowSignal(1 / speed));
        m_lift.Raise(speed);
        yield return Wait.Seconds(HIDDEN_SECONDS / speed);

        Tween.Fade(Opacity, 1, FADE_SECONDS / speed).With(Ease.InExpo);
        yield return Wait.Seconds(FADE_SECONDS / speed);

        m_figure?.Play("wave", then: "neutral");
        m_audioManager.PostEvent(m_unlockSound);
        ShowFloatingTextFeedback(speed);
        yield return Wait.Seconds(STAY_SECONDS / speed);

        HideOverlay(speed);
        m_lift.Lower(speed);
        yield return Wait.Seconds(RETURN_SECONDS / speed);
    }

    private void ShowFloatingTextFeedback(float speed) =>
        m_floatingText.Create(new FloatingData(m_i18N.Get(NEW_CHARACTER_UNLOCKED_KEY), speed: speed));

    private void HideOverlay(float speed)
    {
        if (m_isOverlayShown) m_signalBus.Fire(new SpriteOverlay.HideSignal(1 / speed));
        m_isOverlayShown = false;
    }

    private void ResetLayer(float speed)
    {
        HideOverlay(speed);
        m_layer.RevertLayerInChildren();
        m_lift.Drop();
        // The fade is stopped before the opacity is set, or a tween still running could overwrite
        // it.
        Loop.Use<Tweens>().Kill(Opacity);
        Opacity.Alpha = 1;
    }
}
