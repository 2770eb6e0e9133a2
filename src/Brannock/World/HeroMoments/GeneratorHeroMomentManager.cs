using System.Collections;
using Brannock.Story;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>Queues the celebrations of single businesses and plays each in the <see cref="Spotlight"/>.</summary>
public sealed class GeneratorHeroMomentManager(
    FeedbackManager feedbackManager, Spotlight spotlight, ScreenManager screenManager, ExplosionManager explosionManager,
    ITutorialManager tutorialManager, AudioManager audioManager)
{
    /// <param name="MultiplierValue">0 when no multiplier is shown.</param>
    /// <param name="CharacterId">The first card of the neighbour who takes part.</param>
    public readonly record struct HeroMomentDef(
        string Trigger, string MultiplierCategory, double MultiplierValue, GeneratorHeroMomentAnimationController Controller,
        string? CharacterId);

    public List<GeneratorHeroMomentAnimationController> HeroMomentControllers { get; } = [];
    public bool IsRunningAnimation { get; private set; }

    public void Enqueue(
        string trigger, string multiplierCategory, double multiplierValue, GeneratorHeroMomentAnimationController controller,
        string? characterId)
    {
        var moment = new HeroMomentDef(trigger, multiplierCategory, multiplierValue, controller, characterId);
        feedbackManager.DoFeedback(() =>
        {
            IsRunningAnimation = true;
            spotlight.Play(RunAnimation(moment), onEnd: () => Unlock(controller));
        });
    }

    public void CurrencyObtained(CurrencyObtainedEvent obtained)
    {
        foreach (var controller in HeroMomentControllers) controller.CurrencyObtained(obtained);
    }

    public void PlayHeroMomentSound(string soundEvent) => audioManager.PostEvent(soundEvent);

    private IEnumerator RunAnimation(HeroMomentDef moment)
    {
        // Whatever has caused the moment gets the rest of this frame to close
        if (screenManager.AnyScreenShown || explosionManager.IsExploding || tutorialManager.ActiveTutorials.Count > 0) yield return null;
        if (!moment.Controller.IsRunning) yield break;
        moment.Controller.HideAutomateButton();
        yield return moment.Controller.Play(moment.Trigger, moment.MultiplierCategory, moment.MultiplierValue, moment.CharacterId);
    }

    private void Unlock(GeneratorHeroMomentAnimationController controller)
    {
        try
        {
            controller.ResetLayers();
        }
        finally
        {
            // The next moment may begin inside the call
            IsRunningAnimation = false;
            feedbackManager.FinishedFeedback();
        }
    }
}
