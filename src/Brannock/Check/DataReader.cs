/*
 * Turns the files of settings, data and stories into records, and gathers every slip on the way in
 * one list instead of stopping at the first. Read leaves its results in the Assets: Everything,
 * then Contents with the main game in front, then Scenes. ReadRecords takes a file apart into
 * definitions, and ReadFields lets Json.NET fill each one and turns its errors into faults.
 */
using System.Text.RegularExpressions;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Brannock.Startup;
using Brannock.Ui;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skelmir.SDK;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Check;

/// <summary>Reads definitions and settings. What the game passes over, such as a field that it doesn't know, is a slip too.</summary>
internal sealed partial class DataReader
{
    /// <summary>Their files are called like them.</summary>
    private static readonly Type[] s_settings =
    [
        typeof(AnalyticsSettings), typeof(AssetBundleSettings), typeof(LoadingSettings), typeof(SkelmirSDKSettings),
        typeof(UIScreenDatabase), typeof(WebPages),
    ];

    private readonly List<Fault> m_faults = [];

    public static IEnumerable<Fault> Read(Assets assets)
    {
        var (reader, main) = (new DataReader(), ContentIdentity.MAIN_GAME_CONTENT_ID);
        // The objects themselves are dropped; only the faults from reading them matter.
        foreach (var type in s_settings)
            if ($"settings/{type.Name}.json" is var file) reader.ReadFields(type, assets.ReadObject(file), file, new());
        // Each folder is a content
        var data = assets.Files("data").Where(static file => file.Count('/') > 1)
            .SelectMany(file => reader.ReadRecords(file, assets, JsonLoader.Kinds)).ToList();
        // Of three with the same id in a folder, the second and the third are reported, both
        // pointing to the first. The same id in two folders is not compared here.
        foreach (var same in data.GroupBy(static record => (record.Folder, record.Id)))
            foreach (var second in same.Skip(1))
                reader.m_faults.Add(new(second, $"is defined in {same.First().File}({same.First().Line}) already"));

        // Scenes get records with nothing but an id, so that their names are looked up like any
        // others. They have no file, so Folder can't be asked of them; they are only reached by
        // name, through the others of a content.
        var scenes = new AuthoredContent([.. SceneRules.FindPlaces(assets).Keys
            .Select(static scene => new AuthoredRecord("", new() { ["_id"] = scene }, new PlotPointSequenceData(scene)))]);
        assets.Everything = new(data, scenes);
        var folders = data.Select(static record => record.Folder).ToHashSet();
        // A definition goes to the content that it is for only if that content has a folder with
        // definitions. Otherwise it stays with the folder in which it stands.
        var contents = data.ToLookup(record => folders.Contains(record.ContentId) ? record.ContentId : record.Folder);
        // Names are looked up in one direction: an event finds the main game's definitions and the
        // scenes, but the main game does not find an event's.
        var mainGame = new AuthoredContent([.. contents[main]], scenes);
        // The main game must come first: CardRules takes Contents[0] for it.
        assets.Contents =
            [mainGame, .. contents.Where(content => content.Key != main).Select(content => new AuthoredContent([.. content], mainGame))];
        // Needs Everything, which is set above. The spread reads the stories here and now, so
        // their faults are in the list before it is returned.
        assets.Scenes = [.. assets.Files("stories").Select(file =>
            new AuthoredContent([.. reader.ReadRecords(file, assets, PlotPointDocument.kinds)], assets.Everything))];
        return reader.m_faults;
    }

    /// <param name="kinds">By the names of their lists.</param>
    private IEnumerable<AuthoredRecord> ReadRecords(string file, Assets assets, IReadOnlyDictionary<string, Type> kinds)
    {
        var document = JToken.Parse(assets.Read(file));
        if (document is not JObject) m_faults.Add(new(file, 1, "its lists must stand in { }"));
        foreach (var list in (document as JObject ?? []).Properties())
        {
            // The items are read all the same. With kind left null, they are not reported a second
            // time for belonging elsewhere.
            if (!kinds.TryGetValue(list.Name, out var kind))
                m_faults.Add(new(file, list, $"there are no definitions of the kind {list.Name}"));
            if (list.Value is not JArray) m_faults.Add(new(file, list, $"{list.Name} must be a list, in [ ]"));
            foreach (var item in list.Value as JArray ?? [])
            {
                if (item is not JObject source)
                {
                    m_faults.Add(new(file, item, $"{item} is no definition, in {{ }}"));
                    continue;
                }
                // Both must be texts that aren't empty, so a number as _id counts as missing. Only
                // the first that is missing is named, and the definition is then not deserialized.
                var missing = Array.Find(["$type", "_id"], field => (source[field] as JValue)?.Value is not string { Length: > 0 });
                var record = new AuthoredRecord(file, source,
                    missing is null ? (IStaticData?)ReadFields(typeof(IStaticData), source, file, StoredJson.ReadSettings()) : null);
                if (missing is not null) m_faults.Add(new(record, $"has no {missing}"));
                else if (record.Data is not null && kind?.IsInstanceOfType(record.Data) == false)
                    m_faults.Add(new(record, $"is a {record.Data.GetType().Name}, which does not belong to {kind.Name}"));
                // Also without data, so that Read still sees the id when it looks for duplicates.
                yield return record;
            }
        }
    }

    /// <summary>A wrong field does not keep the others from being read.</summary>
    private object? ReadFields(Type type, JObject source, string file, JsonSerializerSettings settings)
    {
        // Json.NET passes over unknown fields by default; this turns them into errors, which go to
        // the handler below.
        settings.MissingMemberHandling = MissingMemberHandling.Error;
        settings.Error = (_, slip) =>
        {
            var line = slip.ErrorContext.Error switch
            {
                JsonSerializationException { LineNumber: > 0 } error => error.LineNumber,
                JsonReaderException { LineNumber: > 0 } error => error.LineNumber,
                _ => Fault.LineOf(source),
            };
            // What follows " Path '" is cut off, as the fault has its own file and line. "Could
            // not find member 'a' on object of type 'B'." becomes: B has no field "a". Other
            // messages stay as they are.
            var message = slip.ErrorContext.Error.GetBaseException().Message.Split(" Path '")[0];
            m_faults.Add(new(file, line, UnknownField().Replace(message, "$2 has no field \"$1\"")));
            // Without this, Json.NET would throw, and the fields after the wrong one would not be
            // read.
            slip.ErrorContext.Handled = true;
        };
        return Newtonsoft.Json.JsonSerializer.Create(settings).Deserialize(source.CreateReader(), type);
    }

    [GeneratedRegex("^Could not find member '(.+)' on object of type '(.+)'.*")] private static partial Regex UnknownField();
}
