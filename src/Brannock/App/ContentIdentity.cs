namespace Brannock.App;

/// <summary>Which content is played and which the next start loads. It outlives every scene.</summary>
public sealed class ContentIdentity
{
    public const string MAIN_GAME_CONTENT_ID = "main_game";
    private const string MINI_EVENT_PREFIX = "event_mi";

    /// <summary>The content of the next start, or of the one that runs.</summary>
    public string ContentToLoad { get; set; } = MAIN_GAME_CONTENT_ID;

    public string CurrentContentId { get; private set; } = "";
    public string PreviousContentId { get; private set; } = MAIN_GAME_CONTENT_ID;
    public string ExperimentVariant { get; private set; } = "";

    public bool IsEvent => ContentToLoad != MAIN_GAME_CONTENT_ID;
    public bool IsMiniEvent => ContentToLoad.StartsWith(MINI_EVENT_PREFIX, StringComparison.Ordinal);
    public string? CurrentEventContentId => IsEvent ? ContentToLoad : null;

    /// <summary>Notes that a content starts; the current one becomes the previous one.</summary>
    public void Begin(string contentId, string experimentVariant) =>
        (PreviousContentId, CurrentContentId, ExperimentVariant) = (CurrentContentId, contentId, experimentVariant);
}
