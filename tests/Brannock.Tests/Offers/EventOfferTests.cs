using Brannock.App;
using Brannock.Events;
using Brannock.Tests.Events;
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
        edition.StartDate = house.Get<ServerTime>().CurrentServerTime.AddHours(hoursLeft - edition.Duration);
        var offer = house.Offer("offer_family");

        offer.StartSpecialOffer(house.Get<ITimerService>().timestamp, isLocalTriggered: true);

        Assert.Equal(seconds, offer.specialOfferData.durationInMilliseconds / 1000.0, 1.1);
        Assert.Equal((true, seconds > 0), (offer.isFinite, offer.isActive));
    }
}
