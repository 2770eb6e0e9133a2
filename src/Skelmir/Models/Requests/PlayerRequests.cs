/*
 * Describes the calls on the player itself: login, update, lookup and deletion, plus attaching or
 * removing the current event and recording an action. Login, update, deletion and actions use
 * fixed paths that name no player, while lookup and the event calls put a player id in the path.
 * Requests with data to serialize give it explicit m_ JSON names. Login, update and lookup answer
 * with a Player, and the others with an empty Response. A caller builds a request, and
 * GetHttpMethod and GetEndPoint then supply the verb and relative path from its state.
 */
using Newtonsoft.Json;
using Skelmir.Http;
using Skelmir.Models.Entities;

namespace Skelmir.Models.Requests;

public static class LoginPlayer
{
    public sealed class Request(string? language, string? deviceModel) : SkelmirRequest<Response>
    {
        public const string END_POINT = "players/loginplayer";

        [JsonProperty("m_language")] public string? Language => language;
        [JsonProperty("m_deviceModel")] public string? DeviceModel => deviceModel;

        /// <summary>
        /// Login is a PUT to its own path, and the request holds just the language and device
        /// model, without a player id or credentials.
        /// </summary>
        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(Player? player) : SkelmirResponse
    {
        [JsonProperty("m_player")] public Player? Player { get; private set; } = player;
    }
}

public static class UpdatePlayer
{
    /// <summary>
    /// The two dates stand side by side, as do the three flags, so swapped positional arguments
    /// would compile. Named arguments make a call easier to check.
    /// </summary>
    public sealed class Request(
        DateTime creationDate, DateTime lastSaveGame, int? lastEventId, string? language,
        bool isLocalPersistenceOutdated, bool deviceCacheInvalid, bool isFTUE) : SkelmirRequest<Response>
    {
        public const string END_POINT = "players/updateplayer";

        [JsonProperty("m_creationDate")] public DateTime CreationDate => creationDate;
        [JsonProperty("m_lastSaveGame")] public DateTime LastSaveGame => lastSaveGame;
        /// <summary>
        /// Nullable so that having no last event stays distinct from an event whose id is 0.
        /// </summary>
        [JsonProperty("m_lastEventId")] public int? LastEventId => lastEventId;
        [JsonProperty("m_language")] public string? Language => language;
        /// <summary>
        /// The flags are passed on as given: nothing in this class checks them against each other
        /// or against LastSaveGame.
        /// </summary>
        [JsonProperty("m_isLocalPersistenceOutdated")] public bool IsLocalPersistenceOutdated => isLocalPersistenceOutdated;
        [JsonProperty("m_deviceCacheInvalid")] public bool DeviceCacheInvalid => deviceCacheInvalid;
        [JsonProperty("m_isFTUE")] public bool IsFTUE => isFTUE;

        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(Player? player) : SkelmirResponse
    {
        [JsonProperty("m_player")] public Player? Player { get; private set; } = player;
    }
}

public static class DeletePlayer
{
    public sealed class Request : SkelmirRequest<Response>
    {
        public const string END_POINT = "players";

        public override HttpMethod GetHttpMethod() => HttpMethod.Delete;

        /// <summary>
        /// The path is the bare collection name and the request has no properties, so nothing in it
        /// says which player is deleted. GetPlayer, by contrast, names one.
        /// </summary>
        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response : SkelmirResponse;
}

public static class GetPlayer
{
    public sealed class Request(string? playerId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "players/{playerId}";

        public string? PlayerId => playerId;

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        /// <summary>
        /// Player p7 gives players/p7. A null id becomes empty text, so the path would shrink to
        /// players/ without an exception.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{playerId}", PlayerId);
    }

    public sealed class Response(Player? player) : SkelmirResponse
    {
        public Player? Player { get; } = player;
    }
}

public static class PutCurrentEventToPlayer
{
    /// <summary>
    /// The request names the player but no event, so the caller cannot choose the event through it.
    /// </summary>
    public sealed class Request(string? playerId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "players/event/{playerId}";

        public string? PlayerId => playerId;

        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        /// <summary>
        /// Player p7 gives players/event/p7, the same path that DeletePlayerEvent builds. A change
        /// to one route normally has to be made in both.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{playerId}", PlayerId);
    }

    public sealed class Response : SkelmirResponse;
}

public static class DeletePlayerEvent
{
    public sealed class Request(string? playerId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "players/event/{playerId}";

        public string? PlayerId => playerId;

        /// <summary>
        /// DELETE is the only difference from PutCurrentEventToPlayer, which sends PUT to this path
        /// with the same player id.
        /// </summary>
        public override HttpMethod GetHttpMethod() => HttpMethod.Delete;

        public override string GetEndPoint() => END_POINT.Replace("{playerId}", PlayerId);
    }

    public sealed class Response : SkelmirResponse;
}

public static class PutPlayerAction
{
    /// <summary>
    /// The parameters bear the same m_ names as the JSON properties. The text value comes first and
    /// the action name last, both strings, so their order matters in a positional call.
    /// </summary>
    public sealed class Request(string? m_stringValue, double m_numberValue, string? m_actionName) : SkelmirRequest<Response>
    {
        public const string END_POINT = "players/actions";

        [JsonProperty("m_stringValue")] public string? StringValue => m_stringValue;
        /// <summary>
        /// A plain double cannot be null, so an action without a number still sends one, such as 0.
        /// </summary>
        [JsonProperty("m_numberValue")] public double NumberValue => m_numberValue;
        [JsonProperty("m_actionName")] public string? ActionName => m_actionName;

        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response : SkelmirResponse;
}
