using System.Text.RegularExpressions;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Story;
using Newtonsoft.Json.Linq;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Startup;

/// <summary>Whatever a field names must be defined somewhere, and be of the right kind.</summary>
internal static partial class ReferenceRules
{
    private static readonly string[] s_scenes = ["_plotPointSequenceId", "_endingScene"];

    /// <summary>With them the main game names what only an event has. Events know all of the main game.</summary>
    private static readonly string[] s_ofEvents = ["_contentId", "_eventContentId", "_milestoneId"];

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

    /// <summary>Each of them stands in one field of that name.</summary>
    private static readonly (Type Kind, string List)[] s_parts =
    [
        (typeof(IStageData), "_stageIds"), (typeof(IGoalData), "_goalIds"), (typeof(IGeneratorEntityData), "_generatorEntityIds"),
        (typeof(ICollectorEntityData), "_collectorEntityIds"), (typeof(IUpgradeableCurrencyData), "_associatedCurrencyIds"),
        (typeof(CorvaneAscensionRewardData), "_ascensionRewardId"), (typeof(IPlotPointFrameData), "_frameIds"),
    ];

    public static IEnumerable<DataFault> FindFaults(
        IEnumerable<AuthoredRecord> records, IEnumerable<AuthoredRecord> all, IReadOnlySet<string> scenes)
    {
        var known = all.ToLookup(static r => r.Id);
        var missing = new HashSet<string>();
        foreach (var record in records)
            foreach (var (field, id, at) in NamesIn(record))
            {
                var isKnown = s_scenes.Contains(field) ? scenes.Contains(id) : known.Contains(id);
                if (!isKnown)
                {
                    // A slip in its name, where it is defined, is one slip
                    if (missing.Add(id)) yield return new(record, $"refers to \"{id}\" in {field}, which is nowhere", at);
                }
                else if (KindOf(record, field) is { } kind
                    && known[id].All(other => other.Data is not null && !kind.IsInstanceOfType(other.Data)))
                    yield return new(record, $"refers to \"{id}\" in {field}, which is no {kind.Name}", at);
                else if (IsOfMainGame(record) && !s_scenes.Contains(field) && !s_ofEvents.Contains(field) && !known[id].Any(IsOfMainGame))
                    yield return new(record, $"refers to \"{id}\" in {field}, which only an event has", at);
            }
    }

    /// <summary>
    /// Scenes that nothing plays for the first time. A new neighbour and a raised card find theirs by the card's picture.
    /// </summary>
    public static IEnumerable<string> FindUnplayed(IReadOnlyCollection<AuthoredRecord> records, IEnumerable<string> scenes)
    {
        var played = records.Where(static r => r.Data is not ICorvanePlotPointStageData).SelectMany(NamesIn)
            .Where(static name => s_scenes.Contains(name.Field)).Select(static name => name.Id).ToHashSet();
        var cards = records.Select(static r => r.Data).OfType<CorvaneUpgradeableCurrencyData>()
            .Select(static card => card.resource).ToHashSet();
        return scenes.Where(scene => !played.Contains(scene) && !CodeStrings.All.Contains(scene)
            && !(SceneOfCard().Match(scene) is { Success: true } card && cards.Contains(card.Groups[1].Value)));
    }

    /// <summary>What must stand in one place, and is in none or in several.</summary>
    public static IEnumerable<DataFault> FindMislaid(IReadOnlyCollection<AuthoredRecord> records)
    {
        var lists = records.SelectMany(NamesIn).ToLookup(static name => (name.Field, name.Id));
        foreach (var (kind, list) in s_parts)
        {
            var parts = records.Where(record => kind.IsInstanceOfType(record.Data))
                .Select(record => (Record: record, Times: lists[(list, record.Id)].Count())).ToList();
            // One that stands there twice has often taken the place of another
            var isDouble = parts.Exists(static part => part.Times > 1);
            foreach (var (record, times) in parts)
                if (isDouble ? times > 1 : times == 0) yield return new(record, $"stands {times} times in {list}");
        }
    }

    private static bool IsOfMainGame(AuthoredRecord record) =>
        record.File.StartsWith($"data/{ContentIdentity.MAIN_GAME_CONTENT_ID}/", StringComparison.Ordinal);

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

    [GeneratedRegex(@"^(?:intro|upgrade_\d+)_(.+)$")] private static partial Regex SceneOfCard();
}
