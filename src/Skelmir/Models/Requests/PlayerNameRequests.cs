/*
 * Describes the calls around a player's public identity: changing a nickname, looking up several
 * nicknames, reporting one, and setting or removing a social id. The nickname calls give their
 * properties explicit m_ JSON names, while the social id calls put their values in the path and
 * use no JSON attributes. Changing and looking up nicknames share one path, so their verbs must
 * stay different. A change of nickname or social id answers with a Player.
 */
using Newtonsoft.Json;
using Skelmir.Http;
using Skelmir.Models.DTO;
using Skelmir.Models.Entities;

namespace Skelmir.Models.Requests;

public static class UpdateNickname
{
    public sealed class Request(string? nickname) : SkelmirRequest<Response>
    {
        public const string END_POINT = "players/nickname";

        [JsonProperty("m_nickname")] public string? Nickname => nickname;

        /// <summary>
        /// PUT changes the nickname, and the path holds no player id, so the request itself carries
        /// nothing but the new name.
        /// </summary>
        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(Player? player) : SkelmirResponse
    {
        [JsonProperty("m_player")] public Player? Player { get; private set; } = player;
    }
}

public static class GetPlayersNickname
{
    public sealed class Request(string[]? playerIds) : SkelmirRequest<Response>
    {
        public const string END_POINT = "players/nickname";

        [JsonProperty("m_playerIds")] public string[]? PlayerIds => playerIds;

        /// <summary>
        /// This is a lookup although it uses POST: the ids travel as a JSON list instead of in the
        /// URL, and PUT on this path already means a rename.
        /// </summary>
        public override HttpMethod GetHttpMethod() => HttpMethod.Post;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(PlayerNicknameDto[]? playersNicknameDto) : SkelmirResponse
    {
        [JsonProperty("m_playersNicknameDto")] public PlayerNicknameDto[]? PlayersNicknameDto { get; private set; } = playersNicknameDto;
    }
}

public static class ReportNickname
{
    public sealed class Request(string? reportedPlayerId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "players/{playerId}/reportname";

        /// <summary>
        /// The reported id is sent twice, in the path and as m_reportedPlayerId, and both come from
        /// this property, so they cannot differ.
        /// </summary>
        [JsonProperty("m_reportedPlayerId")] public string? ReportedPlayerId => reportedPlayerId;

        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        /// <summary>
        /// The {playerId} placeholder takes the player being reported, not the one who reports: p7
        /// gives players/p7/reportname.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{playerId}", ReportedPlayerId);
    }

    public sealed class Response(long reportCount) : SkelmirResponse
    {
        [JsonProperty("m_reportCount")] public long ReportCount { get; private set; } = reportCount;
    }
}

public static class RemoveSocialId
{
    public sealed class Request(string? playerId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "players/{playerId}/social";

        public string? PlayerId => playerId;

        public override HttpMethod GetHttpMethod() => HttpMethod.Delete;

        /// <summary>
        /// Removal needs no social id, just the player: p7 gives players/p7/social.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{playerId}", PlayerId);
    }

    public sealed class Response(Player? player) : SkelmirResponse
    {
        public Player? Player { get; } = player;
    }
}

public static class UpdateSocialId
{
    public sealed class Request(string? playerId, string? socialId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "players/{playerId}/social/{socialId}";

        public string? PlayerId => playerId;
        public string? SocialId => socialId;

        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        /// <summary>
        /// Player p7 and social id s3 give players/p7/social/s3. A null social id becomes empty
        /// text, which leaves the path ending in a slash.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{playerId}", PlayerId).Replace("{socialId}", SocialId);
    }

    public sealed class Response(Player? player) : SkelmirResponse
    {
        public Player? Player { get; } = player;
    }
}
