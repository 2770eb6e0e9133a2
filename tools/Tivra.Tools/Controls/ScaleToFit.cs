namespace Tivra.Tools;

/// <summary>Scales its node so that all of it shows inside its parent.</summary>
public sealed class ScaleToFit : Arranged
{
    protected override bool Arrange()
    {
        var shares = Node.Parent!.Rect!.Size / Node.Rect!.Size;
        var scale = new Vector2(MathF.Min(shares.X, shares.Y));
        if (Node.Scale == scale) return false;
        Node.Scale = scale;
        return true;
    }
}
