using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Debug;

public sealed partial class DebugOptions
{
    /// <summary>Counted from 1.</summary>
    [Option(STAGE)]
    public int StageIndex { get; set; } = 1;

    private IContent Content => Get<IContent>();
    private IGoal[] ValidGoals => [.. Content.currentStage?.activeGoals.OfType<IGoal>() ?? []];

    [Option(STAGE, Needs = typeof(IContent))]
    public void SetStage()
    {
        Log.Info($"[DebugOptions.SetStage] Goingo to {StageIdOf(StageIndex)}");
        if (!CheckStage(StageIndex, nameof(SetStage))) return;
        MoveToStage(StageIndex);
        StartStage();
    }

    [Option(STAGE, Needs = typeof(IContent))]
    public void CompleteFirstGoal() => CompleteGoal(0, "No goals found");

    [Option(STAGE, Needs = typeof(IContent))]
    public void CompleteSecondGoal() => CompleteGoal(1, "Second goal not found");

    [Option(STAGE, Needs = typeof(IContent))]
    public void CompleteThirdGoal() => CompleteGoal(2, "Third goal not found");

    /// <summary>Completes and claims goals of random slots until the stage has as many as it requires.</summary>
    [Option(STAGE, Needs = typeof(IContent))]
    public void CompleteAllGoals()
    {
        if (Content.currentStage is not { } stage) return;
        if (stage.generatorEntities.FirstOrDefault() is { } first && !first.IsBought()) first.Buy();
        for (var left = stage.stageData.numberOfGoalsRequired - stage.stageSavedData.GetNumberOfCompletedGoals(); left > 0; left--)
        {
            if (ValidGoals is not { Length: > 0 } goals)
            {
                Log.Error($"[DebugOptions].[CompleteAllGoals] {(stage.activeGoals.Length == 0 ? "No goals." : "No valid goal.")}");
                break;
            }
            var goal = goals[Random.Shared.Next(goals.Length)];
            SetProgressToTarget(goal);
            stage.ClaimGoal(goal);
        }
        SkipTutorial();
    }

    [Option(STAGE, Needs = typeof(IContent))]
    public void CompleteMilestone() => TryCompleteMilestone();

    [Option(STAGE, Needs = typeof(IContent))]
    public void CompleteAllMilestones()
    {
        while (TryCompleteMilestone()) { }
    }

    private static string StageIdOf(int number) => $"stage_{number:000}";

    /// <summary>An event has the main game's stages among its definitions too, and could not start in one.</summary>
    private bool CheckStage(int number, string operation)
    {
        var stageId = StageIdOf(number);
        var exists = Content.IsMainGame() && Get<IStaticDataManager>().HasData<IStageData>(stageId);
        if (!exists) Log.Error($"[DebugOptions.{operation}] Stage with ID {stageId} doesn't exist");
        return exists;
    }

    /// <summary>Saves the stage for the next start, with the cards of the stages that it jumps over.</summary>
    private void MoveToStage(int number)
    {
        foreach (var card in Currencies.GetAllCurrencies<IUpgradeableCurrency>(card => !card.available && card.ComesBeforeStage(number)))
            card.unlockableSavedData.SetAvailability(true);
        Content.contentSavedData.currentStageId = StageIdOf(number);
        Get<ISerializer>().SerializeDirty();
    }

    private void StartStage()
    {
        if (Get<IAssetBundleManager>().GetMissingAssetBundleNames().Length > 0) Get<IRunningContent>().Reload();
        else Get<LoadingScreen>().ShowScreenAndLoadScene(LoadingScreenStates.Initial, SceneNames.TIVRA_INIT);
        HidePanel();
    }

    private void CompleteGoal(int place, string failure)
    {
        if (ValidGoals.ElementAtOrDefault(place) is not { } goal)
        {
            Log.Error(failure);
            return;
        }
        SetProgressToTarget(goal);
        HidePanel();
    }

    private void SetProgressToTarget(IGoal goal)
    {
        var events = Get<IEventManager>();
        var progress = events.Get<SetGoalProgressPlayerEvent>();
        progress.Initialize(goal, goal.targetProgression);
        events.Dispatch(progress, goal);
    }

    /// <summary>Gives what the open milestone lacks. False when none is left, or when that has not moved the event on.</summary>
    private bool TryCompleteMilestone()
    {
        if (Content is not IEventContent content)
        {
            Log.Error("[DebugOptions.CompleteMilestone] No event is being played");
            return false;
        }
        var index = content.eventContentSavedData.milestoneIndex;
        if (content.milestones.ElementAtOrDefault(index) is not { } milestone) return false;
        // Rounded up, since the sum of a large difference and the progress can fall short of the target
        var missing = Math.BitIncrement(milestone.targetProgression) - milestone.milestoneSavedData.progress;
        Currencies.AddCurrencyAmount(milestone.milestoneData.currencyId, Math.Max(0, missing));
        return content.eventContentSavedData.milestoneIndex > index;
    }
}
