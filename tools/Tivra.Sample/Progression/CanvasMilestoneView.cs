/*
 * Shows one milestone as a title, a reward and a bar, filled once from the saved progress and then
 * again on each progress event of that milestone.
 */
namespace Tivra.Tools.Common;

/// <summary>A line with the progress of one milestone.</summary>
public class CanvasMilestoneView : CanvasView
{
    private IMilestone _milestone = null!;
    private Label m_milestoneTitle = null!, m_milestoneReward = null!;
    private Slider m_progressSlider = null!;

    public void Initialize(IMilestone milestone, IEventManager eventManager)
    {
        Connect(eventManager);
        _milestone = milestone;
        Listen<MilestoneProgressEvent>(progress => UpdateMilestone(progress.currentProgression), milestone);
        m_milestoneTitle.Text = Node.Name = milestone.staticDataId;
        m_milestoneReward.Text = $"Reward ID: {milestone.milestoneData.rewardId}";
        UpdateMilestone(milestone.milestoneSavedData.progress);
    }

    private void UpdateMilestone(double currentProgression)
    {
        var target = _milestone.milestoneData.targetAmount;
        // The bar takes its value from the milestone, while the caption uses the progress handed
        // in, capped at the target: 130 towards 100 reads as 100 / 100.
        m_progressSlider.Value = _milestone.normalizedProgress;
        m_progressSlider.SetCaption($"{Amounts.Asked(Math.Min(currentProgression, target))} / {Amounts.Asked(target)}");
    }
}
