namespace Brannock.App;

/// <summary>Only stores on this machine can be written.</summary>
public interface ISettingsWriter
{
    void SetDefaultWriterConverter(Func<object?, Type, string> converter);
    void SetDefaultWriterConverter<T>(Func<T, string> converter);
    void Set<T>(string key, T value);
    void Set<T>(string key, T value, Func<T, string>? converter);
}
