using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Quillmark.Core;

public static class JsonUtilities
{
    /// <summary>The JSON text of what is new or changed in the second document.</summary>
    public static string JsonDiffMinimal(string oldJson, string newJson) =>
        GetNewOrModifiedKeys(JsonText.LoadObject(oldJson), JsonText.LoadObject(newJson)).ToString(Formatting.None);

    /// <summary>Compares objects member by member; a changed array comes whole, and a removed key is not reported.</summary>
    public static JObject GetNewOrModifiedKeys(JObject oldJson, JObject newJson)
    {
        var difference = new JObject();
        foreach (var member in newJson.Properties())
        {
            var before = oldJson[member.Name];
            if (before?.ToString(Formatting.None) == member.Value.ToString(Formatting.None)) continue;
            difference[member.Name] = (before, member.Value) is (JObject oldPart, JObject newPart)
                ? GetNewOrModifiedKeys(oldPart, newPart)
                : member.Value.DeepClone();
        }
        return difference;
    }
}
