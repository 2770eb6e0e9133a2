using Tivra;

namespace Brannock.Cards;

/// <summary>What the town has earned while the player was away.</summary>
public sealed class OfflineProgressInfo
{
    /// <summary>In milliseconds.</summary>
    public long OfflineTimestamp { get; private set; }
    public double Quantity { get; private set; }
    /// <summary>The last time away had earnings, and nobody has told the player yet.</summary>
    public bool ShowProfitScreen { get; set; }

    /// <summary>Comes before the time away is played: each automated generator collects once for all of it.</summary>
    public void SetOfflineProgressEvent(OfflineProgressEvent offlineProgressEvent, IEventManager eventManager)
    {
        AutoCollectState[] states = [.. offlineProgressEvent.timerListeners.OfType<AutoCollectState>()];
        (OfflineTimestamp, Quantity, ShowProfitScreen) = (offlineProgressEvent.timeOffline, 0, states.Length > 0);
        foreach (var state in states) eventManager.Subscribe<CollectFromGeneratorPlayerEvent>(OnFirstCollect, state.generatorEntity);

        void OnFirstCollect(CollectFromGeneratorPlayerEvent collection)
        {
            Quantity += collection.generatorEntity.payout * collection.count;
            eventManager.Unsubscribe<CollectFromGeneratorPlayerEvent>(OnFirstCollect, collection.generatorEntity);
        }
    }
}
