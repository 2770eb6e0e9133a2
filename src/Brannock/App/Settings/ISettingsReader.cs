namespace Brannock.App;

/// <summary>Remote settings by key. The default at the call is what counts without one.</summary>
public interface ISettingsReader
{
    bool Has(string key);
    /// <summary>Reads the types that have no converter of their own.</summary>
    void SetDefaultReaderConverter(Func<string, Type, object?> converter);
    void SetDefaultReaderConverter<T>(Func<string, T> converter);
    T Get<T>(string key, T defaultValue, Func<string, T>? converter);
    T Get<T>(string key, T defaultValue);
}
