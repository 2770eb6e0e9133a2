using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Saves;
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>Sells the items of the stage's store, one at a time. With the town it starts the free basket and settles open orders.</summary>
public sealed class StoreManager(
    IStore store, PurchaseService purchaseService, Lazy<OrderDesk> orderDesk, Wallet wallet, ScreenManager screenManager,
    IPlayerAttributeService playerAttributes, FloatingText.Factory floatingText, I18NBrannock i18N, IAnalyticsManager analyticsManager,
    IContent content) : IStoreManager, IGameScenePart
{
    /// <summary>Seconds. The backend's silence is told by a dialog that waits for the overlay to go.</summary>
    private const float LONGEST_TRUNK_CHECK = 3;

    private bool m_isOrdering;

    public IStore ActiveStore => store;
    public ITimedReward? TimedReward => store.TimedReward;
    public SubscriptionProductsLoadStatus SubscriptionProductsLoadStatus => purchaseService.LoadStatus;

    public void Build(GameRoots roots)
    {
        if (TimedReward is { } trunk) StartFreeTrunk(trunk);
        // When the boot and the offers are there too
        Coroutiner.WaitOneFrame(() => screenManager.GetScreen<UIStoreScreen>().Prepare());
        // A delivery waits for the rest of the town, which listens to it
        purchaseService.LoadProducts(() => Coroutiner.WaitOneFrame(orderDesk.Value.SettleOpenOrders));
    }

    public StoreItem? GetProduct(string id) => store.Items.FirstOrDefault(item => item.Id == id);

    public void BuyProduct(string productId, Action<bool>? callback, bool showProcessingOverlay = false)
    {
        if (GetProduct(productId) is { } item)
        {
            BuyProduct(item, callback, showProcessingOverlay);
            return;
        }
        Log.Warning($"[StoreManager] The store has no item \"{productId}\"");
        callback?.Invoke(false);
    }

    public void BuyProduct(StoreItem item, Action<bool>? callback, bool showProcessingOverlay = false)
    {
        if (m_isOrdering || !item.Reward.IsAvailable)
        {
            callback?.Invoke(false);
            return;
        }
        analyticsManager.SendWexmoorActionEvent(content, "Initialize Purchase", item.Id);
        switch (item.Requirement)
        {
            case StoreItemIAPRequirement requirement:
                Order(item, requirement.Product, callback, showProcessingOverlay);
                break;
            case StoreItemTimerRequirement timer when timer.Trunk.CanClaim():
                OpenFreeTrunk(item, timer, callback, showProcessingOverlay);
                break;
            case StoreItemCurrencyRequirement requirement:
                Exchange(item, requirement, callback);
                break;
        }
    }

    /// <summary>Takes and gives in one frame.</summary>
    private void Exchange(StoreItem item, StoreItemCurrencyRequirement requirement, Action<bool>? callback)
    {
        var amounts = item.Reward.Draw();
        var purpose = content.PurposeOf(item, requirement.SinkType, amounts);
        var isPaid = wallet.TryTake(requirement.Price, purpose, () => amounts = item.Reward.Consume(amounts));
        if (isPaid) item.Reward.Show(amounts);
        callback?.Invoke(isPaid);
    }

    private void Order(StoreItem item, IIAPProduct product, Action<bool>? callback, bool showOverlay)
    {
        m_isOrdering = true;
        if (showOverlay) ShowOverlay(new());
        orderDesk.Value.Order(item, product, onAnswered: () =>
        {
            m_isOrdering = false;
            if (showOverlay) HideOverlay();
        }, onDelivered: () => callback?.Invoke(true));
    }

    /// <summary>After the clock was set back the countdown starts anew, and the backend's has to end with it.</summary>
    private void StartFreeTrunk(ITimedReward trunk)
    {
        var savedStart = trunk.timedRewardSavedData.timeStarted;
        trunk.Initialize();
        if (trunk.timedRewardSavedData.timeStarted < savedStart) playerAttributes.SaveOpened(trunk);
    }

    /// <summary>The backend knows whether another device has fetched this basket.</summary>
    private void OpenFreeTrunk(StoreItem item, StoreItemTimerRequirement timer, Action<bool>? callback, bool showOverlay)
    {
        if (showOverlay) ShowOverlay(new(LONGEST_TRUNK_CHECK));
        playerAttributes.HasTimerTrunkAttribute(timer.Trunk.staticDataId, wasOpened =>
        {
            if (showOverlay && !m_isOrdering) HideOverlay();
            // Of two questions that overlap only the first answer finds the basket
            if (!timer.Trunk.CanClaim()) callback?.Invoke(false);
            else if (!wasOpened) Exchange(item, timer, callback);
            else
            {
                CountDownAnew(timer.Trunk);
                floatingText.Create(new FloatingData(i18N.Get("floating_text.timed_gacha_taken")));
                callback?.Invoke(false);
            }
        });
    }

    /// <summary>As after an opening here. The backend only says that the trunk was opened, not when.</summary>
    private static void CountDownAnew(TimerTrunk trunk)
    {
        var record = (TimerTrunkSavedData)trunk.timedRewardSavedData;
        record.Claim();
        record.Restart(0);
        trunk.Initialize();
    }

    private void ShowOverlay(ProcessingScreenController controller)
    {
        HideOverlay();
        screenManager.GetScreen<ProcessingScreen>().Show(controller);
    }

    private void HideOverlay() => screenManager.GetScreen<ProcessingScreen>().HideImmediate();
}
