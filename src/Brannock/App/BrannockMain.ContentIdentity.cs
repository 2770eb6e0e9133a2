namespace Brannock.App;

/// <summary>Which content is played and which the next start loads: the statics outlive every scene and start object.</summary>
public partial class BrannockMain
{
    public const string MAIN_GAME_CONTENT_ID = "main_game";
    private const string MINI_EVENT_PREFIX = "event_mi";

    /// <summary>The content of the next start, or of the one that runs.</summary>
    public static string CONTENT_TO_LOAD { get; set; } = MAIN_GAME_CONTENT_ID;

    public static string s_experimentVariant { get; set; } = "";
    public static string s_previousContentId { get; set; } = MAIN_GAME_CONTENT_ID;
    public static string s_currentContentId { get; set; } = "";

    public static bool IsEvent() => CONTENT_TO_LOAD != MAIN_GAME_CONTENT_ID;

    public static bool IsMiniEvent() => CONTENT_TO_LOAD.StartsWith(MINI_EVENT_PREFIX, StringComparison.Ordinal);

    public static string? CurrentEventContentId() => IsEvent() ? CONTENT_TO_LOAD : null;
}
