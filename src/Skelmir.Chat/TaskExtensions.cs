namespace Skelmir.Chat;

/// <summary>Reports the end of a task through exactly one of two callbacks, on the main thread.</summary>
public static class TaskExtensions
{
    public static void On(this Task task, ActionQueue queue, Action onSuccess, Action<Exception> onFailed)
    {
        ArgumentNullException.ThrowIfNull(task);
        ArgumentNullException.ThrowIfNull(onSuccess);
        ArgumentNullException.ThrowIfNull(onFailed);
        _ = ReportAsync(task, queue, onSuccess, onFailed);
    }

    public static void On<T>(this Task<T> task, ActionQueue queue, Action<T> onSuccess, Action<Exception> onFailed)
    {
        ArgumentNullException.ThrowIfNull(task);
        ArgumentNullException.ThrowIfNull(onSuccess);
        // The task has ended by then, so asking for its result does not block
        task.On(queue, () => onSuccess(task.GetAwaiter().GetResult()), onFailed);
    }

    private static async Task ReportAsync(Task task, ActionQueue queue, Action onSuccess, Action<Exception> onFailed)
    {
        try
        {
            await task.ConfigureAwait(false);
            queue.EnqueueAction(onSuccess);
        }
        catch (Exception failure)
        {
            queue.EnqueueAction(() => onFailed(failure));
        }
    }
}
