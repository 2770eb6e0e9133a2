/*
 * Adds to the panel what only the members' collector needs: a delayed set-up, an entity of its own
 * and the look of membership. SetupVip waits for the shop's subscription products, then swaps
 * m_entity for one whose balance comes partly from the settings, and only then calls Connect.
 * Whether the player is a member is asked of the purchase service each time, so a changed
 * subscription needs just a redraw.
 */
using System.Collections;
using Brannock.App;
using Brannock.Store;
using Tivra;

namespace Brannock.World;

/// <summary>The members' collector: it smokes behind a lock until the player joins, and shines from then on.</summary>
public sealed partial class CollectorPanel
{
    private const string VIP_COLLECTOR_PRODUCTION_DURATION_KEY = "vip_collector_production_duration";
    private const string VIP_COLLECTOR_RESOURCE_KEY = "vip_collector_resource";

    private Button m_vipCollectorDisabledIcon = null!;
    private Label m_vipPriceText = null!;
    private Node m_collectorSmokeParticles = null!;
    private Node m_collectorBrightnessParticless = null!;

    [Inject] private PurchaseService m_purchaseService = null!;
    [Inject] private IStoreManager m_storeManager = null!;
    [Inject] private ISettingsReader m_settings = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private IDependencyContainer m_dependencyContainer = null!;

    /// <summary>Made by this panel, so also cleaned up by it.</summary>
    private CorvaneCollectorEntity? m_vipEntity;

    /// <summary>Shows what membership costs, and leads there as the collector's picture does.</summary>
    public Button VipPriceButton => m_vipCollectorDisabledIcon;
    public string SubscriptionProductKey => m_purchaseService.CurrentSubscriptionId;

    private bool IsSubscribed => m_purchaseService.IsSubscribed(SubscriptionProductKey);

    /// <summary>The shop knows the subscription, whether or not the player holds it.</summary>
    private bool IsClickable =>
        IsVip && m_subscriptions is not null && m_purchaseService.TryGetSubscriptionInfo(SubscriptionProductKey, out _);

    private IEnumerator SetupVip()
    {
        var firstStage = m_settings.GetSubscriptionMinStage();
        // The stage index starts at 0 and the setting counts from 1: index 4 reaches stage 5. A
        // null setting makes the comparison false, so the panel is hidden and the set-up ends
        // below.
        var isStageReached = m_content.currentStageIndex + 1 >= firstStage;
        Resource = m_settings.Get(VIP_COLLECTOR_RESOURCE_KEY, Resource);
        m_vipCollectorDisabledIcon.AddListener(OnInformationButtonClick);
        // Nothing is connected yet, so this draws the closed look while the shop loads.
        ChangeVisualState();
        Node.SetActive(isStageReached);
        if (firstStage is null) yield break;
        while (m_storeManager.SubscriptionProductsLoadStatus != SubscriptionProductsLoadStatus.Loaded) yield return null;
        // A member gets the collector even below that stage; others have to reach it first.
        if (!isStageReached && !IsSubscribed) yield break;
        // Must precede Connect, which ties its listeners to whatever m_entity holds.
        m_entity = m_vipEntity = CreateVipCollectorEntity(m_entity);
        m_upgradeableCurrency.Add(0);
        // The buy button is never shown for this collector, so it is bought here.
        m_entity.Buy();
        Node.SetActive(true);
        Connect();
    }

    /// <summary>Shares all but the balance with the content's entity, also the saved record. Only its own state is kept up.</summary>
    private CorvaneCollectorEntity CreateVipCollectorEntity(CorvaneCollectorEntity baseEntity)
    {
        var entity = new CorvaneCollectorEntity(new()
        {
            instanceId = baseEntity.instanceId,
            collectorEntityData = baseEntity.collectorEntityData,
            collectorEntitySavedData = baseEntity.collectorEntitySavedData,
            collectorData = baseEntity.collectorData,
            characters = baseEntity.characters,
            collectorBalanceData = CreateVipBalance(),
            currencyManager = m_currencyManager,
            eventManager = m_eventManager,
            economy = m_dependencyContainer.Resolve<IEconomy>(),
            timerService = m_dependencyContainer.Resolve<ITimerService>(),
        });
        entity.Initialize();
        return entity;
    }

    /// <summary>The collector's own numbers, with the reward and the cycle that the settings give this subscription.</summary>
    private CorvaneCollectorBalanceData CreateVipBalance()
    {
        // Balance still reads the content's entity, because m_entity is replaced only after this
        // returns.
        var (own, subscriptionId) = (Balance, SubscriptionProductKey);
        // The setting is in seconds, the balance's duration in milliseconds. Without a setting,
        // 90500 milliseconds become 90 seconds, the fraction cut off.
        var seconds = m_settings.Get(VIP_COLLECTOR_PRODUCTION_DURATION_KEY, (int)(own.baseDuration / TimeUtility.SECONDS_TO_MILLISECONDS));
        return new(
            m_entity.instanceId, own.costToBuy, own.buyCurrencyId, own.upgradeableCurrencyBuyRequirements,
            m_purchaseService.GetAmountVipPayout(own.payoutRewardId, subscriptionId),
            TimeUtility.MillisecondsToSeconds(own.initialDuration), seconds,
            own.payoutCurrencyId, m_settings.Get(PurchaseService.GetFirebaseSubscriptionRewardIdKey(subscriptionId), own.payoutRewardId));
    }

    private void OnSubscriptionChanged(OnSubscriptionChangedSignal signal)
    {
        Log.Info($"[{nameof(OnSubscriptionChanged)}] - {signal.SubscriptionID}");
        ChangeVisualState();
    }

    private void ShowMembership()
    {
        // Lock and smoke show to those who have not joined, the shine to members. For an ordinary
        // collector, or while the shop does not know the subscription, all three are off and no
        // price is asked for.
        m_collectorSmokeParticles.SetActive(IsClickable && !IsOpen);
        m_vipCollectorDisabledIcon.Node.SetActive(IsClickable && !IsOpen);
        if (IsClickable) m_vipPriceText.Text = m_purchaseService.GetProductLocalizedPrice(SubscriptionProductKey);
        m_collectorBrightnessParticless.SetActive(IsClickable && IsOpen);
    }
}
