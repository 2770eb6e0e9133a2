/*
 * Builds a waltz that goes through the same 16 chords twice, first with the music box and then
 * with the melodica. Three beats make 6 steps a bar, so each bar of Tea and Rain must add up to 6.
 */
using Brannock.Atelier.Sound.Notation;

namespace Brannock.Atelier.Sound.Tunes;

/// <summary>Lies under stories while people read: a slow waltz with more air than notes.</summary>
internal static class StoryTune
{
    private const string Kitchen = "Bb | Gm7 | Eb | F7 | Bb | Gm7 | Cm7 | F7 | Dm7 | Gm7 | Cm7 | F7 | Eb | Ebm6 | F7 | Bb";

    private const string Tea = """
        F5:4 D5:2      | D5:4 -:2       | G5:4 E5:2      | C5:4 -:2  | F5:2 G5:2 B5:2 | B5:2 A5:2 F5:2 | G5:4 E5:2      | F5:4 -:2 |
        A5:4 F5:2      | G5:4 D5:2      | E5:2 G5:2 B5:2 | A5:4 -:2  | B5:4 G5:2      | B5:2 Gb5:2 E5:2 | F5:2 E5:2 C5:2 | D5:4 -:2
        """;

    /// <summary>
    /// The melodica's melody, not the part of Band.Rain.
    /// </summary>
    private const string Rain = """
        F4:6 | G4:6 | G4:6 | A4:5 - | B4:6 | B4:6 | G4:6 | A4:5 - | A4:6 | B4:6 | G4:6 | F4:5 - | G4:6 | Gb4:6 | F4:3 A4:3 | B4:5 -
        """;

    /// <summary>
    /// SunTune gives music_story as its Next, so the names must agree. The rain pattern has 24
    /// steps, or four bars, and runs four times.
    /// </summary>
    public static Tune Write() => new Tune("music_story", "Bb", tempo: 92, beats: 3) { Room = 1.6, Level = -2 }
        .Add(Kitchen,
            Line.Melody(Band.MusicBox, Tea),
            Line.Steps(Band.Ukulele, "1.5.3.", "C4"),
            Line.Steps(Band.Bass, "1....."))
        .Add(Kitchen,
            Line.Melody(Band.Melodica with { Level = -5 }, Rain),
            Line.Steps(Band.Ukulele, "1.5.3.", "C4"),
            Line.Steps(Band.Bass, "1....."),
            Line.Steps(Band.Rain, "....8.......5...........", "C6"));
}
