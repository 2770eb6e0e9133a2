/*
 * Builds the tunes once, on first use, so recording and the sound table read the same instances.
 */
using Brannock.Atelier.Sound.Notation;

namespace Brannock.Atelier.Sound.Tunes;

internal static class Songbook
{
    public static IReadOnlyList<Tune> All { get; } =
    [
        TownTune.Write(),
        NightTune.Write(),
        CloudTunes.Write(),
        CloudTunes.WriteIntro(),
        SunTune.Write(),
        StoryTune.Write(),
    ];
}
