/*
 * Ties three views to the start-up of the framework. Initialize prepares the welcome-back dialog
 * at once; ContentInitializedEvent then loads the trunk and the trades into their views, and
 * TivraInitializedEvent initialises the trunk. The two buttons simulate an absence by sending a
 * pause and its end through the bridge.
 */
namespace Tivra.Tools.Common;

/// <summary>Hosts the three views that the shell does not create: the trade, the timer trunk and the welcome-back dialog.</summary>
public sealed class ExtrasPanel : ListeningComponent, ISamplePanel
{
    private const long TradeCooldown = 5000;

    private ITimedReward? _trunk;
    private CanvasTradeView m_tradeView = null!;
    private CanvasTimerTrunkView m_trunkView = null!;
    private CanvasWelcomeBackDialog m_welcomeBackDialog = null!;
    private FrameBridge m_bridge = null!;
    private Button m_leaveButton = null!, m_comeBackButton = null!;
    private Node m_awayDialog = null!;

    protected override void Awake()
    {
        m_leaveButton.AddListener(() => SetAway(true));
        m_comeBackButton.AddListener(() => SetAway(false));
    }

    public void Initialize(IDependencyContainer dependencyContainer)
    {
        Connect(dependencyContainer);
        // Done here and not in LoadViews, because the dialog must already be listening when the
        // start runs the catch-up.
        m_welcomeBackDialog.Initialize(dependencyContainer, null);
        Listen<ContentInitializedEvent>(_ => LoadViews());
        // Counts on LoadViews having run before: until then _trunk is null and the call is
        // skipped.
        Listen<TivraInitializedEvent>(_ => _trunk?.Initialize());
    }

    public override void Cleanup()
    {
        base.Cleanup();
        m_tradeView.Cleanup();
        m_trunkView.Cleanup();
        m_welcomeBackDialog.CleanUp();
    }

    private void LoadViews()
    {
        var loader = Resolve<ILoaderService>();
        _trunk = loader.LoadEntity<ITimedReward, ITimedRewardData>(SampleContent.TRUNK);
        // The trunk may be null here; the view accepts that and logs it.
        m_trunkView.Initialize(_trunk, _dependencyContainer);
        m_tradeView.Initialize(loader.LoadAllEntitiesOfType<ITrade, ITradeData>(), TradeCooldown, _dependencyContainer);
    }

    /// <summary>Pauses the framework as a minimised window does.</summary>
    private void SetAway(bool isAway)
    {
        m_awayDialog.SetActive(isAway);
        m_bridge.listener.ApplicationPause(isAway);
    }
}
