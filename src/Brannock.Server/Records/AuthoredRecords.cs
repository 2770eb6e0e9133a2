using Brannock.Server.State;

namespace Brannock.Server.Records;

/// <summary>What the studio decides for all players. Tests and the debug panel may change it while the game runs.</summary>
public sealed class AuthoredRecords
{
    internal AuthoredRecords(string folder)
    {
        Calendar = Read<EventRecord>("calendar");
        Letters = Read<LetterRecord>("letters");
        Rivals = Read<RivalRecord>("rivals");
        AttributeConfigs = Read<AttributeConfigRecord>("attributes");

        List<T> Read<T>(string name) =>
            Path.Combine(folder, name + ".json") is var path && File.Exists(path) ? ServerJson.Read<List<T>>(File.ReadAllText(path)) ?? [] : [];
    }

    /// <summary>Null: the backend knows nothing of this build.</summary>
    public MatchRecord? Match { get; set; } = new();
    public List<EventRecord> Calendar { get; set; }
    public List<LetterRecord> Letters { get; set; }
    public List<RivalRecord> Rivals { get; set; }
    public List<AttributeConfigRecord> AttributeConfigs { get; set; }

    /// <summary>How old a player is who has just been created.</summary>
    public TimeSpan AgeOfNewPlayers { get; set; }
}
