/*
 * Buys pages of the tech tree and compares what a feature yields before and after. Start opens the
 * house with the clouds' first reward replaced, Fill buys levels, and each measuring method plays
 * one feature and returns a number. Gain gives the change in one currency around an action, so
 * earlier measurements do not spoil later ones.
 */
using Autofac;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Tests.App;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Tests.Progression;

/// <summary>The pages that change no modifier, measured by what their features give in the whole game.</summary>
public sealed class BonusPageTests : IDisposable
{
    private readonly GameHouse _house = new() { Stage = "stage_004", IsQuiet = true };

    public void Dispose() => _house.Dispose();

    private ICurrencyManager Currencies => _house.Get<ICurrencyManager>();
    private IStage Stage => _house.Get<IContent>().currentStage!;
    private IReward Cloud => _house.Get<IRewardManager>().GetReward(Stage.stageData.ascensionRewardId)!;

    [Theory]
    [InlineData("page_bigger_giggles", 10, 20)]
    [InlineData("page_longer_feather", 11, 17)]
    [InlineData("page_longer_afternoons", 1, 3)]
    [InlineData("page_room_for_dessert", 15, 30)]
    public void A_full_page_pays_more_at_once_after_a_restart_and_in_the_next_chapter(string id, double without, double with)
    {
        // Holds the method, not its result, so every call measures the house as it runs at that
        // moment, also after a restart.
        Func<double> measure = id switch
        {
            "page_bigger_giggles" => PresentsOfTheCloud,
            "page_longer_feather" => SecondsOfTickling,
            "page_longer_afternoons" => HoursOfAQuickHour,
            _ => ButtonsOfADessert,
        };
        Start();
        Assert.Equal(without, measure(), tolerance: 0.2);

        // Nine is only an upper limit, since Fill stops at the page's last level.
        Fill(id, levels: 9);
        Assert.Equal(with, measure(), tolerance: 0.2);

        // The first round restarts the same chapter and the second moves on to the next. Nothing
        // is bought again, so the effect must come from the save.
        foreach (var stage in (string[])["stage_004", "stage_005"])
        {
            _house.Quit();
            _house.Stage = stage;
            Start();
            Assert.Equal(with, measure(), tolerance: 0.2);
        }
    }

    [Fact]
    public void A_cloud_gives_more_postcards_but_no_halves()
    {
        Start("gacha_gold");
        GalleryTown.BuyBusinesses(_house.Get<ILifetimeScope>(), 3);
        var without = Cards();
        Fill("page_bigger_giggles", levels: 1);

        Assert.All(Cards(), static amount => Assert.Equal(Math.Floor(amount), amount));
        // One level must add at least one card over all the draws, but no more than half as much
        // again.
        Assert.InRange(Cards().Sum(), without.Sum() + 1, 1.5 * without.Sum());

        // Uses the same 500 seeds before and after the upgrade. The result is a finished array, so
        // the first one keeps its old amounts.
        double[] Cards() => [.. Enumerable.Range(0, 500).SelectMany(seed => Cloud.CalculateRewards(seed)).Select(static a => a.currencyAmount)];
    }

    private void Fill(string id, int levels)
    {
        _house.Preferences.SetBool(NodePreferences.IGNORE_NODE_REQUIREMENTS_KEY, true);
        Currencies.AddCurrencyAmount(TivraExtensions.ASCENSION_CURRENCY_ID, 100);
        // Ends after the given number of levels or at the page's maximum, whichever comes first.
        for (var page = _house.Get<INodeManager>().GetNode(id)!; levels > 0 && !page.IsMaxLevel; levels--) page.Upgrade();
    }

    /// <summary>The cloud's random basket makes way for ten Buttons.</summary>
    private void Start(string present = "buttons_010")
    {
        _house.Open();
        // Must be set after Open, which makes the game, and before the wait in which its data is
        // loaded.
        _house.Game.Services.Resolve<StartOverrides>().EditData = data =>
        {
            foreach (var cloud in data["CorvaneAscensionRewardData"]!)
                cloud["_ascensionRewardGroups"]![0]!["_rewardIds"] = new JArray(present);
        };
        _house.WaitForTown();
    }

    /// <summary>
    /// Single demands exactly one amount, which holds because Start has put a fixed present in
    /// place of the basket.
    /// </summary>
    private double PresentsOfTheCloud() => Cloud.CalculateRewards(0).Single().currencyAmount;

    private double SecondsOfTickling()
    {
        var tickling =
            _house.Get<Instantiator>().CreateLayout<TapMinigameController>("screens/tickle", _house.Get<BossFightManager>().Node);
        tickling.Initialize(Stage, _house.Get<IEconomy>(), []);
        tickling.BeginMinigame(null);
        // Taps until one is counted, so the time is taken from the first tap that the game
        // accepts.
        _house.RunUntil(() =>
        {
            _house.Host.Tap("Cloud");
            return tickling.TotalTaps > 0;
        });
        var begun = _house.Game.Loop.Time.Now;
        _house.RunUntil(() => !tickling.IsPlaying);
        var seconds = _house.Game.Loop.Time.Now - begun;
        // Removed so that the next measurement begins with a fresh game.
        tickling.Node.Destroy();
        return seconds;
    }

    private double HoursOfAQuickHour()
    {
        var business = Stage.generatorEntities[0]!;
        // The measurement can run more than once in a house, and the business may already be
        // owned.
        if (!business.IsBought()) business.Buy();
        business.generatorEntitySavedData.Automate();
        var hour = Currencies.GetCurrency<CorvaneTimeSkipCurrency>("time_skip_hour")!;
        hour.Add(1);
        var coins = Gain(TivraExtensions.IDLE_CURRENCY_ID, () => _house.Get<TimeSkipService>().TryUse(hour));
        // Divides the coins by what the business earns in an hour, with its duration in
        // milliseconds. A payout of 10 every 2000 gives 18000 an hour, so 54000 coins would be 3
        // hours.
        return coins / (business.payout * TimeSpan.MillisecondsPerHour / business.duration);
    }

    private double ButtonsOfADessert() =>
        Gain(TivraExtensions.SOFT_CURRENCY_ID,
            () => _house.Get<GachaExtras>().GiveExtraReward(new("gacha_gold", [new(TivraExtensions.HARD_CURRENCY_ID, 1)])));

    /// <summary>
    /// The action must pay at once, as the game does not run between the two readings.
    /// </summary>
    private double Gain(string currencyId, Action deed)
    {
        var before = Currencies.GetCurrencyAmount(currencyId);
        deed();
        return Currencies.GetCurrencyAmount(currencyId) - before;
    }
}
