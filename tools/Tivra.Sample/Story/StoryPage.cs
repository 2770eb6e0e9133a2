/*
 * Supplies SamplePage's Start with a main that plays the folder's stories. CreateMain reads the
 * folder once, lists the faults in a label, and builds one database for each collection.
 */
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

    private static PlotPointDatabase CreateDatabase(StoryProject project, IPlotPointSequenceCollectionData collection)
    {
        var database = new PlotPointDatabase(new());
        // Fill also adds sequences that belong to no collection, so with two collections such a
        // sequence is in both databases.
        project.Fill(database, collection);
        return database;
    }
}
