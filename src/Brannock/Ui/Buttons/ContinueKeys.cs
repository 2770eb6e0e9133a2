using Microsoft.Xna.Framework.Input;

namespace Brannock.Ui;

/// <summary>Space and Enter press the button beside it, while nothing lies over that.</summary>
public sealed class ContinueKeys : Component
{
    /// <summary>One of them went down, and nobody is typing.</summary>
    public static bool ArePressed(Loop loop)
    {
        var pointers = loop.Use<Pointers>();
        var isPressed = pointers.Frame.Pressed.Contains(Keys.Space) || pointers.Frame.Pressed.Contains(Keys.Enter);
        return isPressed && !pointers.IsLocked && loop.Use<Focus>().Current is null;
    }

    protected override void Update()
    {
        if (!ArePressed(Loop)) return;
        var hit = Loop.Use<Pointers>().HitTest(Loop.Use<Cameras>().ScreenPoint(Node))?.Node;
        if (hit == Node || hit?.IsBelow(Node) == true) Node.Need<Button>().Click();
    }
}
