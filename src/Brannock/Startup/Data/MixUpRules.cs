using Brannock.Progression;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Startup;

/// <summary>Finds what was copied from a neighbour and still speaks of it.</summary>
internal static class MixUpRules
{
    public static IEnumerable<DataFault> FindFaults(IEnumerable<AuthoredRecord> records)
    {
        var known = records.ToLookup(static r => r.Id);
        foreach (var record in records)
        {
            var (business, field, raised) = record.Data switch
            {
                IGeneratorEntityData place => (place.generatorDataId, "_generatorBalanceId", known[place.balanceDataId]),
                INodeData => ((string?)record.Source["_generatorId"], "_generatorId", [record]),
                _ => (null, "", []),
            };
            if (string.IsNullOrEmpty(business)) continue;
            foreach (var source in raised)
                foreach (var other in source.Fields.Where(f => f.Name == "_modifiableId" && (string?)f.Value != business))
                    yield return new(
                        record, $"is about \"{business}\", but \"{source.Id}\" raises \"{other.Value}\"", record.Source[field]);
        }

        foreach (var stories in records.Where(static r => r.Data is IPlotPointSequenceCollectionData)
            .GroupBy(static r => ((IPlotPointSequenceCollectionData)r.Data!).associatedStageId))
            foreach (var second in stories.Skip(1))
                yield return new(
                    second, $"is for \"{stories.Key}\", which has \"{stories.First().Id}\"", second.Source["_associatedStageId"]);
    }
}
