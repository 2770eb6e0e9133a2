using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Brannock.Progression;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>A collector at the harbour: empty while it works, full when a tap can empty it. What it needs stands below its feet.</summary>
public sealed class CollectorPanel : Component
{
    private const string COLLECTOR_RESOURCE_DISABLED_APPEND = ".disabled";
    private const string VIP_COLLECTOR_MIN_STAGE = "subscription_min_stage";
    private const int NEVER = -1;

    private Button m_collectorViewButton = null!;
    private Picture m_visualPreview = null!;
    private Button m_informationButton = null!;
    private Slider m_fillProgress = null!;
    private RemainingTime m_remainingTime = null!;
    private Picture m_collectorIcon = null!;
    private Label m_payoutCurrencyText = null!;
    private Button m_buyButton = null!;
    private Node m_waitToCollectStateContainer = null!;
    private Button m_collectButton = null!;
    private Picture m_collectButtonIcon = null!;
    private Label m_collectButtonText = null!;
    private string m_collectSound = "";

    [Inject] private AssetService m_assetService = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private UIExplosionService m_explosionService = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private GeneratorPanelManager m_generatorPanelManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private ISettingsReader m_settings = null!;
    [Inject] private SignalBus m_signalBus = null!;

    private CorvaneCollectorEntity m_entity = null!;
    private IUpgradeableCurrency m_upgradeableCurrency = null!;

    public Button ViewButton => m_collectorViewButton;
    public Button CollectButton => m_collectButton;
    public ICollectorEntity CollectorEntity => m_entity;
    /// <summary>For members only. Nobody can become one yet.</summary>
    public bool IsVip { get; private set; }

    public void Setup(ICollectorEntity entity)
    {
        m_entity = (CorvaneCollectorEntity)entity;
        m_upgradeableCurrency = m_currencyManager.GetCurrency<IUpgradeableCurrency>(entity.collectorData.GetUpgradeableCurrencyId()!)!;
        IsVip = m_entity.IsVip;
        if (IsVip)
        {
            var firstStage = m_settings.Get(VIP_COLLECTOR_MIN_STAGE, NEVER);
            Node.SetActive(firstStage != NEVER && m_content.currentStageIndex + 1 >= firstStage);
        }
        else m_generatorPanelManager.CollectorPanels[entity.collectorData.id] = this;

        m_collectorIcon.Sprite = m_collectButtonIcon.Sprite = m_assetService.GetCollectorPayoutIcon(entity);
        m_remainingTime.Show(entity);
        m_collectButton.AddListener(() => TryCollectReward());
        m_collectorViewButton.AddListener(OnInformationButtonClick);
        m_informationButton.AddListener(OnInformationButtonClick);
        m_buyButton.AddListener(OnInformationButtonClick);
        m_eventManager.Subscribe<CollectorStateChangedEvent>(OnCollectorStateChanged, entity);
        m_eventManager.Subscribe<CollectorPayoutChangedEvent>(OnCollectorPayoutChanged, entity);
        ShowPayout();
        ShowState();
    }

    /// <summary>True when there was something to collect.</summary>
    public bool TryCollectReward()
    {
        if (IsVip || !m_entity.Collect(1)) return false;
        m_audioManager.PostEvent(m_collectSound);
        foreach (var given in m_entity.CurrentCurrencyIdGiven)
        {
            m_explosionService.DoCurrencyExplosion(given.currencyId, Node.WorldPosition, given.currencyAmount, fromWorldPosition: true);
            m_signalBus.Fire(new OnAnalyticsSourceSignal(given.currencyId, (float)given.currencyAmount, AnalyticsItemType.Collector, m_entity.collectorData.id));
        }
        return true;
    }

    protected override void Update()
    {
        if (m_fillProgress.Node.ActiveSelf) m_fillProgress.Value = m_entity.generatorState?.progress ?? 0;
    }

    protected override void OnDestroy()
    {
        m_eventManager.Unsubscribe<CollectorStateChangedEvent>(OnCollectorStateChanged, m_entity);
        m_eventManager.Unsubscribe<CollectorPayoutChangedEvent>(OnCollectorPayoutChanged, m_entity);
    }

    private void OnCollectorStateChanged(CollectorStateChangedEvent gameEvent) => ShowState();

    private void OnCollectorPayoutChanged(CollectorPayoutChangedEvent gameEvent) => ShowPayout();

    private void ShowPayout() => m_collectButtonText.Text = m_payoutCurrencyText.Text = $"x{m_entity.payout.ToDisplayableStringFloor()}";

    private void ShowState()
    {
        var state = m_entity.generatorStateType;
        m_buyButton.Node.SetActive(!IsVip && state == GeneratorStateType.WaitToBuy);
        m_informationButton.Node.SetActive(!IsVip && state != GeneratorStateType.WaitToBuy);
        m_fillProgress.Node.SetActive(!IsVip && state == GeneratorStateType.Produce);
        var isFull = !IsVip && state == GeneratorStateType.WaitToCollect;
        m_waitToCollectStateContainer.SetActive(isFull);
        var resource = AssetService.GetResourceFromCurrencyData(m_upgradeableCurrency.currencyData);
        m_visualPreview.Sprite = m_assetService.GetUnlockedAvatar(isFull ? resource : resource + COLLECTOR_RESOURCE_DISABLED_APPEND);
    }

    private void OnInformationButtonClick()
    {
        if (TryCollectReward()) return;
        if (IsVip) m_floatingText.Create(new FloatingData(m_i18N.GetCollectorLore(m_upgradeableCurrency.currencyData)));
        else m_screenManager.GetScreen<UpgradeCollectorScreen>().Show(new(m_upgradeableCurrency, IsWorld: true));
    }
}
