/*
 * Sets, checks and deletes a player attribute that lasts a limited time, under the path
 * playerattribute. Setting sends key and lifetime in the body with PUT, while checking and
 * deleting put the key into one shared path pattern and are told apart by GET and DELETE.
 */
using Newtonsoft.Json;
using Skelmir.Http;

namespace Skelmir.Models.Requests;

/// <summary>The backend keeps the key for so many seconds.</summary>
public static class SetPlayerAttribute
{
    public sealed class Request(string? attributeKey, long timedToLive) : SkelmirRequest<Response>
    {
        public const string END_POINT = "playerattribute";

        [JsonProperty("m_attributeKey")] public string? AttributeKey => attributeKey;
        [JsonProperty("m_timedToLive")] public long TimedToLive => timedToLive;

        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response : SkelmirResponse;
}

public static class HasTimedAttribute
{
    public sealed class Request(string? attributeKey) : SkelmirRequest<Response>
    {
        public const string END_POINT = "playerattribute/{attributeKey}";

        [JsonProperty("m_attributeKey")] public string? AttributeKey => attributeKey;

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        /// <summary>
        /// The key boost gives playerattribute/boost. With a null key Replace takes the placeholder
        /// out and leaves playerattribute/ with nothing behind it.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{attributeKey}", AttributeKey);
    }

    public sealed class Response(bool hasTimedAttribute) : SkelmirResponse
    {
        [JsonProperty("m_hasTimedAttribute")] public bool HasTimedAttribute { get; private set; } = hasTimedAttribute;
    }
}

public static class DeleteTimedAttribute
{
    public sealed class Request(string? attributeKey) : SkelmirRequest<Response>
    {
        public const string END_POINT = "playerattribute/{attributeKey}";

        [JsonProperty("m_attributeKey")] public string? AttributeKey => attributeKey;

        public override HttpMethod GetHttpMethod() => HttpMethod.Delete;

        /// <summary>
        /// Gives the same path as HasTimedAttribute for the same key, so only the verb makes this a
        /// deletion.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{attributeKey}", AttributeKey);
    }

    public sealed class Response : SkelmirResponse;
}
