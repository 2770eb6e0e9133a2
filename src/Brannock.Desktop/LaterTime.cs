namespace Brannock.Desktop;

/// <summary>A clock that is ahead: shows what a time away brings.</summary>
internal sealed class LaterTime(TimeSpan ahead) : TimeProvider
{
    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + ahead;
}
