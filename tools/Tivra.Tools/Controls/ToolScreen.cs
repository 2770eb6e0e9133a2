namespace Tivra.Tools;

/// <summary>Fills the window, scaled so that it is at least 1280 x 720 of its own units.</summary>
public sealed class ToolScreen : Arranged
{
    public const int Width = 1280, Height = 720;

    /// <summary>At once, so that no list below is arranged in a rectangle without a size.</summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        Arrange();
    }

    protected override bool Arrange()
    {
        var window = Loop.Use<Cameras>().Interface.Sight.Size;
        var scale = MathF.Min(window.X / Width, window.Y / Height);
        if (Node.Scale.X == scale && Node.Rect!.SizeDelta == window / scale) return false;
        Node.Scale = new(scale);
        Node.Rect!.At(new(0.5f), Vector2.Zero, window / scale);
        return true;
    }
}
