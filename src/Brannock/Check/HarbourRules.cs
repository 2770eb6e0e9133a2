/*
 * Matches the gatherers of each town with the places its harbour layout offers, and reports those
 * left without one or whose place is no anchor of the harbour's map. Find picks the layout and its
 * map, then hands out places id by id. Its local functions read the layout's attributes and tell
 * members' gatherers from the rest.
 */
using Brannock.App;
using Brannock.Content;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Check;

/// <summary>Finds gatherers without a place at the harbour.</summary>
internal static class HarbourRules
{
    public static IEnumerable<Fault> Find(AuthoredContent content, Assets assets)
    {
        foreach (var (record, town) in content.All<IContentData>())
        {
            var resources = assets.Everything.All<IContentResourcesData>().Select(static resources => resources.Data)
                .FirstOrDefault(resources => resources.contentId.EndsWith(record.Id, StringComparison.Ordinal));
            // The default must exist, or the indexer throws; so must each src that the loop
            // follows to the layout with the attributes.
            var harbour = assets.Layouts.GetValueOrDefault($"{AssetService.BOTTOM_WORLD_PATH}/{resources?.bottomMapResource}")
                ?? assets.Layouts[$"{AssetService.BOTTOM_WORLD_PATH}/default_bottom"];
            while (harbour.Name == "Use") harbour = assets.Layouts[(string)harbour.Attribute("src")!];
            var map = $"maps/{Value("map")}.json";
            var anchors = assets.ReadObject(map)["anchors"] as JObject ?? [];
            // An absent attribute splits into one empty name, which counts as no place, just like
            // an exhausted queue.
            var free = new Queue<string>(Value("collectorDummies").Split(','));
            foreach (var id in town.collectorEntityIds)
            {
                // Members' gatherers share one place and take none from the queue. With "a,b" and
                // three ordinary ids, the third gets "" and is reported.
                var place = IsForMembers(id) ? Value("subscriptionDummy") : free.TryDequeue(out var next) ? next : "";
                var fault = place.Length == 0 ? "for which the harbour's layout has no place"
                    : !anchors.ContainsKey(place) ? $"whose place \"{place}\" is not among the anchors of {map}" : null;
                if (fault is not null) yield return new(record, $"has \"{id}\", {fault}", "_collectorEntityIds");
            }

            string Value(string attribute) => (string?)harbour.Attribute(attribute) ?? "";
        }

        // If the collector or its currency isn't found, the gatherer counts as an ordinary one.
        bool IsForMembers(string placeId) =>
            content.Find<ICollectorData>(content.Find<ICollectorEntityData>(placeId)?.collectorDataId) is { } gatherer
            && content.Find<ICurrencyData>(gatherer.GetUpgradeableCurrencyId())?.rarityId == TivraExtensions.TAG_RARITY_VIP;
    }
}
