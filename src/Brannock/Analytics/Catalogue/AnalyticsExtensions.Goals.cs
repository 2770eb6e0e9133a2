/*
 * Reports the begin and end of goals, plus the "ftue_action" event. SendGoalProgressionEvent picks
 * the event by status and reads the goal's place from the content's latest stage through
 * SlotOfGoal. GoalParameter turns the goal's data into one text, and CompletionMinutes yields the
 * time taken, which the episode summary uses for a stage too.
 */
using System.Globalization;
using Brannock.App;
using Tivra;
using static Brannock.Analytics.Common;

namespace Brannock.Analytics;

// Goals
public static partial class AnalyticsExtensions
{
    private const string COMPLETION_TIME = "completionTimeInMinutes", NO_PARAMETER = "none";

    /// <summary>Sends "goalBegin" for a start, "goalEnd" for a completion, and nothing for any other status.</summary>
    public static void SendGoalProgressionEvent(
        this IAnalyticsManager analyticsManager, IContent content, IGoal goal, AnalyticsProgressionStatus progressionStatus)
    {
        var isComplete = progressionStatus == AnalyticsProgressionStatus.Complete;
        if (!isComplete && progressionStatus != AnalyticsProgressionStatus.Start) return;
        // The chain values describe the stage at this moment, so a goal already taken out of
        // activeGoals is reported with slot -1.
        var stage = content.latestStage;
        // The minutes are worked out for a start as well, though only a completion sends them, so
        // goalSavedData must be there in both cases.
        analyticsManager.Begin(isComplete ? "goalEnd" : "goalBegin", content)
            .WithBasics()
            .With("goalName", goal.goalData.id)
            .With("goalChainName", stage.SlotOfGoal(goal.goalData.id))
            .With("goalChainNumber", stage.stageSavedData.GetNumberOfCompletedGoals())
            .With("goalChainTotalGoals", stage.stageData.numberOfGoalsRequired)
            .With("goalType", goal.GetType())
            .With("goalAmount", goal.goalData.amount)
            .With("goalParameter", GoalParameter(goal.goalData))
            .With(ContentId)
            .WithIf(isComplete, COMPLETION_TIME, CompletionMinutes(goal.goalSavedData))
            .Send();
    }

    /// <summary>
    /// The chain values are the constants 1 and 4 here, not read from a stage.
    /// </summary>
    public static void SendFTUEActionEvent(this IAnalyticsManager analyticsManager, IContent content) =>
        analyticsManager.Begin("ftue_action", content).WithBasics().With("goalChainName", 1).With("goalChainNumber", 4).Send();

    /// <summary>-1 for a goal that is not active.</summary>
    internal static int SlotOfGoal(this IStage stage, string goalId) =>
        Array.FindIndex(stage.activeGoals, active => active?.goalData.id == goalId);

    /// <summary>
    /// The first match wins, so data that implements IBrannockGoalData reports its own parameter,
    /// whatever else it is. Null data matches no type and gives "none".
    /// </summary>
    private static string GoalParameter(IGoalData? data) => data switch
    {
        IBrannockGoalData own => own.ReportedParameter ?? NO_PARAMETER,
        CollectCurrenciesWithTagsGoalData tags => tags.tagConsumerData.targetTagIds.GetStringChain(),
        CollectFromGeneratorTypeGoalData generator => generator.generatorId,
        CollectUpgradeableCurrencyTypeGoalData card => card.currencyId,
        GetGeneratorUnitsForGeneratorTypeGoalData generator => generator.generatorId,
        GetGeneratorUnitsForGeneratorsGoalData generators => generators.generatorAmount.ToString(CultureInfo.InvariantCulture),
        GetUpgradesForCurrencyTypeGoalData card => card.currencyId,
        SpendCurrenciesWithTagsGoalData tags => tags.tagConsumerData.targetTagIds.GetStringChain(),
        SpendCurrencyTypeGoalData currency => currency.currencyId,
        UpgradeCurrenciesWithTagsGoalData tags => tags.tagConsumerData.targetTagIds.GetStringChain(),
        _ => NO_PARAMETER,
    };

    /// <summary>
    /// The times count milliseconds: a difference of 90000 gives 1.5 minutes.
    /// </summary>
    private static float CompletionMinutes(ISavedData record) => (record.timeModified - record.timeCreated) / 60000f;
}
