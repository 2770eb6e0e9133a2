/*
 * Shortens and renames strings, reads ISO 8601 periods and checks web addresses. Both period
 * methods hand a callback to ReadPeriod, which walks the string once and reports each number with
 * its unit in the order found; one callback builds a text, the other adds up a TimeSpan. The unit
 * names that ReadPeriod reports are therefore shared with the text keys and with the switch, and
 * must change together.
 */
using System.Globalization;
using System.Text;

namespace Brannock.App;

public static class StringExtensions
{
    public static string? Truncate(this string? value, int size) =>
        string.IsNullOrEmpty(value) || value.Length <= size ? value : value[..size];

    /// <summary>A store's subscription period such as P1W as a text: "1 week".</summary>
    public static string TimeStringFromISO8601(this string value, I18N? localizer)
    {
        var text = "";
        ReadPeriod(value, nameof(TimeStringFromISO8601), (number, unit) =>
        {
            // P1W asks for "screen.store.week" and P2W for "screen.store.weeks". Without a
            // localizer the key itself lands in the text.
            var key = $"screen.store.{unit}{(number == 1 ? "" : "s")}";
            text += string.Format(CultureInfo.CurrentCulture, text.Length > 0 ? " {0} {1}" : "{0} {1}", number, localizer?.Get(key) ?? key);
        });
        return text;
    }

    /// <summary>
    /// Years count as 365 days and months as 30, so P1Y6M is 545 days. A period without units gives
    /// zero.
    /// </summary>
    public static TimeSpan TimeSpanFromISO8601(this string value)
    {
        var total = TimeSpan.Zero;
        ReadPeriod(value, nameof(TimeSpanFromISO8601), (number, unit) => total += unit switch
        {
            "year" => TimeSpan.FromDays(number * 365),
            "month" => TimeSpan.FromDays(number * 30),
            "week" => TimeSpan.FromDays(number * 7),
            "day" => TimeSpan.FromDays(number),
            "hour" => TimeSpan.FromHours(number),
            "minute" => TimeSpan.FromMinutes(number),
            _ => TimeSpan.FromSeconds(number),
        });
        return total;
    }

    /// <summary>
    /// Each capital after the first letter gets its own underscore: "CardLevel" becomes
    /// "card_level" and "ID" becomes "i_d". Texts shorter than two letters return unchanged.
    /// </summary>
    public static string ToSnakeCase(this string? text)
    {
        if (text is null)
        {
            Log.Error("[StringExtensions.ToSnakeCase]: cant convert null text to snake case");
            return "";
        }
        if (text.Length < 2) return text;
        var snake = new StringBuilder().Append(char.ToLowerInvariant(text[0]));
        foreach (var letter in text.AsSpan(1))
        {
            if (char.IsUpper(letter)) snake.Append('_');
            snake.Append(char.ToLowerInvariant(letter));
        }
        return snake.ToString();
    }

    /// <summary>
    /// M is ambiguous, so inTime remembers on which side of the T the reader is: P1M is a month,
    /// PT1M a minute. Digits gather until a unit letter uses them, and digits with no letter after
    /// them are dropped.
    /// </summary>
    private static void ReadPeriod(string value, string reader, Action<int, string> add)
    {
        var (number, inTime) = (0, false);
        foreach (var letter in value)
        {
            if (char.IsAsciiDigit(letter))
            {
                number = number * 10 + (letter - '0');
                continue;
            }
            var unit = letter switch
            {
                'Y' => "year",
                'W' => "week",
                'D' => "day",
                'M' => inTime ? "minute" : "month",
                'H' => "hour",
                'S' => "second",
                _ => null,
            };
            if (unit is not null)
            {
                add(number, unit);
                number = 0;
                inTime = unit is "hour" or "minute" or "second";
            }
            else if (letter is 'P' or 'T') inTime = letter == 'T';
            else Log.Error($"[StringExtensions].[{reader}] Unexpected character: {letter}");
        }
    }
}

public static class URLExtensions
{
    /// <summary>
    /// Only absolute http and https addresses pass; null does not. Nothing is requested from the
    /// network.
    /// </summary>
    public static bool IsURLValid(this string? url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);
}
