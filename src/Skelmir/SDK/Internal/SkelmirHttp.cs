using System.Globalization;
using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skelmir.Http;
using Skelmir.Models;
using Skelmir.Models.Entities;

namespace Skelmir.SDK.Internal;

/// <summary>Sends every request of the backend the same way and unwraps the reply.</summary>
public sealed class SkelmirHttp(ISkelmirHost host, IWebRequestFactory webRequests, WebRequestCoroutineRunner runner)
{
    private static readonly TimeSpan s_timeout = TimeSpan.FromSeconds(20);

    // The game may run for days, and its saves are among the bodies
    private const int RememberedRequests = 100;

    private readonly Queue<RequestData> _requestHistory = [];

    public string? BaseUrl { get; set; }
    public string ApiEnviroment { get; set; } = "live";
    public uint BuildNumber { get; set; }

    /// <summary>Who is logged in; every request names them.</summary>
    internal Player? Player { get; set; }
    internal ApiMatch? ApiMatch { get; set; }

    /// <summary>Returns at once. At most one callback runs, in a later frame.</summary>
    public void DoRequest<TResponse>(
        SkelmirRequest<TResponse> request, Action<TResponse>? onSuccess, Action<SkelmirError>? onFailure)
        where TResponse : SkelmirResponse
    {
        var address = new Uri($"{BaseUrl}/{request.GetEndPoint()}", UriKind.Absolute);
        var body = SkelmirJson.Write(request);
        var webRequest = webRequests.Create(
            new Http.RequestData(address, request.GetHttpMethod(), Encoding.UTF8.GetBytes(body), s_timeout));
        AddHeaders(webRequest);
        runner.SendWebRequest(webRequest, finished => OnHandleRequest(finished, OperationOf(request), onSuccess, onFailure));
        _requestHistory.Enqueue(new RequestData(
            host.Time, address.AbsoluteUri, webRequest.Method.ToString(), webRequest.GetRequestHeaders(), body));
        if (_requestHistory.Count > RememberedRequests)
            _requestHistory.Dequeue();
    }

    public RequestData[] GetRequestHistory() => [.. _requestHistory];

    /// <summary>The version of the protocol that this build speaks.</summary>
    public string GetApiVersion() =>
        host.GetPreference("override_api_ver") == 1 ? $"v{host.GetPreference("api_ver")}"
        : ApiMatch == null ? "latest"
        : $"v{ApiMatch.Version}";

    private void AddHeaders(IWebRequest request)
    {
        request.SetRequestHeader("Content-Type", "application/json; charset=UTF-8");
        request.SetRequestHeader("X-Device-Id", host.DeviceId);
        if (Player?.PlayerId is { } playerId)
            request.SetRequestHeader("X-Player-Id", playerId);
        request.SetRequestHeader("version", GetApiVersion());
        request.SetRequestHeader("buildNumber", BuildNumber.ToString(CultureInfo.InvariantCulture));
        request.SetRequestHeader("environment", ApiEnviroment);
        request.SetRequestHeader("platform", "android");
    }

    private void OnHandleRequest<TResponse>(
        IWebRequest request, string operation, Action<TResponse>? onSuccess, Action<SkelmirError>? onFailure)
        where TResponse : SkelmirResponse
    {
        if (request.HasError)
        {
            host.LogError("Web Request Failed!\n" + request.ErrorMessage);
            onFailure?.Invoke(new SkelmirError { Message = request.ErrorMessage, IsUnanswered = true });
            return;
        }

        // The status code says nothing here: a good envelope is a good reply
        var text = request.DownloadDataAsText;
        Action? callback;
        JObject? envelope = null;
        try
        {
            envelope = SkelmirJson.ReadObject(text);
            callback = IsSuccess(envelope)
                ? WrapResponseCallback(envelope, onSuccess)
                : WrapResponseCallback(envelope, onFailure);
        }
        catch (Exception unreadable) when (unreadable is not OutOfMemoryException)
        {
            // The reply may hold a player's letters and saves, so the log names only the operation
            host.LogError($"Could not deserialize web request response!\n{operation}, {text.Length} characters");
            // Without "success" somebody else has answered, such as the login page of a hotel's network
            var isUnanswered = envelope?["success"] is null;
            callback = () => onFailure?.Invoke(new SkelmirError { Message = text, IsUnanswered = isUnanswered });
        }
        callback?.Invoke();
    }

    private static bool IsSuccess(JObject envelope) =>
        envelope["success"] is JValue { Type: JTokenType.Boolean } success
            ? (bool)success
            : throw new JsonSerializationException("The envelope has no \"success\".");

    private static Action? WrapResponseCallback<T>(JObject envelope, Action<T>? callback) where T : class
    {
        if (callback == null)
            return null;
        var result = SkelmirJson.Read<T>(envelope["data"] ?? throw new JsonSerializationException("The envelope has no \"data\"."));
        return () => callback(result);
    }

    private static string OperationOf(object request) => request.GetType().DeclaringType?.Name ?? request.GetType().Name;
}
