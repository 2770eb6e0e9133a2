using System.Text;
using Newtonsoft.Json;

namespace Brannock.Server.State;

/// <summary>One JSON document. Whatever moment the program dies, the old text or the new one is there, whole.</summary>
internal static class StateFile
{
    public static T? Read<T>(string path) where T : class
    {
        if (!File.Exists(path))
            return null;
        try
        {
            return ServerJson.ReadState<T>(File.ReadAllText(path));
        }
        catch (JsonException)
        {
            // Somebody may still mend it by hand
            File.Move(path, path + ".damaged", overwrite: true);
            return null;
        }
    }

    public static void Write(string path, object value)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var temporary = path + ".new";
        using (var file = File.Create(temporary))
        {
            file.Write(Encoding.UTF8.GetBytes(ServerJson.Write(value)));
            file.Flush(flushToDisk: true);
        }
        File.Move(temporary, path, overwrite: true);
    }
}
