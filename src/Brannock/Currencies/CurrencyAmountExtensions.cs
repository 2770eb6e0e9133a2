using Tivra;

namespace Brannock.Currencies;

public static class CurrencyAmountExtensions
{
    /// <summary>One amount for each currency, in the order in which they first appear.</summary>
    public static CurrencyAmount[] SumUp(this IEnumerable<CurrencyAmount> amounts) =>
        [.. amounts.GroupBy(static a => a.currencyId)
            .Select(static same => new CurrencyAmount(same.Key, same.Sum(static a => a.currencyAmount)))];
}
