/*
 * Checks what changes for offers, the bonus video, the gull's parcels and campaigns once a player
 * has sailed to an event. Each test starts a house of its own. Settings are changed by a restart
 * before sailing, so that the event is entered with them in force.
 */
using Brannock.App;
using Brannock.LiveEvents;
using Brannock.Offers;
using Brannock.Tests.LiveEvents;
using Tivra;

namespace Brannock.Tests.Offers;

public sealed class EventOfferTests
{
    [Theory]
    [InlineData(2, 7200)]
    [InlineData(-1, 0)]
    public void An_offer_ends_with_its_event(double hoursLeft, double seconds)
    {
        using var house = Sailor.NewHouse().Start();
        house.Sail();
        var edition = house.Get<ICorvanePlayerEventsService>().GetCurrentEventEdition(house.Get<IContent>().staticDataId)!;
        // Puts the start so that the edition ends hoursLeft from now. With 24 hours of duration, 2
        // gives a start 22 hours ago, and -1 a start 25 hours ago, which means the event ended an
        // hour ago.
        edition.StartDate = house.Get<ServerTime>().CurrentServerTime.AddHours(hoursLeft - edition.Duration);
        var offer = house.Offer("offer_family");

        offer.StartSpecialOffer(house.Get<ITimerService>().timestamp, isLocalTriggered: true);

        // The tolerance of 1.1 seconds leaves room for the time that runs between setting the
        // start and starting the offer.
        Assert.Equal(seconds, offer.specialOfferData.durationInMilliseconds / 1000.0, 1.1);
        Assert.Equal((true, seconds > 0), (offer.isFinite, offer.isActive));
    }

    [Theory]
    [InlineData("unused", 80)]
    [InlineData(Sailor.REGATTA + "_bonus_video_ad_reward_amount", 5)]
    public void The_regattas_bonus_video_has_a_cool_down_of_its_own_and_pays_paper_boats(string keySetToFive, double paid)
    {
        using var house = Sailor.NewHouse().Start();
        house.RestartWith(("event_bonus_video_ad_cooldown", "120"), (keySetToFive, "5"));
        // These 600 seconds in the town are longer than the cool-down of 120, yet they must not
        // count for the regatta: 100 seconds after sailing the button is still hidden, and 20 more
        // bring it out.
        house.Pass(TimeSpan.FromMinutes(10));
        house.Sail();
        house.Wake();
        var (boats, buttons) = (house.Amount(Sailor.PAPER_BOATS), house.Amount(TivraExtensions.SOFT_CURRENCY_ID));
        house.Pass(TimeSpan.FromSeconds(100));
        Assert.False(house.Shows("BonusVideoButton"));

        house.Pass(TimeSpan.FromSeconds(20));
        house.Press("BonusVideoButton");
        house.Press("WatchButton");
        // The button disappears once the video has been paid, so only then are the amounts
        // compared.
        house.RunUntil(() => !house.Shows("BonusVideoButton"), limit: 10);

        Assert.Equal((boats + paid, buttons), (house.Amount(Sailor.PAPER_BOATS), house.Amount(TivraExtensions.SOFT_CURRENCY_ID)));
    }

    [Fact]
    public void In_an_event_the_gulls_table_has_the_events_weights_and_falls_back_on_the_towns_rewards()
    {
        using var house = Sailor.NewHouse().Start();
        // This error is logged along the way and would fail the test if it were not announced.
        house.ExpectError("No data of requested with Id");
        house.RestartWith(("event_hoverboard_reward_hard_currency_chance", "7"), ("event_hoverboard_reward_hard_currency_multiplier", "4"));
        house.Sail();

        // Only the Pearls were given a chance, so every other entry must weigh nothing; the town's
        // weights may not shine through.
        var parcel = Assert.Single(house.Get<FloatingRewardTables>().Free, static entry => entry.Weight > 0);

        Assert.Equal((7, 4, "parcel_pearls"), (parcel.Weight, parcel.Multiplier, parcel.Reward!.rewardData.id));
        Assert.Null(house.Get<FloatingRewardController>().FloatingRewardPointer);
    }

    [Fact]
    public void Entering_a_content_asks_for_its_campaign_once_a_session()
    {
        using var house = Sailor.NewHouse().Start();
        house.Quit();
        house.Open();
        // Set between opening the game and waiting for the town, so that the server is ready when
        // the campaign is asked for.
        house.Server.RemoteSettings["campaign_request_main_game_enabled"] = "true";
        house.Server.RemoteSettings["campaign_request_event_enabled"] = "true";
        Announce("offer_pearls");
        house.WaitForTown();
        house.RunUntil(() => house.Offer("offer_pearls").isActive, limit: 5);

        house.Sail();
        // False because entering the event has already noted its request for this session.
        Assert.False(house.Get<CampaignSessions>().TryNote(isMainGame: false, house.Get<ICampaignService>().SessionId));
        // A second request on coming home would start this offer, so its staying inactive shows
        // that none was made.
        Announce("offer_family");
        house.GoHome();
        house.Run(2);
        Assert.False(house.Offer("offer_family").isActive);

        void Announce(string offerId) =>
            house.Server.Campaigns = $$"""{ "requestCampaignMainGame": { "parameters": { "special_offer_id": "{{offerId}}" } } }""";
    }
}
