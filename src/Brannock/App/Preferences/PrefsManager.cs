/*
 * Offers typed access to the player's key and text pairs, which lie in one PrefsSavedData record
 * loaded by the constructor. The generic methods translate through two tables of types and then
 * use the plain Get and Set. Writing changes the record, and forceSerialize also has the
 * serializer write whatever is dirty at once.
 */
using System.Globalization;
using Tivra;

namespace Brannock.App;

public sealed class PrefsManager : IPrefsManager
{
    private const string SAVED_ID = "__prefs__";
    private static readonly CultureInfo s_stored = CultureInfo.InvariantCulture;

    /// <summary>
    /// Looked up by the exact type, so an enum or a nullable number isn't found. A type needs an
    /// entry in both tables, and the two must agree on the text.
    /// </summary>
    private static readonly Dictionary<Type, Func<object, string>> s_typeSerializers = new()
    {
        [typeof(string)] = static value => (string)value,
        [typeof(bool)] = static value => (bool)value ? "1" : "0",
        [typeof(float)] = Number, [typeof(int)] = Number, [typeof(double)] = Number, [typeof(long)] = Number, [typeof(decimal)] = Number,
    };

    /// <summary>
    /// Any number but 0 reads as true. A text such as "true" is not a number, so Get&lt;T&gt;
    /// returns its default.
    /// </summary>
    private static readonly Dictionary<Type, Func<string, object>> s_typeDeserializers = new()
    {
        [typeof(string)] = static text => text,
        [typeof(bool)] = static text => int.Parse(text, s_stored) != 0,
        [typeof(float)] = static text => float.Parse(text, s_stored),
        [typeof(int)] = static text => int.Parse(text, s_stored),
        [typeof(double)] = static text => double.Parse(text, s_stored),
        [typeof(long)] = static text => long.Parse(text, s_stored),
        [typeof(decimal)] = static text => decimal.Parse(text, s_stored),
    };

    private readonly ISerializer serializer;
    private readonly PrefsSavedData prefsSavedData;

    public PrefsManager(ISerializer serializer, IDependencyContainer container)
    {
        this.serializer = serializer;
        prefsSavedData = new(SAVED_ID, container);
        prefsSavedData.Load();
    }

    /// <summary>
    /// A key stored with null counts as missing.
    /// </summary>
    public bool Has(string key) => Get(key) is not null;

    public string? Get(string key) => prefsSavedData.Get(key);

    public void Set(string key, string? value, bool forceSerialize = false)
    {
        prefsSavedData.Set(key, value);
        if (forceSerialize) serializer.SerializeDirty();
    }

    public T Get<T>(string key, T defaultValue)
    {
        if (Get(key) is not { } text || !s_typeDeserializers.TryGetValue(typeof(T), out var parse)) return defaultValue;
        try
        {
            return (T)parse(text);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            // For example "abc", or "3000000000" read as an int. The stored text stays untouched.
            return defaultValue;
        }
    }

    public void Set<T>(string key, T value, bool forceSerialize = false)
    {
        // For a type without a serializer nothing happens at all, forceSerialize included. The
        // inner call picks the overload that takes a string, not this one again.
        if (s_typeSerializers.TryGetValue(typeof(T), out var write)) Set(key, value is null ? null : write(value), forceSerialize);
    }

    public T Get<T>(string key, Func<string?, T> deserializer) => deserializer(Get(key));

    public void Set<T>(string key, T value, Func<T, string> serializer, bool forceSerialize = false) =>
        Set(key, serializer(value), forceSerialize);

    public bool Delete(string key) => prefsSavedData.Delete(key);

    /// <summary>
    /// Invariant, since the text may be read on a device with another language.
    /// </summary>
    private static string Number(object value) => ((IFormattable)value).ToString(null, s_stored);
}
