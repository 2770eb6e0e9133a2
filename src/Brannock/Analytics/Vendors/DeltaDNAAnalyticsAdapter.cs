/*
 * Passes the manager's events to DeltaDNA and reports where an install came from. Overloads with a
 * named value, or with none, end in the one that takes a list, which hands it to the service
 * unchanged. Attribution text goes through Attribution.Report instead, which parses it and calls
 * back with the data, so that the parameters can be built and recorded here.
 */
using Quillmark.Core;

namespace Brannock.Analytics;

/// <summary>DeltaDNA takes every value as it is.</summary>
public sealed class DeltaDNAAnalyticsAdapter(
    IDeltaDNAService service, AnalyticsContext context, IReadOnlyDictionary<string, string> configuration, string uniqueIdentifier)
    : IAnalyticsAdapter
{
    public const string PF_KEY_USER_ID = "DDSDK_USER_ID";

    /// <summary>
    /// TextAt follows each path from the root, one key per level: "kvAttrAdID" reads click, then
    /// meta, then adid. A missing level or a value that is no text gives null, and AddStringParam
    /// then leaves the parameter out.
    /// </summary>
    private static readonly (string Name, string[] Path)[] s_attributionTexts =
    [
        ("kvAttrClickID", ["click", "id"]),
        ("kvAttrAdID", ["click", "meta", "adid"]),
        ("kvAttrCreativeID", ["creative_id"]),
        ("kvAttrNetwork", ["network"]),
        ("kvAttrNetworkID", ["network_id"]),
        ("kvAttrNetworkKey", ["network_key"]),
        ("kvAttrDeviceID", ["install", "meta", "device_id"]),
        ("kvAttrSiteID", ["site_id"]),
    ];

    public void Initialize() => service.Start(configuration, uniqueIdentifier, context.Device.ClientVersion);

    public void SendEvent(string name) => SendEvent(name, []);

    /// <summary>The service has no form for a value without a name.</summary>
    public void SendEvent(string name, string parameterValue) { }

    public void SendEvent(string name, string parameterName, string parameterValue) =>
        SendEvent(name, [new(parameterName, parameterValue)]);

    public void SendEvent(string name, List<Parameter> parameters) => service.RecordEvent(name, parameters, runAction: true);

    /// <summary>Leaves the writing to the preferences' worker, so that the frame doesn't wait for the disk.</summary>
    public void SetUserID(string? userID)
    {
        // An empty id is ignored, so one stored earlier stays in place.
        if (!string.IsNullOrEmpty(userID)) context.Preferences.SetString(PF_KEY_USER_ID, userID);
    }

    public void OnAttributionHandler(string value) => Attribution.Report(value, attribution =>
    {
        List<Parameter> parameters = [];
        // An unattributed install reports nothing but its channel, "unattributed".
        if (attribution.IsAttributed)
        {
            foreach (var (name, path) in s_attributionTexts) parameters.AddStringParam(name, attribution.Data.TextAt(path));
            parameters.Add(new("kvAttrTimestamp", context.EventTime));
        }
        parameters.Add(new("acquisitionChannel", attribution.Channel));
        service.RecordEvent(Attribution.EVENT_NAME, parameters, runAction: false);
    });
}
