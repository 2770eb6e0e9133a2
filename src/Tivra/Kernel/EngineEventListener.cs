namespace Tivra;

/// <summary>Hands the frames of the engine on to the services. Whoever runs the frames calls it.</summary>
public class EngineEventListener : IEngineEventListener
{
    public event OnApplicationPauseHandler? OnApplicationPaused;
    public event OnUpdateHandler? OnUpdate;
    public event OnLateUpdateHandler? OnLateUpdate;
    public event OnFixedUpdateHandler? OnFixedUpdate;
    public event OnApplicationTerminateHandler? OnApplicationTerminated;

    public virtual void Update(float deltaTime, float unscaledDeltaTime) =>
        Guard((OnUpdate, deltaTime, unscaledDeltaTime), static frame => frame.OnUpdate?.Invoke(frame.deltaTime, frame.unscaledDeltaTime));

    public virtual void FixedUpdate(float fixedDeltaTime) =>
        Guard((OnFixedUpdate, fixedDeltaTime), static frame => frame.OnFixedUpdate?.Invoke(frame.fixedDeltaTime));

    public virtual void LateUpdate(float deltaTime, float unscaledDeltaTime) =>
        Guard((OnLateUpdate, deltaTime, unscaledDeltaTime), static frame => frame.OnLateUpdate?.Invoke(frame.deltaTime, frame.unscaledDeltaTime));

    public virtual void ApplicationPause(bool pauseStatus) =>
        Guard((OnApplicationPaused, pauseStatus), static frame => frame.OnApplicationPaused?.Invoke(frame.pauseStatus));

    public virtual void ApplicationQuit() => Guard(OnApplicationTerminated, static handlers => handlers?.Invoke());

    /// <summary>A failure is reported, and the next frame goes on. The state is passed along so that a frame allocates nothing.</summary>
    private static void Guard<T>(T state, Action<T> callback)
    {
        try
        {
            callback(state);
        }
        catch (Exception exception)
        {
            TivraLog.LogException(exception);
        }
    }
}
