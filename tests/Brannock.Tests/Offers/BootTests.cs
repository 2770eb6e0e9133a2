/*
 * Follows the piggy bank, here called the boot, from the goals that fill it, through its item in
 * the Market, to its sale. Tests set amount and level straight on the saved record and then act
 * through the screens or the manager. The signals gathered in _reports show what the game has told
 * about it. After a level is set by hand, RefreshCurrentLevel has to follow before the basket is
 * read.
 */
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Offers;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.Tests.Store;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Tests.Offers;

public sealed class BootTests : IDisposable
{
    private const string ITEM = "PiggyBankItem";

    private readonly Shopper _shopper = new();
    private readonly List<PiggyBankInfoSignal> _reports = [];

    /// <summary>
    /// Subscribed before a test acts. The test framework builds a new instance for each case, so
    /// every list starts empty.
    /// </summary>
    public BootTests() => House.Get<SignalBus>().Subscribe<PiggyBankInfoSignal>(_reports.Add);

    private GameHouse House => _shopper.House;
    private PiggyBankManager Boot => House.Get<PiggyBankManager>();
    private IPiggyBankSavedData Record => Boot.PiggyBank!.piggyBankSavedData;

    public void Dispose() => _shopper.Dispose();

    [Theory]
    [InlineData(0, 5, 10)]
    [InlineData(47, 50, 50)]
    [InlineData(50, 50, 50)]
    public void A_goal_drops_Pearls_into_the_boot_up_to_its_brim(double held, double least, double most)
    {
        Record.AddAmount(held);
        var stage = House.Get<IContent>().currentStage!;
        var goal = stage.activeGoals.OfType<IGoal>().First(static g => g.canClaim);
        stage.ClaimGoal(goal);
        House.EndCelebrations();
        // The drop needs time to arrive before the amount is read.
        House.Run(4);

        Assert.InRange(Boot.CurrentAmount, least, most);
        Assert.Equal(held < 50 ? ["diamonds_added"] : [], _reports.Select(static r => r.Action));
    }

    [Fact]
    public void The_boot_shows_how_full_it_is_and_asks_unless_it_is_full()
    {
        // The picture changes at half and at the brim: 24.9 of 50 still shows the first, 25 the
        // second, 50 the third. An empty boot only explains itself, a partly filled one asks
        // first, and a full one leads straight to the shop.
        foreach (var (held, picture, opens) in ((double, int, Type)[])
            [(0, 1, typeof(PiggyBankInfoScreen)), (24.9, 1, typeof(GenericScreen)), (25, 2, typeof(GenericScreen)),
                (50, 3, typeof(SandboxShopScreen))])
        {
            // AddAmount adds to what is there, so each round starts from nothing.
            Record.Reset();
            Record.AddAmount(held);
            Sprite? expected = House.Get<AssetService>().GetStoreItemSprite($"piggy_bank_{picture}");
            Assert.Same(expected, _shopper.Find(ITEM, "PiggyBankImage").Need<Picture>().Sprite);
            _shopper.TapItem(ITEM);
            Assert.IsType(opens, _shopper.Top);
            House.Host.Press(Keys.Escape);
            House.Run(0.6f);
        }
        // Looking has sold nothing: the amount, the level and the player's Pearls are untouched.
        Assert.Equal((50, 1, 500), (Boot.CurrentAmount, Record.currentLevel, _shopper[Shopper.PEARLS]));
    }

    [Fact]
    public void After_the_last_goal_the_market_keeps_the_boot_only_while_it_holds_Pearls()
    {
        string? Hint() => House.Shows("PiggyBankHint") ? House.TextOf("PiggyBankHint") : null;
        _shopper.Tap("storeTab");
        Assert.Equal("Every goal drops Pearls into it.", Hint());

        // Makes stage_004 the last chapter and takes away its goals, so that no goal is left to
        // fill the boot. The loop removes stages from the end until it meets stage_004, which must
        // therefore be in the list.
        _shopper.ComeBackWith(static data =>
        {
            var stages = (JArray)data["IContentData"]!.Single(static c => (string?)c["_id"] == "main_game")["_stageIds"]!;
            while ((string?)stages.Last != "stage_004") stages.Last!.Remove();
            data["IStageData"]!.Single(static s => (string?)s["_id"] == "stage_004")["_goalDataSequences"] = new JArray();
        });
        _shopper.Tap("storeTab");
        Assert.Equal((typeof(UIStoreScreen), null), (_shopper.Top?.GetType(), Hint()));

        Record.AddAmount(12);
        // The open Market needs a moment to take notice of the new amount.
        House.Run(1.1f);
        Assert.Equal("The last goal has dropped its Pearls.", Hint());
        Assert.False(_shopper.Find(ITEM, "TargetText").ActiveInTree);
        _shopper.TapItem(ITEM, "InfoButton");
        Assert.StartsWith("The last goal", House.TextOf("DescriptionText"), StringComparison.Ordinal);
        House.Host.Press(Keys.Escape);
        House.Run(0.6f);
        // With 12 of 50 Pearls the boot would normally ask first; as no goal can fill it further,
        // the tap leads straight to the shop.
        _shopper.TapItem(ITEM);
        Assert.IsType<SandboxShopScreen>(_shopper.Top);
    }

    [Fact]
    public void The_basket_stays_the_same_until_the_boot_is_sold()
    {
        Record.SetLevel(3);
        Boot.RefreshCurrentLevel();
        var shown = Boot.ExtraRewards;
        // Three returns of 10 hours each cover 30 hours and so at least one midnight: neither a
        // new start nor a new day may change the basket.
        for (var start = 0; start < 3; start++)
        {
            _shopper.ComeBackAfter(TimeSpan.FromHours(10));
            Assert.Equal(shown, Boot.ExtraRewards);
        }

        Boot.OnPiggyBankBought(0);
        Assert.NotEqual(shown, Boot.ExtraRewards);
    }

    [Theory]
    [InlineData(1, "boot_level_1", 100)]
    [InlineData(7, "boot_level_3", 200)]
    public void The_boot_is_emptied_into_the_Pearls_with_the_basket_that_it_showed(int level, string product, double nextTarget)
    {
        Record.SetLevel(level);
        Boot.RefreshCurrentLevel();
        Record.AddAmount(45);
        House.Pass(TimeSpan.FromMinutes(90));
        // Read before the purchase, because the sale draws a new basket.
        var promised = Boot.ExtraRewards;
        var before = _shopper.Holdings;

        _shopper.TapItem(ITEM);
        _shopper.Tap("ConfirmButton");
        _shopper.Tap("PayButton");
        _shopper.CollectBasket();

        Assert.NotEmpty(promised);
        // SumUp merges equal currencies. Pearls in the basket are thus added to the 45 from the
        // boot, and the dictionary meets no key twice.
        Assert.Equal(
            promised.Append(new(Shopper.PEARLS, 45)).SumUp().ToDictionary(static a => a.currencyId, static a => a.currencyAmount),
            _shopper.ChangesSince(before));
        // The sale is reported with the old level, its 45 Pearls and the 90 minutes passed above;
        // the next boot then starts one level higher with nothing in it.
        Assert.Equal([("piggy_purchased", level, 45, 90), ("piggy_started", level + 1, 0, 0)],
            _reports.Select(static r => (r.Action, r.PiggyBankLevel, r.CurrentAmount, r.TimeElapsedInMinutes)));
        Assert.Equal((product, $"0 / {nextTarget}"), (_reports[0].ProductId, _shopper.TextOf(ITEM, "PiggyBankProgressText")));
    }
}
