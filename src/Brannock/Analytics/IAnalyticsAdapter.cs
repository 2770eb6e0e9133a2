namespace Brannock.Analytics;

/// <summary>Turns the manager's calls into those of one analytics service.</summary>
public interface IAnalyticsAdapter
{
    void Initialize();
    void SendEvent(string name);
    void SendEvent(string name, string parameterValue);
    void SendEvent(string name, string parameterName, string parameterValue);
    /// <param name="parameters">Belongs to the adapter.</param>
    void SendEvent(string name, List<Parameter> parameters);
    void SetUserID(string? userID);
}
