using Autofac;
using Brannock.App;
using Skelmir.SDK;

namespace Brannock.Tests.App;

/// <summary>What a start may delete, and what never.</summary>
[Collection("game")]
public sealed class LeftoversTests : IDisposable
{
    private const string LAST_URL = "last_skelmir_url", TRACE = "trace", PLAYER = "player_unique_identifier";
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-leftovers-").FullName;

    private string SaveFolder => Path.Combine(_folder, "_gamesave", "_gamesave");

    public LeftoversTests()
    {
        Directory.CreateDirectory(SaveFolder);
        File.WriteAllText(Path.Combine(SaveFolder, "latestSave.json"), "1");
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [InlineData("http://backend.localhost", false)]
    [InlineData("http://elsewhere.localhost", true)]
    [InlineData(null, false)]
    public void Only_another_backend_wipes_the_device(string? lastAddress, bool wipes)
    {
        using var game = new TestGame(_folder);
        game.Server.Records.AgeOfNewPlayers = TimeSpan.FromDays(1);
        if (lastAddress is not null) game.Preferences.SetString(LAST_URL, lastAddress);
        game.Preferences.SetString(TRACE, "here");
        game.Preferences.SetInt("api_ver", 7);
        ABGroupManager.SetABGroupOnPrefs(game.Preferences, "b");

        game.RunTo(GameProgram.GAME_SCENE);

        Assert.Equal(!wipes, File.Exists(Path.Combine(SaveFolder, "latestSave.json")));
        Assert.Equal(!wipes, game.Preferences.Has(TRACE));
        Assert.Equal((7, "b", "http://backend.localhost"),
            (game.Preferences.GetInt("api_ver"), ABGroupManager.GetABGroupPlayerPrefs(game.Preferences), game.Preferences.GetString(LAST_URL)));
    }

    [Theory]
    [InlineData(30, false, true)]
    [InlineData(30, true, false)]
    [InlineData(90, false, false)]
    // The device's clock is behind
    [InlineData(-3600, false, false)]
    public void A_new_player_sheds_another_players_leftovers_but_never_the_own(double age, bool isOwn, bool wipes)
    {
        using var game = new TestGame(_folder);
        game.Server.Records.AgeOfNewPlayers = TimeSpan.FromSeconds(age);
        if (isOwn)
        {
            Directory.Delete(SaveFolder, recursive: true);
            game.RunTo(GameProgram.GAME_SCENE);
            Directory.CreateDirectory(SaveFolder);
            File.WriteAllText(Path.Combine(SaveFolder, "latestSave.json"), "1");
            game.Preferences.SetString(PLAYER, game.Program.Services.Resolve<SkelmirSDK>().Player.Player!.PlayerId!);
            game.Program.Loop.Scenes.Load(GameProgram.SPLASH_SCENE);
        }
        else game.Preferences.SetString(PLAYER, "somebody else");

        game.RunTo(GameProgram.LOADING_SCENE).RunTo(GameProgram.GAME_SCENE);

        Assert.Equal(!wipes, File.Exists(Path.Combine(SaveFolder, "latestSave.json")));
    }
}
