/*
 * Pays rewards according to a score. AscensionRewardData holds the bands and creates the
 * AscensionReward, which needs its score from Initialize before CalculateRewards picks a band,
 * looks up the band's rewards in the reward manager and joins their amounts into one array.
 */
namespace Tivra;

/// <summary>Definition of what a stage pays at its end: the higher the score, the further the band.</summary>
public class AscensionRewardData(string id, AscensionRewardGroup[] ascensionRewardGroups) : StaticData(id), IRewardData
{
    [Needed] protected AscensionRewardGroup[] _ascensionRewardGroups = ascensionRewardGroups;

    /// <summary>In ascending order of the score they require.</summary>
    public virtual AscensionRewardGroup[] ascensionRewardGroups => _ascensionRewardGroups;

    public virtual T? Create<T>(IDependencyContainer container) where T : class =>
        new AscensionReward(id, this, container.Resolve<IRewardManager>()) as T;
}

/// <summary>A band of scores and the rewards it pays.</summary>
public struct AscensionRewardGroup(double ascensionScoreRequired, string[] rewardIds)
{
    [FormerKey("_ascendPowerRequired")]
    [Needed, Rises] private double _ascensionScoreRequired = ascensionScoreRequired;
    [Names<IRewardData>] private string[]? _rewardIds = rewardIds;

    public readonly double ascensionScoreRequired => _ascensionScoreRequired;
    /// <summary>
    /// A default group has no array, so this turns null into an empty list; GetRewardIds relies on
    /// it when no band is reached.
    /// </summary>
    public readonly string[] rewardIds => _rewardIds ?? [];
}

public class AscensionReward(string instanceId, AscensionRewardData rewardData, IRewardManager rewardManager)
    : EntityController(instanceId), IReward
{
    protected readonly IRewardManager _rewardManager = rewardManager;
    protected readonly AscensionRewardData _rewardData = rewardData;
    protected double _ascensionScore;

    public override string staticDataId => _rewardData.id;
    public virtual IRewardData rewardData => _rewardData;
    public virtual AscensionRewardData ascensionRewardData => _rewardData;
    public double ascensionScore => _ascensionScore;

    public virtual void Initialize(double ascensionScore) => _ascensionScore = ascensionScore;

    public virtual bool CanClaim() => true;

    /// <summary>
    /// Each nested reward gets its own seed, drawn in list order from the one passed in. Missing
    /// and unclaimable rewards are filtered out before the draw, so they use up no number, and
    /// reordering the ids changes the seeds they get.
    /// </summary>
    public virtual CurrencyAmount[] CalculateRewards(int randomSeed)
    {
        var random = new Random(randomSeed);
        return
        [
            .. GetRewardIds(_rewardData.ascensionRewardGroups)
                .Select(_rewardManager.GetReward)
                .OfType<IReward>()
                .Where(reward => reward.CanClaim())
                .SelectMany(reward => reward.CalculateRewards(random.Next())),
        ];
    }

    /// <summary>
    /// With bands at 0, 10 and 100, a score of 50 takes the first two and pays the band at 10; a
    /// score of exactly 10 pays it too. The search stops at the first band out of reach, which is
    /// why the order matters. Below the first band, the default group yields no rewards.
    /// </summary>
    protected virtual string[] GetRewardIds(AscensionRewardGroup[] groups) =>
        groups.TakeWhile(group => !(_ascensionScore < group.ascensionScoreRequired)).LastOrDefault().rewardIds;
}
