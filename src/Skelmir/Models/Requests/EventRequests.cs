/*
 * Defines the requests that list events, ask whether a player takes part, and join or leave an
 * event. Each Request builds its endpoint from END_POINT, and its sibling Response receives the
 * answer. The static range and the current events arrive as Event objects, whose Duration is
 * capped on assignment, while the player's events arrive as plain EventDTO objects. Ids are
 * formatted with the invariant culture, so that the device's language cannot alter a path.
 */
using System.Globalization;
using Newtonsoft.Json;
using Skelmir.Http;
using Skelmir.Models.Entities;

namespace Skelmir.Models.Requests;

public static class GetStaticRange
{
    public sealed class Request : SkelmirRequest<Response>
    {
        public const string END_POINT = "events/static-range";

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(List<Event>? events) : SkelmirResponse
    {
        /// <summary>
        /// The JSON name m_events does not match the constructor parameter, so Json.NET fills the
        /// list through the private setter, which JsonProperty makes usable.
        /// </summary>
        [JsonProperty("m_events")] public List<Event>? Events { get; private set; } = events;
    }
}

public static class GetCurrentEvents
{
    public sealed class Request : SkelmirRequest<Response>
    {
        /// <summary>
        /// Repeats ApiRoutes.Events.Get.GetCurrentEvents, so both have to change together.
        /// </summary>
        public const string END_POINT = "events/current";

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(List<Event>? events) : SkelmirResponse
    {
        [JsonProperty("m_events")] public List<Event>? Events { get; private set; } = events;
    }
}

public static class GetPlayerEvents
{
    public sealed class Request(DateTime? until) : SkelmirRequest<Response>
    {
        public const string END_POINT = "events/playerevents";

        [JsonProperty("m_until")] public DateTime? Until => until;

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        /// <summary>
        /// The invariant G format puts the month first and drops fractions of a second: 14:30 on 5
        /// March 2024 becomes 03/05/2024 14:30:00. A null Until still sends the parameter, with
        /// nothing after the equals sign.
        /// </summary>
        public override string GetEndPoint() => END_POINT + "?until=" + Until?.ToString("G", CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// Three separate lists, each of which may be null; nothing here merges them or removes an
    /// event found in two.
    /// </summary>
    public sealed class Response(EventDTO[]? playerEvents, EventDTO[]? currentEvents, EventDTO[]? nextEvents) : SkelmirResponse
    {
        [JsonProperty("m_playerEvents")] public EventDTO[]? PlayerEvents { get; private set; } = playerEvents;
        [JsonProperty("m_currentEvents")] public EventDTO[]? CurrentEvents { get; private set; } = currentEvents;
        [JsonProperty("m_nextEvents")] public EventDTO[]? NextEvents { get; private set; } = nextEvents;
    }
}

public static class IsPlayerInEvent
{
    public sealed class Request(int eventId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "player/events/{eventId}/joined";

        public int EventId => eventId;

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        /// <summary>
        /// Event 7 gives player/events/7/joined.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{eventId}", EventId.ToString(CultureInfo.InvariantCulture));
    }

    public sealed class Response(bool isJoin) : SkelmirResponse
    {
        public bool IsJoin { get; } = isJoin;
    }
}

public static class JoinEventAndLeaderboards
{
    public sealed class Request(int eventId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "events/{eventId}/players";

        public int EventId => eventId;

        /// <summary>
        /// PUT to events/7/players for event 7; the path names the event but no player.
        /// </summary>
        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        public override string GetEndPoint() => END_POINT.Replace("{eventId}", EventId.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Pairs the event id with the leaderboard keys in one answer, as joining covers both; the keys
    /// may be null.
    /// </summary>
    public sealed class Response(int eventId, string[]? leaderboardKeys) : SkelmirResponse
    {
        public int EventId { get; } = eventId;
        public string[]? LeaderboardKeys { get; } = leaderboardKeys;
    }
}

public static class LeaveEvent
{
    public sealed class Request(string? playerId, int eventId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "eventplayers/{eventId}/{playerId}";

        [JsonProperty("m_playerId")] public string? PlayerId => playerId;
        [JsonProperty("m_eventId")] public int EventId => eventId;

        public override HttpMethod GetHttpMethod() => HttpMethod.Delete;

        /// <summary>
        /// Both placeholders have to be filled: player p1 and event 7 give eventplayers/7/p1. A
        /// null PlayerId leaves the last segment empty.
        /// </summary>
        public override string GetEndPoint() => END_POINT
            .Replace("{playerId}", PlayerId)
            .Replace("{eventId}", EventId.ToString(CultureInfo.InvariantCulture));
    }

    public sealed class Response : SkelmirResponse;
}

/// <summary>
/// Carries an event without its behaviour: there is no end date calculation, profile object or
/// scaling rule here.
/// </summary>
public sealed class EventDTO
{
    public int Id { get; set; }
    public string? Content { get; set; }
    public DateTime StartDate { get; set; }
    /// <summary>
    /// Stored as received, without the upper limit that Event.Duration applies.
    /// </summary>
    public double Duration { get; set; }
    public bool Deleted { get; set; }
    public int? ProfileId { get; set; }
    public LeaderboardDefinition[]? LeaderboardDefinitions { get; set; }
}
