/*
 * Draws the sounds of paying, trading and collecting. Coins, jars and pops from the props carry
 * the object, while marimba, ukulele or bell carry the tune. Rows of coins are placed by a loop
 * with a little random delay, always smaller than the step, so their written order holds.
 */
using Brannock.Atelier.Sound.Kit;
using static Brannock.Atelier.Sound.Effects.Props;
using Voice = Brannock.Atelier.Sound.Instruments.Voice;

namespace Brannock.Atelier.Sound.Effects;

/// <summary>The store, the stall and the pig.</summary>
internal static class StoreEffects
{
    public static IEnumerable<Effect> All() =>
    [
        new("Play_piggy_fill", 3, (s, i) =>
        {
            // China, nearly empty.
            s.Add(Coin(((string[])["A5", "C6", "D6"])[i], 0.45), gain: 0.6);
            // The jar rings an octave below the first coin: A4 under A5 in take 0.
            s.Add(Jar(((string[])["A4", "C5", "D5"])[i], 0.5), 0.07, 0.8);
            s.Add(Coin("G5", 0.25), 0.13, 0.5);
        }) { Level = -1, Spread = 0.02 },

        new("Play_piggy_open", 1, (s, _) =>
        {
            s.Add(Pop(300));
            s.Add(Filter.LowPass(1600).Run(Voice.Say(Voice.Vowel.Eh, time => 57 + 5 * Math.Sin(Math.PI * time), new Envelope(0.02, 0.05, 0.08),
                0.25, s.Chance)), 0.1, 0.5);
            string[] coins = ["D6", "A5", "C6", "G5", "A5", "F5", "C6", "D6", "A5", "F5"];
            // The coins spill out from 0.27 s, after the pop and the grunt have begun, and lose
            // force from 0.5 to 0.275 as the pig runs empty.
            for (var i = 0; i < coins.Length; i++)
                s.Add(Coin(coins[i], 0.5 - 0.025 * i), 0.27 + 0.055 * i + 0.02 * s.Chance.NextDouble());
            s.Play(Marimba, "F4 C5 F5", at: 0.3, step: 0.09, force: 0.5, gain: 0.8);
        }) { Room = 0.15 },

        new("Play_store_purchase", 1, (s, _) =>
        {
            s.Puff(500, new Envelope(0.06, 0, 0.04), gain: 0.4);
            // The knock comes as the puff, 0.1 s long, runs out, like a drawer that shuts.
            s.Play(Wood, "D4", at: 0.09, force: 0.5);
            s.Add(Jar("F6", 0.4), 0.1, 0.6);
            s.Play(Marimba, "C5 F5 A5", at: 0.16, step: 0.08, force: 0.5);
        }) { Gap = 0.2 },

        new("Play_trade_confirm", 1, (s, _) =>
        {
            // One goes up, one goes down, both are content.
            s.Play(Marimba, "F4 A4 C5", step: 0.09, force: 0.55);
            // Runs down while the marimba runs up at the same step, and they meet on A4 at 0.09 s.
            s.Play(Ukulele, "D5 A4 F4", step: 0.09, force: 0.55, length: 0.3);
            s.Play(Wood, "G4 C5", at: 0.29, step: 0.08, force: 0.45);
        }) { Gap = 0.2 },

        new("Play_profit_collect", 1, (s, _) =>
        {
            string[] coins = ["F5", "A5", "G5", "C6", "A5", "D6", "C6", "F6"];
            // Here the force grows, from 0.35 to 0.56, so the row builds up to the bell. The last
            // coin starts by 0.435 s, before the bell at 0.5.
            for (var i = 0; i < coins.Length; i++)
                s.Add(Coin(coins[i], 0.35 + 0.03 * i), 0.06 * i + 0.015 * s.Chance.NextDouble());
            s.Play(Marimba, "F4 C5 F5", at: 0.1, step: 0.14, force: 0.5);
            s.Play(Bell, "C6", at: 0.5, force: 0.45, gain: 0.7);
        }) { Room = 0.16, Gap = 0.3 },
    ];
}
