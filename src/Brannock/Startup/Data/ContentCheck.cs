using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Startup;

/// <summary>Reads all that is authored with the game's own loader and says what is wrong with which file.</summary>
public sealed class ContentCheck
{
    private static readonly JsonLoadSettings s_strict = new() { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error };
    // These name scenes of the stories, which lie elsewhere
    private static readonly string[] s_foreign = ["_plotPointSequenceId", "_activationConditionId"];

    private readonly string m_assets;
    private readonly List<string> m_errors = [];
    private readonly List<(string File, IStaticData Record)> m_records = [];

    private ContentCheck(string assets) => m_assets = assets;

    public static IReadOnlyList<string> Run() => Run(ContentFiles.Roots[0]);

    public static IReadOnlyList<string> Run(string assets)
    {
        var check = new ContentCheck(assets);
        foreach (var content in Directory.GetDirectories(Path.Combine(assets, "data"))) check.ReadContent(content);
        check.FollowReferences();
        foreach (var (file, fault) in EventDataRules.FindFaults(check.m_records)) check.Report(file, fault);
        foreach (var (file, fault) in StoreDataRules.FindFaults(check.m_records)) check.Report(file, fault);
        foreach (var folder in (string[])["texts", "stories", "settings"])
            foreach (var file in Files(Path.Combine(assets, folder))) check.Try(file, static _ => { });
        return check.m_errors;
    }

    private void ReadContent(string folder)
    {
        var pools = new EventPools();
        pools.AddEventToPool(static () => new StaticDataAddedEvent());
        var (registry, authors) = (new StaticDataManager(new EventManager(pools)), new Dictionary<string, string>());
        foreach (var file in Files(folder))
            Try(file, text =>
            {
                new JsonLoader().Load(registry, text);
                var document = JsonLoader.Parse(text);
                foreach (var kind in document.Keys.Except(JsonLoader.Kinds)) Report(file, $"there are no definitions of the kind {kind}");
                foreach (var record in document.Values.SelectMany(static records => records))
                {
                    m_records.Add((file, record));
                    if (!authors.TryAdd(record.id, file))
                        Report(file, $"the id \"{record.id}\" is taken in {Path.GetRelativePath(m_assets, authors[record.id])}");
                }
            });
    }

    /// <summary>Whatever a field of the name "...Id" holds must be defined somewhere.</summary>
    private void FollowReferences()
    {
        var known = m_records.Select(static r => r.Record.id).ToHashSet();
        foreach (var (file, record) in m_records)
            foreach (var field in JObject.Parse(StoredJson.Write(record)).Descendants().OfType<JProperty>().Where(IsReference))
                foreach (var id in field.Value.Type == JTokenType.Array ? field.Value.Values<string>() : [field.Value.Value<string>()])
                    if (!string.IsNullOrEmpty(id) && !known.Contains(id))
                        Report(file, $"\"{record.id}\" refers to \"{id}\" in {field.Name}, which is nowhere");
    }

    private static bool IsReference(JProperty field) =>
        field.Value.Type is JTokenType.String or JTokenType.Array && field.Name != "_id" && !s_foreign.Contains(field.Name)
        && (field.Name.EndsWith("Id", StringComparison.Ordinal) || field.Name.EndsWith("Ids", StringComparison.Ordinal));

    private void Try(string file, Action<string> read)
    {
        try
        {
            var text = File.ReadAllText(file);
            ReadStrictly(text);
            read(text);
        }
        catch (Exception error)
        {
            Report(file, error.GetBaseException().Message);
        }
    }

    private void Report(string file, string fault) => m_errors.Add($"{Path.GetRelativePath(m_assets, file)}: {fault}");

    private static IEnumerable<string> Files(string folder) =>
        Directory.Exists(folder) ? Directory.GetFiles(folder, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal) : [];

    private static void ReadStrictly(string text)
    {
        using var reader = new JsonTextReader(new StringReader(text));
        JToken.Load(reader, s_strict);
        while (reader.Read())
            if (reader.TokenType != JsonToken.Comment) throw new JsonReaderException("there is more after the end of the document");
    }
}
