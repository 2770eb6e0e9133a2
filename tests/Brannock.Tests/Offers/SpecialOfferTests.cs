/*
 * Takes special offers from their start to their end: what they show and pay, how they share the
 * buttons on the town view and the banners in the market, and how a campaign sets one off. Most
 * tests make a Shopper of their own, since some need a certain stage or a replaced service, start
 * offers through StartOffer, which skips the usual triggers, and then tap their way through the
 * screens. Holdings are noted before a purchase and compared afterwards, so a reward is judged by
 * what arrived as well as by what was shown.
 */
using Autofac;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Engine;
using Brannock.Offers;
using Brannock.Store;
using Brannock.Story;
using Brannock.Tests.Store;
using Brannock.Ui;
using Newtonsoft.Json.Linq;

namespace Brannock.Tests.Offers;

public sealed class SpecialOfferTests
{
    private const string PICNIC = "offer_picnic", PEARLS = "offer_pearls", FAMILY = "offer_family";

    [Theory]
    [InlineData("stage_003", PICNIC, "4.99", 4)]
    [InlineData("stage_003", "offer_leftovers", "1.99", 2)]
    [InlineData("stage_004", PEARLS, "4.99", 1)]
    [InlineData("stage_005", FAMILY, "19.99", 3)]
    public void An_offer_gives_what_it_shows_and_is_gone(string stage, string id, string price, int kinds)
    {
        using var shopper = new Shopper(stage);
        // Noted before the offer starts, so that all it pays counts as a change.
        var before = shopper.Holdings;
        shopper.House.StartOffer(id);
        shopper.Tap("OfferButton");
        var panel = ((SpecialOfferContainerScreen)shopper.Top!).Node;
        // Keyed by currency, so two cards for the same currency would throw here.
        var shown =
            panel.GetAllInChildren<CardView>().ToDictionary(static c => c.Currency!.staticDataId, static c => c.CardViewData!.AmountWon);
        Assert.Equal((price, kinds), (panel.Need<Label>("BuyButtonText").Text, shown.Count));

        shopper.TapNode(panel.Find("BuyButton")!);
        shopper.Tap("PayButton");
        shopper.RunUntil(() => shopper.House.Shows("CoolButton"));
        shopper.House.Run(1);
        // Watching begins just before the rewards are accepted, and one entry must have been
        // recorded when the celebrations are over.
        var counted = shopper.WatchPearls();
        shopper.Tap("CoolButton");
        shopper.House.EndCelebrations();
        Assert.Single(counted);

        // The cards carry their amounts as text such as x3, so the changes are put in the same
        // form. Equal dictionaries mean that nothing is missing and nothing extra was paid.
        Assert.Equal(shown, shopper.ChangesSince(before).ToDictionary(static c => c.Key, static c => $"x{c.Value}"));
        Assert.Equal((null, false, false),
            (shopper.Top, shopper.House.Shows("OfferButton"), shopper.House.Get<FeedbackManager>().IsPlaying));
    }

    [Theory]
    [InlineData(5)]
    [InlineData(6)]
    [InlineData(7)]
    public void A_large_offer_shows_six_rewards_at_most_side_by_side_and_gives_them_all(int kinds)
    {
        string[] rewards =
        [
            "gift_barnaby_e1_05", "gift_odette_e2_05", "gift_tilly_e3_05", "pearls_100", "buttons_500", "gift_splash_10", "gift_bramble_10",
        ];
        using var shopper = new Shopper("stage_005");
        // Rewrites the offer's hamper to hold the first few rewards of the list. Each slot has a
        // single item, so nothing is left to chance.
        shopper.ComeBackWith(data => data["IRewardData"]!.Single(static r => (string?)r["_id"] == "hamper_family")["_gachaSlots"] =
            JArray.FromObject(rewards[..kinds].Select(static id => new { _gachaItems = new[] { new { _rewardId = id, _weight = 1 } } })));
        // Read after the restart that ComeBackWith causes, so that the comparison covers the
        // purchase alone.
        var before = shopper.Holdings;
        shopper.House.StartOffer(FAMILY);

        shopper.Tap("OfferButton");
        AssertCardsLieApart(((SpecialOfferContainerScreen)shopper.Top!).Node);
        shopper.Tap("Panels//BuyButton");
        shopper.Tap("PayButton");
        shopper.RunUntil(() => shopper.Top is SpecialOfferRewardScreen);
        shopper.House.Run(0.5f);
        AssertCardsLieApart(((SpecialOfferRewardScreen)shopper.Top!).Node);
        // With seven kinds six cards are shown, yet all seven must be paid.
        Assert.Equal(kinds, shopper.ChangesSince(before).Count);

        void AssertCardsLieApart(Node screen)
        {
            var cards = screen.GetAllInChildren<CardView>();
            // Counts currencies and not views: 5 kinds give 5, while 6 and 7 both give 6.
            Assert.Equal(Math.Min(kinds, 6), cards.DistinctBy(static card => card.Currency).Count());
            // Every card overlaps itself, so exactly one match means that it touches no other
            // card.
            Assert.All(cards, card => Assert.Single(cards, other => other.Node.Rect!.World.Overlaps(card.Node.Rect!.World)));
        }
    }

