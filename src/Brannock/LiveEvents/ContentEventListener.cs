using Brannock.App;
using Brannock.Currencies;
using Brannock.Ui;
using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.LiveEvents;

/// <summary>
/// Inside an event it notices the end of the edition and keeps the balance that the bonus is made from. In the main game
/// it brings the prizes up again after such an end.
/// </summary>
public sealed class ContentEventListener(
    IContent content, ICorvanePlayerEventsService eventsService, IEventContentService eventContentService, IEventManager eventManager,
    IPrefsManager prefsManager, IPreferences preferences, CurrencyService currencyService, ServerTime serverTime, SignalBus signalBus,
    LoadingScreen loadingScreen, Lazy<EventScreenOpener> opener) : IGameScenePart, ITickable, IDisposable
{
    private readonly Subscriptions m_subscriptions = new();
    /// <summary>The edition that is played, until it has ended.</summary>
    private Event? m_currentEvent;

    /// <summary>The game preference with the event's balance of its own soft currency.</summary>
    public static string SoftCurrencyKey(string contentId) => contentId + TivraExtensions.SOFT_CURRENCY_ID;

    void IGameScenePart.Build(GameRoots roots)
    {
        if (content.IsMainGame()) Coroutiner.WaitUntil(() => !loadingScreen.Node.ActiveSelf, ShowEventThatWasLeft);
        else Watch(content.staticDataId);
    }

    void ITickable.Tick()
    {
        if (m_currentEvent is not { } edition || serverTime.CurrentServerTime <= edition.GetEndDate()) return;
        m_currentEvent = null;
        m_subscriptions.Dispose();
        signalBus.Fire(new OnEndEventSignal());
        preferences.SetString(EventPreferences.AUTO_OPEN_REWARD_SCREEN_KEY, content.staticDataId);
        opener.Value.Open(edition);
    }

    public void Dispose() => m_subscriptions.Dispose();

    private void Watch(string contentId)
    {
        m_currentEvent = eventsService.GetCurrentEventEdition(contentId);
        m_subscriptions.Add(signalBus.Listen<OnLeavingEventSignal>(ForetellMilestones));
        if (currencyService.GetEventCurrency(contentId, TivraExtensions.SOFT_CURRENCY_ID) is not { } currency) return;
        m_subscriptions.Add(eventManager.Listen<CurrencyChangedEvent>(_ => StoreBalance(), currency));
        StoreBalance();

        void StoreBalance() => prefsManager.Set(SoftCurrencyKey(contentId), (int)currency.Get());
    }

    /// <summary>Brings the service's next forecast forward, so that it counts what the player has bought last.</summary>
    private void ForetellMilestones() => (eventContentService as ITimerListener)?.OnTimerEnded(0);

    private void ShowEventThatWasLeft()
    {
        var contentId = preferences.GetString(EventPreferences.AUTO_OPEN_REWARD_SCREEN_KEY);
        if (eventsService.GetCurrentEventEdition(contentId) is not { } edition) return;
        preferences.Delete(EventPreferences.AUTO_OPEN_REWARD_SCREEN_KEY);
        opener.Value.Open(edition);
    }
}
