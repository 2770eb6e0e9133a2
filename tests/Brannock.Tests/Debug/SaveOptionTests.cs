/*
 * Takes saves out of the game and brings them back, by clipboard text, spreadsheet, server
 * snapshot and reset, and checks what the panel exports of its requests and log. The house is
 * started once as a field, and its server can be told to answer a given request with a planned
 * fault or text. Export gives the save as text with one line per entry, which serves as the
 * measure of whether two saves are equal or a refused import changed anything.
 */
using Brannock.App;
using Brannock.Debug;
using Brannock.Engine;
using Brannock.Server;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Newtonsoft.Json.Linq;
using Skelmir.Models.Enums;
using Skelmir.SDK;
using Tivra;

namespace Brannock.Tests.Debug;

public sealed class SaveOptionTests : IDisposable
{
    /// <summary>
    /// The method and path of the request, the form in which the server's faults are planned.
    /// </summary>
    private const string SHEET = "GET /spreadsheets/d/brannock-snapshots/gviz/tq", CARD = "generator_card_kettle_cart";
    private const string PEARLS = TivraExtensions.HARD_CURRENCY_ID, BUTTONS = TivraExtensions.SOFT_CURRENCY_ID;

    private readonly GameHouse _house = new GameHouse { Stage = "stage_003", IsQuiet = true }.Start();

    private IUpgradeableCurrency Card => _house.Get<ICurrencyManager>().GetCurrency<IUpgradeableCurrency>(CARD)!;

    public void Dispose() => _house.Dispose();

