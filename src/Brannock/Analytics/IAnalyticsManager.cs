using Brannock.App;

namespace Brannock.Analytics;

/// <summary>The one entry for analytics events. The type argument, not the object, selects the services.</summary>
public interface IAnalyticsManager
{
    /// <summary>The content and group that the events are about.</summary>
    ContentIdentity Identity { get; }

    void SendStartSession(params Parameter[] parameters);
    void SendEndSession(params Parameter[] parameters);
    void SendEvent<T>(string name, params Parameter[] parameters) where T : BaseEvent;
    void SendEvent<T>(T analyticsEvent) where T : BaseEvent;
    void SetUserId(string uniqueIdentifier);
}

/// <summary>Nobody listens yet.</summary>
public sealed class SilentAnalyticsManager(ContentIdentity identity) : IAnalyticsManager
{
    public ContentIdentity Identity => identity;

    public void SendStartSession(params Parameter[] parameters) { }
    public void SendEndSession(params Parameter[] parameters) { }
    public void SendEvent<T>(string name, params Parameter[] parameters) where T : BaseEvent { }
    public void SendEvent<T>(T analyticsEvent) where T : BaseEvent => analyticsEvent.ResetParameters();
    public void SetUserId(string uniqueIdentifier) { }
}
