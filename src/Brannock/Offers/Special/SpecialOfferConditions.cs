/*
 * Lets plot-point triggers react to special offers: one condition fires when a named offer ends
 * unclaimed, the other when a named offer starts. Each data class holds the offer's id and builds
 * its condition in CreateCondition. SpecialOffer treats the ended kind apart, because its delay
 * schedules the following offer instead of starting it at once.
 */
using Brannock.Story;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Offers;

/// <summary>The offer has run out unbought. Its listeners get the minutes after which the next one is to start.</summary>
public sealed class CorvaneSpecialOfferEndedActivationCondition(string specialOfferId, int startDelay)
    : CorvanePlotPointActivationCondition<int>
{
    private IDisposable? m_listener;

    public override void Start(IEventManager eventManager, IStage stage)
    {
        base.Start(eventManager, stage);
        m_listener = eventManager.Listen<SpecialOfferEndedEvent>(OnEnded);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        // The listener is null if Start has not run, so cleaning up early does no harm.
        m_listener?.Dispose();
    }

    private void OnEnded(SpecialOfferEndedEvent ended)
    {
        // Relies on the claim being recorded before the end is announced, as
        // ClaimSpecialOfferRewards does; in the other order a purchase would count as an offer
        // that ran out.
        if (ended.specialOffer is { specialOfferSavedData.isClaimed: false } offer && offer.staticDataId == specialOfferId)
            FireConditionMet(startDelay);
    }
}

public class CorvaneSpecialOfferEndedActivationConditionData() : BasePlotPointActivationConditionData("")
{
    [Names<ISpecialOfferData>] protected string _specialOfferId = "";
    protected int _startDelay;

    public string specialOfferId => _specialOfferId;
    /// <summary>In minutes.</summary>
    public int startDelay => _startDelay;

    public override IPlotPointActivationCondition CreateCondition() =>
        new CorvaneSpecialOfferEndedActivationCondition(specialOfferId, startDelay);
}

public sealed class CorvaneSpecialOfferStartedActivationCondition(string specialOfferId)
    : EventActivationCondition<SpecialOfferStartedEvent>
{
    protected override bool IsMet(SpecialOfferStartedEvent gameEvent) => gameEvent.specialOffer?.staticDataId == specialOfferId;
}

public class CorvaneSpecialOfferStartedActivationConditionData() : BasePlotPointActivationConditionData("")
{
    [Names<ISpecialOfferData>] protected string _specialOfferId = "";

    public string specialOfferId => _specialOfferId;

    public override IPlotPointActivationCondition CreateCondition() => new CorvaneSpecialOfferStartedActivationCondition(specialOfferId);
}
