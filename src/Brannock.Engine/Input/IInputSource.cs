using Microsoft.Xna.Framework.Input;

namespace Brannock.Engine;

/// <summary>A touch, or the mouse as touch 0, as it stands in this frame: pixels of the window, y up.</summary>
/// <param name="Presses">How often it went down since it was last up: in a long frame the mouse can do so several times.</param>
public readonly record struct PointerState(int Id, Vector2 Position, bool Down, int Presses = 1);

/// <summary>What the player's devices say in one frame.</summary>
public sealed class InputFrame
{
    public List<PointerState> Pointers { get; } = [];
    /// <summary>Notches of the wheel, up and right are positive.</summary>
    public Vector2 Wheel { get; set; }
    /// <summary>Keys that went down, repeats of a held key included.</summary>
    public List<Keys> Pressed { get; } = [];
    public List<char> Typed { get; } = [];

    public void Clear()
    {
        Pointers.Clear();
        Pressed.Clear();
        Typed.Clear();
        Wheel = default;
    }
}

public interface IInputSource
{
    /// <summary>Adds what happened since the last frame to an empty one.</summary>
    void Read(InputFrame frame);
}
