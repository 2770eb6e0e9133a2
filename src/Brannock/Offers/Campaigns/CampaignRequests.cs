/*
 * Asks the campaign service which offer suits the player, and starts the offer named in the
 * answer. There are two ways to a request: Start asks directly when another content has been
 * entered, and Update asks for a new session configuration at intervals, whose SessionConfigured
 * event then sends the request. Both end in OnRequestCampaignEngagement, which starts the offer
 * and logs the answer. The component listens to the service from Start until OnDestroy.
 */
using Brannock.App;
using Brannock.Currencies;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Offers;

/// <summary>Asks for a campaign when a content is entered and at every refresh of the session; the answer may start an offer.</summary>
public sealed class CampaignRequests : Component
{
    private const string IN_APP_MESSAGING_REFRESH_TIME_KEY = "in_app_messaging_refresh_time";
    private const string IN_APP_MESSAGING_MAINGAME_ENABLED_KEY = "campaign_request_main_game_enabled";
    private const string IN_APP_MESSAGING_EVENT_ENABLED_KEY = "campaign_request_event_enabled";
    private const string LOG_PREFIX = "OnRequestCampaignEngagement:";

    [Inject] private ICampaignService m_campaigns = null!;
    [Inject] private CampaignSessions m_sessions = null!;
    [Inject] private Lazy<OfferCollection> m_offers = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private ContentIdentity m_identity = null!;
    [Inject] private CurrencyService m_currencyService = null!;
    [Inject] private ITimerService m_timerService = null!;
    [Inject] private ISettingsReader m_settings = null!;
    [Inject] private IPreferences m_preferences = null!;

    private ValidationData m_requestSessionConfig;
    private bool m_requestSessionEnabled;

    protected override void Start()
    {
        var refreshTime = m_settings.Get(IN_APP_MESSAGING_REFRESH_TIME_KEY, 1800f);
        m_requestSessionConfig.Setup(refreshTime);
        // A refresh time of 0 or less turns off the repeated requests only; the request on entry
        // has its own setting.
        m_requestSessionEnabled = refreshTime > 0;
        m_campaigns.SessionConfigured += RequestEngagement;

        var isMainGame = m_content.IsMainGame();
        var asksOnEntry = m_settings.Get(isMainGame ? IN_APP_MESSAGING_MAINGAME_ENABLED_KEY : IN_APP_MESSAGING_EVENT_ENABLED_KEY, false);
        // Loading the same content again is not an entry, so it sends no request.
        if (!asksOnEntry || m_identity.PreviousContentId == m_identity.CurrentContentId) return;
        // TryNote must come last, since it marks the session as used. If it ran before the checks
        // above, an entry that sends nothing would use up the one request of that session.
        if (m_sessions.TryNote(isMainGame, m_campaigns.SessionId)) RequestEngagement();
    }

    protected override void Update()
    {
        if (!m_requestSessionEnabled || !m_requestSessionConfig.CanValidate()) return;
        m_campaigns.RequestSessionConfiguration();
        m_requestSessionConfig.Reset();
    }

    /// <summary>
    /// Without this, the service would go on calling a destroyed component and keep it in memory.
    /// </summary>
    protected override void OnDestroy() => m_campaigns.SessionConfigured -= RequestEngagement;

    /// <summary>
    /// The stage index is counted from 0 and sent counted from 1, so a stored 4 goes out as level
    /// 5. The index in the preferences comes first; the content's own is used when none is stored.
    /// </summary>
    private void RequestEngagement() => m_campaigns.RequestEngagement(
        m_content.IsMainGame() ? "requestCampaignMainGame" : "requestCampaignEvent",
        [
            ("clientVersion", BuildInfo.Version),
            ("contentID", m_content.staticDataId),
            ("userLevel", m_preferences.GetInt(PlayerPrefsUtility.CURRENT_STAGE_INDEX_KEY, m_content.currentStageIndex) + 1),
            ("hardBalance", m_currencyService.HardCurrency!.Get()),
            ("softBalance", m_currencyService.SoftCurrency!.Get()),
        ],
        OnRequestCampaignEngagement);

    private void OnRequestCampaignEngagement(JObject response)
    {
        // The answer comes through a callback and may arrive after the component is destroyed.
        if (!IsAlive) return;
        // Anything but a string as the offer's id is passed over. In an event the id gets the
        // event's id in front: "x" in the event "fair" is looked up as "fair_x".
        if (response["parameters"] is JObject parameters && parameters["special_offer_id"] is JValue { Value: string id })
            StartOffer(m_content.IsMainGame() ? id : $"{m_content.contentData.id}_{id}");
        // The two known groups are opened up by one step for the log, so {"parameters": {"a": 1},
        // "b": 2} is listed as a and b. A group that is not an object adds nothing.
        var entries = response.Properties().SelectMany(
            static entry => entry.Name is "eventParams" or "parameters" ? (entry.Value as JObject)?.Properties() ?? [] : [entry]);
        Log.Info(LOG_PREFIX + string.Concat(entries.Select(static entry => $"\n{entry.Name} - {entry.Value}")));
    }

    private void StartOffer(string id)
    {
        // An unknown offer and one that is already running are both left alone, so a repeated
        // answer does not start the offer again.
        if (m_offers.Value.WithID(id) is not { isActive: false } offer) return;
        Log.Info($"{LOG_PREFIX} special_offer_id - {id}");
        offer.StartSpecialOffer(m_timerService.timestamp, isLocalTriggered: false);
    }
}
