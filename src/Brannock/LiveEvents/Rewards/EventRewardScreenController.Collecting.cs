/*
 * Pays what an edition that is over owes the player, and ends it. A tap leads through up to two
 * requests: the scores, if the edition has a leaderboard, and then the update that takes the
 * player out of the event. Only a successful update leads to CollectEventRewards, which finishes
 * the edition, grants the three kinds of prizes, clears the saved keys and sends the analytics.
 * IsCollecting spans the requests and blocks a second tap; a failed request releases it through
 * OnUpdatePlayerError, so that the player can try again.
 */
using System.Globalization;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Offers;
using Brannock.Ui;
using Skelmir.Models.Entities;
using Skelmir.SDK;
using Tivra;

namespace Brannock.LiveEvents;

// Paying the prizes
public sealed partial class EventRewardScreenController
{
    [Inject] private UIExplosionService m_explosionService = null!;
    [Inject] private SystemLanguage m_systemLanguage = null!;
    [Inject] private FinishedEditions m_finishedEditions = null!;

    /// <summary>From the tap on.</summary>
    public bool IsCollecting { get; private set; }

    /// <summary>
    /// Marks that the backend has refused the scores of this edition once. The invariant culture
    /// keeps the key the same when the device's language changes.
    /// </summary>
    private string PlaceRefusedKey => string.Create(CultureInfo.InvariantCulture, $"{ContentId}.{Event.Id}.place_refused");

    public void OnCollectRewardsButtonClick()
    {
        if (IsCollecting || LoadingLeaderboards || !IsJoined) return;
        IsCollecting = true;
        // The scores are requested again even if the screen has loaded them, as that first request
        // may have failed. A final place already saved with prizes is reused, so later scores do
        // not change it.
        if (Event.EventEditionHasLeaderboard())
            m_leaderboardManager.GetLeaderboardPlayers(Event, OnGetLeaderboardSuccess, OnGetLeaderboardError);
        else UpdatePlayer();
    }

    private void OnGetLeaderboardSuccess(Score[] scores)
    {
        OnGetLeaderboardPlayersSuccess(scores);
        UpdatePlayer();
    }

    /// <summary>
    /// Without a place nothing is paid, and the player may try again. Once the backend has refused it twice, or has no scores
    /// at all (null), the other prizes are paid.
    /// </summary>
    private void OnGetLeaderboardError(SkelmirError? error)
    {
        // On a first refusal the mark is missing: it is set, the error is shown and nothing is
        // paid. On a second one the mark exists, and the code goes on to pay the rest. An
        // unanswered request never sets the mark, so being offline does not use up the first
        // refusal. With a place known from the opening, any error is passed over.
        if (!m_hasFinalPlace && error is not null && (error.IsUnanswered || !m_prefsManager.Has(PlaceRefusedKey)))
        {
            if (!error.IsUnanswered) m_prefsManager.Set(PlaceRefusedKey, true);
            OnUpdatePlayerError(error);
            return;
        }
        if (!m_hasFinalPlace) m_leaderboardManager.SetPlayerLeaderboardKey("");
        UpdatePlayer();
    }

    /// <summary>Tells the backend that the player is in no event any more.</summary>
    private void UpdatePlayer()
    {
        var player = m_skelmir.Player.Player!;
        m_skelmir.Player.UpdatePlayer(
            player.CreationDate, player.LastSaveGame, lastEventId: null, m_systemLanguage.Name,
            player.IsLocalPersistenceOutdated, player.IsFTUE, _ => CollectEventRewards(), OnUpdatePlayerError);
    }

