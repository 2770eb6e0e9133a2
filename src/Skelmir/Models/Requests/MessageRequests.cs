/*
 * Describes the calls that fetch the active messages, collect some of them and create a message
 * for one player. Fetching and creating share the path messages and differ by verb, while
 * collecting posts to its own path. None of the paths contains an id, so the ids travel as request
 * properties.
 */
using Newtonsoft.Json;
using Skelmir.Http;
using Skelmir.Models.Entities;

namespace Skelmir.Models.Requests;

public static class GetActivePlayerMessages
{
    public sealed class Request : SkelmirRequest<Response>
    {
        public const string END_POINT = "messages";

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(Message[]? messages) : SkelmirResponse
    {
        [JsonProperty("m_messages")] public Message[]? Messages { get; private set; } = messages;
    }
}

public static class CollectPlayerMessages
{
    public sealed class Request(string?[]? messagesId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "messages/collect";

        /// <summary>
        /// Both the array and its entries may be null, so code that reads the ids has to allow for
        /// either.
        /// </summary>
        [JsonProperty("m_messagesId")] public string?[]? MessagesId => messagesId;

        public override HttpMethod GetHttpMethod() => HttpMethod.Post;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response : SkelmirResponse;
}

public static class CreatePlayerMessage
{
    /// <summary>
    /// The title comes before the message here but last in CreatePlayerMessageRequest, so arguments
    /// cannot be copied across by position.
    /// </summary>
    public sealed class Request(
        string? playerId, string? title, string? message, long expiration, bool automaticDisplay,
        string? externalLink, string? imageUrl, Request.GiftData[]? gifts) : SkelmirRequest<Response>
    {
        public const string END_POINT = "messages";

        /// <summary>
        /// No JsonProperty fixes the names in this request, so a serializer that goes by member
        /// names would pick up a rename.
        /// </summary>
        public string? PlayerId => playerId;
        public string? Title => title;
        public string? Message => message;
        public long Expiration => expiration;
        public bool AutomaticDisplay => automaticDisplay;
        public string? ExternalLink => externalLink;
        public string? ImageUrl => imageUrl;
        public GiftData[]? Gifts => gifts;

        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        public override string GetEndPoint() => END_POINT;

        public sealed record GiftData(int Type, string? GiftableId, int Amount);
    }

    public sealed class Response : SkelmirResponse;
}
