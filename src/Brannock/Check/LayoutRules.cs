using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Newtonsoft.Json.Linq;
using Tivra.PlotPoint;

namespace Brannock.Check;

/// <summary>Finds layouts that can't be made, and what they name and is nowhere. Layouts go by their paths, such as "ui/Tab".</summary>
internal sealed partial class LayoutRules
{
    private const string MOTION_CLASSES =
        "EasyTweenScaleComponent, EasyTweenPositionComponent, EasyTweenRotationComponent, EasyTweenFadeComponent";

    private readonly IReadOnlyDictionary<string, XElement> m_layouts;
    private readonly Layouts m_maker;
    private readonly Dictionary<string, bool> m_sound = [];
    private readonly List<Fault> m_faults = [];

    static LayoutRules()
    {
        ComponentTypes.Register(typeof(LayoutRules).Assembly);
        ComponentTypes.Register(typeof(PlotPointController).Assembly);
    }

    private LayoutRules(Assets assets)
    {
        m_layouts = assets.Layouts;
        m_maker = new(path => m_layouts.ContainsKey(path) ? assets.Read(FileOf(path)) : null,
            static path => Assets.Sprites.Find(path) ?? throw new FormatException($"there is no \"{path}\""));
    }

    public static IEnumerable<Fault> Find(Assets assets)
    {
        using var loop = new Loop();
        var rules = new LayoutRules(assets);
        foreach (var path in assets.Layouts.Keys) rules.IsSound(path);
        // A slip in a snippet can show wherever it is used
        return [.. rules.m_faults.DistinctBy(static fault => fault.Text), .. FindMotionFaults(assets)];
    }

    /// <summary>Values that no motion can take. A layout could say them as well.</summary>
    private static IEnumerable<Fault> FindMotionFaults(Assets assets)
    {
        foreach (var value in assets.ReadObject(Assets.MOTIONS).Properties().SelectMany(static motion => motion.Value.OfType<JProperty>()))
        {
            var element = new XElement("Group", new XAttribute("class", MOTION_CLASSES), new XAttribute(value.Name, value.Value));
            if (FindSlip(new(_ => $"{element}", static _ => null), "") is { } slip) yield return new(Assets.MOTIONS, value, slip.Text);
        }
    }

    /// <summary>Each clip, motion, map, layout and sound that isn't there is told once.</summary>
    public static IEnumerable<Fault> FindLost(Assets assets)
    {
        var known = new Dictionary<string, HashSet<string>>
        {
            ["clip"] = [.. ClipRules.NamesIn(assets)], ["layout"] = [.. assets.Layouts.Keys],
            ["map"] = [.. assets.Files("maps").Select(static map => Path.GetFileNameWithoutExtension(map))],
            ["motion"] = [.. NamesIn(assets.ReadObject(Assets.MOTIONS))],
            ["sound"] = [.. NamesIn(JObject.Parse(ContentFiles.ReadText("sounds/sounds.json"))["events"])],
        };
        foreach (var (file, line, attribute, value) in FindValues(assets.Layouts))
        {
            var kind = attribute switch
            {
                "show" or "hide" or "idle" or "triggers" => "clip",
                "preset" => "motion",
                "map" => "map",
                "itemLayout" => "layout",
                _ when value.StartsWith("Play_", StringComparison.Ordinal) => "sound",
                _ => "",
            };
            if (value is "" or "true" or "false" || !known.TryGetValue(kind, out var names)) continue;
            // Triggers read like "Unlock:hero/unlock, Upgrade:hero/upgrade"
            foreach (var name in value.Split(',').Select(static part => part[(part.IndexOf(':') + 1)..].Trim()))
                if (names.Add(name)) yield return new(file, line, $"there is no {kind} \"{name}\"");
        }

        static IEnumerable<string> NamesIn(JToken? list) => (list as JObject ?? []).Properties().Select(static part => part.Name);
    }

    /// <summary>All that stands in attributes, among them keys of texts.</summary>
    public static IEnumerable<(string File, int Line, string Name, string Value)> FindValues(IReadOnlyDictionary<string, XElement> layouts)
    {
        foreach (var (path, layout) in layouts)
            foreach (var element in layout.DescendantsAndSelf())
            {
                foreach (var value in element.Attributes())
                    if (!Place().IsMatch(value.Value)) yield return (FileOf(path), LineOf(value), value.Name.LocalName, value.Value);
                // The places of a snippet are filled by whoever uses it
                if (!layouts.TryGetValue((string?)element.Attribute("src") ?? "", out var snippet)) continue;
                foreach (var value in snippet.DescendantsAndSelf().Attributes())
                    if (Place().IsMatch(value.Value))
                        yield return (FileOf(path), LineOf(element), value.Name.LocalName, Place().Replace(value.Value, ValueOf));

                string ValueOf(Match place) => (string?)element.Attribute(place.Groups[1].Value) ?? place.Groups[2].Value;
            }
    }

    /// <summary>A place within a value is empty until somebody uses the snippet.</summary>
    private static bool IsOpen(XElement element) => element.Attributes().Any(static value => OpenPlace().IsMatch(value.Value));

    /// <summary>A faulty snippet says nothing about those that use it.</summary>
    private bool IsSound(string path)
    {
        if (m_sound.TryGetValue(path, out var isSound)) return isSound;
        // One that uses itself shows when it is made
        m_sound[path] = true;
        var snippets = m_layouts[path].DescendantsAndSelf("Use").Select(static use => (string?)use.Attribute("src") ?? "");
        if (!snippets.Where(m_layouts.ContainsKey).All(IsSound)) return m_sound[path] = false;
        if (FindSlip(m_maker, path) is not var (file, line, fault)) return true;
        // What a snippet puts together, such as "icons/{icon}", is complete only where it is used
        if (file == path && m_layouts[path].DescendantsAndSelf().Any(part => LineOf(part) == line && IsOpen(part))) return true;
        // Its snippets are sound by themselves, so one has been given something wrong
        if (file != path) line = LineOf(m_layouts[path].DescendantsAndSelf().MaxBy(part => LengthIn(fault, part))!);
        m_faults.Add(new(FileOf(path), line, fault));
        return m_sound[path] = false;
    }

    private static (string Path, int Line, string Text)? FindSlip(Layouts maker, string path)
    {
        try
        {
            maker.Create(path);
            return null;
        }
        catch (Exception slip)
        {
            return slip is LayoutException known ? (known.File, known.Line, known.Fault) : ("", 0, slip.GetBaseException().Message);
        }
    }

    /// <summary>How much of what the fault quotes is said by the element; snippets may have put something before it.</summary>
    private static int LengthIn(string fault, XElement part) => part.Attributes().Select(static given => given.Value)
        .Where(value => fault.Contains(value + "\"", StringComparison.Ordinal)).Select(static value => value.Length).DefaultIfEmpty().Max();

    private static string FileOf(string path) => $"layouts/{path}.xml";

    private static int LineOf(IXmlLineInfo place) => place.LineNumber;

    [GeneratedRegex(@"(?<=.)\{\w+\}|\{\w+\}(?=.)")] private static partial Regex OpenPlace();
    [GeneratedRegex(@"\{(\w+)(?::([^}]*))?\}")] private static partial Regex Place();
}
