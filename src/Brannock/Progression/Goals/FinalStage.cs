using Brannock.Story;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Progression;

/// <summary>Who goes on after the last chapter's goals is told that there are no more for now, and later that there are.</summary>
public sealed class FinalStage(
    IContent content, IPreferences preferences, IPlotPointManager plotPointManager, IPlotPointDataProvider plotPointDataProvider)
{
    private const string FINAL_STAGE_KEY = "FinalStage";
    private const string LAST_STAGE_WARNING = "last_stage_warning";
    private const string NEW_STAGE_AVAILABLE = "new_stage_available";

    /// <summary>Queues the scene that says so, once. Call it before a goal is claimed.</summary>
    public void Warn(IStage stage)
    {
        if (content.nextStageId is not null || stage.stageSavedData.GetNumberOfCompletedGoals() != stage.stageData.numberOfGoalsRequired + 1
            || preferences.GetString(FINAL_STAGE_KEY).Length > 0) return;
        Play(LAST_STAGE_WARNING);
        preferences.SetString(FINAL_STAGE_KEY, content.currentStageId ?? "");
    }

    public void PlayNewStagesPlotPoint()
    {
        if (content.nextStageId is null || content.currentStageId != preferences.GetString(FINAL_STAGE_KEY)) return;
        Play(NEW_STAGE_AVAILABLE);
        preferences.Delete(FINAL_STAGE_KEY);
    }

    private void Play(string id)
    {
        if (!plotPointManager.TryQueueSequence(plotPointDataProvider, id)) Log.Error($" Plot point with ID {id} doesn't exist");
    }
}
