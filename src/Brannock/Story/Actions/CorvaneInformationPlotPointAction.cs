using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>Shows a page with a picture over the scene, which goes on when the page has closed.</summary>
public sealed class CorvaneInformationPlotPointAction : StoryStep
{
    /// <summary>Over the story's actors and buttons.</summary>
    private const int PAGE_ORDER = 100;

    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private InformationScreenController.Factory m_factory = null!;

    public override string name => "Information";

    protected override bool TryStart(PPController story)
    {
        if (story.IsReplay) return false;
        var (page, screen) = ((CorvaneInformationPlotPointActionData)data!, m_screenManager.GetScreen<InformationScreen>());
        var controller = m_factory.Create(new InformationScreenData(null, page.title, page.resource, page.description));
        screen.Show(controller, onAfterHideCallback: Finish, sortingLayerName: SortingLayer.PlotPoint.Name());
        screen.UpdateSortingOrder(PAGE_ORDER);
        return true;
    }
}

public sealed class CorvaneInformationPlotPointActionData(string id = "", string picture = "") : BasePlotPointActionData(id)
{
    [Art] private string _resource = picture;

    /// <summary>The picture in <c>Sprites/Tutorial</c>, which also names the page's texts.</summary>
    public string resource => _resource;
    public string title => $"story.page.{_resource}.title";
    public string description => $"story.page.{_resource}.description";

    public override IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener? engineEventListener) =>
        Create<CorvaneInformationPlotPointAction>(controller, engineEventListener);
}
