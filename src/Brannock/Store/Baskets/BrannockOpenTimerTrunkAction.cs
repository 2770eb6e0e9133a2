using Brannock.Saves;
using Tivra;

namespace Brannock.Store;

/// <summary>
/// The backend remembers an opened trunk too, so that another device doesn't open it again. It is told only when it has a save with
/// the contents: until then another town may stay, in which nobody has opened the trunk.
/// </summary>
public class BrannockOpenTimerTrunkAction(
    IRewardManager rewardManager, ICurrencyManager currencyManager, IEventManager eventManager, SaveGameListener saveGameListener,
    Func<IPlayerAttributeService> playerAttributes)
    : OpenTimerTrunkPlayerEvent(rewardManager, currencyManager, eventManager)
{
    public override void Apply()
    {
        base.Apply();
        // The event is back in its pool by then
        var (attributes, trunk) = (playerAttributes(), timedReward);
        saveGameListener.Send(onceAccepted: () => attributes.SaveOpened(trunk));
    }
}

public static class OpenedTrunks
{
    /// <summary>Longer than a request can take.</summary>
    private const long SECONDS_EARLY = 120;

    /// <summary>The backend counts from when it hears of it, so its time has to end before the town's: the next trunk is free then.</summary>
    public static void SaveOpened(this IPlayerAttributeService attributes, ITimedReward trunk) => attributes.SaveTimerTrunkAttribute(
        trunk.staticDataId, Math.Max(0, trunk.durationRemaining / TimerUtil.SECONDS_TO_MILLISECONDS - SECONDS_EARLY));
}
