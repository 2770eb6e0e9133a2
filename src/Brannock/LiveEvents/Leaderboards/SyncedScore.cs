/*
 * Registers named numbers with the save listener, from which every game can work out the player's
 * score between two saves. Start wraps each number in a delegate that runs when the attribute is
 * read, so a save carries the values of that moment. Stop unregisters the same objects, and the
 * list of them doubles as the running state.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Saves;
using Skelmir.Models.Entities;
using Skelmir.SDK;
using Tivra;

namespace Brannock.LiveEvents;

/// <summary>Sends the player's <see cref="ScoreAttributes"/> along with every save, from its start until it is stopped.</summary>
public sealed class SyncedScore(
    SaveGameListener saveGameListener, SkelmirSDK skelmir, IContent content, ITimerService timerService,
    ILoaderService loaderService, IProjectionService projectionService, CurrencyService currencyService)
{
    private readonly List<Attribute> m_attributes = [];

    public bool IsRunning => m_attributes.Count > 0;

    public void Start(Event edition, Func<double> getScore)
    {
        // Drops the attributes of an earlier start, so that no number is registered twice.
        Stop();
        var names = new ScoreAttributes(edition);
        TimedBoost[] boosts = [.. loaderService.LoadAllEntitiesOfType<IBoost, IBoostData>().OfType<TimedBoost>()];
        Add(names.PerSecond, () => Foretell().PerSecond);
        Add(names.Amount, getScore);
        if (boosts.Length > 0) Add(names.Boost, () => Foretell().Doubled);
        else Log.Error("[BoostExpirationDateAttribute].[Initialize] Could not find TimedBoost.");
        Add(names.Timestamp, () => timerService.timestamp);

        // Whoever reads the numbers counts the rate twice for the boost's time. At the edition's end that has to come to what the
        // town earns, whatever a boost multiplies by.
        (double PerSecond, double Doubled) Foretell()
        {
            var (rate, end) = (CalculatePayoutPerSecond(), edition.GetEndTimestamp());
            var left = (double)(end - timerService.timestamp);
            // Also keeps the divisions below from a rate or a time of zero; a doubled time of 0
            // means that the rate counts once.
            if (rate <= 0 || left <= 0 || !Array.Exists(boosts, static boost => boost.isActive)) return (rate, 0);
            var idleCurrency = currencyService.IdleCurrency!;
            var unboosted = projectionService.GetPayoutProjections(refreshPayout: true)[^1].GetPayoutRate(idleCurrency.staticDataId);
            var earned = projectionService.GetProjectedEarnings(idleCurrency, end, refreshPayout: false).currencyAmount;
            // With 100,000 ms left, an unboosted rate of 2 per ms and 260,000 to be earned, 30,000
            // ms are doubled and the rate stays 2. Earnings of 500,000 would ask for 150,000 ms,
            // so the cap of 100,000 applies and the rate rises to 2.5.
            var doubled = Math.Min(earned / unboosted - left, left);
            return (earned / (left + doubled) * TimeUtility.SECONDS_TO_MILLISECONDS, doubled);
        }
    }

    /// <summary>Sends the numbers without waiting for the next save.</summary>
    public void SendNow()
    {
        if (IsRunning) saveGameListener.SyncSaveProgress(null, null);
    }

    public void Stop()
    {
        foreach (var attribute in m_attributes) saveGameListener.RemoveSyncedAttribute(attribute);
        // An empty list turns IsRunning false, so SendNow does nothing and a second Stop finds
        // nothing to remove.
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
