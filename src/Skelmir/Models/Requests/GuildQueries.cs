/*
 * Describes the read-only guild calls: fetching one guild by id, searching guilds by page and
 * finding the guild a player belongs to. The three requests use GET, so their input travels
 * entirely in the path or query that GetEndPoint builds. The lookups by id substitute one
 * placeholder, while the search assembles a query string from its filters and paging values. The
 * matching Response takes its values through the constructor and exposes them without setters.
 */
using System.Globalization;
using Skelmir.Http;
using Skelmir.Models.DTO;
using Skelmir.Models.Enums;

namespace Skelmir.Models.Requests;

public static class GetGuildInfo
{
    public sealed class Request(string? guildId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "guilds/{guildId}";

        public string? GuildId => guildId;

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        /// <summary>
        /// DeleteGuild uses the same path shape, guilds/g1 for guild g1, so GET is what keeps this
        /// call a read.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{guildId}", GuildId);
    }

    public sealed class Response(
        string? id, string? name, string? description, string? visualIdentification, string? leaderId,
        int minLevel, GuildAccessPolicy accessPolicy, List<string>? members) : SkelmirResponse
    {
        public string? Id { get; } = id;
        public string? Name { get; } = name;
        public string? Description { get; } = description;
        public string? VisualIdentification { get; } = visualIdentification;
        public string? LeaderId { get; } = leaderId;
        public int MinLevel { get; } = minLevel;
        public GuildAccessPolicy AccessPolicy { get; } = accessPolicy;
        public List<string>? Members { get; } = members;
    }
}

/// <summary>Searches the guilds, one page at a time.</summary>
public static class ListGuildsHub
{
    public sealed class Request(string? filter, int levelFilter, int capacityFilter, int skip, int take) : SkelmirRequest<Response>
    {
        public const string END_POINT = "guilds/search";

        public string? Filter => filter;
        public int LevelFilter => levelFilter;
        public int CapacityFilter => capacityFilter;
        public int Skip => skip;
        public int Take => take;

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        /// <summary>
        /// The filter comes first and brings its own trailing ampersand, so a blank one drops out
        /// whole and the query starts at levelFilter. Filter "red wolf", level 5, capacity 0, skip
        /// 20 and take 10 give
        /// guilds/search?filter=red%20wolf&amp;levelFilter=5&amp;capacityFilter=0&amp;skip=20&amp;take=10.
        /// </summary>
        public override string GetEndPoint()
        {
            // A player types the filter, so it must not be able to add or cut off parameters
            var search = string.IsNullOrWhiteSpace(Filter) ? "" : $"filter={Uri.EscapeDataString(Filter)}&";
            // The invariant culture keeps the numbers the same on any device, as a culture may
            // have its own minus sign. Zeros are sent too, not left out.
            return string.Create(CultureInfo.InvariantCulture,
                $"{END_POINT}?{search}levelFilter={LevelFilter}&capacityFilter={CapacityFilter}&skip={Skip}&take={Take}");
        }
    }

    public sealed class Response(List<GuildHubDto>? guilds, int total) : SkelmirResponse
    {
        public List<GuildHubDto>? Guilds { get; } = guilds;
        public int Total { get; } = total;
    }
}

/// <summary>Finds the guild of a player.</summary>
public static class PlayerIsMemberTo
{
    public sealed class Request(string? playerId) : SkelmirRequest<Response>
    {
        /// <summary>
        /// The literal word members stands where other routes have a guild id, because the guild is
        /// the unknown here.
        /// </summary>
        public const string END_POINT = "guilds/members/{playerId}";

        public string? PlayerId => playerId;

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        public override string GetEndPoint() => END_POINT.Replace("{playerId}", PlayerId);
    }

    public sealed class Response(GuildDto? guild, int guildSize) : SkelmirResponse
    {
        public GuildDto? Guild { get; } = guild;
        public int GuildSize { get; } = guildSize;
    }
}
