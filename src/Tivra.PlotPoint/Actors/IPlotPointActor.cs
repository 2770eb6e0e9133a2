/*
 * Data and actor work as a pair: CreateActor makes an actor under a parent, while Set hands new
 * data to one that exists already. ShouldReuse is asked before that Set, to learn whether a
 * released actor suits the data.
 */
namespace Tivra.PlotPoint;

/// <summary>Says what a frame shows, and where.</summary>
public interface IPlotPointActorData
{
    IPlotPointActor CreateActor(Node parent);
    IPlotPointActorData Clone();
}

/// <summary>Shows it.</summary>
public interface IPlotPointActor
{
    IPlotPointActorData? data { get; }
    void Set(IPlotPointActorData data);
    void Clear();
}

public interface IReuseablePlotPointActor
{
    bool ShouldReuse(IPlotPointActorData data);
}

/// <summary>From the back to the front.</summary>
public enum PlotPointLayer
{
    Background = 0,
    Midground = 1,
    Foreground = 2,
    Overlay = 3,
}

public enum PlotPointFontStyle
{
    Normal = 0,
    Bold = 1,
    Italic = 2,
    BoldAndItalic = 3,
}

/// <summary>
/// The order carries meaning: the base actor reads value % 3 as the column and value / 3 as the
/// row.
/// </summary>
public enum PlotPointTextAnchor
{
    UpperLeft, UpperCenter, UpperRight,
    MiddleLeft, MiddleCenter, MiddleRight,
    LowerLeft, LowerCenter, LowerRight,
}
