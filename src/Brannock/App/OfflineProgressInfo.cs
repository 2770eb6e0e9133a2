using Tivra;

namespace Brannock.App;

/// <summary>What the town has earned while the player was away.</summary>
public sealed class OfflineProgressInfo
{
    /// <summary>In milliseconds.</summary>
    public long OfflineTimestamp { get; private set; }
    public double Quantity { get; private set; }
    /// <summary>The time away had earnings, and nobody has decided yet whether to tell the player.</summary>
    public bool ShowProfitScreen { get; set; }

    /// <summary>
    /// Comes before the time away is played. Each automated generator then collects for all of it at once, or in several
    /// steps when boosts ran out on the way.
    /// </summary>
    public void SetOfflineProgressEvent(OfflineProgressEvent offlineProgressEvent, IEventManager eventManager)
    {
        IGeneratorEntity[] generators =
            [.. offlineProgressEvent.timerListeners.OfType<AutoCollectState>().Select(static s => s.generatorEntity)];
        // A report that still waits behind a dialog or a story takes this time away in
        if (!ShowProfitScreen) (OfflineTimestamp, Quantity) = (0, 0);
        OfflineTimestamp += offlineProgressEvent.timeOffline;
        ShowProfitScreen |= generators.Length > 0;
        foreach (var generator in generators) eventManager.Subscribe<CollectFromGeneratorPlayerEvent>(OnCollect, generator);
        eventManager.Subscribe<OfflineProgressEndEvent>(OnEnd);

        void OnCollect(CollectFromGeneratorPlayerEvent collection) => Quantity += collection.generatorEntity.payout * collection.count;

        void OnEnd(OfflineProgressEndEvent end)
        {
            foreach (var generator in generators) eventManager.Unsubscribe<CollectFromGeneratorPlayerEvent>(OnCollect, generator);
            eventManager.Unsubscribe<OfflineProgressEndEvent>(OnEnd);
        }
    }
}
