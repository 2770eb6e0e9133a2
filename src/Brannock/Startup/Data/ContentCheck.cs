/*
 * Collects faults in the authored files in five steps, from the syntax of single files up to
 * questions that join data, layouts, texts and settings. Run goes on to the next step only while
 * no fault is known. Later steps use the fields that ReadFiles and CheckEach have filled, so their
 * order matters. The rule classes yield what they find, and the Report overloads turn it into
 * file, line and text. Read and Each note the current place, so that an unexpected exception can
 * be given one too.
 */
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Brannock.Files;
using Brannock.Ui;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skelmir.SDK;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Startup;

/// <summary>
/// Reads all that is authored as the game does, and names each slip with its file and line. What the game passes over, such
/// as a field that it doesn't know, is a slip too.
/// </summary>
public sealed partial class ContentCheck
{
    private const string ENGLISH = "texts/English.json", CARD_PRICES = "data/card_prices.json",
        REMOTE_SETTINGS = "settings/RemoteSettings.json", MOTIONS = "settings/TweenPresets.json",
        SCREENS = "settings/UIScreenDatabase.json";

    /// <summary>Their files are called like them.</summary>
    private static readonly Type[] s_settings =
    [
        typeof(AnalyticsSettings), typeof(AssetBundleSettings), typeof(LoadingSettings), typeof(SkelmirSDKSettings),
        typeof(UIScreenDatabase), typeof(WebPages),
    ];

    /// <summary>
    /// Made when a check first needs it, then shared by later runs, whatever assets they look at.
    /// </summary>
    private static readonly Lazy<MadeContent> s_made = new(static () => new());

    private readonly string m_assets;
    private readonly List<(string File, int Line, string Fault)> m_faults = [];
    /// <summary>
    /// Texts by path, so that the steps can parse a file again without going back to the disk.
    /// </summary>
    private readonly Dictionary<string, string> m_read = [];
    private readonly HashSet<string> m_missingTexts = [];
    private Dictionary<string, XElement> m_layouts = [];
    private AuthoredRecord[] m_data = [];
    private Dictionary<string, AuthoredRecord[]> m_scenes = [];
    /// <summary>
    /// Null until CheckEach has read the English texts, so ReadFiles can't use it or call Need.
    /// </summary>
    private TextRules m_texts = null!;
    /// <summary>What is being looked at.</summary>
    private (string File, int Line) m_place = ("", 0);

    /// <summary>
    /// Needs a full path: CheckEach gives Files folders that already begin with it, and
    /// Path.Combine leaves a second path as it is only when that is rooted.
    /// </summary>
    private ContentCheck(string assets) => m_assets = assets;

    private IEnumerable<AuthoredRecord> All => m_data.Concat(m_scenes.Values.SelectMany(static scene => scene));
    private HashSet<string> SceneIds => [.. m_scenes.Keys, .. s_made.Value.Scenes];

    public static IReadOnlyList<string> Run() => Run(ContentFiles.Roots[0]);

    public static IReadOnlyList<string> Run(string assets)
    {
        var check = new ContentCheck(assets);
        // Each trusts what those before it have found sound, so that one slip is named once
        Action[] steps = [check.ReadFiles, check.CheckEach, check.CheckNames, check.CheckLists, check.CheckTogether];
        // TakeWhile asks before a step, not during it. A step that finds faults still runs to its
        // end, and those after it are left out.
        foreach (var step in steps.TakeWhile(_ => check.m_faults.Count == 0))
            try
            {
                step();
            }
            catch (Exception slip)
            {
                // With other faults, it comes from them
                if (check.m_faults.Count == 0) check.Report(check.m_place.File, check.m_place.Line, $"can't be read: {slip.Message}");
            }
        return [.. check.m_faults.Distinct().Order().Select(static f => $"{f.File}({f.Line}): {f.Fault}")];
    }

    private void ReadFiles()
    {
        foreach (var file in Files("", "*.*").Where(static file => Path.GetExtension(file) is ".json" or ".xml" or ".md"))
            if (Read(file).IndexOf('\uFFFD') is >= 0 and var at)
                Report(file, 1 + Read(file).AsSpan(0, at).Count('\n'), "there is a letter that isn't saved as UTF-8");
        // A result of null doesn't match the pattern, so a sound file adds nothing. Later steps
        // parse without a guard of their own, which is why syntax is settled here.
        foreach (var file in Files("", "*.json"))
            if (JsonSlip.Find(Read(file)) is var (line, slip)) Report(file, line, slip);
        foreach (var file in Files("layouts", "*.xml"))
            try
            {
                m_layouts.Add(file["layouts/".Length..^".xml".Length], XDocument.Parse(Read(file), LoadOptions.SetLineInfo).Root!);
            }
            catch (XmlException slip)
            {
                Report(file, slip.LineNumber, slip.Message);
            }
    }

