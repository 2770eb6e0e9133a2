namespace Brannock.Analytics;

/// <summary>Facebook takes each name once, and "valueToSum" apart from the others.</summary>
public sealed class FacebookAnalyticsAdapter(IFacebookService service) : IAnalyticsAdapter
{
    public const string VALUE_TO_SUM = "valueToSum";

    public void Initialize() => service.Activate();

    public void SendEvent(string name) => SendEvent(name, []);

    /// <summary>The service has no form for a value without a name.</summary>
    public void SendEvent(string name, string parameterValue) { }

    public void SendEvent(string name, string parameterName, string parameterValue) =>
        SendEvent(name, [new(parameterName, parameterValue)]);

    public void SendEvent(string name, List<Parameter> parameters)
    {
        if (!service.IsInitialized)
        {
            Log.Error("[FacebookAnalyticsAdapter].[SendEvent] FB was not initialized.");
            return;
        }
        var values = new Dictionary<string, object?>(parameters.Count);
        foreach (var parameter in parameters) values[parameter.Name] = parameter.Value;
        values.Remove(VALUE_TO_SUM, out var valueToSum);
        service.LogAppEvent(name, valueToSum as float?, values);
    }

    /// <summary>The service has its own idea of who plays.</summary>
    public void SetUserID(string? userID) { }
}
