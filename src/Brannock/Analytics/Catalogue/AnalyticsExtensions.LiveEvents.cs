/*
 * Reports a player's way through live events: progress, leaderboard rewards, joining and claiming.
 * Joining and claiming share the event name "eventsInfo" and are told apart by the action that
 * WithEdition writes, together with the edition's other values. Of these reports, only progress is
 * also sent to the events service, through SendWexmoorActionEvent. The nickname comes from the
 * manager's context, where the player may be null.
 */
using System.Globalization;
using Tivra;
using static Brannock.Analytics.AnalyticsParameter;
using static Brannock.Analytics.Common;

namespace Brannock.Analytics;

// Live events and their leaderboards
public static partial class AnalyticsExtensions
{
    private const string EVENTS_INFO = "eventsInfo", NICKNAME = "playerNickname", MILESTONE_COMPLETE = "milestoneComplete";

    /// <summary>Sends "eventProgress", and "eventThresholdComplete" to the events service.</summary>
    public static void SendEventProgressEvent(
        this IAnalyticsManager analyticsManager, IContent content, string contentUniqueId, int contentStageIndex, int milestoneCompleted)
    {
        // Begin gets no content here: level and content ID come from the arguments, so they
        // describe the event that progressed even if content is another one.
        analyticsManager.Begin("eventProgress")
            .With(ABGroup, ClientVersion, Platform, EventTime, PlayerId)
            .With(USER_LEVEL, analyticsManager.Context.UserLevel(contentStageIndex))
            .With(CONTENT_ID, contentUniqueId)
            .With(MILESTONE_COMPLETE, milestoneCompleted)
            .Send();
        // Milestone 3 of "spring" becomes "spring_3". The invariant culture keeps the number's
        // format independent of the device's language.
        var source = string.Create(CultureInfo.InvariantCulture, $"{contentUniqueId}_{milestoneCompleted}");
        analyticsManager.SendWexmoorActionEvent(content, "eventThresholdComplete", source);
    }

    /// <summary>
    /// The rewards go into one text parameter, so a single event covers the whole list.
    /// </summary>
    public static void SendEventLeaderboardRewardEvent(
        this IAnalyticsManager analyticsManager, IContent content, IEnumerable<CurrencyAmount> leaderboardRewards) =>
        analyticsManager.Begin("eventLeaderboardReward", content)
            .With(ABGroup, ClientVersion, Platform, EventTime, UserLevel, ContentId)
            .With("rewards", leaderboardRewards.ToRewardText())
            .Send();

    /// <summary>
    /// The "join" action carries no rank or milestone; those two come with "claim".
    /// </summary>
    public static void SendEventInfoJoinedEvent(
        this IAnalyticsManager analyticsManager, IContent content, string eventContentId, int eventEdition, string leaderboardGroupGuid) =>
        analyticsManager.Begin(EVENTS_INFO, content)
            .With(PlayerId)
            .WithText(NICKNAME, analyticsManager.Context.Player?.Nickname)
            .WithEdition("join", eventContentId, eventEdition, leaderboardGroupGuid)
            .With(UserLevel)
            .Send();

    public static void SendEventInfoFinishedEvent(
        this IAnalyticsManager analyticsManager, IContent content, string eventContentId, int eventEdition, string leaderboardGroupGuid,
        int playerPosition, int milestoneComplete) =>
        analyticsManager.Begin(EVENTS_INFO, content)
            .WithText(NICKNAME, analyticsManager.Context.Player?.Nickname)
            .With(PlayerId)
            .WithEdition("claim", eventContentId, eventEdition, leaderboardGroupGuid)
            .With("rankPosition", playerPosition)
            .With(MILESTONE_COMPLETE, milestoneComplete)
            .With(UserLevel)
            .Send();

    /// <summary>
    /// Shared by both senders, so that a key added here reaches joins and claims alike.
    /// </summary>
    private static Report<FireDNAEvent> WithEdition(
        this Report<FireDNAEvent> report, string action, string eventContentId, int eventEdition, string leaderboardGroupGuid) =>
        report.With(ClientVersion, Platform, EventTime)
            .With(ACTION_NAME, action)
            .With("groupGuid", leaderboardGroupGuid)
            .With(CONTENT_ID, eventContentId)
            .With("eventEdition", eventEdition);
}
