/*
 * Reports tutorials of the same class, story collections for the same stage, and ids that contain
 * another id of their kind. Find makes these three checks one after another in a single lazy
 * sequence. The first two look at the given content alone, the third also at the first of the
 * assets' contents.
 */
using Brannock.Currencies;
using Brannock.Story;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Check;

/// <summary>Finds definitions that take the place of others.</summary>
internal static class MixUpRules
{
    /// <summary>They are looked up by a part of their id.</summary>
    private static readonly Type[] s_kinds =
    [
        typeof(ICurrencyData), typeof(ITagData), typeof(ICharacterData), typeof(IGeneratorData), typeof(IBaseCollectorEntityData),
        typeof(IStageData), typeof(IGoalData), typeof(IRewardData), typeof(INodeData), typeof(IBoostData), typeof(ITradeData),
    ];

    public static IEnumerable<Fault> Find(AuthoredContent content, Assets assets)
    {
        // The first of a class keeps its place, and each later one is reported with the first
        // one's id.
        foreach (var lessons in content.All<ITutorialData>().GroupBy(static lesson => lesson.Data.GetType()))
            foreach (var (second, _) in lessons.Skip(1)) yield return new(second, $"is the same lesson as \"{lessons.First().Data.id}\"");
        foreach (var stories in content.All<IPlotPointSequenceCollectionData>().GroupBy(static stories => stories.Data.associatedStageId))
            foreach (var (second, _) in stories.Skip(1))
                yield return new(second, $"is for \"{stories.Key}\", which has \"{stories.First().Data.id}\"", "_associatedStageId");
        // Union keeps one of equal records, so a record in both lists isn't compared twice.
        var known = assets.Contents[0].Records.Union(content.Records).ToList();
        // With "gold" and "gold_bar" among the currencies, "gold_bar" is reported. Equal ids are
        // passed over, and ids of different kinds may contain each other. An id that starts with
        // its folder is never reported here, yet it can still be the shorter one that another
        // contains.
        foreach (var same in s_kinds.Select(kind => known.FindAll(record => kind.IsInstanceOfType(record.Data))))
            // What an event saves is named after it
            foreach (var longer in same.Where(static record => !record.Id.StartsWith(record.Folder, StringComparison.Ordinal)))
                if (same.Find(other => other.Id != longer.Id && longer.Id.Contains(other.Id, StringComparison.Ordinal)) is { } shorter)
                    yield return new(longer, $"contains \"{shorter.Id}\", and would be taken for it");
    }
}
