/*
 * Compares numbers and ids across definitions: chapters with their goals and businesses, and pages
 * (INodeData) with the chapters and other pages that they wait for. FindFaults looks for a circle
 * among all pages first, then takes the records one by one, finds those they name by id, and
 * yields each fault with the field to blame. The records are gone through several times, so the
 * caller must pass a sequence that can be started again.
 */
using Brannock.App;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Startup;

/// <summary>Finds chapters that nobody could finish, and pages of the Almanac that nobody could buy.</summary>
internal static class ChapterRules
{
    public static IEnumerable<DataFault> FindFaults(IEnumerable<AuthoredRecord> records)
    {
        // A lookup gives nothing for an unknown id and all records for a repeated one, so the
        // queries below don't throw over either.
        var known = records.ToLookup(static r => r.Id);
        var chapters = known[ContentIdentity.MAIN_GAME_CONTENT_ID].Select(static r => r.Data)
            .OfType<ContentData>().Sum(static content => content.stageIds.Length);
        if (FindCircle(records) is { } page) yield return new(page, "waits for itself", page.Source["_parents"]);
        foreach (var record in records)
        {
            // Chapters count from 1 up to the number of stages: with 12 stages, a page may wait
            // for chapter 12 but not for 13.
            if (record.Data is INodeData { stageNumber: var chapter } && chapter > chapters)
                yield return new(record, $"waits for chapter {chapter} of {chapters}", record.Source["_stage"]);
            if (record.Data is INodeData { cost: var prices, bonus: var bonuses } && prices.Length != bonuses.Length)
                yield return new(record, $"has {prices.Length} prices for {bonuses.Length} levels", record.Source["_cost"]);
            // A page has one level for each price. If its parent has three prices, a page that
            // waits for the parent's level 4 could never open.
            foreach (var needed in (record.Data as INodeData)?.NodeParentsData ?? [])
                if (known[needed.parent].Any(page => page.Data is INodeData { cost.Length: var levels } && levels < needed.level))
                    yield return new(
                        record, $"waits for level {needed.level} of \"{needed.parent}\", which has fewer", record.Source["_parents"]);
            if (record.Data is not IStageData stage) continue;
            string[] goalIds = [.. stage.goalDataSequences.SelectMany(static sequence => sequence.goalIds)];
            if (stage.numberOfGoalsRequired > goalIds.Length)
                yield return new(record, $"asks for {stage.numberOfGoalsRequired} goals and has {goalIds.Length}",
                    record.Source["_numberOfGoalsRequired"]);
            IGeneratorEntityData[] places =
                [.. stage.generatorEntityIds.SelectMany(id => known[id]).Select(static r => r.Data).OfType<IGeneratorEntityData>()];
            var balances = places.SelectMany(place => known[place.balanceDataId])
                .Select(static r => r.Data).OfType<IGeneratorBalanceData>();
            // One business is enough, and its price may equal the amount in hand: 10 at the start
            // opens one that costs 10 of the same currency.
            if (!balances.Any(b => b.buyCurrencyId == stage.startCurrencyId && b.costToBuy <= stage.startCurrencyAmount))
                yield return new(record, $"begins with {stage.startCurrencyAmount}, which opens no business",
                    record.Source["_startCurrencyAmount"]);
            // Two places with the same generatorDataId count as one business here, also when an
            // automation goal's amount is compared below.
            var businesses = places.Select(static place => place.generatorDataId).ToHashSet();
            foreach (var goal in goalIds.SelectMany(id => known[id]))
                if (goal.Data is GeneratorTypeGoalData { generatorId: var business } && !businesses.Contains(business))
                    yield return new(goal, $"is about \"{business}\", which is not in \"{record.Id}\"", goal.Source["_generatorId"]);
                else if (goal.Data is AutomateGeneratorsGoalData { amount: var amount } && amount > businesses.Count)
                    yield return new(
                        goal, $"asks for {amount} businesses, and \"{record.Id}\" has {businesses.Count}", goal.Source["_amount"]);
        }
    }

    /// <summary>A page that needs itself, by others or at once.</summary>
    private static AuthoredRecord? FindCircle(IEnumerable<AuthoredRecord> records)
    {
        // DistinctBy keeps ToDictionary from throwing when two pages share an id.
        var waiting = records.Where(static r => r.Data is INodeData).DistinctBy(static r => r.Id).ToDictionary(static r => r.Id);
        // Each round removes the pages that have no parent still waiting, which may free others
        // for the next round. ToList settles the round before the dictionary shrinks.
        while (waiting.Values.Where(page => !NeededBy(page).Any()).ToList() is [_, ..] free)
            foreach (var page in free) waiting.Remove(page.Id);
        // Those that are left are in a circle or behind one
        var (at, passed) = (waiting.Values.FirstOrDefault(), new HashSet<AuthoredRecord>());
        while (at is not null && passed.Add(at)) at = NeededBy(at).First();
        // Each page left has a waiting parent, so First finds one, and the walk must come back to
        // a page that it has passed. If A and B need each other and C needs A, a walk from C goes
        // C, A, B and stops at A, which is in the circle while C is not. With no page left, this
        // is null.
        return at;

        IEnumerable<AuthoredRecord> NeededBy(AuthoredRecord page) => ((INodeData)page.Data!).NodeParentsData
            .Select(needed => waiting.GetValueOrDefault(needed.parent)).OfType<AuthoredRecord>();
    }
}
