/*
 * Checks authored JSON and collects faults as text instead of stopping at the first. Each folder
 * under data is one content and is loaded through the game's loader into a registry of its own;
 * texts, stories and settings are only parsed strictly. Try turns a file's exception into one
 * entry, so the remaining files are still read. Listing folders happens outside Try, so a missing
 * folder throws to the caller.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Content;

/// <summary>Reads all that is authored with the game's own loader and says what is wrong with which file.</summary>
public static class ContentCheck
{
    /// <summary>
    /// By default the parser lets a repeated property replace the earlier one silently; this
    /// setting makes it an error.
    /// </summary>
    private static readonly JsonLoadSettings s_strict = new() { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error };

    public static IReadOnlyList<string> Run() => Run(ContentFiles.Roots[0]);

    public static IReadOnlyList<string> Run(string assets)
    {
        var errors = new List<string>();
        foreach (var content in Directory.GetDirectories(Path.Combine(assets, "data"))) CheckContent(content);
        foreach (var folder in (string[])["texts", "stories", "settings"])
            foreach (var file in Files(Path.Combine(assets, folder))) Try(file, () => ReadStrictly(file));
        return errors;

        void CheckContent(string folder)
        {
            var pools = new EventPools();
            pools.AddEventToPool(static () => new StaticDataAddedEvent());
            // Registry and id table are new for each content, so two contents may use the same id,
            // but one content may not use it twice.
            var (registry, authors) = (new StaticDataManager(new EventManager(pools)), new Dictionary<string, string>());
            foreach (var file in Files(folder))
                Try(file, () =>
                {
                    // Strict reading comes first; if it throws, the loader and the checks below
                    // are skipped for this file.
                    ReadStrictly(file);
                    var text = File.ReadAllText(file);
                    new JsonLoader().Load(registry, text);
                    var document = JsonLoader.Parse(text);
                    foreach (var kind in document.Keys.Except(JsonLoader.Kinds)) Report(file, $"there are no definitions of the kind {kind}");
                    // TryAdd keeps the first file as the id's owner. With "x" in a.json and
                    // b.json, the fault is reported for b.json.
                    foreach (var id in document.Values.SelectMany(static records => records).Select(static record => record.id))
                        if (!authors.TryAdd(id, file)) Report(file, $"the id \"{id}\" is taken in {Path.GetRelativePath(assets, authors[id])}");
                });
        }

        void Try(string file, Action read)
        {
            try
            {
                read();
            }
            catch (Exception error)
            {
                Report(file, error.GetBaseException().Message);
            }
        }

        void Report(string file, string fault) => errors.Add($"{Path.GetRelativePath(assets, file)}: {fault}");
    }

    /// <summary>
    /// Ordinal order makes the report, and which file counts as an id's first owner, independent of
    /// the file system.
    /// </summary>
    private static IEnumerable<string> Files(string folder) => Directory.GetFiles(folder, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal);

    private static void ReadStrictly(string file)
    {
        using var reader = new JsonTextReader(new StreamReader(file));
        JToken.Load(reader, s_strict);
        // Load stops after the first JSON value, so reading on is what exposes a second one.
        // Trailing comments are allowed.
        while (reader.Read())
            if (reader.TokenType != JsonToken.Comment) throw new JsonReaderException("there is more after the end of the document");
    }
}
