using Newtonsoft.Json;

namespace Skelmir.SDK;

/// <summary>
/// Why a request failed: the transport's message, a reply that nobody could read, or the backend's own words,
/// which are the name of an error code, a JSON record or plain text.
/// </summary>
public sealed class SkelmirError
{
    private const int LongestSentence = 300;

    public string? Message { get; set; }

    /// <summary>No reply of the backend came, so that a later try may succeed.</summary>
    [JsonIgnore]
    public bool IsUnanswered { get; init; }

    /// <summary>What the log may hold of it: names and sentences, but no records of players and no whole replies.</summary>
    public string Summary => Message is { } text && (text.Length > LongestSentence || text.Contains('{', StringComparison.Ordinal))
        ? $"({text.Length} characters)"
        : Message ?? "";
}
