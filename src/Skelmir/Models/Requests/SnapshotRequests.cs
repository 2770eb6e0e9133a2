/*
 * Describes the calls that create a snapshot, read its persistence items, load it and fetch one by
 * id. Create and load share the path snapshots and are told apart by their verbs, POST and PUT, so
 * a change to GetHttpMethod would address another operation. Input goes into the JSON body, except
 * in GetSnapshot, which puts its id into the path.
 */
using System.Globalization;
using Newtonsoft.Json;
using Skelmir.Http;
using Skelmir.Models.Entities;

namespace Skelmir.Models.Requests;

public static class CreateSnapshot
{
    public sealed class Request(string? description) : SkelmirRequest<Response>
    {
        public const string END_POINT = "snapshots";

        [JsonProperty("m_description")] public string? Description => description;

        public override HttpMethod GetHttpMethod() => HttpMethod.Post;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(string? snapshotKey) : SkelmirResponse
    {
        /// <summary>
        /// Text here, while LoadSnapshot and GetSnapshotPersistence take the key as an int, so a
        /// caller who passes it on has to parse it first.
        /// </summary>
        [JsonProperty("m_snapshotKey")] public string? SnapshotKey { get; private set; } = snapshotKey;
    }
}

public static class GetSnapshotPersistence
{
    public sealed class Request(int snapshotKey, string? snapshotEnvironment) : SkelmirRequest<Response>
    {
        public const string END_POINT = "snapshots/persistence";

        /// <summary>
        /// No JsonProperty fixes a key for these two, unlike in LoadSnapshot, so renaming either
        /// property changes the JSON.
        /// </summary>
        public int SnapshotKey => snapshotKey;
        public string? SnapshotEnvironment => snapshotEnvironment;

        public override HttpMethod GetHttpMethod() => HttpMethod.Post;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(PersistenceItem[]? items) : SkelmirResponse
    {
        /// <summary>
        /// Has no setter, so the value can come only through the constructor; the parameter name
        /// items is what the reply's key is matched to.
        /// </summary>
        public PersistenceItem[]? Items { get; } = items;
    }
}

public static class LoadSnapshot
{
    public sealed class Request(int snapshotKey, string? snapshotEnvironment) : SkelmirRequest<Response>
    {
        public const string END_POINT = "snapshots";

        [JsonProperty("m_snapshotKey")] public int SnapshotKey => snapshotKey;
        [JsonProperty("m_snapshotEnvironment")] public string? SnapshotEnvironment => snapshotEnvironment;

        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(bool isLoaded) : SkelmirResponse
    {
        [JsonProperty("m_isLoaded")] public bool IsLoaded { get; private set; } = isLoaded;
    }
}

public static class GetSnapshot
{
    public sealed class Request(int id) : SkelmirRequest<Response>
    {
        public const string END_POINT = "snapshots/{id}";

        [JsonIgnore] public int Id => id;

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        /// <summary>
        /// Id 42 gives snapshots/42.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{id}", Id.ToString(CultureInfo.InvariantCulture));
    }

    public sealed class Response(SnapshotTuple? snapshotTuple) : SkelmirResponse
    {
        [JsonProperty("m_snapshotTuple")] public SnapshotTuple? SnapshotTuple { get; private set; } = snapshotTuple;
    }
}
