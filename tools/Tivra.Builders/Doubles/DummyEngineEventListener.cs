/*
 * Stands in for the engine's frame loop: a test calls a Send method, and the matching event runs
 * its handlers before the call returns. Nothing links the events, so a test that needs a full
 * frame sends update and late update itself, in the order it wants.
 */
namespace Tivra.Tools.Test;

/// <summary>A frame bridge whose frames are sent by hand.</summary>
public class DummyEngineEventListener : IEngineEventListener
{
    public const float FRAME_SECONDS = 1 / 60f;

    public event OnApplicationPauseHandler? OnApplicationPaused;
    public event OnUpdateHandler? OnUpdate;
    public event OnLateUpdateHandler? OnLateUpdate;
    public event OnFixedUpdateHandler? OnFixedUpdate;
    public event OnApplicationTerminateHandler? OnApplicationTerminated;

    public void SendApplicationPaused(bool pause) => OnApplicationPaused?.Invoke(pause);
    public void SendApplicationQuit() => OnApplicationTerminated?.Invoke();
    /// <summary>
    /// Passes the same number for both arguments. A longer step can be given, as in SendUpdate(2f),
    /// while the fixed and late updates keep to FRAME_SECONDS.
    /// </summary>
    public void SendUpdate(float seconds = FRAME_SECONDS) => OnUpdate?.Invoke(seconds, seconds);
    public void SendFixedUpdate() => OnFixedUpdate?.Invoke(FRAME_SECONDS);
    public void SendLateUpdate() => OnLateUpdate?.Invoke(FRAME_SECONDS, FRAME_SECONDS);
}
