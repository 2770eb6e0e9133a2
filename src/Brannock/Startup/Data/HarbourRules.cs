using System.Xml.Linq;
using Brannock.App;
using Brannock.Content;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Startup;

/// <summary>Finds gatherers without a place at the harbour.</summary>
internal static class HarbourRules
{
    /// <param name="read">Gives the text of an authored file.</param>
    public static IEnumerable<DataFault> FindFaults(IReadOnlyCollection<AuthoredRecord> records, Func<string, string> read)
    {
        var known = records.ToLookup(static r => r.Id, static r => r.Data);
        foreach (var record in records)
        {
            if (record.Data is not IContentData { collectorEntityIds: [_, ..] collectorIds }) continue;
            var resources = records.Select(static r => r.Data).OfType<IContentResourcesData>()
                .FirstOrDefault(r => r.contentId.EndsWith(record.Id, StringComparison.Ordinal));
            var harbour = Layout($"{AssetService.BOTTOM_WORLD_PATH}/{resources?.bottomMapResource ?? "default_bottom"}");
            while (harbour.Name == "Use") harbour = Layout((string)harbour.Attribute("src")!);
            var map = $"maps/{Value("map")}.json";
            var anchors = JObject.Parse(read(map))["anchors"] as JObject ?? [];
            var things = harbour.Elements().Select(static thing => (string?)thing.Attribute("name")).ToHashSet();
            var free = new Queue<string>(Value("collectorDummies").Split(','));
            foreach (var id in collectorIds)
            {
                var place = IsForMembers(id) ? Value("subscriptionDummy") : free.TryDequeue(out var next) ? next : "";
                var fault = place.Length == 0 ? "for which the harbour's layout has no place"
                    : !things.Contains(place) ? $"whose place \"{place}\" is no Thing in the harbour's layout"
                    : !anchors.ContainsKey(place) ? $"whose place \"{place}\" is not among the anchors of {map}" : null;
                if (fault is not null) yield return new(record, $"has \"{id}\", {fault}", record.Source["_collectorEntityIds"]);
            }

            string Value(string attribute) => (string?)harbour.Attribute(attribute) ?? "";
        }

        XElement Layout(string path) => XDocument.Parse(read($"layouts/{path}.xml")).Root!;

        bool IsForMembers(string collectorId) => known[collectorId].OfType<ICollectorEntityData>()
            .SelectMany(entity => known[entity.collectorDataId]).OfType<ICollectorData>()
            .SelectMany(collector => known[collector.GetUpgradeableCurrencyId() ?? ""]).OfType<ICurrencyData>()
            .Any(static card => card.rarityId == TivraExtensions.TAG_RARITY_VIP);
    }
}
