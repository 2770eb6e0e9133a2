namespace Brannock.Engine;

/// <summary>One pointer and a keyboard that do what a test or a script says.</summary>
public sealed class ScriptedInput : IInputSource
{
    private PointerState _pointer = new(0, new(-1, -1), false);

    /// <summary>Keys, characters and wheel of the next frame.</summary>
    public InputFrame Next { get; } = new();

    public void Move(Vector2 screen, bool down) => _pointer = new(0, screen, down);

    public void Read(InputFrame frame)
    {
        frame.Pointers.Add(_pointer);
        frame.Pressed.AddRange(Next.Pressed);
        frame.Typed.AddRange(Next.Typed);
        frame.Wheel = Next.Wheel;
        Next.Clear();
    }
}