    private void CheckEach()
    {
        m_texts = new(ReadObject(ENGLISH));
        // Only the subfolders of data hold definitions. A file right in it, such as the card
        // prices, is not read as records.
        m_data = [.. Directory.GetDirectories(Path.Combine(m_assets, "data")).SelectMany(ReadContent)];
        // File names must differ across subfolders too, since ToDictionary throws on a second
        // scene with the same name.
        m_scenes = Files("stories", "*.json").ToDictionary(static file => Path.GetFileNameWithoutExtension(file), ReadScene);
        foreach (var file in Files("texts", "*.json"))
            foreach (var text in ReadObject(file).Properties())
                if (m_texts.FindFault(text) is { } fault) Report(file, AuthoredRecord.LineOf(text), fault);
        foreach (var map in Files("maps", "*.json")) Report(map, MapRules.FindFaults(ReadObject(map), s_made.Value));
        foreach (var clips in Files("clips", "*.json")) Report(clips, ClipSlips.Find(ReadObject(clips)));
        // The objects that come out are dropped; only the faults that ReadFields reports on the
        // way count here.
        foreach (var type in s_settings)
            if ($"settings/{type.Name}.json" is var file) ReadFields(type, ReadObject(file), file, 1, new());
        Report(MOTIONS, MotionRules.FindFaults(ReadObject(MOTIONS)));
        ReportLayouts(LayoutRules.FindFaults(m_layouts, path => Read($"layouts/{path}.xml"), s_made.Value.Sprites));
    }

    private void CheckNames()
    {
        // Data is held against the data alone. A scene, further down, is held against the data and
        // its own records, so one scene can't lean on records of another.
        Report(ReferenceRules.FindFaults(m_data, m_data, SceneIds));
        Report(FieldRules.FindMissing(Each(m_data)));
        Report(NumberRules.FindFaults(Each(m_data)));
        foreach (var scene in m_scenes.Values)
            Report([.. ReferenceRules.FindFaults(scene, [.. m_data, .. scene], SceneIds), .. FieldRules.FindSilentBubbles(Each(scene))]);
        foreach (var record in Each(All)) Report(s_made.Value.FindFaults(record));
        // Without a name, nodes are called like their elements
        var nodes = LayoutTexts.FindValues(m_layouts).Where(static value => value.Name == "name").Select(static value => value.Value)
            .Concat(m_layouts.Values.SelectMany(static layout => layout.DescendantsAndSelf()).Select(static part => part.Name.LocalName))
            .ToHashSet();
        var clips = Files("clips", "*.json").SelectMany(ClipsIn).ToHashSet();
        foreach (var file in Files("clips", "*.json"))
            Report(file, ClipSlips.FindLost(ReadObject(file), clips, nodes, s_made.Value.Sprites));
        ReportLayouts(LayoutRules.FindLost(m_layouts, clips, NamesIn(MOTIONS),
            Files("maps", "*.json").Select(static map => Path.GetFileNameWithoutExtension(map)), s_made.Value.Sounds));

        // Clips carry the name of their file in front, except those of the ui file: wave in
        // clips/town.json becomes town/wave, while fade in clips/ui.json stays fade.
        IEnumerable<string> ClipsIn(string file) => Path.GetFileNameWithoutExtension(file) is var book and not "ui"
            ? NamesIn(file).Select(clip => $"{book}/{clip}")
            : NamesIn(file);

        IEnumerable<string> NamesIn(string file) => ReadObject(file).Properties().Select(static part => part.Name);
    }

    private void CheckLists()
    {
        Report(CARD_PRICES, CardPriceRules.FindFaults(ReadObject(CARD_PRICES), m_data));
        Report(ReferenceRules.FindMislaid(m_data));
        Report(MixUpRules.FindFaults(Each(m_data)));
        foreach (var scene in m_scenes.Values) Report(ReferenceRules.FindMislaid(scene));
        foreach (var scene in ReferenceRules.FindUnplayed(m_data, SceneIds)) ReportUnplayed(scene);
    }

