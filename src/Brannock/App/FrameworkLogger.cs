using Tivra;

namespace Brannock.App;

/// <summary>Passes the framework's warnings and errors on to the game's log; for development builds.</summary>
public sealed class FrameworkLogger : ExceptionLogger
{
    public override void LogWarning(object message) => Engine.Log.Warning($"[Tivra] {message}");

    public override void LogError(object message) => Engine.Log.Error($"[Tivra] {message}");
}
