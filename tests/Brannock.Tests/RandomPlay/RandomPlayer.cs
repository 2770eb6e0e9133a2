using Autofac;
using Brannock.App;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Startup;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Brannock.Ui;
using Tivra;

namespace Brannock.Tests.RandomPlay;

/// <summary>
/// Plays the whole game, with stories and lessons, by a seed: the same one plays the same game again, to the last tap.
/// </summary>
internal sealed partial class RandomPlayer : IDisposable
{
    private const int STEPS_BETWEEN_RESTS = 60, STEPS_TOLD = 40;
    /// <summary>The one error allowed on a good line: the friends' login logs it when it is cancelled or asked to fail.</summary>
    private const string ASKED_FOR = "[OnLoginFailure]";

    private static readonly string[] s_spoiltAnswers =
        ["The connection was closed", "The remote settings are unreadable", "is damaged and will be downloaded again"];
    /// <summary>With a lap, the player sails to the regatta and begins there.</summary>
    private static readonly (string? Stage, string? Lap)[] s_starts =
    [
        (null, null), ("stage_003", "quay"), ("stage_006", null), ("stage_002", null),
        ("stage_004", "island"), ("stage_005", "bay"), ("stage_003", null),
    ];

    /// <summary>What the game itself draws. Other games of this process go on by chance.</summary>
    [ThreadStatic] private static Random? t_draws;

    private readonly int _seed;
    private readonly Random _dice;
    private readonly GameHouse _house = new();
    private readonly Auditor _auditor;
    private readonly List<string> _steps = [];
    private readonly SortedSet<string> _seen = [];
    private int _linesRead;
    private string _lastErrorAt = "";
    private bool _hadBadLine;

    static RandomPlayer() => RandomSeed.next = static () => (t_draws ?? Random.Shared).Next();

    public RandomPlayer(int seed) => (_seed, _dice, _auditor, t_draws) = (seed, new(seed), new(_house), new(seed));

    public string Summary =>
        $"Seed {_seed}: {_steps.Count} steps, {_auditor.Comparisons} towns compared, " +
        $"paid [{string.Join(' ', _auditor.Payouts.CountBy(static p => p.Split(' ')[0]).Select(static p => $"{p.Key}={p.Value}"))}], " +
        $"seen [{string.Join(' ', _seen)}]";

    public IReadOnlyList<string> Steps => _steps;

    private (string? Stage, string? Lap) Start => s_starts[_seed % s_starts.Length];
    private HeadlessHost Host => _house.Host;
    private bool IsInTown => _house.Scene == SceneNames.GAME && !_house.Get<LoadingScreen>().Node.ActiveSelf;
    /// <summary>Null between two chapters.</summary>
    private IStage? Stage => IsInTown ? _house.Get<IContent>().currentStage : null;
    private string Where => IsInTown ? _house.Get<ScreenManager>().GetLastScreen()?.GetType().Name ?? "town" : $"loading {_house.Scene}";

    public void Play(int steps)
    {
        try
        {
            Begin();
            for (var step = 1; step <= steps; step++)
            {
                TakeRandomStep();
                if (step % STEPS_BETWEEN_RESTS > 0) continue;
                ComeToRest();
                SailIfSailor();
            }
            Do("quit", () => Restart(isPowerCut: false));
            ComeToRest();
        }
        catch (Exception fault)
        {
            Assert.Fail($"Seed {_seed}, step {_steps.Count}: {fault}\nThe last steps:\n{string.Join('\n', _steps.TakeLast(STEPS_TOLD))}");
        }
    }

    public void Dispose()
    {
        _house.Dispose();
        t_draws = null;
    }

    private void Begin()
    {
        // Each step judges its own errors
        _house.ExpectError("");
        var stage = Start.Stage;
        if (stage is not null)
        {
            (_house.Stage, _house.IsQuiet) = (stage, true);
            _house.Start();
            if (_dice.Next(2) == 0) BuildBusyTown();
            _house.Run(1);
            _house.Quit();
        }
        (_house.Stage, _house.IsQuiet, _house.HasLessons) = (null, false, true);
        Open();
        Do("start", _house.WaitForTown);
        Do("windfall", GiveMoney);
        if (Start.Lap is null) return;
        ComeToRest();
        _house.Name("Wren");
        SailIfSailor();
        ComeToRest();
        if (_house.Get<ContentIdentity>().IsEvent) Do($"go on to the {Start.Lap}", JumpToLap);
    }

