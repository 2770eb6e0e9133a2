using Tivra;

namespace Brannock.App;

/// <summary>A collector that remembers what it paid last.</summary>
public class CorvaneCollectorEntity(CollectorEntityParameters parameters) : CollectorEntity(parameters)
{
    /// <summary>In the order paid.</summary>
    public List<CurrencyAmount> CurrentCurrencyIdGiven { get; } = [];

    /// <summary>What it paid was a pack of cards.</summary>
    public bool IsGacha { get; set; }

    public bool IsVip => _currencyManager.GetCurrency<IUpgradeableCurrency>(collectorData.GetUpgradeableCurrencyId() ?? "")
        ?.rarityData?.id == TivraExtensions.TAG_RARITY_VIP;

    protected override void SendCollectionEvent(long count) => SendCollection<CorvaneCollectFromCollectorPlayerEvent>(count);
}

/// <summary>
/// Pays the currencies that the collector's reward draws: the collector's own payout in each, and to members the drawn amounts.
/// Without a reward it pays its payout currency.
/// </summary>
public class CorvaneCollectFromCollectorPlayerEvent(
    ICurrencyManager currencyManager, ITimerService timerService, IRewardManager rewardManager)
    : CollectFromCollectorPlayerEvent(currencyManager, timerService)
{
    public override void Apply()
    {
        var collector = (CorvaneCollectorEntity)collectorEntity;
        var balance = (CorvaneCollectorBalanceData)collector.collectorBalanceData;
        var reward = balance.payoutRewardId.Length > 0 ? rewardManager.GetReward(balance.payoutRewardId) : null;
        // Drawn before anything changes: a draw that fails leaves the collector full
        var drawn = reward?.CalculateRewards(RandomSeed.next()) ?? [new(balance.payoutCurrencyId, collector.payout)];
        var isAsDrawn = reward is not null && collector.IsVip;

        collector.collectorEntitySavedData.Collect();
        collector.IsGacha = reward is GachaReward;
        collector.CurrentCurrencyIdGiven.Clear();
        foreach (var amount in drawn)
        {
            var given = new CurrencyAmount(amount.currencyId, (isAsDrawn ? amount.currencyAmount : collector.payout) * count);
            _currencyManager.AddCurrencyAmount(given.currencyId, given.currencyAmount);
            collector.CurrentCurrencyIdGiven.Add(given);
        }
        collector.collectorEntitySavedData.BeginProduction(CalculateProductionTimestamp());
    }
}
