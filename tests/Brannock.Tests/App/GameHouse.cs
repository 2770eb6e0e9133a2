using System.Globalization;
using Autofac;
using Brannock.Accounts;
using Brannock.App;
using Brannock.Engine;
using Brannock.Ui;
using Microsoft.Extensions.Time.Testing;
using Tivra;

namespace Brannock.Tests.App;

/// <summary>The whole game with its server, on one device, without a window. It can end and start again.</summary>
internal sealed class GameHouse : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-game-").FullName;
    private HeadlessHost? _host;

    public GameHouse()
    {
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
        Log.Sink = (level, text) => Logged.Add((level, text));
        Time = new(new DateTimeOffset(2026, 5, 4, 10, 0, 0, TimeSpan.Zero));
    }

    public FakeTimeProvider Time { get; }
    public List<(LogLevel Level, string Text)> Logged { get; } = [];
    public string DataFolder => Path.Combine(_folder, "data");
    public string SaveFolder => Path.Combine(DataFolder, "_gamesave", "_gamesave");
    public GameProgram Game { get; private set; } = null!;
    public HeadlessHost Host => _host!;
    public string Scene => Game.Loop.Scenes.CurrentName;
    public IEnumerable<string> Errors => Logged.Where(static l => l.Level == LogLevel.Error).Select(static l => l.Text);

    public T Get<T>() where T : notnull => Game.Loop.Services.Resolve<T>();

    /// <summary>Opens the program and waits for the town.</summary>
    public GameHouse Start()
    {
        Open();
        WaitForTown();
        return this;
    }

    public void Open()
    {
        Game = new(new() { DataFolder = DataFolder, IsHeadless = true, Time = Time });
        Game.Device.Preferences.SetInt(PrivacyPolicyTermsOfServiceScreen.CONSENT_PREFS_KEY, 1);
        _host = new HeadlessHost(Game.Loop) { Step = 1 / 30f };
        Game.Start();
    }

    public void WaitForTown() => RunUntil(() => Scene == GameProgram.GAME_SCENE && !Get<LoadingScreen>().Node.ActiveSelf);

    public void Run(float seconds)
    {
        var end = Host.Loop.Time.RealNow + seconds;
        RunUntil(() => Host.Loop.Time.RealNow >= end);
    }

    public void RunUntil(Func<bool> condition, float limit = 120)
    {
        for (var end = Host.Loop.Time.RealNow + limit; !condition();)
        {
            if (Host.Loop.Time.RealNow > end) throw new TimeoutException($"Still in {Scene}:\n{string.Join('\n', Logged.TakeLast(30))}");
            Time.Advance(TimeSpan.FromSeconds(Host.Step));
            Host.Frame();
        }
    }

    /// <summary>Ends the program as the player does.</summary>
    public void Quit()
    {
        _host?.Dispose();
        _host = null;
    }

    public void Dispose()
    {
        Quit();
        Directory.Delete(_folder, recursive: true);
    }
}
