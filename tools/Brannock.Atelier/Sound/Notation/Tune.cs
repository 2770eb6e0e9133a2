namespace Brannock.Atelier.Sound.Notation;

/// <summary>A piece of music: passages one after the other, each with its chords and what everybody plays.</summary>
/// <param name="swing">Where the second half of a beat falls: 0.5 is straight, 0.67 is lazy.</param>
/// <param name="steps">Steps in a beat: what the numbers and patterns of the lines count.</param>
public sealed class Tune(string name, string key, double tempo, double swing = 0.5, int beats = 4, int steps = 2)
{
    private readonly List<(Line Line, Passage Passage)> _lines = [];
    private readonly List<Passage> _passages = [];

    public string Name { get; } = name;

    public Key Key { get; } = new(key);

    /// <summary>Plays round and round; otherwise it rings out.</summary>
    public bool Loops { get; init; } = true;

    /// <summary>The tune that follows one that does not loop.</summary>
    public string? Next { get; init; }

    /// <summary>Seconds until the room is silent.</summary>
    public double Room { get; init; } = 1.1;

    /// <summary>Seconds after the last bar, in which a piece that does not loop rings out.</summary>
    public double Tail { get; init; }

    /// <summary>Loudness against the other tunes, in dB.</summary>
    public double Level { get; init; }

    public int Beat { get; } = steps;

    public int Bar { get; } = beats * steps;

    public int Length { get; private set; }

    public IReadOnlyList<Passage> Passages => _passages;

    public Tune Add(string chords, params Line[] lines)
    {
        var passage = new Passage(chords, Length, Bar, Beat, Key);
        _passages.Add(passage);
        _passages[^1].Next = _passages[0];
        if (_passages.Count > 1)
            _passages[^2].Next = passage;
        Length += passage.Length;
        foreach (var line in lines)
            _lines.Add((line, passage));
        return this;
    }

    public IEnumerable<IGrouping<Player, Note>> Parts() =>
        from entry in _lines
        from note in entry.Line.Write(entry.Passage)
        group note by entry.Line.Player;

    public Chord ChordAt(double step)
    {
        var passage = _passages.Last(passage => passage.Start <= step);
        return passage.At(step - passage.Start);
    }

    /// <summary>The first step after <paramref name="step"/> at which a pitch is foreign to the chord; on a loop it may lie beyond the end.</summary>
    public double Unwelcome(double step, int pitch)
    {
        var changes = _passages.SelectMany(passage => passage.Changes.Select(change => (At: passage.Start + change.At, change.Chord))).ToList();
        var again = Loops ? changes.Select(change => (At: change.At + Length, change.Chord)) : [];
        return changes.Concat(again)
            .Where(change => change.At > step && !change.Chord.Holds(pitch))
            .Select(change => (double)change.At)
            .FirstOrDefault(2 * Length);
    }

    /// <summary>Seconds from the start to a step, with the swing in it.</summary>
    public double Time(double step)
    {
        var beat = Math.Floor(step / Beat);
        var part = step / Beat - beat;
        var swung = part < 0.5 ? 2 * part * swing : swing + (2 * part - 1) * (1 - swing);
        return (beat + swung) * 60 / tempo;
    }
}
