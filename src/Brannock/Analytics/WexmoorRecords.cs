namespace Brannock.Analytics;

/// <summary>Records that the events service understands; they travel as the value of a parameter.</summary>
public abstract record WexmoorRecord;

public sealed record SessionBeginEvent : WexmoorRecord;

public sealed record SessionEndEvent : WexmoorRecord;

public sealed record InstallEvent(InstallEvent.InstallType Type, string Source = "", string Subsource = "") : WexmoorRecord
{
    public enum InstallType { New, Reactivate }
}
