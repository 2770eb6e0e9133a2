using Skelmir.Models.Enums;

namespace Brannock.LiveEvents;

public sealed record FriendData(string Id, SocialMediaPlatform Platform, string? Name);

/// <summary>What the friends tab of the leaderboard needs of the friends login. Without one the tab is hidden.</summary>
public interface ILeaderboardFriends
{
    bool IsLoggedIn { get; }
    /// <summary>The player's own id at the friends' platform.</summary>
    string? UserId { get; }
    IReadOnlyList<FriendData> Friends { get; }

    /// <summary>Calls back once, with whether the player is logged in now.</summary>
    void LogIn(Action<bool> onFinished);
}
