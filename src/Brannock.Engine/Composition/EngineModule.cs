using Autofac;
using Autofac.Core;
using Autofac.Core.Activators.ProvidedInstance;
using Autofac.Core.Registration;
using Autofac.Core.Resolving.Pipeline;

namespace Brannock.Engine;

/// <summary>
/// Belongs into the application's container; each scene's scope gets its own. It fills the <see cref="InjectAttribute"/>
/// members of services, also where two of them want each other, and brings a signal bus and an instantiator.
/// </summary>
public sealed class EngineModule(SignalBus? above = null) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterInstance(new SignalBus(above));
        builder.Register(static c => new Instantiator(c.Resolve<ILifetimeScope>())).InstancePerLifetimeScope();
    }

    protected override void AttachToComponentRegistration(IComponentRegistryBuilder registry, IComponentRegistration registration)
    {
        if (registration.Target != registration || registration.Activator is ProvidedInstanceActivator) return;
        registration.PipelineBuilding += static (_, pipeline) =>
            pipeline.Use(PipelinePhase.Activation, MiddlewareInsertionMode.StartOfPhase, static (context, next) =>
            {
                next(context);
                var made = context.Instance!;
                if (Injector.Wants(made.GetType()))
                    context.RequestCompleting += (_, e) => Injector.Inject(made, e.RequestContext);
            });
    }
}

public static class BindingExtensions
{
    /// <summary>Makes a signal known to the bus of this scope.</summary>
    public static void DeclareSignal<T>(this ContainerBuilder builder) =>
        builder.RegisterBuildCallback(static scope => scope.Resolve<SignalBus>().Declare<T>());
}
