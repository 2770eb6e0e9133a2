using Brannock.Currencies;
using Tivra;

namespace Brannock.Store;

/// <summary>What a basket can hold now, worked out from the weights that its draw uses.</summary>
public sealed class GachaOdds(IGachaReward basket, IRewardManager rewardManager)
{
    private const int TENTHS_IN_ALL = 1000;

    private readonly IReward[] m_contents =
        [.. basket.gachaRewardData.gachaSlots.SelectMany(static s => s.gachaItems).Select(i => rewardManager.GetReward(i.rewardId))
            .OfType<IReward>()];

    public int CardCount => CardDraws.Count();

    /// <summary>What comes besides the cards.</summary>
    public IEnumerable<CurrencyRewardData> Extras => m_contents.Select(static r => r.rewardData).OfType<CurrencyRewardData>();

    private IEnumerable<CorvaneRandomTagCurrencyDynamicReward> CardDraws => m_contents.OfType<CorvaneRandomTagCurrencyDynamicReward>();

    /// <summary>The chance of each card in one draw, the likeliest first: percents with one decimal that add up to 100.</summary>
    public CardChance[] GetChances()
    {
        var exact = CardDraws.SelectMany(ChancesOf).SumUp()
            .Select(c => new Weighted(c.currencyId, c.currencyAmount / CardCount * TENTHS_IN_ALL)).ToArray();
        // What rounding down leaves over goes to those that have lost the most by it
        var over = TENTHS_IN_ALL - exact.Sum(static c => (int)c.weight);
        var rounded = exact.OrderByDescending(static c => c.weight % 1)
            .Select((c, place) => new CardChance(c.id, ((int)c.weight + (place < over ? 1 : 0)) / 10m));
        return [.. rounded.OrderByDescending(static c => c.Percent).ThenBy(static c => c.CardId, StringComparer.Ordinal)];
    }

    /// <summary>A family without a card hands its share to the others.</summary>
    private static IEnumerable<CurrencyAmount> ChancesOf(CorvaneRandomTagCurrencyDynamicReward draw)
    {
        var families = ((CorvaneRandomTagCurrencyDynamicRewardData)draw.rewardData).weights.table
            .Select(f => new Family(f.weight, draw.GetCurrencyWeights(f.id))).Where(static f => f.Weight > 0 && f.Cards.Length > 0)
            .ToArray();
        var all = families.Sum(static f => f.Weight);
        return families.SelectMany(
            f => f.Cards.Select(card => new CurrencyAmount(card.id, f.Weight / all * card.weight / f.Cards.Sum(static c => c.weight))));
    }

    private sealed record Family(double Weight, Weighted[] Cards);
}

/// <summary>How often a card comes in one draw.</summary>
public sealed record CardChance(string CardId, decimal Percent);
