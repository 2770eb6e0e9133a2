/*
 * Checks how rewards are drawn from a seed, when they can be claimed and what is reported when
 * they cannot. The constructor defines currencies that share a tag and rewards that refer to each
 * other by id, then starts the game. Since a seed fixes the result, the tests repeat the same
 * draws with their own Random and compare.
 */
using Tivra.Fixtures;
using static Tivra.Fixtures.TestGame;

namespace Tivra.Tests.Economy;

public class RewardTests
{
    private readonly TestGame _game = new();

    public RewardTests()
    {
        _game.data.AddData<ITagData>(new TagData("herb"));
        _game.data.AddDataCollection<ICurrencyData>(
        [
            new CurrencyData("sage", "", defaultAvailable: true, tagIds: ["herb"]),
            new CurrencyData("mint", "", defaultAvailable: true, tagIds: ["herb"]),
            new CurrencyData("dill", "", tagIds: ["herb"]),
        ]);
        _game.data.AddDataCollection<IRewardData>(
        [
            new CurrencyRewardData("ten", GOLD, 10, 10),
            new CurrencyRewardData("some", GOLD, 0, 1_000_000),
            new RandomTagsCurrencyRewardData("known herb", 1, 1, false, new TagConsumerData(false, ["herb"])),
            new RandomTagsCurrencyRewardData("any herb", 1, 1, true, new TagConsumerData(false, ["herb"])),
            new GachaRewardData("pack", [Slot(("ten", 1), ("known herb", 99)), Slot(("some", 1), ("ten", 0))]),
            new GachaRewardData("empty slot", [Slot(("ten", 1)), Slot(("known herb", 1))]),
            new GachaRewardData("no slots", []),
        ]);
        _game.Start();
    }

    [Fact]
    public void WhatCannotBeClaimedIsSkippedAndDrawsNothing()
    {
        var grant = new Grant(_game);
        _game.events.Subscribe<RewardGrantedEvent>(gameEvent => grant.told.Add(gameEvent.reward.rewardData.id));
        grant.Give(["known herb", null, "unknown", "some", "no slots", "ten"], seed: 5);

        // A seed is drawn only for a reward that can be claimed, so "some" gets the first number
        // although three entries stand before it. Had the skipped ones drawn too, the amount would
        // differ.
        var seeds = new Random(5);
        var expected = Math.Round(new Random(seeds.Next()).NextDouble() * 1_000_000);
        Assert.Equal([new(GOLD, expected), new(GOLD, 10)], grant.rewardResults);
        Assert.Equal(["some", "ten"], grant.told);
        Assert.Equal(expected + 10, _game.gold);
        Assert.Equal(2, _game.log.exceptions.OfType<InvalidRewardClaimException>().Count());
        Assert.Single(_game.log.exceptions.OfType<RewardNotFoundException>());
    }

    [Fact]
    public void HerbsAreDrawnAmongThoseThePlayerMayHave()
    {
        // Dill is never drawn, as it is not available by default. "Known herb" also needs a
        // currency the player has obtained, and adding an amount of 0 is enough for that.
        Assert.Equal(["mint", "sage"], Drawn("any herb"));
        Assert.Throws<RewardException>(() => Reward("known herb").CalculateRewards(1));
        _game.currencies.AddCurrencyAmount("mint", 0);
        Assert.Equal(["mint"], Drawn("known herb"));
    }

    [Fact]
    public void EverySlotOfAPackTakesTwoDrawsAndOnlyWhatCanBeClaimedWeighs()
    {
        for (var seed = 0; seed < 50; seed++)
        {
            var seeds = new Random(seed);
            // Each slot draws one number to choose the item and one as the seed of that item, even
            // when only one item is possible. The first slot always yields "ten", because "known
            // herb" cannot be claimed yet and its weight of 99 is left out; in the second, "ten"
            // weighs 0.
            var (_, first, _, second) = (seeds.Next(), seeds.Next(), seeds.Next(), seeds.Next());
            Assert.Equal(
                [.. Reward("ten").CalculateRewards(first), .. Reward("some").CalculateRewards(second)],
                Reward("pack").CalculateRewards(seed));
        }
        // One slot without a claimable item blocks the whole pack.
        Assert.False(Reward("empty slot").CanClaim());
        Assert.False(Reward("no slots").CanClaim());
        _game.currencies.AddCurrencyAmount("mint", 0);
        Assert.True(Reward("empty slot").CanClaim());
    }

    [Theory]
    [InlineData(5, 1, true)]
    [InlineData(-1, 1, true)]
    [InlineData(1, 1, false)]
    public void AWrongRangeIsReported(double min, double max, bool reported)
    {
        // The constructor only reports a minimum that is negative or above the maximum, and does
        // not throw. Equal bounds are valid and give a fixed amount.
        _ = new CurrencyRewardData("odd", GOLD, min, max);
        Assert.Equal(
            reported ? [$"Invalid amount in CurrencyRewardData min: {min}, max: {max}"] : [],
            _game.log.exceptions.Select(exception => exception.Message));
    }

    private static GachaSlot Slot(params (string reward, int weight)[] items) => new([.. items.Select(item => new GachaItem(item.reward, item.weight))]);

    private IReward Reward(string id) => _game.Resolve<IRewardManager>().GetReward(id)!;

    /// <summary>
    /// The seeds 0 to 49 are the same in each run, so the set of drawn currencies is repeatable.
    /// </summary>
    private IEnumerable<string> Drawn(string rewardId) =>
        Enumerable.Range(0, 50).Select(seed => Reward(rewardId).CalculateRewards(seed).Single().currencyId).Distinct().Order();

    /// <summary>
    /// Deriving from the event lets a test call GrantRewards with a seed of its choice and then
    /// read the results.
    /// </summary>
    private sealed class Grant(TestGame game) : GrantRewardPlayerEvent(game.Resolve<IRewardManager>(), game.currencies, game.events)
    {
        public readonly List<string> told = [];

        public override void Apply() { }

        public void Give(string?[] rewardIds, int seed) => GrantRewards(rewardIds, seed);
    }
}
