namespace Brannock.Content;

internal static class NamePatterns
{
    /// <summary>Puts the value into the pattern's one place.</summary>
    public static string Fill(this string pattern, string value) => pattern.Replace("{0}", value, StringComparison.Ordinal);
}
