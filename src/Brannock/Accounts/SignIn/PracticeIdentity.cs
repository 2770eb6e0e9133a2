using Brannock.Files;
using Newtonsoft.Json;

namespace Brannock.Accounts;

/// <summary>A practice account: a random id and a name in a file of its own, which no reset touches.</summary>
public sealed record PracticeIdentity(string Id, string Name, bool IsSignedIn)
{
    /// <summary>A new one, not signed in, when the file is missing or can't be read.</summary>
    public static PracticeIdentity Read(string path)
    {
        try
        {
            var stored = File.Exists(path) ? JsonConvert.DeserializeObject<PracticeIdentity>(File.ReadAllText(path)) : null;
            if (stored is { Id.Length: > 0, Name: not null }) return stored;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"{path} can't be read: {e.Message}");
        }
        return new(Guid.NewGuid().ToString("N"), "", IsSignedIn: false);
    }

    /// <summary>False when the disk refuses it.</summary>
    public bool TryWrite(string path)
    {
        try
        {
            SafeFile.Write(path, JsonConvert.SerializeObject(this));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be written", e);
            return false;
        }
    }
}
