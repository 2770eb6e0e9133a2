using Brannock.App;
using Newtonsoft.Json;

namespace Brannock.Store;

/// <summary>Keeps small objects among the preferences of the save.</summary>
public static class PrefsJsonExtensions
{
    /// <summary>Null for a missing key and for a text that can't be read.</summary>
    public static T? GetJson<T>(this IPrefsManager prefs, string key) where T : class
    {
        try
        {
            return prefs.Get(key) is { } text ? JsonConvert.DeserializeObject<T>(text) : null;
        }
        catch (JsonException e)
        {
            Log.Warning($"The preference \"{key}\" can't be read: {e.Message}");
            return null;
        }
    }

    public static void SetJson(this IPrefsManager prefs, string key, object value) => prefs.Set(key, JsonConvert.SerializeObject(value));
}
