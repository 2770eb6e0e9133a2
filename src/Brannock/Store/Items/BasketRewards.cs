using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>A basket of the store. The player event that grants it also draws it, so nothing is fixed beforehand.</summary>
public abstract class StoreItemBasketReward(IGachaReward gacha, ScreenManager screenManager) : IStoreItemReward
{
    public IGachaReward Gacha => gacha;
    public string Resource => ((CorvaneGachaRewardData)gacha.rewardData).resource;
    public bool IsAvailable => gacha.CanClaim();

    public CurrencyAmount[] Draw() => [];

    public abstract CurrencyAmount[] Consume(CurrencyAmount[] amounts);

    public void Show(CurrencyAmount[] amounts) =>
        screenManager.GetScreen<UIGachaScreen>().Show(new(Resource, amounts, gacha, canReroll: true));

    public double GetIdleCurrencyForTimeSkip(double amount) => 0;

    /// <summary>Runs the grant and returns the results of its event, which goes back to its pool right afterwards.</summary>
    protected static CurrencyAmount[] ResultsOf<T>(IEventManager eventManager, Action grant) where T : GrantRewardPlayerEvent
    {
        CurrencyAmount[] results = [];
        using (eventManager.Listen<T>(granted => results = granted.rewardResults)) grant();
        return results;
    }
}

public sealed class StoreItemGachaReward(
    IGachaReward gacha, bool isFirstTrunk, ScreenManager screenManager, IEventManager eventManager, SignalBus signalBus)
    : StoreItemBasketReward(gacha, screenManager)
{
    public bool IsFirstTrunk => isFirstTrunk;

    public override CurrencyAmount[] Consume(CurrencyAmount[] amounts)
    {
        var grant = eventManager.Get<GrantStoreGachaRewardPlayerEvent>();
        grant.Initialize(Gacha.staticDataId, isFirstTrunk);
        var results = ResultsOf<GrantStoreGachaRewardPlayerEvent>(eventManager, () => eventManager.Dispatch(grant));
        signalBus.Fire(new OnStoreItemGachaBoughtSignal(Resource, Gacha, results));
        return results;
    }
}

/// <summary>Opens the trunk, whether its time is over or was paid for, and starts its countdown anew.</summary>
public sealed class StoreItemTimedGachaReward(IGachaReward gacha, TimerTrunk trunk, ScreenManager screenManager, IEventManager eventManager)
    : StoreItemBasketReward(gacha, screenManager)
{
    public override CurrencyAmount[] Consume(CurrencyAmount[] amounts) =>
        ResultsOf<OpenTimerTrunkPlayerEvent>(eventManager, trunk.ForceClaim);
}
