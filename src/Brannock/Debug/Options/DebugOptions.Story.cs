using Brannock.Story;
using Tivra.PlotPoint;

namespace Brannock.Debug;

public sealed partial class DebugOptions
{
    private const string PLOT_POINT_ID_KEY = "plot_point_id_key";

    [Option(PLOT_POINT)]
    public bool IsPlotPointDebugMode => Get<PlotPointDebugMode>().IsPlotPointDebugMode;

    [Option(PLOT_POINT, Needs = typeof(IPlotPointDataProvider), Choices = nameof(PlotPointIds))]
    public string PlotPointId
    {
        get => preferences.GetString(PLOT_POINT_ID_KEY, PlotPointIds.FirstOrDefault(""));
        set => preferences.SetString(PLOT_POINT_ID_KEY, ToId(value));
    }

    /// <summary>Stories also show the costumes and expressions that are not approved.</summary>
    [Option(PLOT_POINT)]
    public bool ApprovedArt
    {
        get => preferences.Has(StoryPreferences.SHOWS_ALL_ART_KEY);
        set
        {
            SetPresence(StoryPreferences.SHOWS_ALL_ART_KEY, value);
            OnPropertyChanged();
        }
    }

    [Option(PLOT_POINT)]
    public bool Skip
    {
        get => preferences.Has(StoryPreferences.SKIP_KEY);
        set
        {
            SetPresence(StoryPreferences.SKIP_KEY, value);
            OnPropertyChanged();
        }
    }

    private string[] PlotPointIds => [.. (Find<IPlotPointDataProvider>() as CorvanePlotPointDataProvider)?.SequenceIds ?? []];

    /// <summary>Plays the scene without its boss fight and its ascension, and does not remember it as told.</summary>
    [Option(PLOT_POINT, Needs = typeof(IPlotPointManager))]
    public void Play()
    {
        var manager = Get<IPlotPointManager>();
        if (Get<IPlotPointDataProvider>().FindSequence(PlotPointId) is not { } sequence)
        {
            Log.Error($"[DebugOptions.PlayPlotPoint] Plot point with ID {PlotPointId} doesn't exist");
            return;
        }
        // The other scene's end would end the debug mode, and this one would be played for real
        if (manager.hasQueuedSequences || Get<IPlotPointController>().isPlaying)
        {
            Log.Warning("[DebugOptions.PlayPlotPoint] Another plot point has to end first");
            return;
        }
        Get<PlotPointDebugMode>().SetPlotPointDebugMode(true);
        manager.QueueSequence(sequence);
        HidePanel();
    }
}
