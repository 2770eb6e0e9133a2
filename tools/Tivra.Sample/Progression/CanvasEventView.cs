/*
 * Shows one timed event with buttons that depend on how far it has come, and a bar that follows
 * its time. Initialize connects the view, stores the services and listens for events that start,
 * end or are claimed. Those handlers, like OnEnable, go through UpdateView, which sets the buttons
 * and then either fills the bar or subscribes to the timer. The clicks only call the settings, the
 * content service or Main; the display changes when the matching event comes back.
 */
namespace Tivra.Tools.Common;

/// <summary>Starts, enters, ends and claims one timed event by hand.</summary>
public class CanvasEventView : CanvasTimerView
{
    private IEventSettings? _eventSettings;
    private IEventContentService _eventContentService = null!;
    private Main _main = null!;
    private string _eventContentId = "";
    private Label m_eventTitleText = null!, m_errorText = null!;
    private Button m_startEventButton = null!, m_enterEventButton = null!, m_endEventButton = null!, m_claimRewardsButton = null!;

    protected override void Awake()
    {
        m_startEventButton.AddListener(() => _eventSettings!.StartEvent(_timerService!.timestamp));
        m_endEventButton.AddListener(() => _eventSettings!.EndEvent(_timerService!.timestamp));
        m_enterEventButton.AddListener(HandleEnterEventButtonClick);
        m_claimRewardsButton.AddListener(() => _eventContentService.ClaimRewards(_eventContentId));
    }

    /// <summary>
    /// Disabling ends the timer subscription, so enabling has to run the whole update to subscribe
    /// again if the event is still active.
    /// </summary>
    protected override void OnEnable() => UpdateView(_eventContentId);
    protected override void OnDisable() => EndTimer();

    public virtual void Initialize(
        IEventSettings eventSettings, Main main, IEventManager eventManager, IEventContentService eventContentService,
        ITimerService timerService)
    {
        Connect(eventManager);
        (_eventSettings, _main, _eventContentService, _timerService) = (eventSettings, main, eventContentService, timerService);
        _eventContentId = eventSettings.eventSettingsData.eventContentId;
        m_eventTitleText.Text = $"Event Content ID: {_eventContentId}";
        Listen<ClaimEventRewardsPlayerEvent>(claimed => UpdateView(claimed.eventSettings.eventSettingsData.eventContentId));
        Listen<EventStartedEvent>(started => UpdateView(started.eventContentId));
        Listen<EventEndedEvent>(ended => UpdateView(ended.eventContentId));
        // The bar is reset before UpdateView, because that call fills it to 1 for a completed
        // event; the other way round would empty it again.
        UpdateProgression(0);
        UpdateView(_eventContentId);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        // A null here makes UpdateView return at once, so enabling the node after a cleanup does
        // not subscribe to the timer.
        _eventSettings = null;
    }

    private void UpdateView(string changedEventId)
    {
        // The handlers receive the id of whichever event changed, and several of these views can
        // be listening, so other ids are dropped.
        if (_eventSettings is null || changedEventId != _eventContentId) return;
        UpdateButtonStates(_eventSettings);
        UpdateProgressSlider(_eventSettings);
    }

    protected virtual void UpdateButtonStates(IEventSettings settings)
    {
        var saved = settings.eventSettingsSavedData;
        var claimable = _eventContentService.CanClaimRewards(_eventContentId);
        // Starting is offered only to an event that is neither complete nor has a start time.
        m_startEventButton.Node.SetActive(saved is { isComplete: false, timeStartedInMilliseconds: 0 });
        m_endEventButton.Node.SetActive(settings.isActive);
        m_enterEventButton.Node.SetActive(settings.isActive);
        m_claimRewardsButton.Node.SetActive(claimable);
        // The message appears just for a completed event with nothing to claim: either its rewards
        // were taken, or they were not earned.
        m_errorText.Node.SetActive(saved.isComplete && !claimable);
        m_errorText.Text = saved.areRewardsClaimed ? "Rewards have been claimed!" : "Did not meet requirements for rewards!";
    }

    protected virtual void UpdateProgressSlider(IEventSettings settings)
    {
        if (settings.eventSettingsSavedData.isComplete) OnTimerEnded(1);
        if (!settings.isActive) return;
        // The span must be set before subscribing, since the timer reads it from this listener
        // through timerSubscription.
        _timerSubscription = SpanOf(settings);
        _timerService!.Subscribe(this);
    }

    protected virtual void HandleEnterEventButtonClick()
    {
        _main.StartGame(_eventContentId);
        EngineLog.message($"Debug: Switching to Content {_eventContentId}");
    }
}
