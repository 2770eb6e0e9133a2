/*
 * Gives a scene its own LoadingManager and a factory that turns an operation's type into an
 * instance with its services injected.
 */
using Autofac;
using Brannock.App;
using Brannock.Startup;
using Brannock.Ui;

namespace Brannock.Composition;

/// <summary>Registers a loading manager. It runs one group, so each scene that runs one has its own.</summary>
public sealed class LoadingModuleInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.DeclareSignal<OnLoadingScreenPopupShowSignal>();
        builder.Register<Func<Type, ILoadingOperation>>(static c =>
        {
            // Autofac's context is valid only during this call, but the returned function runs
            // later, so it must hold the lifetime scope instead.
            var scope = c.Resolve<ILifetimeScope>();
            return type => Make(type, scope);
        });
        builder.RegisterType<LoadingManager>().AsSelf().AsImplementedInterfaces().SingleInstance();
    }

    private static ILoadingOperation Make(Type type, IComponentContext services)
    {
        // The type needs a public constructor without parameters, as its services come only
        // afterwards, by Inject. The cast throws for a type that is no ILoadingOperation.
        var operation = (ILoadingOperation)Activator.CreateInstance(type)!;
        Injector.Inject(operation, services);
        return operation;
    }
}
