namespace Tivra.Tools.Common;

/// <summary>Inside an event: shows the time that has run, ends the event early, and leads back to the main content.</summary>
public class CanvasReturnToMainContentView : CanvasTimerView
{
    private IEventSettings? _eventSettings;
    private Main _main = null!;
    private string _mainContentId = "";
    private Button m_returnToMainContentButton = null!, m_endEventButton = null!;

    protected override void Awake()
    {
        m_returnToMainContentButton.AddListener(HandleBackToMainContentButtonClick);
        m_endEventButton.AddListener(HandleEndEventButtonClick);
    }

    protected override void OnEnable() => UpdateButtonStates();

    public virtual void Initialize(Main main, string mainContentId, IEventSettings eventSettings, ITimerService timerService)
    {
        (_main, _mainContentId, _eventSettings, _timerService) = (main, mainContentId, eventSettings, timerService);
        _timerSubscription = SpanOf(eventSettings);
        UpdateButtonStates();
        UpdateProgression(0);
        timerService.Subscribe(this);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        (_timerSubscription, _timerService, _eventSettings) = (null, null, null);
    }

    /// <summary>Ending an event that is over would move its end, and with it which milestones count.</summary>
    public override void OnTimerEnded(long count)
    {
        base.OnTimerEnded(count);
        m_endEventButton.Node.SetActive(false);
    }

    protected virtual void UpdateButtonStates() => m_endEventButton.Node.SetActive(_eventSettings is { isActive: true });

    protected virtual void HandleEndEventButtonClick()
    {
        _eventSettings!.EndEvent(_timerService!.timestamp);
        OnTimerEnded(1);
    }

    protected virtual void HandleBackToMainContentButtonClick()
    {
        _main.StartGame(_mainContentId);
        EngineLog.message($"Debug: Switching to Content {_mainContentId}");
    }
}
