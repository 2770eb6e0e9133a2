using System.Collections;
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

// Playing a moment. The clips in hero.json call the public steps at their own times.
public sealed partial class GeneratorHeroMomentAnimationController
{
    private const string DEFAULT_MULTIPLIER_KEY = "generator_payout";
    private const string UNLOCKED_KEY = "hero_moment.unlocked", UPGRADED_KEY = "hero_moment.upgraded", HELPER_KEY = "hero_moment.helper";
    private const string HELPER_WAITS_KEY = "hero_moment.helper_waits", LEVEL_KEY = "screen.character_upgrade.level";
    /// <summary>Seconds beyond the length of its clip after which a moment ends by force.</summary>
    private const float PATIENCE = 1;
    /// <summary>World units from the middle of a lot to the middle of what stands on it.</summary>
    private const float ART_OFFSET = 1.5f;

    private ClipPlayer m_animator = null!;
    private SwitchLayerRoot m_switchLayerRoot = null!;
    private HeroLift m_hero = null!;
    private GeneratorCanvasHeroMoment m_heroCanvas = null!;
    private CanvasGroup m_canvasParent = null!;
    /// <summary>Where the hidden panel hangs during a moment, so that its multiplier pops below the caption.</summary>
    private Vector2 m_liftedPanelPosition = Vector2.Zero;
    private string m_unlockSound = "";
    private string m_upgradeSound = "";

    [Inject] private TamselCamera m_tamselCamera = null!;
    [Inject] private IHomeMenu m_menuBottomHud = null!;
    [Inject] private SignalBus m_signalBus = null!;
    [Inject] private FeedbackManager m_feedbackManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    private string? m_currentMultiplierKey;
    private double m_currentMultiplierAmount;
    private CharacterView? m_currentCharacter;
    private Vector2 m_panelPosition;
    private bool m_isPlaying, m_isLifted, m_isOverlayShown;

    private float Speed => m_feedbackManager.GetSpeedMultiplier();
    private ICurrencyData Business => m_generatorPanel.UpgradeableCurrency!.currencyData;

    /// <summary>The steps of one moment. They end when its clip is left, is missing or takes too long.</summary>
    public IEnumerator Play(string trigger, string multiplierCategory, double multiplierValue, string? characterId)
    {
        m_currentMultiplierKey = multiplierCategory.Length > 0 ? multiplierCategory : DEFAULT_MULTIPLIER_KEY;
        m_currentMultiplierAmount = multiplierValue;
        m_currentCharacter = characterId is null ? null
            : m_generatorPanel.Characters.LastOrDefault(c => c.ID.Contains(characterId, StringComparison.Ordinal));
        MoveToGenerator();
        yield return Wait.Seconds(m_tamselCamera.LastAnimationDuration);

        m_animator.Speed = Speed;
        m_isPlaying = IsRunning && m_animator.Trigger(trigger);
        var limit = Time.Now + m_animator.Length / Speed + PATIENCE;
        while (m_isPlaying && IsRunning && Time.Now < limit) yield return null;
    }

    public void MoveToGenerator()
    {
        m_menuBottomHud.SetButtonSelected(MenuButtonTypes.HOME);
        m_tamselCamera.MoveToObject(Node, ART_OFFSET, Speed);
    }

    public void PlayShowOverlay()
    {
        (m_isLifted, m_isOverlayShown, m_panelPosition) = (true, true, m_canvasParent.Node.Position);
        (m_canvasParent.Alpha, m_canvasParent.Node.Position) = (0, m_liftedPanelPosition);
        // Also who helps a business that is still for sale
        m_currentCharacter?.Node.SetActive(true);
        m_generatorPanel.PlaceActors(m_currentCharacter);
        m_switchLayerRoot.SwitchLayerInChildren(Spotlight.LAYER);
        m_hero.Raise(Speed);
        m_signalBus.Fire(new SpriteOverlay.ShowSignal(1 / Speed));
    }

    public void PlayHideOverlay()
    {
        if (!m_isOverlayShown) return;
        m_isOverlayShown = false;
        m_hero.Lower(Speed);
        m_signalBus.Fire(new SpriteOverlay.HideSignal(1 / Speed));
    }

