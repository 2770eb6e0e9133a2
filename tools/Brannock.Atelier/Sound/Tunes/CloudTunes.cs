/*
 * Builds the cloud tune and the short intro that leads into it. Write nests Round, so the same two
 * eight-bar sections play twice before an eight-bar section for the cloud: 16 + 16 + 8 = 40 bars,
 * or about 70 seconds at 138 beats a minute. With steps: 4 a bar has 16 steps, and the melodies
 * and patterns are counted against that.
 */
using Brannock.Atelier.Sound.Notation;

namespace Brannock.Atelier.Sound.Tunes;

/// <summary>
/// Tickling a sulky cloud. The accordion is the cloud, the plucked strings are the fingers.
/// A round of tickling lasts eleven seconds, so the first six bars have to say everything.
/// </summary>
internal static class CloudTunes
{
    /// <summary>
    /// Two chords can share a bar: in the seventh, Fingers plays 8 steps on A7 and 8 on D7.
    /// </summary>
    private const string Sulk = "Gm | Gm | Cm | D7 | Gm | Eb | A7 D7 | Gm";

    /// <summary>
    /// A note lasts one step unless a colon gives its length, and - rests. The first bar adds up to
    /// 4 + 3 x (2 + 2) = 16.
    /// </summary>
    private const string Fingers = """
        D5 E5 D5 C#5 D5:2 -:2 G5:2 -:2 D5:2 -:2       | B4 C5 B4 A4 B4:2 -:2 D5:2 -:2 G4:2 -:2   |
        C5 D5 C5 Bn4 C5:2 -:2 E5:2 -:2 G5:2 -:2       | F#5:2 -:2 A5:2 F#5:2 D5:3 -:5            |
        D5 E5 D5 C#5 D5:2 -:2 G5:2 -:2 D5:2 -:2       | B4 C5 B4 A4 B4:2 -:2 E5:2 -:2 G5:2 -:2   |
        A5:2 G5:2 En5:2 C#5:2 D5:2 F#5:2 A5:2 C6:2    | B5:2 -:2 G5:2 -:2 G4:3 -:5
        """;

    private const string Giggle = """
        D5 D5? D5:2 F5 F5? F5:2 B5:4 -:4              | C5 C5? C5:2 E5 E5? E5:2 A5:4 -:4         |
        D5 D5? D5:2 F5 F5? F5:2 D6:4 -:4              | C6:2 A5:2 F5:2 E5:2 C5:3 -:5             |
        G5 G5? G5:2 E5 E5? E5:2 B5:4 -:4              | F5 F5? F5:2 D5 D5? D5:2 B5:4 -:4         |
        En5:2 G5:2 B5:2 G5:2 A5:2 F5:2 E5:2 C5:2      | B4:4 -:4 D5:2 F#5:2 A5:2 C6:2
        """;

    /// <summary>
    /// Walks along the bass notes of its chords. The key makes a plain E flat, so E3 fits Eb, and
    /// C7/E needs En3.
    /// </summary>
    private const string Grumble = """
        G3:6 B3:2 -:8  | F#3:6 A3:2 -:8 | F3:6 B3:2 -:8   | En3:6 G3:2 -:8 |
        E3:6 G3:2 -:8  | D3:6 F3:2 -:8  | C#3:6 En3:2 -:8 | D3:12 -:4
        """;

    /// <summary>
    /// Rests for 8 steps, then answers in the half bar that Grumble leaves free; only in the last
    /// bar do the two overlap.
    /// </summary>
    private const string NotInTheMood = """
        -:8 D5 E5 D5 C#5 D5:2 -:2 | -:8 C5 D5 C5 Bn4 C5:2 -:2 | -:8 B4 C5 B4 A4 B4:2 -:2    | -:8 G4 A4 G4 F#4 G4:2 -:2 |
        -:8 B4 C5 B4 A4 B4:2 -:2  | -:8 D5 E5 D5 C#5 D5:2 -:2 | -:8 En5 F5 En5 Eb5 En5:2 -:2 | -:8 D5 F#5 A5 C6 D6:2 -:2
        """;

    /// <summary>
    /// Sounds only in the fourth and eighth bars, where the phrases of Fingers end in a rest.
    /// </summary>
    private const string NotLaughing = "-:16 | -:16 | -:16 | -:12 D6 C6 A5 F#5 | -:16 | -:16 | -:16 | -:10 G6 F6 D6 B5 G5:2";

    /// <summary>The cloud itself, much nearer than an accordion that only fills in.</summary>
    private static readonly Player Cloud = Band.Accordion with { Name = "cloud", Level = -4, Place = 0.2 };

    /// <summary>
    /// The name becomes a file name and a key in SoundTable, and the intro's Next must repeat it.
    /// </summary>
    public static Tune Write() => Round(Round(new Tune("music_bossfight", "Gm", tempo: 138, steps: 4) { Room = 0.8, Level = 1 })
        .Add("Gm | D7/F# | Bb/F | C7/E | Eb | Bb/D | A7/C# | D7",
            Line.Melody(Cloud, Grumble),
            Line.Melody(Band.Pizzicato, NotInTheMood),
            Line.Beat(Band.WoodBlock, "........x.oox.o.", "G5"),
            Line.Beat(Band.Shaker, "o...x...o...x...")));

    /// <summary>Two bars of fingers creeping nearer, and a breath.</summary>
    public static Tune WriteIntro() =>
        new Tune("music_bossfight_intro", "Gm", tempo: 138, steps: 4) { Loops = false, Next = "music_bossfight", Room = 0.6, Level = 1 }
        .Add("Gm | D7",
            Line.Melody(Band.Pizzicato, "G4:2? -:2 A4:2? -:2 B4:2 -:2 C5:2 -:2 | C#5:2 D5:2! -:4 -:8"),
            Line.Melody(Band.Marimba, "-:16 | -:2 F#5:2! -:12"),
            Line.Melody(Cloud, "G2:12 -:4 | -:16"),
            Line.Beat(Band.WoodBlock, "..o...o...x...x.................", "G5"));

    /// <summary>
    /// In a pattern, *7 plays the bar before it seven times, so one more written bar fills the
    /// eight. Shorter patterns, of one or four bars, start again until the section ends.
    /// </summary>
    private static Tune Round(Tune tune) => tune
        .Add(Sulk,
            Line.Melody(Band.Pizzicato, Fingers),
            Line.Melody(Band.Marimba, Fingers),
            Line.Melody(Band.MusicBox, NotLaughing),
            Line.Chords(Band.Accordion, "....x.......x..."),
            Line.Steps(Band.Bass, "1.......5.......*7 1.......5.1....."),
            Line.Beat(Band.Barrel, "x.......x......."),
            Line.Beat(Band.Tap, "....x.......x...*3 ....x...x......."),
            Line.Beat(Band.WoodBlock, "x.oox.o.x.oox.oo*3 x.oox.o.x.......", "G5"))
        .Add("Bb | F7 | Bb | F7 | Eb | Bb/D | C7 F7 | Bb D7",
            Line.Melody(Band.Marimba, Giggle),
            Line.Strum(Band.Ukulele, "..x...x...x...x."),
            Line.Steps(Band.Bass, "1.......5......."),
            Line.Steps(Band.Rain, "............8.5.", "C6"),
            Line.Beat(Band.Barrel, "x.......x......."),
            Line.Beat(Band.Tap, "....x.......x.x."),
            Line.Beat(Band.Shaker, "o.x.o.x.o.x.o.x."));
}
