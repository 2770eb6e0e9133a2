/*
 * Describes a special offer in static data and turns it into a running one. Create fetches the
 * saved record for this id, builds a SpecialOffer from data and record, and lets it resume. The
 * data can change at run time: RedefineDurationInSeconds overwrites the duration on this object,
 * and the saved record holds no copy of it.
 */
using Autofac;
using Brannock.Store;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Offers;

public interface ISpecialOfferData : IEntityData, ISavedDataProvider
{
    string buttonResource { get; }
    string resource { get; }
    /// <summary>Below 0: without end.</summary>
    long durationInMilliseconds { get; }
    string[] rewardIds { get; }
    string associatedCharacterId { get; }
    string IAPProductId { get; }
    string triggerStageId { get; }
    string activationConditionId { get; }
    int discount { get; }
    void RedefineDurationInSeconds(long seconds);
}

public class SpecialOfferData() : StaticData(""), ISpecialOfferData
{
    [Art] protected string _buttonResource = "";
    [Optional] protected string _resource = "";
    protected bool _isContentSpecific = true;
    /// <summary>
    /// The lowest value allowed, -1, gives a negative number of milliseconds and so an offer
    /// without end; 0 still counts as finite.
    /// </summary>
    [Needed, AtLeast(-1)] protected float _durationInSeconds;
    [Names<IRewardData>] protected string[] _rewardIds = [];
    [Names<ICharacterData>] protected string _associatedCharacterId = "";
    [Names<IIAPProductData>] protected string _iapProductId = "";
    [Names<IStageData>] protected string _triggerStageId = "";
    [Names<IPlotPointActivationConditionData>] protected string _activationConditionId = "";
    [AtMost(99)] protected int _discount;

    public override bool isContentSpecific => _isContentSpecific;
    public virtual string buttonResource => _buttonResource;
    public virtual string resource => _resource;
    public virtual long durationInMilliseconds => TimerUtil.SecondsToMilliseconds(_durationInSeconds);
    public virtual string[] rewardIds => _rewardIds;
    public virtual string associatedCharacterId => _associatedCharacterId;
    public virtual string IAPProductId => _iapProductId;
    public virtual string triggerStageId => _triggerStageId;
    public virtual string activationConditionId => _activationConditionId;
    public virtual int discount => _discount;

    /// <summary>
    /// Writes the field that durationInMilliseconds reads, so 90 is seen as 90,000 milliseconds
    /// from then on. A negative argument would turn the offer endless.
    /// </summary>
    public virtual void RedefineDurationInSeconds(long seconds) => _durationInSeconds = seconds;

    public virtual ISavedData CreateSavedData(string savedId, IDependencyContainer container) =>
        new SpecialOfferSavedData(savedId, container);

    /// <summary>Needs the town's services, so the stage must have begun.</summary>
    public virtual T? Create<T>(IDependencyContainer container) where T : class
    {
        var record = container.Resolve<ISavedDataManager>().GetSavedData<SpecialOfferSavedData, SpecialOfferData>(id, this)!;
        var offer = container.Resolve<ILifetimeScope>().Resolve<Instantiator>().Create<SpecialOffer>(this, record);
        // Called on the finished object, because resuming may subscribe it to the timer or
        // announce it to listeners.
        offer.Resume();
        return offer as T;
    }
}
