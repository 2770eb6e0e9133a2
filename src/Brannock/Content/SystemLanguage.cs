using System.Globalization;

namespace Brannock.Content;

/// <summary>The device's language by its English name, as the documents of texts are called.</summary>
public static class SystemLanguage
{
    private static readonly string[] s_names =
    [
        "Afrikaans", "Arabic", "Basque", "Belarusian", "Bulgarian", "Catalan", "Chinese", "Czech", "Danish", "Dutch", "English", "Estonian",
        "Faroese", "Finnish", "French", "German", "Greek", "Hebrew", "Hungarian", "Icelandic", "Indonesian", "Italian", "Japanese", "Korean",
        "Latvian", "Lithuanian", "Norwegian", "Polish", "Portuguese", "Romanian", "Russian", "SerboCroatian", "Slovak", "Slovenian", "Spanish",
        "Swedish", "Thai", "Turkish", "Ukrainian", "Vietnamese", "ChineseSimplified", "ChineseTraditional",
    ];

    // Taken before the game fixes its formats to English ones
    private static readonly CultureInfo s_device = CultureInfo.InstalledUICulture;

    /// <summary>Set by whoever lets the player choose another one.</summary>
    public static string Name { get; set; } = NameOf(s_device);

    public static string NameOf(CultureInfo culture) => culture.TwoLetterISOLanguageName switch
    {
        "zh" => culture.Parent.Name is "zh-Hant" || culture.Name is "zh-Hant" ? "ChineseTraditional" : "ChineseSimplified",
        "nb" or "nn" => "Norwegian",
        "sr" or "hr" or "bs" => "SerboCroatian",
        _ => Array.Find(s_names, name => culture.EnglishName.Split(' ')[0] == name) ?? "Unknown",
    };
}
