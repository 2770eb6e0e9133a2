/*
 * Chains six sections of eight bars into one tune, 48 bars or about 111 seconds at 104 beats a
 * minute. Lane, Hops, HigherHops, Answers and Shutter come back in more than one section, so a
 * change to one of them is heard in each. A bar has 8 steps: melodies count them with lengths,
 * patterns with one character per step.
 */
using Brannock.Atelier.Sound.Notation;

namespace Brannock.Atelier.Sound.Tunes;

/// <summary>
/// The song of the town: three hops and a wait for the splash. The rain answers in the gaps,
/// and the minor chord in the fourth bar is the weather's opinion.
/// </summary>
internal static class TownTune
{
    private const string Lane = "F6 | Am7 | Bb | Bbm6 | Am7 | D7 | Gm7 C7 | F6";

    private const string Hops = """
        A4 C5 D5:2 C5 A4 -:2   | G4 A4 C5:2 A4 G4 -:2 | F4 B4 D5:2 F5:3 -        | G5 F5 Db5:2 B4:3 -  |
        A4 C5 E5:2 C5 A4 -:2   | F#4 A4 D5:2 C5 A4 -:2 | G4:2 B4 D5 C5:2 B4 G4   | A4:2 - F4 -:4
        """;

    /// <summary>
    /// Bars one to four repeat Hops; from the fifth on the line climbs, and it ends on F5 instead
    /// of F4.
    /// </summary>
    private const string HigherHops = """
        A4 C5 D5:2 C5 A4 -:2   | G4 A4 C5:2 A4 G4 -:2 | F4 B4 D5:2 F5:3 -        | G5 F5 Db5:2 B4:3 -  |
        A4 C5 E5:2 G5 E5 -:2   | F#5:3 D5 C5:2 A4:2   | B4:2 D5 G5 E5:2 D5 C5    | F5:3 -:5
        """;

    /// <summary>
    /// Plain B is flat in the key of F, so Bn4 marks the natural that Bdim7 needs.
    /// </summary>
    private const string UnderTheUmbrella = """
        F5:3 D5 ~B4:4          | G5:3 E5 ~C5:4        | A5:2 G5 E5 ~C5:4         | F5:3 E5 ~D5:3 -     |
        D5:2 F5 D5 ~G5:4       | Ab5:2 F5:2 D5:2 Bn4:2 | C5:2 A4 C5 F#5:4        | ~G5:3 D5 ~C5:3 -
        """;

    /// <summary>
    /// The last bar follows C7sus C7: C6 and a rest for the first 4 steps, then B5 G5 E5 once the
    /// chord has its third.
    /// </summary>
    private const string WaitingForTheFerry = """
        -:2 D5 F5 ~A5:4        | ~G5:2 F5 D5 B5:4     | -:2 B5 G5 ~E5:4          | F5:2 A5 ~G5 C6:3 -  |
        -:2 D5 F5 ~A5:4        | ~B5:2 A5 G5 ~D6:4    | ~Db6:3 B5 ~G5:4          | C6:3 - B5 G5 E5:2
        """;

    /// <summary>
    /// One group per bar, placed in the rests of Hops. The first bar rests on steps 7 and 8, where
    /// 85 falls; the seventh has no rest, so its group is empty. Move a rest in Hops and the drops
    /// land on notes.
    /// </summary>
    private const string Answers = "......85 ......58 .......8 .......5 ......85 ......38 ........ .....8.5";

    /// <summary>
    /// Does the same for HigherHops: its last bar rests from step 4 on, and the block strikes on 6
    /// and 8.
    /// </summary>
    private const string Shutter = "......xo ........ .......o ........ ......xo ........ ........ .....x.o";

    /// <summary>
    /// The closing section spells out the chords of Lane because its last bar adds C7, which leads
    /// back to F6.
    /// </summary>
    public static Tune Write() => new Tune("music_ingame", "F", tempo: 104, swing: 0.6)
        .Add(Lane,
            Line.Melody(Band.Marimba, Hops),
            Line.Steps(Band.Rain, Answers, "C6"),
            Line.Strum(Band.Ukulele, "x..x..x.*7 x..x...."),
            Line.Steps(Band.Bass, "1...5...*7 1..1...."))
        .Add(Lane,
            Line.Melody(Band.Marimba, HigherHops),
            Line.Hold(Band.Accordion),
            Line.Strum(Band.Ukulele, "x..x..x.*3 x..x.xx."),
            Line.Steps(Band.Bass, "1..15..a"),
            Line.Beat(Band.Barrel, "x...x...*3 x...x..o"),
            Line.Beat(Band.Tap, "..x...x.*7 ..x..xxo"),
            Line.Beat(Band.WoodBlock, Shutter, "G5"))
        .Add("Bb | C | Am7 | Dm7 | Bb | Bdim7 | F/C D7 | Gm7 C7",
            Line.Melody(Band.Melodica, UnderTheUmbrella),
            Line.Chords(Band.Pizzicato, "..x...x.*3 ..x..xx.", "G3"),
            Line.Steps(Band.Bass, "1...5..a"),
            Line.Beat(Band.Swish, "x...x..."),
            Line.Beat(Band.Tap, "..x...x."),
            Line.Beat(Band.Shaker, "o.xoo.xo"))
        .Add(Lane,
            Line.Melody(Band.MusicBox, Hops, octaves: 1),
            Line.Melody(Band.Pizzicato, Hops),
            Line.Steps(Band.Rain, Answers, "C6"),
            Line.Steps(Band.Bass, "1...5...*7 1..1...."),
            Line.Beat(Band.WoodBlock, "..x...x.*7 ...o....", "D5"),
            Line.Beat(Band.Shaker, "o.xoo.xo*7 ........"))
        .Add("Dm7 | Gm7 | C7 | F6 | Dm7 | Gm7 | Bbm6 | C7sus C7",
            Line.Melody(Band.Whistle, WaitingForTheFerry),
            Line.Steps(Band.Ukulele, "1.5.3.5.*3 1.5.3.53", "C4"),
            Line.Hold(Band.Accordion),
            Line.Steps(Band.Bass, "1.....5."),
            Line.Beat(Band.Swish, "x...x..."))
        .Add("F6 | Am7 | Bb | Bbm6 | Am7 | D7 | Gm7 C7 | F6 C7",
            Line.Melody(Band.Marimba, HigherHops),
            Line.Melody(Band.Bell, "A5:8 | G5:8 | F5:8 | F5:8 | E5:8 | D5:8 | D5:4 E5:4 | F5:4 E5:4"),
            Line.Hold(Band.Accordion),
            Line.Strum(Band.Ukulele, "x..xx.x.*3 x..x.xx."),
            Line.Steps(Band.Bass, "1..15..a"),
            Line.Beat(Band.Barrel, "x...x...*3 x...x..o"),
            Line.Beat(Band.Tap, "..x...x.*7 ..x.x.xo"),
            Line.Beat(Band.Shaker, "o.xoo.xo"),
            Line.Beat(Band.WoodBlock, Shutter, "G5"));
}
