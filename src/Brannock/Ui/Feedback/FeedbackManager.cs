using Brannock.App;

namespace Brannock.Ui;

/// <summary>
/// Shows celebrations one at a time, in the order in which they came. Each action must lead to one call of
/// <see cref="FinishedFeedback"/>, now or later; one that throws gives way to the next.
/// </summary>
public sealed class FeedbackManager(ISettingsReader settingsReader, IPreferences preferences)
{
    private readonly Queue<Action> m_feedbacksQueue = [];

    public bool IsPlaying { get; set; }

    public void DoFeedback(Action? feedback)
    {
        if (feedback is null) Log.Error("[FeedbackManager].[DoFeedback] Arg feedback cannot be null.");
        else m_feedbacksQueue.Enqueue(feedback);
        Execute();
    }

    public void FinishedFeedback()
    {
        IsPlaying = false;
        Execute();
    }

    /// <summary>How fast all celebrations play.</summary>
    public float GetSpeedMultiplier() =>
        preferences.GetOverrideFeedbackSpeed()
            ? preferences.GetFeedbackSpeed()
            : settingsReader.Get(PlayerPrefsUtility.FEEDBACK_SPEED_KEY, 1f);

    private void Execute()
    {
        while (!IsPlaying && m_feedbacksQueue.TryDequeue(out var feedback))
        {
            IsPlaying = true;
            try
            {
                feedback();
                return;
            }
            catch (Exception e)
            {
                Log.Error($"[FeedbackManager][Execute] Unknown Exception executing next action :{Environment.NewLine}{e}");
                IsPlaying = false;
            }
        }
    }
}
