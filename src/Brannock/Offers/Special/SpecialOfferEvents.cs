/*
 * Carries a special offer to whoever listens for its start, its end or a failed claim, and grants
 * the rewards of a purchase. The events are pooled: Initialize must run before the dispatch, and
 * OnReturnToPool drops the references. A listener that needs the offer later must therefore keep
 * the offer, not the event.
 */
using Tivra;

namespace Brannock.Offers;

public abstract class SpecialOfferEvent(Type type) : PooledEvent(type)
{
    public ISpecialOffer specialOffer { get; private set; } = null!;

    public void Initialize(ISpecialOffer offer) => specialOffer = offer;

    public override void OnReturnToPool() => specialOffer = null!;
}

public class SpecialOfferStartedEvent() : SpecialOfferEvent(typeof(SpecialOfferStartedEvent));

public class SpecialOfferEndedEvent() : SpecialOfferEvent(typeof(SpecialOfferEndedEvent));

public class SpecialOfferFailedToClaimEvent() : SpecialOfferEvent(typeof(SpecialOfferFailedToClaimEvent));

/// <summary>Hands out what was paid for with an offer, whatever the offer holds by now.</summary>
public class ClaimSpecialOfferRewards(IRewardManager rewardManager, ICurrencyManager currencyManager, IEventManager eventManager)
    : GrantRewardPlayerEvent(rewardManager, currencyManager, eventManager, typeof(ClaimSpecialOfferRewards))
{
    private ISpecialOffer m_specialOffer = null!;
    private CurrencyAmount[] m_amounts = [];

    public void Initialize(ISpecialOffer specialOffer, CurrencyAmount[] amounts) => (m_specialOffer, m_amounts) = (specialOffer, amounts);

    public override void Apply()
    {
        // The id only opens the grant, since CalculateReward ignores the reward and returns the
        // paid amounts. The offer must still list at least one id.
        GrantRewards([m_specialOffer.rewardIds[0]], NewSeed());
        // Recorded before the end, because listeners to the ended event read the claim to tell a
        // purchase from an offer that ran out.
        m_specialOffer.specialOfferSavedData.ClaimSpecialOffer();
        m_specialOffer.EndSpecialOffer();
    }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        (m_specialOffer, m_amounts) = (null!, []);
    }

    protected override CurrencyAmount[] CalculateReward(IReward? reward, Random random) => m_amounts;
}
