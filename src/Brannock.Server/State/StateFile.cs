using Brannock.Files;
using Newtonsoft.Json;

namespace Brannock.Server.State;

/// <summary>One JSON document. Whatever moment the program dies, the old text or the new one is there, whole.</summary>
internal static class StateFile
{
    /// <summary>Null without a file, and for a damaged one. One that can't be read now throws, and is not replaced.</summary>
    /// <param name="warn">Hears of a damaged one.</param>
    public static T? Read<T>(string path, Action<string> warn) where T : class
    {
        if (SafeFile.ReadText(path) is not { } text)
            return null;
        try
        {
            return ServerJson.ReadState<T>(text);
        }
        catch (JsonException)
        {
            warn($"{path} was damaged and is set aside as {SafeFile.SetAside(path)}");
            return null;
        }
    }

    public static void Write(string path, object value) => SafeFile.Write(path, ServerJson.Write(value));
}
