/*
 * Describes a scene as an ordered list of frame ids, where each edit puts a new array in place of
 * the old one.
 */
namespace Tivra.PlotPoint;

public class PlotPointSequenceData(string id, params string[] frameIds) : StaticData(id), IPlotPointSequenceData
{
    [Names<IPlotPointData>, Optional] protected string[] _frameIds = frameIds;

    public PlotPointSequenceData() : this("") { }

    /// <summary>
    /// The copy gets an id and an array of its own.
    /// </summary>
    public PlotPointSequenceData(PlotPointSequenceData source) : this(NewId(), [.. source._frameIds]) { }

    public virtual string[] frameIds => _frameIds;

    public static PlotPointSequenceData Create() => new(NewId());

    public virtual void SetId(string newId) => _id = newId;

    /// <summary>
    /// The index runs from 0 to the length: frames a, b with c added at 1 become a, c, b.
    /// </summary>
    public virtual void AddFrame(string frameId, int index) => _frameIds = [.. _frameIds[..index], frameId, .. _frameIds[index..]];

    public virtual void DeleteFrame(int index) => _frameIds = [.. _frameIds[..index], .. _frameIds[(index + 1)..]];

    public virtual void SetFrames(string[] newFrameIds) => _frameIds = newFrameIds;
}
