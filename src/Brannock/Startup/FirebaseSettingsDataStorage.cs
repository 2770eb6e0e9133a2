using System.Collections;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Newtonsoft.Json;

namespace Brannock.Startup;

/// <summary>The settings that the content host publishes. Without an answer those from before stay.</summary>
public sealed class FirebaseSettingsDataStorage(Request requests, Lazy<IAnalyticsManager> analyticsManager, string address)
    : ISettingsDataStorage
{
    private const string FIREBASE_PREDICTIONS_PREFIX = "firep_";

    private Dictionary<string, string> m_values = [];
    private bool m_isInitialized;

    public IEnumerator Initialize()
    {
        using var request = requests.Get(new Uri(address));
        request.Send();
        yield return request;
        Activate(request);
        if (!m_isInitialized) ReportPredictions();
        m_isInitialized = true;
    }

    public bool Has(string key) => m_values.GetValueOrDefault(key) is not null;

    public string GetRawData(string key) => m_values[key];

    public void SetRawData(string key, string data) => throw new NotImplementedException();

    private void Activate(IRequest request)
    {
        try
        {
            if (request.DataAsText is { } text) m_values = JsonConvert.DeserializeObject<Dictionary<string, string>>(text) ?? [];
            else Log.Error($"The remote settings could not be fetched: {request.FailMessage}");
        }
        catch (JsonException e)
        {
            Log.Error("The remote settings are unreadable", e);
        }
    }

    private void ReportPredictions()
    {
        var variant = m_values.GetValueOrDefault(
            SettingsExtension.FIREBASE_CONTENT_AB_GROUP_KEY, SettingsExtension.FIREBASE_CONTENT_AB_GROUP_DEFAULT_VALUE);
        foreach (var (key, value) in m_values)
        {
            if (!key.StartsWith(FIREBASE_PREDICTIONS_PREFIX, StringComparison.Ordinal)) continue;
            analyticsManager.Value.SendFirebaseIntegrationEvent(key, value, variant);
            analyticsManager.Value.SendWexmoorAbTestEvent(key, value);
        }
    }
}
