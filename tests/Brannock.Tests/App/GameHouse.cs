using System.Diagnostics;
using System.Globalization;
using Autofac;
using Brannock.App;
using Brannock.Composition;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Progression;
using Brannock.Saves;
using Brannock.Server;
using Brannock.Startup;
using Brannock.Story;
using Brannock.Ui;
using Microsoft.Extensions.Time.Testing;
using Skelmir.Models.Entities;
using Skelmir.SDK;
using Tivra;

namespace Brannock.Tests.App;

/// <summary>The whole game with its server, on one device, without a window. It can end and start again.</summary>
internal sealed class GameHouse : IDisposable
{
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(20);

    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-game-").FullName;
    private readonly LogWatch _log = new();
    private HeadlessHost? _host;

    public GameHouse() => CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");

    public FakeTimeProvider Time { get; init; } = new(new DateTimeOffset(2026, 5, 4, 10, 0, 0, TimeSpan.Zero));
    /// <summary>Another content than the build's.</summary>
    public string? ServedFolder { get; init; }
    /// <summary>The first town of every run of the program is in this stage, until it is cleared.</summary>
    public string? Stage { get; set; }
    /// <summary>No story and no tutorial starts by itself.</summary>
    public bool IsQuiet { get; set; }
    /// <summary>Registers other services than the program's.</summary>
    public Action<ContainerBuilder>? Replace { get; init; }
    /// <summary>Off unless a test is about them, so that no shade takes its taps.</summary>
    public bool HasLessons { get; set; }
    public IReadOnlyList<(LogLevel Level, string Text)> Logged => _log.Lines;
    /// <summary>Pages that the game has shown outside.</summary>
    public List<Uri> Opened { get; } = [];
    public string DataFolder => Path.Combine(_folder, "data");
    public string SaveFolder => Path.Combine(DataFolder, "_gamesave", "_gamesave");
    public GameProgram Game { get; private set; } = null!;
    public HeadlessHost Host => _host!;
    public LocalServer Server => Game.Server;
    public Preferences Preferences => Game.Device.Preferences;
    public IEnumerable<string> Requests => Server.Requests.Select(static r => $"{r.Method} {r.Path}");
    public string Scene => Game.Loop.Scenes.CurrentName;
    public IEnumerable<string> Errors => _log.Errors;

