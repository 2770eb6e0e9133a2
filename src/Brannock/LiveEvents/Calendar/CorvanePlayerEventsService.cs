/*
 * Keeps the known event editions, those playable now and those the player has joined. SetEvents
 * replaces the calendar and adds the local editions; SetPlayerEvents loads the joined ids from the
 * save and reconciles them with the backend player and the starter event. StartEvent and
 * FinishEvent then add and remove joined editions. PlayableEvents is a snapshot, so a new calendar
 * or a changed ContentPath shows in it only after RefreshPlayableEvents.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Saves;
using Brannock.Store;
using Newtonsoft.Json;
using Skelmir.Models.Entities;
using Skelmir.SDK;

namespace Brannock.LiveEvents;

public sealed class CorvanePlayerEventsService(
    ICacheManager cacheManager, IPreferences preferences, ServerTime serverTime,
    SkelmirSDK? skelmir = null, AttributeRules? attributeRules = null)
    : ICorvanePlayerEventsService
{
    private const string PLAYER_EVENT_EDITIONS_KEY = "player_event_editions", JOINED_STARTER_EVENT_KEY = "joined_starter_event";
    private const string LAST_COLLECTED_EDITION_KEY = "last_collected_event_edition";

    private readonly LocalEditions m_localEditions = new(preferences, serverTime);

    public EventCollection Events { get; private set; } = new();
    public List<Event> PlayableEvents { get; private set; } = [];
    public Dictionary<string, string> ContentPath { get; } = [];
    public string PlotPointsPath { get; set; } = "";
    public List<int> PlayerEventEditions { get; private set; } = [];
    /// <summary>
    /// An id that the calendar does not know is left out here but stays in PlayerEventEditions, so
    /// it reappears once its edition is loaded.
    /// </summary>
    public IEnumerable<Event> JoinedEvents =>
        PlayerEventEditions.Select(GetEventByEdition).OfType<Event>().OrderBy(static edition => edition.StartDate);

    /// <summary>
    /// For the main game's id any joined edition matches, so the one that starts earliest is
    /// returned; inside an event only editions of its content count.
    /// </summary>
    public Event? GetCurrentEventEdition(string contentId) =>
        JoinedEvents.FirstOrDefault(e => e.Content == contentId || contentId == ContentIdentity.MAIN_GAME_CONTENT_ID);

    /// <summary>
    /// Follows the order of the list, not the start dates, and may name an edition that Events does
    /// not hold; -1 means none is joined.
    /// </summary>
    public int GetCurrentEventEditionNumber() => PlayerEventEditions is [var first, ..] ? first : -1;

    public Event? GetEventByEdition(int edition) => Events.EventsByEdition.GetValueOrDefault(edition);

    public EventState GetState(Event edition) => EventCollection.GetState(edition, serverTime.CurrentServerTime);

    /// <summary>
    /// The joined list must be read before the steps that compare with it. The refresh comes last
    /// because KeepStarterEvent may still add an edition to Events.
    /// </summary>
    public void SetPlayerEvents(IPrefsManager prefsManager)
    {
        PlayerEventEditions = prefsManager.Get(PLAYER_EVENT_EDITIONS_KEY, Read);
        // The backend may have taken a join that this save never heard of; a late answer may name an edition that is paid already
        var collected = prefsManager.Get(LAST_COLLECTED_EDITION_KEY, -1);
        // If the backend names 12, it is skipped when 12 was the last one collected or is already
        // listed, and joined otherwise.
        if (skelmir?.Player.Player?.LastEventId is { } edition && edition != collected && !PlayerEventEditions.Contains(edition))
            Join(prefsManager, edition);
        TellOfJoinedEdition();
        KeepStarterEvent(prefsManager);
        RefreshPlayableEvents();
    }

    /// <summary>
    /// The join must precede KeepStarterEvent, which ignores a starter event that is not joined.
    /// Local editions are not set on the backend player.
    /// </summary>
    public void StartEvent(IPrefsManager prefsManager, Event edition)
    {
        Join(prefsManager, edition.Id);
        if (!LocalEditions.IsLocal(edition)) skelmir?.Player.Player?.SetLastEventId(edition.Id);
        KeepStarterEvent(prefsManager);
    }

    public void FinishEvent(IPrefsManager prefsManager, Event edition)
    {
        Events.Remove(edition);
        PlayableEvents.RemoveAll(playable => playable.Id == edition.Id);
        PlayerEventEditions.Remove(edition.Id);
        // KeepStarterEvent does not overwrite an existing record, so a leftover one would keep its
        // old dates.
        if (edition.Id == LocalEditions.STARTER_EVENT_ID) prefsManager.Delete(JOINED_STARTER_EVENT_KEY);
        // SetPlayerEvents compares the backend's last event with this id, which keeps a collected
        // edition from being joined again.
        prefsManager.Set(LAST_COLLECTED_EDITION_KEY, edition.Id);
        SaveJoinedEditions(prefsManager);
        // Should the save not get this far, it brings back what is needed of them
        m_localEditions.Finish(edition.Id);
        preferences.DeleteLastActiveMilestoneIndex(edition.Content ?? "");
        preferences.Delete(EventPreferences.AUTO_OPEN_REWARD_SCREEN_KEY);
    }

    /// <summary>
    /// Null counts as an empty calendar, and the local editions are added even then. PlayableEvents
    /// still holds the old editions until it is refreshed.
    /// </summary>
    public void SetEvents(IEnumerable<Event>? events)
    {
        Events = new EventCollection();
        foreach (var edition in events ?? []) Events.Add(edition);
        Events.SortEventsList();
        if (m_localEditions.Debug is { } debug) Events.Add(debug);
        if (m_localEditions.Starter is { } starter) Events.Add(starter);
        foreach (var edition in Events.All) AddMilestoneAttribute(edition);
    }

    public void RefreshPlayableEvents() => PlayableEvents = [.. Events.All.Where(ValidateEvent)];

    /// <summary>
    /// Once over, an edition matters only to a player who joined it, even if its content is no
    /// longer cached. Before that, its content needs a known path and a cached file.
    /// </summary>
    public bool ValidateEvent(Event edition) => GetState(edition) == EventState.IsOver
        ? PlayerEventEditions.Contains(edition.Id)
        : ContentPath.TryGetValue(edition.Content ?? "", out var path) && cacheManager.Exists(path);

    public void StartStarterEvent(string contentId, float duration)
    {
        AddStarterEvent(new(contentId, duration, serverTime.CurrentServerTime));
        RefreshPlayableEvents();
    }

    private void AddStarterEvent(StarterEvent made)
    {
        // Stored first, since the next line reads the starter event back and counts on finding it.
        preferences.SetStarterEvent(made.ContentId, made.Duration, made.Start);
        var starter = m_localEditions.Starter!;
        Events.Add(starter);
        AddMilestoneAttribute(starter);
    }

    /// <summary>Once joined it owes prizes: the save knows its dates too, for a device that has lost them or never had them.</summary>
    private void KeepStarterEvent(IPrefsManager prefsManager)
    {
        if (!PlayerEventEditions.Contains(LocalEditions.STARTER_EVENT_ID)) return;
        var kept = prefsManager.GetJson<StarterEvent>(JOINED_STARTER_EVENT_KEY);
        // A starter missing on this device is restored from the save; one that the save lacks is
        // written to it. Where both exist, neither is changed.
        if (m_localEditions.Starter is not { } starter)
        {
            if (kept is not null) AddStarterEvent(kept);
        }
        else if (kept is null)
            prefsManager.SetJson(
                JOINED_STARTER_EVENT_KEY, new StarterEvent(starter.Content ?? "", (float)starter.Duration, starter.StartDate));
    }

    /// <summary>
    /// A town that has moved to another account is still at its regatta. The calendar forgets an edition that is over, with its
    /// prizes, unless the account has joined it.
    /// </summary>
    private void TellOfJoinedEdition()
    {
        // Goes on only for a loaded player without a last event on the backend; setting it at the
        // end stops a second join.
        if (skelmir?.Player.Player is not { LastEventId: null } player) return;
        var joined = PlayerEventEditions.Find(
            static edition => edition is not (LocalEditions.DEBUG_EVENT_ID or LocalEditions.STARTER_EVENT_ID));
        // Find returns 0 when nothing matches, so 0 stands for no joined edition besides the local
        // ones.
        if (joined == 0 || preferences.GetPlayerUniqueIdentifier() != player.PlayerId) return;
        // Another device may have collected its prizes since
        if (player.LastSaveDeviceId is { Length: > 0 } latest && latest != preferences.GetString(Device.ID_KEY)) return;
        skelmir.EventPlayerController.JoinEventAndLeaderboards(joined, null, null);
        player.SetLastEventId(joined);
    }

    private void Join(IPrefsManager prefsManager, int edition)
    {
        if (!PlayerEventEditions.Contains(edition)) PlayerEventEditions.Add(edition);
        SaveJoinedEditions(prefsManager);
    }

    private void SaveJoinedEditions(IPrefsManager prefsManager) =>
        prefsManager.Set(PLAYER_EVENT_EDITIONS_KEY, PlayerEventEditions, JsonConvert.SerializeObject, forceSerialize: true);

    /// <summary>Has the edition's milestone index sent to the backend with the save.</summary>
    private void AddMilestoneAttribute(Event edition)
    {
        // Content "a" in edition 12 gives the key "a_12_a". The lookup by that key keeps repeated
        // calendar updates from adding the same rule twice.
        var key = BrannockSavedDataManager.GetEventSavedDataID(edition, edition.Content ?? "");
        if (attributeRules is null || attributeRules.TryGetAttributeConfig(key) is not null) return;
        attributeRules.Add(new()
        {
            Id = -1, JsonPathExpression = "._milestoneIndex", PersistenceKeyName = key, Regex = "",
            Name = $"{edition.Content}_current_milestone_index",
        });
    }

    private sealed record StarterEvent(string ContentId, float Duration, DateTime Start);

    /// <summary>
    /// Missing or malformed text becomes an empty list, so loading the save continues with no
    /// joined editions.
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
}
