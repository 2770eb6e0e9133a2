/*
 * Defines the requests that read the attribute configuration and that write, increment or delete
 * attributes. Each Request supplies its verb and endpoint, and names its sibling Response as the
 * type of answer. Several of them share a path with a request that reads attributes, so verb and
 * path have to be changed as a pair.
 */
using Skelmir.Http;
using Skelmir.Models.Entities;

namespace Skelmir.Models.Requests;

public static class GetConfiguration
{
    public sealed class Request : SkelmirRequest<Response>
    {
        public const string END_POINT = "attributes/configurations";

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(AttributeConfig[]? configurations) : SkelmirResponse
    {
        /// <summary>
        /// Has no setter, so the constructor argument is the only way in.
        /// </summary>
        public AttributeConfig[]? Configurations { get; } = configurations;
    }
}

public static class PutAttributeItems
{
    public sealed class Request(AttributeItem[]? attributes) : SkelmirRequest<Response>
    {
        public const string END_POINT = "attributes";

        public AttributeItem[]? Attributes => attributes;

        /// <summary>
        /// The verb separates this from GetManyAttributesByPlayers, which posts to the same path.
        /// </summary>
        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response : SkelmirResponse;
}

public static class IncrementAttributeItems
{
    /// <summary>
    /// One player id covers the whole array, so a single request cannot increment attributes of two
    /// players.
    /// </summary>
    public sealed class Request(string? playerId, Request.AttributeData[]? attributes) : SkelmirRequest<Response>
    {
        public const string END_POINT = "attributes/increment";

        public string? PlayerId => playerId;
        public AttributeData[]? Attributes => attributes;

        public override HttpMethod GetHttpMethod() => HttpMethod.Post;

        public override string GetEndPoint() => END_POINT;

        /// <summary>
        /// Value is the amount to add, not the new total, and this type accepts negative numbers as
        /// well.
        /// </summary>
        public sealed record AttributeData(string? Name, double Value);
    }

    public sealed class Response(AttributeItem[]? attributes) : SkelmirResponse
    {
        public AttributeItem[]? Attributes { get; } = attributes;
    }
}

public static class DeleteAttributeItem
{
    public sealed class Request(string? name) : SkelmirRequest<Response>
    {
        public const string END_POINT = "attributes/{name}";

        public string? Name => name;

        public override HttpMethod GetHttpMethod() => HttpMethod.Delete;

        /// <summary>
        /// The name "level" gives attributes/level. Replace treats null as empty, so a null Name
        /// leaves attributes/ with nothing behind it.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{name}", Name);
    }

    /// <summary>
    /// Adds no data, but has to exist as the type argument of SkelmirRequest.
    /// </summary>
    public sealed class Response : SkelmirResponse;
}

public static class DeletePlayerAttributes
{
    /// <summary>
    /// Takes no arguments: neither this class nor its path names a player. The path equals that of
    /// GetAttributesByPlayer, so the DELETE verb makes the difference.
    /// </summary>
    public sealed class Request : SkelmirRequest<Response>
    {
        public const string END_POINT = "attributes/player";

        public override HttpMethod GetHttpMethod() => HttpMethod.Delete;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response : SkelmirResponse;
}
