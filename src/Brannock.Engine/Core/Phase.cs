namespace Brannock.Engine;

/// <summary>
/// The order of a frame. Between them run, in the loop itself: Start of new components before Ticks, Update and due
/// routines before Tweens, LateUpdate before Layout, end-of-frame routines, destruction and scene changes after Draw.
/// </summary>
public enum Phase { Input, Ticks, Tweens, Clips, Layout, Draw }
