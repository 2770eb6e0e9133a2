using System.Globalization;
using Tivra;

namespace Brannock.Progression;

/// <param name="Amounts">Rolled once: what is shown is what is granted.</param>
public sealed record CoolKidsScreenRewardRankingViewData(IReward Reward, CurrencyAmount[] Amounts, Sprite? SpriteResource, bool IsGacha)
{
    public double Amount => IsGacha ? 1 : Amounts[0].currencyAmount;
}

/// <summary>The reward on a row of the Board, ticked once the family has passed the row.</summary>
public sealed class CoolKidsScreenRewardRankingView : Component
{
    public sealed class Factory : Factory<Node, CoolKidsScreenRewardRankingViewData, CoolKidsScreenRewardRankingView>
    {
        protected override string Layout => "Prefabs/Screens/CoolKidsScreen/CoolKidsRewardRanking";
    }

    private Picture m_rewardIcon = null!;
    private Label m_amountText = null!;
    private Node m_obtainedImage = null!;

    [Inject] public CoolKidsScreenRewardRankingViewData Data { get; private set; } = null!;
    public Node ExplosionTransform => m_rewardIcon.Node;

    public void ObtainedRewardFeedback()
    {
        m_obtainedImage.SetActive(true);
        m_amountText.Node.SetActive(false);
    }

    protected override void Awake()
    {
        m_rewardIcon.Sprite = Data.SpriteResource;
        m_amountText.Text = string.Create(CultureInfo.CurrentCulture, $"x{Data.Amount:G15}");
    }
}
