namespace Tivra.Tools.Common;

/// <summary>Runs the sample game with the stories of the project folder, as they are when the page opens.</summary>
public sealed class StoryPage : SamplePage
{
    [Inject] private readonly StoryFolder _folder = null!;
    private PlotPointController m_player = null!;
    private Label m_folderText = null!;

    protected override CanvasMain CreateMain()
    {
        var project = _folder.Read();
        m_folderText.Text = string.Join('\n', project.faults.Select(fault => $"Not read: {fault}"));
        PlotPointDatabase[] databases = [.. project.All<IPlotPointSequenceCollectionData>().Select(one => CreateDatabase(project, one))];
        return new PlotPointMain(new PlotPointContext(m_bridge.listener, _options.Data, _time), m_canvasUI, panels, m_player, databases);
    }

    /// <summary>Sequences that are in no collection come with every stage, for the story tool to play.</summary>
    private static PlotPointDatabase CreateDatabase(StoryProject project, IPlotPointSequenceCollectionData collection)
    {
        var collections = project.All<IPlotPointSequenceCollectionData>();
        var sequences = project.All<IPlotPointSequenceData>()
            .Where(sequence => collection.Contains(sequence) || !collections.Any(other => other.Contains(sequence)));
        return new(new(collection, collection.id))
        {
            sequences = Assets(sequences),
            activationConditions = Assets(project.All<IPlotPointActivationConditionData>()),
            frames = Assets(project.All<IPlotPointFrameData>()),
            actions = Assets(project.All<IPlotPointActionData>()),
        };
    }

    private static PlotPointDataAsset<T>[] Assets<T>(IEnumerable<T> records) where T : class, IPlotPointData =>
        [.. records.Select(record => new PlotPointDataAsset<T>(record, record.id))];
}
