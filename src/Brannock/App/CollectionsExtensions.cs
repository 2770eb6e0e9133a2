using Tivra;

namespace Brannock.App;

public static class ArrayExtensions
{
    /// <summary>Returns a random item, or the default when the array is empty.</summary>
    public static T? GetRandomItem<T>(this T[] array) => array.Length == 0 ? default : array[RandomSeed.dice.Next(array.Length)];

    public static string GetStringChain<T>(this T[] array) => string.Join(", ", array);

    public static void Swap<T>(this T[] array, int indexA, int indexB) => (array[indexA], array[indexB]) = (array[indexB], array[indexA]);
}

public static class CollectionsExtensions
{
    /// <summary>The same state of the generator gives the same order.</summary>
    public static void Shuffle<T>(this IList<T> list, Random random)
    {
        for (var rest = list.Count; rest > 1; rest--)
        {
            var chosen = random.Next(rest);
            (list[chosen], list[rest - 1]) = (list[rest - 1], list[chosen]);
        }
    }
}
