/*
 * Keeps the players that the tunes share. A tune that needs another level or place takes a copy
 * through a with expression, which leaves the player here as it was. The copy still refers to the
 * same instrument object, and Recording renders tunes in parallel, so whatever an instrument
 * remembered from note to note would be shared between them.
 */
using Brannock.Atelier.Sound.Instruments;
using Brannock.Atelier.Sound.Notation;

namespace Brannock.Atelier.Sound.Tunes;

/// <summary>The Puddle Lane Band. They know one song and play it in every weather.</summary>
internal static class Band
{
    public static readonly Player Marimba = new("marimba", new Marimba(), 0, -0.15, 0.22);
    public static readonly Player Melodica = new("melodica", Reed.Melodica(), -1.5, 0.2, 0.2);
    public static readonly Player Whistle = new("whistle", new Whistle(), -2.5, 0.1, 0.4);
    public static readonly Player MusicBox = new("music box", new MusicBox(), -2, 0.25, 0.35);
    public static readonly Player Bell = new("bell", new Bell(), -7, -0.3, 0.45);
    public static readonly Player Pizzicato = new("pizzicato", PluckedString.Pizzicato(), -4, -0.35, 0.25);

    public static readonly Player Ukulele = new("ukulele", PluckedString.Ukulele(), -9, 0.4, 0.15);
    public static readonly Player Accordion = new("accordion", Reed.Accordion(), -14, -0.45, 0.25);
    public static readonly Player Bass = new("bass", PluckedString.UprightBass(), -6, 0, 0.05);

    public static readonly Player Barrel = new("barrel", new Drum(DrumKind.Barrel), -13, 0, 0.08);
    public static readonly Player Tap = new("brush taps", new Drum(DrumKind.Tap), -15, 0.15, 0.2);
    public static readonly Player Swish = new("brush swishes", new Drum(DrumKind.Swish), -18, 0.15, 0.1);
    public static readonly Player Shaker = new("shaker", new Drum(DrumKind.Shaker), -19, -0.5, 0.1);
    /// <summary>
    /// Unlike the Drum players above, this one and the rain get a pitch from the tunes, such as G5
    /// and C6.
    /// </summary>
    public static readonly Player WoodBlock = new("wood block", new WoodBlock(), -17, -0.5, 0.3);
    public static readonly Player Rain = new("raindrops", new Raindrop(), -14, 0.55, 0.5);
}
