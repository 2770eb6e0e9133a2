/*
 * Describes the calls that read leaderboards and the calls that join them, by event, by event and
 * name, or by definition id. Reading and joining often share a URL, so the verb, taken from
 * ApiRoutes.Leaderboards, decides which one happens. Paths with a number in them format it with
 * the invariant culture. The two calls by event and name leave their URL to LeaderboardByName,
 * which keeps them identical and rejects a blank name.
 */
using System.Globalization;
using Skelmir.Http;
using Skelmir.Models.Entities;

namespace Skelmir.Models.Requests;

public static class GetEventLeaderboards
{
    public sealed class Request(int eventId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "events/{eventId}/leaderboards";

        public int EventId => eventId;

        public override HttpMethod GetHttpMethod() => ApiRoutes.Leaderboards.Get.Method;

        /// <summary>
        /// Event 42 gives events/42/leaderboards. JoinManyLeaderboardsByEventId builds the same
        /// path, so the two should change together.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{eventId}", EventId.ToString(CultureInfo.InvariantCulture));
    }

    public sealed class Response(Leaderboard[]? leaderboards) : SkelmirResponse
    {
        public Leaderboard[]? Leaderboards { get; } = leaderboards;
    }
}

public static class GetLeaderboardByEventIdAndName
{
    public sealed class Request(int eventId, string? leaderboardName) : SkelmirRequest<Response>
    {
        /// <summary>
        /// GetEndPoint does not read this constant. The URL comes from the literal in
        /// LeaderboardByName, so a new route has to be entered there as well.
        /// </summary>
        public const string END_POINT = "leaderboards";

        public int EventId => eventId;
        public string? LeaderboardName => leaderboardName;

        public override HttpMethod GetHttpMethod() => ApiRoutes.Leaderboards.Get.Method;

        /// <summary>
        /// A null or blank name throws here, when the URL is built, and not when the request is
        /// constructed.
        /// </summary>
        public override string GetEndPoint() => LeaderboardByName.EndPoint(EventId, LeaderboardName);
    }

    public sealed class Response(Leaderboard? type) : SkelmirResponse
    {
        public Leaderboard? Type { get; } = type;
    }
}

public static class JoinLeaderboardByDefinitionId
{
    public sealed class Request(int leaderboardDefinitionId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "leaderboards/definitions/{leaderboardDefinitionId}/leaderboards";

        public int LeaderboardDefinitionId => leaderboardDefinitionId;

        public override HttpMethod GetHttpMethod() => ApiRoutes.Leaderboards.Post.Method;

        /// <summary>
        /// Takes the id of a definition, not of an event or a leaderboard: definition 7 gives
        /// leaderboards/definitions/7/leaderboards.
        /// </summary>
        public override string GetEndPoint() => END_POINT
            .Replace("{leaderboardDefinitionId}", LeaderboardDefinitionId.ToString(CultureInfo.InvariantCulture));
    }

    public sealed class Response(string? leaderboardKey) : SkelmirResponse
    {
        public string? LeaderboardKey { get; } = leaderboardKey;
    }
}

public static class JoinLeaderboardByEventIdAndName
{
    public sealed class Request(int eventId, string? leaderboardName) : SkelmirRequest<Response>
    {
        public const string END_POINT = "leaderboards";

        public int EventId => eventId;
        public string? LeaderboardName => leaderboardName;

        public override HttpMethod GetHttpMethod() => ApiRoutes.Leaderboards.Post.Method;

        /// <summary>
        /// Gives the same URL as GetLeaderboardByEventIdAndName for the same input, so only the
        /// verb turns the lookup into a join.
        /// </summary>
        public override string GetEndPoint() => LeaderboardByName.EndPoint(EventId, LeaderboardName);
    }

    public sealed class Response(string? leaderboardKey) : SkelmirResponse
    {
        public string? LeaderboardKey { get; } = leaderboardKey;
    }
}

public static class JoinManyLeaderboardsByEventId
{
    public sealed class Request(int eventId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "events/{eventId}/leaderboards";

        public int EventId => eventId;

        public override HttpMethod GetHttpMethod() => ApiRoutes.Leaderboards.Post.Method;

        public override string GetEndPoint() => END_POINT.Replace("{eventId}", EventId.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>
    /// Joining by event can involve several leaderboards, hence an array of keys where the single
    /// joins return one string.
    /// </summary>
    public sealed class Response(string[]? keys) : SkelmirResponse
    {
        public string[]? Keys { get; } = keys;
    }
}

internal static class LeaderboardByName
{
    /// <summary>
    /// Event 12 and name "Top 100" give leaderboards?eventId=12&amp;name=Top%20100. The name is
    /// needed to pick a leaderboard within the event, so empty and whitespace names throw
    /// ArgumentNullException just as null does.
    /// </summary>
    public static string EndPoint(int eventId, string? name) =>
        string.IsNullOrWhiteSpace(name)
            ? throw new ArgumentNullException(nameof(name))
            : $"leaderboards?eventId={eventId}&name={Uri.EscapeDataString(name)}";
}
