/*
 * Shortens amounts to at most two decimals and a unit, and durations to their largest nonzero
 * parts. An amount gets its unit from a logarithm that is checked against the table of powers, is
 * cut to hundredths and takes its suffix from Unit. Index i in the powers stands for 1000 to the
 * i, and Unit must follow the same numbering.
 */
using System.Globalization;

namespace Brannock.App;

/// <summary>Amounts as short texts: 1.23K, 4.50M, then two-letter units.</summary>
public static class DoubleExtensions
{
    private static readonly string[] s_units = ["", "K", "M", "B", "T"];
    private static readonly double[] s_powers =
        [.. Enumerable.Range(0, 103).Select(e => double.Parse($"1e{3 * e}", CultureInfo.InvariantCulture))];

    /// <summary>
    /// Below 0.98, and for NaN, the text is "0". Hundredths are cut, so 1,239 gives "1.23K". With
    /// skipThousands only even indexes are used: 1,500 stays "1500" and 1,500,000 is "1.50M".
    /// </summary>
    public static string ToDisplayableString(this double value, bool skipThousands = false, bool roundValue = false)
    {
        if (!(value >= 0.98)) return "0";
        if (double.IsInfinity(value)) return "∞";
        var step = skipThousands ? 2 : 1;
        var unitIndex = Math.Clamp((int)(Math.Log10(value) / 3), 0, s_powers.Length - 1) / step * step;
        // The logarithm is a hair off near a power: the comparison decides
        if (unitIndex + step < s_powers.Length && value >= s_powers[unitIndex + step]) unitIndex += step;
        else if (unitIndex > 0 && value < s_powers[unitIndex]) unitIndex -= step;

        var divisor = s_powers[unitIndex];
        // Multiplying first is more exact, but from 1e306 on it could overflow.
        var hundredths = Math.Floor(value < 1e306 ? value * 100 / divisor : value / divisor * 100);
        // Makes up for a product just under a whole number: 1.15 * 100 comes out below 115 and
        // would be cut to 1.14.
        if ((hundredths + 1) / 100 * divisor <= value) hundredths++;
        var mantissa = hundredths / 100;
        var hasDecimals = unitIndex > 0 || (roundValue && mantissa * 10 % 10 != 0);
        return mantissa.ToString(hasDecimals ? "0.00" : "0", CultureInfo.CurrentCulture) + Unit(unitIndex);
    }

    public static string ToDisplayableStringCeil(this double value, bool skipThousands = false) =>
        Math.Ceiling(value).ToDisplayableString(skipThousands);

    public static string ToDisplayableStringFloor(this double value, bool skipThousands = false) =>
        Math.Floor(value).ToDisplayableString(skipThousands);

    /// <summary>A duration in milliseconds such as "1d 1h", with at most that many parts.</summary>
    public static string ToDisplayableDateTimeRelevantParts(this double time, int relevantParts)
    {
        // Unlike in ToDateTime, zero parts use up nothing: 1 day 0 hours 5 minutes with two parts
        // is "1d 5m". Seconds fill a part left over even when zero, so an empty duration is "0s".
        var span = DateTimeExtensions.ToTimeSpan(time);
        var (parts, text) = (relevantParts == 0 ? 1 : relevantParts, "");
        foreach (var (value, suffix) in new[] { (span.Days, 'd'), (span.Hours, 'h'), (span.Minutes, 'm') })
        {
            if (parts <= 0 || value <= 0) continue;
            AddToTimeText(ref text, value, suffix);
            parts--;
        }
        if (parts > 0) AddToTimeText(ref text, span.Seconds, 's');
        return text;
    }

    public static void AddToTimeText(ref string text, double value, char suffix) =>
        text += string.Format(CultureInfo.CurrentCulture, text.Length > 0 ? " {0}{1}" : "{0}{1}", value, suffix);

    /// <summary>
    /// Index 5, which is 1e15, gives "aa", index 6 "ab" and index 31 "ba".
    /// </summary>
    private static string Unit(int index) => index < s_units.Length
        ? s_units[index]
        : $"{(char)('a' + (index - s_units.Length) / 26)}{(char)('a' + (index - s_units.Length) % 26)}";
}
