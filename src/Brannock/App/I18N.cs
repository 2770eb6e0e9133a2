/*
 * Looks up texts in two dictionaries, the device's language first and then the default one, and
 * fills in their parameters. Deserialize replaces both dictionaries, and until it has run each
 * lookup falls through to the key. Requested keys are normalized before a lookup but loaded ones
 * are not, so the documents must hold keys in lower case with underscores.
 */
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Brannock.App;

/// <summary>Texts by key, in the device's language and, where it has none, in English.</summary>
public class I18N
{
    protected Dictionary<string, string> m_systemLanguageTranslations = [];
    protected Dictionary<string, string> m_defaultLanguageTranslations = [];

    public void Deserialize(JObject? systemLanguageLocalization, JObject? defaultLanguageLocalization)
    {
        m_systemLanguageTranslations = Read(systemLanguageLocalization);
        m_defaultLanguageTranslations = Read(defaultLanguageLocalization);
    }

    public bool Has(string key)
    {
        var normalized = KeyErrorsReplace(key);
        return HasInSystemLanguage(normalized, out _) || m_defaultLanguageTranslations.ContainsKey(normalized);
    }

    /// <summary>
    /// An empty text in the device's language counts as missing, while an empty default text is
    /// used. An unknown key returns in its normalized form.
    /// </summary>
    public virtual string Get(string key, params string[] parameters)
    {
        var normalized = KeyErrorsReplace(key);
        if (HasInSystemLanguage(normalized, out var text)) return Format(text, parameters);
        if (!m_defaultLanguageTranslations.TryGetValue(normalized, out text)) return normalized;
        // Shows testers which texts the device's language lacks
        return Format(BuildInfo.IsDevelopment && m_systemLanguageTranslations.Count > 0 ? text + " *" : text, parameters);
    }

    /// <summary>
    /// The default is itself tried as a key first; if it is none, it returns as it stands, without
    /// parameters filled in.
    /// </summary>
    public string GetOrDefault(string key, string defaultValue, params string[] parameters) =>
        Has(key) ? Get(key, parameters) : Has(defaultValue) ? Get(defaultValue, parameters) : defaultValue;

    /// <summary>
    /// "Screen.Store Title" becomes "screen.store_title".
    /// </summary>
    protected static string KeyErrorsReplace(string key) => key.ToLowerInvariant().Replace(' ', '_');

    private bool HasInSystemLanguage(string normalizedKey, out string text) =>
        m_systemLanguageTranslations.TryGetValue(normalizedKey, out text!) && text.Length > 0;

    private static string Format(string text, string[] parameters)
    {
        try
        {
            // Without parameters the text skips formatting, so its braces stay.
            return parameters.Length == 0 ? text : string.Format(CultureInfo.CurrentCulture, text, parameters);
        }
        catch (FormatException)
        {
            // A slip in a published text must not keep a screen shut
            return text;
        }
    }

    private static Dictionary<string, string> Read(JObject? document) =>
        document?.Properties().ToDictionary(p => p.Name, p => p.Value.ToString()) ?? [];
}