    public Dictionary<string, string> ContentPath => Game.Services.Resolve<ICorvanePlayerEventsService>().ContentPath;
    public double Coins => Get<ICurrencyManager>().GetCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID);

    public T Get<T>() where T : notnull => Game.Loop.Services.Resolve<T>();

    public void ExpectError(params IEnumerable<string> fragments) => _log.ExpectError(fragments);

    /// <summary>Opens the program, waits for the town and leaves out its first story.</summary>
    public GameHouse Start()
    {
        Open();
        WaitForTown();
        EndStories();
        return this;
    }

    /// <summary>Buys a first business and earns with it, until everything is saved, here and on the server.</summary>
    public void Play()
    {
        var business = Get<IContent>().currentStage!.generatorEntities[0]!;
        business.Buy();
        RunUntil(Game.Loop.SkipCelebration);
        RunUntil(business.CanCollect);
        business.Collect(1);
        Get<ICurrencyManager>().AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 1000);
        Run(1);
        Get<SaveGameListener>().ForceSyncSaveProgress(null);
        Run(1);
    }

    /// <summary>Skips the stories that play, and the celebrations that hold one back.</summary>
    public void EndStories() => RunUntil(() =>
    {
        if (!Game.Loop.SkipCelebration())
        {
            RunUntil(Game.Loop.SkipCelebration);
            // The stories are released in the next frame
            return false;
        }
        var story = Get<PPMain>().Controller;
        if (story.isPlaying) story.Skip();
        if (Get<ScreenManager>().GetLastScreen() is SeasonOpeningScreen { ContinueButton.Interactable: true } title) title.ContinueButton.Click();
        if (story.IsBusy && Get<ScreenManager>().GetLastScreen() is InformationScreen page) page.Hide();
        if (Get<ScreenManager>().GetLastScreen() is (CoolKidsScreen or MementosRewardScreen) and var shown) shown.Hide();
        return !story.isPlaying && !Get<ScreenManager>().IsShown<CoolKidsScreen>();
    });

    /// <summary>Skips hero moments, the screens of new and raised cards, and the stories that follow them, in a few frames each.</summary>
    public void EndCelebrations()
    {
        EndStories();
        // What was skipped has left the screen by then
        Run(0.1f);
        EndStories();
    }

    /// <summary>Puts a save of an earlier build in place, and returns its files by name.</summary>
    public Dictionary<string, string> TakeOver(string save)
    {
        var text = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Saves", save));
        var files = Newtonsoft.Json.JsonConvert.DeserializeObject<Dictionary<string, string>>(text)!;
        foreach (var (name, content) in files)
        {
            var file = Path.Combine(DataFolder, name);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, content);
        }
        return files;
    }

    /// <summary>Changes a record on the disk.</summary>
    public void Change(string savedId, string from, string to)
    {
        var file = Path.Combine(SaveFolder, $"{savedId}.json");
        var text = File.ReadAllText(file);
        Assert.Contains(from, text, StringComparison.Ordinal);
        File.WriteAllText(file, text.Replace(from, to, StringComparison.Ordinal));
    }

    /// <summary>Holds a record's file as another program can: nobody else may read it meanwhile.</summary>
    public IDisposable Hold(string savedId) =>
        new FileStream(Path.Combine(SaveFolder, $"{savedId}.json"), FileMode.Open, FileAccess.Read, FileShare.None);

    /// <summary>The records that the backend has now.</summary>
    public PersistenceItem[] ServerCopy()
    {
        PersistenceItem[]? items = null;
        Get<SkelmirSDK>().SyncController.Get(response => items = response.Persistences, null);
        RunUntil(() => items is not null);
        return items!;
    }

    public bool Shows(string name) => Game.Loop.Scenes.FindActive(name) is not null;

    public string TextOf(string name) => Host.Find(name).Need<Label>().Text;

    /// <summary>Opens the program, before its first frame.</summary>
    public void Open(bool hasConsent = true)
    {
        Game = new(new()
        {
            DataFolder = DataFolder, ServedFolder = ServedFolder, IsHeadless = true, Time = Time, OpenAddress = Opened.Add, Stage = Stage, IsQuiet = IsQuiet,
            HasLessons = HasLessons,
        }, Replace);
        // Single dates of live events come and go; tests announce their own
        Server.Records.Calendar.Clear();
        if (hasConsent) Preferences.SetInt(PrivacyPolicyTermsOfServiceScreen.CONSENT_PREFS_KEY, 1);
        _host = new HeadlessHost(Game.Loop) { Step = 1 / 30f };
        Game.Start();
    }

    public void RunTo(string scene) => RunUntil(() => Scene == scene);

    /// <summary>Until the box over the loading screen asks something; the seconds that it took.</summary>
    public float RunToPopup()
    {
        var start = Host.Loop.Time.RealNow;
        RunUntil(() => Shows("LoadingPopup"));
        return (float)(Host.Loop.Time.RealNow - start);
    }

    public void WaitForTown() => RunUntil(() => Scene == SceneNames.GAME && !Get<LoadingScreen>().Node.ActiveSelf);

    public void Run(float seconds)
    {
        var end = Host.Loop.Time.RealNow + seconds;
        RunUntil(() => Host.Loop.Time.RealNow >= end, limit: seconds + 1);
    }

    /// <summary>The hurried clock may leave workers behind: on a busy machine they get some real seconds too.</summary>
    public void RunUntil(Func<bool> condition, float limit = 120)
    {
        var (end, started) = (Host.Loop.Time.RealNow + limit, Stopwatch.GetTimestamp());
        while (!condition())
        {
            if (Host.Loop.Time.RealNow > end)
            {
                if (Stopwatch.GetElapsedTime(started) > s_patience)
                    throw new TimeoutException($"Still in {Scene}:\n{string.Join('\n', Logged.TakeLast(30))}");
                Thread.Sleep(1);
            }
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

    /// <summary>The writer gets the moment that the hurried clock has not left it, unless the disk refuses anyway.</summary>
    public void WaitForDisk()
    {
        if (_host is null) return;
        if (Game.Loop.Services.ResolveOptional<ISerializer>() is JsonSerializer { failure: null } serializer) serializer.FinishWriting();
    }

    /// <summary>Ends it as a power cut does: only what is on the disk at this moment stays.</summary>
    public void Kill()
    {
        // Copying takes a while, and a disk that changes meanwhile would be none that ever was
        Game.Services.Resolve<LocalSaves>().Files.Finish();
        var kept = Path.Combine(_folder, "kept");
        foreach (var file in Directory.GetFiles(DataFolder, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(kept, Path.GetRelativePath(DataFolder, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            try
            {
                File.Copy(file, copy);
            }
            catch (IOException)
            {
                // The lock of the running game, or a file that has just got its real name
            }
        }
        // Who is dead sends nothing any more
        Game.Loop.Services.ResolveOptional<IRunningContent>()?.StopSaving();
        Game.Services.Resolve<PendingSaves>().DeletePlayerPrefsPersistences();
        Quit();
        Directory.Delete(DataFolder, recursive: true);
        Directory.Move(kept, DataFolder);
    }

    public void Dispose()
    {
        Quit();
        Directory.Delete(_folder, recursive: true);
        _log.AssertNoOtherError();
    }
}
