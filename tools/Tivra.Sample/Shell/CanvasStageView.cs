/*
 * Rebuilds the rows of a stage each time one is initialised. The content event comes first and
 * stores _content, because the later steps ask whether it is an event: the main content offers the
 * timed events, while an event shows its milestones and the way back. SetStage then fills each
 * group in turn, reusing existing rows where it can. When an ascension completes, the rows are
 * cleaned up so that they stop following the old stage, and the next stage fills them again.
 */
namespace Tivra.Tools.Common;

/// <summary>Shows the current stage: its goals and generators, the timed events, and inside one its milestones and the way back.</summary>
public class CanvasStageView : CanvasView
{
    private IContent _content = null!;
    private IStage _stage = null!;
    private Main _main = null!;
    private string _mainContentId = "";
    private CanvasGoalView[] _goalViews = [];
    private CanvasGeneratorView[] _generatorViews = [];
    private CanvasEventView[] _eventViews = [];
    private CanvasMilestoneView[] _milestoneViews = [];
    private CanvasReturnToMainContentView? _returnToMainContentView;
    private Label m_stageId = null!;
    protected Node? m_milestonesPanel;

    public virtual void Initialize(IDependencyContainer dependencyContainer, Main main, string mainContentId)
    {
        Connect(dependencyContainer);
        (_main, _mainContentId) = (main, mainContentId);
        Listen<ContentInitializedEvent>(initialized => _content = initialized.content);
        Listen<StageInitializedEvent>(initialized => SetStage(initialized.stage));
        Listen<AscensionCompletePlayerEvent>(_ => CleanupRows());
    }

    public override void Cleanup()
    {
        // The rows and the return view hold subscriptions of their own, which the cleanup of this
        // view's base does not reach, so they are cleaned up one by one.
        CleanupRows();
        _returnToMainContentView?.Cleanup();
        base.Cleanup();
    }

    protected virtual void SetStage(IStage stage)
    {
        _stage = stage;
        m_stageId.Text = $"Stage ID: {stage.stageData.id}";
        PopulateGoalViews();
        PopulateGeneratorViews();
        PopulateEventViews();
        PopulateBackToMainContentView();
        PopulateMilestoneViews();
    }

    protected virtual void PopulateGoalViews()
    {
        if (_stage.activeGoals.Length == 0) return;
        _goalViews = CreateViews<CanvasGoalView>(_stage.activeGoals.Length);
        // Rows are matched to slots by index and not to goals, since each row asks the stage for
        // whatever goal its slot holds, even none.
        for (var slot = 0; slot < _goalViews.Length; slot++) _goalViews[slot].Initialize(slot, _stage, _dependencyContainer);
    }

    protected virtual void PopulateGeneratorViews()
    {
        IGeneratorEntity[] generators = [.. _stage.generatorEntities.OfType<IGeneratorEntity>()];
        if (generators.Length == 0) return;
        _generatorViews = Populate(
            generators, (CanvasGeneratorView view, IGeneratorEntity generator) => view.Initialize(generator, _dependencyContainer));
    }

    protected virtual void PopulateEventViews()
    {
        var service = Resolve<IEventContentService>();
        // Inside an event the list is empty, and Populate then hides the event rows left over from
        // the main content.
        var offered = _content is IEventContent ? [] : service.GetAllEventSettings();
        _eventViews = Populate(offered, (CanvasEventView view, IEventSettings settings) =>
            view.Initialize(settings, _main, _eventManager, service, Resolve<ITimerService>()));
    }

    protected virtual void PopulateBackToMainContentView()
    {
        // Inactive nodes must be included: the next line hides this view outside events, and a
        // search of active nodes alone would then miss it.
        _returnToMainContentView = Node.GetInChildren<CanvasReturnToMainContentView>(withInactive: true);
        _returnToMainContentView?.Node.SetActive(_content is IEventContent);
        if (_content is not IEventContent) return;
        // The id of the event content is also the key to its settings, which supply the time span
        // for the bar.
        var settings = Resolve<IEventContentService>().GetEventSettings(_content.staticDataId)!;
        _returnToMainContentView?.Initialize(_main, _mainContentId, settings, Resolve<ITimerService>());
    }

    protected virtual void PopulateMilestoneViews()
    {
        // The panel is optional; without it no milestone rows are made, even inside an event.
        if (m_milestonesPanel is null) return;
        m_milestonesPanel.SetActive(_content is IEventContent);
        // Outside an event this gives an empty list, so rows from an earlier event are hidden.
        var milestones = (_content as IEventContent)?.milestones ?? [];
        _milestoneViews = Populate(milestones, (CanvasMilestoneView view, IMilestone item) => view.Initialize(item, _eventManager));
    }

    /// <summary>The rows stay visible until the next stage refills them.</summary>
    private void CleanupRows() => CleanupAll([.. _goalViews, .. _generatorViews, .. _eventViews, .. _milestoneViews]);
}
