namespace Brannock.Server;

/// <summary>The server's time is its own: players trust it, not their device.</summary>
public sealed class ServerClock(TimeProvider time)
{
    public TimeSpan Offset { get; set; }

    public DateTime UtcNow => time.GetUtcNow().UtcDateTime + Offset;
}
