/*
 * Closes a stage in two steps. Initialize captures the stage and the score, then Apply grants the
 * reward named by the stage's data and calls Ascend on the saved data of its generators, its goals
 * and the stage itself. The score travels by way of CalculateReward, which hands it to the reward
 * before the base class works out the amounts.
 */
namespace Tivra;

/// <summary>Ends a stage: pays its ascension reward, then takes back what the player built in it.</summary>
public class AscensionCompletePlayerEvent(IRewardManager rewardManager, ICurrencyManager currencyManager, IEventManager eventManager)
    : GrantRewardPlayerEvent(rewardManager, currencyManager, eventManager, typeof(AscensionCompletePlayerEvent))
{
    protected IContent? _content;
    protected IStage? _previousStage;
    protected double _ascensionScore;

    public virtual IContent content => _content!;
    public virtual IStage previousStage => _previousStage!;
    public virtual double ascensionScore => _ascensionScore;

    public virtual void Initialize(IContent content, double ascensionScore)
    {
        _content = content;
        // Captured here, so the event keeps its stage even if the content moves on. A stage has to
        // be running, because Apply reads it.
        _previousStage = content.currentStage;
        _ascensionScore = ascensionScore;
    }

    public override void Apply()
    {
        var rewardId = previousStage.stageData.ascensionRewardId;
        // A stage without a reward id only logs a warning; it still ascends.
        if (string.IsNullOrEmpty(rewardId))
        {
            TivraLog.LogWarning($"Empty ascension reward id found for IStage [{previousStage.stageData.id}].");
        }
        else
        {
            // Granted before the stage ascends, while its saved data still holds what was reached.
            GrantRewards([rewardId], NewSeed());
        }
        AscendCurrentStage();
    }

    protected virtual void AscendCurrentStage()
    {
        foreach (var generator in previousStage.generatorEntities)
        {
            generator?.generatorEntitySavedData.Ascend();
        }
        foreach (var goal in previousStage.activeGoals)
        {
            goal?.goalSavedData.Ascend();
        }
        previousStage.stageSavedData.Ascend();
    }

    /// <summary>
    /// Rewards of other types skip the score and go to the base class as they are.
    /// </summary>
    protected override CurrencyAmount[]? CalculateReward(IReward? reward, Random random)
    {
        (reward as AscensionReward)?.Initialize(_ascensionScore);
        return base.CalculateReward(reward, random);
    }

    public override void OnReturnToPool()
    {
        base.OnReturnToPool();
        _content = null;
        _previousStage = null;
        _ascensionScore = 0;
    }
}
