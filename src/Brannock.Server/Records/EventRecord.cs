/*
 * Plain data for one edition of a live event and its leaderboards, which AuthoredRecords loads as
 * a list from calendar.json.
 */
namespace Brannock.Server.Records;

/// <summary>One edition of a live event.</summary>
public sealed class EventRecord
{
    public int Id { get; set; }
    public string Content { get; set; } = "";
    public DateTime StartDate { get; set; }

    /// <summary>In hours.</summary>
    public double Duration { get; set; }
    public bool Deleted { get; set; }
    public int? ProfileId { get; set; }
    /// <summary>
    /// Stays an empty array when the JSON leaves it out, so an edition without leaderboards can
    /// still be looped over.
    /// </summary>
    public LeaderboardRecord[] LeaderboardDefinitionsArray { get; set; } = [];
}

public sealed class LeaderboardRecord
{
    public int Id { get; set; }
    public string Name { get; set; } = "";
    public int? Capacity { get; set; }
    public bool AutoJoin { get; set; }
    public string[] AttributeNames { get; set; } = [];
    public int? EventId { get; set; }
}
