/*
 * Checks how services are bound, injected and run, both for the whole program and for a single
 * scene. Build makes the program's container from EngineModule and a test's own bindings, and a
 * Loop takes it and runs the scenes on top of it. Scenes.Load only asks for a scene: the change
 * happens within the next Frame, so a test has to run one before it can use what the scene
 * registers.
 */
using Autofac;

namespace Brannock.Engine.Tests;

public sealed class CompositionTests
{
    private sealed class Bell(List<string> trace, string name) : IInitializable, ITickable, IDisposable
    {
        public void Initialize() => trace.Add($"{name} starts");
        public void Tick() => trace.Add($"{name} ticks");
        public void Dispose() => trace.Add($"{name} ends");
    }

    [RunOrder(-1)]
    private sealed class Early(List<string> trace) : ITickable
    {
        public void Tick() => trace.Add("early ticks");
    }

    /// <summary>
    /// Hen and Egg need each other, which constructors could not satisfy, since neither could be
    /// made first. As fields they can be filled once both objects exist, and as single instances
    /// they end up pointing at one another.
    /// </summary>
    private sealed class Hen { [Inject] public Egg Egg = null!; }
    private sealed class Egg { [Inject] public Hen Hen = null!; }

    private sealed class Card(string title, Town town)
    {
        public string Text => $"{title} of {town.Name}";
        /// <summary>
        /// Stays null when the current scene has nothing keyed "motto", as in Harbour; without
        /// Optional that scene would have to supply one.
        /// </summary>
        [Inject(Id = "motto", Optional = true)] public string? Motto { get; set; }
        public sealed class Factory : Factory<string, Card>;
    }

    private sealed record Town(string Name);

    [Fact]
    public void Hooks_of_the_program_and_its_scenes_run_in_their_declared_order()
    {
        var trace = new List<string>();
        using var loop = new Loop(Build(b => b.Register(_ => new Bell(trace, "program")).AsImplementedInterfaces().SingleInstance()));
        loop.Scenes.Register(new("Town", _ => trace.Add("built"), b =>
        {
            b.Register(_ => new Bell(trace, "town")).AsImplementedInterfaces().SingleInstance();
            b.Register(_ => new Early(trace)).AsImplementedInterfaces().SingleInstance();
        }));
        loop.Scenes.Load("Town");
        loop.Frame(0);
        loop.Frame(0);
        loop.Scenes.Load("Town");
        loop.Frame(0);
        // A scene changes at the end of a frame, after the ticks: the first frame ticks only the
        // program and then builds Town, and the third still ticks the old Town before it ends.
        // Early is registered after the bell but ticks before it, because of its RunOrder of -1.
        // "program ends" is missing since the loop is disposed only after this comparison.
        Assert.Equal(
        [
            "program starts", "program ticks", "built", "town starts",
            "program ticks", "early ticks", "town ticks",
            "program ticks", "early ticks", "town ticks", "town ends", "built", "town starts",
        ], trace);
    }

    [Fact]
    public void A_factory_of_the_program_makes_things_of_the_current_scene()
    {
        using var loop = new Loop(Build(b => b.RegisterType<Card.Factory>().SingleInstance()));
        loop.Scenes.Register(new("Town", _ => { }, b =>
        {
            b.RegisterInstance(new Town("Brannock"));
            b.RegisterInstance("We build").Keyed<string>("motto");
        }));
        loop.Scenes.Register(new("Harbour", _ => { }, b => b.RegisterInstance(new Town("Seaside"))));
        // Resolved once from the program's container, which knows no Town. Create must therefore
        // look up the rest of a Card's needs in whichever scene is current at the time of the
        // call.
        var factory = loop.Application!.Resolve<Card.Factory>();
        Assert.Equal(("Baker of Brannock", "We build"), Make("Town"));
        Assert.Equal(("Baker of Seaside", null), Make("Harbour"));

        (string, string?) Make(string scene)
        {
            loop.Scenes.Load(scene);
            loop.Frame(0);
            var card = factory.Create("Baker");
            return (card.Text, card.Motto);
        }
    }

    [Fact]
    public void Two_services_may_want_each_other()
    {
        using var services = Build(b =>
        {
            b.RegisterType<Hen>().SingleInstance();
            b.RegisterType<Egg>().SingleInstance();
        });
        var hen = services.Resolve<Hen>();
        Assert.Same(hen, hen.Egg.Hen);
    }

    private static IContainer Build(Action<ContainerBuilder> bind)
    {
        var builder = new ContainerBuilder();
        builder.RegisterModule(new EngineModule());
        // Runs after the module, so that for a service both of them provide, Autofac takes the
        // test's registration as the default.
        bind(builder);
        return builder.Build();
    }
}
