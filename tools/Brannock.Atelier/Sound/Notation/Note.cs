namespace Brannock.Atelier.Sound.Notation;

/// <summary>A written note. Times are in steps of the tune, counted from its start.</summary>
/// <param name="Late">Seconds by which it comes later than written, as the strings of a strum do.</param>
/// <param name="Slurred">It slides in from the note before.</param>
public readonly record struct Note(double At, double Length, double Pitch, double Force, double Late = 0, bool Slurred = false);
