/*
 * Lists attribute values with the place where each was written, so that callers can check them.
 * Plain values are given as they stand; those with places such as {name} or {name:default} are
 * given once for each element that uses the snippet, filled from that element's attributes.
 */
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Brannock.Startup;

/// <summary>The values in layouts, among them keys of texts.</summary>
internal static partial class LayoutTexts
{
    /// <param name="layouts">By their paths, such as "ui/Tab".</param>
    public static IEnumerable<(string Path, int Line, string Name, string Value)> FindValues(IReadOnlyDictionary<string, XElement> layouts)
    {
        foreach (var (path, layout) in layouts)
            foreach (var element in layout.DescendantsAndSelf())
            {
                foreach (var value in element.Attributes())
                    if (!Place().IsMatch(value.Value)) yield return (path, LineOf(value), value.Name.LocalName, value.Value);
                // The places of a snippet are filled by whoever uses it
                if (!layouts.TryGetValue((string?)element.Attribute("src") ?? "", out var snippet)) continue;
                // Path and line are those of the user, since that is where a wrong value was
                // given.
                foreach (var value in snippet.DescendantsAndSelf().Attributes())
                    if (Place().IsMatch(value.Value))
                        yield return (path, LineOf(element), value.Name.LocalName, Place().Replace(value.Value, ValueOf));

                // For "{icon:coin}", icon="gem" gives "gem", and no icon attribute gives "coin".
                // Without a default the result is empty.
                string ValueOf(Match place) => (string?)element.Attribute(place.Groups[1].Value) ?? place.Groups[2].Value;
            }
    }

    /// <summary>
    /// The parameter's type matters: XML nodes implement IXmlLineInfo explicitly, so LineNumber
    /// can't be read from them directly.
    /// </summary>
    private static int LineOf(IXmlLineInfo place) => place.LineNumber;

    [GeneratedRegex(@"\{(\w+)(?::([^}]*))?\}")] private static partial Regex Place();
}
