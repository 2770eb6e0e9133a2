using System.Buffers.Binary;
using System.IO.Compression;
using System.Security.Cryptography;
using Autofac;
using Brannock.Accounts;
using Brannock.App;
using Brannock.Content;
using Brannock.Engine;
using Newtonsoft.Json;

namespace Brannock.Tests.Content;

/// <summary>Whole starts of the game on one device, in front of one content host.</summary>
[Collection("game")]
public sealed class PackageTests : IDisposable
{
    private const string PACKAGES = "dev/assets/Android/asset_bundles";
    private const string NEW_PICTURE = "Sprites/General/brand_new";

    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-packages-").FullName;
    private readonly List<string> _errors = [];
    private GameProgram _game = null!;
    private HeadlessHost? _host;

    private string Served => Path.Combine(_folder, "served");

    public PackageTests()
    {
        var built = Path.GetDirectoryName(ContentFiles.Need("server/remote_settings.json"))!;
        foreach (var file in Directory.GetFiles(built, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(Served, Path.GetRelativePath(built, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    public void Dispose()
    {
        _host?.Loop.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void The_first_start_uses_what_came_with_the_program_and_later_ones_only_ask()
    {
        Start();
        RunToTheTown();
        Assert.DoesNotContain(Requests, r => r.Contains("asset_bundles", StringComparison.Ordinal));
        Assert.NotNull(FindPicture("Sprites/Currencies/soft_currency"));
        Assert.Same(_game.Services.Resolve<IResources>().FindSprite("Sprites/Currencies/soft_currency"), FindPicture("Sprites/Currencies/soft_currency"));

        Start();
        RunToTheTown();
        Assert.Equal([$"GET /{PACKAGES}/lengths", $"GET /{PACKAGES}/asset_bundles"], Requests.Where(r => r.StartsWith("GET /dev", StringComparison.Ordinal)));
        Assert.NotNull(FindPicture("Sprites/Currencies/soft_currency"));
        Assert.Empty(_errors);
    }

    [Fact]
    public void A_new_package_is_announced_with_its_size_and_then_in_use()
    {
        Start();
        RunToTheTown();
        Publish("main_new", 12_500 * 1024);

        Start();
        _host!.RunUntil(() => _host.Loop.Scenes.FindActive("ConfirmButton") is not null);
        Assert.Equal("12.21MB", _host.Find("BottomMessageText").Need<Label>().Text);
        Assert.Null(FindPicture(NEW_PICTURE));
        _host.Tap("ConfirmButton");
        RunToTheTown();

        var picture = FindPicture(NEW_PICTURE)!;
        Assert.Equal(7, picture.Width);
        Assert.Same(picture, _game.Services.Resolve<IResources>().FindSprite(NEW_PICTURE));
        Assert.Empty(_errors);
    }

    [Fact]
    public void What_a_new_version_of_the_program_brings_along_is_not_downloaded()
    {
        Start();
        RunToTheTown();
        Directory.Delete(Path.Combine(_folder, "device", "cache", "asset_bundles", "main_layouts"), recursive: true);

        Start();
        RunToTheTown();
        Assert.DoesNotContain($"GET /{PACKAGES}/main_layouts", Requests);
        Assert.Empty(_errors);
    }

    [Fact]
    public void Without_the_content_host_an_old_list_of_packages_does()
    {
        Start();
        RunToTheTown();
        Start();
        _game.Server.Faults.Plan($"GET /{PACKAGES}/*", [.. Enumerable.Repeat(new Server.Fault { Drop = true }, 10)]);
        RunToTheTown();
        Assert.NotNull(FindPicture("Sprites/Currencies/soft_currency"));
    }

    [Fact]
    public void A_package_that_arrives_damaged_is_fetched_again_on_retry()
    {
        Start();
        RunToTheTown();
        Publish("main_new", 0);
        Start();
        _game.Server.Faults.Plan("GET *main_new", new Server.Fault { Text = "half a pack" });

        _host!.RunUntil(() => _host.Loop.Scenes.FindActive("ConfirmButton") is not null);
        _host.Tap("ConfirmButton");
        _host.RunUntil(() => _host.Loop.Scenes.FindActive("ConfirmButton") is not null);
        Assert.Null(FindPicture(NEW_PICTURE));
        _host.Tap("ConfirmButton");
        RunToTheTown();

        Assert.NotNull(FindPicture(NEW_PICTURE));
    }

    [Fact]
    public void A_package_that_was_damaged_on_the_disk_is_fetched_again_on_retry()
    {
        Start();
        RunToTheTown();
        var layouts = Path.Combine(_folder, "device", "cache", "asset_bundles", "main_layouts");
        File.WriteAllText(Assert.Single(Directory.GetFiles(layouts)), "half a pack");

        Start();
        TapRetry();
        RunToTheTown();

        Assert.NotNull(_game.Services.Resolve<IAssetManager>().GetAsset<ObjectTemplate>($"{AssetService.DYNAMIC_PATH}/screens/loading.prefab"));
    }

    [Fact]
    public void A_host_that_keeps_the_start_waiting_is_asked_anew_on_retry()
    {
        Start();
        RunToTheTown();
        Start();
        _game.Server.Faults.Plan($"GET /{PACKAGES}/lengths", new Server.Fault { Delay = TimeSpan.FromHours(1) });
        TapRetry();
        RunToTheTown();
        Assert.Single(_errors);
    }

    private void TapRetry()
    {
        _host!.RunUntil(() => _host.Loop.Scenes.FindActive("ConfirmButton") is not null);
        Assert.Equal("Retry", _host.Find("ConfirmText").Need<Label>().Text);
        _host.Tap("ConfirmButton");
    }

    private string[] Requests => [.. _game.Server.Requests.Select(r => $"{r.Method} {r.Path}")];

    private Sprite? FindPicture(string name) => _game.Services.Resolve<IAssetManager>().GetAsset<Sprite>($"{AssetService.DYNAMIC_PATH}/{name}.png");

    private void Start()
    {
        _host?.Loop.Dispose();
        Log.Sink = (level, text) =>
        {
            if (level == LogLevel.Error) _errors.Add(text);
        };
        _game = new GameProgram(new GameOptions { DataFolder = Path.Combine(_folder, "device"), ServedFolder = Served, IsHeadless = true });
        _game.Device.Preferences.SetInt(PrivacyPolicyTermsOfServiceScreen.CONSENT_PREFS_KEY, 1);
        _host = new HeadlessHost(_game.Loop);
        _game.Start();
    }

    /// <summary>And on until the server has a save: only a player without one is new.</summary>
    private void RunToTheTown()
    {
        _host!.RunUntil(() => _game.Loop.Scenes.CurrentName == GameProgram.GAME_SCENE, limit: 600);
        _host.Run(1);
    }

    /// <summary>Adds a package with one picture, and blanks up to the size.</summary>
    private void Publish(string name, int size)
    {
        var picture = new byte[24];
        BinaryPrimitives.WriteInt32BigEndian(picture.AsSpan(16), 7);
        var package = Zip(("listing.json", Json(new Dictionary<string, string> { [$"{AssetService.DYNAMIC_PATH}/{NEW_PICTURE}.png".ToLowerInvariant()] = NEW_PICTURE })),
            ($"art/{NEW_PICTURE}.png", picture), ("blanks", new byte[size]));
        var folder = Path.Combine(Served, PACKAGES);
        File.WriteAllBytes(Path.Combine(folder, name), package);
        File.AppendAllText(Path.Combine(folder, "lengths"), $":{name}:{package.Length}");

        var manifest = new AssetPackage(Path.Combine(folder, "asset_bundles")).Manifest!;
        manifest.Packages.Add(name, Convert.ToHexStringLower(SHA256.HashData(package).AsSpan(0, 16)));
        File.WriteAllBytes(Path.Combine(folder, "asset_bundles"), Zip(("listing.json", Json(new object())), ("manifest.json", Json(manifest))));
    }

    private static byte[] Json(object value) => System.Text.Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(value));

    private static byte[] Zip(params (string Name, byte[] Bytes)[] files)
    {
        using var bytes = new MemoryStream();
        using (var zip = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, content) in files)
            {
                using var entry = zip.CreateEntry(name, CompressionLevel.NoCompression).Open();
                entry.Write(content);
            }
        return bytes.ToArray();
    }
}
