/*
 * Runs the gallery headless for a test, over a data folder of its own that Dispose deletes. The
 * constructor and Open both end in WaitForPage, so the caller finds the page shown. Tests then
 * address a business by its place: Generator turns the place into an entity, and Panel, Text and
 * Tap go from there to the nodes of its panel.
 */
using System.Globalization;
using Autofac;
using Brannock.App;
using Brannock.Composition;
using Brannock.Engine;
using Brannock.World;
using Tivra;

namespace Brannock.Tests;

/// <summary>The gallery without a window: one page, over the real game.</summary>
internal sealed class GalleryHouse : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-gallery-").FullName;
    private readonly LogWatch _log = new();

    /// <param name="hasFixedNumbers">The page's businesses and cards are those of <see cref="SmallTown"/>.</param>
    public GalleryHouse(string page = "Town 5", float width = 1080, float height = 1920, bool hasFixedNumbers = true)
        : this(hasFixedNumbers && Page(page) is { EditData: not null } first
            ? first with { EditData = first.EditData + SmallTown.Replace } : Page(page), width, height)
    {
    }

    public GalleryHouse(GamePage first, float width = 1080, float height = 1920)
    {
        // Set before the game is built, so that whatever formats by the current culture gives the
        // same text on every machine.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");
        var game = new GameProgram(new() { DataFolder = _folder, IsHeadless = true }, GameGallery.Bind(first));
        Host = new(game.Loop, width, height);
        // Attached before the gallery starts, so that the first load isn't missed. Each load of
        // the game scene subscribes again, because Get resolves from the services that the loop
        // holds at that moment. Completed is not cleared by Open and grows over the pages.
        Host.Loop.Scenes.Loaded += scene =>
        {
            if (scene.Name == SceneNames.GAME) Get<SignalBus>().Subscribe<OnCreateWorldCompletedSignal>(() => Completed.Add(Host.Loop.Time.Frame));
        };
        GameGallery.Start(game);
        WaitForPage();
    }

    public HeadlessHost Host { get; }
    /// <summary>Warnings and errors.</summary>
    public IEnumerable<string> Faults => _log.Faults;
    public IEnumerable<string> Errors => _log.Errors;
    /// <summary>The frames in which the town was told to be complete.</summary>
    public List<long> Completed { get; } = [];
    public WorldManager Town => Get<WorldManager>();
    public TamselCamera Camera => Get<TamselCamera>();
    public GeneratorPanel[] Panels => [.. Town.Node.GetAllInChildren<GeneratorPanel>()];
    public ICurrencyManager Currencies => Get<ICurrencyManager>();

    public double Coins
    {
        get => Currencies.GetCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID);
        set => Currencies.SetCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, value);
    }

    public T Get<T>() where T : notnull => Host.Loop.Services.Resolve<T>();

    public void ExpectError(params IEnumerable<string> fragments) => _log.ExpectError(fragments);

    /// <summary>
    /// The place counts from 0 in the current stage. Without a stage this throws; an empty place is
    /// passed on as null.
    /// </summary>
    public IGeneratorEntity Generator(int place) => Get<IContent>().currentStage!.generatorEntities[place]!;

    /// <summary>Skips hero moments and the screens of new and raised cards.</summary>
    public void EndCelebrations() => Host.RunUntil(Host.Loop.SkipCelebration);

    /// <summary>Goes to another page.</summary>
    public void Open(string page)
    {
        Get<GameGallery>().Open(Page(page));
        WaitForPage();
    }

    /// <summary>Something on the panel of a business.</summary>
    public Node Panel(int place, string name) =>
        Get<GeneratorPanelManager>().UIGeneratorPanels[Generator(place).generatorData.id].Node.Find(name)
        ?? throw new ArgumentException($"The panel has no \"{name}\"", nameof(name));

    public string Text(int place, string name) => Panel(place, name).Need<Label>().Text;

    public string Counter(string name = "HomeIdleCurrency") => Host.Find($"{name}Text").Need<Label>().Text;

    public void Tap(int place, string name) => Host.Tap(Panel(place, name));

    public void Dispose()
    {
        // The host goes first, so that the folder isn't deleted under a running game. The log is
        // checked last, since a failed check throws and would skip the clean-up.
        Host.Dispose();
        Directory.Delete(_folder, recursive: true);
        _log.AssertNoOtherError();
    }

    /// <summary>
    /// Single throws when the name is unknown or taken twice, so a misspelt page fails at once.
    /// </summary>
    private static GamePage Page(string name) => GamePages.All.Single(p => p.Name == name);

    private void WaitForPage()
    {
        // Nobody looks at the loading screen
        Host.Step = 0.1f;
        Host.RunUntil(() => Get<GameGallery>().IsShown);
        // Loading ran at 0.1 s a frame, six times this step. The test gets the finer step back,
        // and one frame has passed with it before the caller goes on.
        Host.Step = 1 / 60f;
        Host.Run(1);
    }
}
