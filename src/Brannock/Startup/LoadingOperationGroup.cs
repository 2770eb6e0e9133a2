/*
 * Runs the startup steps as one coroutine: Begin starts each step's Load, waits until it is done,
 * has broken down or has timed out, and goes on only after success. LoadOperationGroupWorker runs
 * Begin and polls IsDone, and LoadingManager then reads IsSuccess and CurrentLoadingOperation.
 * m_current ties this together: after a failure it stays on the failed step, so the fail texts and
 * the callback come from that step. StartTimer and Watch share a deadline, whose length is kept in
 * the preferences between tries.
 */
using System.Collections;
using Brannock.Analytics;
using Brannock.App;

namespace Brannock.Startup;

/// <summary>Runs steps one after another, watches that each moves, and stops at the first failure.</summary>
public class LoadingOperationGroup(
    LoadingArguments loadingArguments,
    ILoadingOperation[] loadingOperations,
    IBenchmarkManager benchmarkManager,
    IAnalyticsManager analyticsManager,
    IPreferences preferences) : ILoadingOperationGroup
{
    public const string TIMEOUT_VALUE = "timeout_value";
    public const float DEFAULT_TIMEOUT_VALUE = 30;
    public const float TIMEOUT_INCREMENT_VALUE = 10;
    public const float MAX_TIMEOUT_VALUE = 60;
    public const float MIN_PROGRESS_VALUE = 0.005f;

    private int m_current;
    private bool m_timeout;
    private float m_timeoutValue;
    private float m_initialProgress;
    private double m_timeoutEnd = double.PositiveInfinity;

    public IReadOnlyList<ILoadingOperation> LoadingOperations => loadingOperations;
    /// <summary>
    /// Null once the loop has run past the last step, so after a finished run it tells that no step
    /// failed; an empty group gives null from the start.
    /// </summary>
    public ILoadingOperation? CurrentLoadingOperation => m_current < loadingOperations.Length ? loadingOperations[m_current] : null;
    public bool IsDone { get; private set; }
    public bool IsSuccess { get; private set; }
    public string FailMessage { get; private set; } = "";
    public string DisplayMessage => CurrentLoadingOperation?.DisplayMessage ?? "";
    public Action? FailCallback => CurrentLoadingOperation?.FailCallback;
    public string FailTitle => CurrentLoadingOperation?.FailTitle ?? "";
    public string FailDescription => CurrentLoadingOperation?.FailDescription ?? "";

    /// <summary>A step has the bar for itself while something is really on its way; else the bar would fall back for a moment.</summary>
    public float Progress => CurrentLoadingOperation is { HasOwnBar: true, Progress: > 0 and < 1 } current
        ? current.Progress
        : loadingOperations.Length == 0 ? 1 : loadingOperations.Sum(o => o.Progress) / loadingOperations.Length;

    public IEnumerator Begin()
    {
        for (m_current = 0; m_current < loadingOperations.Length; m_current++)
        {
            yield return null;
            var operation = loadingOperations[m_current];
            var scene = Loop.Current.Scenes.CurrentName;
            var name = operation.GetType().Name;
            var key = $"{scene}:{name}";
            benchmarkManager.StartNew(key);
            StartTimer();
            analyticsManager.SendWexmoorActionEvent(null, $"{name}Start", "");
            analyticsManager.SendLoadingOperationCompletedEvent(scene, m_current, key, 0, "Start");

            var loading = Coroutiner.DoCoroutine(operation.Load(loadingArguments));
            // A step that broke down never ends by itself, and not each has a time-out
            while (!operation.IsDone && !m_timeout && !loading.HasFailed)
            {
                yield return null;
                // A step that ended during this frame is not judged any more, so it can't time out
                // after its success.
                if (!operation.IsDone) Watch();
            }

            // A step without a time-out leaves StartTimer early, so it would inherit this step's
            // deadline if that stayed.
            m_timeoutEnd = double.PositiveInfinity;
            benchmarkManager.Stop(key);
            var elapsed = benchmarkManager.ElapsedTime(key);
            Log.Info($"[Benchmark]: ({key} Took {elapsed} ms");
            // A step whose coroutine broke down without reporting success ends up here too.
            if (m_timeout || !operation.IsSuccess)
            {
                FailMessage = operation.FailMessage;
                IsDone = true;
                yield break;
            }
            analyticsManager.SendWexmoorActionEvent(null, $"{name}End", operation.AnalyticsSourceParam);
            analyticsManager.SendLoadingOperationCompletedEvent(scene, m_current, key, elapsed / 1000f, "Complete");
        }
        IsSuccess = true;
        IsDone = true;
        ResetTimeoutValue();
    }

    private void ResetTimeoutValue() => preferences.SetFloat(TIMEOUT_VALUE, DEFAULT_TIMEOUT_VALUE);

    private void StartTimer()
    {
        m_timeout = false;
        if (CurrentLoadingOperation is { HasTimeout: false }) return;
        // The group's progress counts unless the step has its own bar. Among 10 steps, one that
        // goes from 0 to 0.04 moves the average by only 0.004, which Watch takes as standing
        // still.
        m_initialProgress = Progress;
        m_timeoutValue = preferences.GetFloat(TIMEOUT_VALUE, DEFAULT_TIMEOUT_VALUE);
        m_timeoutEnd = Loop.Current.Time.RealNow + m_timeoutValue;
    }

    /// <summary>A step that moved gets a new period; one that stands still ends the group, and its next try may take longer.</summary>
    private void Watch()
    {
        if (Loop.Current.Time.RealNow < m_timeoutEnd) return;
        if (MathF.Abs(m_initialProgress - Progress) > MIN_PROGRESS_VALUE)
        {
            StartTimer();
            return;
        }
        m_timeout = true;
        // Repeated time-outs stretch the period from 30 to 40, 50 and 60 seconds; 70 would pass
        // the limit, so it stays at 60. A group that succeeds sets it back to 30.
        if (m_timeoutValue + TIMEOUT_INCREMENT_VALUE <= MAX_TIMEOUT_VALUE)
            preferences.SetFloat(TIMEOUT_VALUE, m_timeoutValue + TIMEOUT_INCREMENT_VALUE);
    }
}