    [Fact]
    public void The_face_of_whoever_serves_the_second_helping_is_at_the_height_that_the_layout_names()
    {
        using var shopper = new Shopper();
        shopper.House.StartOffer("offer_endless");
        var avatar = shopper.Find("BestDealItem", "CharacterAvatar");
        // Gives the frame a known size before the character changes, so that the expected height
        // doesn't hang on the layout's own size.
        avatar.Rect!.Size = new(180, 200);

        avatar.Parent!.Need<UIStoreBestBuyItem>().ChangeBestDealCharacter("character_bramble");

        // The new figure is the last child. The tip of its head is brought into the parent's
        // space, where it must lie 200 from the top edge of the parent's rectangle.
        var face = avatar.Parent.ToLocal(avatar.Children[^1].Need<Figure>().Tip("head")!.Value);
        Assert.Equal(200, face.Y - avatar.Parent.Rect!.Local.Y, 0.1);
    }

    [Fact]
    public void Whoever_serves_the_second_helping_without_a_figure_is_a_still_picture()
    {
        // The decorator makes this one character's figure unavailable, which forces the fallback
        // to a picture.
        using var shopper = new Shopper(replace: static builder => builder.RegisterDecorator<WithoutBramblesFigure, IAssetManager>());
        shopper.House.StartOffer("offer_endless");
        var item = shopper.Find("BestDealItem", "CharacterAvatar").Parent!;

        item.Need<UIStoreBestBuyItem>().ChangeBestDealCharacter("character_bramble");
        shopper.House.Run(0.1f);
        var still = item.GetInChildren<PlotPointActorRenderer>()!.BaseActorImage;
        Assert.Equal("PlotPoints/Actors/bramble/standard/bramble.standard.neutral", still.Sprite!.Name);
        Assert.True(item.Rect!.World.Overlaps(still.Node.Rect!.World) && item.GetInChildren<Figure>() is null);

        // Changing to a character who has a figure must also take the picture away, or both would
        // be drawn.
        item.Need<UIStoreBestBuyItem>().ChangeBestDealCharacter("character_gale");
        shopper.House.Run(0.1f);
        Assert.True(item.GetInChildren<PlotPointActorRenderer>() is null && item.GetInChildren<Figure>() is not null);
    }

    [Fact]
    public void The_second_helping_never_ends_and_is_bought_in_the_market()
    {
        using var shopper = new Shopper();
        shopper.House.StartOffer("offer_endless");
        // Far longer than the other offers last, and it can still be bought afterwards: the 500
        // Pearls become 600.
        shopper.House.Pass(TimeSpan.FromDays(3));
        shopper.TapItem("BestDealItem");
        shopper.Tap("PayButton");
        shopper.RunUntil(() => shopper.Top is UIStoreScreen);
        shopper.House.Run(1.5f);

        Assert.Equal((600, false), (shopper[Shopper.PEARLS], shopper.House.Shows("SecondHelping")));
    }

    [Fact]
    public void At_the_limit_the_newest_takes_the_bottom_button_and_an_ended_offer_takes_none()
    {
        using var shopper = new Shopper();
        var house = shopper.House;
        // Two buttons at most, one offer pointed at another bundle, and one at a product that
        // doesn't exist and so must keep its own.
        house.RestartWith(("max_offers_on_hud", "2"), (PICNIC, "bundle_family"), (PEARLS, "unknown"));
        // Ended before the loop, which then tries to start it again; it must get no button.
        house.Offer("offer_leftovers").EndSpecialOffer();
        foreach (var id in (string[])[PICNIC, PEARLS, FAMILY, "offer_leftovers", "offer_endless"]) house.StartOffer(id);

        var buttons = house.Host.Find("OfferButtons").GetAllInChildren<UISpecialOfferButton>();
        // The picnic, being the oldest, has given way. The newest comes first, and the endless
        // offer takes no button although it is started last.
        Assert.Equal([FAMILY, PEARLS], buttons.Select(static b => b.SpecialOffer!.staticDataId));
        Assert.Equal(("bundle_family", "bundle_pearls"), (house.Offer(PICNIC).IAPProduct.Id, house.Offer(PEARLS).IAPProduct.Id));

        shopper.TapNode(buttons[0].Button.Node);
        // Ending another offer must leave the open screen alone. Only when the shown offer itself
        // runs out, within the 48 hours, does it close.
        house.Offer(PEARLS).EndSpecialOffer();
        house.Run(0.5f);
        Assert.IsType<SpecialOfferContainerScreen>(shopper.Top);
        house.Pass(TimeSpan.FromHours(48));
        Assert.Null(shopper.Top);
    }

