/*
 * Holds the calendar of live events and the ids of the editions that the player has joined.
 * SetEvents fills the calendar, SetPlayerEvents reads the joined ids from the preferences, and
 * StartEvent adds one and writes them back. PlayableEvents is a snapshot, so RefreshPlayableEvents
 * has to run after the calendar or ContentPath changes.
 */
using Brannock.App;
using Brannock.Content;
using Newtonsoft.Json;
using Skelmir.Models.Entities;

namespace Brannock.Events;

public sealed class CorvanePlayerEventsService(ICacheManager cacheManager) : ICorvanePlayerEventsService
{
    private const string PLAYER_EVENT_EDITIONS_KEY = "player_event_editions";

    public EventCollection Events { get; private set; } = new();
    public List<Event> PlayableEvents { get; private set; } = [];
    public Dictionary<string, string> ContentPath { get; } = [];
    public string PlotPointsPath { get; set; } = "";

    public List<int> PlayerEventEditions { get; private set; } = [];

    public Event? GetCurrentEventEdition(string contentId)
    {
        // Joined ids that the calendar doesn't know are dropped here, whereas
        // GetCurrentEventEditionNumber returns the first id without looking it up.
        var joined = PlayerEventEditions.Select(edition => Events.EventsByEdition.GetValueOrDefault(edition)).OfType<Event>().ToArray();
        return Array.Find(joined, e => e.Content == contentId) ?? (contentId == ContentIdentity.MAIN_GAME_CONTENT_ID ? joined.FirstOrDefault() : null);
    }

    public int GetCurrentEventEditionNumber() => PlayerEventEditions is [var first, ..] ? first : -1;

    public void SetPlayerEvents(IPrefsManager prefsManager)
    {
        PlayerEventEditions = prefsManager.Get(PLAYER_EVENT_EDITIONS_KEY, Read);
        RefreshPlayableEvents();
    }

    public void StartEvent(IPrefsManager prefsManager, Event edition)
    {
        // Joining the same edition again adds no duplicate, but the list is still written.
        if (!PlayerEventEditions.Contains(edition.Id)) PlayerEventEditions.Add(edition.Id);
        prefsManager.Set(PLAYER_EVENT_EDITIONS_KEY, PlayerEventEditions, JsonConvert.SerializeObject, forceSerialize: true);
    }

    public void SetEvents(IEnumerable<Event>? events)
    {
        Events = new EventCollection();
        foreach (var edition in events ?? []) Events.Add(edition);
        Events.SortEventsList();
    }

    public void RefreshPlayableEvents() => PlayableEvents = [.. Events.All.Where(ValidateEvent)];

    /// <summary>
    /// Missing, empty or malformed text gives an empty list, so the player counts as having joined
    /// nothing.
    /// </summary>
    private static List<int> Read(string? text)
    {
        try
        {
            return JsonConvert.DeserializeObject<List<int>>(text ?? "") ?? [];
        }
        catch (JsonException)
        {
            return [];
        }
    }

    /// <summary>
    /// A null content is looked up as an empty key, because a dictionary throws on null.
    /// </summary>
    private bool ValidateEvent(Event edition) =>
        !edition.Deleted && ContentPath.TryGetValue(edition.Content ?? "", out var path) && cacheManager.Exists(path);
}
