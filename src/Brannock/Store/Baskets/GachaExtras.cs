using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Store;

/// <summary>What can be added to an opened basket, once each: a second draw for Pearls and a dessert for a video.</summary>
public sealed class GachaExtras(
    Wallet wallet, ICurrencyManager currencyManager, CurrencyService currencyService, IAdvertiseManager advertiseManager,
    INodeManager nodeManager, IContent content, ISettingsReader settings, IPreferences preferences)
{
    public const string PLACEMENT = "gacha_extra_reward_video_ad";
    private const string FIRST_VIDEO_STAGE_KEY = "gacha_extra_reward_video_ad_stage";

    /// <summary>Of the main game, counted from 1.</summary>
    private int StageNumber =>
        1 + (content.IsMainGame() ? content.currentStageIndex : preferences.GetInt(PlayerPrefsUtility.CURRENT_STAGE_INDEX_KEY));

    /// <summary>Null where no second draw is offered.</summary>
    public CurrencyAmount? GetRerollPrice(GachaScreenController basket) =>
        basket is { CanReroll: true, Reward.rewardData: CorvaneGachaRewardData { rerollCost: > 0 } data }
        && StageNumber >= settings.GetMinStageToShowGachaReroll()
            ? new(TivraExtensions.HARD_CURRENCY_ID, data.rerollCost)
            : null;

    public bool OffersExtraReward(GachaScreenController basket) =>
        basket is { Reward: IGachaReward, ExtraReward: null } && StageNumber >= settings.Get(FIRST_VIDEO_STAGE_KEY, 1);

    public CurrencyAmount GetExtraReward() => new(
        currencyService.SoftCurrency!.staticDataId,
        Math.Ceiling(
            advertiseManager.GetAmountByPlacement(content, PLACEMENT) * nodeManager.GetNodeBonuses<GachaAdRewardsBoostNodeData>()));

    public void GiveExtraReward(GachaScreenController basket)
    {
        if (basket.ExtraReward is not null) return;
        var extra = GetExtraReward();
        basket.ExtraReward = extra;
        wallet.Give([extra], new(AnalyticsItemType.Advertise, PLACEMENT));
    }

    /// <summary>Pays and swaps the contents in one frame. Only the difference is booked, so goals don't count a card twice.</summary>
    public bool TryReroll(GachaScreenController basket)
    {
        if (GetRerollPrice(basket) is not { } price || basket.Reward is not { } reward) return false;
        var second = reward.CalculateRewards(RandomSeed.next());
        var purpose = new Purpose(AnalyticsItemType.GachaReroll, reward.staticDataId);
        if (!wallet.TryTake(price, purpose)) return false;
        var takenBack = basket.CurrenciesGiven.Select(static a => new CurrencyAmount(a.currencyId, -a.currencyAmount));
        foreach (var change in second.Concat(takenBack).SumUp().Where(static c => c.currencyAmount != 0))
            currencyManager.AddCurrencyAmount(
                change.currencyId, Math.Max(change.currencyAmount, -currencyManager.GetCurrencyAmount(change.currencyId)));
        wallet.ReportGiven(second, purpose);
        basket.SetSecondDraw(second);
        return true;
    }
}
