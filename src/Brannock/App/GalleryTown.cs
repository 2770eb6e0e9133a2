using Autofac;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.App;

/// <summary>Makes towns for pages of the gallery.</summary>
public static class GalleryTown
{
    /// <summary>A page whose stage has that many of the game's businesses; the last ones are still for sale.</summary>
    public static GamePage Page(string name, int businesses, int? forSale = null, double coins = 0, int cards = 0) => new(name)
    {
        EditData = data => SetBusinesses(data, GamePage.DEFAULT_STAGE, businesses),
        Prepare = services =>
        {
            BuyBusinesses(services, businesses - (forSale ?? businesses / 3));
            var currencies = services.Resolve<ICurrencyManager>();
            currencies.AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, coins);
            currencies.SetCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID, 10 * cards);
            foreach (var card in currencies.GetAllCurrencies<UpgradeableCurrency>().Where(c => cards > 0 && c.obtained)) card.Add(cards);
        },
    };

    public static IUpgradeableCurrency Card(this ILifetimeScope services, string id) =>
        services.Resolve<ICurrencyManager>().GetCurrency<IUpgradeableCurrency>(id)!;

    /// <summary>Fills the stage with its own businesses first, then with those of other stages.</summary>
    public static void SetBusinesses(JObject data, string stageId, int businesses)
    {
        var stage = data[nameof(IStageData)]!.Single(s => (string?)s["_id"] == stageId);
        var own = stage["_generatorEntityIds"]!.Values<string>().ToList();
        var places = data[nameof(IGeneratorEntityData)]!
            .OrderBy(p => own.IndexOf((string?)p["_id"]) is >= 0 and var place ? place : int.MaxValue)
            .DistinctBy(static p => (string?)p["_generatorDataId"]);
        stage["_generatorEntityIds"] = new JArray(places.Take(businesses).Select(static p => p["_id"]));
        if (businesses < own.Count) RemoveGoalsOfBusinesses(data, stage);
    }

    /// <summary>Buys the first businesses of the stage, with cards of different levels, and finds their neighbours.</summary>
    public static void BuyBusinesses(ILifetimeScope services, int count)
    {
        var currencies = services.Resolve<ICurrencyManager>();
        var businesses = services.Resolve<IContent>().latestStage.generatorEntities;
        for (var place = 0; place < count; place++)
        {
            var business = businesses[place]!;
            currencies.AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, business.costToBuy);
            business.Buy();
            var card = currencies.GetCurrency<IUpgradeableCurrency>(business.GetUpgradeableCurrencyId()!)!;
            card.Add(0);
            while (card.level < 3 * ((businesses.Length - place) % 3)) card.upgradeableSavedData.Upgrade();
            foreach (var neighbour in business.characters)
                currencies.AddCurrencyAmount(neighbour.characterData.GetActiveUpgradeableCurrencyId()!, 1);
        }
    }

    /// <summary>Removes each row of goals in which one names a business, since that business may be gone.</summary>
    private static void RemoveGoalsOfBusinesses(JObject data, JToken stage)
    {
        var naming = data[nameof(IGoalData)]!.Where(static g => g["_generatorId"] is not null).Select(static g => (string?)g["_id"]);
        foreach (var row in stage["_goalDataSequences"]!.Where(r => r["_goalIds"]!.Values<string>().Intersect(naming).Any()).ToList())
            row.Remove();
    }
}
