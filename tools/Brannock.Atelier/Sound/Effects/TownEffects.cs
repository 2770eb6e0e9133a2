/*
 * Builds the table of the town's short sound effects, from purchases to passers-by. Each entry
 * pairs a name and a count with a recipe that layers notes and noises on s; the recipes do nothing
 * until somebody runs them. Where a recipe takes i, the index chooses its variant, while the
 * balloon and the footsteps draw on s.Chance. The notes named here stay within F, G, A, C and D,
 * so sounds that overlap share one scale.
 */
using Brannock.Atelier.Sound.Kit;
using static Brannock.Atelier.Sound.Effects.Props;

namespace Brannock.Atelier.Sound.Effects;

/// <summary>Businesses and those who pass by.</summary>
internal static class TownEffects
{
    /// <summary>The first two bars of the town's song: whoever collects for a while hums it.</summary>
    private static readonly string[] Hops = ["A4", "C5", "D5", "C5", "A4", "G4", "A4", "C5", "A4", "G4"];

    public static IEnumerable<Effect> All() =>
    [
        new("Play_generator_buy", 2, (s, i) =>
        {
            s.Play(Wood, "G4 G4", step: 0.1, force: 0.55);
            s.Play(Barrel, "C4", at: 0.2, gain: 0.5);
            // The two knocks fall at 0 and 0.1, so this run and the barrel arrive as the third
            // beat. Its last note comes at 0.2 + 2 * 0.065 = 0.33, just ahead of the coin.
            s.Play(Marimba, i == 0 ? "F4 C5 F5" : "F4 A4 D5", at: 0.2, step: 0.065, force: 0.6);
            s.Add(Coin("C6"), 0.34, 0.4);
        }) { Gap = 0.1 },

        new("Play_generator_add_units", 5, (s, i) =>
        {
            // Both tables need an entry for each index up to the count of 5. The pairs lie seven
            // semitones apart, but A4 takes F5 at eight, because E5 would leave the scale.
            var low = ((string[])["F4", "G4", "A4", "C5", "D5"])[i];
            var high = ((string[])["C5", "D5", "F5", "G5", "A5"])[i];
            s.Play(Wood, low, force: 0.4, gain: 0.7);
            s.Play(Marimba, $"{low} {high}", step: 0.05, force: 0.5);
        }) { Length = 0.4, Level = -2, Room = 0.06, InTurn = true },

        new("Play_generator_collect", 10, (s, i) =>
        {
            s.Play(Marimba, Hops[i], force: 0.5);
            // The coin sounds an octave above the bar. The fives must be raised before the fours:
            // the other way round, A4 would become A5 and then A6.
            s.Add(Coin(Hops[i].Replace('5', '6').Replace('4', '5'), 0.7), 0.012, 1.1);
        }) { Length = 0.3, Level = -2, Room = 0.08, InTurn = true },

        new("Play_generator_automate", 1, (s, _) =>
        {
            // Clockwork is wound up, thinks about it, and runs.
            for (var i = 0; i < 7; i++)
                s.Play(Wood, i % 2 == 0 ? "D5" : "G5", at: 0.065 * i - 0.0022 * i * i, force: 0.3 + 0.03 * i, gain: 0.7);
            s.Play(Marimba, "F4 C5 F5 A5", at: 0.4, step: 0.07, force: 0.55);
            s.Play(Bell, "C5", at: 0.61, force: 0.45, gain: 0.7);
        }) { Room = 0.15 },

        new("Play_generator_unit_target", 2, (s, i) =>
        {
            s.Add(Pop(380), gain: 0.7);
            s.Play(Marimba, i == 0 ? "F4 A4 C5 F5" : "G4 A4 D5 G5", at: 0.03, step: 0.055, force: 0.6);
            s.Play(Bell, i == 0 ? "F5" : "G5", at: 0.2, force: 0.5, gain: 0.8);
        }) { Length = 1.2, Room = 0.18, Gap = 0.1 },

        new("Play_generator_payout_change", 2, (s, i) =>
        {
            s.Add(Pop(i == 0 ? 340 : 400, 0.6));
            s.Play(Pizzicato, i == 0 ? "C5 F5" : "D5 G5", at: 0.04, step: 0.06, force: 0.5);
        }) { Length = 0.4, Level = -1 },

        new("Play_generator_upgrade", 2, (s, i) =>
        {
            s.Play(Ukulele, i == 0 ? "C4 F4 A4 D5" : "D4 G4 A4 C5", step: 0.022, force: 0.6, length: 0.7);
            s.Play(Marimba, i == 0 ? "A4 C5 F5" : "G4 C5 D5", at: 0.14, step: 0.08, force: 0.5);
            s.Play(Bell, "A5", at: 0.3, force: 0.4, gain: 0.6);
        }) { Length = 1.2, Room = 0.16 },

        new("Play_hero_unlock", 1, (s, _) =>
        {
            // Shutters up, and somebody has hung out a bell.
            s.Play(Wood, "C5 D5 F5 G5", step: 0.05, force: 0.35);
            s.Play(Barrel, "C4", at: 0.26, gain: 0.7);
            s.Play(Ukulele, "C4 F4 A4 D5", at: 0.26, step: 0.02, force: 0.7, length: 1);
            s.Play(Marimba, "A4 C5 D5 A5", at: 0.3, step: 0.11, force: 0.65);
            s.Play(Bell, "F5 C6", at: 0.63, step: 0.12, force: 0.55, gain: 0.9);
        }) { Level = 1, Room = 0.25, Gap = 0.5 },

        new("Play_hero_upgrade", 1, (s, _) =>
        {
            // Rise and fall add up to 0.37 s, so the puff is spent just as the ukulele comes in.
            s.Puff(1200, new Envelope(0.25, 0, 0.12), gain: 0.25);
            s.Play(Marimba, "F4 G4 A4 C5 D5 F5", at: 0.06, step: 0.05, force: 0.5);
            s.Play(Ukulele, "F4 A4 C5 D5", at: 0.37, step: 0.02, force: 0.65, length: 0.9);
            s.Play(Bell, "F5 A5", at: 0.4, step: 0.09, force: 0.5);
        }) { Level = 1, Room = 0.22, Gap = 0.5 },

        new("Play_flyer_pass", 2, (s, i) =>
        {
            // A letter on a balloon, with more hurry than wind.
            var air = Noise.Puff(i == 0 ? 650 : 750, 0.9, new Envelope(0.55, 0.1, 0.7), s.Chance);
            for (var n = 0; n < air.Length; n++)
                air[n] *= (float)(0.65 + 0.35 * Math.Sin(2 * Math.PI * 9.5 * n / Audio.Rate));
            s.Add(air, gain: 0.5);
            s.Play(Whistle, i == 0 ? "A5 C6" : "C6 D6", at: 0.45, step: 0.16, force: 0.28, length: 0.13);
        }) { Level = -4, Room = 0.25, Spread = 0.03, Gap = 1 },

        new("Play_walker_step", 5, (s, _) => s.Add(Splash(s.Chance))) { Length = 0.25, Level = -5, Room = 0.04, Spread = 0.06, Gap = 0.1 },
    ];
}
