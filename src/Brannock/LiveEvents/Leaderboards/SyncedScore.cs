using Brannock.App;
using Brannock.Saves;
using Skelmir.Models.Entities;
using Skelmir.SDK;
using Tivra;

namespace Brannock.LiveEvents;

/// <summary>Sends the player's <see cref="ScoreAttributes"/> along with every save, from its start until it is stopped.</summary>
public sealed class SyncedScore(
    SaveGameListener saveGameListener, SkelmirSDK skelmir, IContent content, ITimerService timerService,
    IStaticDataManager staticDataManager, ILoaderService loaderService)
{
    private readonly List<Attribute> m_attributes = [];

    public bool IsRunning => m_attributes.Count > 0;

    public void Start(Event edition, Func<double> getScore)
    {
        Stop();
        var names = new ScoreAttributes(edition);
        var boost = FindTimedBoost();
        // Whoever reads the numbers doubles the rate for the boost's time, so it is sent without that
        Add(names.PerSecond, () => CalculatePayoutPerSecond() / (boost is { isActive: true } ? 2 : 1));
        Add(names.Amount, getScore);
        if (boost is not null) Add(names.Boost, () => boost.timeRemaining);
        else Log.Error("[BoostExpirationDateAttribute].[Initialize] Could not find TimedBoost.");
        Add(names.Timestamp, () => timerService.timestamp);
    }

    /// <summary>Sends the numbers without waiting for the next save.</summary>
    public void SendNow()
    {
        if (IsRunning) saveGameListener.SyncSaveProgress(null, null);
    }

    public void Stop()
    {
        foreach (var attribute in m_attributes) saveGameListener.RemoveSyncedAttribute(attribute);
        m_attributes.Clear();
    }

    private void Add(string name, Func<double> getValue)
    {
        m_attributes.Add(new(new() { PlayerId = skelmir.Player.Player?.PlayerId, Name = name }, getValue));
        saveGameListener.AddSyncedAttribute(m_attributes[^1]);
    }

    private double CalculatePayoutPerSecond() =>
        content.currentStage.GetAutomatedPayoutPerMillisecond() * TimeUtility.SECONDS_TO_MILLISECONDS;

    private TimedBoost? FindTimedBoost() => staticDataManager.GetAllData<IBoostData>().OfType<TimedBoostData>().FirstOrDefault() is { } data
        ? loaderService.LoadEntity<IBoost, IBoostData>(data.id) as TimedBoost
        : null;

    private sealed class Attribute(AttributeItem item, Func<double> getValue) : ISyncedPlayerAttribute
    {
        public AttributeItem GetAttributeItem()
        {
            item.Value = getValue();
            return item;
        }
    }
}
