/*
 * Holds back the engine's callbacks behind one flag: each override calls the framework's base
 * method only after OnGameInitialized was called.
 */
using Tivra;

namespace Brannock.App;

/// <summary>Until a content runs, the framework hears nothing of frames, pauses and the end of the program.</summary>
public sealed class CorvaneEngineEventListener : EngineEventListener
{
    /// <summary>
    /// Goes from false to true once; nothing here sets it back, so a later change of content does
    /// not close the gate again.
    /// </summary>
    public bool IsGameInitialized { get; private set; }

    public void OnGameInitialized() => IsGameInitialized = true;

    public override void Update(float deltaTime, float unscaledDeltaTime)
    {
        if (IsGameInitialized) base.Update(deltaTime, unscaledDeltaTime);
    }

    public override void LateUpdate(float deltaTime, float unscaledDeltaTime)
    {
        if (IsGameInitialized) base.LateUpdate(deltaTime, unscaledDeltaTime);
    }

    public override void FixedUpdate(float fixedDeltaTime)
    {
        if (IsGameInitialized) base.FixedUpdate(fixedDeltaTime);
    }

    /// <summary>
    /// A pause that comes too early is dropped, not kept and delivered later.
    /// </summary>
    public override void ApplicationPause(bool pauseStatus)
    {
        if (IsGameInitialized) base.ApplicationPause(pauseStatus);
    }

    public override void ApplicationQuit()
    {
        if (IsGameInitialized) base.ApplicationQuit();
    }
}
