/*
 * Describes a piggy bank as static data: its levels, and the range from which a claimed goal's
 * share is drawn. The data also builds what runs on it. CreateSavedData makes the player's record,
 * and Create looks that record up by this data's id and joins the two in a PiggyBank.
 */
using Brannock.Store;
using Tivra;

namespace Brannock.Offers;

public interface IPiggyBankData : IEntityData, ISavedDataProvider
{
    PiggyBankLevelData[] piggyBankLevels { get; }
    double perGoalMinAmount { get; }
    double perGoalMaxAmount { get; }
}

/// <summary>The Rainy-day boot: every goal puts some Pearls into it.</summary>
public class PiggyBankData() : StaticData(""), IPiggyBankData
{
    protected bool _isContentSpecific;
    [Above(0)] protected double _perGoalMinAmount;
    [Above(0)] protected double _perGoalMaxAmount;
    [Needed] protected PiggyBankLevelData[] _piggyBankLevels = [];

    public override bool isContentSpecific => _isContentSpecific;
    public virtual PiggyBankLevelData[] piggyBankLevels => _piggyBankLevels;
    public virtual double perGoalMinAmount => _perGoalMinAmount;
    public virtual double perGoalMaxAmount => _perGoalMaxAmount;

    public virtual ISavedData CreateSavedData(string savedId, IDependencyContainer container) => new PiggyBankSavedData(savedId, container);

    /// <summary>
    /// The result is null when T is a type that PiggyBank does not implement.
    /// </summary>
    public virtual T? Create<T>(IDependencyContainer container) where T : class =>
        new PiggyBank(this, container.Resolve<ISavedDataManager>().GetSavedData<PiggyBankSavedData, PiggyBankData>(id, this)!) as T;
}

public class PiggyBankLevelData
{
    [Names<IIAPProductData>] protected string _productId = "";
    [Above(0)] protected double _amount;
    [Names<IRewardData>] protected string _rewardId = "";
    /// <summary>
    /// PiggyBank picks the highest level that is not above the saved one. With levels 1, 2 and 3
    /// and a saved level of 5 it uses level 3, so the last entry serves all later sales too.
    /// </summary>
    [Needed, Rises] protected int _level;

    public string productId => _productId;
    public double amount => _amount;
    public string rewardId => _rewardId;
    public int level => _level;
}
