/*
 * Describes the sounds of baskets, cards and characters as a list of recipes. Each Effect takes a
 * name, a number of variants and a function that layers noises and notes onto the sound s; the
 * function's second argument is the variant's index, ignored where chance alone makes the
 * difference. Settings such as Level and Room follow in the initialiser. Layers are tied together
 * only by their at and step values, so moving one usually means moving its partners.
 */
using Brannock.Atelier.Sound.Kit;
using static Brannock.Atelier.Sound.Effects.Props;

namespace Brannock.Atelier.Sound.Effects;

/// <summary>Postcards, baskets and the neighbours on them.</summary>
internal static class CardEffects
{
    public static IEnumerable<Effect> All() =>
    [
        new("Play_basket_shake", 3, (s, _) =>
        {
            s.Add(Wicker(s.Chance, 0.22, 7));
            // Four knocks, from 0.03 to 0.195, each on one of two pitches drawn from s.Chance.
            for (var i = 0; i < 4; i++)
                s.Play(Wood, s.Chance.Next(2) == 0 ? "A5" : "F5", at: 0.03 + 0.055 * i, force: 0.3, gain: 0.5);
        }) { Level = -1, Spread = 0.03, Gap = 0.1 },

        new("Play_basket_open", 1, (s, _) =>
        {
            s.Add(Wicker(s.Chance, 0.2, 6), gain: 0.8);
            // Pop and puff share 0.22, the moment of opening; the marimba follows at 0.26, and the
            // bell at 0.5 comes just after its last note at 0.46.
            s.Add(Pop(330), 0.22);
            s.Puff(1500, new Envelope(0.05, 0, 0.3), at: 0.22, gain: 0.2);
            s.Play(Marimba, "F4 A4 C5 D5 F5", at: 0.26, step: 0.05, force: 0.5);
            s.Play(Bell, "C6", at: 0.5, force: 0.45, gain: 0.7);
        }) { Room = 0.2 },

        // The rarer the card, the more notes, and the later they come.
        Turn("common", "C5"),
        Turn("generator", "F4 C5"),
        Turn("collector", "G4 D5"),
        new("Play_card_turn_rare", 1, (s, _) =>
        {
            s.Add(Card(s.Chance));
            s.Play(Marimba, "F4 A4 D5", at: 0.07, step: 0.065, force: 0.55);
            s.Play(Bell, "A5", at: 0.2, force: 0.5, gain: 0.8);
        }) { Room = 0.18 },
        new("Play_card_turn_epic", 1, (s, _) =>
        {
            s.Add(Card(s.Chance));
            // The instruments hand over to one another: the ukulele's last note is at 0.175, the
            // marimba runs from 0.18 to 0.46, where the bell enters, and the music box follows at
            // 0.6.
            s.Play(Ukulele, "C4 F4 A4 D5", at: 0.1, step: 0.025, force: 0.6, length: 1);
            s.Play(Marimba, "A4 C5 D5 F5 A5", at: 0.18, step: 0.07, force: 0.6);
            s.Play(Bell, "F5 C6", at: 0.46, step: 0.1, force: 0.55);
            s.Play(MusicBox, "A6 D7 F7", at: 0.6, step: 0.08, force: 0.3, gain: 0.5);
        }) { Level = 1, Room = 0.25 },
        new("Play_card_turn_vip", 1, (s, _) =>
        {
            s.Add(Card(s.Chance));
            s.Play(MusicBox, "C6 F6 A6 D7", at: 0.08, step: 0.08, force: 0.5);
            s.Play(Bell, "F5 A5", at: 0.1, step: 0.16, force: 0.5);
        }) { Room = 0.22 },

        new("Play_card_reroll", 1, (s, _) =>
        {
            // Nine cards that come ever faster: the square term shrinks the gap from 0.048 at
            // first to 0.026 at the end. With many more cards it would win, and from i = 17 on the
            // times would run backwards.
            for (var i = 0; i < 9; i++)
                s.Add(Card(s.Chance, 0.3 + 0.03 * i), 0.05 * i - 0.0016 * i * i, 0.8);
            s.Play(Pizzicato, "D5 A4 C5 G4 A4", at: 0.06, step: 0.07, force: 0.45, length: 0.08, gain: 0.7);
        }) { Gap = 0.2 },

        new("Play_character_upgrade", 2, (s, i) =>
        {
            // The index picks the ukulele chord and the whistle's answer together, so both lines
            // must keep the same condition to stay in harmony.
            s.Play(Ukulele, i == 0 ? "C4 F4 A4 C5" : "D4 F4 A4 D5", step: 0.02, force: 0.6, length: 0.6);
            s.Play(Whistle, i == 0 ? "C6 F6" : "D6 A6", at: 0.14, step: 0.1, force: 0.4, length: 0.09, gain: 0.6);
            s.Play(Marimba, "F4 C5 F5", at: 0.12, step: 0.07, force: 0.5);
        }) { Room = 0.16 },

        new("Play_character_new", 1, (s, _) =>
        {
            // Three knocks at the door, the town's three hops, and tea is on.
            s.Play(Wood, "G4 G4 C5", step: 0.12, force: 0.5);
            s.Play(Marimba, "A4 C5 D5", at: 0.48, step: 0.14, force: 0.65);
            // The second note falls at 1.04 + 0.14 = 1.18, exactly where the last ukulele chord
            // and the accordion enter; these times belong together.
            s.Play(Marimba, "C5 F5", at: 1.04, step: 0.14, force: 0.65);
            s.Play(Ukulele, "C4 F4 A4 C5", at: 0.48, step: 0.02, force: 0.55, length: 0.5);
            s.Play(Ukulele, "C4 F4 A4 D5", at: 1.18, step: 0.02, force: 0.65, length: 1.2);
            // A step of 0 sounds the three notes as one chord.
            s.Play(Accordion, "F3 C4 A4", at: 1.18, step: 0, force: 0.4, length: 0.7, gain: 0.3);
            s.Play(Bell, "A5 C6", at: 1.2, step: 0.12, force: 0.45, gain: 0.8);
        }) { Level = 1, Room = 0.22, Gap = 1 },

        new("Play_character_costume", 3, (s, i) =>
        {
            s.Add(Cloth(s.Chance), gain: 0.8);
            // The index reads this array, so it needs as many notes as the effect has variants,
            // here 3.
            s.Play(Pizzicato, ((string[])["F4", "A4", "C5"])[i], at: 0.12, force: 0.45, gain: 0.7);
        }) { Level = -2, Spread = 0.02 },

        new("Play_character_wear", 2, (s, i) =>
        {
            s.Add(Cloth(s.Chance, 0.2), gain: 0.8);
            s.Play(Wood, "A5 A5 C6", at: 0.14, step: 0.07, force: 0.35, gain: 0.7);
            s.Play(Marimba, i == 0 ? "C5 F5" : "D5 A5", at: 0.33, step: 0.07, force: 0.5);
        }) { Level = -1 },
    ];

    /// <summary>
    /// Builds the turn of a plainer card, for which only the notes differ: "F4 C5" puts F4 at 0.06
    /// and C5 at 0.125. The rarity becomes part of the effect's name. Rarer cards have recipes of
    /// their own above, because they add instruments.
    /// </summary>
    private static Effect Turn(string rarity, string notes) => new($"Play_card_turn_{rarity}", 2, (s, _) =>
    {
        // The rustle of the card draws on s.Chance; the melody is the same in both variants.
        s.Add(Card(s.Chance));
        s.Play(Marimba, notes, at: 0.06, step: 0.065, force: 0.5);
    })
    { Level = -1 };
}
