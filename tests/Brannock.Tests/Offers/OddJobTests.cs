/*
 * Plays the offerwall, where small jobs earn Pearls, and checks that each Pearl reaches the purse
 * once, even with overlapping questions, a refused spend or a killed game. Earned Pearls pass
 * through three places: the ledger's balance, the manager's pending currency once it has asked the
 * wall, and the purse once Collect has tapped the reward away. The assertions compare these
 * stages, since a Pearl counted twice or lost shows up as a wrong sum in one of them.
 */
using Autofac;
using Brannock.Engine;
using Brannock.Offers;
using Brannock.Tests.App;
using Brannock.Tests.Store;
using Microsoft.Xna.Framework.Input;

namespace Brannock.Tests.Offers;

public sealed class OddJobTests : IDisposable
{
    private readonly Shopper _shopper = new();

    /// <summary>
    /// How far the Pearls had come when the game was killed: in the ledger alone, counted by the
    /// manager while the wall refuses to spend them, or already spent from the ledger but not
    /// collected.
    /// </summary>
    public enum Moment { Earned, Counted, Spent }

    private GameHouse House => _shopper.House;
    private IOfferwallManager Manager => House.Get<IOfferwallManager>();
    private OddJobsLedger Ledger => House.Get<OddJobsLedger>();
    private PracticeOfferwall Wall => House.Get<PracticeOfferwall>();

    public void Dispose() => _shopper.Dispose();

    [Fact]
    public void Three_jobs_pay_ten_Pearls_once_a_day()
    {
        _shopper.TapItem("OddJobs", "OfferwallButton");
        House.Host.Tap("snail//WorkButton");
        for (var i = 0; i < 10; i++) House.Host.Tap("drips//WorkButton");
        // The drips have paid 3 by now. Holding the ladder for 3 seconds twice adds nothing, so
        // letting go must start the job over. One hold of 5.2 seconds pays 2, which makes 5.
        foreach (var (seconds, balance) in ((float, int)[])[(3, 3), (3, 3), (5.2f, 5)])
        {
            var ladder = House.Host.ScreenPoint(House.Host.Find("ladder//WorkButton"));
            House.Host.MovePointer(ladder, down: true);
            House.Run(seconds);
            House.Host.MovePointer(ladder);
            House.Run(0.1f);
            Assert.Equal(balance, Ledger.Balance);
        }
        // The snail was set off first and finishes last, bringing the missing 5.
        House.RunUntil(() => Ledger.Balance == 10, limit: 30);
        House.Host.Press(Keys.Escape);
        _shopper.Tap("ConfirmButton");
        _shopper.RunUntil(() => Ledger.Balance == 0);
        Collect();

        Assert.Equal((510, 0, 0, 1), (_shopper[Shopper.PEARLS], Manager.GetPendingCurrency(), Ledger.Balance, House.Get<Sounds>().Master));
        // The same job on the same day is refused: the callback gets false and the balance stays
        // 0.
        Ledger.Earn("drips", 3, Assert.False);
        Assert.Equal(0, Ledger.Balance);
        House.Pass(TimeSpan.FromDays(1));
        Assert.False(Ledger.IsDoneToday("drips"));
    }

    [Fact]
    public void Questions_that_overlap_and_a_spend_that_fails_count_each_Pearl_once()
    {
        // Five Pearls are already pending from before, so the manager has to add to them and not
        // overwrite them.
        Manager.SetPendingCurrency(5);
        Ledger.Earn("drips", 3);
        Wall.RefusesSpending = true;
        // The questions follow each other after 0.2 seconds, while earlier ones may still be open.
        // The 3 Pearls must be counted once, giving 5 + 3 = 8, although the refused spend leaves
        // them in the ledger.
        for (var i = 0; i < 6; i++)
        {
            Manager.CheckEarnedCurrency();
            House.Run(0.2f);
        }
        Assert.Equal((8, 3), (Manager.GetPendingCurrency(), Ledger.Balance));

        // The ledger now holds 3 + 2, but the 3 were counted before, so pending grows by 2 to 10
        // and not by 5 to 13.
        Ledger.Earn("ladder", 2);
        Wall.RefusesSpending = false;
        _shopper.RunUntil(() => Ledger.Balance == 0, limit: 30);
        Assert.Equal(10, Manager.GetPendingCurrency());
    }

    [Theory]
    [InlineData(Moment.Earned)]
    [InlineData(Moment.Counted)]
    [InlineData(Moment.Spent)]
    public void After_a_kill_the_Pearls_arrive_once(Moment moment)
    {
        House.Run(1);
        Ledger.Earn("drips", 3);
        Wall.RefusesSpending = moment == Moment.Counted;
        if (moment != Moment.Earned) Manager.CheckEarnedCurrency();
        if (moment == Moment.Counted) House.Run(2);
        if (moment == Moment.Spent) _shopper.RunUntil(() => Ledger.Balance == 0);
        House.Kill();

        House.Start();
        // Fresh Pearls after the restart must join the old ones without hiding or repeating them:
        // 500 + 3 + 5 = 508 at each moment.
        Ledger.Earn("snail", 5);
        _shopper.Tap("storeTab");
        _shopper.RunUntil(() => Ledger.Balance == 0);
        Collect();
        Assert.Equal(508, _shopper[Shopper.PEARLS]);
    }

    [Fact]
    public void A_wall_that_is_away_at_the_start_is_tried_again_and_a_sale_needs_both_dates()
    {
        House.Quit();
        House.Open();
        // Set between opening the game and reaching the town, so that the wall is already away
        // when the game first looks for it.
        House.Game.Services.Resolve<PracticeOfferwall>().IsAvailable = false;
        House.WaitForTown();
        House.Run(12);
        Wall.IsAvailable = true;
        House.RunUntil(() => Wall.IsContentReady, limit: 12);

        // An end that can't be read as a date means no sale at all, and the remaining time is then
        // -1.
        House.RestartWith(("offerwall_sale_start_time", "2026-05-04 09:00"), ("offerwall_sale_end_time", "soon"));
        Assert.Equal((false, -1), (Manager.IsOnSale, Manager.SaleRemainingTime));
        House.RestartWith(("offerwall_sale_start_time", "2026-05-04 09:00"), ("offerwall_sale_end_time", "2026-05-04 12:30"));
        Assert.Equal("x2", _shopper.TextOf("OddJobs", "SaleMultiplierText"));
    }

    /// <summary>
    /// Takes pending Pearls into the purse. The reward appears a while after the ledger is empty,
    /// so it has to be waited for.
    /// </summary>
    private void Collect()
    {
        House.RunUntil(() => House.Shows("OddJobsReward"));
        _shopper.TapItem("OddJobsReward", "CollectButton");
        _shopper.Tap("ConfirmButton");
    }
}
