/*
 * Draws the amounts of the chosen reward, adds them to the currencies and announces the grant with
 * an event. A reward that cannot be claimed is logged and left alone.
 */
namespace Tivra.Tools.Common.Debug;

/// <summary>Grants any reward as if it had been earned.</summary>
public class CanvasDebugRewardTool : CanvasDebugTool
{
    private DropDown m_dropdown = null!;

    public override void Initialize(IDependencyContainer dependencyContainer, bool active)
    {
        base.Initialize(dependencyContainer, active);
        m_dropdown.Offer(Resolve<IStaticDataManager>().GetAllData<IRewardData>().Select(data => data.id));
    }

    protected override void HandleButtonClick()
    {
        if (m_dropdown.Chosen() is not { } id) return;
        var reward = Resolve<IRewardManager>().GetReward(id)!;
        if (!reward.CanClaim())
        {
            TivraLog.Log($"Could not grant Gacha {id} because CanClaim() returned false.");
            return;
        }
        // Drawn once and kept, so that log, grant and event agree; a second draw with another seed
        // could differ.
        var amounts = reward.CalculateRewards(RandomSeed.next());
        TivraLog.Log($"Debug: Granting Gacha {id}\n\nRewards:\n{Amounts.Lines(amounts)}\n");
        foreach (var amount in amounts) Resolve<ICurrencyManager>().AddCurrencyAmount(amount.currencyId, amount.currencyAmount);

        // Filled and dispatched after the currencies are added, so listeners find the balances
        // already raised.
        var granted = _eventManager.Get<RewardGrantedEvent>();
        (granted.reward, granted.currencyRewarded) = (reward, amounts);
        _eventManager.Dispatch(granted, reward);
    }
}
