using System.Text.Json.Nodes;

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
        Documents(Path.Combine(assets, "stories")).Save(Path.Combine(bucket, "plot_points.zip"));
        Packages.Save(Path.Combine(repository, "artifacts", "content", "art"),
            [Path.Combine(assets, "layouts"), Path.Combine(repository, "artifacts", "content", "layouts")], Path.Combine(bucket, "assets", "Android", "asset_bundles"));
        File.Copy(Path.Combine(assets, "settings", "RemoteSettings.json"), Path.Combine(folder, "remote_settings.json"));
    }

    /// <summary>Authors split a content over files as they like; the game reads one document, a list for each kind of definition.</summary>
    private static Archive GameData(string content)
    {
        var document = new JsonObject();
        foreach (string file in Directory.GetFiles(content, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            foreach (var (kind, records) in JsonNode.Parse(File.ReadAllText(file))!.AsObject())
            {
                if (!document.ContainsKey(kind)) document[kind] = new JsonArray();
                foreach (var record in records!.AsArray()) document[kind]!.AsArray().Add(record!.DeepClone());
            }
        var archive = new Archive();
        archive.Add(Path.GetFileName(content) + ".json", document.ToJsonString());
        return archive;
    }

    private static Archive Documents(string folder)
    {
        var archive = new Archive();
        foreach (string file in Directory.GetFiles(folder, "*.json", SearchOption.AllDirectories)) archive.AddFile(Path.GetFileName(file), file);
        return archive;
    }
}
