/*
 * Plants a file in the save folder and marks in the preferences, runs a start to the game scene
 * and looks at what is left. Two causes can clear the file, another backend address or a new
 * player on somebody else's leftovers, and each test sets the player's age and the stored identity
 * so that only the cause it is about can act.
 */
using Brannock.App;
using Brannock.Engine;

namespace Brannock.Tests.App;

/// <summary>What a start may delete, and what never.</summary>
public sealed class LeftoversTests : IDisposable
{
    private const string LAST_URL = "last_skelmir_url", TRACE = "trace";
    private readonly GameHouse _house = new();

    private string Leftover => Path.Combine(_house.SaveFolder, "leftover.json");

    public LeftoversTests()
    {
        Directory.CreateDirectory(_house.SaveFolder);
        File.WriteAllText(Leftover, "{}");
    }

    public void Dispose() => _house.Dispose();

    [Theory]
    [InlineData("http://backend.localhost", false)]
    [InlineData("http://elsewhere.localhost", true)]
    [InlineData(null, false)]
    public void Only_another_backend_wipes_the_device(string? lastAddress, bool wipes)
    {
        _house.Open();
        // A player one day old is not new, so only the address can cause a wipe here.
        _house.Server.Records.AgeOfNewPlayers = TimeSpan.FromDays(1);
        if (lastAddress is not null) _house.Preferences.SetString(LAST_URL, lastAddress);
        _house.Preferences.SetString(TRACE, "here");
        _house.Preferences.SetInt("api_ver", 7);
        ABGroupManager.SetABGroupOnPrefs(_house.Preferences, "b");

        _house.RunTo(SceneNames.GAME);

        Assert.Equal(!wipes, File.Exists(Leftover));
        Assert.Equal(!wipes, _house.Preferences.Has(TRACE));
        // These hold in all three cases: the wipe spares the version and the group, and the
        // address ends up as the current one.
        Assert.Equal((7, "b", "http://backend.localhost"),
            (_house.Preferences.GetInt("api_ver"), ABGroupManager.GetABGroupPlayerPrefs(_house.Preferences), _house.Preferences.GetString(LAST_URL)));
    }

    [Theory]
    [InlineData(30, true)]
    [InlineData(90, false)]
    // The device's clock is behind
    [InlineData(-3600, false)]
    public void A_new_player_sheds_another_players_leftovers(double age, bool sheds)
    {
        _house.Open();
        _house.Server.Records.AgeOfNewPlayers = TimeSpan.FromSeconds(age);
        // With a foreign player and device stored, the file counts as another player's, and the
        // age alone decides.
        _house.Preferences.SetPlayerUniqueIdentifier("somebody else");
        _house.Preferences.SetString(Device.ID_KEY, "another device");
        _house.RunTo(SceneNames.GAME);
        Assert.Equal(!sheds, File.Exists(Leftover));
    }

    [Fact]
    public void A_second_start_within_the_first_minute_keeps_the_own_save()
    {
        // The first start stores the player's own identity, so the file must stay although the
        // player is still new.
        _house.Start().Quit();
        File.WriteAllText(Leftover, "mine");
        _house.Start();
        Assert.True(File.Exists(Leftover));
    }
}
