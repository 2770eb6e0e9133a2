/*
 * Builds a closing piece of four bars: two for the run, one for the last chord and one with a
 * single raindrop. It does not loop, and Next hands over to the tune that StoryTune writes. A bar
 * has 16 steps; in the first section two chords share it, so the strum and bass patterns of 8
 * steps cover one chord each.
 */
using Brannock.Atelier.Sound.Notation;

namespace Brannock.Atelier.Sound.Tunes;

/// <summary>The cloud has laughed and the sun comes out: a run up the stairs, the town's three hops, everybody on the last chord. Then the last drop.</summary>
internal static class SunTune
{
    public static Tune Write() =>
        new Tune("music_bossfight_complete", "F", tempo: 112, steps: 4) { Loops = false, Next = "music_story", Tail = 0.2, Room = 1.8, Level = 3 }
        .Add("Bb C7 | F6 Bbm6",
            Line.Melody(Band.Marimba, """
                F4? G4? B4? C5? D5 F5 G5 B5 G4 B4 C5 E5 G5 B5 C6! E6! |
                A5:2! C6:2 D6:4! Db6:4 B5:2 G5:2
                """),
            Line.Melody(Band.Bell, "-:16 | A5:8 G5:8"),
            Line.Hold(Accordion),
            Line.Strum(Band.Ukulele, "x...x..x"),
            Line.Steps(Band.Bass, "1......."),
            Line.Beat(Band.Barrel, "x......."),
            Line.Beat(Band.Swish, "x..............."))
        .Add("F6",
            Line.Melody(Band.Marimba, "A5:2! C6:2 F6:12!"),
            Line.Melody(Band.Bell, "F5:2 A5:2 C6:12"),
            Line.Melody(Band.Whistle, "-:4 C6:2 ~F6:9 -"),
            Line.Hold(Accordion),
            Line.Strum(Band.Ukulele, "X..............."),
            Line.Steps(Band.Bass, "1..............."),
            Line.Beat(Band.Barrel, "x..............."))
        .Add("F6", Line.Steps(Band.Rain, "......8.........", "C6"));

    /// <summary>
    /// Makes a copy with its own level at each use; Band.Accordion stays as it was.
    /// </summary>
    private static Player Accordion => Band.Accordion with { Level = -9 };
}
