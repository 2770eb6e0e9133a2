using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <param name="Callback">Runs once all that was missing is there.</param>
public sealed record BuyMissingItemData(IReadOnlyList<IUpgradeRequirement> Requirements, Action Callback);

/// <summary>Sells for Pearls what the requirements of an upgrade lack.</summary>
public sealed class BuyMissingItemScreenController(
    BuyMissingItemData data, MissingItemPrices prices, Wallet wallet) : IScreenController
{
    public CurrencyAmount[] Missing => prices.GetMissing(data.Requirements);
    public CurrencyAmount Price => new(TivraExtensions.HARD_CURRENCY_ID, prices.GetPrice(Missing));

    /// <summary>Pays, gives and calls back in one frame. False when the player has too few Pearls.</summary>
    public bool TryBuy()
    {
        var (missing, price) = (Missing, Price);
        var itemId = data.Requirements[0].requirementId;
        var purpose = new Purpose(AnalyticsItemType.BuyMissingItem, itemId, new(WexmoorSourceParameters.Store, itemId));
        if (!wallet.TryTake(price, purpose)) return false;
        wallet.Give(missing, purpose);
        data.Callback();
        return true;
    }

    public sealed class Factory : Factory<BuyMissingItemData, BuyMissingItemScreenController>;
}
