/*
 * Pairs typed requests with their responses for joining or leaving a guild and for listing,
 * accepting and declining its join requests. A request holds the ids given to its constructor,
 * GetHttpMethod names the verb, and GetEndPoint fills the placeholders of END_POINT to give a
 * relative path. The type argument of SkelmirRequest ties a request to the Response nested beside
 * it. Joining and leaving build the same path, so the verb alone separates them.
 */
using Skelmir.Http;
using Skelmir.Models.Entities;

namespace Skelmir.Models.Requests;

public static class JoinGuild
{
    public sealed class Request(string? guildId, string? playerId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "guilds/{guildId}/members/{playerId}";

        public string? GuildId => guildId;
        public string? PlayerId => playerId;

        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        /// <summary>
        /// Guild g1 and player p7 give guilds/g1/members/p7. Replace treats a null value as empty
        /// text, so a null guild id does not throw here but gives guilds//members/p7.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{guildId}", GuildId).Replace("{playerId}", PlayerId);
    }

    public sealed class Response(string? guildId) : SkelmirResponse
    {
        public string? GuildId { get; } = guildId;
    }
}

public static class LeaveGuild
{
    public sealed class Request(string? guildId, string? playerId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "guilds/{guildId}/members/{playerId}";

        public string? GuildId => guildId;
        public string? PlayerId => playerId;

        /// <summary>
        /// DELETE is what makes this a departure, because JoinGuild sends PUT to the identical
        /// path.
        /// </summary>
        public override HttpMethod GetHttpMethod() => HttpMethod.Delete;

        public override string GetEndPoint() => END_POINT.Replace("{guildId}", GuildId).Replace("{playerId}", PlayerId);
    }

    public sealed class Response : SkelmirResponse;
}

public static class GetGuildJoinRequests
{
    public sealed class Request(string? guildId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "guilds/{guildId}/requests";

        public string? GuildId => guildId;

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        public override string GetEndPoint() => END_POINT.Replace("{guildId}", GuildId);
    }

    public sealed class Response(List<GuildJoinRequest>? joinRequests) : SkelmirResponse
    {
        public List<GuildJoinRequest>? JoinRequests { get; } = joinRequests;
    }
}

public static class AcceptGuildJoinRequest
{
    public sealed class Request(string? guildId, string? playerId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "guilds/{guildId}/requests/{requestPlayerId}/accept";

        public string? GuildId => guildId;
        public string? PlayerId => playerId;

        public override HttpMethod GetHttpMethod() => HttpMethod.Post;

        /// <summary>
        /// The second placeholder is {requestPlayerId}, unlike the {playerId} used for members. The
        /// text here must match END_POINT exactly, since Replace leaves an unmatched placeholder in
        /// the path without an error.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{guildId}", GuildId).Replace("{requestPlayerId}", PlayerId);
    }

    public sealed class Response(bool success) : SkelmirResponse
    {
        public bool Success { get; } = success;
    }
}

public static class DeclineGuildJoinRequest
{
    public sealed class Request(string? guildId, string? playerId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "guilds/{guildId}/requests/{requestPlayerId}";

        public string? GuildId => guildId;
        public string? PlayerId => playerId;

        /// <summary>
        /// Declining is a DELETE on the join request itself, such as guilds/g1/requests/p7, while
        /// accepting is a POST to that path with /accept added.
        /// </summary>
        public override HttpMethod GetHttpMethod() => HttpMethod.Delete;

        public override string GetEndPoint() => END_POINT.Replace("{guildId}", GuildId).Replace("{requestPlayerId}", PlayerId);
    }

    public sealed class Response : SkelmirResponse;
}
