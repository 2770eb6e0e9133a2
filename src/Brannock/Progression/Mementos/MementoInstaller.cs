/*
 * Registers the collection and the replay controller as single instances; the controller can be
 * resolved through IMementoController, not by its own class.
 */
using Autofac;
using Brannock.Story;

namespace Brannock.Progression;

/// <summary>The jars of weather and their replays.</summary>
public sealed class MementoInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<MementoCollection>().SingleInstance();
        builder.RegisterType<MementoController>().As<IMementoController>().SingleInstance();
    }
}
