/*
 * Keeps integers, floats and texts boxed in one dictionary, so a key holds one value of one type.
 * A getter gives its fallback for a missing key and also for a value of another type: after
 * SetInt("a", 1), GetFloat("a") returns 0.
 */
using Brannock.Engine;
using Brannock.Files;

namespace Brannock.Tests;

/// <summary>A device's preferences without a file.</summary>
internal sealed class MemoryPreferences : IPreferences
{
    private readonly Dictionary<string, object> _values = [];

    public bool Has(string key) => _values.ContainsKey(key);

    public int GetInt(string key, int fallback = 0) => _values.GetValueOrDefault(key) as int? ?? fallback;

    public float GetFloat(string key, float fallback = 0) => _values.GetValueOrDefault(key) as float? ?? fallback;

    public string GetString(string key, string fallback = "") => _values.GetValueOrDefault(key) as string ?? fallback;

    public void SetInt(string key, int value) => _values[key] = value;

    public void SetFloat(string key, float value) => _values[key] = value;

    public void SetString(string key, string value) => _values[key] = value;

    public void Delete(string key) => _values.Remove(key);

    public void DeleteAll(params ReadOnlySpan<string> except)
    {
        // The keys are copied first, so that the loop does not walk the dictionary it removes
        // from.
        foreach (var key in _values.Keys.Except(except.ToArray()).ToArray()) Delete(key);
    }

    public bool Save(Patience patience = Patience.None) => true;
}
