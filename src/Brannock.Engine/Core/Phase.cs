namespace Brannock.Engine;

/// <summary>
/// The order of a frame. Between them run, in the loop itself: Update and due routines before Tweens, LateUpdate before
/// Layout, end-of-frame routines, destruction and scene changes after Draw. New components get Start before Ticks, and
/// those made meanwhile before Update and LateUpdate.
/// </summary>
public enum Phase { Input, Ticks, Tweens, Clips, Layout, Draw }
