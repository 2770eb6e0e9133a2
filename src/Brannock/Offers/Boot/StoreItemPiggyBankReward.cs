using Brannock.App;
using Brannock.Currencies;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <summary>Pays the whole Pearls that the piggy bank holds, and the basket of its level.</summary>
public sealed class StoreItemPiggyBankReward(PiggyBankLevelData level, PiggyBankManager manager, ScreenManager screenManager, Wallet wallet)
    : StoreItemIAPReward(new(TivraExtensions.HARD_CURRENCY_ID, level.amount), wallet)
{
    private const string GACHA_RESOURCE = "gacha_piggy_bank";

    public PiggyBankLevelData PiggyBankLevel => level;
    public override bool IsAvailable => manager.IsAvailable && manager.CurrentLevel == level && manager.CurrentAmount > 0;

    /// <summary>Only a payment without its order finds none to sell, and gets what a full one holds.</summary>
    public override CurrencyAmount[] Rewards => IsAvailable
        ? [new(TivraExtensions.HARD_CURRENCY_ID, Math.Floor(manager.CurrentAmount)), .. manager.ExtraRewards]
        : [Bundle, .. manager.DrawExtraRewards(level)];

    protected override string AnalyticsItemId => OfferStoreItems.IdOf(level);

    public override CurrencyAmount[] Consume(CurrencyAmount[] amounts)
    {
        base.Consume(amounts);
        var pearls = amounts[0].currencyAmount;
        // A boot only fills: one that holds less was not the one that was sold, but another device's
        if (manager.CurrentLevel == level && manager.CurrentAmount >= pearls) manager.OnPiggyBankBought(pearls);
        return amounts;
    }

    public override void Show(CurrencyAmount[] amounts) => screenManager.GetScreen<UIGachaScreen>().Show(new(GACHA_RESOURCE, amounts));
}
