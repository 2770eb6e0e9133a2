/*
 * Checks which groups of an ascension reward are paid for a score, and how the node bonus scales
 * them. The test class binds itself as the node manager, so m_bonus is the factor for whatever
 * bonus type is asked. Both tests go through Reward, which registers a fixed reward of four per
 * currency, then creates, initialises and calculates.
 */
using Brannock.Currencies;
using Brannock.Progression;
using Tivra;

namespace Brannock.Tests.Progression;

public sealed class AscensionRewardTests : DummyContext, INodeManager
{
    private float m_bonus = 1;

    /// <summary>
    /// Bands are named by their index and a limit counts as reached when met exactly. With 45
    /// against 0, 50, 40 the miss at 50 ends the payment, so the band at 40 is not paid.
    /// </summary>
    [Theory]
    [InlineData(99.9, "0", 0.0, 100.0, 250.0)]
    [InlineData(100, "0 1", 0.0, 100.0, 250.0)]
    [InlineData(1000, "0 1 2", 0.0, 100.0, 250.0)]
    [InlineData(45, "0", 0.0, 50.0, 40.0)]
    public void Every_band_pays_up_to_the_first_that_was_missed(double score, string paid, params double[] bands) =>
        Assert.Equal(paid, string.Join(' ', Reward(score, [.. bands.Select((from, i) => (from, $"{i}"))]).Select(static a => a.currencyId)));

    /// <summary>
    /// With 1.125 the four become 4.5 Buttons, but 5 cards, as cards come out whole.
    /// </summary>
    [Theory]
    [InlineData(1, 4, 4)]
    [InlineData(1.5, 6, 6)]
    [InlineData(1.125, 4.5, 5)]
    public void The_Almanac_multiplies_all_but_Sunbeams(float bonus, double buttons, double cards)
    {
        m_bonus = bonus;
        _staticDataManager.AddDataCollection<ICurrencyData>([new CurrencyData("buttons", null), new UpgradeableCurrencyData("card", "")]);
        SetContent("main_game");
        var paid = Reward(1, (0, "ascension_currency"), (0, "buttons"), (0, "card"), (0, "event_ascension_currency"));
        Assert.Equal([4, buttons, cards, 4], paid.Select(static a => a.currencyAmount));
    }

    private CurrencyAmount[] Reward(double score, params (double From, string Currency)[] bands)
    {
        // Bound before Create, which builds the reward from this container.
        dependencyContainer.Bind<INodeManager>(this);
        foreach (var (_, currency) in bands) ((RewardManager)_rewardManager).RegisterReward(new Four(currency));
        var reward = new CorvaneAscensionRewardData("cloud", [.. bands.Select(static b => new AscensionRewardGroup(b.From, [b.Currency]))])
            .Create<CorvaneAscensionReward>(dependencyContainer)!;
        reward.Initialize(score);
        return reward.CalculateRewards(randomSeed: 1);
    }

    float INodeManager.GetNodeBonuses<T>() => m_bonus;
    IReadOnlyDictionary<string, INode> INodeManager.Nodes => new Dictionary<string, INode>();
    void INodeManager.CreateNodes(ILoaderService loaderService) { }
    INode? INodeManager.GetNode(string id) => null;
    T[] INodeManager.GetNodesByType<T>() => [];
    void INodeManager.ResetAllNodes(bool isDebug) { }
    bool INodeManager.HasProgress() => false;

    /// <summary>
    /// One string serves as reward id and currency id, so a paid amount tells which band it came
    /// from.
    /// </summary>
    private sealed class Four(string currency) : EntityController(currency), IReward
    {
        public override string staticDataId => instanceId;
        public IRewardData rewardData => new CurrencyRewardData(instanceId, instanceId, 4, 4);
        public bool CanClaim() => true;
        public CurrencyAmount[] CalculateRewards(int randomSeed) => [new(instanceId, 4)];
    }
}
