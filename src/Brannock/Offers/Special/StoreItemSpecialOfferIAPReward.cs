/*
 * Connects an offer to the store's reward handling: availability and amounts are read from the
 * offer at each call, and Consume passes the amounts on in a ClaimSpecialOfferRewards event.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Store;
using Tivra;

namespace Brannock.Offers;

/// <summary>Claims an offer.</summary>
public sealed class StoreItemSpecialOfferIAPReward(SpecialOfferScreenController offer, IEventManager eventManager, Wallet wallet)
    : StoreItemIAPReward(new(TivraExtensions.HARD_CURRENCY_ID, 0), wallet)
{
    public override bool IsAvailable => offer.SpecialOffer.isActive;
    public override CurrencyAmount[] Rewards => offer.Rewards;

    /// <summary>
    /// Falls back to the zero hard currency given to the base constructor when the offer has no
    /// rewards.
    /// </summary>
    protected override CurrencyAmount Bundle => Rewards.FirstOrDefault(base.Bundle);

    public override CurrencyAmount[] Consume(CurrencyAmount[] amounts)
    {
        var claim = eventManager.Get<ClaimSpecialOfferRewards>();
        claim.Initialize(offer.SpecialOffer, amounts);
        eventManager.Dispatch(claim);
        return amounts;
    }
}