    /// <summary>
    /// Prizes and the end of the edition are saved in one frame. Whatever fails here,
    /// the screen has let go by then, and the next edition can be entered.
    /// </summary>
    private void CollectEventRewards()
    {
        // An answer that arrives after the town is gone pays nothing and leaves the edition's
        // saved state as it was.
        if (!IsInTown) return;
        IsCollecting = false;
        HideScreen();
        if (!IsJoined) return;
        // Finishing comes before paying, so an exception in one of the steps below cannot leave
        // the edition open to be paid again.
        m_eventsService.FinishEvent(m_prefsManager, Event);
        var milestoneRewards = CollectMilestoneRewards();
        var leaderboardRewards = CollectLeaderboardRewards();
        CollectSoftCurrencyBonus();
        // Some of these keys name only the content, not the edition. The mark of the told ending,
        // for example, would keep the last scene of the next edition from playing.
        string[] editionKeys =
        [
            LeaderboardManager.ScoreKey(Event), UIEventMilestonePanel.ProgressKey(ContentId), EventScreenOpener.EndingToldKey(Event),
            UncollectedProfit.KeyOf(ContentId), PlaceRefusedKey, FinalPlaceKey,
        ];
        foreach (var key in editionKeys.Where(m_prefsManager.Has)) m_prefsManager.Delete(key);
        m_finishedEditions.Forget();
        SendRewardClaimedAnalytics(milestoneRewards, leaderboardRewards);
    }

    private CurrencyAmount[] CollectMilestoneRewards()
    {
        if (!EventSettings.CanClaimRewards(m_content.staticDataId)) return [];
        // The amounts are gathered before the claim, and OfType drops the milestones without a
        // currency prize. The wallet is only told of them here, whereas Grant has it give the
        // prizes.
        CurrencyAmount[] amounts = [.. EventSettings.GetEarnedMilestones().Select(FindPrize).OfType<CurrencyAmount>()];
        EventSettings.ClaimRewards(m_content.staticDataId);
        m_wallet.ReportGiven(amounts, new(AnalyticsItemType.EventReward, ContentId));
        Explode(amounts);
        return amounts;
    }

    private CurrencyAmount[] CollectLeaderboardRewards()
    {
        if (PlayerLeaderboardRewards.Length == 0) return [];
        Grant(PlayerLeaderboardRewards, AnalyticsItemType.EventLeaderboardReward);
        m_analyticsManager.SendEventLeaderboardRewardEvent(m_content, PlayerLeaderboardRewards);
        return PlayerLeaderboardRewards;
    }

    private void CollectSoftCurrencyBonus()
    {
        // The amount was worked out in SetupEnding: at the default settings a balance of 100 gives
        // 25, and 4000 gives 1000, cut to 500. The balance it came from is then set to zero.
        Grant([new(TivraExtensions.SOFT_CURRENCY_ID, SoftCurrencyBonusAmount)], AnalyticsItemType.EventReward);
        m_prefsManager.Set(ContentEventListener.SoftCurrencyKey(ContentId), 0);
    }

    private void Grant(CurrencyAmount[] prizes, AnalyticsItemType source)
    {
        m_wallet.Give(prizes, new(source, ContentId));
        Explode(prizes);
    }

    private void Explode(CurrencyAmount[] prizes)
    {
        var origin = m_screenManager.GetScreen<EventRewardScreen>().Node.WorldPosition;
        foreach (var prize in prizes)
            m_explosionService.DoCurrencyExplosion(prize.currencyId, origin, prize.currencyAmount, fromWorldPosition: false);
    }

    private void SendRewardClaimedAnalytics(CurrencyAmount[] milestoneRewards, CurrencyAmount[] leaderboardRewards)
    {
        var end = GetEventCompletedTimestamp();
        // Only milestones completed before the end count; one completed at exactly that
        // millisecond does not.
        var completed = EventSettings.eventSettingsSavedData.milestoneCompletionInfo.Count(info => info.completionTime < end);
        // The cast drops the fraction for the report, so 2.75 is sent as 2. The place stays 0 when
        // there is no leaderboard key.
        var (key, place, bonus) = (m_leaderboardManager.GetPlayerLeaderboardKey(), 0, (int)SoftCurrencyBonusAmount);
        if (key.Length > 0)
        {
            place = m_leaderboardManager.GetPlayerPosition();
            m_signalBus.Fire(new OnLeaderboardFinishedSignal(ContentId, key, Event.Id, place, completed, leaderboardRewards));
            m_leaderboardManager.SetPlayerLeaderboardKey("");
        }
        m_signalBus.Fire(new OnClaimRewardsEventSignal(Event, key, place, bonus, bonus, completed, milestoneRewards));
    }
}
