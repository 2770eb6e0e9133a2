/*
 * Keeps small values in memory and writes them together as one JSON file. A setter that really
 * changes something calls Change, which starts a one-shot timer, and the timer calls Save. Two
 * locks share the work: _lock guards the values and _changed, _writing lets one Save at a time
 * reach the disk. Save takes _writing first and _lock inside it, and nothing holding _lock may
 * call Save, or two threads could block each other.
 */
using Brannock.Files;
using Newtonsoft.Json;

namespace Brannock.Engine;

/// <summary>One small file, read at the start. It is written a moment after a change, on <see cref="Save"/> and before the end.</summary>
public sealed class Preferences : IPreferences, IDisposable
{
    // A text that looks like a date must come back as a text
    private static readonly JsonSerializerSettings s_keepTexts = new() { DateParseHandling = DateParseHandling.None };

    /// <summary>
    /// Counted from the first unsaved change, not the last: changes at 0, 0.5 and 0.9 seconds go
    /// out in one write at 1 second.
    /// </summary>
    private static readonly TimeSpan s_calm = TimeSpan.FromSeconds(1);

    /// <summary>Refusals in a row before it is an error.</summary>
    private const int PATIENCE = 3;

    private readonly string _path;
    /// <summary>
    /// Numbers are held as long or double, the types the JSON reader gives, so a value just set and
    /// one read from disk match the same cases in the getters and compare equal in Set.
    /// </summary>
    private readonly Dictionary<string, object> _values;
    private readonly Timer _timer;
    private readonly Lock _lock = new(), _writing = new();
    private bool _changed;
    private int _refusals;

    /// <exception cref="HeldFileException">Beginning without them would lose them.</exception>
    public Preferences(string path)
    {
        _path = path;
        _values = Read(path);
        _timer = new(_ => Save());
    }

    public bool Has(string key)
    {
        lock (_lock) return _values.ContainsKey(key);
    }

    /// <summary>
    /// A whole number beyond the range of int is clamped, so 3000000000 comes back as 2147483647; a
    /// text or a fraction gives the fallback.
    /// </summary>
    public int GetInt(string key, int fallback = 0) => Get(key) switch
    {
        long value => (int)Math.Clamp(value, int.MinValue, int.MaxValue),
        _ => fallback,
    };

    public float GetFloat(string key, float fallback = 0) => Get(key) switch
    {
        double value => (float)value,
        long value => value,
        _ => fallback,
    };

    public string GetString(string key, string fallback = "") => Get(key) as string ?? fallback;

    public void SetInt(string key, int value) => Set(key, (long)value);

    public void SetFloat(string key, float value) => Set(key, (double)value);

    public void SetString(string key, string value) => Set(key, value);

    public void Delete(string key)
    {
        lock (_lock)
            if (_values.Remove(key)) Change();
    }

    public void DeleteAll(params ReadOnlySpan<string> except)
    {
        lock (_lock)
        {
            // Removing while walking the keys is allowed: Dictionary.Remove does not invalidate
            // its enumerators.
            foreach (var key in _values.Keys)
                if (!except.Contains(key)) _values.Remove(key);
            Change();
        }
    }

    public bool Save(Patience patience = Patience.None)
    {
        // Whoever reads or changes a value meanwhile must not wait for the disk
        lock (_writing)
        {
            string text;
            lock (_lock)
            {
                if (!_changed) return true;
                text = JsonConvert.SerializeObject(_values, Formatting.Indented);
                // Cleared before the write, so that a change made while the disk is busy sets it
                // again and gets a write of its own.
                _changed = false;
            }
            try
            {
                SafeFile.Write(_path, text, patience);
                _refusals = 0;
                return true;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                lock (_lock)
                {
                    // Change starts the timer only when this is false. A Set during the write may
                    // have made it true, and the next try should still come a full second after
                    // the refusal.
                    _changed = false;
                    Change();
                }
                // Equality makes it one error for a row of timed refusals: the first two are
                // silent, the third is logged, later ones are silent until a success resets the
                // count. A caller who gave patience gets the error logged at once.
                if (++_refusals == PATIENCE || patience != Patience.None) Log.Error($"The preferences could not be written to {_path}", e);
                return false;
            }
        }
    }

    public void Dispose()
    {
        // Saved first, since a refused write still sets the timer.
        Save(Patience.Long);
        _timer.Dispose();
    }

    private object? Get(string key)
    {
        lock (_lock) return _values.GetValueOrDefault(key);
    }

    private void Set(string key, object value)
    {
        lock (_lock)
        {
            if (_values.TryGetValue(key, out var old) && old.Equals(value)) return;
            _values[key] = value;
            Change();
        }
    }

    /// <summary>
    /// The caller must hold _lock.
    /// </summary>
    private void Change()
    {
        if (!_changed) _timer.Change(s_calm, Timeout.InfiniteTimeSpan);
        _changed = true;
    }

    private static Dictionary<string, object> Read(string path)
    {
        // Outside the try, so that a file that is merely held stops the constructor and is not
        // taken for a damaged one.
        var text = HeldFileException.Read(path);
        try
        {
            var stored = text is null ? null : JsonConvert.DeserializeObject<Dictionary<string, object?>>(text, s_keepTexts);
            // Null entries are dropped, so Has is false for them; a missing file or a bare null
            // gives an empty set.
            return stored?.Where(static pair => pair.Value is not null).ToDictionary(static pair => pair.Key, static pair => pair.Value!) ?? [];
        }
        catch (JsonException e)
        {
            SetAside(path, e);
            return [];
        }
    }

    private static void SetAside(string path, Exception damage)
    {
        try
        {
            Log.Error($"The preferences in {path} were damaged and are set aside as {SafeFile.SetAside(path)}", damage);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The damaged preferences in {path} stay where they are", e);
        }
    }
}
