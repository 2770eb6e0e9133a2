namespace Brannock.Engine;

/// <summary>
/// The world's camera and the interface's. The interface is 1080 units wide at least and 1920 high at least, so a wide
/// window shows more at the sides and a narrow one more above and below; the world keeps the same height in its units.
/// </summary>
public sealed class Cameras : ILoopPart
{
    public const float DesignWidth = 1080, DesignHeight = 1920;
    /// <summary>Interface units to a world unit.</summary>
    public const float WorldUnit = 76.8f;

    public Camera World { get; private set; } = null!;
    public Camera Interface { get; private set; } = null!;
    /// <summary>Pixels of the window.</summary>
    public Vector2 Screen => Interface.Screen;

    public event Action? Resized;

    public void Join(Loop loop)
    {
        World = Make(loop, "World camera", isInterface: false);
        Interface = Make(loop, "Interface camera", isInterface: true);
        Interface.HalfHeight = DesignHeight / 2;
    }

    public Camera For(SortingLayer layer) => layer.IsWorld() ? World : Interface;

    /// <summary>The middle of a node in pixels of the window.</summary>
    public Vector2 ScreenPoint(Node node) => For(node.Layer()).WorldToScreen(node.Rect?.World.Center ?? node.WorldPosition);

    public void Resize(Vector2 screen)
    {
        if (screen.X < 1 || screen.Y < 1) return;
        World.Screen = Interface.Screen = screen;
        var half = MathF.Max(DesignHeight, DesignWidth / Interface.Aspect) / 2;
        World.HalfHeight *= half / Interface.HalfHeight;
        Interface.HalfHeight = half;
        Resized?.Invoke();
    }

    private static Camera Make(Loop loop, string name, bool isInterface)
    {
        var node = new Node(name);
        loop.Scenes.Keep(node);
        var camera = node.Add<Camera>();
        camera.IsInterface = isInterface;
        return camera;
    }
}
