using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Input;
using Microsoft.Xna.Framework.Input.Touch;

namespace Brannock.Engine;

/// <summary>Mouse, fingers and keyboard of a real window.</summary>
internal sealed class WindowInput : IInputSource
{
    private const float Notch = 120;

    private readonly GameWindow _window;
    private readonly InputFrame _events = new();
    private readonly int[] _fingers = new int[10];
    private System.Numerics.Vector2 _wheel;
    private bool _isMouseDown;

    public WindowInput(GameWindow window)
    {
        _window = window;
        QuickClicks.Watch();
        window.KeyDown += (_, e) => _events.Pressed.Add(e.Key);
        window.TextInput += (_, e) => _events.Typed.Add(e.Character);
    }

    public void Read(InputFrame frame)
    {
        var mouse = Mouse.GetState(_window);
        var touches = TouchPanel.GetState();
        // Each press and each release has a frame of its own and counts where it was made: the mouse may have moved on
        if (!QuickClicks.TryTake(!_isMouseDown, out var change))
            change = new(mouse.LeftButton == ButtonState.Pressed, mouse.X, mouse.Y, Presses: 1);
        _isMouseDown = change.Down;
        // Fingers move the mouse too, so it counts only without them
        if (touches.Count == 0) frame.Pointers.Add(new(0, ToScreen(change.X, change.Y), _isMouseDown, change.Presses));
        foreach (var touch in touches)
        {
            var down = touch.State is TouchLocationState.Pressed or TouchLocationState.Moved;
            if (FingerOf(touch.Id, down) is >= 0 and var finger) frame.Pointers.Add(new(finger, ToScreen(touch.Position.X, touch.Position.Y), down));
        }
        var wheel = new System.Numerics.Vector2(mouse.HorizontalScrollWheelValue, mouse.ScrollWheelValue);
        frame.Wheel = (wheel - _wheel) / Notch;
        _wheel = wheel;
        frame.Pressed.AddRange(_events.Pressed);
        frame.Typed.AddRange(_events.Typed);
        _events.Clear();
    }

    /// <summary>The first free number, kept until the finger is lifted.</summary>
    private int FingerOf(int touch, bool down)
    {
        var finger = Array.IndexOf(_fingers, touch);
        if (finger < 0 && down) finger = Array.IndexOf(_fingers, 0);
        if (finger >= 0) _fingers[finger] = down ? touch : 0;
        return finger;
    }

    private System.Numerics.Vector2 ToScreen(float x, float y) => new(x, _window.ClientBounds.Height - y);
}
