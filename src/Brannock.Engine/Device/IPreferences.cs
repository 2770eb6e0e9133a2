using Brannock.Files;

namespace Brannock.Engine;

/// <summary>Small values that belong to this device, not to the player's progress. Written to disk by <see cref="Save"/> and before quitting.</summary>
public interface IPreferences
{
    bool Has(string key);
    int GetInt(string key, int fallback = 0);
    float GetFloat(string key, float fallback = 0);
    string GetString(string key, string fallback = "");
    void SetInt(string key, int value);
    void SetFloat(string key, float value);
    void SetString(string key, string value);
    void Delete(string key);
    void DeleteAll(params ReadOnlySpan<string> except);

    /// <summary>False when the disk refuses. It is tried again a second later.</summary>
    bool Save(Patience patience = Patience.None);
}
