using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Input;
using Microsoft.Xna.Framework.Input.Touch;

namespace Brannock.Engine;

/// <summary>Mouse, fingers and keyboard of a real window.</summary>
internal sealed class WindowInput : IInputSource
{
    private const float Notch = 120;

    private readonly GameWindow _window;
    private readonly Cameras _cameras;
    private readonly InputFrame _events = new();
    private readonly int[] _fingers = new int[10];
    private System.Numerics.Vector2 _wheel;
    private bool _isMouseDown, _isEnterTaken, _isFullScreenAsked;

    public WindowInput(GameWindow window, Cameras cameras)
    {
        (_window, _cameras) = (window, cameras);
        QuickClicks.Watch();
        window.KeyDown += (_, e) =>
        {
            if (!TakeKey(e.Key)) _events.Pressed.Add(e.Key);
        };
        window.KeyUp += (_, e) => _isEnterTaken &= e.Key != Keys.Enter;
        window.TextInput += (_, e) =>
        {
            if (!TakeKey(e.Key)) _events.Typed.Add(e.Character);
        };
    }

    /// <summary>Whether Alt and Enter were pressed since the last time. Nobody else hears of that Enter.</summary>
    public bool TakeFullScreenWish()
    {
        var isAsked = _isFullScreenAsked;
        _isFullScreenAsked = false;
        return isAsked;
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

    /// <summary>Enter stays taken until it is let go: it repeats while it is held, perhaps longer than Alt.</summary>
    private bool TakeKey(Keys key)
    {
        if (key != Keys.Enter) return false;
        var keys = Keyboard.GetState();
        if (!_isEnterTaken && (keys.IsKeyDown(Keys.LeftAlt) || keys.IsKeyDown(Keys.RightAlt))) _isEnterTaken = _isFullScreenAsked = true;
        return _isEnterTaken;
    }

    /// <summary>The first free number, kept until the finger is lifted.</summary>
    private int FingerOf(int touch, bool down)
    {
        var finger = Array.IndexOf(_fingers, touch);
        if (finger < 0 && down) finger = Array.IndexOf(_fingers, 0);
        if (finger >= 0) _fingers[finger] = down ? touch : 0;
        return finger;
    }

    /// <summary>The window itself may name another height in full screen.</summary>
    private System.Numerics.Vector2 ToScreen(float x, float y) => new(x, _cameras.Screen.Y - y);
}
