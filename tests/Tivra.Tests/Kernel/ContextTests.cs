/*
 * Checks what a context binds, what it takes away again and what its event pools can supply. The
 * nested OpenContext swaps in a container that shows its bindings, so the tests can count them and
 * look for leftovers. The last test uses TestGame instead, whose unbinding is narrower.
 */
using Tivra.Fixtures;
using Tivra.PlotPoint;

namespace Tivra.Tests;

public class ContextTests
{
    private readonly OpenContext _root = new();

    [Fact]
    public void EveryServiceIsBoundAndGoesAgainButForeignKeysStay()
    {
        // This string is a binding of the test's own. It is counted among the 23, so the context
        // itself adds 22, and it must be the only one left after UnBind. The second round shows
        // that binding again works.
        _root.dependencyContainer.Bind("of somebody else");

        for (var round = 0; round < 2; round++)
        {
            _root.Bind();
            Assert.Equal(23, _root.boundKeys.Count());
            Assert.All(_root.boundKeys, bound => Assert.NotNull(bound.Value));
            _root.UnBind();
            Assert.Equal([typeof(string)], _root.boundKeys.Select(bound => bound.Key));
        }
    }

    [Fact]
    public void EveryPooledEventCanBeTaken()
    {
        _root.Bind();
        // The event type is known only at run time, so the generic method is closed by reflection
        // for each concrete event in the assembly of IEvent. A new event class without a pool
        // fails here unless it is listed in _unpooled.
        var get = typeof(IEventPools).GetMethod(nameof(IEventPools.GetEventFromPool))!;
        var pools = _root.dependencyContainer.Resolve<IEventPools>();
        pools.AddPlotPointEvents();
        var types = typeof(IEvent).Assembly.GetTypes().Where(type => type is { IsAbstract: false, IsGenericType: false } && type.IsAssignableTo(typeof(IEvent)));

        Assert.All(types.Where(type => !_unpooled.Contains(type.Name)), type => Assert.IsType(type, get.MakeGenericMethod(type).Invoke(pools, null)));
    }

    [Fact]
    public void TheRootForTestsOnlyCleansUpWhenItIsUnbound()
    {
        var game = new TestGame();
        game.AddGenerator("inn");
        game.Start().Generator("inn").Buy();

        // Timers are gone after this, yet events can still be taken and the log still listens, so
        // a test can go on checking after unbinding.
        game.UnBind();

        Assert.Empty(game.clock.timerListeners);
        Assert.NotNull(game.events.Get<NewUserPlayerEvent>());
        TivraLog.LogException(new InvalidOperationException("still heard"));
        Assert.Single(game.log.exceptions);
    }

    // Bases of pooled events
    private static readonly string[] _unpooled = [nameof(ClaimTimedRewardPlayerEvent)];

    /// <summary>A root without files whose container can be looked into.</summary>
    private sealed class OpenContext() : Context(new DummyEngineEventListener(), dataFolder: "")
    {
        /// <summary>
        /// Field initializers run before the base constructor, so the container exists even if that
        /// constructor asks for it.
        /// </summary>
        private readonly OpenContainer _open = new();

        public IEnumerable<KeyValuePair<Type, object?>> boundKeys => _open.bound;
        public override IDependencyContainer dependencyContainer => _open;

        protected override void CreateServices()
        {
            _serializer = new DummySerializer();
            base.CreateServices();
        }
    }

    private sealed class OpenContainer : DependencyContainer
    {
        public IEnumerable<KeyValuePair<Type, object?>> bound => _dependencies;
    }
}
