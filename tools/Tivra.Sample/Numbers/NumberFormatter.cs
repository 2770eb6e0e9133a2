/*
 * Converts between doubles and short texts, with one suffix for each power of 1000: K, M, B and T
 * for 1 to 4, then letter pairs from aa for 5. The shorter FormatDouble overloads lead to the one
 * with both decimal limits, which scales, rounds and appends GetSuffix. Parse splits off the
 * letters and undoes the scaling through GetExponent. Invalid input throws a
 * NumberFormatterException, which TryParse turns into false.
 */
using System.Text.RegularExpressions;

namespace Tivra.Tools.Common;

/// <summary>Writes amounts in short form (1.5K, 2.3M, 7aa) and reads them back, in the current culture.</summary>
public static partial class NumberFormatter
{
    public const string SUFFIXES = "KMBT";
    public const int ASCII_OFFSET = 97;
    private const int LETTERS = 26, FIRST_PAIR = 5;
    /// <summary>
    /// The natural logarithm of 1000; dividing Math.Log(d) by it gives the power of 1000.
    /// </summary>
    private const double LOG_OF_1000 = 6.907755278982137;

    public static string FormatDouble(double d, bool roundDown) => FormatDouble(d, 0, 2, roundDown);

    public static string FormatDouble(double d, int decimals, bool roundDown) => FormatDouble(d, decimals, decimals, roundDown);

    /// <summary>From 1000 on the last digit is rounded down or up, never to the nearest.</summary>
    public static string FormatDouble(double d, int minDecimals, int maxDecimals, bool roundDown)
    {
        if (!double.IsFinite(d)) throw Fault(NumberFormatterException.FORMAT_VALUE_INVALID_MESSAGE, d);
        // GetFormat would otherwise be asked for a negative count of characters.
        if (maxDecimals < minDecimals) throw Fault(NumberFormatterException.FORMAT_DECIMALS_INVALID_MESSAGE, maxDecimals, minDecimals);
        var format = GetFormat(minDecimals, maxDecimals);
        // Negative numbers leave here too, so -5000 is written in full. The format rounds to the
        // nearest, and roundDown plays no part.
        if (d < 1000) return d.ToString(format, CultureInfo.CurrentCulture);

        var exponent = (int)Math.Floor(Math.Log(d) / LOG_OF_1000);
        var steps = Math.Pow(10, maxDecimals);
        // Shifts the wanted decimals before the point so that Floor or Ceiling can cut there: 1239
        // with 2 decimals becomes 123.9, then 123 or 124, and ends as 1.23K or 1.24K.
        var exact = d / Math.Pow(1000, exponent) * steps;
        var rounded = (roundDown ? Math.Floor(exact) : Math.Ceiling(exact)) / steps;
        return rounded.ToString(format, CultureInfo.CurrentCulture) + GetSuffix(exponent);
    }

    public static double Parse(string s)
    {
        var match = WithSuffix().Match(s);
        // Text that does not fit the pattern is read whole as a plain number. The pattern has no
        // sign, so "-5" works this way while "-5K" is refused.
        var digits = match.Success ? match.Groups[1].Value : s;
        if (!double.TryParse(digits, CultureInfo.CurrentCulture, out var number))
            throw Fault(NumberFormatterException.PARSE_NUMERIC_VALUE_INVALID_MESSAGE, s);
        if (!match.Success) return number;
        var exponent = GetExponent(match.Groups[2].Value) ?? throw Fault(NumberFormatterException.PARSE_SUFFIX_VALUE_INVALID_MESSAGE, s);
        return number * Math.Pow(1000, exponent);
    }

    /// <summary>
    /// Catches just the formatter's own exception; a null string still throws.
    /// </summary>
    public static bool TryParse(string s, out double d)
    {
        try
        {
            d = Parse(s);
            return true;
        }
        catch (NumberFormatterException)
        {
            d = 0;
            return false;
        }
    }

    private static string GetFormat(int minDecimals, int maxDecimals) =>
        $"0.{new string('0', minDecimals)}{new string('#', maxDecimals - minDecimals)}";

    /// <summary>
    /// Pairs count in base 26 from FIRST_PAIR: 5 gives aa, 30 gives az and 31 gives ba.
    /// </summary>
    private static string GetSuffix(int exponent) => exponent switch
    {
        0 => "",
        < FIRST_PAIR => $"{SUFFIXES[exponent - 1]}",
        _ => $"{(char)(ASCII_OFFSET + (exponent - FIRST_PAIR) / LETTERS)}{(char)(ASCII_OFFSET + (exponent - FIRST_PAIR) % LETTERS)}",
    };

    private static int? GetExponent(string suffix)
    {
        // The single letters are matched in upper case, so "k" gives null.
        if (suffix is [var letter]) return SUFFIXES.Contains(letter) ? SUFFIXES.IndexOf(letter) + 1 : null;
        if (suffix is not [var first, var second]) return null;
        // Reverses GetSuffix: "ba" gives 1 * 26 + 0 = 26, and FIRST_PAIR makes that 31.
        var index = (first - ASCII_OFFSET) * LETTERS + second - ASCII_OFFSET;
        return index is >= 0 and <= LETTERS * LETTERS ? index + FIRST_PAIR : null;
    }

    private static NumberFormatterException Fault(string template, params object[] values) =>
        new(string.Format(CultureInfo.CurrentCulture, template, values));

    /// <summary>
    /// Which separator marks the decimals is left to the culture when the digits are parsed.
    /// Letters of any number match, so "5abc" passes here and fails in GetExponent.
    /// </summary>
    [GeneratedRegex("^([0-9,.]+)([a-zA-Z]+)$")]
    private static partial Regex WithSuffix();
}
