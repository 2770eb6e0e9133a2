/*
 * Describes four GET calls: the server's time, the API match of a build, a health probe and the
 * server's environment, version and commit. Each static class pairs a Request, which supplies verb
 * and path, with the Response bound through SkelmirRequest's type parameter, so the request a
 * caller creates also fixes the type its callback receives. Nothing is sent from here;
 * SkelmirHttp.DoRequest takes the request objects.
 */
using System.Globalization;
using Newtonsoft.Json;
using Skelmir.Http;
using Skelmir.Models.Entities;

namespace Skelmir.Models.Requests;

public static class GetTime
{
    public sealed class Request : SkelmirRequest<Response>
    {
        public const string END_POINT = "time";

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(DateTime time) : SkelmirResponse
    {
        /// <summary>
        /// The constructor parameter is called time, so the key m_time reaches the property through
        /// its private setter, which the JsonProperty attribute opens to Json.NET.
        /// </summary>
        [JsonProperty("m_time")] public DateTime Time { get; private set; } = time;
    }
}

public static class GetMatch
{
    public sealed class Request(uint buildNumber) : SkelmirRequest<Response>
    {
        public const string END_POINT = "apimatch/{buildNumber}";

        /// <summary>
        /// Left out of the JSON because the number already travels in the path.
        /// </summary>
        [JsonIgnore] public uint BuildNumber => buildNumber;

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        /// <summary>
        /// Build 1234 gives apimatch/1234. The invariant culture keeps the text independent of the
        /// device's language settings.
        /// </summary>
        public override string GetEndPoint() => END_POINT.Replace("{buildNumber}", BuildNumber.ToString(CultureInfo.InvariantCulture));
    }

    public sealed class Response(ApiMatch? apiMatch) : SkelmirResponse
    {
        [JsonProperty("m_apiMatch")] public ApiMatch? ApiMatche { get; private set; } = apiMatch;
    }
}

public static class HealthCheck
{
    public sealed class Request : SkelmirRequest<Response>
    {
        public const string END_POINT = "health";

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response : SkelmirResponse;
}

public static class GetServerInfo
{
    public sealed class Request : SkelmirRequest<Response>
    {
        public const string END_POINT = "serverinfo";

        public override HttpMethod GetHttpMethod() => HttpMethod.Get;

        public override string GetEndPoint() => END_POINT;
    }

    public sealed class Response(string? environment, string? version, string? commit) : SkelmirResponse
    {
        [JsonProperty("m_environment")] public string? Environment { get; private set; } = environment;
        [JsonProperty("m_version")] public string? Version { get; private set; } = version;
        [JsonProperty("m_commit")] public string? Commit { get; private set; } = commit;
    }
}
