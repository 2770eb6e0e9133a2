/*
 * Starts the game again and again on one simulated device and checks which asset packages it takes
 * from the program, from its cache or from the content host. A GameHouse keeps the device's data
 * between starts, while a ServedContent folder plays the host and can be changed by Publish. A
 * test usually starts once to fill the cache, changes the cache, the host or the host's answers,
 * then starts again and looks at requests, popups and pictures. Errors that a test provokes are
 * announced with ExpectError beforehand.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;
using Autofac;
using Brannock.App;
using Brannock.Content;
using Brannock.Engine;
using Brannock.Tests.App;
using Newtonsoft.Json;

namespace Brannock.Tests.Content;

/// <summary>Whole starts of the game on one device, in front of one content host.</summary>
public sealed class PackageTests : IDisposable
{
    private const string PACKAGES = "dev/assets/Android/asset_bundles";
    private const string NEW_PICTURE = "Sprites/General/brand_new";

    private readonly ServedContent _served = new();
    private readonly GameHouse _house;

    public PackageTests() => _house = new GameHouse { ServedFolder = _served.Folder };

    public void Dispose()
    {
        // The house goes first, because it serves from the folder that is deleted next.
        _house.Dispose();
        _served.Dispose();
    }

    [Fact]
    public void The_first_start_uses_what_came_with_the_program_and_later_ones_only_ask()
    {
        Start();
        RunToTheTown();
        Assert.DoesNotContain(_house.Requests, r => r.Contains("asset_bundles", StringComparison.Ordinal));
        Assert.NotNull(FindPicture("Sprites/Currencies/soft_currency"));
        Assert.Same(_house.Game.Services.Resolve<IResources>().FindSprite("Sprites/Currencies/soft_currency"), FindPicture("Sprites/Currencies/soft_currency"));

        Start();
        RunToTheTown();
        // Exactly these two requests, in this order: the lengths and the list of packages are
        // asked for, but no package, since the cache already has them.
        Assert.Equal([$"GET /{PACKAGES}/lengths", $"GET /{PACKAGES}/asset_bundles"], _house.Requests.Where(r => r.StartsWith("GET /dev", StringComparison.Ordinal)));
        Assert.NotNull(FindPicture("Sprites/Currencies/soft_currency"));
        Assert.Empty(_house.Errors);
    }

    [Fact]
    public void A_reload_fetches_a_missing_package_and_leaves_the_town_its_art_until_it_is_covered()
    {
        Start();
        RunToTheTown();
        // Whichever package comes first will do, as the test checks below that none is missing.
        Directory.Delete(Directory.GetDirectories(Path.Combine(_house.DataFolder, "cache", "asset_bundles"))[0], recursive: true);

        // Asked twice in a row on purpose: the second call must not disturb the reload that the
        // first began.
        _house.Get<IRunningContent>().Reload();
        _house.Get<IRunningContent>().Reload();
        // Stops at whichever comes first, the loading scene or the loss of the picture. If the art
        // went before the scene covered the town, the next assert would find the wrong scene.
        _house.RunUntil(() => _house.Scene == SceneNames.LOADING || FindPicture("Sprites/Currencies/soft_currency") is null);
        Assert.Equal(SceneNames.LOADING, _house.Scene);
        RunToTheTown();

        Assert.Contains($"GET /{PACKAGES}/lengths", _house.Requests);
        Assert.Empty(_house.Get<IAssetBundleManager>().GetMissingAssetBundleNames());
        Assert.NotNull(FindPicture("Sprites/Currencies/soft_currency"));
    }

    [Fact]
    public void A_new_package_is_announced_with_its_size_and_then_in_use()
    {
        Start();
        RunToTheTown();
        Publish("main_new", 12_500 * 1024);

        Start();
        _house.RunUntil(() => _house.Shows("ConfirmButton"));
        // 12,500 * 1024 blanks are 12,800,000 bytes, and divided by 1,048,576 that is 12.207. The
        // few hundred bytes of listing and picture don't change the rounding to 12.21.
        Assert.Equal("12.21MB", _house.TextOf("BottomMessageText"));
        Assert.Null(FindPicture(NEW_PICTURE));
        _house.Host.Tap("ConfirmButton");
        RunToTheTown();

        var picture = FindPicture(NEW_PICTURE)!;
        // The width that Publish writes into the picture's header, so this is the published
        // picture and no substitute.
        Assert.Equal(7, picture.Width);
        Assert.Same(picture, _house.Game.Services.Resolve<IResources>().FindSprite(NEW_PICTURE));
        Assert.Empty(_house.Errors);
    }

    [Fact]
    public void What_a_new_version_of_the_program_brings_along_is_not_downloaded()
    {
        Start();
        RunToTheTown();
        // The package is gone from the cache but still comes with the program, so the next start
        // has to restore it from there without a request.
        Directory.Delete(Path.Combine(_house.DataFolder, "cache", "asset_bundles", "main_layouts"), recursive: true);

        Start();
        RunToTheTown();
        Assert.DoesNotContain($"GET /{PACKAGES}/main_layouts", _house.Requests);
        Assert.Empty(_house.Errors);
    }

    [Fact]
    public void Without_the_content_host_an_old_list_of_packages_does()
    {
        Start();
        RunToTheTown();
        Start();
        // Ten dropped answers outlast several tries for the lengths and the list, so the start has
        // to get by with what the device already has.
        _house.Server.Faults.Plan($"GET /{PACKAGES}/*", [.. Enumerable.Repeat(new Server.Fault { Drop = true }, 10)]);
        RunToTheTown();
        Assert.NotNull(FindPicture("Sprites/Currencies/soft_currency"));
    }

    [Fact]
    public void A_package_that_arrives_damaged_is_fetched_again_on_retry()
    {
        _house.ExpectError("arrived damaged");
        Start();
        RunToTheTown();
        Publish("main_new", 0);
        Start();
        // One planned fault spoils one answer: the first download gets this text, the one after
        // the retry gets the real package.
        _house.Server.Faults.Plan("GET *main_new", new Server.Fault { Text = "half a pack" });

        _house.RunUntil(() => _house.Shows("ConfirmButton"));
        _house.Host.Tap("ConfirmButton");
        // The first ConfirmButton offered the download, this one belongs to the popup about the
        // damage.
        _house.RunUntil(() => _house.Shows("ConfirmButton"));
        Assert.Null(FindPicture(NEW_PICTURE));
        _house.Host.Tap("ConfirmButton");
        RunToTheTown();

        Assert.NotNull(FindPicture(NEW_PICTURE));
    }

    [Fact]
    public void A_package_that_was_damaged_on_the_disk_is_fetched_again_on_retry()
    {
        _house.ExpectError("is damaged", "could not be loaded");
        Start();
        RunToTheTown();
        var layouts = Path.Combine(_house.DataFolder, "cache", "asset_bundles", "main_layouts");
        // A cached package is a single file in a folder of its name. Its content is spoilt while
        // the folder stays, so the package looks present until it is opened.
        File.WriteAllText(Assert.Single(Directory.GetFiles(layouts)), "half a pack");

        Start();
        TapRetry();
        RunToTheTown();

        Assert.NotNull(_house.Game.Services.Resolve<IAssetManager>().GetAsset<ObjectTemplate>($"{AssetService.DYNAMIC_PATH}/screens/loading.prefab"));
    }

    [Fact]
    public void A_package_that_another_program_holds_is_opened_on_retry_and_not_fetched_again()
    {
        _house.ExpectError("can't be read now");
        Start();
        RunToTheTown();
        var package = Assert.Single(Directory.GetFiles(Path.Combine(_house.DataFolder, "cache", "asset_bundles", "main_town")));

        Start();
        // FileShare.None keeps the game from opening the package, and the popup has to come while
        // the file is held. The using ends before the retry, which can then open it.
        using (new FileStream(package, FileMode.Open, FileAccess.Read, FileShare.None)) Assert.InRange(_house.RunToPopup(), 0, 10);
        TapRetry();
        RunToTheTown();

        // A package that can't be read for the moment is not a damaged one, so the cached copy
        // must survive and be used.
        Assert.DoesNotContain($"GET /{PACKAGES}/main_town", _house.Requests);
    }

    [Fact]
    public void A_damaged_package_whose_download_stalls_is_fetched_anew_on_retry()
    {
        _house.ExpectError("is damaged", "could not be loaded", "finished with error");
        Start();
        RunToTheTown();
        Publish("main_new", 0);
        Start();
        _house.RunUntil(() => _house.Shows("ConfirmButton"));
        _house.Host.Tap("ConfirmButton");
        RunToTheTown();
        var package = Assert.Single(Directory.GetFiles(Path.Combine(_house.DataFolder, "cache", "asset_bundles", "main_new")));
        File.WriteAllText(package, "half a pack");

        Start();
        // An hour is longer than a request may take, so the download behind the first retry ends
        // in an error and a second Retry popup.
        _house.Server.Faults.Plan("GET *main_new", new Server.Fault { Delay = TimeSpan.FromHours(1) });
        TapRetry();
        // Waits for the first popup to go. Without this the next TapRetry could find the same
        // button again instead of the popup about the stalled download.
        _house.RunUntil(() => !_house.Shows("ConfirmButton"));
        TapRetry();
        // Now each step is done anew, and this one asks
        _house.RunUntil(() => _house.Shows("ConfirmButton") && _house.TextOf("ConfirmText") != "Retry");
        _house.Host.Tap("ConfirmButton");
        RunToTheTown();

        Assert.NotNull(FindPicture(NEW_PICTURE));
    }

    [Fact]
    public void A_host_that_keeps_the_start_waiting_is_asked_anew_on_retry()
    {
        _house.ExpectError("finished with error");
        Start();
        RunToTheTown();
        Start();
        _house.Server.Faults.Plan($"GET /{PACKAGES}/lengths", new Server.Fault { Delay = TimeSpan.FromHours(1) });
        TapRetry();
        RunToTheTown();
        // One stalled request gives one error; the retry asks again and must succeed without
        // another.
        Assert.Single(_house.Errors);
    }

    private void TapRetry()
    {
        // The offer of a download uses the same button, so the text is checked before the tap to
        // be sure that this is the popup after a failure.
        _house.RunUntil(() => _house.Shows("ConfirmButton"));
        Assert.Equal("Retry", _house.TextOf("ConfirmText"));
        _house.Host.Tap("ConfirmButton");
    }

    private Sprite? FindPicture(string name) => _house.Game.Services.Resolve<IAssetManager>().GetAsset<Sprite>($"{AssetService.DYNAMIC_PATH}/{name}.png");

    private void Start()
    {
        // Quitting keeps the device's folder and the served content, which makes the next Open a
        // later start on the same device. The first call in a test quits a house that was not
        // opened yet.
        _house.Quit();
        _house.Open();
    }

    /// <summary>And on until the server has a save: only a player without one is new.</summary>
    private void RunToTheTown()
    {
        _house.RunTo(SceneNames.GAME);
        _house.Run(1);
    }

    /// <summary>Adds a package with one picture, and blanks up to the size.</summary>
    private void Publish(string name, int size)
    {
        // A PNG header has its width as four big-endian bytes at offset 16, and 24 bytes reach
        // just past the height. No image data follows, so the picture serves for lookup and width
        // only.
        var picture = new byte[24];
        BinaryPrimitives.WriteInt32BigEndian(picture.AsSpan(16), 7);
        // The listing maps the lower-case asset path to the picture's name, and the picture lies
        // under "art/" with that name. Byte contents are stored uncompressed, so the size asked
        // for is the size downloaded.
        var package = Zip.Of(("listing.json", Json(new Dictionary<string, string> { [$"{AssetService.DYNAMIC_PATH}/{NEW_PICTURE}.png".ToLowerInvariant()] = NEW_PICTURE })),
            ($"art/{NEW_PICTURE}.png", picture), ("blanks", new byte[size]));
        var folder = Path.Combine(_served.Folder, PACKAGES);
        File.WriteAllBytes(Path.Combine(folder, name), package);
        // Lengths are one run of ":name:bytes" pairs. The length has to be that of the finished
        // zip, not of its contents.
        File.AppendAllText(Path.Combine(folder, "lengths"), $":{name}:{package.Length}");

        var manifest = new AssetPackage(Path.Combine(folder, "asset_bundles")).Manifest!;
        // The list identifies a package by the first 16 bytes of its SHA-256, written as 32
        // lower-case hex digits. It is read, extended and written back, so the other packages stay
        // listed.
        manifest.Packages.Add(name, Convert.ToHexStringLower(SHA256.HashData(package).AsSpan(0, 16)));
        File.WriteAllBytes(Path.Combine(folder, "asset_bundles"), Zip.Of(("listing.json", Json(new object())), ("manifest.json", Json(manifest))));
    }

    private static byte[] Json(object value) => System.Text.Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(value));
}
