/*
 * Checks the welcome-back dialog, the timed trade and the trunk on the extras page. Time passes
 * through Skip or by opening the page some seconds later, and the trade and claim buttons are
 * tapped twice to show that they pay once.
 */
namespace Tivra.Tools.Tests;

public sealed class ExtraViewTests : SampleTest
{
    public ExtraViewTests() => Open("Extras");

    [Fact]
    public void The_welcome_sums_up_the_time_since_the_last_run_and_a_pause()
    {
        AutomateFarm();
        Assert.False(Shows("WelcomeBackDialog//BodyText"));

        // The absence lasts 93,900 seconds, which at 10 coins a second makes 939,000. The time
        // text leaves out the whole day and shows the remaining 2 hours and 5 minutes.
        Open("Extras", secondsLater: 26 * 3600 + 300);
        Assert.EndsWith("\n Away Time: 02:05:00\ncoins: 939000", Text("WelcomeBackDialog//BodyText"));

        Tap("WelcomeBackDialog//CloseButton", "LeaveButton");
        Skip(60);
        Tap("ComeBackButton");
        Assert.EndsWith("\n Away Time: 00:01:00\ncoins: 600", Text("WelcomeBackDialog//BodyText"));
    }

    [Fact]
    public void A_trade_is_offered_after_the_cool_down_and_made_once()
    {
        Resolve<ICurrencyManager>().SetCurrencyAmount("coins", 1);
        Assert.False(CanUse("AcceptButton"));
        Skip(5);
        Assert.Equal("Last Timer Found Trade: 5 of gems for 50 of coins", Text("TradeText"));

        Tap("AcceptButton", "AcceptButton");

        // The trade adds 50 to the single coin and takes all 5 starting gems.
        Assert.Equal((51, 0, "No Trades Available"), (Amount("coins"), Amount("gems"), Text("TradeText")));
    }

    [Fact]
    public void A_completed_trunk_waits_over_a_restart_and_pays_once()
    {
        Assert.Equal(("0:00:29", false), (Text("TrunkView//ProgressSlider"), CanUse("TrunkView//ClaimButton")));
        Tap("AutoCompleteButton");
        Open("Extras");

        Tap("TrunkView//ClaimButton", "TrunkView//ClaimButton");

        // The 10 gems were paid once, on top of the 5, and the next trunk has already begun its
        // ten minutes.
        Assert.Equal((15, "0:09:59"), (Amount("gems"), Text("TrunkView//ProgressSlider")));
    }
}
