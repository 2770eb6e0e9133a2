namespace Tivra;

/// <summary>Where every draw that may fall out afresh gets its seed. Fix it, and a whole game repeats itself.</summary>
public static class RandomSeed
{
    public static Func<int> next { get; set; } = Random.Shared.Next;

    /// <summary>For a draw that needs more than a seed.</summary>
    public static Random dice => new(next());
}
