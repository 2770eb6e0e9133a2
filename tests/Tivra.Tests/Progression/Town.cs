/*
 * Sets up the small game that the progression tests play in, on top of TestGame. A test adds its
 * own definitions with Define, then opens a content, and only then earns, buys or loads entities.
 * Passing an earlier town to the constructor plays a restart: the new one reads the same saves at
 * a later time. The other methods are shorthands for currencies, businesses and events.
 */
using Tivra.Fixtures;

namespace Tivra.Tests.Progression;

/// <summary>
/// A game with three free businesses that earn 10 gold a second, gems, two cards and two rewards. Its contents and
/// goals are up to the test.
/// </summary>
internal sealed class Town : TestGame
{
    public const string CONTENT = "town";

    /// <summary>
    /// Takes only the serializer and the device time from the earlier town, so definitions have to
    /// be made again, which lets a test change them between two runs. Without an earlier town the
    /// time begins at START.
    /// </summary>
    public Town(Town? earlier = null, long timeAway = 0) : base(earlier?.Resolve<ISerializer>(), (earlier?.deviceTime ?? START) + timeAway)
    {
        Define(new TagData("card")).Define(new CurrencyData("gems", COMMON)).Define(Card("smith"), Card("miller"));
        Define<IRewardData>(new CurrencyRewardData("ten_gems", "gems", 10, 10), new CurrencyRewardData("one_gem", "gems", 1, 1));
        AddGenerator("forge", 10, ladder: [10, 25]);
        AddGenerator("mill", 10, ladder: [10, 25]);
        AddGenerator("farm", 10, ladder: [10, 25]);
    }

    public IContent content => Resolve<IContent>();
    public IStage stage => content.currentStage!;

    /// <summary>
    /// T matters: tests name the interface, as in Define&lt;IGoalData&gt;, under which Load later
    /// asks for the data. Calls for the same type add up.
    /// </summary>
    public Town Define<T>(params T[] definitions) where T : class, IStaticData
    {
        data.AddDataCollection(definitions);
        return this;
    }

    public Town Open(string contentId = CONTENT)
    {
        Play(contentId);
        return this;
    }

    /// <summary>Opens the town with one stage and no goals.</summary>
    public Town OpenPlain() => Define(new ContentData(CONTENT, ["first"], [], []))
        .Define<StageData>(A.StageData().WithId("first").WithGeneratorEntityIds("forge", "mill", "farm"))
        .Open();

    public T Load<T, TData>(string id) where T : class, IEntityController where TData : class, IEntityData =>
        Resolve<ILoaderService>().LoadEntity<T, TData>(id)!;

    public IUpgradeableCurrency CardOf(string id) => currencies.GetCurrency<IUpgradeableCurrency>(id)!;

    public void Earn(string currencyId, double amount) => currencies.AddCurrencyAmount(currencyId, amount);

    public double Owned(string currencyId) => currencies.GetCurrencyAmount(currencyId);

    /// <summary>
    /// Makes one purchase and adds the remaining units directly, so five units count as a single
    /// purchase for goals that count buying.
    /// </summary>
    public void Buy(string business, int units = 1)
    {
        Generator(business).Buy();
        if (units > 1)
        {
            Generator(business).IncrementGeneratorUnit(units - 1);
        }
    }

    public void Automate(params string[] businesses)
    {
        foreach (var business in businesses)
        {
            // Buy is called first even if the business is already owned, so automating one twice
            // also buys it twice.
            Generator(business).Buy();
            Generator(business).Automate();
        }
    }

    /// <summary>
    /// The event is filled before it is dispatched, since listeners read it during the dispatch.
    /// </summary>
    public void Send<T>(Action<T> initialize, object? sender = null) where T : class, IEvent
    {
        var gameEvent = events.Get<T>();
        initialize(gameEvent);
        events.Dispatch(gameEvent, sender);
    }

    /// <summary>Counts how often an event is heard from now on.</summary>
    public Func<int> Count<T>() where T : class, IEvent
    {
        // The subscription and the returned function share this variable, so calling the function
        // later gives the count up to that moment.
        var count = 0;
        events.Subscribe<T>(_ => count++);
        return () => count;
    }

    /// <summary>
    /// Three levels at one gem each, so a test must hand out gems before it upgrades a card.
    /// </summary>
    private static UpgradeableCurrencyData Card(string id) => An.UpgradeableCurrencyData()
        .WithId(id).WithRarityId(COMMON).WithTagIds("card").WithUpgradeLevelDatas(Level(), Level(), Level()).Build();

    private static UpgradeLevelData Level() => new([new UpgradeRequirement("gems", 1)]);
}
