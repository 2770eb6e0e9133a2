/*
 * Runs one collector's panel from set-up through buying and collecting to release. Setup binds the
 * entity and the buttons; Connect then adds the event listeners, at once for an ordinary collector
 * and after a wait for the members' one. From then on events redraw the payout, the price or the
 * whole state, while Update moves only the progress bar. m_subscriptions doubles as the sign that
 * the panel is ready, and both IsOpen and the taps depend on it.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>A collector at the harbour: empty while it works, full when a tap can empty it. What it needs stands below its feet.</summary>
public sealed partial class CollectorPanel : Component
{
    private const string COLLECTOR_RESOURCE_DISABLED_APPEND = ".disabled";

    private Button m_collectorViewButton = null!;
    private Picture m_visualPreview = null!;
    private Button m_informationButton = null!;
    private Slider m_fillProgress = null!;
    private RemainingTime m_remainingTime = null!;
    private Picture m_collectorIcon = null!;
    private Label m_payoutCurrencyText = null!;
    private MultiColorButton m_buyButton = null!;
    private Label m_collectorNameText = null!;
    private Picture m_unlockCostIcon = null!;
    private Label m_unlockCostText = null!;
    private Node m_waitToCollectStateContainer = null!;
    private Button m_collectButton = null!;
    private Picture m_collectButtonIcon = null!;
    private Label m_collectButtonText = null!;
    private string m_collectSound = "";

    [Inject] private AssetService m_assetService = null!;
    [Inject] private CollectorPictures m_pictures = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private UIExplosionService m_explosionService = null!;
    [Inject] private GeneratorPanelManager m_generatorPanelManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private PostcardNotice m_postcardNotice = null!;
    [Inject] private IRewardManager m_rewardManager = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private SignalBus m_signalBus = null!;
    [Inject] private Wallet m_wallet = null!;

    /// <summary>
    /// For members, SetupVip replaces the entity given to Setup with one of its own.
    /// </summary>
    private CorvaneCollectorEntity m_entity = null!;
    private IUpgradeableCurrency m_upgradeableCurrency = null!;
    /// <summary>Null until it is set up, and once it is released.</summary>
    private List<IDisposable>? m_subscriptions;

    public Button ViewButton => m_collectorViewButton;
    public Button CollectButton => m_collectButton;
    public ICollectorEntity CollectorEntity => m_entity;
    /// <summary>For members only.</summary>
    public bool IsVip { get; private set; }

    /// <summary>The name of its picture.</summary>
    public string Resource { get; private set; } = "";

    /// <summary>It can be used: it is set up, and for members' use the player is one.</summary>
    private bool IsOpen => m_subscriptions is not null && (!IsVip || IsSubscribed);

    private CorvaneCollectorBalanceData Balance => (CorvaneCollectorBalanceData)m_entity.collectorBalanceData;

    public void Setup(ICollectorEntity entity)
    {
        m_entity = (CorvaneCollectorEntity)entity;
        m_upgradeableCurrency = m_currencyManager.GetCurrency<IUpgradeableCurrency>(entity.collectorData.GetUpgradeableCurrencyId()!)!;
        IsVip = m_entity.IsVip;
        Resource = AssetService.GetResourceFromCurrencyData(m_upgradeableCurrency.currencyData);
        m_collectButton.AddListener(() => TryCollectReward());
        m_collectorViewButton.AddListener(OnInformationButtonClick);
        m_informationButton.AddListener(OnInformationButtonClick);
        m_buyButton.SetListener(OnInformationButtonClick);
        if (IsVip) Coroutiner.DoCoroutine(SetupVip());
        else Connect();
    }

    /// <summary>Undoes the set-up: the panel follows its collector no more and takes no taps.</summary>
    public void Release()
    {
        // A second call, as when OnDestroy follows an earlier release, finds only nulls and does
        // nothing. With the list null IsOpen is false, so later taps end early.
        m_subscriptions?.ForEach(static s => s.Dispose());
        m_subscriptions = null;
        m_vipEntity?.Cleanup();
        m_vipEntity = null;
    }

    /// <summary>True when there was something to collect.</summary>
    public bool TryCollectReward()
    {
        // IsOpen is asked first, so a closed panel never empties the entity.
        if (!IsOpen || !m_entity.Collect(1)) return false;
        m_audioManager.PostEvent(m_collectSound);
        // Read after Collect and kept as an array, because both the display and the report below
        // go through it.
        CurrencyAmount[] amounts = [.. m_entity.CurrentCurrencyIdGiven];
        // Only a gacha collector has a reward to look up. If that reward's data is not a basket,
        // the amounts are shown like those of an ordinary collector.
        var reward = m_entity.IsGacha ? m_rewardManager.GetReward(Balance.payoutRewardId) : null;
        if (reward?.rewardData is CorvaneGachaRewardData basket)
            m_screenManager.GetScreen<UIGachaScreen>().Show(new(basket.resource, amounts, reward));
        else
            foreach (var given in amounts)
            {
                m_explosionService.DoCurrencyExplosion(
                    given.currencyId, m_collectButton.Node.Rect!.World.Center, given.currencyAmount, fromWorldPosition: true);
                m_postcardNotice.Show(given);
            }
        // Reported once, whichever way the amounts were shown.
        m_wallet.ReportGiven(amounts, new(AnalyticsItemType.Collector, m_entity.collectorData.id));
        return true;
    }

    /// <summary>Buys the collector without its screen, if the player can.</summary>
    public void OnBuyButtonClick()
    {
        if (!IsOpen || !m_entity.CanBuy()) return;
        m_entity.Buy();
        m_upgradeableCurrency.Add(0);
    }

    protected override void Update()
    {
        // An entity without a state counts as no progress, and a hidden bar is not updated.
        if (m_fillProgress.Node.ActiveSelf) m_fillProgress.Value = m_entity.generatorState?.progress ?? 0;
    }

    protected override void OnDestroy() => Release();

    private void Connect()
    {
        m_generatorPanelManager.CollectorPanels[m_entity.collectorData.id] = this;
        m_collectorIcon.Sprite = m_collectButtonIcon.Sprite =
            IsVip ? m_assetService.GetCurrencySprite(TivraExtensions.HARD_CURRENCY_ID) : m_pictures.GetCollectorPayoutIcon(m_entity);
        m_collectorNameText.Text = m_i18N.GetCurrencyName(m_upgradeableCurrency.currencyData);
        m_unlockCostIcon.Sprite = m_assetService.GetCurrencySprite(Balance.buyCurrencyId);
        m_remainingTime.Show(m_entity);
        // Filling this list is what makes the panel ready, so it comes before the drawing calls
        // below, which lead to IsOpen. The state and payout listeners are tied to m_entity and the
        // price listener to the buying currency, so both must be settled by now.
        m_subscriptions =
        [
            m_eventManager.Listen<CollectorStateChangedEvent>(_ => ChangeVisualState(), m_entity),
            m_eventManager.Listen<CollectorPayoutChangedEvent>(_ => ShowPayout(), m_entity),
            m_eventManager.Listen<CurrencyChangedEvent>(_ => ShowPrice(), m_currencyManager.GetCurrency(Balance.buyCurrencyId)),
        ];
        if (IsVip) m_subscriptions.Add(m_signalBus.Listen<OnSubscriptionChangedSignal>(OnSubscriptionChanged));
        ShowPayout();
        ShowPrice();
        ChangeVisualState();
    }

    /// <summary>Members get what their reward draws, which nothing multiplies.</summary>
    private void ShowPayout()
    {
        var payout = IsVip ? Balance.basePayout : m_entity.payout;
        m_collectButtonText.Text = m_payoutCurrencyText.Text = $"x{payout.ToDisplayableStringFloor()}";
    }

    /// <summary>Grey until the player can pay it. A tap opens the collector's screen either way.</summary>
    private void ShowPrice()
    {
        // Runs again when the buying currency changes, because CanBuy can turn either way then.
        m_unlockCostText.Text = m_entity.costToBuy.ToDisplayableString();
        if (m_entity.CanBuy()) m_buyButton.SetBase();
        else m_buyButton.SetDisabled(OnInformationButtonClick);
    }

    private void ChangeVisualState()
    {
        // For an ordinary collector that is set up, WaitToBuy shows the buy button and the name,
        // Produce the bar and the information button, and WaitToCollect the collecting container
        // and the information button. The members' collector never shows the buy button.
        var state = m_entity.generatorStateType;
        var isFull = IsOpen && state == GeneratorStateType.WaitToCollect;
        m_buyButton.Node.SetActive(!IsVip && state == GeneratorStateType.WaitToBuy);
        m_informationButton.Node.SetActive(IsOpen && state != GeneratorStateType.WaitToBuy);
        m_fillProgress.Node.SetActive(IsOpen && state == GeneratorStateType.Produce);
        m_waitToCollectStateContainer.SetActive(isFull);
        ShowMembership();
        // Must follow ShowMembership, which has just set the lock icon that is read here.
        m_collectorNameText.Node.SetActive(m_buyButton.Node.ActiveSelf || m_vipCollectorDisabledIcon.Node.ActiveSelf);
        // Members see the enabled picture whenever the panel is open, others only when there is
        // something to collect.
        SetCollectorSpriteState(isEnabled: IsVip ? IsOpen : isFull);
    }

    /// <summary>
    /// The disabled picture is optional: for a Resource of "boat" it looks for "boat.disabled" and,
    /// on null, takes "boat" itself.
    /// </summary>
    private void SetCollectorSpriteState(bool isEnabled) => m_visualPreview.Sprite =
        (isEnabled ? null : m_assetService.GetUnlockedAvatar(Resource + COLLECTOR_RESOURCE_DISABLED_APPEND))
        ?? m_assetService.GetUnlockedAvatar(Resource);

    private void OnInformationButtonClick()
    {
        // A tap collects if it can and opens a screen only otherwise. Before the set-up or after
        // the release it does nothing, and TryCollectReward is not even called.
        if (m_subscriptions is null || TryCollectReward()) return;
        // An ordinary collector opens its own screen; the members' one leads to the subscription,
        // if the shop knows it.
        if (!IsVip) m_screenManager.GetScreen<UpgradeCollectorScreen>().Show(new(m_upgradeableCurrency, IsWorld: true));
        else if (IsClickable) m_screenManager.GetScreen<SubscriptionScreen>().Show(new(new(m_entity)));
    }
}
