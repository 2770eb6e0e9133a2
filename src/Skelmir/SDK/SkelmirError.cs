namespace Skelmir.SDK;

/// <summary>
/// Why a request failed: the transport's message, a reply that nobody could read, or the backend's own words,
/// which are the name of an error code, a JSON record or plain text.
/// </summary>
public sealed class SkelmirError
{
    public string? Message { get; set; }
}
