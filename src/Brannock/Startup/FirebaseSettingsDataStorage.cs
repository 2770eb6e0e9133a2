/*
 * Fetches a flat list of texts by key, keeps a copy in a file and serves the values from memory.
 * Initialize must run to its end before values are read: it loads the kept copy if memory is
 * empty, asks the host, and replaces the values once an answer passes TryActivate. Failures to
 * fetch, parse, read or write the copy are logged and leave the values as they are. The first run
 * also reports predictions to analytics.
 */
using System.Collections;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Brannock.Files;
using Newtonsoft.Json;

namespace Brannock.Startup;

/// <summary>
/// The settings that the content host publishes. Without a readable answer those from before stay, also those of an earlier start.
/// </summary>
/// <param name="keptFile">Outlives a reset of the game: the settings are no progress.</param>
public sealed class FirebaseSettingsDataStorage(
    Request requests, Lazy<IAnalyticsManager> analyticsManager, string address, string keptFile) : ISettingsDataStorage
{
    private const string FIREBASE_PREDICTIONS_PREFIX = "firep_";
    private const int TRIES_WITHOUT_EARLIER_ONES = 3;

    private Dictionary<string, string> m_values = [];
    private bool m_isInitialized;

    public IEnumerator Initialize()
    {
        if (m_values.Count == 0) m_values = ReadKept();
        var hasAnswer = false;
        // With earlier values one request is enough, as there is something to fall back on. With
        // none, up to three are made, one after another without a pause, ending at the first
        // usable answer.
        for (var tries = m_values.Count > 0 ? 1 : TRIES_WITHOUT_EARLIER_ONES; tries > 0 && !hasAnswer; tries--)
        {
            using var request = requests.Ask(HttpMethod.Get, new Uri(address));
            request.Send();
            yield return request;
            hasAnswer = TryActivate(request);
        }
        // Happens once for this object, even if a later Initialize brings other values, and also
        // when only kept values are there.
        if (!m_isInitialized) ReportPredictions();
        m_isInitialized = true;
    }

    /// <summary>
    /// A key whose value is null counts as absent. GetRawData throws for an unknown key, so ask
    /// here first.
    /// </summary>
    public bool Has(string key) => m_values.GetValueOrDefault(key) is not null;

    public string GetRawData(string key) => m_values[key];

    public void SetRawData(string key, string data) => throw new NotImplementedException();

    private bool TryActivate(AltHttpRequest request)
    {
        if (request.DataAsText is not { } text)
        {
            Log.Error($"The remote settings could not be fetched: {request.FailMessage}");
            return false;
        }
        // An error page can be a list of texts too, but only the host's own files have a tag
        if (request.GetHeader("ETag") is null)
        {
            Log.Error("The remote settings are not the host's");
            return false;
        }
        // Checked before anything is replaced, so an unreadable answer touches neither memory nor
        // file.
        if (Parse(text) is not { } values) return false;
        // Compares pairs regardless of their order: a=1, b=2 equals b=2, a=1, and the file is not
        // written again. Must come before the assignment below, which would make the two the same.
        if (!values.ToHashSet().SetEquals(m_values)) Keep(text);
        m_values = values;
        return true;
    }

    private static Dictionary<string, string>? Parse(string text)
    {
        try
        {
            // Empty text or a bare "null" yields null without an exception. Throwing here sends
            // both through the same log and null result as broken JSON.
            return JsonConvert.DeserializeObject<Dictionary<string, string>>(text) ?? throw new JsonException("There are none");
        }
        catch (JsonException e)
        {
            Log.Error("The remote settings are unreadable", e);
            return null;
        }
    }

    private Dictionary<string, string> ReadKept()
    {
        try
        {
            // A missing file and an unreadable one both end as an empty list, which gives
            // Initialize its three tries.
            return SafeFile.ReadText(keptFile) is { } text ? Parse(text) ?? [] : [];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{keptFile} could not be read", e);
            return [];
        }
    }

    /// <summary>
    /// A failed write costs only the copy for the next start, as the caller activates the values
    /// anyway.
    /// </summary>
    private void Keep(string text)
    {
        try
        {
            SafeFile.Write(keptFile, text);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The remote settings could not be kept in {keptFile}", e);
        }
    }

    private void ReportPredictions()
    {
        // Sent along with each prediction; the default stands in when the settings name no group.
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
