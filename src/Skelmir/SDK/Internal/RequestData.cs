namespace Skelmir.SDK.Internal;

/// <summary>One sent request, kept for the debug panel.</summary>
public sealed record RequestData(
    float Time, string Url, string Method, IReadOnlyDictionary<string, List<string>> Headers, string Body);
