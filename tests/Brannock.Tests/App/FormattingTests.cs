/*
 * Pins down the texts that the game shows for amounts, durations and subscription periods, mostly
 * as tables of input and expected text. Durations go in as milliseconds. Two tests sweep whole
 * ranges instead, to catch rounding slips between the picked values.
 */
using System.Globalization;
using Brannock.App;

namespace Brannock.Tests.App;

public sealed class FormattingTests
{
    /// <summary>
    /// xUnit runs this before each case; the expected texts need a decimal point, which other
    /// cultures may write as a comma.
    /// </summary>
    public FormattingTests() => CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("en-US");

    /// <summary>
    /// From 1e15 on, units are letter pairs counted in base 26: aa is 1e15, az 1e90, ba 1e93. The
    /// largest doubles end in dt, 1e306, hence 170.00dt. Decimals are cut, not rounded: 1,999,999
    /// stays 1.99M.
    /// </summary>
    [Theory]
    [InlineData(double.NaN, "0")]
    [InlineData(-5, "0")]
    [InlineData(0.97, "0")]
    [InlineData(0.98, "1")]
    [InlineData(999.99, "1000")]
    [InlineData(1000, "1.00K")]
    [InlineData(1150, "1.15K")]
    [InlineData(1234, "1.23K")]
    [InlineData(1_999_999, "1.99M")]
    [InlineData(1.5e15, "1.50aa")]
    [InlineData(1e90, "1.00az")]
    [InlineData(1e93, "1.00ba")]
    [InlineData(1e210, "1.00cn")]
    [InlineData(1.7e308, "170.00dt")]
    public void Amounts(double value, string text) => Assert.Equal(text, value.ToDisplayableString());

    [Fact]
    public void Every_power_of_a_thousand_starts_its_unit_and_no_multiple_of_ten_is_cut_too_low()
    {
        for (var power = 1; power <= 102; power++)
            Assert.StartsWith("1.00", double.Parse($"1e{power * 3}", CultureInfo.InvariantCulture).ToDisplayableString());
        // Whole-number arithmetic gives the expected digits: 1150 must show 1.15K, although 1.15
        // as a double lies slightly lower and a plain cut would give 1.14.
        for (var value = 1000; value < 1_000_000; value += 10)
            Assert.Equal($"{value / 1000}.{value % 1000 / 10:00}K", ((double)value).ToDisplayableString());
    }

    /// <summary>
    /// Skipping thousands writes 123456 in full, but units return from a million on.
    /// </summary>
    [Theory]
    [InlineData(12, false, true, "12")]
    [InlineData(12.5, false, true, "12.50")]
    [InlineData(12.345, false, true, "12.34")]
    [InlineData(123_456, true, false, "123456")]
    [InlineData(2_500_000, true, false, "2.50M")]
    [InlineData(1e12, true, false, "1.00T")]
    public void Amounts_with_switches(double value, bool skipThousands, bool roundValue, string text) =>
        Assert.Equal(text, value.ToDisplayableString(skipThousands, roundValue));

    /// <summary>
    /// Zero parts vanish at the end but stay in between: 3,630,000 is 1h with two parts and 1h 0m
    /// 30s with three. Huge times stop at the days of TimeSpan.MaxValue.
    /// </summary>
    [Theory]
    [InlineData(90_061_000, 2, false, "1d 1h")]
    [InlineData(3_630_000, 2, false, "1h")]
    [InlineData(3_630_000, 3, false, "1h 0m 30s")]
    [InlineData(45_500, 2, false, "45.50s")]
    [InlineData(45_500, 2, true, "45s")]
    [InlineData(0, 2, false, "0s")]
    [InlineData(1e308, 1, false, "10675199d")]
    public void Short_durations(double time, int digits, bool truncateSeconds, string text) =>
        Assert.Equal(text, time.ToDisplayableDateTime(digits, truncateSeconds));

    [Theory]
    [InlineData(3_600_000, "1 hour")]
    [InlineData(7_200_000, "2 hours")]
    [InlineData(1_000, "1 second")]
    [InlineData(1_500, "1.50 seconds")]
    public void Long_durations(double time, string text) => Assert.Equal(text, time.ToLongDateTime());

    [Theory]
    [InlineData(90_061_000, 2, "1d 1h")]
    [InlineData(61_000, 1, "1m")]
    [InlineData(5_000, 1, "5s")]
    public void Relevant_parts(double time, int parts, string text) =>
        Assert.Equal(text, time.ToDisplayableDateTimeRelevantParts(parts));

    [Fact]
    public void A_countdown_keeps_its_text_while_its_shown_seconds_stay()
    {
        var times = Enumerable.Range(0, 26 * 3600).Select(static second => second * 1000.0);

        Assert.All(times.GroupBy(static time => time.ToShownSeconds()), static same =>
            Assert.Single(same.Select(static t => (t.ToDisplayableDateTime(), t.ToDisplayableDateTimeRelevantParts(2))).Distinct()));
        // 2h 1m 0s and 2h 1m 59s share a key. Without this check, a key that changed every second
        // would pass the one above.
        Assert.Equal(7_260_000.0.ToShownSeconds(), 7_319_000.0.ToShownSeconds());
    }

    /// <summary>
    /// A month counts as 30 days and a year as 365, so P1Y2M is 365 + 60 = 425 days.
    /// </summary>
    [Theory]
    [InlineData("PT1H30M", 90)]
    [InlineData("P1M", 30 * 24 * 60)]
    [InlineData("P1Y2M", 425 * 24 * 60)]
    public void Subscription_periods(string period, int minutes)
    {
        Assert.Equal(TimeSpan.FromMinutes(minutes), period.TimeSpanFromISO8601());
        Assert.StartsWith("1 screen.store.", period.TimeStringFromISO8601(null));
    }
}
