namespace Brannock.Server.Records;

public sealed record DebuggerRecord
{
    /// <summary>-1 keeps the debug panel of release builds shut; any other value lets it open.</summary>
    public double TimeToLive { get; init; } = -1;
}
