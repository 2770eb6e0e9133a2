/*
 * Looks up named sets of motion values in a settings file that is read at the first search.
 */
using Newtonsoft.Json;

namespace Brannock.Ui;

/// <summary>Motions by name, written like the attributes of a layout.</summary>
public static class EasyTweenPresets
{
    /// <summary>
    /// With this mode a failed read isn't remembered, so the next search tries again; a missing
    /// file, however, counts as an empty list.
    /// </summary>
    private static readonly Lazy<Dictionary<string, Dictionary<string, string>>> s_all = new(Read, LazyThreadSafetyMode.PublicationOnly);

    public static IReadOnlyDictionary<string, string>? Find(string name)
    {
        if (s_all.Value.TryGetValue(name, out var preset)) return preset;
        Log.Warning($"There is no motion \"{name}\" in TweenPresets.json");
        return null;
    }

    private static Dictionary<string, Dictionary<string, string>> Read() => ContentFiles.FindText("settings/TweenPresets.json") is { } text
        ? JsonConvert.DeserializeObject<Dictionary<string, Dictionary<string, string>>>(text)! : [];
}
