/*
 * Draws two sounds for each kind of winnings: a Start effect for the handful that flies up and a
 * Finish effect for the one that lands. Coins, buttons, pearls and cards each have their own
 * props, and the take number i picks the notes. Where s.Chance is used, it comes from the sketch,
 * which seeds it with the take number, so a take is drawn the same way each time.
 */
using Brannock.Atelier.Sound.Kit;
using static Brannock.Atelier.Sound.Effects.Props;

namespace Brannock.Atelier.Sound.Effects;

/// <summary>What is won flies to its counter: a handful goes up, one lands.</summary>
internal static class CurrencyEffects
{
    /// <summary>
    /// Low and High are read with the same take number, so they need one entry for each of the
    /// three takes.
    /// </summary>
    private static readonly string[] Low = ["F5", "G5", "A5"];
    private static readonly string[] High = ["C6", "D6", "F6"];

    public static IEnumerable<Effect> All() =>
    [
        new("Play_Start_Explosion_idle_currency", 3, (s, i) =>
        {
            string[] coins = [Low[i], "A5", "G5", "C6", High[i]];
            // The random delay of at most 0.012 s is shorter than the 0.045 s step, so the coins
            // keep their order. Force climbs from 0.3 to 0.54 as they rise.
            for (var coin = 0; coin < coins.Length; coin++)
                s.Add(Coin(coins[coin], 0.3 + 0.06 * coin), 0.045 * coin + 0.012 * s.Chance.NextDouble());
            s.Puff(1300, new Envelope(0.05, 0, 0.14), gain: 0.2);
        }) { Length = 0.5, Level = -3, Gap = 0.08 },

        new("Play_Finish_Explosion_idle_currency", 3, (s, i) =>
        {
            s.Add(Coin(Low[i]), gain: 0.8);
            s.Play(Wood, "C5", at: 0.005, force: 0.3, gain: 0.6);
            // With a Length of 0.3 the sketch fades the last 0.21 s, so this second coin, at
            // 0.055, must come early to be heard.
            s.Add(Coin(High[i], 0.3), 0.055, 0.6);
        }) { Length = 0.3, Level = -3, Room = 0.07, Gap = 0.08 },

        // Buttons: horn and wood, in a sewing tin.
        new("Play_Start_Explosion_soft_currency", 3, (s, i) =>
        {
            string[] buttons = ["G5", "C6", "A5", "D6", "F5"];
            // Each take starts one button further on and wraps round: take 1 plays C6 A5 D6 F5 G5.
            for (var button = 0; button < 5; button++)
                s.Play(Wood, buttons[(button + i) % 5], at: 0.042 * button + 0.012 * s.Chance.NextDouble(), force: 0.4);
            s.Play(Pizzicato, $"{Low[i]}", at: 0.02, force: 0.4, gain: 0.5);
        }) { Length = 0.45, Level = -2, Gap = 0.08 },

        new("Play_Finish_Explosion_soft_currency", 3, (s, i) =>
        {
            s.Play(Wood, $"{Low[i]} {High[i]}", step: 0.045, force: 0.45);
            s.Play(Pizzicato, Low[i], force: 0.45, length: 0.1, gain: 0.6);
        }) { Length = 0.3, Level = -3, Room = 0.07, Gap = 0.08 },

        // Pearls are very polite raindrops: they fall one at a time.
        new("Play_Start_Explosion_hard_currency", 3, (s, i) =>
        {
            // Take 0 drops C6 C6 F5 D6, one every 0.07 s.
            s.Play(Drop, $"C6 {High[i]} {Low[i]} D6", step: 0.07, force: 0.45);
            s.Play(MusicBox, $"{High[i]}", at: 0.05, force: 0.3, gain: 0.6);
        }) { Length = 0.7, Level = -2, Room = 0.18, Gap = 0.08 },

        new("Play_Finish_Explosion_hard_currency", 3, (s, i) =>
        {
            s.Play(Drop, High[i], force: 0.5);
            s.Play(MusicBox, High[i], at: 0.03, force: 0.45, gain: 0.8);
        }) { Length = 0.6, Level = -3, Room = 0.15, Gap = 0.08 },

        new("Play_Start_Explosion_generator_card", 2, (s, i) =>
        {
            s.Add(Card(s.Chance));
            // Card draws fresh noise from the same random stream, so the second card differs from
            // the first. Another draw put before it would change its sound.
            s.Add(Card(s.Chance, 0.45), 0.08);
            s.Play(Marimba, i == 0 ? "C5" : "D5", at: 0.06, force: 0.4, gain: 0.8);
        }) { Length = 0.45, Level = -2, Gap = 0.08 },

        new("Play_Finish_Explosion_generator_card", 2, (s, i) =>
        {
            s.Add(Card(s.Chance, 0.5));
            s.Play(Marimba, i == 0 ? "F4 C5" : "G4 D5", at: 0.04, step: 0.05, force: 0.5);
        }) { Length = 0.45, Level = -2, Gap = 0.08 },

        new("Play_Start_Explosion_character_card", 2, (s, i) =>
        {
            s.Add(Card(s.Chance));
            s.Play(Whistle, i == 0 ? "C6" : "D6", at: 0.05, force: 0.35, length: 0.08, gain: 0.6);
        }) { Length = 0.4, Level = -2, Gap = 0.08 },

        new("Play_Finish_Explosion_character_card", 2, (s, i) =>
        {
            s.Add(Card(s.Chance, 0.5));
            // A step of 0.02 is short enough to be a strum: the three strings start within 0.04 s.
            s.Play(Ukulele, i == 0 ? "F4 A4 C5" : "G4 C5 D5", at: 0.04, step: 0.02, force: 0.55, length: 0.3);
        }) { Length = 0.5, Level = -2, Gap = 0.08 },
    ];
}