    /// <summary>Shows the business as it looks at its new level, and lets the neighbour jump for joy.</summary>
    public void PlayReveal()
    {
        m_generatorView.UpdateRenderer(checkState: false);
        m_currentCharacter?.Hop(Speed);
    }

    public void PlayMultiplierBonus()
    {
        // The panel of a business for sale has no place for it
        if (m_currentMultiplierAmount > 1 && m_generatorPanel.Entity!.IsBought())
            m_uiGeneratorPanel!.MultiplierAnimation.EnqueueAnimation(m_currentMultiplierKey!, m_currentMultiplierAmount);
    }

    public void PlayShowUnlockTitleAnimation() =>
        ShowTitle("Unlock-Show", UNLOCKED_KEY, m_i18N.GetCurrencyDescription(Business), m_unlockSound);

    public void PlayShowUpgradeTitleAnimation()
    {
        var caption = m_currentCharacter?.UpgradeableCurrency is { } helper
            ? m_i18N.Get(HELPER_KEY, m_i18N.GetCurrencyName(helper.currencyData))
            : m_i18N.Get(LEVEL_KEY, m_generatorPanel.UpgradeableCurrency!.ToDisplayableLevel());
        // A neighbour can come before the business opens
        var isUpgraded = m_currentCharacter is null || m_generatorPanel.Entity!.IsBought();
        ShowTitle("Upgrade-Show", isUpgraded ? UPGRADED_KEY : HELPER_WAITS_KEY, caption, m_upgradeSound);
    }

    public void PlayHideUnlockTitleAnimation() => HideTitle("Unlock-Hide");

    public void PlayHideUpgradeTitleAnimation() => HideTitle("Upgrade-Hide");

    /// <summary>It comes back by itself once the feedback queue is idle.</summary>
    public void HideAutomateButton()
    {
        m_uiGeneratorPanel!.GeneratorAutomate.Node.SetActive(false);
        Run(WaitAndUpdateAutomateButton());
    }

    public void UpdateAutomateButton()
    {
        m_uiGeneratorPanel!.GeneratorAutomate.Node.SetActive(true);
        m_uiGeneratorPanel.GeneratorAutomate.UpdateAutomateButton();
    }

    /// <summary>The manager resets the layers as soon as the steps have ended.</summary>
    internal void OnStateExit() => m_isPlaying = false;

    /// <summary>Ends the moment wherever it stands, and puts the business back on its lot.</summary>
    public void ResetLayers()
    {
        m_isPlaying = false;
        if (!m_isLifted) return;
        m_isLifted = false;
        PlayHideOverlay();
        if (!IsRunning) return;
        m_animator.Stop();
        m_heroCanvas.Node.SetActive(false);
        m_hero.Drop();
        m_switchLayerRoot.RevertLayerInChildren();
        (m_canvasParent.Alpha, m_canvasParent.Node.Position) = (1, m_panelPosition);
        m_currentCharacter?.StopHopping();
        m_generatorPanel.PlaceActors();
        m_currentCharacter?.Node.SetActive(m_generatorPanel.Entity!.IsBought());
    }

    private IEnumerator WaitAndUpdateAutomateButton()
    {
        yield return Wait.Until(() => !m_feedbackManager.IsPlaying);
        UpdateAutomateButton();
    }

    private void ShowTitle(string trigger, string titleKey, string caption, string sound)
    {
        m_heroCanvas.Node.SetActive(true);
        m_heroCanvas.SetTitle(titleKey);
        m_heroCanvas.SetCaption(m_i18N.GetCurrencyName(Business), caption);
        m_heroCanvas.Animator.Speed = Speed;
        m_heroCanvas.Animator.Trigger(trigger);
        m_heroMomentManager.PlayHeroMomentSound(sound);
    }

    private void HideTitle(string trigger)
    {
        m_heroCanvas.SetButtonToBeShown(m_uiGeneratorPanel!.GeneratorAutomate);
        m_heroCanvas.Animator.Trigger(trigger);
    }
}
