using Brannock.App;
using Brannock.Story;

namespace Brannock.LiveEvents;

/// <summary>Shows the balloon of the player's first event, once the town earns something by itself meanwhile.</summary>
public sealed class StarterEventTutorial() : Tutorial(ID)
{
    public const string ID = "starter_event_tutorial";
    private const string STARTER_EVENT_TUTORIAL_DONE_KEY = "starter_event_tutorial_done";

    [Inject] private IPrefsManager m_prefsManager = null!;
    [Inject] private ContentEventManager m_contentEventManager = null!;
    [Inject] private ICorvanePlayerEventsService m_eventsService = null!;

    /// <summary>It has no record: a preference of the game remembers that it has shown.</summary>
    public bool IsTaught => m_prefsManager.Get(STARTER_EVENT_TUTORIAL_DONE_KEY, false);
    public override bool ShowsOnce => true;
    public override bool IsDue => Balloon is { EventState: EventState.IsHappening } && Generators.Any(static g => g.IsAutomated());
    public override bool IsDeedDone => m_eventsService.PlayerEventEditions.Contains(LocalEditions.STARTER_EVENT_ID);

    private EventBalloonData? Balloon =>
        m_contentEventManager.TryGetBalloonByEventId(LocalEditions.STARTER_EVENT_ID, out var balloon) ? balloon : null;

    public override IEnumerable<TutorialStep> Steps() =>
        [TutorialStep.Look(() => Balloon?.Node, "push_notification.event_started.message") with { LetsTapThrough = true }];

    public override void Complete()
    {
        base.Complete();
        m_prefsManager.Set(STARTER_EVENT_TUTORIAL_DONE_KEY, true);
    }
}