    [Fact]
    public void Five_offers_page_on_four_banners_and_only_wrap_by_themselves()
    {
        using var shopper = new Shopper();
        var house = shopper.House;
        shopper.ComeBackWith(static data => data["ISpecialOfferData"]![1]!["_durationInSeconds"] = 9000);
        string[] ids = [.. shopper.House.Get<OfferCollection>().All.Select(static o => o.staticDataId)];
        foreach (var id in ids) house.StartOffer(id);
        shopper.Tap("storeTab");
        // Four banners serve five offers, so a banner has to be given another offer as the pages
        // move.
        var banners = house.Host.Find("Carousel").GetAllInChildren<SpecialOfferPanel>();
        Assert.Equal((4, ids[0]), (banners.Count, InSight().Controller!.SpecialOfferId));

        // Each pair is the direction of a drag and the page expected after it; -1 drags left, to
        // the next page. Dragging right on page 0 stays at 0 and dragging left on page 4 stays at
        // 4, so a hand can't wrap round. The last drag ends on page 3.
        foreach (var (way, page) in ((int, int)[])[(1, 0), (-1, 1), (-1, 2), (-1, 3), (-1, 4), (-1, 4), (1, 3), (1, 2), (1, 1), (-1, 2),
            (-1, 3)])
        {
            house.Host.Drag("Carousel", new(way * 120, 0));
            house.Run(0.5f);
            Assert.Equal(ids[page], InSight().Controller!.SpecialOfferId);
        }
        // Left alone, the carousel moves from page 3 to 4 and then wraps to 0, which no drag could
        // do.
        house.Run(6.3f);
        Assert.Equal(ids[4], InSight().Controller!.SpecialOfferId);
        house.Run(3.4f);
        Assert.Equal((ids[0], "11h 59m"), (InSight().Controller!.SpecialOfferId, InSight().Node.Need<Label>("TimerText").Text));

        // Finds the banner that lies within 2 pixels of the carousel's own position. It fails if
        // there is none or more than one, so a page stuck halfway is caught as well.
        SpecialOfferPanel InSight() =>
            Assert.Single(banners,
                b => MathF.Abs(house.Host.ScreenPoint(b.Node).X - house.Host.ScreenPoint(house.Host.Find("Carousel")).X) < 2);
    }

    [Fact]
    public void A_campaigns_answer_starts_its_offer()
    {
        using var shopper = new Shopper();
        shopper.House.RestartWith(("in_app_messaging_refresh_time", "2"));
        // Longer than the refresh time of 2 seconds, so the server has been asked at least once
        // and its answer held no offer.
        shopper.House.Run(3);
        Assert.Empty(shopper.House.Get<OfferCollection>().ActiveFinite);

        shopper.House.Server.Campaigns = """{ "requestCampaignMainGame": { "eventParams": 5, "parameters": { "special_offer_id": "offer_family" } } }""";
        shopper.House.Run(3);
        var offer = Assert.Single(shopper.House.Get<OfferCollection>().ActiveFinite);
        // The flag tells an offer started by the server from one that the game triggered itself,
        // as StartOffer does.
        Assert.Equal((FAMILY, false), (offer.staticDataId, offer.IsLocalTriggered));
    }

    /// <summary>
    /// Passes everything on to the real manager except requests for one figure, which get null
    /// whatever folder they name.
    /// </summary>
    private sealed class WithoutBramblesFigure(IAssetManager art) : IAssetManager
    {
        public bool HasAsset(string path) => art.HasAsset(path);
        public SharedAsset<T>[] GetAllAssets<T>() where T : class => art.GetAllAssets<T>();
        public void Reset() => art.Reset();

        public SharedAsset<T>? GetAsset<T>(string path) where T : class =>
            path.EndsWith("/bramble.prefab", StringComparison.Ordinal) ? null : art.GetAsset<T>(path);
    }
}
