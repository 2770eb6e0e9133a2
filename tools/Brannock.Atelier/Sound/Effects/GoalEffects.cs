/*
 * Draws the small melodies that reward progress. Parts are laid over one another on one sketch,
 * and what makes them sound like one tune is that their start times agree: a part begins at its
 * at, and its notes follow one step apart. When a step or a note is added, work out again where
 * the other parts should enter.
 */
using Brannock.Atelier.Sound.Kit;
using static Brannock.Atelier.Sound.Effects.Props;

namespace Brannock.Atelier.Sound.Effects;

/// <summary>Goals, chapters, the Almanac and the shelf of jars.</summary>
internal static class GoalEffects
{
    public static IEnumerable<Effect> All() =>
    [
        new("Play_goal_complete", 2, (s, i) =>
        {
            s.Play(Marimba, i == 0 ? "C5 F5" : "D5 G5", step: 0.09, force: 0.5);
            // The marimba plays at 0 and 0.09, so 0.18 is the third beat and the bell closes the
            // phrase.
            s.Play(Bell, i == 0 ? "A5" : "C6", at: 0.18, force: 0.5);
        }) { Length = 1.2, Room = 0.18, Gap = 0.15 },

        new("Play_goal_claim", 2, (s, i) =>
        {
            s.Play(Wood, "G4", force: 0.5);
            s.Play(Ukulele, i == 0 ? "F4 A4 C5" : "G4 C5 D5", at: 0.03, step: 0.018, force: 0.6, length: 0.4);
            s.Play(Marimba, i == 0 ? "F5 C6" : "G5 D6", at: 0.12, step: 0.075, force: 0.5, gain: 0.8);
        }) { Length = 0.8, Room = 0.14 },

        new("Play_goal_all_complete", 1, (s, _) =>
        {
            s.Play(Marimba, "A4 C5 D5", step: 0.12, force: 0.65);
            s.Play(Marimba, "C5 D5 F5 A5", at: 0.48, step: 0.12, force: 0.7);
            s.Play(Ukulele, "C4 F4 A4 D5", step: 0.018, force: 0.6, length: 0.4);
            // Everything meets at 0.84 s: this strum, the first bell, the second barrel stroke,
            // the whistle's F6 and the marimba's A5 (0.48 plus three steps of 0.12). Move one and
            // the others must follow.
            s.Play(Ukulele, "C4 F4 A4 C5", at: 0.84, step: 0.018, force: 0.7, length: 1.2);
            s.Play(Whistle, "C6 F6", at: 0.72, step: 0.12, force: 0.45, length: 0.12, gain: 0.5);
            s.Play(Bell, "F5 A5 C6", at: 0.84, step: 0.08, force: 0.5);
            s.Play(Barrel, "C4 C4", step: 0.84, gain: 0.5);
        }) { Level = 1, Room = 0.24, Gap = 1 },

        new("Play_ascend", 1, (s, _) =>
        {
            // Up and up, above the drizzle, where it is quiet.
            s.Puff(800, new Envelope(0.9, 0.1, 0.9), gain: 0.25, q: 0.5);
            s.Play(Marimba, "F3 C4 F4 G4 A4 C5 D5 F5 G5 A5 C6 D6", step: 0.085, force: 0.55);
            // A step of 0 makes a chord. Held for 1.1 s from 0.5, it carries on until the music
            // box enters at 1.6.
            s.Play(Accordion, "F3 C4 A4", at: 0.5, step: 0, force: 0.4, length: 1.1, gain: 0.25);
            // The twelve marimba notes take 0.085 s each, so the bell enters at 1.02, just where a
            // thirteenth would come.
            s.Play(Bell, "F5 A5 C6 F6", at: 1.02, step: 0.13, force: 0.5);
            s.Play(MusicBox, "A6 F7", at: 1.6, step: 0.2, force: 0.3, gain: 0.5);
        }) { Level = 1, Room = 0.3, Gap = 1 },

        new("Play_node_buy", 2, (s, i) =>
        {
            s.Add(Page(s.Chance));
            // The page lands with its second puff at 0.2 s, and the melody starts on that thud.
            s.Play(MusicBox, i == 0 ? "F5 A5 D6" : "G5 C6 D6", at: 0.2, step: 0.08, force: 0.5);
            s.Play(Marimba, i == 0 ? "F4" : "G4", at: 0.2, force: 0.5);
        }) { Length = 1.2, Room = 0.16 },

        new("Play_memento_select", 3, (s, i) => s.Add(Jar(((string[])["A5", "C6", "D6"])[i]))) { Length = 0.5, Level = -2, Room = 0.15 },

        new("Play_memento_reward", 1, (s, _) =>
        {
            s.Add(Jar("C6"));
            s.Add(Pop(300), 0.16, 0.8);
            s.Play(MusicBox, "F5 A5 C6 F6", at: 0.24, step: 0.1, force: 0.5);
            // The bell falls together with the fourth music box note, 0.24 plus three steps of
            // 0.1.
            s.Play(Bell, "F5", at: 0.54, force: 0.5);
        }) { Room = 0.25 },

        new("Play_ladder_up", 1, (s, _) =>
        {
            s.Play(Wood, "F4 G4 A4 C5 D5 F5", step: 0.09, force: 0.45);
            // Same notes and step as the wood above, so each rung is struck and plucked at once.
            // Change both strings together.
            s.Play(Pizzicato, "F4 G4 A4 C5 D5 F5", step: 0.09, force: 0.5, length: 0.1);
        }) { Level = -1 },
    ];
}
