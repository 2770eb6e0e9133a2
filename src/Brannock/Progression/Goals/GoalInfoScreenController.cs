/*
 * Turns a goal and its reward into the texts, icons and numbers that GoalInfoScreen shows.
 * Progress is computed on each read and so stays current, but the reward amount is fixed at
 * construction. IsCurrency tells which half applies: m_amount and Currency for a currency, Pack
 * for a basket.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Progression;

public sealed record GoalInfoScreenData(IGoal Goal, IReward Reward);

/// <summary>One goal that is not done yet, and what it will pay.</summary>
public sealed class GoalInfoScreenController(
    GoalInfoScreenData data, I18NBrannock i18N, IGoalItemInfo goalItemInfo, AssetService assetService, ICurrencyManager currencyManager)
    : IScreenController
{
    /// <summary>
    /// Only the first amount is kept, and a reward that isn't a basket must yield at least one, or
    /// construction throws.
    /// </summary>
    private readonly CurrencyAmount m_amount = data.Reward is IGachaReward ? default : data.Reward.CalculateRewards(0)[0];

    public IGoal Goal => data.Goal;
    public string Title => goalItemInfo.GetGoalItemTitle(Goal.goalData);
    public string Description => goalItemInfo.GetGoalItemDescription(Goal.goalData);
    public string RewardTitle => i18N.Get("reward");
    public Sprite? GoalIcon => assetService.GetGoalIcon(Goal);
    public Sprite? ProgressIcon => assetService.GetGoalProgressionIcon(Goal);
    /// <summary>
    /// The namespace prefix is needed because this property hides the type of the same name.
    /// </summary>
    public float GoalProgress => Progression.GoalProgress.Of(Goal).Share;
    public string ProgressDescription => Progression.GoalProgress.Of(Goal).Text;
    public bool IsCurrency => data.Reward is not IGachaReward;
    /// <summary>
    /// Read it only when IsCurrency is true; for a basket m_amount is default and has no currency
    /// id.
    /// </summary>
    public ICurrency Currency => currencyManager.GetCurrency(m_amount.currencyId)!;
    public string RewardAmount => $"x{m_amount.currencyAmount.ToDisplayableString()}";
    public string RewardName => IsCurrency ? i18N.GetCurrencyName(Currency.currencyData) : i18N.Get($"gacha.{Pack.resource}.name");
    public Sprite? RewardImage =>
        IsCurrency ? assetService.GetCurrencySprite(Currency.currencyData) : assetService.GetGachaIcon(Pack.resource);

    /// <summary>
    /// The cast throws for other reward data, so it is read only when IsCurrency is false.
    /// </summary>
    private CorvaneGachaRewardData Pack => (CorvaneGachaRewardData)data.Reward.rewardData;

    public sealed class Factory : Factory<GoalInfoScreenData, GoalInfoScreenController>;
}
