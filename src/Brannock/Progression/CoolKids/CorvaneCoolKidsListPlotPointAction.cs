using Brannock.Story;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Progression;

/// <summary>Opens the Board for a look, without climb or rewards. The scene goes on at once; a replay leaves it out.</summary>
public sealed class CorvaneCoolKidsListPlotPointAction : StoryStep
{
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private CoolKidsScreenController.Factory m_factory = null!;

    public override string name => "Cool Kids List";

    protected override bool TryStart(PPController story)
    {
        if (!story.IsReplay) m_screenManager.GetScreen<CoolKidsScreen>().Show(m_factory.Create(false, false, true));
        return false;
    }
}

public sealed class CorvaneCoolKidsListPlotPointActionData(string id = "") : BasePlotPointActionData(id)
{
    public override IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener? engineEventListener) =>
        Create<CorvaneCoolKidsListPlotPointAction>(controller, engineEventListener);
}
