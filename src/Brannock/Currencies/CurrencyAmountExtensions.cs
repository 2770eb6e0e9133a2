using Tivra;

namespace Brannock.Currencies;

public static class CurrencyAmountExtensions
{
    /// <summary>One amount for each currency, in the order in which they first appear.</summary>
    public static CurrencyAmount[] SumUp(this IEnumerable<CurrencyAmount> amounts)
    {
        var sums = new List<CurrencyAmount>();
        foreach (var amount in amounts)
        {
            var place = sums.FindIndex(s => s.currencyId == amount.currencyId);
            if (place < 0) sums.Add(amount);
            else sums[place] = new(amount.currencyId, sums[place].currencyAmount + amount.currencyAmount);
        }
        return [.. sums];
    }

    /// <summary>Without what has left the game since the amounts were noted.</summary>
    public static CurrencyAmount[] Known(this ICurrencyManager currencies, CurrencyAmount[] noted)
    {
        var known = currencies.GetAllCurrencies().Select(static currency => currency.staticDataId).ToHashSet();
        return Array.FindAll(noted, amount => known.Contains(amount.currencyId));
    }
}
