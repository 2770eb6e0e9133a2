/*
 * Draws an opening sound for a few screens, each from the thing the screen shows or from its mood.
 * Each has a single take, so the take number is ignored, and variety inside a take comes from
 * s.Chance. Props give the noise of the object, and a few notes follow it.
 */
using Brannock.Atelier.Sound.Kit;
using static Brannock.Atelier.Sound.Effects.Props;

namespace Brannock.Atelier.Sound.Effects;

/// <summary>Screens with a door of their own. All others open with the sound of GenericScreen.</summary>
internal static class ScreenEffects
{
    public static IEnumerable<Effect> All() =>
    [
        new("Play_Show_UIStoreScreen", 1, (s, _) =>
        {
            s.Play(Wood, "D4", force: 0.4, gain: 0.6);
            s.Play(Bell, "A5 C6 A5", at: 0.04, step: 0.075, force: 0.4);
        }) { Length = 0.9, Level = -2, Room = 0.15 },

        new("Play_Show_TechTreeScreen", 1, (s, _) =>
        {
            s.Add(Page(s.Chance));
            // Comes just after the page has landed at 0.2 s.
            s.Play(MusicBox, "C6", at: 0.24, force: 0.35, gain: 0.5);
        }) { Length = 0.7, Level = -2 },

        new("Play_Show_UIMementoScreen", 1, (s, _) =>
        {
            s.Add(Jar("A5", 0.45));
            s.Add(Jar("D6", 0.45), 0.1);
            s.Add(Jar("C6", 0.45), 0.2);
        }) { Length = 0.8, Level = -2, Room = 0.18 },

        new("Play_Show_UICharacterListScreen", 1, (s, _) =>
        {
            // Four cards, 0.055 s apart, each with its own noise, sound like a hand being dealt.
            for (var i = 0; i < 4; i++)
                s.Add(Card(s.Chance, 0.5), 0.055 * i);
            s.Play(Marimba, "A4 D5", at: 0.12, step: 0.06, force: 0.4);
        }) { Length = 0.5, Level = -2 },

        new("Play_Show_UIGachaScreen", 1, (s, _) =>
        {
            s.Add(Wicker(s.Chance, 0.25, 8));
            s.Play(Marimba, "F4 C5", at: 0.14, step: 0.07, force: 0.4);
        }) { Length = 0.6, Level = -2 },

        new("Play_Show_BossFightConfirmationScreen", 1, (s, _) =>
        {
            // Somebody up there says "hmpf".
            s.Puff(180, new Envelope(0.15, 0.05, 0.5), gain: 1.2, q: 0.6);
            // Two falling notes of 0.16 s with a step of 0.2, so a short breath parts them.
            s.Play(Accordion, "C3 A2", at: 0.05, step: 0.2, force: 0.35, length: 0.16, gain: 0.6);
        }) { Length = 1.1, Level = -1, Room = 0.25 },
    ];
}
