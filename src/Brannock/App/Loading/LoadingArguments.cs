/*
 * Keeps the named values of the loading steps in four ordered dictionaries, one for each type, and
 * fills in the references between them. The constructor sorts the configured variables by type and
 * runs Refresh, which passes each string through FormatStringValue; that looks the names up with
 * Get. A string set afterwards keeps its references until the next Refresh.
 */
using System.Globalization;
using System.Text;

namespace Brannock.App;

/// <summary>
/// What the steps of a group share: their configuration and what they tell each other. Texts may name other arguments
/// between percent signs.
/// </summary>
public class LoadingArguments
{
    /// <summary>Where the content host is, and the pattern of the folders in the cache.</summary>
    public const string CDN_KEY = "cdn", CACHE_FOLDER_KEY = "cache_folder";

    private readonly OrderedDictionary<string, int> m_ints = [];
    private readonly OrderedDictionary<string, float> m_floats = [];
    private readonly OrderedDictionary<string, bool> m_bools = [];
    private readonly OrderedDictionary<string, string> m_strings = [];

    public LoadingArguments(params KeyValueVariable[] args)
    {
        // A key is unique only within its type. TryAdd keeps the first of two equal keys and drops
        // the second without an error.
        foreach (var arg in args)
            _ = arg.Type switch
            {
                KeyValueVariable.VariableType.Int => m_ints.TryAdd(arg.Key, arg.IntValue),
                KeyValueVariable.VariableType.Float => m_floats.TryAdd(arg.Key, arg.FloatValue),
                KeyValueVariable.VariableType.Boolean => m_bools.TryAdd(arg.Key, arg.BoolValue),
                _ => m_strings.TryAdd(arg.Key, arg.StringValue),
            };
        Refresh();
    }

    public bool HasInt(string key) => m_ints.ContainsKey(key);
    public bool HasFloat(string key) => m_floats.ContainsKey(key);
    public bool HasBool(string key) => m_bools.ContainsKey(key);
    public bool HasString(string key) => m_strings.ContainsKey(key);

    /// <summary>
    /// Like the other typed getters, throws KeyNotFoundException for a key that its own dictionary
    /// lacks; the matching Has method tells beforehand.
    /// </summary>
    public int GetInt(string key) => m_ints[key];
    public float GetFloat(string key) => m_floats[key];
    public bool GetBool(string key) => m_bools[key];
    public string GetString(string key) => m_strings[key];

    public void SetString(string key, string value) => m_strings[key] = value;

    public void SetBool(string key, bool value) => m_bools[key] = value;

    /// <summary>
    /// One key may exist under several types: a string hides a flag, a flag hides a float, and a
    /// float hides an int.
    /// </summary>
    public string Get(string key, string defaultValue) =>
        m_strings.TryGetValue(key, out var text) ? text
        : m_bools.TryGetValue(key, out var flag) ? flag.ToString()
        : m_floats.TryGetValue(key, out var number) ? number.ToString(CultureInfo.CurrentCulture)
        : m_ints.TryGetValue(key, out var whole) ? whole.ToString(CultureInfo.InvariantCulture)
        : defaultValue;

    /// <summary>Fills in the references whose arguments are known by now.</summary>
    public void Refresh()
    {
        var log = new StringBuilder();
        // One pass in the order of insertion. With a = "%b%", b = "%c%" and c = "x", a becomes
        // "%c%" and b becomes "x"; a needs a second Refresh to become "x".
        for (var i = 0; i < m_strings.Count; i++)
        {
            var (key, value) = m_strings.GetAt(i);
            m_strings.SetAt(i, FormatStringValue(value));
            log.Append(key).Append(": ").Append(m_strings.GetAt(i).Value).Append('\n');
        }
        Log.Info($"Loading Arguments: \r\n{log}");
    }

    public string FormatStringValue(string input)
    {
        var (output, name, inside) = (new StringBuilder(), new StringBuilder(), false);
        foreach (var letter in input)
        {
            if (letter != '%')
            {
                (inside ? name : output).Append(letter);
                continue;
            }
            if (inside)
            {
                // An unknown name goes back between its percent signs, so that a later Refresh can
                // still fill it in.
                output.Append(Get(name.ToString(), $"%{name}%"));
                name.Clear();
            }
            inside = !inside;
        }
        // A percent sign without a partner is lost, but the text after it stays: "50% off" becomes
        // "50 off".
        return output.Append(name).ToString();
    }
}
