/*
 * Runs the rules over one folder in steps and stops after the first step that finds anything. The
 * rules share a single Assets: DataReader.Read fills its contents and scenes in the second step,
 * and later rules read them from there. Run then sorts what was found into lines of text, so an
 * empty list means that no step found a fault.
 */
using System.Xml;
using Brannock.Files;

namespace Brannock.Check;

/// <summary>Reads all that is authored as the game does, and names each slip with its file and line.</summary>
public static class ContentCheck
{
    /// <summary>Each step trusts what those before it have found sound, so that one slip is named once.</summary>
    private static readonly Func<Assets, IEnumerable<Fault>>[][] s_steps =
    [
        [FindUnreadable],
        [DataReader.Read, TextRules.Find, MapRules.Find, ClipRules.Find, LayoutRules.Find],
        [FieldRules.Find, ClipRules.FindLost, LayoutRules.FindLost],
        [Each(FieldRules.FindMislaid), Each(MixUpRules.Find), SceneRules.Find, CardRules.FindPriceFaults],
        [
            Each(ChapterRules.Find), Each(BusinessRules.Find), Each(CardRules.Find), Each(AlmanacRules.Find), Each(EventRules.Find),
            Each(StoreRules.Find), Each(HarbourRules.Find), TextRules.FindMissing, LookRules.FindUndrawn,
            SettingRules.FindRemote, SettingRules.FindUnknown,
        ],
        [SettingRules.FindUnseen],
    ];

    public static IReadOnlyList<string> Run() => Run(ContentFiles.Roots[0]);

    public static IReadOnlyList<string> Run(string folder)
    {
        var assets = new Assets(folder);
        // Select is lazy, so a step is run only if all before it came back empty. Moving a rule to
        // an earlier step can let it meet data that has not been read or checked yet.
        var faults = s_steps.Select(step => Run(step, assets)).FirstOrDefault(static found => found.Count > 0) ?? [];
        return [.. faults.Distinct().OrderBy(static fault => fault.File, StringComparer.Ordinal).ThenBy(static fault => fault.Line)
            .Select(static fault => $"{fault.File}({fault.Line}): {fault.Text}")];
    }

    /// <summary>
    /// The contents are asked for only when the step runs; when the table of steps is built, there
    /// are no assets yet.
    /// </summary>
    private static Func<Assets, IEnumerable<Fault>> Each(Func<AuthoredContent, Assets, IEnumerable<Fault>> rule) =>
        assets => assets.Contents.SelectMany(content => rule(content, assets));

    /// <summary>
    /// Rules may be iterators that throw halfway. AddRange runs them inside the try, so the faults
    /// found until then are kept, but the remaining rules of the step are skipped.
    /// </summary>
    private static List<Fault> Run(IEnumerable<Func<Assets, IEnumerable<Fault>>> step, Assets assets)
    {
        var faults = new List<Fault>();
        try
        {
            foreach (var rule in step) faults.AddRange(rule(assets));
        }
        catch (Exception slip)
        {
            // With other faults, it comes from them
            var line = (slip as XmlException)?.LineNumber ?? 1;
            if (faults.Count == 0) faults.Add(new(assets.LastFile, line, $"can't be read: {slip.Message}"));
        }
        return faults;
    }

    private static IEnumerable<Fault> FindUnreadable(Assets assets)
    {
        foreach (var file in assets.Files("", "").Where(static file => Path.GetExtension(file) is ".json" or ".xml" or ".md"))
        {
            var text = assets.Read(file);
            if (text.IndexOf('\uFFFD') is >= 0 and var at)
                yield return new(file, 1 + text.AsSpan(0, at).Count('\n'), "there is a letter that isn't saved as UTF-8");
            if (Path.GetExtension(file) == ".json" && JsonSlip.Find(text) is var (line, slip)) yield return new(file, line, slip);
        }
    }
}
