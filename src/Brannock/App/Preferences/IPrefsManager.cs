namespace Brannock.App;

/// <summary>Small values that belong to the player's progress: they are saved, and follow the player to another device.</summary>
public interface IPrefsManager
{
    bool Has(string key);
    string? Get(string key);
    /// <param name="forceSerialize">Writes everything that waits to be written, now.</param>
    void Set(string key, string? value, bool forceSerialize = false);
    /// <summary>The default for a missing key, a text that doesn't fit and a type without a text form.</summary>
    T Get<T>(string key, T defaultValue);
    void Set<T>(string key, T value, bool forceSerialize = false);
    /// <summary>The caller reads the text, null included.</summary>
    T Get<T>(string key, Func<string?, T> deserializer);
    void Set<T>(string key, T value, Func<T, string> serializer, bool forceSerialize = false);
    bool Delete(string key);
}

public interface IPrefsSavedData
{
    string? Get(string key);
    void Set(string key, string? value);
    bool Delete(string key);
}
