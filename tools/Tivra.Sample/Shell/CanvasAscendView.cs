/*
 * Shows the claimed goals against the number the stage requires, and lets the player ascend. The
 * content arrives with its initialisation event and must be there before a stage, goal or
 * ascension event triggers the update, which reads the current stage from it.
 */
namespace Tivra.Tools.Common;

/// <summary>Shows how many of the required goals were claimed, and offers the ascension.</summary>
public class CanvasAscendView : CanvasView
{
    private IContent _content = null!;
    private Button m_ascendButton = null!;
    private Slider m_progressSlider = null!;

    protected override void Awake() => m_ascendButton.AddListener(HandleAscendButtonClick);

    public virtual void Initialize(IDependencyContainer dependencyContainer)
    {
        Connect(dependencyContainer);
        Listen<AscensionAvailableEvent>(_ => UpdateProgressSlider());
        Listen<ContentInitializedEvent>(initialized => _content = initialized.content);
        Listen<StageInitializedEvent>(_ => UpdateProgressSlider());
        Listen<ClaimGoalPlayerEvent>(_ => UpdateProgressSlider());
    }

    protected virtual void HandleAscendButtonClick() => _content.BeginAscension();

    protected virtual void UpdateProgressSlider()
    {
        var stage = _content.currentStage!;
        var required = stage.stageData.numberOfGoalsRequired;
        // Extra goals do not overfill the bar: 7 claimed of 5 required gives 5/5 and a value of 1,
        // while 3 of 5 gives 0.6. With none required the bar is full, which also avoids dividing
        // by zero.
        var completed = Math.Min(stage.stageSavedData.GetNumberOfCompletedGoals(), required);
        m_progressSlider.Value = required > 0 ? (float)completed / required : 1;
        m_progressSlider.SetCaption($"{completed}/{required}");
        m_ascendButton.Interactable = stage.CanAscend();
    }
}
