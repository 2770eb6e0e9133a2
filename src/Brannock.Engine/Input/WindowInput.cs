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
    private System.Numerics.Vector2 _wheel;

    public WindowInput(GameWindow window)
    {
        _window = window;
        window.KeyDown += (_, e) => _events.Pressed.Add(e.Key);
        window.TextInput += (_, e) => _events.Typed.Add(e.Character);
    }

    public void Read(InputFrame frame)
    {
        var mouse = Mouse.GetState(_window);
        frame.Pointers.Add(new(0, ToScreen(mouse.X, mouse.Y), mouse.LeftButton == ButtonState.Pressed));
        var finger = 1;
        foreach (var touch in TouchPanel.GetState())
            frame.Pointers.Add(new(finger++, ToScreen(touch.Position.X, touch.Position.Y), touch.State is TouchLocationState.Pressed or TouchLocationState.Moved));
        var wheel = new System.Numerics.Vector2(mouse.HorizontalScrollWheelValue, mouse.ScrollWheelValue);
        frame.Wheel = (wheel - _wheel) / Notch;
        _wheel = wheel;
        frame.Pressed.AddRange(_events.Pressed);
        frame.Typed.AddRange(_events.Typed);
        _events.Clear();
    }

    private System.Numerics.Vector2 ToScreen(float x, float y) => new(x, _window.ClientBounds.Height - y);
}
