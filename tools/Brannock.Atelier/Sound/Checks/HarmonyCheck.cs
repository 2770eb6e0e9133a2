/*
 * Turns a tune into lines of text, produced one by one while the caller enumerates them. Run
 * flattens the pitched parts into one list ordered by start, then goes through it for notes out of
 * reach, for strong beats outside their chord, and for overlapping notes that clash. The list
 * holds all players together, so a clash can be found between two of them as well as within one.
 */
using Brannock.Atelier.Sound.Instruments;
using Brannock.Atelier.Sound.Kit;
using Brannock.Atelier.Sound.Notation;

namespace Brannock.Atelier.Sound.Checks;

/// <summary>Reads a tune as a strict teacher would: ranges, chord tones on strong beats, and seconds that rub.</summary>
internal static class HarmonyCheck
{
    public static IEnumerable<string> Run(Tune tune)
    {
        var notes = tune.Parts()
            .Where(part => part.Key.Instrument is not (Drum or WoodBlock))
            .SelectMany(part => part.Select(note => (Player: part.Key, Note: note, Pitch: (int)note.Pitch)))
            .OrderBy(entry => entry.Note.At)
            .ToList();

        foreach (var (player, note, pitch) in notes)
        {
            if (pitch < player.Instrument.Lowest || pitch > player.Instrument.Highest)
                yield return $"{Place(tune, note)}: {Pitch.Name(pitch)} is out of reach for the {player.Name}";
        }

        // The start of a bar counts in any metre, its middle only in bars of four beats: with a
        // Beat of 4, a Bar of 16 has strong places at 0 and 8, a Bar of 12 only at 0.
        var strong = notes.Where(entry => entry.Note.At % tune.Bar == 0 || entry.Note.At % tune.Bar == 2 * tune.Beat
            && tune.Bar == 4 * tune.Beat).ToList();
        var foreign = strong.Where(entry => !tune.ChordAt(entry.Note.At).Holds(entry.Pitch)).ToList();
        foreach (var (player, note, pitch) in foreign)
            yield return $"{Place(tune, note)}: {player.Name} has {Pitch.Name(pitch)} on a strong beat over {tune.ChordAt(note.At).Sign}";
        yield return $"{strong.Count - foreign.Count} of {strong.Count} notes on strong beats belong to their chord";

        for (var i = 0; i < notes.Count; i++)
        {
            // The order by start lets this stop at the first note that begins after the current
            // one has ended.
            for (var j = i + 1; j < notes.Count && notes[j].Note.At < notes[i].Note.At + notes[i].Note.Length; j++)
            {
                var (one, two) = (notes[i], notes[j]);
                var apart = Math.Abs(one.Pitch - two.Pitch);
                // The second note starts no earlier than the first, so they share the time from
                // its start to the earlier end: 0 to 8 and 6 to 10 share 2.
                var together = Math.Min(one.Note.At + one.Note.Length, two.Note.At + two.Note.Length) - two.Note.At;
                if (apart is 1 or 13 && together > tune.Beat / 2.0)
                    yield return $"{Place(tune, two.Note)}: {one.Player.Name} {Pitch.Name(one.Pitch)} rubs against {two.Player.Name} {Pitch.Name(two.Pitch)} for {together / tune.Beat:0.##} beats over {tune.ChordAt(two.Note.At).Sign}";
            }
        }
    }

    /// <summary>
    /// Positions count from zero, bars and beats from one: with a Bar of 16 and a Beat of 4, 20 is
    /// bar 2, beat 2.
    /// </summary>
    private static string Place(Tune tune, Note note) =>
        $"bar {(int)note.At / tune.Bar + 1}, beat {note.At % tune.Bar / tune.Beat + 1:0.##}";
}
