using Brannock.Content;
using Tivra.PlotPoint;

namespace Brannock.Story;

public static class StoryExtensions
{
    /// <summary>Whether a scene of the current stage has been told to its end, or skipped.</summary>
    public static bool HasCompleted(this IPlotPointManager manager, string sequenceId) =>
        manager is PPManager own && own.HasCompleted(sequenceId);

    /// <summary>Whether the scene that ends that content's story is switched on.</summary>
    public static bool TellsLastScene(this IContentResourcesManager resources, string contentId) =>
        resources.GetContentResources(contentId)?.ContentResourcesData.lastPlotPointEnabled == true;

    /// <summary>Queues a scene by its name. False when there is none, or when its file is faulty, which is reported.</summary>
    public static bool TryQueueSequence(this IPlotPointManager manager, IPlotPointDataProvider dataProvider, string id)
    {
        if (dataProvider.FindSequence(id) is not { } sequence) return false;
        manager.QueueSequence(sequence);
        return true;
    }

    /// <summary>The scene of that name. Null when there is none, or when its file is faulty, which is reported.</summary>
    public static IPlotPointSequenceData? FindSequence(this IPlotPointDataProvider dataProvider, string id)
    {
        if (dataProvider is not CorvanePlotPointDataProvider files || !files.Has(id)) return null;
        try
        {
            return dataProvider.GetData<IPlotPointSequenceData>(id);
        }
        catch (PlotPointDataNotFoundException fault)
        {
            Log.Error(fault.Message);
            return null;
        }
    }
}
