/*
 * Takes the player from the confirm button into the event's town. A local edition, or one already
 * joined, goes straight to LoadEventContent; any other is first joined on the backend, whose
 * answer brings the leaderboard key. LoadEventContent saves the edition as started before it
 * travels, so a player who has closed the screen meanwhile has joined but stays where he is.
 * EnteringEvent spans these steps and blocks a second tap.
 */
using Skelmir.SDK;

namespace Brannock.LiveEvents;

// Joining an edition and going there
public sealed partial class EventRewardScreenController
{
    /// <summary>
    /// Looked for anywhere in the error's message, whatever the case. A match means that an earlier
    /// attempt got through, so OnJoinError enters the event instead of showing an error.
    /// </summary>
    private static readonly string[] s_alreadyJoinedMessages =
    [
        "player_joined_event", "player is already inserted in an event", "player already joined this leaderboard",
        "player has already joined the event.",
    ];

    public bool EnteringEvent { get; private set; }

    /// <summary>A content has one town at a time, so an earlier edition of it must be collected first.</summary>
    public bool IsHeldUpByOtherEdition => !IsJoined && m_eventsService.GetCurrentEventEdition(ContentId) is not null;

    public void OnConfirmButtonClick()
    {
        // Also does nothing when the player is already inside this event's content.
        if (m_content.staticDataId == ContentId || EnteringEvent || IsHeldUpByOtherEdition) return;
        EnteringEvent = true;
        if (LocalEditions.IsLocal(Event)) LoadEventContent("");
        else if (IsJoined) LoadEventContent(m_leaderboardManager.GetPlayerLeaderboardKey());
        else m_skelmir.EventPlayerController.JoinEventAndLeaderboards(
            Event.Id, joined => OnJoined(joined.LeaderboardKeys ?? []), OnJoinError);
    }

    private void OnJoined(string[] leaderboardKeys)
    {
        if (!IsInTown) return;
        if (leaderboardKeys.Length > 1)
            Log.Error($"[EventRewardScreenController].[OnJoinEventAndLeaderboardsSuccess] "
                + $"Did not expect {leaderboardKeys.Length} leaderboard keys!");
        var key = leaderboardKeys.FirstOrDefault() ?? "";
        m_signalBus.Fire(new OnLeaderboardJoinedSignal(ContentId, Event.Id, key));
        LoadEventContent(key);
    }

    private void OnJoinError(SkelmirError error)
    {
        var hasJoinedBefore =
            s_alreadyJoinedMessages.Any(text => error.Message?.Contains(text, StringComparison.OrdinalIgnoreCase) == true);
        if (!hasJoinedBefore) OnUpdatePlayerError(error);
        else if (IsInTown) LoadEventContent("");
    }

    private void LoadEventContent(string leaderboardKey)
    {
        m_eventsService.StartEvent(m_prefsManager, Event);
        m_leaderboardManager.SetPlayerLeaderboardKey(leaderboardKey);
        EnteringEvent = IsShown;
        if (!EnteringEvent) return;
        m_signalBus.Fire(new OnEnterEventSignal(ContentId, Event.Id, leaderboardKey));
        m_travel.Enter(ContentId);
    }
}
