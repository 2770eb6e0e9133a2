using System.Xml;
using System.Xml.Linq;
using Tivra.PlotPoint;

namespace Brannock.Startup;

/// <summary>Finds layouts that can't be made, and what they name and is nowhere. Layouts go by their paths, such as "ui/Tab".</summary>
internal sealed class LayoutRules
{
    private readonly IReadOnlyDictionary<string, XElement> m_layouts;
    private readonly Layouts m_maker;
    private readonly Dictionary<string, bool> m_sound = [];
    private readonly List<(string Path, int Line, string Fault)> m_faults = [];

    static LayoutRules()
    {
        ComponentTypes.Register(typeof(LayoutRules).Assembly);
        ComponentTypes.Register(typeof(PlotPointController).Assembly);
    }

    private LayoutRules(IReadOnlyDictionary<string, XElement> layouts, Func<string, string> read, Sprites sprites)
    {
        m_layouts = layouts;
        m_maker = new(path => layouts.ContainsKey(path) ? read(path) : null,
            path => sprites.Find(path) ?? throw new FormatException($"there is no \"{path}\""));
    }

    public static IEnumerable<(string Path, int Line, string Fault)> FindFaults(
        IReadOnlyDictionary<string, XElement> layouts, Func<string, string> read, Sprites sprites)
    {
        using var loop = new Loop();
        var rules = new LayoutRules(layouts, read, sprites);
        foreach (var path in layouts.Keys) rules.IsSound(path);
        // A slip in a snippet can show wherever it is used
        return rules.m_faults.DistinctBy(static fault => fault.Fault);
    }

    /// <summary>Each clip, motion, map and sound that isn't there is told once.</summary>
    public static IEnumerable<(string Path, int Line, string Fault)> FindLost(
        IReadOnlyDictionary<string, XElement> layouts, IEnumerable<string> clips, IEnumerable<string> motions, IEnumerable<string> maps,
        IEnumerable<string> sounds)
    {
        var known = new Dictionary<string, HashSet<string>>
        {
            ["clip"] = [.. clips], ["motion"] = [.. motions], ["map"] = [.. maps], ["sound"] = [.. sounds],
        };
        foreach (var (path, line, attribute, value) in LayoutTexts.FindValues(layouts))
        {
            var kind = attribute switch
            {
                "show" or "hide" or "idle" or "triggers" => "clip",
                "preset" => "motion",
                "map" => "map",
                _ when value.StartsWith("Play_", StringComparison.Ordinal) => "sound",
                _ => "",
            };
            if (value is "" or "true" or "false" || !known.TryGetValue(kind, out var names)) continue;
            // Triggers read like "Unlock:hero/unlock, Upgrade:hero/upgrade"
            foreach (var name in value.Split(',').Select(static part => part[(part.IndexOf(':') + 1)..].Trim()))
                if (names.Add(name)) yield return (path, line, $"there is no {kind} \"{name}\"");
        }
    }

    /// <summary>A faulty snippet says nothing about those that use it.</summary>
    private bool IsSound(string path)
    {
        if (m_sound.TryGetValue(path, out var isSound)) return isSound;
        // One that uses itself shows when it is made
        m_sound[path] = true;
        var snippets = m_layouts[path].DescendantsAndSelf("Use").Select(static use => (string?)use.Attribute("src") ?? "");
        if (!snippets.Where(m_layouts.ContainsKey).All(IsSound)) return m_sound[path] = false;
        try
        {
            m_maker.Create(path);
            return true;
        }
        catch (Exception slip)
        {
            var (file, line, fault) = slip is LayoutException known
                ? (known.File, known.Line, known.Fault)
                : ("", 0, slip.GetBaseException().Message);
            // Its snippets are sound by themselves, so one has been given something wrong
            if (file != path) line = LineOf(m_layouts[path].DescendantsAndSelf().MaxBy(part => LengthIn(fault, part))!);
            m_faults.Add((path, line, fault));
            return m_sound[path] = false;
        }
    }

    /// <summary>How much of what the fault quotes is said by the element; snippets may have put something before it.</summary>
    private static int LengthIn(string fault, XElement part) => part.Attributes().Select(static given => given.Value)
        .Where(value => fault.Contains(value + "\"", StringComparison.Ordinal)).Select(static value => value.Length).DefaultIfEmpty().Max();

    private static int LineOf(IXmlLineInfo place) => place.LineNumber;
}
