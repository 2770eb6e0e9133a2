namespace Quillmark.Core;

/// <param name="maxRetries">The request makes at most one attempt more than this.</param>
/// <param name="timeoutSeconds">The limit of one attempt.</param>
public readonly record struct QMKWebRequestParams(
    string url, string method, int maxRetries, float secondsBetweenRetries, float timeoutSeconds)
{
    public const float MIN_WAIT_BETWEEN_REQUESTS = 0.5f, MIN_REQUEST_DURATION = 1;

    public float WaitBetweenRequests => Math.Max(MIN_WAIT_BETWEEN_REQUESTS, secondsBetweenRetries);

    /// <summary>The limit of one attempt, in whole seconds.</summary>
    public TimeSpan AttemptTime => TimeSpan.FromSeconds((int)Duration);

    /// <summary>The limit of all attempts with the waits between them, in whole seconds.</summary>
    public TimeSpan TotalTime => TimeSpan.FromSeconds((int)(Duration * (maxRetries + 1) + WaitBetweenRequests * maxRetries));

    private float Duration => Math.Max(MIN_REQUEST_DURATION, timeoutSeconds);
}
