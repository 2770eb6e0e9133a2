/*
 * Describes the calls that load, save and delete a player's stored PersistenceItem entries.
 * Loading, saving and deleting share the path playerpersistence and are told apart by GET, PUT and
 * DELETE. A second way of loading names the player in the path and gets the player id back with
 * the items. JsonProperty fixes the m_ names of the serialized values, so C# names can change
 * without touching the JSON.
 */
using Newtonsoft.Json;
using Skelmir.Http;
using Skelmir.Models.Entities;

namespace Skelmir.Models.Requests;

public static class GetPlayerPersistence
{
    /// <summary>
    /// Carries no player id at all, so use GetPlayerPersistenceFromRoute when the player has to be
    /// named.
    /// </summary>
    public sealed class Request : SkelmirRequest<Response>
    {
        public const string END_POINT = "playerpersistence";

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(PersistenceItem[]? playerPersistences) : SkelmirResponse
    {
        [JsonProperty("m_playerPersistences")] public PersistenceItem[]? PlayerPersistences { get; private set; } = playerPersistences;
    }
}

public static class GetPlayerPersistenceFromRoute
{
    public sealed class Request(string? playerId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "playerpersistence/{playerId}";

        /// <summary>
        /// The id belongs to the path alone, and JsonIgnore stops it from also appearing in the
        /// serialized request.
        /// </summary>
        [JsonIgnore] public string? PlayerId => playerId;

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        public override string GetEndPoint() => END_POINT.Replace("{playerId}", PlayerId);
    }

    /// <summary>
    /// Unlike the response of GetPlayerPersistence, this one repeats the player id, so a caller can
    /// match the items to the player it asked for.
    /// </summary>
    public sealed class Response(string? playerId, PersistenceItem[]? playerPersistences) : SkelmirResponse
    {
        [JsonProperty("m_playerId")] public string? PlayerId { get; private set; } = playerId;
        [JsonProperty("m_playerPersistences")] public PersistenceItem[]? PlayerPersistences { get; private set; } = playerPersistences;
    }
}

public static class SavePlayerPersistence
{
    public sealed class Request(IReadOnlyList<PersistenceItem>? playerPersistences, bool forceSave) : SkelmirRequest<Response>
    {
        public const string END_POINT = "playerpersistence";

        /// <summary>
        /// The request keeps a reference to the caller's list and makes no copy, so changes made to
        /// the list before serialization would be sent too.
        /// </summary>
        [JsonProperty("m_playerPersistences")] public IReadOnlyList<PersistenceItem>? PlayerPersistences => playerPersistences;
        [JsonProperty("m_forceSave")] public bool ForceSave => forceSave;

        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(DateTime lastSaveGame) : SkelmirResponse
    {
        /// <summary>
        /// The save answers with a date instead of the items. UpdatePlayer sends a value under the
        /// same JSON name, m_lastSaveGame.
        /// </summary>
        [JsonProperty("m_lastSaveGame")] public DateTime LastSaveGame { get; private set; } = lastSaveGame;
    }
}

public static class DeletePlayerPersistence
{
    public sealed class Request(IReadOnlyList<PersistenceItem>? playerPersistences) : SkelmirRequest<Response>
    {
        public const string END_POINT = "playerpersistence";

        /// <summary>
        /// The path does not say what to delete, so this list is the only place where the request
        /// names the items.
        /// </summary>
        [JsonProperty("m_playerPersistences")] public IReadOnlyList<PersistenceItem>? PlayerPersistences => playerPersistences;

        public override HttpMethod GetHttpMethod() => HttpMethod.Delete;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(bool isDelete) : SkelmirResponse
    {
        [JsonProperty("m_isDelete")] public bool IsDelete { get; private set; } = isDelete;
    }
}
