/*
 * Forwards scaled and real frame times to one listener, and pause changes only while enabled.
 * SamplePage passes that listener to the context and reports the quit to it itself.
 */
namespace Tivra.Tools;

/// <summary>Hands the engine's frames and pauses on to the framework.</summary>
public sealed class FrameBridge : Component
{
    public EngineEventListener listener { get; } = new();

    protected override void OnEnable() => Loop.Use<ProgramState>().PauseChanged += listener.ApplicationPause;
    protected override void OnDisable() => Loop.Use<ProgramState>().PauseChanged -= listener.ApplicationPause;
    protected override void Update() => listener.Update(Time.Delta, Time.RealDelta);
    protected override void LateUpdate() => listener.LateUpdate(Time.Delta, Time.RealDelta);
}
