/*
 * Pins down whom the event bus calls, in what order, and what becomes of an event afterwards.
 * Events are taken from the pools with Get, filled, and given to Dispatch, which calls the
 * handlers and returns the event to its pool. The constructor registers a factory for each dummy
 * event before a test asks for one. Handlers write to _trace, so its order is the order of the
 * calls.
 */
using Tivra.Fixtures;

namespace Tivra.Tests;

public class EventManagerTests
{
    private readonly EventPools _pools = new();
    private readonly EventManager _bus;
    private readonly object _sender = new();
    private readonly List<string> _trace = [];

    public EventManagerTests()
    {
        _bus = new EventManager(_pools);
        _pools.AddEventToPool(() => new DummyEvent());
        _pools.AddEventToPool(() => new DummyDerivedEvent());
        _pools.AddEventToPool(() => new DummyPlayerEvent());
    }

    /// <summary>
    /// Handlers for everybody come before those of the sender, and within each group the event's
    /// own type before its base, whatever the order of subscription. The event has been applied by
    /// the time the first handler sees it.
    /// </summary>
    [Fact]
    public void APlayerEventAppliesThenReachesEverybodyThenTheHandlersOfItsSender()
    {
        _bus.Subscribe<DummyEvent>(_ => _trace.Add("sender, base"), _sender);
        _bus.Subscribe<DummyPlayerEvent>(_ => _trace.Add("sender, itself"), _sender);
        _bus.Subscribe<DummyEvent>(_ => _trace.Add("all, base"));
        _bus.Subscribe<DummyPlayerEvent>(e => _trace.Add($"all, itself, applied {e.Done}"));
        _bus.Subscribe<DummyPlayerEvent>(_ => _trace.Add("another sender"), new object());
        var playerEvent = _bus.Get<DummyPlayerEvent>();
        playerEvent.DummyObject = "payload";

        _bus.Dispatch(playerEvent, _sender);

        Assert.Equal(["all, itself, applied True", "all, base", "sender, itself", "sender, base"], _trace);
        Assert.Null(playerEvent.DummyObject);
        // The pool may hold another instance ahead of the returned one, so two are taken and
        // either may be it.
        Assert.Contains(playerEvent, Enumerable.Range(0, 2).Select(_ => _bus.Get<DummyPlayerEvent>()));
    }

    /// <summary>
    /// StrayEvent lists DummyEvent but is none, so the base handler must be passed over rather than
    /// fail on a cast. For the derived event only "base" is expected: a handler of its exact type
    /// is not called.
    /// </summary>
    [Fact]
    public void AnEventReachesOnlyHandlersOfTypesThatItIs()
    {
        _pools.AddEventToPool(() => new StrayEvent());
        _bus.Subscribe<DummyEvent>(_ => _trace.Add("base"));
        _bus.Subscribe<DummyDerivedEvent>(_ => _trace.Add("derived"));
        _bus.Subscribe<StrayEvent>(_ => _trace.Add("stray"));

        _bus.Dispatch(_bus.Get<DummyDerivedEvent>());
        _bus.Dispatch(_bus.Get<StrayEvent>());

        Assert.Equal(["base", "stray"], _trace);
    }

    /// <summary>
    /// Removing a handler in the middle of a dispatch must not make the bus skip the one after it,
    /// so "always" appears in the first dispatch too.
    /// </summary>
    [Fact]
    public void AHandlerThatLeavesDuringItsCallIsCalledOnce()
    {
        void Once(DummyEvent _)
        {
            _trace.Add("once");
            _bus.Unsubscribe<DummyEvent>(Once);
        }
        _bus.Subscribe<DummyEvent>(Once);
        _bus.Subscribe<DummyEvent>(_ => _trace.Add("always"));

        _bus.Dispatch(_bus.Get<DummyEvent>());
        _bus.Dispatch(_bus.Get<DummyEvent>());

        Assert.Equal(["once", "always", "always"], _trace);
    }

    /// <summary>
    /// Of "twice, between, twice" the last goes. Taking the first instead would leave "between,
    /// twice".
    /// </summary>
    [Fact]
    public void LeavingTakesTheLastOfEqualRegistrations()
    {
        void Twice(DummyEvent _) => _trace.Add("twice");
        _bus.Subscribe<DummyEvent>(Twice);
        _bus.Subscribe<DummyEvent>(_ => _trace.Add("between"));
        _bus.Subscribe<DummyEvent>(Twice);

        _bus.Unsubscribe<DummyEvent>(Twice);
        _bus.Dispatch(_bus.Get<DummyEvent>());

        Assert.Equal(["twice", "between"], _trace);
    }

    /// <summary>
    /// Delegate contravariance lets the base handler be passed for the derived event. It stays the
    /// same delegate object, so Unsubscribe can find it again.
    /// </summary>
    [Fact]
    public void AHandlerOfABaseEventStandsInForADerivedOne()
    {
        void Base(DummyEvent _) => _trace.Add("base");
        EventHandler<DummyEvent> handler = Base;
        _bus.Subscribe<DummyPlayerEvent>(_ => _trace.Add("own"));
        _bus.Subscribe<DummyPlayerEvent>(handler);
        _bus.Dispatch(_bus.Get<DummyPlayerEvent>());
        _bus.Unsubscribe<DummyPlayerEvent>(handler);
        _bus.Dispatch(_bus.Get<DummyPlayerEvent>());

        Assert.Equal(["own", "base", "own"], _trace);
    }

    [Fact]
    public void EventsTakenTogetherAreDistinctAndAllComeBack()
    {
        DummyEvent[] taken = [_bus.Get<DummyEvent>(), _bus.Get<DummyEvent>(), _bus.Get<DummyEvent>()];
        Array.ForEach(taken, e => _bus.Dispatch(e));
        DummyEvent[] again = [_bus.Get<DummyEvent>(), _bus.Get<DummyEvent>(), _bus.Get<DummyEvent>()];

        Assert.Equal(3, taken.Distinct().Count());
        // Compares the order as well: the pool hands events out in the order they came back, and
        // one that gave the latest first would fail.
        Assert.Equal(taken, again);
    }

    private sealed class StrayEvent : IEvent
    {
        public Type[] dispatchAs => [typeof(DummyEvent), typeof(StrayEvent)];
        public void OnReturnToPool() { }
    }
}
