using Brannock.Content;
using Tivra;

namespace Brannock.Progression;

/// <summary>Tells the screens around the tickling what this stage's cloud pays. The last cloud of the game pays nothing.</summary>
public sealed class CloudPrize(
    IContent content, IStaticDataManager staticDataManager, ILoaderService loaderService, AssetService assetService)
{
    private const string NO_PRIZE_ICON = "heart";

    public bool IsEmpty => Rewards.Length == 0;

    public Sprite? Basket => assetService.GetGachaIcon(BossFightManager.PRIZE_RESOURCE);

    /// <summary>The first currency that it pays, or else a heart, which is no currency.</summary>
    public Sprite? Icon => Rewards.OfType<CurrencyRewardData>().FirstOrDefault() is { } reward
        ? assetService.GetCurrencySprite(reward.currencyId)
        : assetService.GetUiIcon(NO_PRIZE_ICON);

    private CorvaneAscensionReward? Cloud =>
        loaderService.LoadEntity<CorvaneAscensionReward, CorvaneAscensionRewardData>(content.latestStage.stageData.ascensionRewardId);

    private IRewardData[] Rewards => staticDataManager.GetDataForIds<IRewardData>(
        [.. Cloud?.data.ascensionRewardGroups.SelectMany(static group => group.rewardIds) ?? []]);
}

/// <summary>Puts what the cloud pays into the picture of its node.</summary>
public sealed class CloudPrizeIcon : Component
{
    [Inject] private CloudPrize m_prize = null!;

    protected override void OnEnable() => Node.Need<Picture>().Sprite = m_prize.Icon;
}
