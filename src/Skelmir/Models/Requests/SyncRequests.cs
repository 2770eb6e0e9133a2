/*
 * Reads, saves and deletes a player's synchronised data through one path, sync, where the verb
 * picks the operation: GET, PUT or DELETE. SyncGetInfo brings player, attributes, events,
 * messages, offers and persistences in one reply, and SyncSaveProgress sends player, persistence
 * and attributes back. The read and delete requests have no fields, so nothing in them names a
 * player.
 */
using Skelmir.Http;
using Skelmir.Models.Entities;

namespace Skelmir.Models.Requests;

public static class SyncGetInfo
{
    public sealed class Request : SkelmirRequest<Response>
    {
        public const string END_POINT = "sync";

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(
        AttributeItem[]? attributes, AttributeConfig[]? attributesConfigs, EventPlayer[]? events, Message[]? messages,
        Player? player, SpecialOffer[]? offers, PersistenceItem[]? persistences) : SkelmirResponse
    {
        /// <summary>
        /// A list missing from the reply becomes an empty array, so callers can loop without a null
        /// check; Player below has no such default and can be null.
        /// </summary>
        public AttributeItem[] Attributes { get; } = attributes ?? [];
        public AttributeConfig[] AttributesConfigs { get; } = attributesConfigs ?? [];
        public EventPlayer[] Events { get; } = events ?? [];
        public Message[] Messages { get; } = messages ?? [];
        public Player? Player { get; } = player;
        public SpecialOffer[] Offers { get; } = offers ?? [];
        public PersistenceItem[] Persistences { get; } = persistences ?? [];
    }
}

public static class SyncSaveProgress
{
    public sealed class Request(
        Player? player, PersistenceItem[]? persistence, AttributeItem[]? attributes, bool forceSave) : SkelmirRequest<Response>
    {
        public const string END_POINT = "sync";

        public Player? Player => player;
        public PersistenceItem[]? Persistence => persistence;
        public AttributeItem[]? Attributes => attributes;
        /// <summary>
        /// Can be changed after construction, and GetEndPoint reads it on each call: true gives
        /// sync?forceSave=True, with the capital letter that .NET writes for a bool.
        /// </summary>
        public bool ForceSave { get; set; } = forceSave;

        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        public override string GetEndPoint() => $"{END_POINT}?forceSave={ForceSave}";
    }

    public sealed class Response(Player? player) : SkelmirResponse
    {
        public Player? Player { get; } = player;
    }
}

public static class SyncDeletePlayer
{
    public sealed class Request : SkelmirRequest<Response>
    {
        public const string END_POINT = "sync";

        public override HttpMethod GetHttpMethod() => HttpMethod.Delete;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response : SkelmirResponse;
}
