using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.LiveEvents;

/// <param name="LeaderboardGroupGuid">Empty without a leaderboard.</param>
public sealed record OnEnterEventSignal(string EventContentId, int EventEdition, string LeaderboardGroupGuid);

/// <summary>The edition has ended while the player is inside.</summary>
public sealed record OnEndEventSignal;

public sealed record OnLeavingEventSignal;

public sealed record OnClaimRewardsEventSignal(
    Event Event, string LeaderboardGroupGuid, int PlayerPosition, int EventSoftCurrencyToConvert, int SoftCurrencyGained,
    int MilestoneComplete, IReadOnlyList<CurrencyAmount> CurrencyAmounts);

/// <summary>A timed event is over, and the town is there to show it.</summary>
public class CorvaneEventEndedEvent() : PooledEvent(typeof(CorvaneEventEndedEvent))
{
    public string eventContentId { get; set; } = "";

    public override void OnReturnToPool() => eventContentId = "";
}
