/*
 * Registers the story and tutorial services, each as a single instance, and declares the tutorial
 * step signal. Controller and Pointer are handed out by the PPMain and TutorialRunner that hold
 * them, so resolving either one creates its holder first.
 */
using Autofac;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>The services and signals of stories and tutorials in the town's scope.</summary>
public sealed class StoryInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<PPMain>().AsSelf().AsImplementedInterfaces().SingleInstance();
        // PPMain makes this controller, so the container hands it out without disposing it.
        builder.Register(static c => c.Resolve<PPMain>().Controller).AsSelf().As<IPlotPointController>().SingleInstance().ExternallyOwned();
        builder.Register(static c => c.Resolve<IResources>().CreateLayout("parts/StoryOverlay").Need<OverlayController>()).SingleInstance();
        builder.RegisterType<OwedScenes>().AsSelf().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<StorySounds>().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<InterfaceAttention>().SingleInstance();
        builder.RegisterType<TutorialRunner>().AsSelf().AsImplementedInterfaces().SingleInstance();
        builder.Register(static c => c.Resolve<TutorialRunner>().Pointer).SingleInstance();
        builder.DeclareSignal<OnTutorialStepSignal>();
    }
}
