namespace Brannock.Atelier.Sound.Effects;

/// <summary>A sound that the game asks for by name.</summary>
/// <param name="Event">The name, as the game posts it.</param>
/// <param name="Variants">How many takes are made. The game never plays the same one twice in a row.</param>
/// <param name="Draw">Makes take number n, counted from 0.</param>
internal sealed record Effect(string Event, int Variants, Action<Sketch, int> Draw)
{
    /// <summary>Loudness against the other effects, in dB: less for what is heard all day.</summary>
    public double Level { get; init; }

    /// <summary>Share of the sound that comes back from the walls.</summary>
    public double Room { get; init; } = 0.12;

    /// <summary>Seconds after which it is over. What is heard all day is damped early.</summary>
    public double Length { get; init; } = 3;

    /// <summary>How far the game may retune each play, as a share of the pitch. None for sounds that carry a tune.</summary>
    public double Spread { get; init; }

    /// <summary>Takes follow each other in order, so that many plays make a melody.</summary>
    public bool InTurn { get; init; }

    /// <summary>Least time between two plays, in seconds: a hundred coins need not land a hundred times.</summary>
    public double Gap { get; init; } = 0.03;

    public string FileName(int take) => $"{Event["Play_".Length..].ToLowerInvariant()}{(Variants > 1 ? $"_{take + 1}" : "")}.wav";
}
