/*
 * Turns the score of a tickling into currency amounts. The reward listens for
 * StageInitializedEvent from its construction until Cleanup, and CanClaim asks the stage that came
 * last. Initialize stores the score, and CalculateRewards then gathers the reached bands, draws
 * their rewards and applies the node bonus.
 */
using Brannock.App;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Progression;

/// <summary>Every band that the tickling has reached pays, and the Almanac multiplies all but the Sunbeams.</summary>
public class CorvaneAscensionReward : EntityController, IReward
{
    protected readonly IDependencyContainer _dependencyContainer;
    protected readonly IRewardManager _rewardManager;
    protected readonly CorvaneAscensionRewardData _rewardData;
    protected INodeManager? _nodeManager;
    protected IStage? _stage;
    /// <summary>
    /// Until Initialize sets a score, bands that require more than 1 stay out of reach.
    /// </summary>
    protected double _ascensionScore = 1;

    public CorvaneAscensionReward(string instanceId, CorvaneAscensionRewardData rewardData, IDependencyContainer dependencyContainer)
        : base(instanceId)
    {
        (_rewardData, _dependencyContainer) = (rewardData, dependencyContainer);
        _rewardManager = dependencyContainer.Resolve<IRewardManager>();
        dependencyContainer.Resolve<IEventManager>().Subscribe<StageInitializedEvent>(OnStageInitialized);
    }

    public override string staticDataId => _rewardData.id;
    public virtual IRewardData rewardData => _rewardData;
    public virtual CorvaneAscensionRewardData data => _rewardData;

    /// <summary>The rewards of all bands that the score has reached.</summary>
    private IEnumerable<string> ReachedRewardIds => _rewardData.ascensionRewardGroups
        .TakeWhile(group => !(group.ascensionScoreRequired > _ascensionScore))
        .SelectMany(static group => group.rewardIds);

    /// <summary>The score is kept until the next tickling.</summary>
    public virtual void Initialize(double ascensionScore) => _ascensionScore = ascensionScore;

    /// <summary>
    /// False as long as no stage has been initialized, since a null stage does not compare equal to
    /// true.
    /// </summary>
    public virtual bool CanClaim() => _stage?.CanAscend() == true;

    public virtual CurrencyAmount[] CalculateRewards(int randomSeed)
    {
        // Each reached reward draws its own seed in order, before it is asked whether it can be
        // claimed. One that pays nothing thus leaves the seeds of the later ones as they were, and
        // the same randomSeed hands out the same seeds again.
        var random = new Random(randomSeed);
        CurrencyAmount[] amounts =
        [
            .. ReachedRewardIds
                .Select(id => (Reward: _rewardManager.GetReward(id), Seed: random.Next()))
                .SelectMany(static drawn => drawn.Reward?.CanClaim() == true ? drawn.Reward.CalculateRewards(drawn.Seed) : []),
        ];
        // Looked up at the first calculation and kept for later ones.
        _nodeManager ??= _dependencyContainer.Resolve<INodeManager>();
        var bonus = (double)_nodeManager.GetNodeBonuses<AscensionRewardsNodeData>();
        // A bonus of 1 or less changes nothing, so it never lowers a reward.
        if (!(bonus > 1)) return amounts;
        var currencies = _dependencyContainer.Resolve<ICurrencyManager>();
        return Array.ConvertAll(amounts, Multiply);

        CurrencyAmount Multiply(CurrencyAmount amount)
        {
            if (IsSunbeams(amount)) return amount;
            var more = amount.currencyAmount * bonus;
            // There is no half a postcard
            var isCard = currencies.GetCurrency(amount.currencyId) is IUpgradeableCurrency;
            // Halves go up: 3 cards at a bonus of 1.5 make 4.5 and pay 5, where the default
            // rounding to even would pay 4. Other currencies keep the 4.5.
            return new(amount.currencyId, isCard ? Math.Round(more, MidpointRounding.AwayFromZero) : more);
        }
    }

    /// <summary>
    /// Undoes the subscription made in the constructor, or the event manager would go on holding
    /// and calling this reward.
    /// </summary>
    public override void Cleanup(IEntityCache entityCache)
    {
        _dependencyContainer.Resolve<IEventManager>().Unsubscribe<StageInitializedEvent>(OnStageInitialized);
        base.Cleanup(entityCache);
    }

    private void OnStageInitialized(StageInitializedEvent initialized) => _stage = initialized.stage;

    /// <summary>By a part of the id, since events have Sunbeams of their own.</summary>
    private static bool IsSunbeams(CurrencyAmount amount) =>
        amount.currencyId.Contains(TivraExtensions.ASCENSION_CURRENCY_ID, StringComparison.Ordinal);
}
