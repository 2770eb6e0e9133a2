using Newtonsoft.Json;
using Brannock.Server.State;

namespace Brannock.Server.Records;

/// <summary>What the studio decides for all players. Tests and the debug panel may change it while the game runs.</summary>
public sealed class AuthoredRecords
{
    internal AuthoredRecords(string folder)
    {
        Calendar = Read<EventRecord>("calendar");
        Letters = Read<LetterRecord>("letters");
        Schedule = ReadOne<ScheduleRecord>("schedule");
        Rivals = ReadOne<RivalsRecord>("rivals") ?? new();
        Friends = Read<FriendRecord>("friends");
        AttributeConfigs = Read<AttributeConfigRecord>("attributes");
        Debugger = ReadOne<DebuggerRecord>("debugger") ?? new();

        List<T> Read<T>(string name) => ReadOne<List<T>>(name) ?? [];

        T? ReadOne<T>(string name) where T : class
        {
            var file = Path.Combine(folder, name + ".json");
            try
            {
                return AuthoredFile.ReadText(file) is { } text ? ServerJson.Read<T>(text) : null;
            }
            catch (JsonException slip)
            {
                throw new InvalidDataException($"{file}: {slip.Message}", slip);
            }
        }
    }

    /// <summary>Null: the backend knows nothing of this build.</summary>
    public MatchRecord? Match { get; set; } = new();
    /// <summary>Editions with fixed dates. One of them takes the place of the schedule's edition with its number.</summary>
    public List<EventRecord> Calendar { get; set; }

    /// <summary>Null: there are only the fixed dates.</summary>
    public ScheduleRecord? Schedule { get; set; }
    public List<LetterRecord> Letters { get; set; }
    public RivalsRecord Rivals { get; set; }
    public List<FriendRecord> Friends { get; set; }
    public List<AttributeConfigRecord> AttributeConfigs { get; set; }
    public DebuggerRecord Debugger { get; set; }

    /// <summary>How old a player is who has just been created.</summary>
    public TimeSpan AgeOfNewPlayers { get; set; }
}
