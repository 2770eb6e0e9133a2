/*
 * Sets up a complete headless game on a temporary data folder and opens one gallery page in it, so
 * that a test can read and tap the panels of a town. The constructor builds the loop, registers
 * and loads the page, then runs half a second before the test takes over. The other members reach
 * the running game through the loop's services or the host, and errors logged along the way gather
 * in Errors.
 */
using Autofac;
using Brannock.App;
using Brannock.Debug;
using Brannock.Engine;
using Tivra;

namespace Brannock.Tests.World;

/// <summary>A page of the gallery with a small town that works, without a window.</summary>
internal sealed class PanelTown : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("brannock-panels-");

    public PanelTown(string page = "New town")
    {
        // Set before the game is built, so that errors while the page loads are kept too. Levels
        // other than Error are dropped.
        Log.Sink = (level, text) =>
        {
            if (level == LogLevel.Error) Errors.Add(text);
        };
        Host = new(new GameProgram(new() { DataFolder = _folder.FullName, IsHeadless = true }).Loop);
        Host.Loop.Scenes.Register(Gallery.MakeScene(GamePages.All, page, GamePages.Bind));
        Host.Loop.Scenes.Load(Gallery.SceneName);
        Host.Run(0.5f);
    }

    public HeadlessHost Host { get; }
    public List<string> Errors { get; } = [];
    public SmallGame Game => Get<SmallGame>();
    public ICurrencyManager Currencies => Game.Resolve<ICurrencyManager>();

    public double Coins
    {
        get => Currencies.GetCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID);
        set => Currencies.SetCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, value);
    }

    public T Get<T>() where T : notnull => Host.Loop.Services.Resolve<T>();

    /// <summary>Something on the panel of a business.</summary>
    public Node Panel(int place, string name) =>
        Get<Brannock.World.GeneratorPanelManager>().UIGeneratorPanels[Game.Generator(place).generatorData.id].Node.Find(name)
        ?? throw new ArgumentException($"The panel has no \"{name}\"", nameof(name));

    public string Text(int place, string name) => Panel(place, name).Need<Label>().Text;

    /// <summary>
    /// The default name reads the node "HomeIdleCurrencyText".
    /// </summary>
    public string Counter(string name = "HomeIdleCurrency") => Host.Find($"{name}Text").Need<Label>().Text;

    public void Tap(int place, string name) => Host.Tap(Panel(place, name));

    public void Dispose()
    {
        // The host goes first, so that the game has ended before its data folder is deleted.
        Host.Dispose();
        _folder.Delete(recursive: true);
    }
}
