/*
 * Shows, lights and animates the automation balloon of one business. SetGenerator must come first:
 * it stores the business, hooks up the click and subscribes to the events that can change the
 * answer. Changes of currency and card only mark the balloon as outdated, and LateUpdate in the
 * base class then calls UpdateAutomateButton once for the frame. When this business is automated,
 * the balloon is hidden at once and the subscriptions end.
 */
using Brannock.App;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>The balloon that offers to let a business collect by itself. It is gone for good once that is done.</summary>
public sealed class GeneratorAutomate : RefreshedOncePerFrame
{
    /// <summary>The first stage that offers automation, counted from 1.</summary>
    public const int FIRST_STAGE = 2;

    private Button m_button = null!;
    private Picture m_arrowsImage = null!;
    private EasyTweenScaleComponent m_easyTweenScaleButton = null!;
    private EasyTweenRotationComponent m_easyTweenRotationIcon = null!;
    private Color m_activeColorBalloon = Color.White;
    private string? m_automateButtonSound = null;

    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private AudioManager m_audioManager = null!;

    private readonly Color m_inactiveColorBalloon = InGameColors.GREYED_OUT;
    private readonly Color m_inactiveColorArrows = InGameColors.GREYED_OUT with { A = 153 };
    private IGeneratorEntity? m_generator;
    private bool m_isFree;

    public Button AutomateButton => m_button;
    /// <summary>
    /// A switch from outside that decides only whether the balloon is seen, not whether it is lit;
    /// it is read at the next update.
    /// </summary>
    public bool CanActiveGeneratorAutomate { get; private set; } = true;

    /// <summary>
    /// Created at first use and tied to the life of the component, so the listeners end at
    /// automation or at destruction, whichever comes first.
    /// </summary>
    private Subscriptions UntilAutomated => field ??= UntilDestroyed(new Subscriptions());

    public void SetCanActiveGeneratorAutomate(bool value) => CanActiveGeneratorAutomate = value;

    /// <summary>Lights the balloon without the price being there, while the automation is a gift.</summary>
    public void SetFree(bool isFree)
    {
        m_isFree = isFree;
        RefreshLater();
    }

    public void SetGenerator(IGeneratorEntity? generator)
    {
        if (generator is null)
        {
            Log.Error("Error while setting generator. Generator is null");
            return;
        }
        m_generator = generator;
        // Added after m_generator is set, because the click handler relies on it not being null.
        // Call this method once for a balloon, as each call subscribes anew.
        m_button.AddListener(OnAutomateClick);
        // A business that already collects by itself has nothing left to wait for.
        if (generator.generatorStateType != GeneratorStateType.AutoCollect)
        {
            UntilAutomated.Add(m_eventManager.Listen<CurrencyChangedEvent>(OnCurrencyChanged));
            UntilAutomated.Add(m_eventManager.Listen<UpgradeCurrencyPlayerEvent>(OnUpgradeCurrency));
            UntilAutomated.Add(m_eventManager.Listen<AutomateGeneratorPlayerEvent>(OnAutomateGeneratorPlayerEvent));
        }
        UpdateAutomateButton();
    }

    public void UpdateAutomateButton()
    {
        if (m_generator is not { } generator) return;
        if (generator.IsAutomated())
        {
            m_button.Node.SetActive(false);
            return;
        }
        // A gift replaces the price and the other conditions, but not the state: without a
        // generatorState the balloon stays grey.
        var canAutomate = generator.generatorState is not null && (m_isFree || generator.CanAutomate());
        m_button.Node.Need<Picture>().Color = canAutomate ? m_activeColorBalloon : m_inactiveColorBalloon;
        m_arrowsImage.Color = canAutomate ? Color.White : m_inactiveColorArrows;
        m_button.Node.SetActive(CanActiveGeneratorAutomate && m_content.IsUnlockedFrom(FIRST_STAGE));
        // Leaves running tweens alone when they already fit, since this may run every frame and
        // would restart them. A balloon out of sight is not animated; a later update starts it.
        if (canAutomate == m_easyTweenRotationIcon.IsPlaying || !m_button.Node.ActiveInTree) return;
        if (canAutomate)
        {
            m_easyTweenRotationIcon.Animate();
            m_easyTweenScaleButton.Animate();
            return;
        }
        m_easyTweenRotationIcon.StopAndKillTween();
        m_easyTweenScaleButton.StopAndKillTween();
        // A stopped tween leaves its node wherever it was, so size and angle are put back by hand.
        m_easyTweenScaleButton.Node.Scale = Vector2.One;
        m_easyTweenRotationIcon.Node.Angle = 0;
    }

    protected override void Refresh() => UpdateAutomateButton();

    private void OnAutomateClick()
    {
        m_screenManager.GetScreen<UIAutomateGeneratorScreen>().Show(m_instantiator.Create<AutomateGeneratorScreenController>(m_generator!));
        m_audioManager.PostEvent(m_automateButtonSound);
    }

    private void OnCurrencyChanged(CurrencyChangedEvent gameEvent) => RefreshLater();

    private void OnUpgradeCurrency(UpgradeCurrencyPlayerEvent gameEvent) => RefreshLater();

    private void OnAutomateGeneratorPlayerEvent(AutomateGeneratorPlayerEvent gameEvent)
    {
        // The event comes for whichever business was automated; only the one with the same id
        // concerns this balloon.
        if (gameEvent.generatorEntity.staticDataId != m_generator!.staticDataId) return;
        UpdateAutomateButton();
        UntilAutomated.Dispose();
    }
}
