/*
 * Lays out the folder of the content host from the authored assets and from the art and layouts
 * already made under artifacts/content. Save goes through the kinds of content in turn. Game data
 * is merged by DocumentOf into one document for each content, while texts and handwritten stories
 * go in file by file through Documents. ScenesOf adds the scenes composed from scripts, checked
 * against the names that NamesFor collects from art, texts, layouts and rewards. Mistakes in the
 * authored files end the build with an exception that names the file.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Brannock.Atelier.Packing.Stories;

namespace Brannock.Atelier.Packing;

/// <summary>What the content host serves: data, texts, stories and packages of art, each an archive.</summary>
internal static class ServerContent
{
    /// <summary>The part of the host from which players of this version download.</summary>
    private const string Bucket = "dev";

    public static void Save(string repository, string folder)
    {
        string assets = Path.Combine(repository, "assets"), bucket = Path.Combine(folder, Bucket);
        foreach (string content in Directory.GetDirectories(Path.Combine(assets, "data")))
            GameData(content).Save(Path.Combine(bucket, "game_data", Path.GetFileName(content) + ".zip"));
        Documents(Path.Combine(assets, "texts")).Save(Path.Combine(bucket, "localization.zip"));
        // Both must have been made before this runs: listing a folder that isn't there throws.
        string made = Path.Combine(repository, "artifacts", "content"), art = Path.Combine(made, "art");
        ScenesOf(assets, art).Save(Path.Combine(bucket, "plot_points.zip"));
        Packages.Save(art, [Path.Combine(assets, "layouts"), Path.Combine(made, "layouts")], Path.Combine(bucket, "assets", "Android", "asset_bundles"));
        // File.Copy doesn't overwrite, so the target must not hold this file from an earlier run.
        // The folder itself exists by now, because saving the archives above created it.
        File.Copy(Path.Combine(assets, "settings", "RemoteSettings.json"), Path.Combine(folder, "remote_settings.json"));
        string letters = Directory.CreateDirectory(Path.Combine(folder, "letters")).FullName;
        string logo = Path.Combine(art, "Sprites", "General", "logo.png");
        if (File.Exists(logo)) File.Copy(logo, Path.Combine(letters, "welcome.png"));
    }

    private static Archive GameData(string content)
    {
        var archive = new Archive();
        archive.Add(Path.GetFileName(content) + ".json", DocumentOf(content).ToJsonString());
        return archive;
    }

    /// <summary>Authors split a content over files as they like; the game reads one document, a list for each kind of definition.</summary>
    private static JsonObject DocumentOf(string content)
    {
        var document = new JsonObject();
        // Sorted, so that the records of a kind come in the same order on every machine, and the
        // archive keeps its bytes.
        foreach (string file in Directory.GetFiles(content, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            foreach (var (kind, records) in JsonNode.Parse(File.ReadAllText(file)) as JsonObject ?? throw Authored.Fault(file, "", "its lists must stand in { }"))
            {
                if (records is not JsonArray) throw Authored.Fault(file, $"\"{kind}\"", $"{kind} must be a list, in [ ]");
                if (!document.ContainsKey(kind)) document[kind] = new JsonArray();
                // A JSON node can have only one parent, so a record must be cloned before it joins
                // another list.
                foreach (var record in records.AsArray()) document[kind]!.AsArray().Add(record?.DeepClone());
            }
        // Only after the merge, when the cards from all files are there. The prices lie one folder
        // above, beside the contents, and so are not read as definitions themselves.
        CardPrices.FillIn(document, Path.GetDirectoryName(content)!);
        return document;
    }

    /// <summary>A file for each scene, from the scripts and as written by hand, and one that says which pictures of whom there are.</summary>
    internal static Archive ScenesOf(string assets, string art)
    {
        // Handwritten scenes go in first, so a script that repeats one of their ids is the one
        // reported, with the line of its heading.
        var archive = Documents(Path.Combine(assets, "stories"));
        var texts = JsonNode.Parse(File.ReadAllText(Path.Combine(assets, "texts", "English.json")))!.AsObject();
        var sprites = Directory.GetFiles(art, "*.json").SelectMany(ActorsIn).ToDictionary();
        // An actor without a text for its name gives null, and the bubble then shows the name as
        // the script has it.
        var scenes = new StoryScenes(sprites, actor => (string?)texts[$"currency.character_card_{actor}.name"], NamesFor(assets, art, texts).Contains);
        foreach (string script in Directory.GetFiles(Path.Combine(assets, "stories"), "*.md"))
            foreach (var scene in StoryScript.Read(script))
                if (!archive.TryAdd(scene.Id + ".json", scenes.Compose(scene).ToJsonString())) throw Row.Fault(scene.Place, $"there is a scene `{scene.Id}` already");
        // PlotPoints/Actors/tilly/e3/tilly.e3.happy splits into actor tilly at 2, costume e3 at 3
        // and, after the last dot of part 4, the face happy. The result is
        // {"tilly":{"e3":["happy"]}}. ActorsIn lets only names with four slashes through, so these
        // indexes exist.
        var approved = sprites.Keys.Order(StringComparer.Ordinal).Select(s => s.Split('/')).GroupBy(s => s[2]).ToDictionary(actor => actor.Key,
            actor => actor.GroupBy(s => s[3]).ToDictionary(costume => costume.Key, costume => costume.Select(s => s[4].Split('.')[^1]).ToArray()));
        archive.Add("approved_actors.json", JsonSerializer.Serialize(approved));
        return archive;
    }

    /// <summary>What a scene can name: pictures and layouts by their paths, texts by their keys, rewards by their ids.</summary>
    private static HashSet<string> NamesFor(string assets, string art, JsonObject texts)
    {
        string layouts = Path.Combine(assets, "layouts");
        // Compared with case. Rewards come from the merged documents of all contents, so a scene
        // may name a reward from any of them.
        return
        [
            .. texts.Select(text => text.Key),
            .. Directory.GetFiles(art, "*.json").SelectMany(index => JsonNode.Parse(File.ReadAllText(index))!.AsObject().Select(sprite => sprite.Key)),
            .. Packages.Named(art, Directory.GetFiles(art, "*.png", SearchOption.AllDirectories)).Select(picture => picture.Name),
            // a background has a folder of its own
            .. Directory.GetDirectories(layouts, "*", SearchOption.AllDirectories).Select(folder => Path.GetRelativePath(layouts, folder).Replace('\\', '/')),
            .. Directory.GetDirectories(Path.Combine(assets, "data")).SelectMany(content => DocumentOf(content)["IRewardData"]?.AsArray() ?? [])
                .Select(reward => (string?)reward?["_id"] ?? ""),
        ];
    }

    /// <summary>With the height over the feet.</summary>
    private static KeyValuePair<string, double>[] ActorsIn(string index)
    {
        using var sprites = JsonDocument.Parse(File.ReadAllText(index));
        // Dividing by detail brings sprites drawn at different resolutions to one unit: 400 at
        // detail 2 gives 200. Staging multiplies this by the scale of people to put a bubble over
        // the head.
        return [.. sprites.RootElement.EnumerateObject().Where(s => s.Name.StartsWith("PlotPoints/Actors/") && s.Name.Count(c => c == '/') == 4)
            .Select(s => KeyValuePair.Create(s.Name, s.Value.GetProperty("ay").GetDouble() / s.Value.GetProperty("detail").GetDouble()))];
    }

    private static Archive Documents(string folder)
    {
        var archive = new Archive();
        // Folders are dropped and only the file name stays, so names must be unique in the whole
        // tree.
        foreach (string file in Directory.GetFiles(folder, "*.json", SearchOption.AllDirectories))
            if (!archive.TryAddFile(Path.GetFileName(file), file)) throw Authored.Fault(file, "", "another file has the same name");
        return archive;
    }
}
