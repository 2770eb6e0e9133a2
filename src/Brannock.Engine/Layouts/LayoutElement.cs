using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Brannock.Engine;

/// <summary>An element of a layout file after its snippets were put in. A snippet's faults lead to the line that uses it.</summary>
internal sealed class LayoutElement(string tag, string file, int line)
{
    public string Tag { get; } = tag;
    public Dictionary<string, string> Attributes { get; } = [];
    public List<LayoutElement> Children { get; } = [];
    public string? Name => Attributes.GetValueOrDefault("name");

    public LayoutException Error(string message, Exception? cause = null) => new(file, line, message, cause);
}

/// <summary>
/// Reads layout files and puts in their snippets. A snippet may hold places such as {text} or {size:42} (with what stands
/// there by default); the attributes of its Use fill them, and those for which there is no place, as well as name, size and
/// the like, go to the snippet's outermost element. An element with an empty "if" is left out. Children of the Use go into
/// the element with slot="true", else into the outermost one.
/// </summary>
internal sealed partial class LayoutReader(Func<string, string?> open)
{
    private const int DeepestUse = 16;

    private readonly Dictionary<string, XElement> _files = [];
    private LayoutElement? _slot;

    public LayoutElement Read(string path) => Expand(Load(path) ?? throw new LayoutException(path, 0, "there is no such layout"), path, new([]), 0);

    private XElement? Load(string path)
    {
        if (_files.TryGetValue(path, out var known)) return known;
        if (open(path) is not { } text) return null;
        try
        {
            return _files[path] = XDocument.Parse(text, LoadOptions.SetLineInfo).Root!;
        }
        catch (XmlException e)
        {
            throw new LayoutException(path, e.LineNumber, e.Message, e);
        }
    }

    private LayoutElement Expand(XElement source, string file, Arguments arguments, int depth)
    {
        var element = new LayoutElement(source.Name.LocalName, file, ((IXmlLineInfo)source).LineNumber);
        foreach (var attribute in source.Attributes())
            if (attribute.Name != "if" && arguments.Fill(attribute.Value, element) is { } value) element.Attributes[attribute.Name.LocalName] = value;
        var isSlot = element.Attributes.Remove("slot");
        if (element.Tag == "Use") element = Insert(source, element, file, arguments, depth);
        else
            AddChildren(element, source, file, arguments, depth);
        if (isSlot) _slot = element;
        return element;
    }

    private LayoutElement Insert(XElement source, LayoutElement use, string file, Arguments outer, int depth)
    {
        if (!use.Attributes.Remove("src", out var path)) throw use.Error("<Use> needs src");
        if (depth > DeepestUse) throw use.Error($"\"{path}\" uses itself");
        var snippet = Load(path) ?? throw use.Error($"there is no snippet \"{path}\"");
        var arguments = new Arguments(use.Attributes);
        var places = PlacesOf(snippet);
        var outerSlot = _slot;
        _slot = null;
        var made = Expand(snippet, path, arguments, depth + 1);
        var slot = _slot ?? made;
        var placed = new LayoutElement(made.Tag, file, ((IXmlLineInfo)source).LineNumber);
        foreach (var (name, value) in made.Attributes) placed.Attributes[name] = value;
        foreach (var (name, value) in use.Attributes)
            if (!places.Contains(name) || LayoutPlace.Names.Contains(name)) placed.Attributes[name] = value;
        placed.Children.AddRange(made.Children);
        if (slot == made) slot = placed;
        // A snippet that is nothing but another one passes its slot on
        _slot = outerSlot ?? (source.Parent is null ? slot : null);
        AddChildren(slot, source, file, outer, depth);
        return placed;
    }

    /// <summary>All names in braces, those of elements that are left out included.</summary>
    private static HashSet<string> PlacesOf(XElement snippet) =>
        [.. snippet.DescendantsAndSelf().Attributes().SelectMany(static a => Place().Matches(a.Value)).Select(static m => m.Groups[1].Value)];

    [GeneratedRegex(@"\{(\p{L}\w*)")]
    private static partial Regex Place();

    private void AddChildren(LayoutElement parent, XElement source, string file, Arguments arguments, int depth)
    {
        foreach (var child in source.Elements())
            if (child.Attribute("if") is not { } condition || !string.IsNullOrEmpty(arguments.Fill(condition.Value, parent)))
                parent.Children.Add(Expand(child, file, arguments, depth));
    }

    private sealed class Arguments(Dictionary<string, string> values)
    {
        /// <summary>Null when a place stands alone and nothing fills it: then the attribute is left out.</summary>
        public string? Fill(string text, LayoutElement element)
        {
            for (var start = text.IndexOf('{'); start >= 0; start = text.IndexOf('{', start))
            {
                if (start + 1 == text.Length || !char.IsLetter(text[start + 1]))
                {
                    start++;
                    continue;
                }
                var end = text.IndexOf('}', start);
                if (end < 0) throw element.Error($"\"{text}\" opens a brace and does not close it");
                var (name, fallback) = text[(start + 1)..end].Split(':', 2) is [var n, var f] ? (n, f) : (text[(start + 1)..end], null);
                var value = values.GetValueOrDefault(name) ?? fallback;
                if (value is null && start == 0 && end == text.Length - 1) return null;
                text = text[..start] + value + text[(end + 1)..];
                start += value?.Length ?? 0;
            }
            return text;
        }
    }
}
