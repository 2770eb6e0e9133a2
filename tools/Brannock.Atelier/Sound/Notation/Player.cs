using Brannock.Atelier.Sound.Instruments;

namespace Brannock.Atelier.Sound.Notation;

/// <summary>Somebody with an instrument and a place in the lane.</summary>
/// <param name="Level">Loudness against the tune's leading voice, in dB. The studio measures and sets it.</param>
/// <param name="Place">-1 is left, 1 is right.</param>
/// <param name="Room">How much of it comes back from the houses.</param>
public sealed record Player(string Name, Instrument Instrument, double Level, double Place = 0, double Room = 0.2);
