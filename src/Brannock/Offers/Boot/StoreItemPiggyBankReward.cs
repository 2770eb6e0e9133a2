using Brannock.App;
using Brannock.Currencies;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <summary>Pays the whole Pearls that the piggy bank holds, and the basket of its level.</summary>
public sealed class StoreItemPiggyBankReward(
    PiggyBankLevelData level, PiggyBankManager manager, IRewardManager rewardManager, ScreenManager screenManager, Wallet wallet)
    : StoreItemIAPReward(new(TivraExtensions.HARD_CURRENCY_ID, level.amount), wallet)
{
    private const string GACHA_RESOURCE = "gacha_piggy_bank";

    private CurrencyAmount[] m_extraRewards = [];
    private int m_drawnForLevel;

    public PiggyBankLevelData PiggyBankLevel => level;
    public override bool IsAvailable => manager.IsAvailable && manager.CurrentLevel == level && manager.CurrentAmount > 0;
    public override CurrencyAmount[] Rewards => [new(TivraExtensions.HARD_CURRENCY_ID, Math.Floor(manager.CurrentAmount)), .. ExtraRewards];

    /// <summary>Drawn once for each level that the bank reaches, so that the market shows what it will give.</summary>
    public CurrencyAmount[] ExtraRewards
    {
        get
        {
            var record = manager.PiggyBank!.piggyBankSavedData;
            if (m_drawnForLevel != record.currentLevel && rewardManager.GetReward(level.rewardId) is { } reward && reward.CanClaim())
                (m_extraRewards, m_drawnForLevel) = (reward.CalculateRewards(record.levelTimeStarted.GetHashCode()), record.currentLevel);
            return m_extraRewards;
        }
    }

    protected override string AnalyticsItemId => OfferStoreItems.IdOf(level);

    public override CurrencyAmount[] Consume(CurrencyAmount[] amounts)
    {
        base.Consume(amounts);
        manager.OnPiggyBankBought(amounts[0].currencyAmount);
        return amounts;
    }

    public override void Show(CurrencyAmount[] amounts) => screenManager.GetScreen<UIGachaScreen>().Show(new(GACHA_RESOURCE, amounts));
}
