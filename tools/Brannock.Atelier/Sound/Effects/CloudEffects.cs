/*
 * Draws the voice and the marks of the cloud. Each entry holds a name, a count of takes and a
 * lambda, which runs only when Sketch.Draw hands it a sketch and the take number i. The lambda
 * lays sounds on the sketch at times in seconds, and the settings in braces are applied to the
 * finished take.
 */
using Brannock.Atelier.Sound.Kit;
using static Brannock.Atelier.Sound.Effects.Props;
using Voice = Brannock.Atelier.Sound.Instruments.Voice;

namespace Brannock.Atelier.Sound.Effects;

/// <summary>A cloud that would rather sulk. It is ticklish between the second and the third fold.</summary>
internal static class CloudEffects
{
    public static IEnumerable<Effect> All() =>
    [
        new("Play_cloud_tap", 6, (s, i) =>
        {
            var pitch = ((double[])[72, 74, 77, 69, 79, 74])[i];
            var rise = i % 2 == 0 ? 5 : -3;
            // Even takes bend by up to 5 from their base pitch, odd ones by up to 3 the other way.
            // Takes 0 and 3 say Ee, the others Oo.
            var squeak = Voice.Say(i % 3 == 0 ? Voice.Vowel.Ee : Voice.Vowel.Oo,
                time => pitch + rise * Math.Sin(0.6 * Math.PI * time), new Envelope(0.015, 0.03, 0.06), 0.05, s.Chance);
            s.Add(Filter.LowPass(3800).Run(squeak), 0.01, 0.8);
            s.Puff(600, new Envelope(0.008, 0.01, 0.08), gain: 0.7);
        }) { Length = 0.25, Level = -2, Room = 0.06, Spread = 0.05 },

        new("Play_cloud_giggle", 4, (s, i) =>
        {
            var laughs = 4 + i % 2;
            var start = ((double[])[69, 67, 71, 65])[i];
            for (var laugh = 0; laugh < laughs; laugh++)
            {
                // Each "hee" starts with breath and drops a little; the whole runs down the stairs.
                var pitch = start - 1.1 * laugh + (laugh == 1 ? 1.5 : 0);
                // The square term slows the laugh down: starts fall at 0, 0.161, 0.334 and 0.519
                // s, so the gaps grow from 0.161 to 0.185.
                var at = 0.155 * laugh + 0.006 * laugh * laugh;
                s.Puff(2300, new Envelope(0.015, 0.01, 0.03), at, 0.25);
                var hee = Voice.Say(laugh % 2 == 0 ? Voice.Vowel.Ee : Voice.Vowel.Eh,
                    time => pitch + 1.6 - 3 * time, new Envelope(0.016, 0.03, 0.055), 0.08, s.Chance);
                s.Add(Filter.LowPass(4200).Run(hee), at + 0.028, 1 - 0.12 * laugh);
            }
        }) { Level = -1, Room = 0.1, Spread = 0.04, Gap = 0.4 },

        new("Play_cloud_mark", 4, (s, i) =>
        {
            // Four marks, each a step higher.
            string[] runs = ["F4 A4 C5", "G4 C5 D5", "A4 D5 F5", "C5 F5 A5"];
            s.Play(Marimba, runs[i], step: 0.06, force: 0.65);
            // The bell repeats the last note by taking the last two characters, so each run must
            // end in a two-character note.
            s.Play(Bell, runs[i][^2..], at: 0.14, force: 0.55, gain: 0.9);
        }) { Length = 1.0, Level = 1, InTurn = true, Gap = 0.1 },

        new("Play_cloud_countdown", 1, (s, _) =>
        {
            s.Play(Wood, "D4", force: 0.6);
            s.Play(Marimba, "A4", force: 0.5, gain: 0.7);
        }) { Length = 0.4, Level = -1 },
    ];
}
