using Newtonsoft.Json;

namespace Brannock.Story;

/// <summary>Who may appear in stories, in which costumes and with which expressions.</summary>
public sealed class PlotPointApprovedActors(Dictionary<string, Dictionary<string, string[]>> actors)
{
    public bool IsApproved(string actor, string costume, string expression) =>
        actors.GetValueOrDefault(actor)?.GetValueOrDefault(costume)?.Contains(expression) == true;

    /// <summary>Nobody, when the file is missing or faulty.</summary>
    public static PlotPointApprovedActors Read(string folder)
    {
        try
        {
            var file = Path.Combine(folder, CorvanePlotPointDataProvider.APPROVED_ACTORS_FILE_NAME);
            return new(File.Exists(file) ? JsonConvert.DeserializeObject<Dictionary<string, Dictionary<string, string[]>>>(File.ReadAllText(file)) ?? [] : []);
        }
        catch (Exception fault)
        {
            Log.Error("[LoadPlotPoints]", fault);
            return new([]);
        }
    }
}
