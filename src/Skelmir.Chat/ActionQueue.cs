using System.Collections.Concurrent;

namespace Skelmir.Chat;

/// <summary>Brings actions from any thread to the main thread. The host pumps it once a frame.</summary>
public sealed class ActionQueue(IHubLog log)
{
    private readonly ConcurrentQueue<Action> m_actions = new();

    public void EnqueueAction(Action action) => m_actions.Enqueue(action);

    /// <summary>Starts the work on the main thread, and ends as its task does.</summary>
    public Task Run(Func<Task> work)
    {
        var started = new TaskCompletionSource<Task>(TaskCreationOptions.RunContinuationsAsynchronously);
        EnqueueAction(() =>
        {
            try
            {
                started.SetResult(work());
            }
            catch (Exception failure)
            {
                started.SetException(failure);
                throw;
            }
        });
        return started.Task.Unwrap();
    }

    /// <summary>Runs the actions in order until none is left. One that throws is logged and stops no other.</summary>
    public void Pump()
    {
        while (m_actions.TryDequeue(out var action))
        {
            try
            {
                action();
            }
            catch (Exception failure)
            {
                log.Info(failure.ToString());
            }
        }
    }
}
