using Newtonsoft.Json.Linq;

namespace Brannock.App;

/// <summary>What the command line, the gallery or a test wants different in the next start of the main game.</summary>
public sealed class StartOverrides
{
    /// <summary>
    /// The main game starts in this stage, whatever the save says, with the cards of all earlier ones available. The first
    /// start that succeeds clears it.
    /// </summary>
    public string? Stage { get; set; }

    /// <summary>No story and no tutorial starts by itself.</summary>
    public bool IsQuiet { get; set; }

    public Action<JObject>? EditData { get; set; }

    public string Edit(string gameData)
    {
        if (EditData is null) return gameData;
        var document = JObject.Parse(gameData);
        EditData(document);
        return document.ToString();
    }
}
