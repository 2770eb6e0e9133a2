/*
 * Draws one element from an array with a chance in proportion to its weight, passing over nulls.
 * The overload without a seed takes one from RandomSeed.
 */
namespace Tivra;

public static class IRandomWeightedExtensions
{
    /// <summary>An element drawn by its weight; the same seed draws the same one.</summary>
    public static T? GetRandomWeightedElement<T>(this T?[] collection, int randomSeed) where T : class, IRandomWeighted
    {
        var sum = collection.Sum(element => element?.randomWeight ?? 0);
        // Without a positive total there is nothing to draw by, so the first element that isn't
        // null wins, or null.
        if (sum <= 0)
        {
            return collection.FirstOrDefault(element => element is not null);
        }
        // Weights 1 and 3 give a rest from 1 to 4: 1 falls to the first element, 2 to 4 to the
        // second.
        var rest = new Random(randomSeed).Next(sum) + 1;
        return collection.FirstOrDefault(element => element is not null && (rest -= element.randomWeight) < 1);
    }

    public static T? GetRandomWeightedElement<T>(this T?[] collection) where T : class, IRandomWeighted =>
        collection.GetRandomWeightedElement(RandomSeed.next());
}
