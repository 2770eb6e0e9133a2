using Newtonsoft.Json;

namespace Brannock.App;

/// <summary>The files of assets/settings, each called like the class that holds it.</summary>
public static class AuthoredSettings
{
    public static T Read<T>()
    {
        var file = $"settings/{typeof(T).Name}.json";
        return JsonConvert.DeserializeObject<T>(ContentFiles.ReadText(file))
            ?? throw new InvalidDataException($"{file} is empty");
    }
}
