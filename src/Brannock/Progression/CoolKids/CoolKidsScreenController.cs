/*
 * Carries the three display flags and handles the rewards attached to rows. While the Board is
 * filled, SetRewardRanking rolls a reward and stores the amounts in the row's view. The two
 * feedback methods only show those amounts, and GiveReward later puts the same ones in the wallet.
 * Nothing is rolled a second time, so the player gets what was seen.
 */
using Brannock.Analytics;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Progression;

/// <summary>How the Board is shown, and the rewards of its rows: rolled, celebrated and granted.</summary>
public sealed class CoolKidsScreenController(bool showRewardInfo, bool raisePosition, bool overrideTutorialLayer) : IScreenController
{
    public sealed class Factory : Factory<bool, bool, bool, CoolKidsScreenController>;

    private const string ANALYTICS_ITEM_ID = "cool_kids_reward";

    [Inject] private CoolKidsScreenRewardRankingView.Factory m_rewardViewFactory = null!;
    [Inject] private IRewardManager m_rewardManager = null!;
    [Inject] private IStaticDataManager m_staticDataManager = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private Wallet m_wallet = null!;
    [Inject] private UIExplosionService m_explosionService = null!;
    [Inject] private ScreenManager m_screenManager = null!;

    public bool ShowRewardInfo => showRewardInfo;
    /// <summary>Plays the climb.</summary>
    public bool RaisePosition => raisePosition;
    /// <summary>Lies above all other screens.</summary>
    public bool OverrideTutorialLayer => overrideTutorialLayer;

    /// <summary>
    /// With showRewardInfo off no row gets a reward, and a climb then has nothing to celebrate or
    /// grant.
    /// </summary>
    public bool VerifyCoolKidsReward(CoolKid coolKid) => ShowRewardInfo && !string.IsNullOrEmpty(coolKid.RewardId);

    /// <summary>Rolls the entry's reward and puts it on the row.</summary>
    public void SetRewardRanking(CoolKidsScreenRankingView row, CoolKid coolKid)
    {
        if (!m_staticDataManager.HasData<IRewardData>(coolKid.RewardId) || m_rewardManager.GetReward(coolKid.RewardId) is not { } reward)
        {
            Log.Error("CoolKidsScreenController:SetRewardRanking:rewardId couldn't be found.");
            return;
        }
        // A reward that can't be claimed is treated like an empty roll: the row stays without a
        // reward and no error is logged.
        var amounts = reward.CanClaim() ? reward.CalculateRewards(0) : [];
        if (amounts.Length == 0) return;
        row.SetRewardRankingBelow(m_rewardViewFactory.Create(row.Node, reward.rewardData is CorvaneGachaRewardData pack
            ? new(reward, amounts, m_assetService.GetGachaIcon(pack.resource), IsGacha: true)
            : new(reward, amounts[..1], GetIcon(reward, amounts[0]), IsGacha: false)));
    }

    /// <summary>
    /// Plays the effect for the first amount only and does not touch the balance.
    /// </summary>
    public void ExplosionCurrencyRankingReward(CoolKidsScreenRewardRankingView view)
    {
        var (amount, origin) = (view.Data.Amounts[0], view.ExplosionTransform.Rect!.World.Center);
        m_explosionService.DoCurrencyExplosion(amount.currencyId, origin, amount.currencyAmount, fromWorldPosition: false);
    }

    /// <summary>Opens the basket card by card.</summary>
    public void GachaRankingRewardFeedback(CoolKidsScreenRewardRankingView view, Action onHidden)
    {
        var (reward, amounts) = (view.Data.Reward, view.Data.Amounts);
        // The cast holds only for views with IsGacha set, which SetRewardRanking does for just
        // this data type.
        var resource = ((CorvaneGachaRewardData)reward.rewardData).resource;
        m_screenManager.GetScreen<UIGachaScreen>().Show(new(resource, amounts, reward, canReroll: false), onAfterHideCallback: onHidden);
    }

    public void GiveReward(CoolKidsScreenRewardRankingViewData reward) =>
        m_wallet.Give(reward.Amounts, new(AnalyticsItemType.CoolKidsReward, ANALYTICS_ITEM_ID));

    /// <summary>
    /// An id containing "random" gets the generic icon, which hides the rolled currency. Any other
    /// reward needs a currency that the manager knows.
    /// </summary>
    private Sprite? GetIcon(IReward reward, CurrencyAmount amount) => reward.rewardData.id.Contains("random", StringComparison.Ordinal)
        ? m_assetService.GetGenericCurrencyIcon()
        : m_assetService.GetCurrencyIcon(m_currencyManager.GetCurrency(amount.currencyId)!.currencyData);
}
