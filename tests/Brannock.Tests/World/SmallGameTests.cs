/*
 * Takes the first business of a bare SmallGame through buying, working and collecting, with time
 * advanced by hand instead of by a host.
 */
using Brannock.Debug;
using Tivra;

namespace Brannock.Tests.World;

public sealed class SmallGameTests
{
    [Fact]
    public void A_business_is_bought_works_and_pays()
    {
        var game = new SmallGame(coins: 10);
        var business = game.Generator(0);
        business.Buy();
        Assert.Equal(0, game.Resolve<ICurrencyManager>().GetCurrencyAmount("idle_currency"));
        // 21 steps of 0.1 make 2.1 seconds. The purchase used up all 10 coins, so the 2 held at
        // the end are the payout alone.
        for (var i = 0; i < 21; i++) game.Frame(0.1f);
        Assert.Equal(GeneratorStateType.WaitToCollect, business.generatorStateType);
        Assert.True(business.Collect(1));
        Assert.Equal(2, game.Resolve<ICurrencyManager>().GetCurrencyAmount("idle_currency"));
    }
}
