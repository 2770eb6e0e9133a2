/*
 * Sends events to Firebase with their values converted to kinds that it knows, and passes on the
 * user's id. Events with parameters, attribution included, go through the overload that takes a
 * list, where CreateFirebaseParameter treats each value.
 */
namespace Brannock.Analytics;

/// <summary>Firebase knows texts, 64-bit integers and doubles.</summary>
public sealed class FirebaseAnalyticsAdapter(IFirebaseService service, string uniqueIdentifier) : IAnalyticsAdapter
{
    private const string INVALID_VALUE = "Invalid value";

    public void Initialize() => SetUserID(uniqueIdentifier);

    public void SendEvent(string name) => service.LogEvent(name, []);

    public void SendEvent(string name, string parameterValue) => SendEvent(name, "value", parameterValue);

    public void SendEvent(string name, string parameterName, string parameterValue) =>
        SendEvent(name, [new(parameterName, parameterValue)]);

    /// <summary>
    /// ConvertAll fills a new list and leaves the given one as it was.
    /// </summary>
    public void SendEvent(string name, List<Parameter> parameters) =>
        service.LogEvent(name, parameters.ConvertAll(CreateFirebaseParameter));

    public void SetUserID(string? userID)
    {
        if (!string.IsNullOrEmpty(userID)) service.SetUserId(userID);
    }

    public void OnAttributionHandler(string value) =>
        Attribution.Report(value, attribution => SendEvent(Attribution.EVENT_NAME, "channel", attribution.Channel));

    /// <summary>
    /// Widens numbers and turns true into 1 and false into 0. Anything else, null included, keeps
    /// its name but carries the text "Invalid value".
    /// </summary>
    private static Parameter CreateFirebaseParameter(Parameter parameter) => parameter.Value switch
    {
        string or double or long => parameter,
        float single => new(parameter.Name, (double)single),
        int whole => new(parameter.Name, (long)whole),
        bool flag => new(parameter.Name, flag ? 1L : 0L),
        _ => new(parameter.Name, INVALID_VALUE),
    };
}
