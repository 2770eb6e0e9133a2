/*
 * Story step that opens the reward screen for the current stage's jar and stays unfinished until
 * that screen has been hidden.
 */
using Brannock.App;
using Brannock.Story;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Progression;

/// <summary>Presents the jar of the present stage. The scene goes on when it is collected; a replay leaves it out.</summary>
public sealed class CorvaneMementoRewardPlotPointAction : StoryStep
{
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private IContent m_content = null!;

    public override string name => "Memento Reward";

    protected override bool TryStart(PPController story)
    {
        // A missing current stage, another kind of stage data and an empty resource name fail the
        // same pattern, so the method returns false before a screen opens.
        if (story.IsReplay || m_content.currentStage?.stageData is not CorvaneStageData { mementoResorce.Length: > 0 } stage) return false;
        // Finish travels as the hide callback; returning true merely says that the step has begun.
        m_screenManager.GetScreen<MementosRewardScreen>().Show(new(stage, afterExplosionAction: null), onAfterHideCallback: Finish);
        return true;
    }
}

public sealed class CorvaneMementoRewardPlotPointActionData(string id = "") : BasePlotPointActionData(id)
{
    public override IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener? engineEventListener) =>
        Create<CorvaneMementoRewardPlotPointAction>(controller, engineEventListener);
}
