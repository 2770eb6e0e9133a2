/*
 * Collects currency changes from Initialize until StopTracking, in the order in which they arrive.
 */
using Tivra;

namespace Brannock.Events;

/// <summary>Writes down what is earned before the leaderboard is there.</summary>
public sealed class LeaderboardOfflineScoreTracker
{
    private readonly List<(ICurrency Currency, double Change)> m_receivedCurrency = [];
    private IEventManager? m_eventManager;

    /// <summary>
    /// This is the live list, so read it before StopTracking empties it.
    /// </summary>
    public IReadOnlyList<(ICurrency Currency, double Change)> GetOfflineEarnings() => m_receivedCurrency;

    /// <summary>
    /// Call StopTracking before starting again, or the handler is subscribed a second time.
    /// </summary>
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

    /// <summary>
    /// Nothing is filtered or added up here.
    /// </summary>
    private void OnCurrencyChanged(CurrencyChangedEvent change) => m_receivedCurrency.Add((change.currency, change.difference));
}
