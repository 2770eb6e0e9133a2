/*
 * Gets the score rows of the player's group and those of the friends, and keeps each set in a
 * field with the time it was read. While IsFresh holds for that time, a call is answered at once
 * from the field; otherwise the backend is asked and a callback brings the result. Before each
 * request m_attributes is set for the edition, because building the rows from the answer depends
 * on it. The group's answer goes through TryTakeScores, each friend's entry through MakeFriendRow.
 */
using Skelmir.Models.DTO;
using Skelmir.Models.Entities;
using Skelmir.Models.Enums;
using Skelmir.SDK;
using Tivra;

namespace Brannock.LiveEvents;

// The rows of the player's group and of the friends. No callback is called once the town is gone.
public sealed partial class LeaderboardManager
{
    private const string SOURCE = "[LeaderboardManager]", FAKE_PREFIX = "fake_";
    /// <summary>
    /// The share by which a fake amount may differ from its model, up or down: 0.1 is a tenth.
    /// </summary>
    private const double FAKE_SPREAD = 0.1;

    private ScoreAttributes? m_attributes;
    private Score[] m_scores = [], m_friendScores = [];
    private TimeSpan m_updateDelay;
    /// <summary>
    /// Until a first answer these hold the earliest possible date, so nothing counts as fresh and
    /// the backend is asked.
    /// </summary>
    private DateTimeOffset m_lastUpdateTime, m_lastFriendsUpdateTime;

    /// <param name="onFailure">Gets null when the answer holds no scores.</param>
    public void GetLeaderboardPlayers(Event? edition, Action<Score[]> onSuccess, Action<SkelmirError?> onFailure)
    {
        // Fresh rows are handed out before the edition is looked at, so a null edition is an error
        // only once they are stale.
        if (IsFresh(m_lastUpdateTime)) onSuccess(m_scores);
        else if (edition is null) OnError(new() { Message = $"{SOURCE}.[GetLeaderboardPlayers] [eventDTO] was null!" });
        else
        {
            m_attributes = new(edition);
            // A missing list becomes an empty one, which TryTakeScores turns down, so the caller
            // gets onFailure with null.
            skelmir.LeaderboardsController.GetLeaderboardsByEvent(edition.Id, response => OnAnswer(response.Leaderboards ?? []), OnError);
        }

        void OnAnswer(Leaderboard[] leaderboards)
        {
            if (m_isDisposed) return;
            if (TryTakeScores(leaderboards)) onSuccess(m_scores);
            else onFailure(null);
        }

        void OnError(SkelmirError error)
        {
            if (m_isDisposed) return;
            Log.Error($"{SOURCE}.[OnGetLeaderboardsByEventError] Error getting leaderboards: {error.Summary}");
            onFailure(error);
        }
    }

    /// <summary>The player is always among the rows.</summary>
    public void GetLeaderboardFriends(Action<Score[]> onSuccess, Action<SkelmirError> onFailure)
    {
        // Without a login or without friends no request is made, and the player's own row is the
        // whole answer.
        if (Friends is not { Friends.Count: > 0 } login) onSuccess([MakePlayerRow()]);
        else if (IsFresh(m_lastFriendsUpdateTime)) onSuccess(m_friendScores);
        else if (CurrentEvent is not { } edition) OnError(new() { Message = $"{SOURCE}.[GetLeaderboardFriends] [eventDTO] was null!" });
        else
        {
            m_attributes = new(edition);
            // The player's own id is asked for along with the friends', so that the own row can
            // come from the same answer.
            SocialMediaDto[] identities =
                [.. login.Friends.Select(static f => new SocialMediaDto(f.Id, f.Platform)),
                    new(login.UserId, SocialMediaPlatform.FACEBOOK)];
            skelmir.AttributesController.GetAttributesBySocialMedias(identities, m_attributes.All, OnAnswer, OnError);
        }

        void OnAnswer(SocialMediaLeaderboardScoreDto[] entries)
        {
            if (m_isDisposed) return;
            // MakeFriendRow gives null for an entry it can't use, and OfType drops those.
            var rows = entries.Select(MakeFriendRow).OfType<Score>().ToList();
            // Covers an answer in which the player's entry is missing or was dropped.
            if (!rows.Exists(IsPlayer)) rows.Add(MakePlayerRow());
            (m_friendScores, m_lastFriendsUpdateTime) = ([.. rows], clock.GetUtcNow());
            onSuccess(m_friendScores);
        }

        void OnError(SkelmirError error)
        {
            if (m_isDisposed) return;
            Log.Error($"{SOURCE}.[OnGetLeaderboardFriendsError] Error getting player attributes: {error.Summary}");
            onFailure(error);
        }
    }

