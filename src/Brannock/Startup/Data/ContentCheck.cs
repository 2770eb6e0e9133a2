using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using Brannock.Files;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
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
        REMOTE_SETTINGS = "settings/RemoteSettings.json";
    private static readonly Lazy<MadeContent> s_made = new(static () => new());

    private readonly string m_assets;
    private readonly List<(string File, int Line, string Fault)> m_faults = [];
    private readonly HashSet<string> m_missingTexts = [];
    private TextRules m_texts = null!;

    private ContentCheck(string assets) => m_assets = assets;

    public static IReadOnlyList<string> Run() => Run(ContentFiles.Roots[0]);

    public static IReadOnlyList<string> Run(string assets)
    {
        var check = new ContentCheck(assets);
        check.FindSlips();
        // What such a file defines is unknown, so nothing can be said about the others
        if (check.m_faults.Count == 0) check.ReadAll();
        return [.. check.m_faults.Distinct().Order().Select(static f => $"{f.File}({f.Line}): {f.Fault}")];
    }

    private void FindSlips()
    {
        foreach (var file in Files("", "*.json"))
            if (JsonSlip.Find(Read(file)) is var (line, slip)) Report(file, line, slip);
    }

    private void ReadAll()
    {
        m_texts = new(JObject.Parse(Read(ENGLISH)));
        AuthoredRecord[] data = [.. Directory.GetDirectories(Path.Combine(m_assets, "data")).SelectMany(ReadContent)];
        string[] sceneFiles = [.. Files("stories", "*.json")];
        AuthoredRecord[][] scenes = [.. sceneFiles.Select(ReadScene)];
        var sceneIds = sceneFiles.Select(static file => Path.GetFileNameWithoutExtension(file)).Concat(s_made.Value.Scenes).ToHashSet();
        Report(ReferenceRules.FindFaults(data, data, sceneIds));
        foreach (var scene in scenes) Report(ReferenceRules.FindFaults(scene, [.. data, .. scene], sceneIds));
        // What a wrong name stands for would seem to be missing or unused
        if (m_faults.Count == 0)
        {
            Report(FieldRules.FindMissing(data));
            Report(ReferenceRules.FindMislaid(data));
            foreach (var scene in scenes) Report([.. ReferenceRules.FindMislaid(scene), .. FieldRules.FindSilentBubbles(scene)]);
            foreach (var scene in ReferenceRules.FindUnplayed(data, sceneIds)) ReportUnplayed(scene);
        }

        Report(NumberRules.FindFaults(data));
        var prices = JObject.Parse(Read(CARD_PRICES));
        Report(CARD_PRICES, CardPriceRules.FindFaults(prices, data));
        Report(CardPriceRules.FindBonusFaults(prices, data));
        Report(CardPriceRules.FindLevelFaults(prices, data));
        Report(ChapterRules.FindFaults(data));
        foreach (var map in Files("maps", "*.json")) Report(map, MapRules.FindFaults(JObject.Parse(Read(map)), s_made.Value));
        Report(HarbourRules.FindFaults(data, Read));
        Report(EventDataRules.FindFaults(data));
        Report(MixUpRules.FindFaults(data));
        Report(StoreDataRules.FindFaults(data));
        foreach (var record in data.Concat(scenes.SelectMany(static scene => scene)))
        {
            DataFault[] undrawn = [.. s_made.Value.FindFaults(record)];
            Report(undrawn);
            // Some texts are called after the picture
            if (undrawn.Length == 0)
                foreach (var keys in DefinitionTexts.Of(record.Data)) Need(record.File, record.Line, keys);
        }
        CheckTexts();
        CheckSettings(data);
    }

    private AuthoredRecord[] ReadContent(string folder)
    {
        AuthoredRecord[] records = [.. Files(folder, "*.json").SelectMany(file => ReadRecords(file, JsonLoader.Kinds))];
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
            if (!kinds.TryGetValue(list.Name, out var kind))
                Report(file, AuthoredRecord.LineOf(list), $"there are no definitions of the kind {list.Name}");
            if (list.Value is not JArray) Report(file, AuthoredRecord.LineOf(list), $"{list.Name} must be a list, in [ ]");
            foreach (var source in list.Value.OfType<JObject>())
            {
                var record = new AuthoredRecord(file, source, null);
                record = record with { Data = ReadData(record) };
                if (record.Data is not null && kind?.IsInstanceOfType(record.Data) == false)
                    Report([new(record, $"is a {record.Data.GetType().Name}, which does not belong to {kind.Name}")]);
                yield return record;
            }
        }
    }

    /// <summary>A wrong field does not keep the others from being read.</summary>
    private IStaticData? ReadData(AuthoredRecord record)
    {
        if (Array.Find(["$type", "_id"], field => record.Source[field] is null) is { } missing)
        {
            Report([new(record, $"has no {missing}")]);
            return null;
        }
        var settings = StoredJson.ReadSettings();
        settings.MissingMemberHandling = MissingMemberHandling.Error;
        settings.Error = (_, slip) =>
        {
            var line = slip.ErrorContext.Error switch
            {
                JsonSerializationException { LineNumber: > 0 } error => error.LineNumber,
                JsonReaderException { LineNumber: > 0 } error => error.LineNumber,
                _ => record.Line,
            };
            var message = slip.ErrorContext.Error.GetBaseException().Message.Split(" Path '")[0];
            Report(record.File, line, UnknownField().Replace(message, "$2 has no field \"$1\""));
            slip.ErrorContext.Handled = true;
        };
        return Newtonsoft.Json.JsonSerializer.Create(settings).Deserialize<IStaticData>(record.Source.CreateReader());
    }

    private void ReportUnplayed(string scene)
    {
        var places = from file in Files("stories", "*.*")
            from line in Read(file).Split('\n').Index()
            where line.Item.StartsWith($"### `{scene}`", StringComparison.Ordinal) || Path.GetFileName(file) == scene + ".json"
            select (file, line.Index + 1);
        foreach (var (file, line) in places.Take(1)) Report(file, line, $"nothing plays the scene \"{scene}\"");
    }

    private void CheckTexts()
    {
        foreach (var file in Files("texts", "*.json"))
            foreach (var text in JObject.Parse(Read(file)).Properties())
                if (m_texts.FindFault(text) is { } fault) Report(file, AuthoredRecord.LineOf(text), fault);
        foreach (var (path, line, name, value) in LayoutTexts.FindValues(ReadLayouts()))
            if (name == "key" && value.Length > 0 || m_texts.IsLost(value)) Need($"layouts/{path}.xml", line, value);
        foreach (var key in CodeStrings.All.Where(m_texts.IsLost)) Need(ENGLISH, m_texts.LineFor(key), key);
    }

    private void CheckSettings(IEnumerable<AuthoredRecord> data)
    {
        var ids = data.Select(static r => r.Id).ToHashSet();
        Report(REMOTE_SETTINGS, SettingRules.FindRemoteFaults(JObject.Parse(Read(REMOTE_SETTINGS)), ids));
        foreach (var file in (string[])["settings/LoadingSettings.json", "settings/UIScreenDatabase.json"])
            Report(file, SettingRules.FindUnknown(JObject.Parse(Read(file)), HasLayout));

        bool HasLayout(string path) => File.Exists(Path.Combine(m_assets, "layouts", path + ".xml"));
    }

    private Dictionary<string, XElement> ReadLayouts()
    {
        var layouts = new Dictionary<string, XElement>();
        foreach (var file in Files("layouts", "*.xml"))
            try
            {
                layouts.Add(file["layouts/".Length..^".xml".Length], XDocument.Parse(Read(file), LoadOptions.SetLineInfo).Root!);
            }
            catch (XmlException slip)
            {
                Report(file, slip.LineNumber, slip.Message);
            }
        return layouts;
    }

    /// <summary>One of these keys must have a text. A missing one is reported once.</summary>
    private void Need(string file, int line, params string[] keys)
    {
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

    private string Read(string file) => File.ReadAllText(Path.Combine(m_assets, file));

    /// <summary>Their paths below the assets, with the same slashes on every system.</summary>
    private IEnumerable<string> Files(string folder, string pattern) => Directory.Exists(Path.Combine(m_assets, folder))
        ? Directory.GetFiles(Path.Combine(m_assets, folder), pattern, SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(m_assets, file).Replace('\\', '/')).Order(StringComparer.Ordinal)
        : [];

    [GeneratedRegex("^Could not find member '(.+)' on object of type '(.+)'.*")] private static partial Regex UnknownField();
}
