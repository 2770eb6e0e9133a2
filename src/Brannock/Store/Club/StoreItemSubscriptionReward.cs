/*
 * Gives the greeting gift and reacts to the change of subscription once a membership is bought.
 * Draw rolls the gift if it is still due, Consume books it and remembers whether another product
 * was held, and Show presents it and reloads the game if needed. Show relies on the field that
 * Consume sets, so it has to come after it on the same instance.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>The membership, which the shop keeps, and the gift that greets a member once in a save.</summary>
public sealed class StoreItemSubscriptionReward(
    string productId, PurchaseService purchaseService, Wallet wallet, IPrefsManager prefs, ISettingsReader settings,
    IRewardManager rewardManager, ScreenManager screenManager, Lazy<IRunningContent> runningContent) : IStoreItemReward
{
    /// <summary>
    /// Saved under a fixed name without the product's id, so a gift for one product uses up the
    /// gift for another.
    /// </summary>
    private const string GREETED_KEY = "first_time_subscription_reward_given";

    private bool m_hasReplacedAnother;

    public bool IsAvailable => !purchaseService.IsSubscribed(productId);

    /// <summary>Null once it was given.</summary>
    public IReward? FirstTimeReward =>
        !prefs.Get(GREETED_KEY, false) && settings.GetFirstTimeRewardId(productId) is { Length: > 0 } id
            ? rewardManager.GetReward(id)
            : null;

    /// <summary>
    /// Show needs the gift after Consume has set the greeted flag, when FirstTimeReward is already
    /// null; hence this lookup ignores the flag.
    /// </summary>
    private IReward? Gift => rewardManager.GetReward(settings.GetFirstTimeRewardId(productId));

    public CurrencyAmount[] Draw() => FirstTimeReward is { } gift && gift.CanClaim() ? gift.CalculateRewards(RandomSeed.next()) : [];

    public CurrencyAmount[] Consume(CurrencyAmount[] amounts)
    {
        // Taken before RefreshSubscriptions is called, so it describes what was held up to then.
        // Holding the same product does not count as a replacement.
        m_hasReplacedAnother = purchaseService.HasSubscriptionSubscribed(out var held) && held != productId;
        wallet.Give(amounts, new(AnalyticsItemType.Collector, productId));
        // An empty draw leaves the flag unset, so a gift that could not be claimed stays due.
        if (amounts.Length > 0) prefs.Set(GREETED_KEY, true);
        purchaseService.RefreshSubscriptions();
        return amounts;
    }

    /// <summary>The collector was made for the old product, so a change of product starts the game anew.</summary>
    public void Show(CurrencyAmount[] amounts)
    {
        // The reload waits until the gift screen is hidden; without a gift to show it runs at
        // once.
        Action? then = m_hasReplacedAnother ? runningContent.Value.Reload : null;
        if (amounts.Length > 0 && Gift is { rewardData: CorvaneGachaRewardData basket } gift)
            screenManager.GetScreen<UIGachaScreen>().Show(new(basket.resource, amounts, gift), onAfterHideCallback: then);
        else then?.Invoke();
    }

    public double GetIdleCurrencyForTimeSkip(double amount) => 0;
}
