using Brannock.Store;
using Tivra;

namespace Brannock.Offers;

/// <summary>Claims an offer. Its contents are fixed, so the claim gives what the order has noted.</summary>
public sealed class StoreItemSpecialOfferIAPReward(SpecialOfferScreenController offer, IEventManager eventManager, Wallet wallet)
    : StoreItemIAPReward(new(offer.SpecialOfferId, 1), wallet)
{
    public override bool IsAvailable => offer.SpecialOffer.isActive;
    public override CurrencyAmount[] Rewards => offer.Rewards;

    public override CurrencyAmount[] Consume(CurrencyAmount[] amounts)
    {
        var claim = eventManager.Get<ClaimSpecialOfferRewards>();
        claim.Initialize(offer.SpecialOffer);
        eventManager.Dispatch(claim);
        return amounts;
    }
}
