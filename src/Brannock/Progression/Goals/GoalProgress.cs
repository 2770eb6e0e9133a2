/*
 * Turns a goal into a share for the bar and a text of the form current/target. Of chooses the
 * numbers by goal type, then Count or Duration formats them. GoalItem and GoalInfoScreenController
 * both read it, so the panel and the info screen agree.
 */
using Brannock.App;
using Tivra;

namespace Brannock.Progression;

/// <summary>How far a goal is, as players count.</summary>
public readonly record struct GoalProgress(float Share, string Text)
{
    public static GoalProgress Of(IGoal goal)
    {
        // Some goals below use targetProgression instead of this amount, so the text follows the
        // running goal's target. For upgrades both numbers move up by one: half of 4 reads 3/5.
        var (share, amount) = (goal.normalizedProgress, goal.goalData.amount);
        return goal switch
        {
            CollectCurrencyTypeGoal or DynamicCollectCurrencyTypeGoal
                or GetGeneratorUnitsForGeneratorsGoal or GetGeneratorUnitsForAllGeneratorsGoal =>
                Count(share, goal.targetProgression * share, goal.targetProgression),
            // Players see levels from 1
            GetUpgradesForCurrencyTypeGoal => Count((float)((amount + 1) * share / amount), (amount * share) + 1, amount + 1),
            // The share is a little off: 10 of 10 must not read 9
            GetGeneratorUnitsForGeneratorTypeGoal or GetTotalGeneratorUnitsGoal => Count(share, Math.Round(amount * share), amount),
            { goalData: IBrannockGoalData { CountsTimeAway: true } } => new(share, $"{Duration(amount * share)}/{Duration(amount)}"),
            _ => Count(share, amount * share, amount),
        };
    }

    private static GoalProgress Count(float share, double current, double target) =>
        new(share, $"{current.ToDisplayableString()}/{target.ToDisplayableString()}");

    /// <summary>
    /// Goal amounts are in seconds, but the formatter takes milliseconds.
    /// </summary>
    private static string Duration(double seconds) =>
        (seconds * TimeUtility.SECONDS_TO_MILLISECONDS).ToDisplayableDateTime(truncateSeconds: true);
}
