/*
 * Translates between the raw texts of the store and typed values. A call without a converter looks
 * one up by type and passes it to the overload that does the work; if none is registered, the
 * general converter, JSON at first, takes over. Reading falls back to the caller's default when
 * the key is missing or its text does not convert. Both directions go straight to the store, so
 * only the converters are state of this object.
 */
using System.Globalization;
using Newtonsoft.Json;

namespace Brannock.App;

/// <summary>
/// The one reader of the remote settings. It keeps nothing: what the store activates counts from the next call on.
/// </summary>
public sealed class SettingsManager : ISettingsReader, ISettingsWriter
{
    private readonly ISettingsDataStorage m_dataStorage;
    /// <summary>
    /// Keyed by the exact type: int? does not find the converter for int and goes to the general
    /// one.
    /// </summary>
    private readonly Dictionary<Type, Delegate> m_readConverters = [];
    private readonly Dictionary<Type, Delegate> m_writeConverters = [];
    private Func<string, Type, object?> m_readConverter = JsonConvert.DeserializeObject;
    private Func<object?, Type, string> m_writeConverter = static (value, type) => JsonConvert.SerializeObject(value, type, null);

    public SettingsManager(ISettingsDataStorage dataStorage)
    {
        ArgumentNullException.ThrowIfNull(dataStorage);
        m_dataStorage = dataStorage;
        SetDefaultReaderConverter(static text => int.Parse(text, CultureInfo.CurrentCulture));
        SetDefaultReaderConverter(static text => float.Parse(text, CultureInfo.InvariantCulture));
        SetDefaultReaderConverter(bool.Parse);
        SetDefaultReaderConverter(static text => double.Parse(text, CultureInfo.InvariantCulture));
        // Text passes through unchanged; the JSON fallback would demand quotes around it.
        SetDefaultReaderConverter(static text => text);
        SetDefaultWriterConverter<int>(static value => value.ToString(CultureInfo.CurrentCulture));
        SetDefaultWriterConverter<float>(static value => value.ToString(CultureInfo.InvariantCulture));
        SetDefaultWriterConverter<bool>(static value => value.ToString());
        SetDefaultWriterConverter<double>(static value => value.ToString(CultureInfo.InvariantCulture));
        SetDefaultWriterConverter<string>(static value => value);
    }

    public bool Has(string key) => m_dataStorage.Has(key);

    public void SetDefaultReaderConverter(Func<string, Type, object?> converter)
    {
        // A null is logged and the previous converter stays, so the field is never null when Get
        // uses it.
        if (converter is null) Log.Error("[SettingsManager].[SetDefaultReaderConverter] Arg [converter] can not be null.");
        else m_readConverter = converter;
    }

    /// <summary>
    /// Replaces an earlier converter for the same type, including those set in the constructor.
    /// </summary>
    public void SetDefaultReaderConverter<T>(Func<string, T> converter) => m_readConverters[typeof(T)] = converter;

    public void SetDefaultWriterConverter(Func<object?, Type, string> converter)
    {
        if (converter is null) Log.Error("[SettingsManager].[SetDefaultWriterConverter] [converter] was null.");
        else m_writeConverter = converter;
    }

    public void SetDefaultWriterConverter<T>(Func<T, string> converter) => m_writeConverters[typeof(T)] = converter;

    public T Get<T>(string key, T defaultValue) => Get(key, defaultValue, GetReaderConverter<T>());

    /// <summary>
    /// Null when nothing is registered. The cast holds because the setter stores a Func&lt;string,
    /// T&gt; under typeof(T).
    /// </summary>
    public Func<string, T>? GetReaderConverter<T>() => (Func<string, T>?)m_readConverters.GetValueOrDefault(typeof(T));

    /// <summary>A text that is no value of the type counts as missing.</summary>
    public T Get<T>(string key, T defaultValue, Func<string, T>? converter)
    {
        if (string.IsNullOrEmpty(key))
        {
            Log.Error("[SettingsManager].[Get] Arg [key] can not be null.");
            return defaultValue;
        }
        // A missing key is an ordinary case and is not logged, unlike a text that fails to
        // convert.
        if (!Has(key)) return defaultValue;
        var raw = m_dataStorage.GetRawData(key);
        try
        {
            return converter is not null ? converter(raw) : (T)m_readConverter(raw, typeof(T))!;
        }
        catch (Exception e) when (e is FormatException or OverflowException or JsonException)
        {
            // For an int, "abc" ends here by FormatException and "99999999999" by
            // OverflowException; for a bool, "1" does too, as bool.Parse takes only True and
            // False. Other exceptions from a converter reach the caller.
            Log.Error($"The setting \"{key}\" is no {typeof(T).Name}", e);
            return defaultValue;
        }
    }

    public void Set<T>(string key, T value) => Set(key, value, GetWriterConverter<T>());

    public Func<T, string>? GetWriterConverter<T>() => (Func<T, string>?)m_writeConverters.GetValueOrDefault(typeof(T));

    public void Set<T>(string key, T value, Func<T, string>? converter)
    {
        // An empty key is logged and nothing is written. Otherwise the text replaces what the
        // store held under that key.
        if (string.IsNullOrEmpty(key)) Log.Error("[SettingsManager].[Set] Arg [key] can not be null.");
        else m_dataStorage.SetRawData(key, converter is not null ? converter(value) : m_writeConverter(value, typeof(T)));
    }
}
