/*
 * Defines the requests that read attributes: for one player, for several players, or by attribute
 * name. Each outer class pairs a Request with its Response, and the type argument of
 * SkelmirRequest ties the two together. Two of the requests append their filters to the path
 * through FilterQuery, while the one for several players keeps its criteria in properties.
 */
using Skelmir.Http;
using Skelmir.Models.Entities;

namespace Skelmir.Models.Requests;

public static class GetAttributesByPlayer
{
    public sealed class Request(FilterExpression[]? filters) : SkelmirRequest<Response>
    {
        public const string END_POINT = "attributes/player";

        /// <summary>
        /// Reads the constructor argument itself, so later changes to the caller's array show up
        /// here and in the endpoint.
        /// </summary>
        public FilterExpression[]? Filters => filters;

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        public override string GetEndPoint() => END_POINT + FilterQuery.Of(Filters);
    }

    public sealed class Response(AttributeItem[]? attributes) : SkelmirResponse
    {
        public AttributeItem[]? Attributes { get; } = attributes;
    }
}

public static class GetManyAttributesByPlayers
{
    public sealed class Request(string?[]? playerIds, string[]? attributeNames) : SkelmirRequest<Response>
    {
        public const string END_POINT = "attributes";

        public string?[]? PlayerIds => playerIds;
        public string[]? AttributeNames => attributeNames;

        /// <summary>
        /// POST although it only reads. PutAttributeItems uses the same path with PUT, so the verb
        /// has to stay different.
        /// </summary>
        public override HttpMethod GetHttpMethod() => HttpMethod.Post;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(AttributeItem[]? attributes) : SkelmirResponse
    {
        public AttributeItem[]? Attributes { get; } = attributes;
    }
}

public static class GetByAttributeName
{
    public sealed class Request(string? name, FilterExpression[]? filters) : SkelmirRequest<Response>
    {
        public const string END_POINT = "attributes/{name}";

        public string? Name => name;
        public FilterExpression[]? Filters => filters;

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        /// <summary>
        /// The name goes in before the query is appended, so only the path is searched for the
        /// placeholder. The name "level" without filters gives attributes/level.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{name}", Name) + FilterQuery.Of(Filters);
    }

    public sealed class Response(AttributeItem[]? attributes) : SkelmirResponse
    {
        public AttributeItem[]? Attributes { get; } = attributes;
    }
}

internal static class FilterQuery
{
    /// <summary>
    /// The pattern covers both null and an empty array, so no stray question mark is added. Two
    /// filters are numbered 0 and 1, and each gives a field and a comparisonOperator pair, starting
    /// with ?filters[0].field= and joined by ampersands.
    /// </summary>
    public static string Of(FilterExpression[]? filters) =>
        filters is not { Length: > 0 }
            ? ""
            : "?" + string.Join('&', filters.Select((filter, i) =>
                $"filters[{i}].field={filter.Field}&filters[{i}].comparisonOperator={filter.ComparisonOperator}"));
}