    private void JumpToLap()
    {
        _auditor.ExpectJump();
        _house.Get<IContent>().contentSavedData.currentStageId = $"{Sailor.REGATTA}_{Start.Lap}";
        _house.Get<LoadingScreen>().ShowScreenAndLoadScene(LoadingScreenStates.Initial, SceneNames.TIVRA_INIT);
        _house.Arrive();
        GiveMoney();
    }

    private void BuildBusyTown()
    {
        var businesses = _house.Get<IContent>().currentStage!.generatorEntities[..^1];
        GalleryTown.BuyBusinesses(_house.Get<ILifetimeScope>(), businesses.Length);
        foreach (var business in businesses) business!.generatorEntitySavedData.Automate();
    }

    /// <summary>Every start is in the main game, and chance alone would seldom lead back to the regatta.</summary>
    private void SailIfSailor()
    {
        if (Start.Lap is null || _house.Get<ContentIdentity>().IsEvent) return;
        if (_house.Get<ContentEventManager>().Balloons is not [var balloon, ..]) return;
        Tap(new("the regatta's balloon", Host.ScreenPoint(balloon.Node)));
        _house.Run(1);
        if (_house.Game.Loop.Scenes.FindActive("EventRewardScreen//ConfirmButton") is not { } join) return;
        Tap(new("join", Host.ScreenPoint(join)));
        _house.Run(3);
        Do("windfall", GiveMoney);
    }

    private void Open()
    {
        _house.Open();
        Host.Step = _dice.Next(2) == 0 ? 1 / 15f : 1 / 24f;
        if (_dice.Next(4) == 0) Host.Resize(new(1280, 800));
        _auditor.Join();
        Host.Loop.ErrorLogged += _ => _lastErrorAt = Environment.StackTrace;
    }

    private void Restart(bool isPowerCut, TimeSpan away = default)
    {
        var isWiped = _house.Preferences.GetInt(PrivacyPolicyTermsOfServiceScreen.CONSENT_PREFS_KEY) == 0;
        if (isWiped) _auditor.Forget();
        if (isPowerCut)
        {
            _auditor.ExpectPowerCut();
            _house.Kill();
        }
        else _house.Quit();
        if (away < TimeSpan.Zero) _auditor.ExpectEarlierClock();
        _house.Time.AdjustTime(_house.Time.GetUtcNow() + away);
        Open();
        // Now and then the next steps meet the loading screen
        if (IsUnlucky && _dice.Next(3) == 0) SpoilLine();
        else if (_dice.Next(5) > 0) _house.WaitForTown();
    }

    /// <summary>Failed requests are logged as errors, so on a bad line only an exception with another cause is a fault.</summary>
    private bool IsFault(string error) => _hadBadLine
        ? error.Contains("\n   at ", StringComparison.Ordinal) && !s_spoiltAnswers.Any(error.Contains)
        : !error.Contains(ASKED_FOR, StringComparison.Ordinal);

    /// <summary>Notes the step, takes it, and fails on whatever went wrong in it.</summary>
    private void Do(string name, Action step)
    {
        _steps.Add($"{Host.Loop.Time.RealNow,7:F2} {Where}: {name}");
        step();
        if (Host.State.QuitRequested)
        {
            _steps.Add("        the game ends itself");
            Restart(isPowerCut: false);
        }
        if (IsInTown)
        {
            _seen.UnionWith([Where, _house.Get<IContent>().currentStageId!]);
            // The hurried clock would outrun those who write
            _house.Get<ISerializer>().FinishWriting();
        }
        _house.Preferences.Save();
        var errors = _house.Logged.Skip(_linesRead).Where(static line => line.Level == LogLevel.Error).Select(static line => line.Text)
            .Where(IsFault);
        string[] faults = [.. errors, .. _auditor.Faults];
        _linesRead = _house.Logged.Count;
        if (faults.Length > 0) Assert.Fail(string.Join('\n', [.. faults.Distinct().Take(3), _lastErrorAt]));
    }
}
