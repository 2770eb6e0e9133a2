/*
 * Counts baskets granted by the store. The data holds the target and the slot flag and builds the
 * goal, which hears GrantStoreGachaRewardPlayerEvent from any sender through GlobalEventGoal and
 * steps by one for each event whose flag matches.
 */
using Brannock.App;
using Brannock.Store;
using Tivra;

namespace Brannock.Progression;

/// <summary>Buy baskets in the store: those of its first slot, or the others.</summary>
public class CollectStoreTrunkGoalData : GoalData, IBrannockGoalData
{
    protected bool _isFirstTrunk;

    public CollectStoreTrunkGoalData() { }

    public CollectStoreTrunkGoalData(string id, string rewardId, int targetAmount) : base(id, rewardId, targetAmount) { }

    public virtual bool IsFirstTrunk => _isFirstTrunk;

    public string? PicturePath => null;
    /// <summary>
    /// Reads "True" or "False", as bool.ToString() spells them.
    /// </summary>
    public string? ReportedParameter => IsFirstTrunk.ToString();
    public bool CountsTimeAway => false;

    public string[] GetTextValues(I18N i18N) => [amount.ToDisplayableString(), ""];

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new CollectStoreTrunkGoal(this, parameters);
}

public class CollectStoreTrunkGoal(CollectStoreTrunkGoalData goalData, GoalParameters parameters)
    : GlobalEventGoal<CollectStoreTrunkGoalData, GrantStoreGachaRewardPlayerEvent>(goalData, parameters)
{
    private readonly bool m_isFirstTrunk = goalData.IsFirstTrunk;

    protected override void OnEvent(GrantStoreGachaRewardPlayerEvent gameEvent)
    {
        // Compares the flags instead of testing one: with m_isFirstTrunk false, only baskets
        // outside the first slot count.
        if (gameEvent.IsFirstTrunk == m_isFirstTrunk) ProgressGoal(1);
    }
}
