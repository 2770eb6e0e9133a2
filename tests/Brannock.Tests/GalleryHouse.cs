using Autofac;
using Brannock.App;
using Brannock.Composition;
using Brannock.Debug;
using Brannock.Engine;
using Brannock.World;
using Tivra;

namespace Brannock.Tests;

/// <summary>The gallery without a window: parts of the interface, or a small town that really works.</summary>
internal sealed class GalleryHouse : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-gallery-").FullName;
    private readonly LogWatch _log = new();

    public GalleryHouse(string page = "Town 5", float width = 1080, float height = 1920)
    {
        Host = new(new GameProgram(new() { DataFolder = _folder, IsHeadless = true }).Loop, width, height);
        Host.Loop.Scenes.Register(Gallery.MakeScene(GamePages.All, page, GamePages.Bind));
        Host.Loop.Scenes.Load(Gallery.SceneName);
        Host.Frame();
        Get<SignalBus>().Subscribe<OnCreateWorldCompletedSignal>(() => Completed.Add(Host.Loop.Time.Frame));
        Host.Run(2);
    }

    public HeadlessHost Host { get; }
    /// <summary>Warnings and errors.</summary>
    public IEnumerable<string> Faults => _log.Faults;
    public IEnumerable<string> Errors => _log.Errors;
    /// <summary>The frames in which the town was told to be complete.</summary>
    public List<long> Completed { get; } = [];
    public SmallGame Game => Get<SmallGame>();
    public WorldManager Town => Get<WorldManager>();
    public TamselCamera Camera => Get<TamselCamera>();
    public GeneratorPanel[] Panels => [.. Town.Node.GetAllInChildren<GeneratorPanel>()];
    public ICurrencyManager Currencies => Game.Resolve<ICurrencyManager>();

    public double Coins
    {
        get => Currencies.GetCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID);
        set => Currencies.SetCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, value);
    }

    public T Get<T>() where T : notnull => Host.Loop.Services.Resolve<T>();

    public void ExpectError(params IEnumerable<string> fragments) => _log.ExpectError(fragments);

    /// <summary>Something on the panel of a business.</summary>
    public Node Panel(int place, string name) =>
        Get<GeneratorPanelManager>().UIGeneratorPanels[Game.Generator(place).generatorData.id].Node.Find(name)
        ?? throw new ArgumentException($"The panel has no \"{name}\"", nameof(name));

    public string Text(int place, string name) => Panel(place, name).Need<Label>().Text;

    public string Counter(string name = "HomeIdleCurrency") => Host.Find($"{name}Text").Need<Label>().Text;

    public void Tap(int place, string name) => Host.Tap(Panel(place, name));

    public void Dispose()
    {
        Host.Dispose();
        Directory.Delete(_folder, recursive: true);
        _log.AssertNoOtherError();
    }
}
