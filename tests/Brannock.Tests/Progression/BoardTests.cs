/*
 * Checks the family's place on the cool kids list: how friends give the rank, how the rows are
 * numbered and what a climb pays. Show stores a rank and opens the screen directly, while the
 * chapter two test reaches it through the game's own opening. Board, Friends, Rows and Wealth are
 * looked up anew at each use, so they also work after a restart.
 */
using Autofac;
using Brannock.App;
using Brannock.Engine;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Story;
using Brannock.Tests.App;
using Brannock.Ui;
using Microsoft.Xna.Framework.Input;
using Tivra;

namespace Brannock.Tests.Progression;

public sealed class BoardTests : IDisposable
{
    private readonly GameHouse _house = new() { IsQuiet = true };

    public void Dispose() => _house.Dispose();

    private ICoolKidsListManager Board => _house.Get<ICoolKidsListManager>();
    private ICoolKidsListSavedData Friends => Board.CoolKidsList!.CoolKidsListSavedData;
    private List<CoolKidsScreenRankingView> Rows =>
        _house.Host.Find("BrannockRanking").Parent!.GetAllInChildren<CoolKidsScreenRankingView>();
    /// <summary>
    /// Builds a new dictionary at each call. A test can therefore keep one as a snapshot, raise its
    /// entries to what it expects and compare it with a later one.
    /// </summary>
    private Dictionary<string, double> Wealth =>
        _house.Get<ICurrencyManager>().GetAllCurrencies().ToDictionary(static c => c.staticDataId, static c => c.Get());

    private void Show(int rank, bool climbs)
    {
        // The rank is stored before the controller is created, so that the board opens at this
        // place.
        _house.Get<IPrefsManager>().Set(CoolKidsListManager.COOL_KIDS_LIST_POSITION_KEY, rank);
        _house.Get<ScreenManager>().GetScreen<CoolKidsScreen>()
            .Show(_house.Get<CoolKidsScreenController.Factory>().Create(climbs, climbs, false));
    }

    [Fact]
    public void Friends_of_earlier_stages_decide_the_rank_and_a_tie_goes_to_the_family()
    {
        _house.Start();
        // The pairs sit on both sides of a limit: 14 friends leave the family at 31, while 15 draw
        // level with the row at 30 and take its place.
        foreach (var (friends, rank) in ((int, int)[])[(0, 31), (14, 31), (15, 30), (119, 21), (120, 20), (5999, 2), (6000, 1), (9999, 1)])
        {
            Friends.Reset();
            Friends.AddFriendsStageAmount(friends);
            // Friends of the running stage do not count yet. Only after ResetFriendsStageAmount do
            // they belong to earlier stages and move the rank.
            Assert.Equal(31, Board.GetInitialPosition());
            Friends.ResetFriendsStageAmount();
            Assert.Equal(rank, Board.GetInitialPosition());
        }
    }

    [Fact]
    public void Chapter_two_opens_with_the_place_that_the_regulars_have_earned()
    {
        _house.Start();
        // Pays for the purchases, whose regulars must still count after the house quits and opens
        // in the next stage.
        _house.Get<ICurrencyManager>().AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 1e12);
        var business = _house.Get<IContent>().currentStage!.generatorEntities[0]!;
        business.Buy();
        business.IncrementGeneratorUnit(49);
        _house.Quit();

        (_house.Stage, _house.IsQuiet) = ("stage_002", false);
        _house.Open();
        _house.WaitForTown();
        // The condition also plays the player's part at each step: it skips the story and clicks
        // the title away once its button can be used, until the board offers its own button.
        _house.RunUntil(() =>
        {
            _house.Get<PPMain>().Controller.Skip();
            if (_house.Get<ScreenManager>().GetLastScreen() is SeasonOpeningScreen { ContinueButton.Interactable: true } title)
                title.ContinueButton.Click();
            return _house.Shows("OkayButton");
        });