    private void CheckTogether()
    {
        // CheckLists has passed this table by now. That matters, because without its "card" list
        // the level count would be 0, and a card without level data would be told that it needs
        // one amount.
        var prices = ReadObject(CARD_PRICES);
        Report(CardPriceRules.FindBonusFaults(prices, Each(m_data)));
        Report(CardPriceRules.FindLevelFaults(prices, Each(m_data)));
        Report(ChapterRules.FindFaults(Each(m_data)));
        Report(HarbourRules.FindFaults(Each(m_data), m_layouts, ReadObject));
        Report(EventDataRules.FindFaults(Each(m_data)));
        Report(StoreDataRules.FindFaults(Each(m_data)));
        // Each item is a group of keys, and a text for one of them is enough.
        foreach (var record in Each(All))
            foreach (var keys in DefinitionTexts.Of(record.Data)) Need(record.File, record.Line, keys);
        // The && binds before the ||: a key attribute counts whenever it isn't empty, any other
        // value only when IsLost picks it out.
        foreach (var (path, line, name, value) in LayoutTexts.FindValues(m_layouts))
            if (name == "key" && value.Length > 0 || m_texts.IsLost(value)) Need($"layouts/{path}.xml", line, value);
        // Texts in the code have no authored line, so a missing one is reported in the English
        // file, at the line that LineFor gives.
        foreach (var key in CodeStrings.All.Where(m_texts.IsLost)) Need(ENGLISH, m_texts.LineFor(key), key);
        // Comes last, because its search for unseen screens depends on nothing else having been
        // found.
        CheckSettings();
    }

    /// <summary>Keeps in mind where a rule is, in case that it can't go on.</summary>
    private IEnumerable<AuthoredRecord> Each(IEnumerable<AuthoredRecord> records)
    {
        foreach (var record in records)
        {
            // Set just before the rule gets the record, so an exception in the rule points to that
            // record. A rule that gathers all records first leaves the last one here until it goes
            // through them again.
            m_place = (record.File, record.Line);
            yield return record;
        }
    }

    private AuthoredRecord[] ReadContent(string folder)
    {
        AuthoredRecord[] records = [.. Files(folder, "*.json").SelectMany(file => ReadRecords(file, JsonLoader.Kinds))];
        // Ids are compared within one folder of data, since this method runs for each folder by
        // itself. The first definition stands, and each later one is reported at its own line.
        foreach (var same in records.GroupBy(static r => r.Id))
            foreach (var second in same.Skip(1))
                Report([new(second, $"is defined in {same.First().File}({same.First().Line}) already")]);
        return records;
    }

    /// <summary>A scene that was written by hand.</summary>
    private AuthoredRecord[] ReadScene(string file)
    {
        AuthoredRecord[] records = [.. ReadRecords(file, PlotPointDocument.kinds)];
        var name = Path.GetFileNameWithoutExtension(file);
        // The pattern accepts null as well as a sequence: where the record with the right id has
        // no data, its own fault is known already, and this one would only repeat it.
        if (!Array.Exists(records, record => record.Id == name && record.Data is null or IPlotPointSequenceData))
            Report(file, 1, $"there is no scene \"{name}\" in it, and a file is called after its scene");
        return records;
    }

    private IEnumerable<AuthoredRecord> ReadRecords(string file, IReadOnlyDictionary<string, Type> kinds)
    {
        if (JToken.Parse(Read(file)) is not JObject document)
        {
            Report(file, 1, "its lists must stand in { }");
            yield break;
        }
        foreach (var list in document.Properties())
        {
            // An unknown name leaves kind null. Its items are still read for their own faults, and
            // the type test below doesn't report them, since a null result is not equal to false.
            if (!kinds.TryGetValue(list.Name, out var kind))
                Report(file, AuthoredRecord.LineOf(list), $"there are no definitions of the kind {list.Name}");
            if (list.Value is not JArray items)
            {
                Report(file, AuthoredRecord.LineOf(list), $"{list.Name} must be a list, in [ ]");
                continue;
            }
            foreach (var item in items)
            {
                if (item is not JObject source)
                {
                    Report(file, AuthoredRecord.LineOf(item), $"{item} is no definition, in {{ }}");
                    continue;
                }
                var record = new AuthoredRecord(file, source, null);
                // ReadData reports with the record's file, id and line, so the record is made
                // without data first and then copied with it.
                record = record with { Data = ReadData(record) };
                if (record.Data is not null && kind?.IsInstanceOfType(record.Data) == false)
                    Report([new(record, $"is a {record.Data.GetType().Name}, which does not belong to {kind.Name}")]);
                yield return record;
            }
        }
    }

    private IStaticData? ReadData(AuthoredRecord record)
    {
        // A number or an empty text counts as missing too. Only the first of the two is named, and
        // the fields are not read then, because the type to make is unknown or the record has no
        // id.
        if (Array.Find(["$type", "_id"], field => (record.Source[field] as JValue)?.Value is not string { Length: > 0 }) is { } missing)
        {
            Report([new(record, $"has no {missing}")]);
            return null;
        }
        return (IStaticData?)ReadFields(typeof(IStaticData), record.Source, record.File, record.Line, StoredJson.ReadSettings());
    }

