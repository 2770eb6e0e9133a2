/*
 * Plays a town with the server inside the program, then names another one in the settings and
 * checks what moves, what is asked and what is paid. The field _isReal is the switch: NameServer
 * reads it when the container is built, so it has to be set between a Quit and the next Start. The
 * second server is also a LocalServer, but keeps its state in a temporary folder of its own, so it
 * remembers towns while the house's data changes. Requests to it pass the inner server's handler
 * and are led on by Elsewhere.
 */
using Autofac;
using Brannock.Accounts;
using Brannock.App;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Server;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Skelmir.SDK;

namespace Brannock.Tests.Saves;

/// <summary>The settings name a real server for the first time, after the town was played with the one inside the program.</summary>
public sealed class RealServerTests : IDisposable
{
    private const string PEARLS = TivraExtensions.HARD_CURRENCY_ID, REAL = "http://backend.example";

    /// <summary>
    /// Holds the second server's state, and in one test a backup. It lies apart from the house's
    /// data folder, so deleting that leaves the account's town alone.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-real-").FullName;
    private readonly GameHouse _house;
    private bool _isReal;

    public RealServerTests()
    {
        _house = new() { IsQuiet = true, Replace = NameServer };
    }

    /// <summary>
    /// The house is closed first, since its server may still use the folder.
    /// </summary>
    public void Dispose()
    {
        _house.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void The_played_town_moves_there()
    {
        PlayInside(111);
        _isReal = true;
        // The first start moves the town. The second must find it there without asking and without
        // setting a save aside.
        for (var start = 0; start < 2; start++)
        {
            _house.Start().Run(1);
            Assert.Equal(111, _house.Amount(PEARLS));
            Assert.False(_house.Sees<DeviceMigrationScreen>());
            AssertServerHas(111);
            Assert.Empty(Directory.GetDirectories(_house.DataFolder, "_gamesave-*"));
            _house.Quit();
        }
    }

    [Theory]
    [InlineData("Device", 111), InlineData("Cloud", 222)]
    public void Where_the_account_has_a_town_the_player_is_asked_and_nothing_mixes_before(string card, int pearls)
    {
        // The account gets its town of 222 first and the device then plays 111 inside, so the two
        // differ when the server is named again.
        _isReal = true;
        PlayInside(222);
        _isReal = false;
        PlayInside(111);
        _isReal = true;

        _house.Start().Run(2);
        // Before an answer, the device's 111 must not reach the server. Closing the screen is no
        // answer, so the same holds after another start.
        AssertServerHas(222);
        _house.Press("CloseButton");
        _house.Quit();
        _house.Start().Run(2);
        AssertServerHas(222);
        Assert.Equal(111, _house.Amount(PEARLS));
        // Picks one of the two towns by its card and confirms twice. The start after that must
        // show the chosen amount here and on the server, and ask no more.
        foreach (var button in (string[])[$"{card}SavedGameItem", "ConfirmButton", "KeepButton"]) _house.Press(button);
        _house.Run(2);
        _house.Quit();

        _house.Start().Run(2);
        Assert.False(_house.Sees<DeviceMigrationScreen>());
        Assert.Equal(pearls, _house.Amount(PEARLS));
        AssertServerHas(pearls);
    }

    [Fact]
    public void A_regatta_that_is_under_way_moves_along_and_pays_its_prizes()
    {
        _house.Stage = "stage_003";
        _house.Start().Sail();
        // Enough lanterns to reach prizes while still with the inner server, so the claim to them
        // has to move along.
        _house.Earn(Sailor.LANTERNS, 3000);
        _house.Get<EventTravel>().Leave();
        _house.Arrive();
        _house.Quit();
        (_house.Stage, _isReal) = (null, true);
        _house.Start().Run(1);
        _house.Quit();
        // The regatta runs out only after the move, so its prizes are paid from what was moved.
        _house.Time.Advance(TimeSpan.FromHours(Sailor.HOURS_LEFT));

        _house.Start().Run(1);
        var before = _house.Amount(TivraExtensions.SOFT_CURRENCY_ID);
        _house.OpenBalloon();
        _house.Press("GenericButton");
        _house.Run(1);

        // The first milestone's and those of the place
        Assert.Equal(before + 50 + 50, _house.Amount(TivraExtensions.SOFT_CURRENCY_ID));
    }

    [Fact]
    public void A_backup_from_before_the_move_is_asked_about_with_its_own_date()
    {
        PlayInside(111);
        // Copied after Quit, when the files are at rest.
        var backup = Path.Combine(_folder, "backup");
        Copy(_house.DataFolder, backup);
        _house.Time.Advance(TimeSpan.FromHours(3));
        _isReal = true;
        PlayInside(222);
        _house.Time.Advance(TimeSpan.FromHours(2));
        // The data folder must be gone before the backup returns, because Copy doesn't overwrite
        // and would throw on a file that exists.
        Directory.Delete(_house.DataFolder, recursive: true);
        Copy(backup, _house.DataFolder);

        _house.Start().Run(2);

        // The backup is 3 + 2 hours old and the account's town 2. A date taken from the wrong save
        // would show the same age twice.
        Assert.StartsWith("Played 5h", _house.TextOf("DeviceSavedGameItem//DateLabel"), StringComparison.Ordinal);
        Assert.StartsWith("Played 2h", _house.TextOf("CloudSavedGameItem//DateLabel"), StringComparison.Ordinal);

        static void Copy(string from, string to)
        {
            foreach (var file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
            {
                var copy = Path.Combine(to, Path.GetRelativePath(from, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
        }
    }

    /// <summary>
    /// Brings the town to exactly this many pearls by earning the difference, which is negative
    /// when going from 222 to 111. Which server it plays with depends on _isReal.
    /// </summary>
    private void PlayInside(int pearls)
    {
        _house.Start().Run(1);
        _house.Earn(PEARLS, pearls - _house.Amount(PEARLS));
        _house.Run(1);
        _house.Quit();
    }

    /// <summary>
    /// The amount is stored with a decimal, so 111 is looked for as `"_amount":111.0`, which 1110
    /// would not match.
    /// </summary>
    private void AssertServerHas(int pearls) => Assert.Contains(
        $"\"_amount\":{pearls}.0", _house.ServerCopy().Single(static item => item.Key == PEARLS).Value, StringComparison.Ordinal);

    private void NameServer(ContainerBuilder builder)
    {
        // Without a registration the game keeps its own settings and the server inside.
        if (!_isReal) return;
        var settings = AuthoredSettings.Read<SkelmirSDKSettings>();
        // The three backend addresses change together, so it doesn't matter which one the game
        // picks. The store and sheet values are carried over from the authored settings.
        builder.RegisterInstance(new SkelmirSDKSettings
        {
            DevEndPoint = REAL, LiveEndPoint = REAL, StagingEndPoint = REAL, StoreEndPoint = settings.StoreEndPoint,
            StoreApplicationKey = settings.StoreApplicationKey, SheetEndPoint = settings.SheetEndPoint, SheetId = settings.SheetId,
            SnapshotSheetId = settings.SnapshotSheetId,
        });
        var content = Path.GetDirectoryName(ContentFiles.Need("server/remote_settings.json"))!;
        // Shares the house's clock, so times noted by this server fit the hours that a test lets
        // pass.
        var real = new LocalServer(new() { StateFolder = _folder, ContentFolder = content, Time = _house.Time });
        // The outer handler belongs to the inner server and passes on what is not addressed to it.
        // Elsewhere then changes the host, and the last handler answers from the second server,
        // with no network in between.
        builder.Register<HttpMessageHandler>(c => new LocalServerHandler(c.Resolve<LocalServer>(), isInline: true)
        {
            InnerHandler = new Elsewhere { InnerHandler = new LocalServerHandler(real, isInline: true) },
        }).SingleInstance();
    }

    /// <summary>Brings what is meant for the real server to one that answers as if it were inside.</summary>
    private sealed class Elsewhere : DelegatingHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
        {
            // Only the host is exchanged; path and query stay, so the second server sees the
            // request as the game made it.
            request.RequestUri = new UriBuilder(request.RequestUri!) { Host = LocalServerHandler.BackendHost }.Uri;
            return base.SendAsync(request, cancellationToken);
        }
    }
}
