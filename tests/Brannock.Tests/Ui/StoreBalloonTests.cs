/*
 * Plays the store balloon in a whole quiet game, from the moment something is ready in the market
 * until it is taken. A test moves the server clock or fills the piggy bank, lets the house run,
 * and then reads whether the balloon shows and for which category. The free basket and the piggy
 * bank share one balloon, so the category tells them apart.
 */
using Brannock.App;
using Brannock.Hud;
using Brannock.Offers;
using Brannock.Store;
using Brannock.Story;
using Brannock.Tests.App;
using Tivra;

namespace Brannock.Tests.Ui;

public sealed class StoreBalloonTests
{
    private const string BALLOON = "StoreBalloon";

    [Fact]
    public void The_free_basket_brings_the_balloon_which_makes_room_and_leads_to_the_market()
    {
        using var house = new GameHouse { Stage = "stage_003", IsQuiet = true }.Start();
        house.Get<ITutorialManager>().GetTutorial<ClickOnTimerTrunkTutorial>()?.Complete();
        var trunk = (TimerTrunk)house.Get<IStoreManager>().TimedReward!;
        var toggle = house.Host.Find("MaxButton").Rect!;
        // Kept to prove at the end that the button returns to exactly this place once the balloon
        // is gone.
        var rest = toggle.World;
        // The duration is in milliseconds. About 0.9 seconds remain, so the basket is not ready
        // after 0.5 but is after 1.5.
        house.Get<ServerTime>().AddDebugTime(trunk.durationRemaining / 1000f - 0.9f);
        house.Run(0.5f);
        Assert.False(house.Shows(BALLOON) || house.Get<BottomNotificationsHelper>().IsTimerTrunkReady());

        house.Run(1);
        Assert.True(toggle.World.Y >= house.Host.Find("NotificationBalloon").Rect!.World.Top);
        house.Host.Tap(BALLOON);
        house.Run(1);
        Assert.True(house.Shows(BALLOON));
        // Looking at the market was not enough to remove the balloon; taking the basket is.
        house.Host.Tap("timed_gacha_common//BuyButton");
        house.RunUntil(() => !house.Shows(BALLOON), limit: 5);
        house.Run(0.1f);
        Assert.Equal(rest, toggle.World);
    }

    [Fact]
    public void A_look_at_a_piggy_bank_that_is_not_full_leaves_the_free_baskets_balloon()
    {
        using var house = NewHouseWithPiggyBank().Start();
        house.Get<ITutorialManager>().GetTutorial<ClickOnTimerTrunkTutorial>()?.Complete();
        house.Get<ServerTime>().AddDebugTime(((TimerTrunk)house.Get<IStoreManager>().TimedReward!).durationRemaining / 1000f);
        house.RunUntil(() => house.Shows(BALLOON), limit: 5);

        // Longer than the piggy bank's cooldown of 7.2 seconds, so a prompt due after it would
        // have replaced the category by now.
        house.Run(8);

        Assert.Equal(StoreItemCategory.TIMED_GACHA, house.Get<BottomNotificationsHelper>().NotificationBaloon.CurrentCategory);
    }

    [Fact]
    public void A_full_piggy_bank_prompts_until_the_market_is_seen_and_after_the_cooldown_until_it_is_bought()
    {
        using var house = NewHouseWithPiggyBank().Start();
        var boot = house.Get<PiggyBankManager>();
        Assert.False(house.Shows(BALLOON));
        // Adding the level's whole amount fills the bank, which had no balloon before.
        boot.AddCurrencyAmount(boot.CurrentLevel!.amount, default);
        house.RunUntil(() => house.Shows(BALLOON), limit: 8);
        house.Run(0.1f);
        Assert.Equal(StoreItemCategory.PIGGY_BANK, house.Get<BottomNotificationsHelper>().NotificationBaloon.CurrentCategory);
        house.Host.Tap(BALLOON);
        // The cooldown setting of 0.002 hours is 7.2 seconds: 7 are too few, 7.5 enough.
        house.Run(7);
        Assert.False(house.Shows(BALLOON));
        house.Run(0.5f);
        Assert.True(house.Shows(BALLOON));
        boot.OnPiggyBankBought(boot.CurrentAmount);
        Assert.False(house.Shows(BALLOON));
    }

    /// <summary>Its cooldown is 7.2 seconds.</summary>
    private static GameHouse NewHouseWithPiggyBank() => new()
    {
        Stage = "stage_003", IsQuiet = true,
        Replace = FixedSettings.Of((BottomNotificationsHelper.PIGGY_BANK_COOLDOWN_KEY, "0.002"), ("piggy_bank_min_stage", "3")),
    };
}
