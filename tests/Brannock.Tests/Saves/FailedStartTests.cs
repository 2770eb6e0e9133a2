/*
 * Starts the game on broken content, held files and failing services, then checks what the player
 * still has and what is offered. The usual path is to play a sound town, quit, arm a fault or
 * damage a file, start again, and compare coins, errors and the `_gamesave-*` folders that hold
 * saves set aside. One BrokenPart per test carries the fault: the container gets it as a scene
 * part and inside the settings decorator, and its Reach throws while the moment matches and
 * failures are left. It must be armed after the first play, or the town to be kept would not come
 * about. Tests of the first scenes and services build a house of their own and share
 * AssertEndsOnce.
 */
using System.Collections;
using System.Text.RegularExpressions;
using Autofac;
using Brannock.App;
using Brannock.Content;
using Brannock.Engine;
using Brannock.Progression;
using Brannock.Saves;
using Brannock.Server;
using Brannock.Story;
using Brannock.Tests.App;
using Skelmir.SDK;
using Tivra;

namespace Brannock.Tests.Saves;

/// <summary>Broken content costs no save and blocks no chapter.</summary>
public sealed class FailedStartTests : IDisposable
{
    /// <summary>
    /// Shared by the test and the game's container, so a test can arm the fault from outside and
    /// read afterwards how many failures are left. A new one has no failures and lets the first
    /// start through.
    /// </summary>
    private readonly BrokenPart _part = new();
    private readonly GameHouse _house;

    /// <summary>
    /// Both registrations use the same part, so one countdown covers the settings, the scene part
    /// and the component it adds.
    /// </summary>
    public FailedStartTests() => _house = new()
    {
        Replace = builder =>
        {
            builder.RegisterInstance<IGameScenePart>(_part);
            builder.RegisterDecorator<ISettingsDataStorage>((_, _, sound) => new BrokenSettings(sound, _part));
        },
    };

    public void Dispose() => _house.Dispose();

    [Fact]
    public void A_start_that_always_fails_ends_in_the_popup_after_the_second_time_and_the_played_save_is_in_its_folder()
    {
        _house.ExpectError("could not be started", "stage_001", "Failed too many times");
        _house.Start().Play();
        // The path comes from the running game, so the content file can be damaged and mended
        // while the game is closed.
        var dataFile = _house.Get<ICacheManager>().MountFilePath(_house.ContentPath["main_game"]);
        _house.Get<ICurrencyManager>().SetCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 4321);
        _house.Quit();
        var sound = File.ReadAllText(dataFile);
        // Group 1 keeps the key and the opening quote, so `"_id": "stage_001"` becomes `"_id":
        // "lost"`. The save still names stage_001, which the content then lacks, and the fault
        // lies in the content alone.
        File.WriteAllText(dataFile, Regex.Replace(sound, "(\"_id\":\\s*\")stage_001\"", "$1lost\""));

        _house.Open();
        for (var round = 1; round <= 4; round++)
        {
            _house.RunToPopup();
            // Two starts fail before a popup comes, and the count runs on over the rounds: 2, 4,
            // 6, then 8.
            Assert.Equal(2 * round, _house.Errors.Count(static error => error.Contains("could not be started", StringComparison.Ordinal)));
            // Read from the disk side while the popup is up: the played coins must be in the save
            // folder itself, with no folder set aside.
            var coins = _house.Game.Services.Resolve<LocalSaves>().Read(TivraExtensions.IDLE_CURRENCY_ID);
            Assert.Contains("4321", coins, StringComparison.Ordinal);
            Assert.Empty(Directory.GetDirectories(_house.DataFolder, "_gamesave-*"));
            // The content is mended only in the last round and before the tap, so the try which
            // that tap begins is the first that can succeed.
            if (round == 4) File.WriteAllText(dataFile, sound);
            _house.Run(1);
            _house.Host.Tap("ConfirmButton");
            // Without this wait the next round's RunToPopup could meet the popup that was just
            // confirmed.
            _house.RunUntil(() => !_house.Shows("LoadingPopup"));
        }

        _house.WaitForTown();
        Assert.Equal(4321, _house.Coins);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Killed_while_another_save_is_tried_the_played_one_returns_with_what_was_not_sent(bool isCopyThere)
    {
        _house.ExpectError("could not be started", "stage_001", "Web Request Failed", "OnSyncSaveProgressFailed");
        _house.Start().Play();
        var dataFile = _house.Get<ICacheManager>().MountFilePath(_house.ContentPath["main_game"]);
        // Twenty dropped uploads keep the new amount from the server, so 4321 exists only in the
        // local save when the game quits.
        _house.Server.Faults.Plan("PUT /sync*", [.. Enumerable.Repeat(new Fault { Drop = true }, 20)]);
        _house.Get<ICurrencyManager>().SetCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 4321);
        _house.Run(1);
        _house.Quit();
        var sound = File.ReadAllText(dataFile);
        File.WriteAllText(dataFile, Regex.Replace(sound, "(\"_id\":\\s*\")stage_001\"", "$1lost\""));

