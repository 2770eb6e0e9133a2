/*
 * Draws from weighted lists with fixed seeds and compares how often each element comes with its
 * share of the total weight.
 */
namespace Tivra.Tests;

public class RandomWeightedTests
{
    private sealed record Item(int randomWeight) : IRandomWeighted;

    [Theory]
    [InlineData(new[] { 1, 3 }, new[] { 0.25, 0.75 })]
    [InlineData(new[] { 0, 5 }, new[] { 0.0, 1.0 })]
    [InlineData(new[] { 0, 0 }, new[] { 1.0, 0.0 })]
    [InlineData(new[] { 2, 0, 2 }, new[] { 0.5, 0.0, 0.5 })]
    public void ElementsComeByTheirWeight(int[] weights, double[] shares)
    {
        const int draws = 20_000;
        Item[] items = [.. weights.Select(weight => new Item(weight))];
        // Compared by reference because Item is a record: with weights 2, 0, 2 the first and last
        // are equal by value, and each draw of the last would count for the first.
        var drawn = Enumerable.Range(0, draws).Select(seed => Array.FindIndex(items, item => ReferenceEquals(item, items.GetRandomWeightedElement(seed)))).ToArray();

        for (var i = 0; i < shares.Length; i++)
        {
            // Shares of 0 and 1 must be exact; others may be off by 0.02, or 400 draws.
            Assert.Equal(shares[i], drawn.Count(index => index == i) / (double)draws, tolerance: shares[i] is 0 or 1 ? 0 : 0.02);
        }
    }

    [Fact]
    public void AbsentElementsAreNeverDrawn()
    {
        Assert.Equal(7, new[] { null, new Item(7), null }.GetRandomWeightedElement(1)!.randomWeight);
        Assert.Null(new Item?[] { null }.GetRandomWeightedElement(1));
    }
}
