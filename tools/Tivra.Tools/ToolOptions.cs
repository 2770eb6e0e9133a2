/*
 * Turns a tool's arguments into absolute folders plus an optional first page and script. Read
 * takes the arguments as pairs of name and value, fills in missing folders from the user's local
 * application data, and returns null at the first pair it can't use.
 */
namespace Tivra.Tools;

/// <summary>What a tool's command line asks for.</summary>
public sealed record ToolOptions(string Data, string Stories, string? Page = null, string? Script = null)
{
    public const string Help = """
        --data folder      keeps the tool's files there
        --stories folder   the project folder of story files (with --data: "stories" inside that folder)
        --page name        opens that page first
        --drive script     plays a script of taps, waits and pictures
        """;

    /// <summary>Null when an argument is unknown or incomplete. Without arguments both tools share one project folder.</summary>
    public static ToolOptions? Read(string tool, string[] arguments)
    {
        var given = new Dictionary<string, string>();
        foreach (var pair in arguments.Chunk(2))
        {
            // An odd number of arguments leaves a last chunk of one, which fails this pattern just
            // as an unknown name or an empty value does. A repeated name keeps its last value.
            if (pair is not [("--data" or "--stories" or "--page" or "--drive") and var name, { Length: > 0 } value]) return null;
            given[name] = value;
        }
        var userFolder = Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        var home = Path.Combine(userFolder, "Tivra");
        var data = given.GetValueOrDefault("--data");
        var stories = given.GetValueOrDefault("--stories") ?? Path.Combine(data ?? home, "stories");
        return new(
            Path.GetFullPath(data ?? Path.Combine(home, tool)), Path.GetFullPath(stories),
            given.GetValueOrDefault("--page"), given.GetValueOrDefault("--drive"));
    }
}
