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
        return rules.m_faults;
    }

    /// <summary>Each clip, motion and map that isn't there is told once.</summary>
    public static IEnumerable<(string Path, int Line, string Fault)> FindLost(
        IReadOnlyDictionary<string, XElement> layouts, IEnumerable<string> clips, IEnumerable<string> motions, IEnumerable<string> maps)
    {
        var known = new Dictionary<string, HashSet<string>> { ["clip"] = [.. clips], ["motion"] = [.. motions], ["map"] = [.. maps] };
        foreach (var (path, line, attribute, value) in LayoutTexts.FindValues(layouts))
        {
            var kind = attribute switch
            {
                "show" or "hide" or "idle" or "triggers" => "clip",
                "preset" => "motion",
                "map" => "map",
                _ => "",
            };
            if (value.Length == 0 || !known.TryGetValue(kind, out var names)) continue;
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
        var uses = m_layouts[path].DescendantsAndSelf("Use").ToList();
        var snippets = uses.Select(static use => (string?)use.Attribute("src") ?? "").Where(m_layouts.ContainsKey);
        if (!snippets.All(IsSound)) return m_sound[path] = false;
        try
        {
            m_maker.Create(path);
            return true;
        }
        catch (LayoutException slip)
        {
            // The snippet is sound by itself, so it has been given something wrong
            var giver = uses.Find(use => use.Attributes().Any(given => slip.Fault.Contains($"\"{given.Value}\"", StringComparison.Ordinal)));
            var line = slip.File == path ? slip.Line : LineOf(giver ?? uses[0]);
            m_faults.Add((path, line, slip.Fault));
            return m_sound[path] = false;
        }
    }

    private static int LineOf(IXmlLineInfo place) => place.LineNumber;
}
