/*
 * Drives the game as a player would for the store tests: it opens the market, scrolls, taps and
 * restarts, and reads balances. The constructor starts a GameHouse, buys three businesses and sets
 * fixed balances, from which the tests reckon their sums. Everything goes through House, and
 * services are looked up at each access because a restart replaces them. Methods that tap also run
 * the game for a moment, so that a caller finds the screen settled.
 */
using Autofac;
using Brannock.App;
using Brannock.Engine;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Tests.Store;

/// <summary>A player in a quiet town who goes shopping.</summary>
internal sealed class Shopper : IDisposable
{
    public const string PEARLS = TivraExtensions.HARD_CURRENCY_ID, BUTTONS = TivraExtensions.SOFT_CURRENCY_ID;

    public Shopper(string stage = "stage_004", Action<ContainerBuilder>? replace = null)
    {
        House = new GameHouse
        {
            Stage = stage, IsQuiet = true,
            Replace = builder =>
            {
                // Registered before the caller's own services: in Autofac the last registration of
                // a service wins, so a test can override this one too.
                builder.RegisterInstance(Shop);
                replace?.Invoke(builder);
            },
        }.Start();
        // The businesses come before the balances, so their cost can't disturb the 500 Pearls and
        // 1000 Buttons that tests count from.
        GalleryTown.BuyBusinesses(House.Get<ILifetimeScope>(), 3);
        (this[PEARLS], this[BUTTONS]) = (500, 1000);
        House.EndCelebrations();
    }

    public GameHouse House { get; }
    /// <summary>Stays the same over restarts.</summary>
    public SandboxShopSwitches Shop { get; } = new();
    public ICurrencyManager Currencies => House.Get<ICurrencyManager>();
    public IStoreManager Store => House.Get<IStoreManager>();
    public IUIScreen? Top => House.Get<ScreenManager>().GetLastScreen();
    public GachaScreenController Basket => House.Get<ScreenManager>().GetScreen<UIGachaScreen>().Controller;

    /// <summary>All amounts but the Coins, which grow by themselves.</summary>
    public Dictionary<string, double> Holdings =>
        Currencies.GetAllCurrencies().Where(static c => c.staticDataId != TivraExtensions.IDLE_CURRENCY_ID)
            .ToDictionary(static c => c.staticDataId, static c => c.Get());

    public double this[string currencyId]
    {
        get => Currencies.GetCurrencyAmount(currencyId);
        set => Currencies.SetCurrencyAmount(currencyId, value);
    }

    public void Dispose() => House.Dispose();

    /// <summary>All that the counter of Pearls shows from now on.</summary>
    public IReadOnlySet<string> WatchPearls()
    {
        // Reads the label at each drawn frame and keeps each text once. The caller holds the live
        // set, which goes on filling while the game runs.
        var (counter, seen) = (House.Host.Find("HomeHardCurrencyText").Need<Label>(), new HashSet<string>());
        House.Host.Loop.On(Phase.Draw, () => seen.Add(counter.Text));
        return seen;
    }

    /// <summary>
    /// Lists only amounts that differ, as new minus old, so spending is negative: 500 before and
    /// 480 now gives -20. Each currency held now must also be in the earlier snapshot, or the
    /// lookup throws.
    /// </summary>
    public Dictionary<string, double> ChangesSince(Dictionary<string, double> before) =>
        Holdings.Where(now => now.Value != before[now.Key]).ToDictionary(static now => now.Key, now => now.Value - before[now.Key]);

    /// <summary>For what waits for the disk: the hurried clock would otherwise outrun the writing thread.</summary>
    public void RunUntil(Func<bool> condition, float limit = 15) => House.RunUntil(() =>
    {
        // The condition is tested before the wait for the writer, so what has just reached the
        // disk counts at the next round.
        if (condition()) return true;
        (House.Get<ISerializer>() as JsonSerializer)?.FinishWriting();
        return false;
    }, limit);

    public void Tap(string name)
    {
        // Waits for the node to show, then half a second more before the tap and again after it,
        // so that movements can end.
        RunUntil(() => House.Shows(name));
        House.Run(0.5f);
        House.Host.Tap(name);
        House.Run(0.5f);
    }

    /// <summary>Scrolls the market to the item and taps one of its buttons.</summary>
    public void TapItem(string id, string button = "BuyButton") => TapNode(Find(id, button));

    public void TapNode(Node button)
    {
        House.Host.Tap(button);
        House.Run(0.6f);
    }

    public Node Find(string id, string name)
    {
        // Opens the store only if it isn't on top, so several items can be bought in a row.
        if (Top is not UIStoreScreen) Tap("storeTab");
        House.Run(1.1f);
        var market = (UIStoreScreen)Top!;
        // Searches inside the item's own node, since button names such as BuyButton repeat from
        // item to item. A missing item or button fails here.
        var found = market.Node.Find(id)!.Find(name)!;
        // The node must be scrolled into view before a tap at its place can hit it.
        market.ScrollView.ScrollTo(found);
        House.Run(0.1f);
        return found;
    }

    public string TextOf(string id, string label) => Find(id, label).Need<Label>().Text;

    /// <summary>From wherever the opening stands to its total.</summary>
    public void SkipToTotal()
    {
        // The basket's screen must be up before Escape is pressed, or the key would go to whatever
        // is on top.
        House.RunUntil(() => Top is UIGachaScreen, limit: 5);
        House.Run(0.5f);
        House.Host.Press(Keys.Escape);
        House.RunUntil(() => House.Shows("TotalPanel"), limit: 5);
    }

    public void CollectBasket()
    {
        SkipToTotal();
        Tap("TotalPanel/CollectButton");
    }

    /// <summary>Starts again with other game data.</summary>
    public void ComeBackWith(Action<JObject> editData)
    {
        House.Quit();
        // Open and WaitForTown replace Start here, because EditData has to be set after the
        // container exists and before the data is loaded.
        House.Open();
        House.Game.Services.Resolve<StartOverrides>().EditData = editData;
        House.WaitForTown();
        House.Run(1);
    }

    public void ComeBackAfter(TimeSpan time)
    {
        House.Quit();
        // The clock moves while the game is closed, so the next start sees the time as an absence.
        House.Time.Advance(time);
        House.Start().Run(1);
        // Clears the screens that greet a returning player, which would cover what the test wants
        // to tap.
        House.Get<ScreenManager>().HideAllScreens();
        House.Run(1);
    }
}
