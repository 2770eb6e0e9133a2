namespace Brannock.Progression;

/// <summary>A row of the Board with its rank before and after the family's climb.</summary>
public sealed record CoolKid(int InitialPosition, int FinalPosition, string Name, string RewardId = "");

/// <summary>The family's place on the Good Neighbour Board. Ranks count from 1, and the family takes three of them.</summary>
public interface ICoolKidsListManager
{
    /// <summary>Null in a content without one.</summary>
    ICoolKidsList? CoolKidsList { get; }
    /// <summary>The rank after the climb; 0 until <see cref="SetFinalPosition"/>.</summary>
    int BrannockFinalPosition { get; }
    /// <summary>Draws a climb of one or two places.</summary>
    void SetFinalPosition();
    /// <summary>Keeps the rank after the climb. From then on it decides the place, not the count of friends.</summary>
    void SaveNewPosition();
    /// <summary>The saved rank, or the one that the friends of earlier stages have earned.</summary>
    int GetInitialPosition();
    List<CoolKid> GetTopFriends(int range);
    /// <summary>Those directly above the family after the climb.</summary>
    List<CoolKid> GetFriendsAbove(int range);
    /// <summary>Those directly below the family after the climb; the first ones are passed in it.</summary>
    List<CoolKid> GetFriendsBelow(int range);
}
