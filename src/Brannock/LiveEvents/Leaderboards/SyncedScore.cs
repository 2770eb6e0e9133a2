using Brannock.App;
using Brannock.Saves;
using Skelmir.Models.Entities;
using Skelmir.SDK;
using Tivra;

namespace Brannock.LiveEvents;

/// <summary>Sends the player's <see cref="ScoreAttributes"/> along with every save, from its start until it is stopped.</summary>
public sealed class SyncedScore(
    SaveGameListener saveGameListener, SkelmirSDK skelmir, IContent content, ITimerService timerService,
    ILoaderService loaderService)
{
    private readonly List<Attribute> m_attributes = [];

    public bool IsRunning => m_attributes.Count > 0;

    public void Start(Event edition, Func<double> getScore)
    {
        Stop();
        var names = new ScoreAttributes(edition);
        TimedBoost[] boosts = [.. loaderService.LoadAllEntitiesOfType<IBoost, IBoostData>().OfType<TimedBoost>()];
        // Whoever reads the numbers doubles the rate for the boost's time, so it is sent without that. Only one runs at a time.
        Add(names.PerSecond, () => CalculatePayoutPerSecond() / (FindRunning() is null ? 1 : 2));
        Add(names.Amount, getScore);
        if (boosts.Length > 0) Add(names.Boost, () => FindRunning()?.timeRemaining ?? 0);
        else Log.Error("[BoostExpirationDateAttribute].[Initialize] Could not find TimedBoost.");
        Add(names.Timestamp, () => timerService.timestamp);

        TimedBoost? FindRunning() => Array.Find(boosts, static boost => boost.isActive);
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

    private sealed class Attribute(AttributeItem item, Func<double> getValue) : ISyncedPlayerAttribute
    {
        public AttributeItem GetAttributeItem()
        {
            item.Value = getValue();
            return item;
        }
    }
}
