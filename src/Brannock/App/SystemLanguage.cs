/*
 * Maps a culture to one of a fixed list of language names, once, when the object is made. Without
 * a given culture it takes the installed one of the system.
 */
using System.Globalization;

namespace Brannock.App;

/// <summary>The device's language by its English name, as the documents of texts are called.</summary>
public sealed class SystemLanguage(CultureInfo? device = null)
{
    public static IReadOnlyList<string> Names { get; } =
    [
        "Afrikaans", "Arabic", "Basque", "Belarusian", "Bulgarian", "Catalan", "Chinese", "Czech", "Danish", "Dutch", "English", "Estonian",
        "Faroese", "Finnish", "French", "German", "Greek", "Hebrew", "Hungarian", "Icelandic", "Indonesian", "Italian", "Japanese",
        "Korean", "Latvian", "Lithuanian", "Norwegian", "Polish", "Portuguese", "Romanian", "Russian", "SerboCroatian", "Slovak",
        "Slovenian", "Spanish", "Swedish", "Thai", "Turkish", "Ukrainian", "Vietnamese", "ChineseSimplified", "ChineseTraditional",
    ];

    public string Name { get; } = NameOf(device ?? CultureInfo.InstalledUICulture);

    /// <summary>
    /// Chinese is split by script: "zh-TW" has the parent "zh-Hant" and becomes ChineseTraditional.
    /// Other languages go by the first word of their English name, so "Portuguese (Brazil)" gives
    /// "Portuguese"; a word not in Names gives "Unknown".
    /// </summary>
    private static string NameOf(CultureInfo culture) => culture.TwoLetterISOLanguageName switch
    {
        "zh" => culture.Name is "zh-Hant" || culture.Parent.Name is "zh-Hant" ? "ChineseTraditional" : "ChineseSimplified",
        "nb" or "nn" => "Norwegian",
        "sr" or "hr" or "bs" => "SerboCroatian",
        _ => Names.FirstOrDefault(name => culture.EnglishName.Split(' ')[0] == name) ?? "Unknown",
    };
}
