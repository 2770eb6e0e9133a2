/*
 * Describes the calls that read, set and delete the player debugger entry, whose main value is a
 * time to live. The three share the base path players/debugger: reading uses it bare, setting adds
 * a query string and deleting appends the player id.
 */
using Newtonsoft.Json;
using Skelmir.Http;

namespace Skelmir.Models.Requests;

public static class PlayerDebugger
{
    public sealed class Request : SkelmirRequest<Response>
    {
        public const string END_POINT = "players/debugger";

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        public override string GetEndPoint() => END_POINT;
    }

    /// <summary>
    /// The time to live is read as a double but set as a long, so a value read here needs a
    /// conversion before it can be sent back.
    /// </summary>
    public sealed class Response(double playerDebuggerTTL) : SkelmirResponse
    {
        [JsonProperty("m_playerDebuggerTTL")] public double PlayerDebuggerTTL { get; private set; } = playerDebuggerTTL;
    }
}

public static class PutPlayerDebugger
{
    public sealed class Request(string? playerId, long timeToLive) : SkelmirRequest<Response>
    {
        public const string END_POINT = "players/debugger";

        public string? PlayerId => playerId;
        public long TimeTolive => timeToLive;

        public override HttpMethod GetHttpMethod() => HttpMethod.Put;

        /// <summary>
        /// Player p7 and value 600 give players/debugger?playerId=p7&amp;timeToLive=600. The
        /// parameter names are literals, so renaming the TimeTolive property leaves the query as it
        /// is.
        /// </summary>
        public override string GetEndPoint() => $"{END_POINT}?playerId={PlayerId}&timeToLive={TimeTolive}";
    }

    public sealed class Response(bool result) : SkelmirResponse
    {
        public bool Result { get; } = result;
    }
}

public static class DeletePlayerDebugger
{
    public sealed class Request(string? playerId) : SkelmirRequest<Response>
    {
        public const string END_POINT = "players/debugger/{playerId}";

        public string? PlayerId => playerId;

        public override HttpMethod GetHttpMethod() => HttpMethod.Delete;

        public override string GetEndPoint() => END_POINT.Replace("{playerId}", PlayerId);
    }

    public sealed class Response : SkelmirResponse;
}
