using Tivra;

namespace Brannock.LiveEvents;

public sealed record OnLeaderboardButtonClickSignal;

/// <param name="LeaderboardGroupGuid">Empty when the backend has named no leaderboard.</param>
public sealed record OnLeaderboardJoinedSignal(string EventContentId, int EventEdition, string LeaderboardGroupGuid);

/// <summary>The player collects the rewards of an event with a leaderboard.</summary>
public sealed record OnLeaderboardFinishedSignal(
    string EventContentId, string LeaderboardGroupGuid, int EventEdition, int PlayerPosition, int MilestoneComplete,
    IReadOnlyList<CurrencyAmount> CurrencyAmounts);
