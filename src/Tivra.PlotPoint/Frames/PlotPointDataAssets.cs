/*
 * Gives sequences, actions and activation conditions an asset type each over the generic
 * PlotPointDataAsset, so that code can tell them apart by type.
 */
namespace Tivra.PlotPoint;

// The kinds under which an editor lists its assets

public interface IPlotPointSequenceDataAsset : IPlotPointDataAsset;

public interface IPlotPointActionDataAsset : IPlotPointDataAsset
{
    /// <summary>
    /// The data property inherited from the generic base fulfils this.
    /// </summary>
    IPlotPointActionData? data { get; }
}

public interface IPlotPointActivationConditionDataAsset : IPlotPointDataAsset;

/// <summary>
/// The id is read during construction, so data must not be null.
/// </summary>
public class PlotPointSequenceDataAsset(IPlotPointSequenceData data)
    : PlotPointDataAsset<IPlotPointSequenceData>(data, data.id), IPlotPointSequenceDataAsset;

public class PlotPointActionDataAsset(IPlotPointActionData data)
    : PlotPointDataAsset<IPlotPointActionData>(data, data.id), IPlotPointActionDataAsset;

public class PlotPointActivationConditionDataAsset(IPlotPointActivationConditionData data)
    : PlotPointDataAsset<IPlotPointActivationConditionData>(data, data.id), IPlotPointActivationConditionDataAsset;
