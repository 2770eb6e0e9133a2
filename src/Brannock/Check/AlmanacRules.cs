/*
 * Checks the pages' parents, stages and prices against the rest of the content and yields a fault
 * for each mismatch. Contents must be filled beforehand, with the main game first, as its stages
 * are the chapters counted here.
 */
using Brannock.Currencies;
using Tivra;

namespace Brannock.Check;

/// <summary>Finds pages of the Almanac that nobody could buy.</summary>
internal static class AlmanacRules
{
    public static IEnumerable<Fault> Find(AuthoredContent content, Assets assets)
    {
        var chapters = assets.Contents[0].All<ContentData>().Sum(static main => main.Data.stageIds.Length);
        // Reports just the first page found in a circle, not each page of it.
        if (content.All<INodeData>().FirstOrDefault(page => NeedsItself(page.Record.Id)).Record is { } circle)
            yield return new(circle, "waits for itself", "_parents");
        foreach (var (record, page) in content.All<INodeData>())
        {
            if (page.stageNumber > chapters) yield return new(record, $"waits for chapter {page.stageNumber} of {chapters}", "_stage");
            if (page.cost.Length != page.bonus.Length)
                yield return new(record, $"has {page.cost.Length} prices for {page.bonus.Length} levels", "_cost");
            // A parent that isn't found gives null, and null < level is false, so it yields no
            // fault here.
            foreach (var needed in page.NodeParentsData)
                if (content.Find<INodeData>(needed.parent)?.cost.Length < needed.level)
                    yield return new(record, $"waits for level {needed.level} of \"{needed.parent}\", which has fewer", "_parents");
        }

        // At once or by others
        bool NeedsItself(string page)
        {
            // The list grows while it is walked, each page adding its parents. Except skips the
            // pages listed after the first, so circles end, but the first itself can come in once
            // more. If A needs B and B needs A, the list becomes A, B, A, and the last A at index
            // 2 proves the circle.
            var needed = new List<string> { page };
            for (var i = 0; i < needed.Count; i++)
                needed.AddRange((content.Find<INodeData>(needed[i])?.NodeParentsData ?? [])
                    .Select(static parent => parent.parent).Except(needed[1..]));
            return needed.LastIndexOf(page) > 0;
        }
    }
}
