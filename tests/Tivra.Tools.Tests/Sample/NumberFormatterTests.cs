/*
 * Checks how amounts are shortened to a number with a suffix and how such texts are read back,
 * with the reason given for each refusal. After K, M, B and T the suffixes are pairs of letters,
 * starting with aa for 1e15.
 */
namespace Tivra.Tools.Tests;

public sealed class NumberFormatterTests
{
    /// <summary>
    /// The decimal point and the comma in "1,000B" depend on the culture, so it is fixed before
    /// each case.
    /// </summary>
    public NumberFormatterTests() => CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

    /// <summary>
    /// Each pair of letters is worth 1000 times the one before: az is 1e90, so 2e93 is 2ba. Without
    /// rounding down, a remainder raises the last digit: 1001 gives 1.01K. 4350 gives 4.34K when
    /// rounded down, because a double holds 4.35 slightly below its value. A result of 1000K is not
    /// carried over to 1M, and negative amounts are not shortened.
    /// </summary>
    [Theory]
    [InlineData(999.999, 0, 2, true, "1000")]
    [InlineData(1e6, 0, 2, true, "1M")]
    [InlineData(1001, 0, 2, false, "1.01K")]
    [InlineData(1001, 0, 2, true, "1K")]
    [InlineData(999999.5, 0, 2, false, "1000K")]
    [InlineData(4350, 0, 2, true, "4.34K")]
    [InlineData(-5000, 0, 2, true, "-5000")]
    [InlineData(1e15, 0, 2, true, "1aa")]
    [InlineData(2e93, 0, 0, false, "2ba")]
    [InlineData(double.MaxValue, 0, 0, true, "179dt")]
    [InlineData(5, 2, 2, true, "5.00")]
    [InlineData(1500, 0, 0, false, "2K")]
    public void Amounts_are_shortened(double amount, int least, int most, bool roundDown, string text) =>
        Assert.Equal(text, NumberFormatter.FormatDouble(amount, least, most, roundDown));

    [Theory]
    [InlineData("2.5K", 2500)]
    [InlineData("1aa", 1e15)]
    [InlineData("1,000B", 1e12)]
    [InlineData("1e5", 100000)]
    public void Short_forms_are_read(string text, double amount) => Assert.Equal(amount, NumberFormatter.Parse(text));

    /// <summary>
    /// Suffixes are case-sensitive and at most two letters long, and a suffix without a number is
    /// refused too.
    /// </summary>
    [Theory]
    [InlineData("1.5k", "suffix value is invalid")]
    [InlineData("1AA", "suffix value is invalid")]
    [InlineData("1aaa", "suffix value is invalid")]
    [InlineData("K", "numeric value could not be parsed")]
    [InlineData("1.2.3K", "numeric value could not be parsed")]
    [InlineData("", "numeric value could not be parsed")]
    public void Other_texts_are_refused(string text, string reason)
    {
        Assert.EndsWith(reason, Assert.Throws<NumberFormatterException>(() => NumberFormatter.Parse(text)).Message);
        Assert.False(NumberFormatter.TryParse(text, out _));
    }

    /// <summary>
    /// The second case asks for at least 3 decimals, while the call below always allows at most 2.
    /// </summary>
    [Theory]
    [InlineData(double.NaN, 0, "value NaN is invalid")]
    [InlineData(1, 3, "maxDecimals 2 is lower than minDecimals 3")]
    public void What_has_no_form_is_refused(double amount, int least, string reason) =>
        Assert.EndsWith(
            reason, Assert.Throws<NumberFormatterException>(() => NumberFormatter.FormatDouble(amount, least, 2, true)).Message);
}
