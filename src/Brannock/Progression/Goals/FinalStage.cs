using Brannock.App;
using Brannock.Story;
using Tivra;

namespace Brannock.Progression;

/// <summary>Who goes on after the last chapter's goals is told that there are no more for now, and later that there are.</summary>
public sealed class FinalStage(IContent content, IPreferences preferences, OwedScenes scenes)
{
    private const string FINAL_STAGE_KEY = "FinalStage";
    private const string LAST_STAGE_WARNING = "last_stage_warning";
    private const string NEW_STAGE_AVAILABLE = "new_stage_available";

    /// <summary>Queues the scene that says so, once. Call it before a goal is claimed.</summary>
    public void Warn(IStage stage)
    {
        if (!content.IsMainGame() || content.nextStageId is not null
            || stage.stageSavedData.GetNumberOfCompletedGoals() != stage.stageData.numberOfGoalsRequired + 1
            || preferences.GetString(FINAL_STAGE_KEY).Length > 0) return;
        Tell(LAST_STAGE_WARNING);
        preferences.SetString(FINAL_STAGE_KEY, content.currentStageId ?? "");
    }

    public void PlayNewStagesPlotPoint()
    {
        if (content.nextStageId is null || content.currentStageId != preferences.GetString(FINAL_STAGE_KEY)) return;
        Tell(NEW_STAGE_AVAILABLE);
        preferences.Delete(FINAL_STAGE_KEY);
    }

    private void Tell(string id)
    {
        if (!scenes.Tell(id)) Log.Error($" Plot point with ID {id} doesn't exist");
    }
}