        _house.Open();
        // The two cases kill the game at different points: as soon as the played save lies in its
        // own folder, or only once another main_game.json stands in its place.
        _house.RunUntil(() => Directory.GetDirectories(_house.DataFolder, "_gamesave-*").Length > 0);
        if (isCopyThere) _house.RunUntil(() => File.Exists(Path.Combine(_house.SaveFolder, "main_game.json")));
        _house.Kill();
        // With sound content again, a start has to bring back the folder that was set aside, not
        // go on with what the kill left behind.
        File.WriteAllText(dataFile, sound);

        _house.Start().Run(1);
        Assert.Equal(4321, _house.Coins);
        // The amount whose upload was dropped must reach the server after all, which shows that
        // the save came back with its unsent part.
        Assert.Contains("4321", _house.ServerCopy().Single(static item => item.Key == TivraExtensions.IDLE_CURRENCY_ID).Value, StringComparison.Ordinal);
        Assert.Empty(Directory.GetDirectories(_house.DataFolder, "_gamesave-*"));
    }

    /// <summary>Services and tasks wrap what they could not read.</summary>
    [Theory]
    [InlineData(Moment.Beginning), InlineData(Moment.Build), InlineData(Moment.Awake), InlineData(Moment.FirstFrame), InlineData(Moment.End)]
    public void A_file_that_stays_held_until_the_town_stands_leads_to_another_try_and_costs_nothing(Moment moment)
    {
        // The IOException lies two levels deep, inside an AggregateException, so it counts as a
        // read failure only if the inner exceptions are searched too.
        _part.Fault = new InvalidOperationException("A service is missing", new AggregateException(new IOException("The file is held")));
        _house.ExpectError("The file is held", "Failed too many times");
        _house.Start().Play();
        var coins = _house.Coins;
        _house.Quit();

        (_part.Moment, _part.Failures) = (moment, 2);
        _house.Open();
        // The part and its component reach the other moments by themselves. The end has to come
        // from here, when the game scene is loaded. For another chosen moment this call returns at
        // once.
        _house.Game.Loop.Scenes.Loaded += scene =>
        {
            if (scene.Name == SceneNames.GAME) _part.Reach(Moment.End);
        };
        _house.RunToPopup();
        // Zero failures left means that both were spent before the popup, so the try after the tap
        // meets none.
        Assert.Equal((0, "Retry"), (_part.Failures, _house.TextOf("ConfirmText")));
        _house.Host.Tap("ConfirmButton");
        _house.WaitForTown();

        Assert.Equal(coins, _house.Coins);
        Assert.Empty(Directory.GetDirectories(_house.DataFolder, "_gamesave-*"));
    }

    /// <summary>
    /// The number is how many saves are set aside. Without an inner IOException the save itself is
    /// suspected and moved to a folder; with one it stays where it is.
    /// </summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void Half_a_town_is_a_failed_start_and_a_file_that_cannot_be_read_says_nothing_against_the_save(bool isReadError, int savesAside)
    {
        _part.Fault = new InvalidOperationException("The part broke", isReadError ? new IOException("The part can't be read") : null);
        _house.ExpectError("could not be started");
        _house.Start().Play();
        var coins = _house.Coins;
        _house.Quit();

        // Moment is left at its default, Build, so the part throws before its component is added
        // to the world.
        _part.Failures = 1;
        _house.Start();

        // One failure, one error: the second try happens within the same Start and succeeds
        // without a popup. The coins must be the same in both cases, also where the save was set
        // aside.
        Assert.Single(_house.Errors);
        Assert.Equal((0, coins), (_part.Failures, _house.Coins));
        Assert.Equal(savesAside, Directory.GetDirectories(_house.DataFolder, "_gamesave-*").Length);
    }

    [Fact]
    public void A_save_in_a_chapter_that_this_version_lacks_is_told_to_be_of_a_newer_game()
    {
        _house.ExpectError("stage_999", "Failed too many times");
        _house.Start().Play();
        // Puts the save into a chapter that the content doesn't have. The forced sync below stores
        // it before the game quits.
        _house.Get<IContent>().contentSavedData.currentStageId = "stage_999";
        _house.Get<SaveGameListener>().ForceSyncSaveProgress(null);
        _house.Run(1);
        _house.Quit();

        _house.Open();
        _house.RunToPopup();
        Assert.Equal(("Your town is ahead", "Retry"), (_house.TextOf("TitleText"), _house.TextOf("ConfirmText")));
        // The save must still name the unknown chapter, so that a game which has it can go on from
        // there.
        Assert.Contains("stage_999", _house.Game.Services.Resolve<LocalSaves>().Read("main_game"), StringComparison.Ordinal);
    }

    [Fact]
    public void A_fetched_save_that_was_played_since_is_kept_when_it_fails()
    {
        _house.ExpectError("stage_999");
        _house.Start().Play();
        for (var round = 0; round < 2; round++)
        {
            _house.Quit();
            _house.Change("main_game", "stage_001", "stage_999");
            _house.Start();
        }
        // Two rounds, two folders: the save set aside by the second failure must not take the
        // place of the first one's.
        Assert.Equal(2, Directory.GetDirectories(_house.DataFolder, "_gamesave-*").Length);
    }

    [Theory]
    [InlineData("")]
    [InlineData(null)]
    public void A_damaged_scene_is_fetched_again_and_the_chapter_can_end(string? text)
    {
        _house.Stage = "stage_002";
        _house.Start().Quit();
        // Single also proves that the first start left exactly one copy of the scene. The two
        // cases then empty that file or delete it.
        var scene = Assert.Single(Directory.GetFiles(_house.DataFolder, "cloud_002.json", SearchOption.AllDirectories));
        if (text is null) File.Delete(scene);
        else File.WriteAllText(scene, text);

        _house.Start();
        var events = _house.Get<IEventManager>();
        events.Dispatch(events.Get<AscensionConfirmedEvent>());

        // The chapter's closing story can only play if the damaged or missing scene was replaced
        // during the start above.
        _house.RunUntil(() => _house.Get<PPMain>().Controller.isPlaying, limit: 5);
        _house.Quit();
        _house.Start();
        Assert.DoesNotContain(_house.Requests, static request => Regex.IsMatch(request, "^GET .*plot_points"));
    }

    /// <summary>
    /// Build must stay first. It has the value 0 and so is the default of BrokenPart.Moment, on
    /// which the tests that set only Failures rely.
    /// </summary>
    public enum Moment { Build, Beginning, Awake, FirstFrame, End }

    [Fact]
    public void A_scene_that_another_program_holds_while_the_town_opens_is_there_afterwards()
    {
        _house.ExpectError("could not be started", "\"cloud_002\" can't be read");
        _house.Stage = "stage_002";
        _house.Open();
        _house.RunTo(SceneNames.TIVRA_INIT);
        var scene = Assert.Single(Directory.GetFiles(_house.DataFolder, "cloud_002.json", SearchOption.AllDirectories));
        // The stream belongs to this one statement: FileShare.None shuts other readers out from
        // the init scene up to the loading scene, and the file is free again before the town is
        // awaited.
        using (new FileStream(scene, FileMode.Open, FileAccess.Read, FileShare.None)) _house.RunTo(SceneNames.LOADING);
        _house.WaitForTown();
        // Stories that the opening began are ended first, so isPlaying below speaks of the one
        // that the event starts.
        _house.EndStories();

        var events = _house.Get<IEventManager>();
        events.Dispatch(events.Get<AscensionConfirmedEvent>());
        _house.RunUntil(() => _house.Get<PPMain>().Controller.isPlaying, limit: 5);
    }

    /// <summary>Also the popup that could offer another try.</summary>
    [Theory]
    [InlineData("screens/loading"), InlineData("scenes/splash"), InlineData("screens/privacy_policy"), InlineData("screens/loading_popup")]
    public void What_the_first_scenes_cannot_read_ends_the_program_with_the_cause(string layout)
    {
        // Captured by the lambda, so the count outlives a failed start. The path is compared first
        // and only a match counts down: the first request finds 1 and fails, the next finds 0 and
        // gets the layout.
        var tries = 1;
        using var house = new GameHouse
        {
            Replace = builder => builder.RegisterDecorator<IResources>((_, _, sound) => new HeldLayout(sound, path => path == layout && tries-- > 0)),
        };
        AssertEndsOnce(house);
    }

    [Theory]
    [InlineData(typeof(SkelmirSDKSettings)), InlineData(typeof(WebPages)), InlineData(typeof(LoadingSettings)), InlineData(typeof(ICrashReporter))]
    // The first frame tries twice
    [InlineData(typeof(AssetBundleSettings), 2)]
    public void A_service_that_cannot_read_its_file_ends_the_program_with_the_cause(Type service, int tries = 1)
    {
        using var house = new GameHouse
        {
            Replace = builder =>
            {
                // In Autofac a later registration becomes the default for its type. The five
                // services are replaced together, but only the one under test throws; the others
                // are made as usual.
                Hold(builder, static _ => AuthoredSettings.Read<SkelmirSDKSettings>());
                Hold(builder, static _ => AuthoredSettings.Read<WebPages>());
                Hold(builder, static _ => AuthoredSettings.Read<LoadingSettings>());
                Hold(builder, static _ => AuthoredSettings.Read<AssetBundleSettings>());
                Hold<ICrashReporter>(builder, static c => new LocalCrashReporter(c.Resolve<Device>(), TimeProvider.System));
            },
        };
        AssertEndsOnce(house);

        // The type is checked before the countdown, so other services don't use up tries. A
        // factory that throws leaves no single instance behind, so the next resolve calls it
        // again: with 2 tries it throws twice and then makes the service.
        void Hold<T>(ContainerBuilder builder, Func<IComponentContext, T> make) where T : notnull =>
            builder.Register(c => typeof(T) == service && tries-- > 0 ? throw new IOException("It is held") : make(c)).SingleInstance();
    }

    /// <summary>Whoever runs the program can start it again.</summary>
    private static void AssertEndsOnce(GameHouse house)
    {
        house.ExpectError("It is held", "failed");
        house.Open();
        // The container may wrap the cause, so the innermost exception is compared. It has to come
        // out of the run itself and not end in a popup.
        Assert.Equal("It is held", Assert.ThrowsAny<Exception>(house.WaitForTown).GetBaseException().Message);
        house.Quit();
        // The tries are spent by now, so the same house has to start normally.
        house.Start();
    }

    [Fact]
    public void The_time_away_is_paid_once_when_a_start_fails_after_it()
    {
        // A read failure leaves the save in place, so the second try works on the same records
        // that the first one may already have paid into.
        _part.Fault = new IOException("The part can't be read");
        _house.ExpectError("could not be started");
        _house.Start().Play();
        // An automated generator earns while the game is closed. Without it there would be no time
        // away to pay.
        _house.Get<IContent>().currentStage!.generatorEntities[0]!.Automate();
        _house.EndCelebrations();
        var before = _house.Coins;
        _house.Quit();
        _house.Time.Advance(TimeSpan.FromHours(1));

        _part.Failures = 1;
        // Something asks for a flush before the start fails
        _part.OnFailure = () => _house.Get<IPrefsManager>().Set("asked", "1", forceSerialize: true);
        // The first try fails at Build after the forced flush, and the second one opens the town.
        // Earnings flushed by the first must not be paid again.
        _house.Start();

        Assert.Equal(0, _part.Failures);
        // The upper bound leaves a tenth for what is earned after the start. With a quantity of
        // 100, a gain of 105 passes and a double payment of 200 fails.
        Assert.InRange(_house.Coins - before, 1, 1.1 * _house.Get<OfflineProgressInfo>().Quantity);
    }

    /// <summary>
    /// Throws its Fault a set number of times at one chosen moment of a start and is harmless
    /// otherwise.
    /// </summary>
    private sealed class BrokenPart : IGameScenePart
    {
        public int Failures { get; set; }
        public Moment Moment { get; set; }
        public Exception Fault { get; set; } = new InvalidOperationException();

        public void Build(GameRoots roots)
        {
            // Comes before the component is added, so a failure here leaves the world without it,
            // and Awake and FirstFrame are not reached in that try.
            Reach(Moment.Build);
            roots.World.Add(new BrokenThing(this));
        }

        public Action? OnFailure { get; set; }

        public void Reach(Moment moment)
        {
            if (moment != Moment || Failures == 0) return;
            // Counted before the callback and the throw. With Failures at 2, two calls at the
            // chosen moment throw and the third passes.
            Failures--;
            OnFailure?.Invoke();
            throw Fault;
        }
    }

    private sealed class BrokenThing(BrokenPart part) : Component
    {
        protected override void Awake() => part.Reach(Moment.Awake);

        protected override void Start() => part.Reach(Moment.FirstFrame);
    }

    private sealed class HeldLayout(IResources sound, Func<string, bool> isHeld) : IResources
    {
        public Sprite? FindSprite(string path) => sound.FindSprite(path);

        /// <summary>
        /// The predicate may count down, so it is asked once per creation and not in the other
        /// methods.
        /// </summary>
        public Node CreateLayout(string path) => isHeld(path) ? throw new IOException("It is held") : sound.CreateLayout(path);

        public bool HasLayout(string path) => sound.HasLayout(path);

        public void UsePackages(IReadOnlyList<IContentPackage> packages) => sound.UsePackages(packages);
    }

    private sealed class BrokenSettings(ISettingsDataStorage sound, BrokenPart part) : ISettingsDataStorage
    {
        public IEnumerator Initialize() => sound.Initialize();

        public bool Has(string key)
        {
            // Every start of a content begins with this one
            if (key == "time_interval_to_save") part.Reach(Moment.Beginning);
            return sound.Has(key);
        }

        public string GetRawData(string key) => sound.GetRawData(key);

        public void SetRawData(string key, string data) => sound.SetRawData(key, data);
    }
}
