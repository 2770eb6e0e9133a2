using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;
using System.Text;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;

namespace Brannock.Startup;

/// <summary>Finds texts that can't be shown, and what has lost its text.</summary>
internal sealed partial class TextRules(JObject english)
{
    private static readonly Lazy<HashSet<string>> s_stringsInCode = new(ReadStringsInCode);

    private readonly HashSet<string> m_keys =
        english.Properties().Select(static text => text.Name).ToHashSet(StringComparer.OrdinalIgnoreCase);

    public bool Has(string key) => m_keys.Contains(key);

    public string? FindFault(JProperty text)
    {
        if (text.Name.Any(static letter => char.IsUpper(letter) || letter == ' '))
            return $"\"{text.Name}\" is never found: keys are lower case and have no spaces";
        if (!Has(text.Name)) return $"\"{text.Name}\" is never asked for: English has no such text";
        if (text.Value.Type != JTokenType.String) return $"\"{text.Name}\" is no text";
        try
        {
            CompositeFormat.Parse((string)text.Value!);
            return null;
        }
        catch (FormatException)
        {
            return $"the place for a value in \"{text.Name}\" does not read like {{0}}";
        }
    }

    /// <summary>What reads like a key in the code, but is neither one nor the beginning of one; with the line where it belongs.</summary>
    public IEnumerable<(string Key, int Line)> FindLostKeys()
    {
        var groups = m_keys.Select(static key => key.Split('.')[0]).ToHashSet();
        return from text in s_stringsInCode.Value
            where Key().IsMatch(text) && groups.Contains(text.Split('.')[0]) && !Has(text)
            let beginning = text.EndsWith('_') ? text : text + "."
            where !m_keys.Any(key => key.StartsWith(beginning, StringComparison.OrdinalIgnoreCase))
            let next = english.Properties().FirstOrDefault(other => string.CompareOrdinal(other.Name, text) > 0)
            select (text, AuthoredRecord.LineOf(next ?? english.Last ?? english));
    }

    private static HashSet<string> ReadStringsInCode()
    {
        using var file = File.OpenRead(typeof(TextRules).Assembly.Location);
        using var image = new PEReader(file);
        var (metadata, strings) = (image.GetMetadataReader(), new HashSet<string>());
        for (var at = metadata.GetNextHandle(default(UserStringHandle)); !at.IsNil; at = metadata.GetNextHandle(at))
            strings.Add(metadata.GetUserString(at));
        return strings;
    }

    [GeneratedRegex(@"^[a-z0-9_]+(\.[a-z0-9_]+)+$")] private static partial Regex Key();
}
