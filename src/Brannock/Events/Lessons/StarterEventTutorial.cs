/*
 * Points the player to the starter event's balloon while that event is happening. The lesson is
 * due until Complete stores its flag, and its deed is done once the starter edition is among the
 * joined ones.
 */
using Brannock.App;
using Brannock.Story;

namespace Brannock.Events;

/// <summary>Shows the balloon of the player's first event.</summary>
public sealed class StarterEventTutorial() : Tutorial(ID)
{
    public const string ID = "starter_event_tutorial";
    private const string DONE_KEY = "starter_event_tutorial_done";

    [Inject] private IPrefsManager m_prefsManager = null!;
    [Inject] private ContentEventManager m_contentEventManager = null!;
    [Inject] private ICorvanePlayerEventsService m_eventsService = null!;

    public override bool IsDue => !m_prefsManager.Get(DONE_KEY, false) && Balloon is { EventState: EventState.IsHappening };
    public override bool IsDeedDone => m_eventsService.PlayerEventEditions.Contains(LocalEditions.STARTER_EVENT_ID);

    /// <summary>
    /// Looked up afresh on each use, and null while there is no such balloon.
    /// </summary>
    private EventBalloonData? Balloon =>
        m_contentEventManager.TryGetBalloonByEventId(LocalEditions.STARTER_EVENT_ID, out var balloon) ? balloon : null;

    /// <summary>
    /// The step gets a function, so the node is looked up when asked for and not when the steps are
    /// listed.
    /// </summary>
    public override IEnumerable<TutorialStep> Steps() =>
        [TutorialStep.Look(() => Balloon?.Node, "push_notification.event_started.message")];

    public override void Complete() => m_prefsManager.Set(DONE_KEY, true);
}
