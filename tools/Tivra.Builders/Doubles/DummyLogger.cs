namespace Tivra.Tools.Test;

/// <summary>A failure that the framework only reports ends the test here.</summary>
public class DummyLogger : NullLogger
{
    public override void LogException(Exception exception) => throw exception;
}

/// <summary>Keeps what was reported.</summary>
public class RecordingLogger : NullLogger
{
    public List<string> warnings { get; } = [];
    public List<Exception> exceptions { get; } = [];

    public override void LogWarning(object message) => warnings.Add(message.ToString() ?? "");
    public override void LogException(Exception exception) => exceptions.Add(exception);
}
