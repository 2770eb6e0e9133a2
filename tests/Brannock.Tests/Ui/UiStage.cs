/*
 * Builds a container with the engine module, real resources and a headless host, then loads one
 * scene whose only node is a 1080 by 1920 root. Tests add layouts or nodes under Root and drive
 * them through Host, while a log watch gathers errors until Dispose checks them.
 */
using Autofac;
using Brannock.App;
using Brannock.Engine;
using Brannock.Ui;

namespace Brannock.Tests.Ui;

/// <summary>An empty interface with the game's kit and no game behind it.</summary>
internal sealed class UiStage : IDisposable
{
    private readonly FileResources _resources = new();
    private readonly LogWatch _log = new();

    public UiStage(Action<ContainerBuilder>? bind = null)
    {
        // Both assemblies are registered before any layout is created, so that layouts can name
        // their components.
        ComponentTypes.Register(typeof(UIProgressBar).Assembly);
        ComponentTypes.Register(typeof(Tivra.PlotPoint.PlotPointController).Assembly);
        var services = new ContainerBuilder();
        services.RegisterModule(new EngineModule());
        services.RegisterType<ContentIdentity>().SingleInstance();
        // Dispose below closes the resources itself, after the host, so the container must not.
        services.RegisterInstance<IResources>(_resources).ExternallyOwned();
        Host = new HeadlessHost(new Loop(services.Build()));
        // Root is set by this callback, and so is null until the scene has loaded.
        Host.Loop.Scenes.Register(new("Stage", scene => Root = scene.Add(new Node("Interface") { Rect = new LayoutRect { SizeDelta = new(1080, 1920) } }), bind));
        Host.Loop.Scenes.Load("Stage");
        Host.Frame();
    }

    public HeadlessHost Host { get; }
    public Node Root { get; private set; } = null!;
    public IEnumerable<string> Errors => _log.Errors;
    public IEnumerable<string> Faults => _log.Faults;

    public T Add<T>(string layout) where T : Component => Root.AddChild(_resources.CreateLayout(layout)).Need<T>();

    public T Get<T>() where T : notnull => Host.Loop.Services.Resolve<T>();

    public void ExpectError(params IEnumerable<string> fragments) => _log.ExpectError(fragments);

    public void Dispose()
    {
        Host.Dispose();
        _resources.Dispose();
        // Checked last, so that errors logged while closing count too.
        _log.AssertNoOtherError();
    }
}
