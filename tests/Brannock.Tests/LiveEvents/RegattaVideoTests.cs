/*
 * Sails to the regatta and takes three rewarded videos in a row: the dessert's, the bonus video
 * and the boost. They share one house and its balances, so each amount builds on the one before.
 * Screens are closed between the steps, because the next button has to be within reach.
 */
using Brannock.Tests.Offers;
using Brannock.Tests.Store;
using Tivra;

namespace Brannock.Tests.LiveEvents;

public sealed class RegattaVideoTests : IDisposable
{
    private readonly Shopper _shopper = new("stage_003");

    public void Dispose() => _shopper.Dispose();

    [Fact]
    public void Videos_at_the_regatta_pay_paper_boats_and_double_the_lanterns()
    {
        var house = _shopper.House;
        house.Wake();
        house.CloseScreens();
        house.Sail();
        house.EndCelebrations();
        house.AutomateFirstBusiness();
        var business = house.Get<IContent>().currentStage!.generatorEntities[0]!;
        var buttons = _shopper[Shopper.BUTTONS];

        _shopper.Store.BuyProduct("gacha_gold", null);
        _shopper.SkipToTotal();
        _shopper.Tap("DessertButton");
        _shopper.WatchVideo();
        house.Run(2);
        Assert.Equal(60, _shopper[Sailor.PAPER_BOATS]);
        house.CloseScreens();
        house.EndCelebrations();

        // 0.26 hours are 15.6 minutes, time for the bonus video to be on offer.
        house.PassHours(0.26);
        house.CloseScreens();
        _shopper.Tap("BonusVideoButton");
        _shopper.Tap("WatchButton");
        _shopper.WatchVideo();
        Assert.Equal((60 + 80, buttons), (_shopper[Sailor.PAPER_BOATS], _shopper[Shopper.BUTTONS]));

        house.CloseScreens();
        // Read before the video, as payout is live and the doubling needs the old value.
        var payout = business.payout;
        _shopper.Tap("boostTab");
        _shopper.Tap("WatchButton");
        _shopper.WatchVideo();
        Assert.Equal(2 * payout, business.payout);
    }
}
