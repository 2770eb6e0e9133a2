/*
 * Pairs the definition of a currency milestone with the record of the progress made on it. The
 * definition creates both the record and the Milestone that works on it, and the Milestone reports
 * gains back through Progress, which saves each one.
 */
namespace Tivra;

/// <summary>Definition of one step of a timed event: earn an amount of one currency.</summary>
public class MilestoneData(string id, string currencyId, double targetAmount, string rewardId) : StaticData(id), IMilestoneData
{
    [Names<ICurrencyData>] protected string _currencyId = currencyId;
    /// <summary>
    /// Divisor in the progress fractions of Milestone and MilestoneProgressEvent, hence above zero.
    /// </summary>
    [Above(0)] protected double _targetAmount = targetAmount;
    [Names<IRewardData>] protected string _rewardId = rewardId;

    public virtual string currencyId => _currencyId;
    public virtual double targetAmount => _targetAmount;
    /// <summary>Shown to the player; what is paid stands in the event's settings.</summary>
    public virtual string rewardId => _rewardId;
    public override bool isContentSpecific => true;

    public virtual ISavedData CreateSavedData(string savedId, IDependencyContainer container) =>
        new MilestoneSavedData(savedId, container);

    /// <summary>
    /// The record is looked up under the milestone's own id, so a Milestone created anew continues
    /// from the saved progress.
    /// </summary>
    public virtual T? Create<T>(IDependencyContainer container) where T : class =>
        new Milestone(new MilestoneParameters
        {
            instanceId = id,
            milestoneData = this,
            milestoneSavedData = container.Resolve<ISavedDataManager>().GetSavedData<IMilestoneSavedData, IMilestoneData>(id, this)!,
            eventManager = container.Resolve<IEventManager>(),
            currencyManager = container.Resolve<ICurrencyManager>(),
        }) as T;
}

public class MilestoneSavedData : BaseSavedData, IMilestoneSavedData
{
    protected double _progress;

    public MilestoneSavedData() { }

    public MilestoneSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    public virtual double progress => _progress;

    /// <summary>
    /// Adds to the total without a cap: 90 and a gain of 25 make 115, even for a target of 100.
    /// Milestone passes in positive values only.
    /// </summary>
    public virtual void Progress(double value)
    {
        _progress += value;
        Save();
    }

    protected override bool Deserialize(out ISavedData loaded) =>
        Read<MilestoneSavedData>(out loaded, stored => _progress = stored._progress);

    public override void Reset()
    {
        _progress = 0;
        Save();
    }
}
