/*
 * Sums the gains of each currency between Initialize and StopTracking, so that the leaderboard can
 * add them to the score once it starts to count. The sums have to be read before StopTracking,
 * which empties them.
 */
using Tivra;

namespace Brannock.LiveEvents;

/// <summary>Adds up what is earned before the leaderboard is there. What is spent doesn't count.</summary>
public sealed class LeaderboardOfflineScoreTracker
{
    private readonly Dictionary<ICurrency, double> m_receivedCurrency = [];
    private IEventManager? m_eventManager;

    /// <summary>
    /// Hands out the live dictionary, so StopTracking also empties what a caller still holds.
    /// </summary>
    public IReadOnlyDictionary<ICurrency, double> GetOfflineEarnings() => m_receivedCurrency;

    public void Initialize(IEventManager eventManager)
    {
        m_receivedCurrency.Clear();
        m_eventManager = eventManager;
        eventManager.Subscribe<CurrencyChangedEvent>(OnCurrencyChanged);
    }

    public void StopTracking()
    {
        m_eventManager?.Unsubscribe<CurrencyChangedEvent>(OnCurrencyChanged);
        m_receivedCurrency.Clear();
    }

    private void OnCurrencyChanged(CurrencyChangedEvent change)
    {
        if (change.difference > 0)
            m_receivedCurrency[change.currency] = m_receivedCurrency.GetValueOrDefault(change.currency) + change.difference;
    }
}
