using Brannock.App;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.World;

/// <summary>Knows the epic cards that get no screen of their own: those of a remote list, and all of them in an event.</summary>
public sealed class NewCharacterScreenManager(IContent content, ISettingsReader settingsReader)
{
    public const string CHARACTERS_THAT_WONT_DISPLAY_KEY = "not_display_new_character_screen";

    private readonly string[]? m_wontDisplayList =
        content.IsMainGame() ? Parse(settingsReader.Get(CHARACTERS_THAT_WONT_DISPLAY_KEY, "")) : null;

    public bool ShouldOpenNewCharacterScreen(IUpgradeableCurrency card)
    {
        var plainId = card.staticDataId.Replace($"{content.contentData.id}_", "", StringComparison.Ordinal);
        return m_wontDisplayList is { } list && !list.Contains(card.staticDataId) && !list.Contains(plainId);
    }

    /// <summary>Whatever is no array of texts counts as an empty one, with a warning.</summary>
    private static string[] Parse(string? setting)
    {
        if (string.IsNullOrEmpty(setting)) return [];
        try
        {
            return JArray.Parse(setting).ToObject<string[]>()!;
        }
        catch (JsonException e)
        {
            Log.Warning(e.Message);
            return [];
        }
    }
}
