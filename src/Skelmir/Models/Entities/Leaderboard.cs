/*
 * Describes leaderboards and the scores on them. A definition stores its attribute names as one
 * delimited text and offers them as an array, while a Score maps names to numbers in a dictionary.
 */
namespace Skelmir.Models.Entities;

public sealed class LeaderboardDefinition
{
    /// <summary>
    /// Names must not contain this character, because the text is split at each one: "kills" and
    /// "wins" are stored as "kills;wins".
    /// </summary>
    private const char Delimiter = ';';
    private string _attributeNames = "";

    public int Id { get; set; }
    public string? Name { get; set; }
    public int? Capacity { get; set; }
    public bool AutoJoin { get; set; }

    /// <summary>Kept as one text, so a new definition has one empty name.</summary>
    public string[] AttributeNames
    {
        // Splits anew on each read, so editing the returned array changes nothing here; assign a
        // whole array instead.
        get => _attributeNames.Split(Delimiter);
        set => _attributeNames = string.Join(Delimiter, value);
    }
    public int? EventId { get; set; }
}

public sealed class Leaderboard
{
    public int LeaderboardDefinitionId { get; set; }
    public string? Key { get; set; }
    public string? Name { get; set; }
    public Score[]? Scores { get; set; }
}

public sealed class Score
{
    public Score()
    {
    }

    public Score(string? playerId, string? nickname, string? leaderboardKey) =>
        (PlayerId, Nickname, LeaderboardKey) = (playerId, nickname, leaderboardKey);

    public string? PlayerId { get; set; }
    public string? Nickname { get; set; }
    public Dictionary<string, double> Attributes { get; set; } = [];
    public string? LeaderboardKey { get; set; }
}
