using Brannock.Progression;
using Brannock.Store;
using Newtonsoft.Json.Linq;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Startup;

/// <summary>Whatever a field names must be defined somewhere, and be of the right kind.</summary>
internal static class ReferenceRules
{
    private static readonly string[] s_scenes = ["_plotPointSequenceId", "_endingScene"];

    /// <summary>By the end of the field's name; the first one counts.</summary>
    private static readonly (string Field, Type Kind)[] s_kinds =
    [
        ("timedRewardId", typeof(ITimedRewardData)), ("ascensionRewardId", typeof(CorvaneAscensionRewardData)),
        ("rewardId", typeof(IRewardData)), ("currencyId", typeof(ICurrencyData)), ("goalId", typeof(IGoalData)),
        ("stageId", typeof(IStageData)), ("availableAt", typeof(IStageData)), ("generatorId", typeof(IGeneratorData)),
        ("generatorEntityId", typeof(IGeneratorEntityData)), ("characterId", typeof(ICharacterData)), ("tagId", typeof(ITagData)),
        ("rarityId", typeof(IRarityData)), ("storeId", typeof(IStoreData)), ("contentId", typeof(IContentData)),
        ("productId", typeof(IIAPProductData)), ("conditionId", typeof(IPlotPointActivationConditionData)),
        ("frameId", typeof(IPlotPointFrameData)), ("actionId", typeof(IPlotPointActionData)),
    ];

    /// <summary>Of no use unless something names them.</summary>
    private static readonly Type[] s_parts = [typeof(IGoalData), typeof(IGeneratorEntityData), typeof(IStageData)];

    public static IEnumerable<DataFault> FindFaults(
        IEnumerable<AuthoredRecord> records, IEnumerable<AuthoredRecord> all, IReadOnlySet<string> scenes)
    {
        var known = all.ToLookup(static r => r.Id, static r => r.Data);
        foreach (var record in records)
            foreach (var (field, id, at) in NamesIn(record))
            {
                var isKnown = s_scenes.Contains(field) ? scenes.Contains(id) : known.Contains(id);
                if (!isKnown) yield return new(record, $"refers to \"{id}\" in {field}, which is nowhere", at);
                else if (KindOf(record, field) is { } kind && !known[id].Any(data => data is null || kind.IsInstanceOfType(data)))
                    yield return new(record, $"refers to \"{id}\" in {field}, which is no {kind.Name}", at);
            }
    }

    public static IEnumerable<DataFault> FindUnused(IReadOnlyCollection<AuthoredRecord> records)
    {
        var named = records.SelectMany(NamesIn).Select(static name => name.Id).ToHashSet();
        return records.Where(record => !named.Contains(record.Id) && Array.Exists(s_parts, part => part.IsInstanceOfType(record.Data)))
            .Select(static record => new DataFault(record, "is in no chapter"));
    }

    private static IEnumerable<(string Field, string Id, JToken At)> NamesIn(AuthoredRecord record) =>
        from field in record.Fields
        where field.Name != "_id" && (field.Name is "_availableAt" or "_parent" or "_endingScene"
            || field.Name.EndsWith("Id", StringComparison.Ordinal) || field.Name.EndsWith("Ids", StringComparison.Ordinal))
        from value in field.Value is JArray list ? list : Enumerable.Repeat(field.Value, 1)
        where value.Type == JTokenType.String && (string?)value != ""
        select (field.Name, (string)value!, value);

    /// <summary>Pages of the Almanac use some fields in a way of their own.</summary>
    private static Type? KindOf(AuthoredRecord record, string field) => s_scenes.Contains(field) || record.Data is INodeData
        ? null
        : Array.Find(s_kinds, kind => field.TrimEnd('s').EndsWith(kind.Field, StringComparison.OrdinalIgnoreCase)).Kind;
}
