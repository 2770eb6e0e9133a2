/*
 * Hands out the places of a harbour layout to the gatherers of each content, in the order in which
 * they are listed, and reports those left without one or whose place is not an anchor of the map.
 * The layout comes from the content's resources or a default, and is followed through "Use"
 * elements to the one that holds the attributes. Gatherers for members share a single place, and
 * the rest use up a queue.
 */
using System.Xml.Linq;
using Brannock.App;
using Brannock.Content;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Startup;

/// <summary>Finds gatherers without a place at the harbour.</summary>
internal static class HarbourRules
{
    /// <param name="layouts">By their paths.</param>
    /// <param name="read">Gives an authored file.</param>
    public static IEnumerable<DataFault> FindFaults(
        IEnumerable<AuthoredRecord> records, IReadOnlyDictionary<string, XElement> layouts, Func<string, JObject> read)
    {
        // Unknown ids give an empty sequence, on which IsForMembers relies to follow its chain
        // without checks.
        var known = records.ToLookup(static r => r.Id, static r => r.Data);
        foreach (var record in records)
        {
            // Only content with at least one gatherer needs a harbour.
            if (record.Data is not IContentData { collectorEntityIds: [_, ..] collectorIds }) continue;
            var resources = records.Select(static r => r.Data).OfType<IContentResourcesData>()
                .FirstOrDefault(r => r.contentId.EndsWith(record.Id, StringComparison.Ordinal));
            var name = resources?.bottomMapResource ?? "default_bottom";
            if (!layouts.TryGetValue($"{AssetService.BOTTOM_WORLD_PATH}/{name}", out var harbour))
            {
                yield return new(record, $"has gatherers, and there is no harbour \"{name}\"");
                continue;
            }
            while (harbour.Name == "Use") harbour = layouts[(string)harbour.Attribute("src")!];
            var map = $"maps/{Value("map")}.json";
            // A map without anchors gives an empty object, so every place is then reported as not
            // among them.
            var anchors = read(map)["anchors"] as JObject ?? [];
            // Splitting an empty attribute gives one empty name, which is reported below as no
            // place. Names are not trimmed.
            var free = new Queue<string>(Value("collectorDummies").Split(','));
            foreach (var id in collectorIds)
            {
                // Members' gatherers take nothing from the queue. With "a,b" and four gatherers of
                // which the second is for members, the places are a, the subscription place, b and
                // none, so the fourth is faulted.
                var place = IsForMembers(id) ? Value("subscriptionDummy") : free.TryDequeue(out var next) ? next : "";
                var fault = place.Length == 0 ? "for which the harbour's layout has no place"
                    : !anchors.ContainsKey(place) ? $"whose place \"{place}\" is not among the anchors of {map}" : null;
                if (fault is not null) yield return new(record, $"has \"{id}\", {fault}", record.Source["_collectorEntityIds"]);
            }

            string Value(string attribute) => (string?)harbour.Attribute(attribute) ?? "";
        }

        // Goes from entity to collector to its upgradeable currency and looks at the rarity of
        // that card. A break anywhere in the chain gives false, and the gatherer then needs a
        // place from the queue.
        bool IsForMembers(string collectorId) => known[collectorId].OfType<ICollectorEntityData>()
            .SelectMany(entity => known[entity.collectorDataId]).OfType<ICollectorData>()
            .SelectMany(collector => known[collector.GetUpgradeableCurrencyId() ?? ""]).OfType<ICurrencyData>()
            .Any(static card => card.rarityId == TivraExtensions.TAG_RARITY_VIP);
    }
}
