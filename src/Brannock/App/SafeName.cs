using System.Diagnostics.CodeAnalysis;

namespace Brannock.App;

/// <summary>Tags, ids and file names from outside become names on disk only when they pass this.</summary>
public static class SafeName
{
    public static bool IsSafe([NotNullWhen(true)] string? name) =>
        !string.IsNullOrWhiteSpace(name) && name.AsSpan().IndexOfAny('/', '\\', ':') < 0 && name != "."
        && !name.Contains("..", StringComparison.Ordinal) && !name.Any(char.IsControl);

    /// <summary>The entity tag without its quotes, or null when it can't name a folder. Weak tags can't: they hold a slash.</summary>
    public static string? OfTag(string? entityTag) =>
        entityTag?.Replace("\"", "", StringComparison.Ordinal) is { } tag && IsSafe(tag) ? tag : null;
}
