using System.Text.Json.Nodes;

namespace Brannock.Atelier.Packing;

/// <summary>What it costs to raise a card, written once for all: for each level copies of the card itself, and an amount of each currency.</summary>
internal static class CardPrices
{
    private const string File = "card_prices.json", Itself = "card";

    /// <summary>A card may bring prices of its own.</summary>
    public static void FillIn(JsonObject document, string folder)
    {
        string file = Path.Combine(folder, File);
        if (document["IUpgradeableCurrencyData"] is not JsonArray cards || !System.IO.File.Exists(file)) return;
        var prices = JsonNode.Parse(System.IO.File.ReadAllText(file))!.AsObject();
        int levels = (prices[Itself] as JsonArray)?.Count ?? 0;
        if (prices.FirstOrDefault(price => price.Value is not JsonArray list || list.Count != levels).Key is { } odd)
            throw Authored.Fault(file, $"\"{odd}\"", $"\"{odd}\" has no price for each of the {levels} levels");
        foreach (var card in cards)
            card!["_upgradeLevelDatas"] ??= new JsonArray([.. Enumerable.Range(0, levels).Select(level => new JsonObject
            {
                ["_upgradeRequirements"] = new JsonArray([.. prices.Select(price => new JsonObject
                {
                    ["_requirementId"] = price.Key == Itself ? card["_id"]!.DeepClone() : price.Key,
                    ["_requiredAmount"] = price.Value![level]!.DeepClone(),
                })]),
            })]);
    }
}
