namespace Brannock.Engine;

/// <summary>Knows whether the tree changed since the drawing order was last worked out.</summary>
public sealed class Drawables
{
    public int Version { get; private set; }

    public void Invalidate() => Version++;
}