    [Fact]
    public void What_is_exported_comes_back_on_another_save_also_above_1e15()
    {
        // The number has 17 significant digits, so a text format that rounds, or a detour through
        // a shorter one, would fail the equality below.
        _house.Earn(BUTTONS, 1.2345678901234567e18);
        _house.Earn(CARD, 5);
        _house.Options().CardIdSelector = CARD;
        for (var i = 0; i < 2; i++) _house.Use("RaiseCard");
        var exported = Export(_house);
        Assert.StartsWith("stage\t3\t0\n", exported, StringComparison.Ordinal);
        // Two raises lead to level 3, so the card starts at level 1, and the five cards earned are
        // not spent on them.
        Assert.Contains($"{CARD}\t3\t5\n", exported, StringComparison.Ordinal);
        // Compared separately from the exported text, so that the availability of currencies is
        // checked on its own.
        var inBaskets = AvailableCards(_house);

        using var other = new GameHouse { IsQuiet = true }.Start();
        // Turns each exported line into a quoted row as a spreadsheet would send it: stage, 3 and
        // 0 between tabs become "stage","3","0" with a Windows line end.
        var csv = "id,level,amount\r\n" + string.Concat(exported.Split('\n').Select(static l => $"\"{l.Replace("\t", "\",\"")}\"\r\n"));
        other.Server.Faults.Plan(SHEET, new Fault { Text = csv });
        other.Use("LoadSheetSnapshot");
        other.WaitForNextTown();

        Assert.Equal(1.2345678901234567e18, other.Amount(BUTTONS));
        Assert.Equal(exported, Export(other));
        Assert.Equal(inBaskets, AvailableCards(other));
        Assert.Empty(other.Errors);

        static string[] AvailableCards(GameHouse house) =>
            [.. house.Get<ICurrencyManager>().GetAllCurrenciesWithAvailability(true).Select(static c => c.staticDataId)];
    }

    [Fact]
    public void The_local_server_has_the_first_sheet()
    {
        _house.Use("LoadSheetSnapshot");
        _house.WaitForNextTown();

        Assert.Equal(("stage_004", 4, 300), (_house.Get<IContent>().currentStageId, Card.level, _house.Amount(PEARLS)));
    }

    /// <summary>
    /// A failed status with a good body, a web page with status 200, a stage that does not exist, a
    /// row with a missing column, and nothing at all. Four of them end with a valid row for 7
    /// pearls, which would show up if the rows were applied before the whole sheet was checked.
    /// </summary>
    [Theory]
    [InlineData(500, "id,level,amount\nstage,2,0\nhard_currency,0,7")]
    [InlineData(200, "<html>\n<p>Sorry, sign in, please</p>\nhard_currency,0,7")]
    [InlineData(200, "id,level,amount\nstage,99,0\nhard_currency,0,7")]
    [InlineData(200, "id,level,amount\nstage,2\nhard_currency,0,7")]
    [InlineData(200, "")]
    public void A_sheet_that_is_none_changes_nothing(int status, string text)
    {
        _house.ExpectError("[DebugOptions.LoadSheetSnapshot]");
        var (before, town) = (Export(_house), _house.Game.Loop.Scenes.Current);
        _house.Server.Faults.Plan(SHEET, new Fault { Status = status, Text = text });
        // Lower case and without the space, the name is s005&x=#. Its special characters must be
        // escaped, or they would end the sheet parameter early.
        _house.Options().SheetSnapshot = "S 005&x=#";

        _house.Use("LoadSheetSnapshot");
        _house.Run(1);

        Assert.Single(_house.Errors);
        // The same scene object shows that no new town was loaded either.
        Assert.Equal((before, town), (Export(_house), _house.Game.Loop.Scenes.Current));
        Assert.Contains(_house.Server.Requests, static r => r.Address.Query.EndsWith("sheet=s005%26x%3D%23", StringComparison.Ordinal));
    }

    [Fact]
    public void A_snapshot_brings_the_save_of_its_moment_back()
    {
        _house.ExpectError("[LoadSnapshot]: fail");
        // No snapshot exists yet, so loading must fail with one error before the real round trip
        // begins.
        _house.Use("LoadSnapshot");
        _house.Run(0.5f);
        Assert.Single(_house.Errors);

        _house.Earn(PEARLS, 77);
        var pearls = _house.Amount(PEARLS);
        _house.Use("CreateSnapshot");
        // The ID arrives with the server's answer; loading earlier would still find 0.
        _house.RunUntil(() => _house.Options().SnapshotId != 0);
        _house.Earn(PEARLS, 1000);
        _house.Earn(CARD, 3);
        _house.Use("LoadSnapshot");
        _house.WaitForNextTown();

        Assert.Equal((pearls, false), (_house.Amount(PEARLS), Card.obtained));
        _house.Quit();
        // Restarting proves that the restored balance was saved and not just held in memory.
        Assert.Equal(pearls, _house.Start().Amount(PEARLS));
    }

    [Fact]
    public void A_reset_clears_nothing_until_the_backend_has_and_keeps_only_the_group()
    {
        _house.ExpectError("Error deleting player");
        _house.Earn(PEARLS, 7777);
        (_house.Options().ContentABGroup, _house.Options().OverrideABGroup, _house.Options().Skip) = ("De fault", true, true);
        // The first deletion is refused, and the game must neither quit nor clear anything. The
        // second attempt gets the normal answer.
        _house.Server.Faults.Plan("DELETE /players", new Fault { Refusal = "Not now." });
        _house.Use("Reset");
        _house.Run(1);
        Assert.False(_house.Get<ProgramState>().QuitRequested);

        _house.Use("Reset");
        _house.RunUntil(() => _house.Get<ProgramState>().QuitRequested);
        _house.Quit();
        // Without this, the given stage would hide whether the progress was really cleared.
        _house.Stage = null;
        _house.Start();

        Assert.Equal((true, false), (_house.Options().OverrideABGroup, _house.Options().Skip));
        Assert.Equal("stage_001", _house.Get<IContent>().currentStageId);
        Assert.True(_house.Amount(PEARLS) < 7777);
    }

    [Fact]
    public void The_uploaded_requests_name_no_device_player_or_account()
    {
        var sdk = _house.Get<SkelmirSDK>();
        var playerId = sdk.Player.Player!.PlayerId!;
        sdk.SocialMediasController.Connect("secret-account", Enum.GetValues<SocialMediaPlatform>()[^1], null, null);
        // This request carries the player ID in its path, so the history holds an ID outside a
        // body or header as well.
        sdk.Player.ReportPlayerBadNickname(playerId, null, null);
        _house.Run(0.5f);

        _house.Use("SaveRequestHistory");
        // The link is copied once the upload has been answered, so a filled clipboard marks its
        // end.
        _house.RunUntil(() => _house.Game.Device.Clipboard.Text.Length > 0);

        var upload = _house.Server.Requests.Single(static r => r.Path == "/store").BodyText;
        Assert.All([playerId, _house.Game.Device.Id, "secret-account"], secret => Assert.DoesNotContain(secret, upload));
        Assert.Equal("http://backend.localhost/store/1", _house.Game.Device.Clipboard.Text);
        // Data is a string that itself contains JSON, so it takes a second parse to reach the list
        // of requests.
        var history = JArray.Parse((string)JObject.Parse(upload)["Data"]!);
        Assert.Equal(sdk.Http.GetRequestHistory().Length, history.Count);
        Assert.Contains("http://backend.localhost/players/***/reportname", history.Select(static request => (string?)request["Url"]));
    }

    [Fact]
    public void The_exported_log_numbers_its_entries_before_it_leaves_any_out()
    {
        _house.ExpectError("Two");
        var console = _house.Get<DebugConsole>().Entries;
        // Fills the console to its limit, after which two equal warnings merge into one entry
        // marked x2 and the error becomes the last, number 2000. The information lines are left
        // out of the export, yet the warning keeps number 1999.
        for (var i = 0; i < DebugConsole.MOST_ENTRIES; i++) Log.Info($"Line {i}");
        for (var i = 0; i < 2; i++) Log.Warning("Careful");
        Log.Error("Two\nlines");
        _house.Options().Warnings = true;
        var (dashes, stack) = (new string('-', 27), console[^1].StackTrace);

        _house.Options().CopyConsoleToClipboard();

        var text = _house.Game.Device.Clipboard.Text;
        Assert.Matches(@"^DebugPanel Console Log:\nBrannock \w+ v[\d.]+\n2026-05-04 \d\d:\d\d:\d\d Local Time\n\nError Summary", text);
        // The summary joins the lines of the error into Twolines, while the entry below it keeps
        // the line break and adds the stack.
        Assert.EndsWith(
            $"{new string('=', 60)}\n\n#2000 Twolines\n\nEnd Summary {new string('=', 62)}\n\n"
            + $"\n{dashes}\n\n#1999 - [WARNING] (x2)\nCareful\n\n\n{dashes}\n\n#2000 - [ERROR] (x1)\nTwo\nlines\n\n{stack}\n",
            text, StringComparison.Ordinal);

        // One entry now exceeds the limit for the clipboard, so copying leaves the earlier text
        // there. The file takes the whole log.
        Log.Warning(new('x', DebugOptions.LONGEST_CLIPBOARD_TEXT));
        _house.Options().CopyConsoleToClipboard();
        _house.Options().WriteConsoleToFile();
        Assert.Equal(text, _house.Game.Device.Clipboard.Text);
        Assert.True(new FileInfo(Directory.GetFiles(_house.DataFolder, "2026-May-04_*.txt").Single()).Length > 1_045_000);
    }

    /// <summary>
    /// The text passes through the clipboard of the device, so each call replaces what was there.
    /// </summary>
    private static string Export(GameHouse house)
    {
        house.Use("SaveToClipboard");
        return house.Game.Device.Clipboard.Text;
    }
}
