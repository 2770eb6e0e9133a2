namespace Skelmir.Models.Entities;

/// <summary>How often other players reported a nickname.</summary>
public sealed class BadName
{
    public BadName()
    {
    }

    public BadName(string? playerId, string? name) =>
        (PlayerId, Name) = (playerId, name);

    public string? PlayerId { get; set; }
    public string? Name { get; set; }
    public int? Votes { get; set; }
}

public sealed class PlayerSpecialOffer
{
    public int SpecialOfferId { get; set; }
    public string? PlayerId { get; set; }
    public bool Consumed { get; set; }
}

/// <summary>Players who share one leaderboard or guild.</summary>
public sealed class Group
{
    public string? Key { get; set; }
    public DateTime CreationDate { get; set; }
    public bool Deleted { get; set; }
    public int? LeaderboardDefinitionId { get; set; }
}

public sealed class GroupPlayer
{
    public string? GroupKey { get; set; }
    public string? PlayerId { get; set; }
    public bool Removed { get; set; }
}

/// <summary>Something that a player did and that an offer may wait for.</summary>
public sealed class PlayerAction
{
    public int Id { get; set; }
    public string? Name { get; set; }
    public string? StringValue { get; set; }
    public double NumberValue { get; set; }
    public string? PlayerId { get; set; }
}
