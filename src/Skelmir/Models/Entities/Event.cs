/*
 * Holds live events with their profiles and players, and works out when the backend has to scale
 * for an event. Setting Duration caps it at 876,000 hours; GetEndDate builds on that value, and
 * AddScalingRule turns the start or the end into a ScalingRule. Profile has to be assigned before
 * AddScalingRule is called, because the offset comes from there.
 */
using Newtonsoft.Json;

namespace Skelmir.Models.Entities;

/// <summary>One edition of a live event.</summary>
public sealed class Event
{
    public int Id { get; set; }
    public string? Content { get; set; }
    public DateTime StartDate { get; set; }

    /// <summary>In hours: a century. Much later there are no dates left.</summary>
    private const double LongestDuration = 100 * 365 * 24;

    /// <summary>In hours.</summary>
    public double Duration { get; set => field = Math.Min(value, LongestDuration); }
    public bool Deleted { get; set; }
    public int? ProfileId { get; set; }
    public LeaderboardDefinition[]? LeaderboardDefinitionsArray { get; set; }

    /// <summary>
    /// Kept out of JSON because EventProfile.Events can lead back to this event, a loop on which
    /// Json.NET throws by default. After reading JSON it is null until code assigns it.
    /// </summary>
    [JsonIgnore] public EventProfile? Profile { get; set; }
    [JsonIgnore] public List<ScalingRule> ScalingRules { get; } = [];

    /// <summary>
    /// Compares hours first, because AddHours throws beyond DateTime.MaxValue. A start in the year
    /// 9950 leaves about 438,000 hours, so a duration of 876,000 gives DateTime.MaxValue.
    /// </summary>
    public DateTime GetEndDate() =>
        Duration < (DateTime.MaxValue - StartDate).TotalHours ? StartDate.AddHours(Duration) : DateTime.MaxValue;

    public void AddScalingRule(bool endDate)
    {
        if (Profile == null)
            throw new InvalidOperationException("Required field null: Profile.");
        // Subtracting makes a positive offset schedule earlier: a start at 12:00 with Offset 30
        // gives 11:30.
        var scheduled = (endDate ? GetEndDate() : StartDate).AddMinutes(-Profile.Offset);
        ScalingRules.Add(new ScalingRule(Content, scheduled, Id, endDate));
    }
}

public sealed class EventProfile
{
    public int Id { get; set; }
    public string? Name { get; set; }
    public int TaskCount { get; set; }

    /// <summary>In minutes before the event's start or end.</summary>
    public int Offset { get; set; }
    public bool Deregistered { get; set; }
    public List<Event>? Events { get; set; }
}

public sealed class EventPlayer
{
    public string? PlayerId { get; set; }
    public int EventId { get; set; }
    public DateTime CreationDate { get; set; }
    public DateTime? RemotionDate { get; set; }
    public Event? Event { get; set; }
    public Player? Player { get; set; }
}

/// <summary>A query for the events between two dates.</summary>
public sealed class DateRangeEvent
{
    public DateTime StartDate { get; set; }
    public DateTime EndDate { get; set; }
    public bool WithDeleted { get; set; }
}
