namespace Skelmir.SDK.Internal;

/// <summary>Reads the two tabs of the filter's spreadsheet: CSV with a header row and every field in quotes.</summary>
internal static class WordSheet
{
    private const string Blank = " ";
    private const string CharactersReadAsBlank = "\t\n\v\f\r\"";

    public static HashSet<string> ReadWords(string csv) => [.. Rows(csv).Where(word => word.Length > 0)];

    public static List<(string From, string To)> ReadReplacements(string csv)
    {
        var pairs = CharactersReadAsBlank.Select(character => (character.ToString(), Blank)).ToList();
        foreach (var row in Rows(csv))
        {
            var fields = Array.ConvertAll(row.Split("\",\""), field => field.Trim().ToLowerInvariant());
            if (fields is [{ Length: > 0 } from, var to, ..] && from != to)
                pairs.Add((from, to.Length == 0 ? Blank : to));
        }
        return pairs;
    }

    /// <summary>The lines below the header, without their outer quotes.</summary>
    private static IEnumerable<string> Rows(string csv) =>
        csv.Split('\n').Skip(1).Where(line => line.Length > 1).Select(line => line[1..^1]);
}
