/*
 * Records what an event manager delivers, so a test can see which handlers an event reached. Every
 * kind of event has two handlers, one for any sender and one bound to the sender given in the
 * constructor, and each handler writes to its own property. Call Subscribe first; a property stays
 * null until its handler runs.
 */
namespace Tivra.Fixtures;

/// <summary>Keeps the last event of each kind, from anybody and from one sender.</summary>
public class DummySubscriber(IEventManager eventManager, object eventCaller)
{
    private readonly IEventManager _eventManager = eventManager;
    private readonly object _eventCaller = eventCaller;

    public IEvent? DummyEventReturned { get; private set; }
    /// <summary>
    /// A DummyDerivedEvent is dispatched as DummyEvent, so it is expected in DummyEventReturned and
    /// not here.
    /// </summary>
    public IEvent? DummyDerivedEventReturned { get; private set; }
    public IEvent? DummyPlayerEventReturned { get; private set; }
    public IEvent? DummyEventReturnedSpecific { get; private set; }
    public IEvent? DummyDerivedEventReturnedSpecific { get; private set; }
    public IEvent? DummyPlayerEventReturnedSpecific { get; private set; }

    /// <summary>
    /// The last three pass the sender, which limits them to events from that object.
    /// </summary>
    public void Subscribe()
    {
        _eventManager.Subscribe<DummyEvent>(OnDummyEvent);
        _eventManager.Subscribe<DummyDerivedEvent>(OnDummyDerivedEvent);
        _eventManager.Subscribe<DummyPlayerEvent>(OnDummyPlayerEvent);
        _eventManager.Subscribe<DummyEvent>(OnDummyEventSpecific, _eventCaller);
        _eventManager.Subscribe<DummyDerivedEvent>(OnDummyDerivedEventSpecific, _eventCaller);
        _eventManager.Subscribe<DummyPlayerEvent>(OnDummyPlayerEventSpecific, _eventCaller);
    }

    /// <summary>
    /// Mirrors Subscribe pair by pair, with the same handler and sender; a subscription added there
    /// needs its counterpart here. Delegates made from the same method and instance are equal, so
    /// passing the method name again is enough to match.
    /// </summary>
    public void UnSubscribe()
    {
        _eventManager.Unsubscribe<DummyEvent>(OnDummyEvent);
        _eventManager.Unsubscribe<DummyDerivedEvent>(OnDummyDerivedEvent);
        _eventManager.Unsubscribe<DummyPlayerEvent>(OnDummyPlayerEvent);
        _eventManager.Unsubscribe<DummyEvent>(OnDummyEventSpecific, _eventCaller);
        _eventManager.Unsubscribe<DummyDerivedEvent>(OnDummyDerivedEventSpecific, _eventCaller);
        _eventManager.Unsubscribe<DummyPlayerEvent>(OnDummyPlayerEventSpecific, _eventCaller);
    }

    /// <summary>
    /// Unsubscribes before subscribing again, so that handlers are not registered twice, and clears
    /// the six results in between.
    /// </summary>
    public void Reset()
    {
        UnSubscribe();
        DummyEventReturned = DummyDerivedEventReturned = DummyPlayerEventReturned = null;
        DummyEventReturnedSpecific = DummyDerivedEventReturnedSpecific = DummyPlayerEventReturnedSpecific = null;
        Subscribe();
    }

    /// <summary>
    /// A later event overwrites an earlier one, so only the last is kept.
    /// </summary>
    private void OnDummyEvent(DummyEvent gameEvent) => DummyEventReturned = gameEvent;
    private void OnDummyDerivedEvent(DummyDerivedEvent gameEvent) => DummyDerivedEventReturned = gameEvent;
    private void OnDummyPlayerEvent(DummyPlayerEvent gameEvent) => DummyPlayerEventReturned = gameEvent;
    private void OnDummyEventSpecific(DummyEvent gameEvent) => DummyEventReturnedSpecific = gameEvent;
    private void OnDummyDerivedEventSpecific(DummyDerivedEvent gameEvent) => DummyDerivedEventReturnedSpecific = gameEvent;
    private void OnDummyPlayerEventSpecific(DummyPlayerEvent gameEvent) => DummyPlayerEventReturnedSpecific = gameEvent;
}
