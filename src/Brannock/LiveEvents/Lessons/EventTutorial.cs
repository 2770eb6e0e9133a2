/*
 * Walks the player through the currency counter, the prize bar and the clock of a live event, one
 * look step after another. The tutorial counts as due whenever it is asked. Its deed is done only
 * while the service still names a current edition for this content and that edition is over.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Story;

namespace Brannock.LiveEvents;

public sealed class EventTutorialData : TutorialData<EventTutorial>;

/// <summary>After the first event's opening scene: its currency, the bar of its prizes and its clock.</summary>
public sealed class EventTutorial : Tutorial
{
    private const string COUNTER_NAME = "HomeIdleCurrency";

    [Inject] private GameRoots m_roots = null!;
    [Inject] private UIEventMilestonePanel m_panel = null!;
    [Inject] private ICorvanePlayerEventsService m_eventsService = null!;
    [Inject] private CurrencyService m_currencyService = null!;

    public override bool IsForEvents => true;
    public override bool WaitsForPause => false;
    public override bool IsDue => true;

    public override bool IsDeedDone =>
        m_eventsService.GetCurrentEventEdition(Content.staticDataId) is { } edition
            && m_eventsService.GetState(edition) == EventState.IsOver;

    public override IEnumerable<TutorialStep> Steps()
    {
        // Runs when the steps are first enumerated, not when Steps is called. IdleCurrency must be
        // set by then and its data must be a CorvaneCurrencyData, or this line throws.
        var (counter, currency) = (m_roots.Hud.Find(COUNTER_NAME), (CorvaneCurrencyData)m_currencyService.IdleCurrency!.currencyData);
        yield return TutorialStep.Look(() => counter, $"currency.{currency.resource}.description");
        yield return TutorialStep.Look(() => m_panel.GoalBar, "lesson.prizes");
        yield return TutorialStep.Look(() => m_panel.TimeContainer, "screen.generic_event.load_main_game.description");
    }
}
