/*
 * Wraps story records as assets and gathers those of one stage. Load hands the records to a data
 * provider, kind by kind, and announces them once at the end.
 */
namespace Tivra.PlotPoint;

/// <summary>A story record with a file of its own, as an editor handles it.</summary>
public interface IPlotPointDataAsset
{
    string id { get; }
    string name { get; }
    IPlotPointData? plotPointData { get; }
}

public class PlotPointDataAsset<T>(T? data = null, string name = "") : IPlotPointDataAsset where T : class, IPlotPointData
{
    protected T? _data = data;

    public virtual T? data => _data;
    public virtual IPlotPointData? plotPointData => _data;
    /// <summary>
    /// Read from the record at each call, whereas the name is a copy taken in the constructor or
    /// SetData. A record given a new id later changes this but not the name.
    /// </summary>
    public virtual string id => _data?.id ?? "";
    public virtual string name { get; protected set; } = name;

    /// <summary>The asset takes the name of what it holds.</summary>
    public virtual void SetData(T newData)
    {
        _data = newData;
        name = newData.id;
    }
}

/// <summary>The whole story of one stage.</summary>
public class PlotPointDatabase(PlotPointDataAsset<IPlotPointSequenceCollectionData> sequenceCollection)
{
    public PlotPointDataAsset<IPlotPointSequenceCollectionData> sequenceCollection { get; } = sequenceCollection;
    public PlotPointDataAsset<IPlotPointSequenceData>?[] sequences { get; set; } = [];
    public PlotPointDataAsset<IPlotPointActivationConditionData>?[] activationConditions { get; set; } = [];
    public PlotPointDataAsset<IPlotPointFrameData>?[] frames { get; set; } = [];
    public PlotPointDataAsset<IPlotPointActionData>?[] actions { get; set; } = [];

    /// <summary>
    /// Needs a collection asset that holds data, as Load does; a null there throws.
    /// </summary>
    public string associatedStageId => sequenceCollection.data!.associatedStageId;

    public void Load(IPlotPointDataProvider dataProvider)
    {
        dataProvider.AddData(sequenceCollection.data!);
        AddAll(dataProvider, sequences);
        AddAll(dataProvider, activationConditions);
        AddAll(dataProvider, frames);
        AddAll(dataProvider, actions);
        // Comes after the last AddData, so whoever reacts to the event finds sequences,
        // conditions, frames and actions together.
        dataProvider.SendDataAddedEvent();
    }

    private static void AddAll<T>(IPlotPointDataProvider dataProvider, PlotPointDataAsset<T>?[] assets) where T : class, IPlotPointData
    {
        // OfType drops nulls, so both an empty slot in the array and an asset without data are
        // passed over.
        foreach (var data in assets.Select(asset => asset?.data).OfType<T>())
        {
            dataProvider.AddData(data);
        }
    }
}
