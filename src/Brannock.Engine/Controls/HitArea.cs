namespace Brannock.Engine;

/// <summary>Takes the pointer in its rectangle and shows nothing.</summary>
public sealed class HitArea : Graphic
{
    public HitArea() => Hit = true;

    protected internal override void Draw(IPainter painter) { }
}
