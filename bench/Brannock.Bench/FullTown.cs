using System.IO.Compression;
using Autofac;
using Brannock.Accounts;
using Brannock.App;
using Brannock.Composition;
using Brannock.Engine;
using Brannock.Story;
using Brannock.Ui;
using Brannock.World;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Bench;

/// <summary>The whole game in its last chapter, which gets a business on each of the twelve places of the map.</summary>
internal sealed class FullTown : IDisposable
{
    private const string CHAPTER = "stage_006";

    private readonly string _folder = Directory.CreateTempSubdirectory("town-bench").FullName;
    private GameProgram? _game;

    public FullTown()
    {
        Log.Sink = static (level, text) =>
        {
            if (level == LogLevel.Error) Console.Error.WriteLine(text);
        };
        Serve();
        // A first start leaves a save, and the save says in which chapter the next one begins
        using (var host = new HeadlessHost(Open().Loop)) RunToTown(host);
        var save = Path.Combine(_folder, "data", "_gamesave", "_gamesave", "main_game.json");
        File.WriteAllText(save, File.ReadAllText(save).Replace("stage_001", CHAPTER, StringComparison.Ordinal));
    }

    public IGeneratorEntity[] Businesses => [.. Get<IContent>().currentStage!.generatorEntities.OfType<IGeneratorEntity>()];

    private Loop Loop => _game!.Loop;

    public T Get<T>() where T : notnull => Loop.Services.Resolve<T>();

    public GameProgram Open()
    {
        _game = new(new() { DataFolder = Path.Combine(_folder, "data"), ServedFolder = Path.Combine(_folder, "served"), IsHeadless = true });
        _game.Device.Preferences.SetInt(PrivacyPolicyTermsOfServiceScreen.CONSENT_PREFS_KEY, 1);
        _game.Start();
        return _game;
    }

    public void RunToTown(HeadlessHost host)
    {
        host.RunUntil(IsThere);
        host.Run(1);
    }

    /// <summary>The town stands, and no story plays.</summary>
    public bool IsThere()
    {
        if (Loop.Scenes.CurrentName != SceneNames.GAME || Get<LoadingScreen>().Node.ActiveSelf) return false;
        var story = Get<PPMain>().Controller;
        if (story.isPlaying) story.Skip();
        return !story.isPlaying;
    }

    /// <summary>All businesses work; the last one is asked what it costs to let it collect by itself.</summary>
    public void Fill()
    {
        var currencies = Get<ICurrencyManager>();
        currencies.AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 1e30);
        foreach (var business in Businesses)
        {
            if (!business.IsBought()) business.Buy();
            var card = currencies.GetCurrency<IUpgradeableCurrency>(business.GetUpgradeableCurrencyId()!)!;
            card.Add(0);
            while (!business.MeetsAutomationUnlockRequirements() && card.level < 10) card.upgradeableSavedData.Upgrade();
            foreach (var asked in business.generatorBalanceData.upgradeableCurrencyAutomationRequirements)
                if (currencies.GetCurrency<IUpgradeableCurrency>(asked.upgradeableCurrencyId) is { } other)
                {
                    other.Add(1);
                    while (other.level < asked.upgradeableCurrencyLevel) other.upgradeableSavedData.Upgrade();
                }
        }
    }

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

    private void Serve()
    {
        var (from, to) = (ContentFiles.Roots.Select(static r => Path.Combine(r, "server")).First(Directory.Exists), Path.Combine(_folder, "served"));
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        using var archive = ZipFile.Open(Path.Combine(to, "dev", "game_data", "main_game.zip"), ZipArchiveMode.Update);
        var entry = archive.GetEntry("main_game.json")!;
        JObject data;
        using (var reader = new StreamReader(entry.Open())) data = JObject.Parse(reader.ReadToEnd());
        entry.Delete();
        // The slowest place of every business there is
        var places = data["IGeneratorEntityData"]!.GroupBy(static p => (string)p["_generatorDataId"]!).Select(static g => (string)g.Last()["_id"]!);
        data["IStageData"]!.Single(static s => (string)s["_id"]! == CHAPTER)["_generatorEntityIds"] = new JArray(places);
        using var writer = new StreamWriter(archive.CreateEntry("main_game.json").Open());
        writer.Write(data.ToString());
    }
}
