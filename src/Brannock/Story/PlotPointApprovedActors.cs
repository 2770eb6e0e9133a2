using Brannock.Files;
using Newtonsoft.Json;

namespace Brannock.Story;

/// <summary>Who may appear in stories, in which costumes and with which expressions.</summary>
public sealed class PlotPointApprovedActors(Dictionary<string, Dictionary<string, string[]>> actors)
{
    private const string PLAIN_COSTUME = "standard", PLAIN_EXPRESSION = "neutral";

    /// <summary>Replaces a costume or an expression that is not approved by the plain one. An actor who is not listed keeps both.</summary>
    public (string Costume, string Expression) Approve(string actor, string costume, string expression)
    {
        if (!actors.TryGetValue(actor, out var costumes)) return (costume, expression);
        if (!costumes.ContainsKey(costume)) costume = PLAIN_COSTUME;
        return (costume, costumes.GetValueOrDefault(costume)?.Contains(expression) == true ? expression : PLAIN_EXPRESSION);
    }

    /// <summary>Nobody, when the file is missing or faulty.</summary>
    public static PlotPointApprovedActors Read(string folder)
    {
        try
        {
            var file = Path.Combine(folder, CorvanePlotPointDataProvider.APPROVED_ACTORS_FILE_NAME);
            return new(SafeFile.ReadText(file) is { } text
                ? JsonConvert.DeserializeObject<Dictionary<string, Dictionary<string, string[]>>>(text) ?? [] : []);
        }
        catch (Exception fault)
        {
            Log.Error("[LoadPlotPoints]", fault);
            return new([]);
        }
    }
}
