/*
 * Tests the archives that ServerContent.Save makes from authored assets and built artifacts. The
 * constructor writes a tiny project into a temporary folder; a test may add files to it, calls
 * Pack to save into a subfolder, and looks into the archives with Read. The packages are zip
 * archives too, though their names have no extension. The expectations cover merged game data,
 * filled-in prices, listed paths, and bytes that stay the same from run to run.
 */
using System.IO.Compression;
using System.Text.Json.Nodes;
using Brannock.Atelier.Packing;

namespace Brannock.Atelier.Tests;

public sealed class PackingTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-packing-").FullName;

    public PackingTests()
    {
        // Written before a.json yet holding the entry that is expected second, so the order of
        // writing can't be what sorts them.
        Write("assets/data/main_game/businesses/b.json", """{ "ITagData": [{ "_id": "second" }], "IGoalData": [] }""");
        Write("assets/data/main_game/a.json", """{ "ITagData": [{ "_id": "first" }] }""");
        Write("assets/texts/English.json", "{}");
        Write("assets/stories/prologue.json", "{}");
        Write("assets/settings/RemoteSettings.json", "{}");
        Write("assets/layouts/Prefabs/CardView.xml", "<Node/>");
        Write("artifacts/content/layouts/Generators/ferry.xml", "<Node/>");
        Write("artifacts/content/art/kit.json", """{ "Sprites/UI/Icons/Star": { "page": 0 } }""");
        Write("artifacts/content/art/kit_0.png", "page");
        Write("artifacts/content/art/rigs.json", "{}");
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_content_authored_in_several_files_is_served_as_one_document()
    {
        Pack("served");
        var document = JsonNode.Parse(Read("served/dev/game_data/main_game.zip", "main_game.json"))!;
        // Lists of the same type are joined across folders, with a.json ahead of
        // businesses/b.json.
        Assert.Equal(["first", "second"], document["ITagData"]!.AsArray().Select(t => (string)t!["_id"]!));
    }

    [Fact]
    public void Cards_without_prices_of_their_own_get_those_of_all_cards()
    {
        // Each list holds one amount per level: the first level takes 2 cards and 10 pearls, the
        // second 4 and 20.
        Write("assets/data/card_prices.json", """{ "card": [2, 4], "pearls": [10, 20] }""");
        Write("assets/data/main_game/cards.json", """{ "IUpgradeableCurrencyData": [{ "_id": "hat" }, { "_id": "gift", "_upgradeLevelDatas": [] }] }""");
        Pack("served");
        var cards = JsonNode.Parse(Read("served/dev/game_data/main_game.zip", "main_game.json"))!["IUpgradeableCurrencyData"]!;
        // The key "card" turns into the card's own id, here hat, while pearls keeps its name.
        Assert.Equal(["hat 2 pearls 10", "hat 4 pearls 20"], cards[0]!["_upgradeLevelDatas"]!.AsArray()
            .Select(level => string.Join(' ', level!["_upgradeRequirements"]!.AsArray().Select(r => $"{r!["_requirementId"]} {r["_requiredAmount"]}"))));
        // An empty list counts as prices of its own and must not be filled.
        Assert.Empty(cards[1]!["_upgradeLevelDatas"]!.AsArray());
    }

    [Fact]
    public void Packages_list_the_paths_that_the_game_asks_for()
    {
        Pack("served");
        const string packages = "served/dev/assets/Android/asset_bundles/";
        // The keys are in lower case, with a folder in front and an extension behind; the values
        // keep the path as it was written.
        Assert.Equal("Sprites/UI/Icons/Star", (string)JsonNode.Parse(Read(packages + "main_kit", "listing.json"))!["assets/assets/dynamic/sprites/ui/icons/star.png"]!);
        var layouts = JsonNode.Parse(Read(packages + "main_layouts", "listing.json"))!;
        Assert.Equal("Prefabs/CardView", (string)layouts["assets/assets/dynamic/prefabs/cardview.prefab"]!);
        // This layout comes from the artifacts and the one above from the assets, yet both belong
        // in one package.
        Assert.Equal("Generators/ferry", (string)layouts["assets/assets/dynamic/generators/ferry.prefab"]!);
        // The pictures package is listed although this project has no large picture.
        Assert.Equal(["main_kit", "main_layouts", "main_pictures"], JsonNode.Parse(Read(packages + "asset_bundles", "manifest.json"))!["Packages"]!.AsObject().Select(p => p.Key));
    }

    /// <summary>Players download whatever has other bytes than before.</summary>
    [Fact]
    public void The_same_files_always_give_the_same_archives()
    {
        Pack("served");
        // Moves the time of each file by a day, so a file time that got into an archive would show
        // as a difference in its bytes.
        foreach (var file in Directory.GetFiles(_folder, "*", SearchOption.AllDirectories)) File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddDays(1));
        Pack("again");
        var files = Directory.GetFiles(Path.Combine(_folder, "served"), "*", SearchOption.AllDirectories);
        Assert.All(files, f => Assert.Equal(File.ReadAllBytes(f), File.ReadAllBytes(f.Replace("served", "again"))));
    }

    private void Pack(string folder) => ServerContent.Save(_folder, Path.Combine(_folder, folder));

    private void Write(string path, string text)
    {
        var file = Path.Combine(_folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    private string Read(string archive, string name)
    {
        using var zip = ZipFile.OpenRead(Path.Combine(_folder, archive));
        using var reader = new StreamReader(zip.GetEntry(name)!.Open());
        return reader.ReadToEnd();
    }
}
