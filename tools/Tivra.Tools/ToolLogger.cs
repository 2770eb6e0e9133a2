namespace Tivra.Tools;

/// <summary>Drops nothing of what the framework reports: notes are printed, warnings and errors go to the engine's log.</summary>
public sealed class ToolLogger : NullLogger
{
    public override void Log(object message) => EngineLog.message($"{message}");
    public override void LogWarning(object message) => Brannock.Engine.Log.Warning($"{message}");
    public override void LogError(object message) => Brannock.Engine.Log.Error($"{message}");
    public override void LogException(Exception exception) => LogError(exception);
}
