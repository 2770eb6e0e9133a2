/*
 * Draws the sounds of buttons, screens and typed speech. Most are a knock, a puff or a few notes
 * laid close together on a sketch, with the take number choosing the pitch. The sketch cuts a take
 * at its Length and fades up to 0.7 of it, so in these short sounds what matters has to happen
 * near the start. A note moved later may vanish in the fade.
 */
using Brannock.Atelier.Sound.Kit;
using static Brannock.Atelier.Sound.Effects.Props;
using Voice = Brannock.Atelier.Sound.Instruments.Voice;

namespace Brannock.Atelier.Sound.Effects;

/// <summary>Buttons and screens: wood, paper and the odd drop. Heard most, so they say least.</summary>
internal static class InterfaceEffects
{
    /// <summary>
    /// One note for each take of the button, so a fifth take needs a fifth note.
    /// </summary>
    private static readonly string[] Taps = ["A4", "C5", "G4", "D5"];

    public static IEnumerable<Effect> All() =>
    [
        new("Play_ui_button_overall", 4, (s, i) =>
        {
            s.Play(Wood, Taps[i], force: 0.5);
            s.Play(Marimba, Taps[i], force: 0.35, gain: 0.35);
            // A click of 0.01 s in all, to mark the moment of touch. Only the first 0.048 s of
            // this effect escapes the fade.
            s.Puff(3000, new Envelope(0.001, 0.001, 0.008), gain: 0.6);
        }) { Length = 0.16, Level = -3, Room = 0.05, Spread = 0.01 },

        new("Play_ui_button_overall_locked", 2, (s, i) =>
        {
            // A latch that is tried twice.
            s.Play(Wood, i == 0 ? "D4 C4" : "C4 D4", step: 0.085, force: 0.4);
            // Steps with the wood, so each knock has a string under it. The notes last 0.02 s to
            // stay dry.
            s.Play(Pizzicato, i == 0 ? "A3 G3" : "G3 G3", step: 0.085, force: 0.4, length: 0.02, gain: 0.5);
        }) { Length = 0.25, Level = -3, Room = 0.05, Spread = 0.02 },

        new("Play_ui_tab", 3, (s, i) =>
        {
            s.Puff(1800, new Envelope(0.02, 0.01, 0.05), gain: 0.25);
            s.Play(Marimba, ((string[])["C5", "D5", "F5"])[i], at: 0.025, force: 0.45);
        }) { Length = 0.25, Level = -3, Room = 0.06 },

        new("Play_ui_toggle", 2, (s, i) =>
        {
            // Take 0 goes up and take 1 goes down. The drop comes in at 0.055, one step later, on
            // the second knock.
            s.Play(Wood, i == 0 ? "G4 C5" : "C5 G4", step: 0.055, force: 0.45);
            s.Play(Drop, i == 0 ? "C6" : "G5", at: 0.055, force: 0.3, gain: 0.6);
        }) { Length = 0.22, Level = -3, Room = 0.05 },

        new("Play_ui_arrow", 3, (s, i) =>
        {
            s.Play(Drop, ((string[])["G5", "A5", "C6"])[i], force: 0.5);
            s.Play(Wood, "F5", force: 0.25, gain: 0.5);
        }) { Length = 0.25, Level = -3, Spread = 0.02 },

        new("Play_ui_info", 2, (s, i) =>
        {
            // Pop slides up to 1.9 times the pitch it is given, here from 420 to 798 Hz in take 0.
            s.Add(Pop(i == 0 ? 420 : 470, 0.5));
            s.Play(Marimba, i == 0 ? "C5" : "D5", at: 0.04, force: 0.4);
        }) { Length = 0.3, Level = -2 },

        new("Play_Show_GenericScreen", 2, (s, i) =>
        {
            s.Puff(900, new Envelope(0.07, 0, 0.1), gain: 0.4, q: 0.6);
            s.Play(Marimba, i == 0 ? "F4 A4 C5" : "G4 A4 D5", at: 0.04, step: 0.045, force: 0.42);
        }) { Length = 0.5, Level = -2 },

        new("Play_Hide_GenericScreen", 2, (s, i) =>
        {
            // Closes with the outer notes of the matching opening take, high one first: F4 A4 C5
            // is answered by C5 F4.
            s.Play(Marimba, i == 0 ? "C5 F4" : "D5 G4", step: 0.05, force: 0.38);
            s.Puff(700, new Envelope(0.04, 0, 0.1), at: 0.03, gain: 0.35, q: 0.6);
        }) { Length = 0.35, Level = -3 },

        new("Play_ui_error", 2, (s, i) =>
        {
            // The melodica is sorry.
            s.Play(Melodica, i == 0 ? "A4 F4" : "G4 D4", step: 0.13, force: 0.4, length: 0.09);
            // The knock falls on the second melodica note, one step of 0.13 in.
            s.Play(Wood, "C4", at: 0.13, force: 0.3, gain: 0.6);
        }) { Length = 0.45, Level = -2 },

        new("Play_ui_notification", 2, (s, i) =>
            s.Play(Bell, i == 0 ? "C5 F5" : "D5 A5", step: 0.11, force: 0.5)) { Length = 1.2, Room = 0.2 },

        new("Play_ui_message", 2, (s, i) =>
        {
            s.Add(Card(s.Chance));
            // Waits until the card's second puff, at 0.05, is under way, so the paper is heard
            // before the tune.
            s.Play(MusicBox, i == 0 ? "C6 A5 D6" : "A5 C6 F6", at: 0.09, step: 0.085, force: 0.45, gain: 0.7);
        }) { Length = 1.0, Room = 0.15 },

        new("Play_speech_typing", 6, (s, i) =>
        {
            // Neighbours mumble. The game may retune this event to suit a goose or a badger.
            Voice.Vowel[] vowels = [Voice.Vowel.Oh, Voice.Vowel.Ah, Voice.Vowel.Eh, Voice.Vowel.Oo, Voice.Vowel.Ah, Voice.Vowel.Oh];
            // Pitches and vowels are both picked by the take number, so the two lists must stay
            // six long, like the number of takes.
            var pitch = ((double[])[55, 57, 53, 55, 60, 57])[i];
            // The pitch bends up by 1.5 at most, enough for a mumble. The envelope adds up to
            // 0.074 s, which fits the Length of 0.12.
            var word = Voice.Say(vowels[i], time => pitch + 1.5 * Math.Sin(Math.PI * time), new Envelope(0.014, 0.02, 0.04), 0.08, s.Chance);
            s.Add(Filter.LowPass(1900).Run(word));
        }) { Length = 0.12, Level = -4, Room = 0.03, Spread = 0.04, Gap = 0.06 },
    ];
}
