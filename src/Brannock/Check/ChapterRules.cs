/*
 * Plays each stage through on paper: whether it has enough goals, whether they fit the panel,
 * whether the first money opens a business, and whether each goal can be met with the businesses
 * at hand. Find first gathers the stage's goals and places, and then measures both the stage and
 * its goals by them. A goal's fault is reported at the goal, even where the stage is what doesn't
 * fit.
 */
using Brannock.Progression;
using Tivra;

namespace Brannock.Check;

/// <summary>Finds chapters that nobody could finish.</summary>
internal static class ChapterRules
{
    public static IEnumerable<Fault> Find(AuthoredContent content, Assets assets)
    {
        foreach (var (record, stage) in content.All<IStageData>())
        {
            var slots = stage.goalDataSequences;
            // The goals of all slots in one list, since the number required is compared with all
            // of them and not with the slots that show at once.
            var goals = slots.SelectMany(static slot => slot.goalIds).SelectMany(id => content[id]).ToList();
            var places = stage.generatorEntityIds.Select(content.Find<IGeneratorEntityData>).OfType<IGeneratorEntityData>().ToList();
            if (stage.numberOfGoalsRequired > goals.Count)
                yield return new(record, $"asks for {stage.numberOfGoalsRequired} goals and has {goals.Count}", "_numberOfGoalsRequired");
            if (slots.Length > UIGoalPanel.MOST_GOALS)
                yield return new(record, $"offers {slots.Length} goals at a time, and {UIGoalPanel.MOST_GOALS} fit", "_goalDataSequences");
            // One place is enough, if it is sold for the starting currency and costs no more than
            // the starting amount: with 10 to begin with, a price of 10 passes and 11 does not.
            if (!places.Exists(place => content.Find<IGeneratorBalanceData>(place.balanceDataId) is { } prices
                && prices.buyCurrencyId == stage.startCurrencyId && prices.costToBuy <= stage.startCurrencyAmount))
                yield return new(record, $"begins with {stage.startCurrencyAmount}, which opens no business", "_startCurrencyAmount");
            foreach (var goal in goals)
            {
                // Null for goals of other kinds, and the comparison below is then false.
                var needed = (goal.Data as AutomateGeneratorsGoalData)?.amount
                    ?? (goal.Data as GetGeneratorUnitsForGeneratorsGoalData)?.generatorAmount;
                if (needed > places.Count)
                    yield return new(goal, $"asks for {needed} businesses, and \"{record.Id}\" has {places.Count}", "_amount");
                if (goal.Data is BuyGeneratorTypeGoalData or AutomateGeneratorTypeGoalData && goal.Data is IGoalData { amount: > 1 })
                    yield return new(goal, "asks for more than once what can be done once", "_amount");
                if (goal.Data is GeneratorTypeGoalData { generatorId: var business }
                    && !places.Exists(place => place.generatorDataId == business))
                    yield return new(goal, $"is about \"{business}\", which is not in \"{record.Id}\"", "_generatorId");
                // It shows one amount and would pay another
                if (content.Find<CurrencyRewardData>((goal.Data as IGoalData)?.rewardId) is { } reward && reward.min != reward.max)
                    yield return new(goal, $"must pay a fixed amount, and \"{reward.id}\" pays {reward.min} to {reward.max}", "_rewardId");
            }
        }
    }
}
