using System.Globalization;
using Brannock.App;
using Brannock.Currencies;
using Skelmir.Models.Entities;
using Skelmir.SDK;
using Tivra;

namespace Brannock.LiveEvents;

/// <summary>Counts the player's score in an event, ranks the rows of its leaderboard and knows the prizes of each place.</summary>
public sealed partial class LeaderboardManager(
    IContent content, IPrefsManager prefsManager, IPreferences preferences, ISettingsReader settingsReader, ILoaderService loaderService,
    ICorvanePlayerEventsService eventsService, IEventManager eventManager, SignalBus signalBus, CurrencyService currencyService,
    LeaderboardOfflineScoreTracker offlineScoreTracker, SyncedScore syncedScore, SkelmirSDK skelmir, TimeProvider clock,
    Lazy<ILeaderboardFriends>? friends = null) : IGameScenePart, IDisposable
{
    private const string EVENT_LEADERBOARD_ENABLED_KEY = "event_leaderboard_visible";
    private const string EVENT_LEADERBOARD_DELAY_KEY = "event_leaderboard_update_delay";
    private const string EVENT_LEADERBOARD_REWARDS_ENABLED_KEY = "event_leaderboard_reward_enabled";
    private const string PLAYER_LEADERBOARD_KEY = "player_leaderboard", PLAYER_LEADERBOARD_POSITION_KEY = "player_leaderboard_position";
    private const float DEFAULT_DELAY_MINUTES = 5;

    private readonly Subscriptions m_subscriptions = new();
    private bool m_leaderboardEnabled = true, m_isDisposed;

    public bool IsLeaderboardRewardsEnabled => settingsReader.Get(EVENT_LEADERBOARD_REWARDS_ENABLED_KEY, false);
    public bool IsLeaderboardVisible => settingsReader.Get(EVENT_LEADERBOARD_ENABLED_KEY, true);
    public bool IsLeaderboardEnabled => m_leaderboardEnabled && GetPlayerLeaderboardKey().Length > 0;
    /// <summary>The joined edition of the content that is played; in the main game, any joined one.</summary>
    public Event? CurrentEvent => eventsService.GetCurrentEventEdition(content.staticDataId);
    /// <summary>Null without a friends login.</summary>
    public ILeaderboardFriends? Friends => friends?.Value;

    public string GetPlayerLeaderboardKey() => prefsManager.Get(PLAYER_LEADERBOARD_KEY) ?? "";

    public void SetPlayerLeaderboardKey(string key) => prefsManager.Set(PLAYER_LEADERBOARD_KEY, key);

    public int GetPlayerPosition() => prefsManager.Get(PLAYER_LEADERBOARD_POSITION_KEY, 1);

    public void SetPlayerPosition(int position) => prefsManager.Set(PLAYER_LEADERBOARD_POSITION_KEY, position);

    public double GetPlayerScore() => CurrentEvent is { } edition ? prefsManager.Get(ScoreKey(edition), 0d) : 0;

    /// <summary>Only gains count, and only until the edition's end.</summary>
    public void AddScore(double amount)
    {
        if (amount > 0 && CurrentEvent is { } edition && eventsService.GetState(edition) != EventState.IsOver)
            prefsManager.Set(ScoreKey(edition), GetPlayerScore() + amount);
    }

    /// <summary>The game preference with the player's score.</summary>
    public static string ScoreKey(Event edition) =>
        string.Create(CultureInfo.InvariantCulture, $"{edition.Content}.{edition.Id}.{TivraExtensions.IDLE_CURRENCY_ID}_total");

    public bool IsPlayer(Score row) => row.PlayerId == skelmir.Player.Player?.PlayerId;

    /// <summary>A row for the player, without any score.</summary>
    public Score MakePlayerRow() => new(skelmir.Player.Player?.PlayerId, skelmir.Player.Player?.Nickname, GetPlayerLeaderboardKey());

    /// <summary>
    /// By the attributes of the edition that was read last. The player's own is at least what the save has counted, since
    /// the last gains may not have reached the backend.
    /// </summary>
    public double GetCalculatedScore(Score row, long timestamp) =>
        Math.Max(m_attributes?.GetCalculatedScore(row, timestamp) ?? 0, IsPlayer(row) ? GetPlayerScore() : 0);

    /// <summary>Stores the player's place at that moment; the last one when the rows lack the player.</summary>
    public void CalculatePlayerPosition(Score[] scores, long timestamp)
    {
        var index = scores.OrderByDescending(row => GetCalculatedScore(row, timestamp)).ToList().FindIndex(IsPlayer);
        if (index < 0) Log.Error("[LeaderboardManager].[CalculatePlayerPosition] Could not find player on scores list!");
        SetPlayerPosition(index < 0 ? scores.Length : index + 1);
    }

    /// <summary>The tiers, the best first. Each one's position is the last place that it covers.</summary>
    public LeaderboardRewards[] GetLeaderboardRewards(Event? edition) =>
        !IsLeaderboardRewardsEnabled || !edition.EventEditionHasLeaderboard() ? [] :
        [
            .. loaderService.LoadAllEntitiesOfType<LeaderboardRewards, ILeaderboardRewardsData>()
                .Where(tier => tier.LeaderboardRewardsData.contentId == edition!.Content)
                .OrderBy(static tier => tier.LeaderboardRewardsData.position),
        ];

    public string[] GetLeaderboardRewardsAtPosition(Event edition, int position) =>
        Array.Find(GetLeaderboardRewards(edition), tier => tier.LeaderboardRewardsData.position >= position)
            ?.LeaderboardRewardsData.rewardIds ?? [];

    public string[] GetPlayerRewardsIds(Event edition) => GetLeaderboardRewardsAtPosition(edition, GetPlayerPosition());

    public void DisableLeaderboard() => m_leaderboardEnabled = false;

    /// <summary>Reads the player's group once; from then on reads are cached.</summary>
    public void TryInitializeLeaderboard(Event edition, Action? onSuccess = null, Action? onError = null)
    {
        m_leaderboardEnabled = true;
        GetLeaderboardPlayers(edition, _ =>
        {
            if (IsLeaderboardEnabled)
                m_updateDelay = TimeSpan.FromMinutes(settingsReader.Get(EVENT_LEADERBOARD_DELAY_KEY, DEFAULT_DELAY_MINUTES));
            onSuccess?.Invoke();
        }, _ =>
        {
            DisableLeaderboard();
            onError?.Invoke();
        });
    }

    public void Dispose()
    {
        m_isDisposed = true;
        m_subscriptions.Dispose();
        syncedScore.Stop();
    }

    void IGameScenePart.Build(GameRoots roots)
    {
        if (IsLeaderboardVisible && !content.IsMainGame() && CurrentEvent is { } edition && edition.EventEditionHasLeaderboard())
            StartCounting(edition);
        else DisableLeaderboard();
        offlineScoreTracker.StopTracking();
    }

    private void StartCounting(Event edition)
    {
        var idleCurrency = currencyService.IdleCurrency!;
        if (GetPlayerScore() > 0) AddScore(offlineScoreTracker.GetOfflineEarnings().GetValueOrDefault(idleCurrency));
        m_subscriptions.Add(eventManager.Listen<CurrencyChangedEvent>(change => AddScore(change.difference), idleCurrency));
        // The backend counts on from the last numbers that it has got, while the player is away and up to the end
        m_subscriptions.Add(signalBus.Listen<OnLeavingEventSignal>(syncedScore.SendNow));
        m_subscriptions.Add(signalBus.Listen<OnEndEventSignal>(syncedScore.Stop));
        if (eventsService.GetState(edition) != EventState.IsOver) syncedScore.Start(edition, GetPlayerScore);
        TryInitializeLeaderboard(edition);
    }
}