    /// <summary>
    /// With a delay of 60 seconds, rows read at 12:00:00 are fresh until just before 12:01:00; with
    /// a delay of zero they never are.
    /// </summary>
    private bool IsFresh(DateTimeOffset readAt) => readAt + m_updateDelay > clock.GetUtcNow();

    private bool TryTakeScores(Leaderboard[] leaderboards)
    {
        const string Step = $"{SOURCE}.[OnGetLeaderboardsByEventSuccess]";
        if (leaderboards.Length > 1) Log.Error($"{Step} Did not expect {leaderboards.Length} different leaderboards!");
        // Needs at least one leaderboard, and the first must have scores that aren't null. An
        // empty score array passes and counts as success; further leaderboards are logged above
        // and ignored.
        if (leaderboards is not [{ Scores: { } scores } first, ..])
        {
            Log.Error($"{Step} was called with null scores, if the event does not have Leaderboard "
                + "GetLeaderboardPlayers should not have been called!");
            DisableLeaderboard();
            return false;
        }
        SetPlayerLeaderboardKey(first.Key ?? "");
        (m_scores, m_lastUpdateTime) = ([.. scores, .. MakeFakePlayers(scores)], clock.GetUtcNow());
        return true;
    }

    private Score? MakeFriendRow(SocialMediaLeaderboardScoreDto entry)
    {
        const string Step = $"{SOURCE}.[OnGetLeaderboardFriendsSuccess]";
        // An entry with fewer attributes than were asked for is left out, as its row would be
        // incomplete.
        if (entry.Attributes.Length < m_attributes!.All.Length)
        {
            Log.Warning($"{Step} Did not receive proper amount of attributes for player:{entry.SocialMediaPlatform} - {entry.SocialId}");
            return null;
        }
        // Starts from the player's row: for the own entry its id and name stay, for a friend both
        // are replaced below.
        var row = MakePlayerRow();
        if (entry.SocialId != Friends!.UserId)
        {
            // Id and platform must both match, since an id is only meaningful within its platform.
            var name = Friends.Friends.FirstOrDefault(f => f.Id == entry.SocialId && f.Platform == entry.SocialMediaPlatform)?.Name;
            if (string.IsNullOrWhiteSpace(name))
            {
                Log.Error($"{Step} Could not find friend or friend name is empty. "
                    + $"SocialId={entry.SocialId} Platform={entry.SocialMediaPlatform}.");
                return null;
            }
            (row.PlayerId, row.Nickname) = (entry.Attributes[0].PlayerId, name);
        }
        foreach (var item in entry.Attributes) row.Attributes[item.Name ?? ""] = item.Value;
        return row;
    }

    /// <summary>For testers: fills the group up with varied copies of its rows.</summary>
    private IEnumerable<Score> MakeFakePlayers(Score[] rows)
    {
        // Without a real row there is no model to copy.
        if (rows.Length == 0 || !preferences.GetLeaderboardDebugFakePlayers()) yield break;
        // The amount is the size of the whole group, not the number of fakes: 12 real rows and an
        // amount of 50 give 38 fakes, fake_12 to fake_49. An amount of 12 or less gives none.
        for (var i = rows.Length; i < preferences.GetFakePlayersAmount(); i++)
        {
            var model = rows[RandomSeed.dice.Next(rows.Length)];
            // The attributes are copied into a new collection, so that changing the amount below
            // leaves the model's row as it is.
            var fake = new Score(FAKE_PREFIX + model.PlayerId, $"{FAKE_PREFIX}{i}", model.LeaderboardKey)
            { Attributes = new(model.Attributes) };
            // The factor runs from 0.9 to just under 1.1: a roll of 0.75 gives 1 + 0.1 * 0.5, so
            // 1000 becomes 1050. A model without an amount is copied unchanged.
            if (fake.Attributes.TryGetValue(m_attributes!.Amount, out var amount))
                fake.Attributes[m_attributes.Amount] = amount * (1 + FAKE_SPREAD * (2 * RandomSeed.dice.NextDouble() - 1));
            yield return fake;
        }
    }
}