        Assert.Equal("24 - Grandma Odette", _house.TextOf("FamilyRow/NameText"));
        Assert.False(_house.Shows("Reward"));
        _house.Host.Tap("OkayButton");
        _house.Run(1);
        Assert.False(_house.Get<ScreenManager>().AnyScreenShown || _house.Get<PPMain>().Controller.isPlaying);
        Assert.Equal(24, Board.GetInitialPosition());
    }

    [Fact]
    public void At_every_rank_the_rows_count_upwards_with_one_gap_at_most()
    {
        _house.Start();
        foreach (var rank in Enumerable.Range(1, 31))
        {
            Show(rank, climbs: false);
            int[] ranks = [.. Rows.Select(static row => row.Position)];
            // Keeps only the steps between neighbours that are not 1. Ranks 1, 2, 3, 7, 8 would
            // give 1, 1, 4, 1 and leave the 4, which is allowed only where the suspension points
            // show.
            var steps = ranks.Zip(ranks.Skip(1), static (above, below) => below - above).Where(static step => step != 1);

            Assert.Equal((14 + 3, 1), (ranks.Length, ranks[0]));
            Assert.Equal(_house.Shows("SuspensionPoints") ? [true] : [], steps.Select(static step => step > 1));
            Assert.StartsWith($"{rank} - Grandma", _house.TextOf("FamilyRow/NameText"), StringComparison.Ordinal);
            // A climb gains one or two places but stops at the top: from 21 to 19 or 20, and from
            // 1 to 1.
            Assert.InRange(Board.BrannockFinalPosition, Math.Max(1, rank - 2), Math.Max(1, rank - 1));
            _house.Get<ScreenManager>().GetScreen<CoolKidsScreen>().HideImmediate();
        }
    }

    [Fact]
    public void A_climb_grants_the_basket_that_it_showed_once_also_when_left_by_the_back_key()
    {
        _house.Start();
        foreach (var card in (string[])["generator_card_puddle_course", "generator_card_kettle_cart"])
            _house.Get<ICurrencyManager>().AddCurrencyAmount(card, 1);
        _house.Run(10);
        var (screens, expected) = (_house.Get<ScreenManager>(), Wealth);
        Show(rank: 21, climbs: true);
        _house.RunUntil(screens.IsShown<UIGachaScreen>);
        var basket = screens.GetScreen<UIGachaScreen>();
        // Adds what the basket showed to the snapshot from before the climb. The currency must
        // already be in the dictionary, or reading its entry throws.
        foreach (var shown in basket.Controller.CurrenciesGiven) expected[shown.currencyId] += shown.currencyAmount;
        basket.Hide();
        _house.RunUntil(() => _house.Shows("OkayButton"));
        var rank = Board.BrannockFinalPosition;
        Assert.Equal(Enumerable.Range(rank, 6), Rows.Select(static row => row.Position).SkipWhile(position => position < rank).Take(6));
        // The basket has been shown but must not be paid while the board is still open.
        Assert.NotEqual(expected, Wealth);

        // Leaves by the back key and then hides the screen again, so a payment tied to each hiding
        // would be counted twice.
        _house.Host.Press(Keys.Escape);
        screens.GetScreen<CoolKidsScreen>().Hide();
        _house.Run(1);
        Assert.Equal(expected, Wealth);

        _house.Quit();
        _house.Start();
        Assert.Equal(rank, Board.GetInitialPosition());
    }

    [Fact]
    public void A_row_with_Buttons_shows_them_ticks_them_and_pays_them_once()
    {
        _house.Open();
        // The edit is set between Open and WaitForTown, so that it reaches the static data before
        // the town is ready. Index 19 is the twentieth entry, within reach of a climb from 21.
        _house.Game.Services.Resolve<StartOverrides>().EditData =
            static data => data["ICoolKidsListData"]![0]!["_coolKidsList"]![19]!["_rewardId"] = "buttons_030";
        _house.WaitForTown();
        _house.Run(10);
        var expected = Wealth;
        expected[TivraExtensions.SOFT_CURRENCY_ID] += 30;
        Show(rank: 21, climbs: true);
        // Rows without a reward give null, which is not equal to false, so only the one reward
        // that is no basket remains. The view is kept to check its label again after the climb.
        var reward = Rows.Select(static row => row.RewardRanking).Single(static view => view?.Data.IsGacha == false)!;
        Assert.Equal("x30", reward.Node.GetInChildren<Label>()?.Text);

        _house.RunUntil(() => _house.Shows("OkayButton"), limit: 15);
        Assert.Null(reward.Node.GetInChildren<Label>());
        _house.Host.Tap("OkayButton");
        _house.Get<ScreenManager>().GetScreen<CoolKidsScreen>().Hide();
        _house.Run(3);

        Assert.Equal(expected, Wealth);
        // The 30 Buttons come on top of the 50 held before.
        Assert.Equal("80", _house.TextOf("HomeSoftCurrencyText"));
    }

    /// <summary>
    /// The higher count wins: 120 stored beats the saved 100, while 80 leaves the 100 as it is.
    /// </summary>
    [Theory]
    [InlineData(120, 120), InlineData(80, 100)]
    public void The_start_takes_over_a_higher_count_from_the_preferences(long stored, double total)
    {
        _house.Start();
        Friends.AddFriendsStageAmount(100);
        _house.Get<IPrefsManager>().Set("total_friends_main_game", stored);
        _house.Quit();
        _house.Start();

        Assert.Equal(total, Friends.FriendsTotalAmount);
    }
}
