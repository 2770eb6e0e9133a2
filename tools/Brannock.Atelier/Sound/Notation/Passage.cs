namespace Brannock.Atelier.Sound.Notation;

/// <summary>A run of bars with their chords, written "F | Gm7 C7 | F": the chords of one bar share it evenly.</summary>
public sealed class Passage
{
    private readonly List<(int At, Chord Chord)> _changes = [];

    public Passage(string chords, int start, int bar, int beat, Key key)
    {
        (Start, Bar, Beat, Key) = (start, bar, beat, key);
        foreach (var signs in chords.Split('|', StringSplitOptions.TrimEntries))
        {
            var names = signs.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            for (var i = 0; i < names.Length; i++)
                _changes.Add((Length + bar * i / names.Length, new Chord(names[i])));
            Length += bar;
        }
    }

    /// <summary>First step of the passage within the tune.</summary>
    public int Start { get; }

    public int Length { get; private set; }

    /// <summary>Steps in a bar, and in a beat.</summary>
    public int Bar { get; }

    public int Beat { get; }

    public Key Key { get; }

    /// <summary>What comes after it; the first passage again after the last.</summary>
    public Passage? Next { get; set; }

    public IReadOnlyList<(int At, Chord Chord)> Changes => _changes;

    public Chord At(double step) => _changes.Last(change => change.At <= step).Chord;

    /// <summary>The chord after the one that sounds at a step.</summary>
    public Chord After(double step)
    {
        var next = _changes.FindIndex(change => change.At > step);
        return next >= 0 ? _changes[next].Chord : (Next ?? this)._changes[0].Chord;
    }

    public bool Begins(int step) => _changes.Exists(change => change.At == step);

    /// <summary>Steps until the chord changes.</summary>
    public int Left(int step)
    {
        var next = _changes.FindIndex(change => change.At > step);
        return (next < 0 ? Length : _changes[next].At) - step;
    }
}
