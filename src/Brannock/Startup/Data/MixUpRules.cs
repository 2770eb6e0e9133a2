/*
 * Compares records with one another to find ids that belong to another business, and doubles among
 * tutorials, story collections and milestones. The first loop follows a business to the records
 * that raise it and checks the ids there; the later loops group what must be single and report all
 * but the first. The records are walked several times, so the sequence must give the same ones on
 * each pass.
 */
using Brannock.Currencies;
using Brannock.Story;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Startup;

/// <summary>Finds what was copied from a neighbour and still speaks of it.</summary>
internal static class MixUpRules
{
    public static IEnumerable<DataFault> FindFaults(IEnumerable<AuthoredRecord> records)
    {
        var known = records.ToLookup(static r => r.Id);
        // Turns the card lists of the generators round, so that a card's id gives the businesses
        // that hold it.
        var owners = records.Where(static r => r.Data is IGeneratorData)
            .SelectMany(static r => r.Source["_associatedCurrencyIds"]!, static (business, card) => (business.Id, Card: (string)card!))
            .ToLookup(static owned => owned.Card, static owned => owned.Id);
        foreach (var record in records)
        {
            // Picks the business, the field to point at and the records to search. A place is
            // checked through its balance, a node through itself. An unknown balance id gives an
            // empty group, and so no fault here.
            var (business, field, raised) = record.Data switch
            {
                IGeneratorEntityData place => (place.generatorDataId, "_generatorBalanceId", known[place.balanceDataId]),
                INodeData => ((string?)record.Source["_generatorId"], "_generatorId", [record]),
                _ => (null, "", []),
            };
            if (string.IsNullOrEmpty(business)) continue;
            foreach (var source in raised)
            {
                // A wrong _modifiableId hides the card check for that source, so one copied record
                // isn't told twice. A card that no business holds passes.
                if (source.Fields.FirstOrDefault(f => f.Name == "_modifiableId" && (string?)f.Value != business) is { } other)
                    yield return new(
                        record, $"is about \"{business}\", but \"{source.Id}\" raises \"{other.Value}\"", record.Source[field]);
                else
                    foreach (var card in source.Fields.Where(static f => f.Name == "_upgradeableCurrencyId"))
                        if (owners[(string?)card.Value ?? ""].FirstOrDefault() is { } owner && owner != business)
                            yield return new(source, $"waits for the card of \"{owner}\", and is for \"{business}\"", card);
            }
        }

        // Grouped by concrete class, so two records of one tutorial class clash whatever their
        // ids.
        foreach (var lessons in records.Where(static r => r.Data is ITutorialData).GroupBy(static r => r.Data!.GetType()))
            foreach (var second in lessons.Skip(1)) yield return new(second, $"is the same lesson as \"{lessons.First().Id}\"");

        foreach (var stories in records.Where(static r => r.Data is IPlotPointSequenceCollectionData)
            .GroupBy(static r => ((IPlotPointSequenceCollectionData)r.Data!).associatedStageId))
            foreach (var second in stories.Skip(1))
                yield return new(
                    second, $"is for \"{stories.Key}\", which has \"{stories.First().Id}\"", second.Source["_associatedStageId"]);

        // Counts within one record only. A milestone that stands there three times gives two
        // faults.
        foreach (var record in records)
            foreach (var prizes in record.Fields.Where(static f => f.Name == "_milestoneId").GroupBy(static f => f.Value.ToString()))
                foreach (var second in prizes.Skip(1)) yield return new(record, $"has \"{prizes.Key}\" twice", second);
    }
}
