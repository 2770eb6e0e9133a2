namespace Tivra.Tools.Common;

/// <summary>The forms in which the sample's texts show amounts.</summary>
internal static class Amounts
{
    /// <summary>Short and rounded down: never more than there is.</summary>
    public static string Held(double amount) => NumberFormatter.FormatDouble(amount, roundDown: true);

    /// <summary>Short and rounded up: nothing seems cheaper than it is.</summary>
    public static string Asked(double amount) => NumberFormatter.FormatDouble(amount, roundDown: false);

    public static string Plain(double amount) => amount.ToString("G15", CultureInfo.CurrentCulture);

    /// <summary>A line "id: amount" for each.</summary>
    public static string Lines(IEnumerable<CurrencyAmount>? amounts, Func<double, string>? format = null) =>
        string.Join('\n', (amounts ?? []).Select(amount => $"{amount.currencyId}: {(format ?? Plain)(amount.currencyAmount)}"));

    /// <summary>Hours, minutes and seconds; whole days are dropped.</summary>
    public static string Clock(long milliseconds, string format = @"hh\:mm\:ss") =>
        TimeSpan.FromMilliseconds(milliseconds).ToString(format, CultureInfo.InvariantCulture);
}
