using System.Globalization;
using Brannock.Analytics;
using Brannock.App;
using Brannock.Store;
using Skelmir.Models.Entities;
using Skelmir.SDK;
using Tivra;

namespace Brannock.LiveEvents;

// What an edition that is over owes the player, and the sale of one more prize
public sealed partial class EventRewardScreenController
{
    private const string SOFT_CURRENCY_BONUS_PERCENTAGE_KEY = "event_soft_currency_conversion_porcentage";
    private const string MAXIMUM_TAPES_CONVERSION_KEY = "maximum_tapes_conversion";
    private const string UNLOCK_MILESTONE_SINK_COST = "event_milestone_sink_cost";
    private const float DEFAULT_BONUS_SHARE = 0.25f, DEFAULT_LARGEST_BONUS = 500;
    private const int DEFAULT_MILESTONE_COST = 50;

    private bool m_hasFinalPlace;

    /// <summary>The leaderboard's prizes for the player's final place.</summary>
    public CurrencyAmount[] PlayerLeaderboardRewards { get; private set; } = [];
    /// <summary>What the event's own soft currency turns into.</summary>
    public double SoftCurrencyBonusAmount { get; private set; }
    public bool LoadingLeaderboards { get; private set; }
    public int NextMilestoneCost => m_settingsReader.Get(UNLOCK_MILESTONE_SINK_COST, DEFAULT_MILESTONE_COST);

    private string FinalPlaceKey => string.Create(CultureInfo.InvariantCulture, $"{ContentId}.{Event.Id}.final_place");

    /// <summary>
    /// The first prize that was missed. None before a first one is earned, after a purchase, or when it is hard currency.
    /// </summary>
    public int? FindMilestoneForSale()
    {
        if (ShowAllRewards || NextMilestoneCost <= 0) return null;
        int[] milestones = [.. Enumerable.Range(0, MilestoneRewards.Length)];
        if (!milestones.Any(IsReached) || milestones.Any(IsBought)) return null;
        foreach (var index in milestones)
            if (MilestoneRewards[index] is { } prize && !IsReached(index))
                return prize.currencyId == TivraExtensions.HARD_CURRENCY_ID ? null : index;
        return null;
    }

    /// <summary>Takes the price and makes that milestone an earned one. Does nothing when it is no longer for sale.</summary>
    public void AddNextMilestoneReward(int milestone)
    {
        if (IsCollecting || FindMilestoneForSale() != milestone) return;
        m_wallet.TryTake(
            new(TivraExtensions.HARD_CURRENCY_ID, NextMilestoneCost),
            new(AnalyticsItemType.EventReward, MilestoneRewards[milestone]!.Value.currencyId),
            () => EventSettings.SetMilestoneCompletionTime(m_milestoneIds[milestone], MilestoneCompletionInfo.BOUGHT));
    }

    private void SetupEnding()
    {
        if (!IsJoined)
        {
            GenericCallback = Dismiss;
            return;
        }
        // The framework's timer may not have fired yet, knows nothing of a withdrawn edition, and only starts with a first visit
        if (!EventSettings.eventSettingsSavedData.isComplete) EventSettings.EndEvent(GetEventCompletedTimestamp());
        SetSoftCurrencyBonusAmount();
        if (IsInMainGame) (GenericButtonTextKey, GenericCallback) = (BUTTON_COLLECT, OnCollectRewardsButtonClick);
        else GenericCallback = m_travel.Leave;
        LoadingLeaderboards = Event.EventEditionHasLeaderboard();
        if (LoadingLeaderboards)
            m_leaderboardManager.GetLeaderboardPlayers(Event, OnGetLeaderboardPlayersSuccess, OnGetLeaderboardPlayersError);
    }

    /// <summary>Closes the screen of an edition that the player never joined.</summary>
    private void Dismiss()
    {
        HideScreen();
        m_contentEventManager.UpdateBalloonList();
    }

    private void OnGetLeaderboardPlayersSuccess(Score[] scores)
    {
        if (m_prefsManager.GetJson<FinalPlace>(FinalPlaceKey) is { } shown)
        {
            m_leaderboardManager.SetPlayerPosition(shown.Place);
            PlayerLeaderboardRewards = Array.FindAll(shown.Prizes, prize => m_staticDataManager.HasData<ICurrencyData>(prize.currencyId));
        }
        else
        {
            m_leaderboardManager.CalculatePlayerPosition(scores, GetEventCompletedTimestamp());
            PlayerLeaderboardRewards = GetPrizes(m_leaderboardManager.GetPlayerRewardsIds(Event));
            if (PlayerLeaderboardRewards.Length > 0)
                m_prefsManager.SetJson(FinalPlaceKey, new FinalPlace(m_leaderboardManager.GetPlayerPosition(), PlayerLeaderboardRewards));
        }
        (m_hasFinalPlace, LoadingLeaderboards) = (true, false);
    }

    private void OnGetLeaderboardPlayersError(SkelmirError? error)
    {
        Log.Error($"[EventRewardScreenController].[OnGetLeaderboardPlayersError] Error getting leaderboards:{error?.Summary}");
        LoadingLeaderboards = false;
    }

    private void SetSoftCurrencyBonusAmount()
    {
        var balance = m_prefsManager.Get(ContentEventListener.SoftCurrencyKey(ContentId), 0);
        var bonus = balance * m_settingsReader.Get(SOFT_CURRENCY_BONUS_PERCENTAGE_KEY, DEFAULT_BONUS_SHARE);
        SoftCurrencyBonusAmount = Math.Max(0, Math.Min(bonus, m_settingsReader.Get(MAXIMUM_TAPES_CONVERSION_KEY, DEFAULT_LARGEST_BONUS)));
    }

    private long GetEventCompletedTimestamp() => EventSettings.eventSettingsSavedData is { isComplete: true } saved
        ? saved.timeCompletedInMilliseconds
        : Math.Min(TimerUtil.ToTimestamp(m_serverTime.CurrentServerTime), Event.GetEndTimestamp());

    private bool IsBought(int milestone) => GetCompletionInfo(milestone) is { completionTime: MilestoneCompletionInfo.BOUGHT };

    /// <summary>A place as the player was first shown it. Its prizes come, whoever sends a late score or draws up other ones.</summary>
    private sealed record FinalPlace(int Place, CurrencyAmount[] Prizes);
}
