/*
 * Makes the folders, runs one job per tune, ambience and effect in parallel, and then writes
 * sounds.json. The folders come first because the jobs write their files into them. The table
 * comes last, so a job that throws keeps it from being written.
 */
using Brannock.Atelier.Sound.Effects;
using Brannock.Atelier.Sound.Notation;
using Brannock.Atelier.Sound.Output;
using Brannock.Atelier.Sound.Tunes;

namespace Brannock.Atelier.Sound;

/// <summary>Plays everything into files.</summary>
internal static class Recording
{
    public static void Save(string home)
    {
        foreach (var folder in (string[])["music", "ambience", "effects"])
            Directory.CreateDirectory(Path.Combine(home, folder));

        List<Action> jobs =
        [
            .. Songbook.All.OrderByDescending(tune => tune.Length).Select(tune => (Action)(() =>
                OggFile.Write(Path.Combine(home, "music", tune.Name + ".ogg"), Studio.Record(tune), tune.Loops))),
            () => OggFile.Write(Path.Combine(home, "ambience", Harbour.Name + ".ogg"), Harbour.Record(), loops: true),
            .. Catalogue.All.Select(effect => (Action)(() =>
            {
                // The same takes, 0 to Variants - 1, that SoundTable.Make lists, so names and
                // files match.
                for (var take = 0; take < effect.Variants; take++)
                    WavFile.Write(Path.Combine(home, "effects", effect.FileName(take)), Sketch.Draw(effect, take));
            })),
        ];
        Parallel.ForEach(jobs, job => job());
        SoundTable.Make(Songbook.All, Catalogue.All).Write(Path.Combine(home, "sounds.json"));
    }
}
