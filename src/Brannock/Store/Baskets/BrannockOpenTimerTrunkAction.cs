using Brannock.Saves;
using Tivra;

namespace Brannock.Store;

/// <summary>
/// The backend remembers an opened trunk too, so that another device doesn't open it again. It is told only when the contents
/// are on the disk: after a kill it would otherwise refuse a trunk that the player never got.
/// </summary>
public class BrannockOpenTimerTrunkAction(
    IRewardManager rewardManager, ICurrencyManager currencyManager, IEventManager eventManager, ISerializer serializer,
    Func<IPlayerAttributeService> playerAttributes)
    : OpenTimerTrunkPlayerEvent(rewardManager, currencyManager, eventManager)
{
    public override void Apply()
    {
        base.Apply();
        // The event is back in its pool by then
        var (attributes, trunk) = (playerAttributes(), timedReward.timedRewardData);
        serializer.Flush(isStored =>
        {
            if (isStored) attributes.SaveTimerTrunkAttribute(trunk.id, trunk.duration / TimerUtil.SECONDS_TO_MILLISECONDS);
        });
    }
}
