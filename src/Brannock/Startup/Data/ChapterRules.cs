using Tivra;

namespace Brannock.Startup;

/// <summary>Finds chapters that nobody could finish.</summary>
internal static class ChapterRules
{
    public static IEnumerable<DataFault> FindFaults(IReadOnlyCollection<AuthoredRecord> records)
    {
        var known = records.ToLookup(static r => r.Id);
        foreach (var record in records)
        {
            if (record.Data is not IStageData stage) continue;
            string[] goalIds = [.. stage.goalDataSequences.SelectMany(static sequence => sequence.goalIds)];
            if (stage.numberOfGoalsRequired > goalIds.Length)
                yield return new(record, $"asks for {stage.numberOfGoalsRequired} goals and has {goalIds.Length}",
                    record.Source["_numberOfGoalsRequired"]);
            var businesses = stage.generatorEntityIds.SelectMany(id => known[id]).Select(static r => r.Data)
                .OfType<IGeneratorEntityData>().Select(static place => place.generatorDataId).ToHashSet();
            foreach (var goal in goalIds.SelectMany(id => known[id]))
                if (goal.Data is GeneratorTypeGoalData { generatorId: var business } && !businesses.Contains(business))
                    yield return new(goal, $"is about \"{business}\", which is not in \"{record.Id}\"", goal.Source["_generatorId"]);
                else if (goal.Data is AutomateGeneratorsGoalData { amount: var amount } && amount > businesses.Count)
                    yield return new(
                        goal, $"asks for {amount} businesses, and \"{record.Id}\" has {businesses.Count}", goal.Source["_amount"]);
        }
    }
}
