using Brannock.Store;

namespace Brannock.Offers;

/// <summary>The market's section for the carousel.</summary>
public sealed class SpecialOfferStoreCategory : StoreSection
{
    [Inject] private OfferCollection m_offers = null!;

    public override bool Refresh() => m_offers.ActiveFinite.Length > 0;
}

/// <summary>The market's section for the first offer without end.</summary>
public sealed class BestDealStoreCategory : StoreSection
{
    private UIStoreBestBuyItem m_bestDealItem = null!;

    [Inject] private OfferCollection m_offers = null!;

    public override bool Refresh()
    {
        if (m_offers.ActiveInfinite is not [var offer, ..]) return false;
        m_bestDealItem.Setup(offer);
        return true;
    }
}
