using System.Globalization;
using Tivra;

namespace Brannock.Analytics;

/// <summary>Amounts of currencies in the forms that the services take.</summary>
internal static class ReportedAmounts
{
    /// <summary>Cuts the fraction off; an amount beyond the range gives the nearest bound.</summary>
    public static int ToInt(this double amount) => (int)Math.Clamp(amount, int.MinValue, int.MaxValue);

    public static int GetCurrencyBalance(this ICurrencyManager currencyManager, string currencyId) =>
        currencyManager.GetCurrencyAmount(currencyId).ToInt();

    /// <summary>Writes the amounts as "soft_currency, 100 | hard_currency, 5".</summary>
    public static string ToRewardText(this IEnumerable<CurrencyAmount>? amounts) => string.Join(
        " | ", (amounts ?? []).Select(static a => string.Create(CultureInfo.InvariantCulture, $"{a.currencyId}, {a.currencyAmount:G15}")));
}
