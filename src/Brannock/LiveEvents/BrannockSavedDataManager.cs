using System.Globalization;
using Brannock.App;
using Brannock.Offers;
using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.LiveEvents;

/// <summary>Each edition of a live event has records of its own; the main game's stay as they are.</summary>
public class BrannockSavedDataManager(
    IDependencyContainer dependencyContainer, ICorvanePlayerEventsService eventsService, ContentIdentity identity)
    : SavedDataManager(dependencyContainer)
{
    private const string TRADE_MANAGER = "TradeManager";

    /// <summary>Of this start. The identity names the next content already while the loading screen fades in.</summary>
    private readonly string m_contentId = identity.ContentToLoad;

    public static string GetEventSavedDataID(Event edition, string savedId) =>
        string.Create(CultureInfo.InvariantCulture, $"{edition.Content}_{edition.Id}_{savedId}");

    /// <summary>The id of a record that belongs to the edition that is played. In the main game it stays as it is.</summary>
    public string GetSavedIdInEdition(string id) =>
        m_contentId != ContentIdentity.MAIN_GAME_CONTENT_ID && eventsService.GetCurrentEventEdition(m_contentId) is { } edition
            ? GetEventSavedDataID(edition, id)
            : id;

    public void SerializeSaveData() => SerializeSavedData();

    /// <summary>A failure is only logged.</summary>
    public void TrySerializeSaveData() => TrySerializeSavedData();

    protected override string GetSavedId(string id, IStaticData staticData)
    {
        var isMainGame = m_contentId == ContentIdentity.MAIN_GAME_CONTENT_ID;
        if (isMainGame && staticData is not IEventSettingsData
            || staticData is { isContentSpecific: false } and (ICurrencyData or IPiggyBankData))
            return base.GetSavedId(id, staticData);
        if (!isMainGame && id.StartsWith(TRADE_MANAGER, StringComparison.Ordinal)
            && eventsService.GetCurrentEventEdition(m_contentId) is { } loaded) return GetEventSavedDataID(loaded, id);
        var edition = eventsService.JoinedEvents.FirstOrDefault(e => id.StartsWith(e.Content ?? "", StringComparison.Ordinal));
        return edition is null ? id : GetEventSavedDataID(edition, id);
    }
}
