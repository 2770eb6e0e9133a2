/*
 * Builds the night tune from four sections of eight bars, 32 bars or about 87 seconds at 88 beats
 * a minute. Lane and Tiptoe serve the first and third sections, on the music box and then on the
 * marimba, so a change to either string is heard twice. Steps are left at their default here,
 * which makes 8 to a bar.
 */
using Brannock.Atelier.Sound.Notation;

namespace Brannock.Atelier.Sound.Tunes;

/// <summary>The town's song after closing time: the same hops, on tiptoe and in minor. For events.</summary>
internal static class NightTune
{
    private const string Lane = "Dm7 | Gm7 | C7 | Fmaj7 | Bb | Em7b5 | A7 | Dm7";

    /// <summary>
    /// Each bar adds up to 8 steps: 1 + 1 + 2 + 1 + 1 + 2 in the first.
    /// </summary>
    private const string Tiptoe = """
        D5 F5 G5:2 F5 D5 -:2   | D5 F5 B5:2 F5 D5 -:2 | E5 G5 B5:2 G5 E5 -:2 | A5:3 C6 A5:4      |
        D6:3 C6 B5:2 F5:2      | G5:3 B5 D6:2 B5:2    | C#6:3 B5 A5:2 G5:2   | F5:2 - D5 -:4
        """;

    private const string LastFerry = """
        F5:4 ~D5:2 F5:2        | G5:4 ~E5:2 G5:2      | ~A5:4 ~C6:4          | ~A5:6 -:2         |
        B5:3 A5 ~G5:2 D5:2     | E5:3 G5 ~A5:2 C#6:2  | ~D6:6 C6:2           | ~A5:6 -:2
        """;

    /// <summary>
    /// The last chord, A7, leads back to the Dm7 at the start, so a repeat joins on. The bell in
    /// the third section holds one note of the chord through each bar.
    /// </summary>
    public static Tune Write() => new Tune("music_night", "Dm", tempo: 88, swing: 0.58) { Room = 1.9, Level = -1 }
        .Add(Lane,
            Line.Melody(Band.MusicBox, Tiptoe),
            Line.Steps(Band.Bass, "1.....5."),
            Line.Strum(Band.Ukulele, "x...o..."),
            Line.Steps(Band.Rain, "......58", "C6"))
        .Add("Bb | C | Am7 | Dm7 | Gm7 | A7 | Dm7 | A7",
            Line.Melody(Band.Whistle, LastFerry),
            Line.Steps(Band.Ukulele, "1.5.3.5.", "C4"),
            Line.Hold(Band.Accordion),
            Line.Steps(Band.Bass, "1...5..."),
            Line.Beat(Band.Swish, "x...x..."))
        .Add(Lane,
            Line.Melody(Band.Marimba, Tiptoe),
            Line.Melody(Band.Bell, "A5:8 | B5:8 | B5:8 | A5:8 | B5:8 | B5:8 | A5:8 | A5:8"),
            Line.Chords(Band.Pizzicato, "..x...x.", "G3"),
            Line.Steps(Band.Bass, "1...5..a"),
            Line.Beat(Band.Swish, "x...x..."),
            Line.Beat(Band.Tap, "..o...o."),
            Line.Beat(Band.WoodBlock, "......xo", "D5"))
        .Add("Bb | Am7 | Gm7 | Fmaj7 | Bb | Am7 | Em7b5 | A7",
            Line.Melody(Band.Bell, "D5:4 F5:4 | E5:4 C5:4 | D5:4 B4:4 | C5:4 A4:4 | D5:4 F5:4 | G5:4 E5:4 | B5:4 G5:4 | A5:4 C#5:4"),
            Line.Steps(Band.Ukulele, "1.5.3.5.", "C4"),
            Line.Steps(Band.Bass, "1......."),
            Line.Steps(Band.Rain, "....8..5", "C6"));
}
