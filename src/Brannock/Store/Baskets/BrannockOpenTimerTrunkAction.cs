using Brannock.Saves;
using Tivra;

namespace Brannock.Store;

/// <summary>The backend remembers an opened trunk too, so that another device doesn't open it again.</summary>
public class BrannockOpenTimerTrunkAction(
    IRewardManager rewardManager, ICurrencyManager currencyManager, IEventManager eventManager,
    Func<IPlayerAttributeService> playerAttributes)
    : OpenTimerTrunkPlayerEvent(rewardManager, currencyManager, eventManager)
{
    public override void Apply()
    {
        base.Apply();
        playerAttributes()
            .SaveTimerTrunkAttribute(timedReward.staticDataId, timedReward.timedRewardData.duration / TimerUtil.SECONDS_TO_MILLISECONDS);
    }
}
