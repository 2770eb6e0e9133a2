namespace Brannock.Analytics;

/// <summary>The one entry for analytics events. The type argument, not the object, selects the services.</summary>
public interface IAnalyticsManager
{
    /// <summary>What the builders add to an event by themselves.</summary>
    AnalyticsContext Context { get; }

    void SendStartSession(params Parameter[] parameters);
    void SendEndSession(params Parameter[] parameters);
    void SendEvent<T>(string name, string parameterName, string parameterValue) where T : BaseEvent;
    void SendEvent<T>(string name, params Parameter[]? parameters) where T : BaseEvent;
    /// <summary>Resets the event's parameters afterwards, also when it was dropped.</summary>
    void SendEvent<T>(T analyticsEvent) where T : BaseEvent;
    void SetUserId(string uniqueIdentifier);
}
