/*
 * Describes the calls that change a guild as a whole: creating, deleting, updating, renaming and
 * handing it to a new leader. A request offers its verb and relative path through GetHttpMethod
 * and GetEndPoint, and names its Response by the type argument. Creating and updating share the
 * bare path guilds and keep their data in properties, while the other three put the guild id in
 * the path. Updating, renaming and transferring answer with a GuildDto, creating with just an id.
 */
using Skelmir.Http;
using Skelmir.Models.DTO;
using Skelmir.Models.Enums;

namespace Skelmir.Models.Requests;

public static class CreateGuild
{
    public sealed class Request(GuildDto? guild) : SkelmirRequest<Response>
    {
        public const string END_POINT = "guilds";

        public GuildDto? Guild => guild;

        public override HttpMethod GetHttpMethod() => HttpMethod.Post;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(string? guildId) : SkelmirResponse
    {
        public string? GuildId { get; } = guildId;
    }
}

public static class DeleteGuild
{
    public sealed class Request(string? id) : SkelmirRequest<Response>
    {
        public const string END_POINT = "guilds/{guildId}";

        public string? Id => id;

        public override HttpMethod GetHttpMethod() => HttpMethod.Delete;

        /// <summary>
        /// The property is called Id but fills the {guildId} placeholder, so renaming either one
        /// has to leave this pair matched.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{guildId}", Id);
    }

    public sealed class Response : SkelmirResponse;
}

public static class UpdateGuild
{
    /// <summary>
    /// The level and access policy are nullable, so null can be told apart from a real value such
    /// as level 0.
    /// </summary>
    public sealed class Request(
        string? id, string? description, string? visualIdentification, int? minLevel, GuildAccessPolicy? accessPolicy)
        : SkelmirRequest<Response>
    {
        public const string END_POINT = "guilds";

        public string? Id => id;
        public string? Description => description;
        public string? VisualIdentification => visualIdentification;
        public int? MinLevel => minLevel;
        public GuildAccessPolicy? AccessPolicy => accessPolicy;

        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        /// <summary>
        /// The path does not name the guild, so the Id property is the only place where this
        /// request says which guild it means.
        /// </summary>
        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(GuildDto? guild) : SkelmirResponse
    {
        public GuildDto? Guild { get; } = guild;
    }
}

public static class UpdateGuildName
{
    public sealed class Request(string? guildId, string? name) : SkelmirRequest<Response>
    {
        public const string END_POINT = "guilds/{guildId}/name";

        public string? GuildId => guildId;
        public string? Name => name;

        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        /// <summary>
        /// Escaping keeps a character such as &amp; or # inside the name from ending the parameter:
        /// "Red &amp; Co" for guild g1 gives guilds/g1/name?name=Red%20%26%20Co. A null or blank
        /// name leaves the query off, and the path ends at /name.
        /// </summary>
        public override string GetEndPoint() =>
            END_POINT.Replace("{guildId}", GuildId) + (string.IsNullOrWhiteSpace(Name) ? "" : $"?name={Uri.EscapeDataString(Name)}");
    }

    public sealed class Response(GuildDto? guild) : SkelmirResponse
    {
        public GuildDto? Guild { get; } = guild;
    }
}

/// <summary>Makes the player the guild's leader.</summary>
public static class TransferGuild
{
    public sealed class Request(string? guildId, string? playerId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "guilds/{guildId}/transfer/{newLeaderId}";

        public string? GuildId => guildId;
        public string? PlayerId => playerId;

        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        /// <summary>
        /// PlayerId is the player who takes over, not the present leader, as it fills
        /// {newLeaderId}: guild g1 and player p7 give guilds/g1/transfer/p7.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{guildId}", GuildId).Replace("{newLeaderId}", PlayerId);
    }

    public sealed class Response(GuildDto? guild) : SkelmirResponse
    {
        public GuildDto? Guild { get; } = guild;
    }
}
