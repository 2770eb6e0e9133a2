using Brannock.Content;
using Brannock.Store;
using Tivra;

namespace Brannock.Progression;

/// <summary>Tells the screens around the tickling what this stage's cloud pays. The last cloud of the game pays nothing.</summary>
public sealed class CloudPrize(IContent content, IStaticDataManager staticDataManager, AssetService assetService)
{
    private const string NO_PRIZE_ICON = "heart";

    public bool IsEmpty => Rewards.Length == 0;
    public bool HasBaskets => Rewards.OfType<CorvaneGachaRewardData>().Any();

    /// <summary>The first currency that it pays, or else a heart, which is no currency.</summary>
    public Sprite? Icon => Rewards.OfType<CurrencyRewardData>().FirstOrDefault() is { } reward
        ? assetService.GetCurrencySprite(reward.currencyId)
        : assetService.GetUiIcon(NO_PRIZE_ICON);

    private IRewardData[] Rewards
    {
        get
        {
            var cloud = staticDataManager.GetData<CorvaneAscensionRewardData>(content.latestStage.stageData.ascensionRewardId);
            var rewardIds = cloud?.ascensionRewardGroups.SelectMany(static group => group.rewardIds) ?? [];
            return staticDataManager.GetDataForIds<IRewardData>([.. rewardIds]);
        }
    }
}

/// <summary>Puts what the cloud pays into the picture of its node.</summary>
public sealed class CloudPrizeIcon : Component
{
    [Inject] private CloudPrize m_prize = null!;

    protected override void OnEnable() => Node.Need<Picture>().Sprite = m_prize.Icon;
}
