/*
 * Shows a generator's cycle progress and payout, and lets the player collect by hand. Init
 * supplies the generator and its optional card; after that Update polls the generator each frame
 * for automation, progress and whether it can be collected. The payout text is not polled:
 * UpdatePayout is called by Init, the panel, the add-units button and the multiplier clip. Until
 * the purchase both Update and UpdatePayout do nothing.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>Shows how far a business is and what it pays, and collects.</summary>
public sealed class UIGeneratorPanelIcon : Component
{
    /// <summary>Shorter cycles of a business that collects by itself are only a blur.</summary>
    private const long FAST_CYCLE = 1000;
    private const float SPIN = -320;
    private const float EXPLOSION_DELAY = 0.1f;
    /// <summary>
    /// A payout has to move by more than this before the text is rewritten and pulses again.
    /// </summary>
    private const double SEEN_PAYOUT_CHANGE = 0.0001;
    /// <summary>The first stages have no screen for their businesses yet.</summary>
    private const int FIRST_STAGE_WITH_SCREEN = 3;

    private Picture? m_generatorCollectButtonIcon = null;
    private Label m_generatorPayoutText = null!;
    private EasyTweenScaleComponent m_easyTweenScalePayoutText = null!;
    private Picture? m_generatorIcon = null;
    private Node m_fastGeneratorFillProgress = null!;
    private Picture m_generatorFillProgress = null!;
    private Node? m_automatedMark = null;
    private Sprite? m_automatedFill = null;
    private Button m_collectButton = null!;
    private Button m_iconButton = null!;
    private string m_collectSound = "";
    private string m_explosionSound = "";
    private string m_generatorIconSound = "";

    [Inject] private IContent m_content = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private UIExplosionService m_explosionService = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private ScreenManager m_screenManager = null!;

    private IGeneratorEntity? m_generator;
    private IUpgradeableCurrency? m_upgradeableCurrency;
    /// <summary>
    /// So far from any usual payout that the first UpdatePayout after the purchase always passes
    /// the threshold.
    /// </summary>
    private double m_prevPayout = double.MinValue;
    /// <summary>
    /// The button's scale at rest, remembered while its punch loop runs.
    /// </summary>
    private Vector2 m_scale = Vector2.One;
    /// <summary>
    /// Goes from false to true once and is not set back, so the automated look stays.
    /// </summary>
    private bool m_isAutomated;

    public Button CollectButton => m_collectButton;
    public bool CanActiveCollectButton { get; private set; } = true;

    /// <summary>
    /// Only stores the flag; the next Update shows or hides the button by it.
    /// </summary>
    public void SetCanActiveCollectButton(bool value) => CanActiveCollectButton = value;

    public void Init(IGeneratorEntity generator, IUpgradeableCurrency? upgradeableCurrency)
    {
        (m_generator, m_upgradeableCurrency) = (generator, upgradeableCurrency);
        if (m_generatorIcon is not null && upgradeableCurrency is not null)
            m_generatorIcon.Sprite = m_assetService.GetCurrencyIcon(upgradeableCurrency.currencyData);
        if (m_generatorCollectButtonIcon is not null)
            m_generatorCollectButtonIcon.Sprite = m_assetService.GetCurrencySprite(generator.baseCollectorBalanceData.buyCurrencyId);
        // The listeners are added on each call, so Init is to run once per generator panel.
        m_collectButton.AddListener(OnCollectButtonClick);
        m_iconButton.AddListener(TryOpenGeneratorScreen);
        m_automatedMark?.SetActive(false);
        m_fastGeneratorFillProgress.SetActive(false);
        UpdatePayout();
    }

    public void UpdatePayout()
    {
        // The comparison is negated so that a payout that is not a number is skipped as well: NaN
        // is not greater than the threshold.
        if (m_generator is not { } generator || !generator.generatorEntitySavedData.isPurchased
            || !(Math.Abs(m_prevPayout - generator.payout) > SEEN_PAYOUT_CHANGE))
            return;
        m_prevPayout = generator.payout;
        m_generatorPayoutText.Text = m_prevPayout.ToDisplayableString();
        // Several changes in quick succession update the text each time but share the pulse that
        // is already playing.
        if (!m_easyTweenScalePayoutText.IsPlaying) m_easyTweenScalePayoutText.Animate();
    }

    public void PlayCollectSound() => m_audioManager.PostEvent(m_collectSound);

    public void PlayOpenGeneratorScreenSound() => m_audioManager.PostEvent(m_generatorIconSound);

    /// <summary>For clips of the panel.</summary>
    public void PlayExplosionSound() => m_audioManager.PostEvent(m_explosionSound);

    protected override void Update()
    {
        if (m_generator is not { } generator || !generator.generatorEntitySavedData.isPurchased) return;
        // Done before the slider, which reads m_isAutomated, so a generator that is already
        // automated gets the right bar in the same frame.
        if (!m_isAutomated && generator.IsAutomated()) ShowAutomated();
        UpdateProgressSlider(generator);
        ShowCollectButton(CanActiveCollectButton && generator.CanCollect());
    }

    private void ShowCollectButton(bool isShown)
    {
        var button = m_collectButton.Node;
        // Called every frame, so it acts only when the visibility changes; otherwise the punch
        // would start over each time.
        if (button.ActiveSelf == isShown) return;
        button.SetActive(isShown);
        if (isShown)
        {
            // Taken before the punch begins. A mirrored button has an x scale of -1, so a fifth of
            // it punches by -0.2 and the button grows outwards on both axes.
            m_scale = button.Scale;
            Tween.PunchScale(button, m_scale / 5, 1, vibrato: 0).With(Ease.InBounce).Loop();
        }
        else
        {
            // The loop has no end of its own and may be cut off mid-punch, so it is killed first
            // and the resting scale put back after it.
            Loop.Use<Tweens>().Kill(button);
            button.Scale = m_scale;
        }
    }

    private void ShowAutomated()
    {
        m_isAutomated = true;
        m_automatedMark?.SetActive(true);
        if (m_automatedFill is not null) m_generatorFillProgress.Sprite = m_automatedFill;
    }

    private void UpdateProgressSlider(IGeneratorEntity generator)
    {
        // Three cases: a duration of 1500 shows real progress, a duration of 1000 or less shows
        // the full bar with the spinner if automated, and the same short duration without
        // automation still shows progress.
        if (generator.duration > FAST_CYCLE || !m_isAutomated)
        {
            // A generator without a state, as after its stage has ended, shows an empty bar.
            m_generatorFillProgress.Amount = generator.generatorState?.progress ?? 0;
            m_fastGeneratorFillProgress.SetActive(false);
            return;
        }
        m_generatorFillProgress.Amount = 1;
        GeneratorProgressAnimation();
    }

    private void GeneratorProgressAnimation()
    {
        // The first fast frame only makes the spinner visible; later frames turn it. Time.Delta
        // keeps the speed independent of the frame rate: with a delta of 0.05 the angle changes by
        // -16.
        if (m_fastGeneratorFillProgress.ActiveSelf) m_fastGeneratorFillProgress.Angle += SPIN * Time.Delta;
        else m_fastGeneratorFillProgress.SetActive(true);
    }

    private void OnCollectButtonClick()
    {
        // The button may still be on screen from the last Update although there is nothing left to
        // collect.
        if (m_generator is not { } generator || !generator.CanCollect()) return;
        // Collecting may change what the next cycle pays
        var amount = generator.payout;
        generator.Collect(1);
        PlayCollectSound();
        m_explosionService.DoCurrencyExplosion(
            generator.baseCollectorBalanceData.payoutCurrencyId, Node.Rect!.World.Center, amount, fromWorldPosition: true,
            delay: EXPLOSION_DELAY);
    }

    private void TryOpenGeneratorScreen()
    {
        // Without a card there is no screen to show, and before the stage is unlocked the tap
        // passes without a sound.
        if (m_upgradeableCurrency is not { } card || !m_content.IsUnlockedFrom(FIRST_STAGE_WITH_SCREEN)) return;
        m_screenManager.GetScreen<UpgradeGeneratorScreen>().Show(new(card, IsWorld: true));
        PlayOpenGeneratorScreenSound();
    }
}
