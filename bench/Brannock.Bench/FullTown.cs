using Autofac;
using Brannock.App;
using Brannock.Composition;
using Brannock.Debug;
using Brannock.Engine;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Bench;

/// <summary>The whole game in its last chapter, which gets a business on each of the twelve places of the map.</summary>
internal sealed class FullTown : IDisposable
{
    private const string CHAPTER = "stage_006";
    private const int PLACES = 12;

    private readonly string _folder = Directory.CreateTempSubdirectory("town-bench").FullName;
    private readonly GameProgram _game;

    /// <summary>Reaches its town as the gallery and the tests do.</summary>
    public FullTown()
    {
        Log.Sink = (level, text) =>
        {
            if (level != LogLevel.Error) return;
            Console.Error.WriteLine(text);
            Environment.ExitCode = 1;
        };
        var page = new GamePage("Full town", CHAPTER)
        {
            EditData = static data => GalleryTown.SetBusinesses(data, CHAPTER, PLACES),
            Prepare = _ => Fill(),
        };
        _game = new(new() { DataFolder = _folder, IsHeadless = true }, GameGallery.Bind(page));
        GameGallery.Start(_game);
    }

    public Loop Loop => _game.Loop;
    public bool IsThere => Get<GameGallery>().IsShown;

    private IGeneratorEntity[] Businesses => [.. Get<IContent>().currentStage!.generatorEntities.OfType<IGeneratorEntity>()];

    public T Get<T>() where T : notnull => Loop.Services.Resolve<T>();

    /// <summary>The last business is asked what it costs to let it collect by itself.</summary>
    public void ShowDialog() =>
        Get<ScreenManager>().GetScreen<UIAutomateGeneratorScreen>().Show(Get<Instantiator>().Create<AutomateGeneratorScreenController>(Businesses[^1]));

    /// <summary>All but the last one.</summary>
    public void Automate()
    {
        foreach (var business in Businesses[..^1])
        {
            business.Automate();
            if (!business.IsAutomated()) throw new InvalidOperationException($"{business.staticDataId} can't be automated");
        }
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>Buys all businesses, with cards that allow their automation.</summary>
    private void Fill()
    {
        var currencies = Get<ICurrencyManager>();
        currencies.AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 1e30);
        GalleryTown.BuyBusinesses(Loop.Scenes.Current!.Scope!, PLACES);
        foreach (var asked in Businesses.SelectMany(static b => b.generatorBalanceData.upgradeableCurrencyAutomationRequirements))
        {
            var card = currencies.GetCurrency<IUpgradeableCurrency>(asked.upgradeableCurrencyId)!;
            while (card.level < asked.upgradeableCurrencyLevel) card.upgradeableSavedData.Upgrade();
        }
    }
}
