/*
 * Checks which cards a basket reward draws and how it weights them, with the currencies and
 * rewards of a started house. The tests hand out cards through the currency manager and then ask
 * the small_basket_card reward for draws or weights.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Tests.App;
using Tivra;

namespace Brannock.Tests.Cards;

public sealed class CardDrawTests : IDisposable
{
    private readonly GameHouse _house = new GameHouse().Start();

    private ICurrencyManager Currencies => _house.Get<ICurrencyManager>();

    public void Dispose() => _house.Dispose();

    [Fact]
    public void A_basket_holds_only_cards_that_can_grow_and_Buttons_without_any()
    {
        var drawn = Draw();
        Assert.Equal(new(TivraExtensions.SOFT_CURRENCY_ID, 5), Assert.Single(drawn.Distinct()));

        Currencies.AddCurrencyAmount("generator_card_kettle_cart", 1);
        Currencies.AddCurrencyAmount("character_card_splash", 1);
        var full = Currencies.GetCurrency<IUpgradeableCurrency>("generator_card_puddle_course")!;
        // At its top level the card is owned but cannot grow, so it must be missing from the next
        // draws.
        full.Add(1);
        while (!full.isMaxLevel) full.upgradeableSavedData.Upgrade();
        drawn = Draw();
        Assert.Equal(["character_card_splash", "generator_card_kettle_cart"], drawn.Select(static d => d.currencyId).Distinct().Order());
        Assert.Equal([1, 2], drawn.Select(static d => d.currencyAmount).Distinct().Order());

        // With 200 draws it is practically certain that each possible card and amount turns up at
        // least once.
        CurrencyAmount[] Draw() => [.. Enumerable.Range(0, 200).SelectMany(Reward.CalculateRewards)];
    }

    [Fact]
    public void The_card_with_the_fewest_copies_comes_most()
    {
        foreach (var (business, copies) in ((string, int)[])[("puddle_course", 0), ("kettle_cart", 2), ("umbrella_clinic", 4)]) Currencies.AddCurrencyAmount($"generator_card_{business}", copies);
        // Copies that a level has cost still count
        Currencies.AddCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID, 1000);
        Currencies.GetCurrency<IUpgradeableCurrency>("generator_card_umbrella_clinic")!.Upgrade();
        // The expected weight rises by 0.1 for each copy that a card has fewer than the richest
        // one: 0, 2 and 4 copies give 1.4, 1.2 and 1.0.
        Assert.Equal([1.4, 1.2, 1.0], Reward.GetCurrencyWeights(TivraExtensions.TAG_GENERATOR_CARD).Select(static c => Math.Round(c.weight, 6)).OrderDescending());
    }

    private CorvaneRandomTagCurrencyDynamicReward Reward => (CorvaneRandomTagCurrencyDynamicReward)_house.Get<IRewardManager>().GetReward("small_basket_card")!;
}
