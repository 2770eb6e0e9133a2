/*
 * Keeps a label with the meter's means and the process's memory near the top of the interface
 * camera's view, following that view each frame.
 */
namespace Brannock.Engine;

/// <summary>Shows the frame meter over everything.</summary>
public sealed class MeterText : Component
{
    private FrameMeter _meter = null!;
    private double _shown;

    public static void Show(Loop loop, FrameMeter meter)
    {
        var node = new Node("Meter") { Rect = new LayoutRect { SizeDelta = new(1000, 40) } };
        node.Add(new Canvas { Layer = SortingLayer.Tutorial, Order = short.MaxValue });
        node.Add(new Label { Style = "title", Size = 28, Align = TextAlign.Left });
        node.Add(new MeterText { _meter = meter });
        loop.Scenes.Keep(node);
    }

    protected internal override void LateUpdate()
    {
        var sight = Loop.Use<Cameras>().Interface.Sight;
        Node.WorldPosition = new(-20, sight.Top - 24);
        // The place follows every frame, but the text is rebuilt only twice a second at most,
        // first after half a second.
        if (Time.RealNow - _shown < 0.5) return;
        _shown = Time.RealNow;
        Get<Label>()!.Text = $"{_meter}, {Environment.WorkingSet / 1_000_000} MB";
    }
}
