/*
 * Sets up the three top views and turns reward events into dialogs. Initialize connects the shell,
 * initialises the views and then adds its own listeners; from there on, events drive both. Claimed
 * goals, unit targets and event rewards share ShowRewards, as their events all carry reward
 * results. An ascension calls the dialog directly, because its button also has to move the content
 * to the next stage.
 */
using static Tivra.Tools.Common.CanvasGenericDialog;

namespace Tivra.Tools.Common;

/// <summary>The shell: it owns the three top views, and opens a dialog for every reward.</summary>
public class CanvasUI : CanvasView
{
    protected CanvasAscendView m_ascendView = null!;
    protected CanvasContentView m_contentView = null!;
    protected CanvasStageView m_stageView = null!;
    protected Node? m_eventsPanel;
    protected CanvasGenericDialog m_genericDialog = null!;

    /// <summary>Comes before the content initialises: its events are what fills the views.</summary>
    public virtual void Initialize(IDependencyContainer dependencyContainer, Main main, string mainContentId)
    {
        Connect(dependencyContainer);
        m_contentView.Initialize(dependencyContainer);
        m_stageView.Initialize(dependencyContainer, main, mainContentId);
        m_ascendView.Initialize(dependencyContainer);
        Listen<ContentInitializedEvent>(OnContentInitialized);
        Listen<IncrementGeneratorUnitPlayerEvent>(OnIncrementGeneratorUnit);
        Listen<ClaimGoalPlayerEvent>(OnClaimGoal);
        Listen<AscensionCompletePlayerEvent>(OnAscend);
        Listen<ClaimEventRewardsPlayerEvent>(OnClaimEventRewards);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        // The shell passes the cleanup on to the top views, which in turn clean up the rows they
        // hold. The dialog is cleared separately.
        CleanupAll([m_ascendView, m_contentView, m_stageView]);
        m_genericDialog.Clear();
    }

    protected virtual void OnContentInitialized(ContentInitializedEvent gameEvent)
    {
        // Ascension belongs to the main content, so its view is hidden inside an event.
        m_ascendView.Node.SetActive(gameEvent.content is not IEventContent);
        // The panel depends on whether any events are set up, not on which content is running.
        m_eventsPanel?.SetActive(Resolve<IEventContentService>().GetAllEventSettings().Length > 0);
    }

    protected virtual void OnIncrementGeneratorUnit(IncrementGeneratorUnitPlayerEvent gameEvent)
    {
        // Most purchases may pass no target, so a dialog needs a higher index than before. Going
        // from 2 to 2 shows nothing; going from 2 to 4 opens one dialog that names target 4, with
        // the rewards of the whole purchase.
        if (gameEvent.finalUnitTargetIndex <= gameEvent.startingUnitTargetIndex) return;
        var headline = $"Hit Target {gameEvent.finalUnitTargetIndex} for {gameEvent.generatorEntity.staticDataId}";
        ShowRewards(DialogId.UnitTargetHit, "Unit Target Hit", headline, gameEvent);
    }

    protected virtual void OnClaimGoal(ClaimGoalPlayerEvent gameEvent) =>
        ShowRewards(DialogId.GoalClaimed, "Goal Claimed", $"Goal: {gameEvent.goal.staticDataId}", gameEvent);

    /// <summary>The next stage begins when the dialog closes.</summary>
    protected virtual void OnAscend(AscensionCompletePlayerEvent gameEvent)
    {
        var body = $"Ascension score: {Amounts.Plain(gameEvent.ascensionScore)} \n Rewards:\n{Amounts.Lines(gameEvent.rewardResults)}";
        // AdvanceStage is handed over as a callback and not called here, so the old stage's rows
        // stay in view behind the dialog until it closes.
        m_genericDialog.Show(DialogId.Ascension, "Ascension Achieved", body, "Next Stage", gameEvent.content.AdvanceStage);
    }

    protected virtual void OnClaimEventRewards(ClaimEventRewardsPlayerEvent gameEvent)
    {
        var headline = $"Claimed Rewards for Event: {gameEvent.eventSettings.eventSettingsData.eventContentId}";
        ShowRewards(DialogId.EventRewardsClaimed, "Event Rewards Claimed", headline, gameEvent);
    }

    /// <summary>
    /// Takes the common base type of the reward events, so a new kind of reward needs only an id, a
    /// title and a headline. The null stands where an ascension passes its follow-up action.
    /// </summary>
    private void ShowRewards(DialogId id, string title, string headline, GrantRewardPlayerEvent granted) =>
        m_genericDialog.Show(id, title, $"{headline}\n\nRewards:\n{Amounts.Lines(granted.rewardResults)}", "Okay", null);
}