    /// <summary>A wrong field does not keep the others from being read.</summary>
    /// <param name="line">For what doesn't say its own.</param>
    private object? ReadFields(Type type, JObject source, string file, int line, JsonSerializerSettings settings)
    {
        // By default the library passes over a field that the type doesn't have; as an error it
        // reaches the handler below. Both assignments change the settings object that was passed
        // in.
        settings.MissingMemberHandling = MissingMemberHandling.Error;
        settings.Error = (_, slip) =>
        {
            // LineNumber is 0 where the exception knows no line. The caller's line is used then.
            var place = slip.ErrorContext.Error switch
            {
                JsonSerializationException { LineNumber: > 0 } error => error.LineNumber,
                JsonReaderException { LineNumber: > 0 } error => error.LineNumber,
                _ => line,
            };
            var message = slip.ErrorContext.Error.GetBaseException().Message.Split(" Path '")[0];
            Report(file, place, UnknownField().Replace(message, "$2 has no field \"$1\""));
            // Otherwise the exception would leave Deserialize at the first wrong field, and the
            // rest would go unread.
            slip.ErrorContext.Handled = true;
        };
        return Newtonsoft.Json.JsonSerializer.Create(settings).Deserialize(source.CreateReader(), type);
    }

    private void ReportUnplayed(string scene)
    {
        var places = from file in Files("stories", "*.*")
                     from line in Read(file).Split('\n').Index()
                     where line.Item.StartsWith($"### `{scene}`", StringComparison.Ordinal) || Path.GetFileName(file) == scene + ".json"
                     select (file, line.Index + 1);
        foreach (var (file, line) in places.Take(1)) Report(file, line, $"nothing plays the scene \"{scene}\"");
    }

    private void CheckSettings()
    {
        var ids = m_data.Select(static r => r.Id).ToHashSet();
        Report(REMOTE_SETTINGS, SettingRules.FindRemoteFaults(ReadObject(REMOTE_SETTINGS), ids));
        foreach (var file in (string[])["settings/LoadingSettings.json", SCREENS])
            Report(file, SettingRules.FindUnknown(ReadObject(file), m_layouts));
        // A database without m_entries counts as empty, so the search below can still run.
        var shown = (ReadObject(SCREENS)["m_entries"] ?? new JArray()).Select(static entry => (string?)entry["ScreenPath"]).ToHashSet();
        // A screen may also be named in code instead of the database, as
        // PrivacyPolicyTermsOfServiceScreenInstaller does with screens/privacy_policy. Only the
        // first unseen one is looked for.
        var unseen = m_layouts.Keys.FirstOrDefault(path =>
            path.StartsWith("screens/", StringComparison.Ordinal) && !shown.Contains(path) && !CodeStrings.All.Contains(path));
        // Asked only when all else is sound: a misspelt path in the database also makes its screen
        // look unseen, and one slip would be reported twice.
        if (m_faults.Count == 0 && unseen is not null) Report($"layouts/{unseen}.xml", 1, $"nothing shows it: it has no line in {SCREENS}");
    }

    /// <summary>One of these keys must have a text. A missing one is reported once.</summary>
    private void Need(string file, int line, params string[] keys)
    {
        // The order counts: a key is added only after no text was found. Groups are told apart by
        // their last key, so two groups that end in the same key give one report.
        if (Array.Exists(keys, m_texts.Has) || !m_missingTexts.Add(keys[^1])) return;
        Report(file, line, $"there is no text \"{string.Join("\" or \"", keys.Distinct()).ToLowerInvariant()}\"");
    }

    private void Report(IEnumerable<DataFault> faults)
    {
        foreach (var fault in faults) Report(fault.Record.File, fault.Line, $"\"{fault.Record.Id}\" {fault.Text}");
    }

    private void Report(string file, IEnumerable<(JToken At, string Fault)> faults)
    {
        foreach (var (at, fault) in faults) Report(file, AuthoredRecord.LineOf(at), fault);
    }

    private void Report(string file, int line, string fault) => m_faults.Add((file, line, fault));

    private void ReportLayouts(IEnumerable<(string Layout, int Line, string Fault)> faults)
    {
        foreach (var (layout, line, fault) in faults) Report($"layouts/{layout}.xml", line, fault);
    }

    private JObject ReadObject(string file) => JObject.Parse(Read(file));

    private string Read(string file)
    {
        m_place = (file, 1);
        return m_read.TryGetValue(file, out var text) ? text : m_read[file] = File.ReadAllText(Path.Combine(m_assets, file));
    }

    /// <summary>Their paths below the assets, with the same slashes on every system.</summary>
    private IEnumerable<string> Files(string folder, string pattern) => Directory.Exists(Path.Combine(m_assets, folder))
        ? Directory.GetFiles(Path.Combine(m_assets, folder), pattern, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(m_assets, file).Replace('\\', '/')).Order(StringComparer.Ordinal)
        : [];

    /// <summary>
    /// The first group is the field and the second the type. A message in other words doesn't match
    /// and is reported as it is.
    /// </summary>
    [GeneratedRegex("^Could not find member '(.+)' on object of type '(.+)'.*")] private static partial Regex UnknownField();
}
