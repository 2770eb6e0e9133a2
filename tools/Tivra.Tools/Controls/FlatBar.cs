namespace Tivra.Tools;

/// <summary>A slider with square ends, whose fill follows when the bar is resized.</summary>
public sealed class FlatBar : Slider
{
    public override void Refresh() => Fill!.Rect!.AnchorMax = new(Share, 1);
}
