/*
 * Registers the screen manager as one shared instance and a ready-made event manager, which the
 * container doesn't dispose of.
 */
using Autofac;
using Brannock.App;

namespace Brannock.Cards;

public sealed class CurrencyObtainedEventManagerInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<NewCharacterScreenManager>().SingleInstance();
        builder.RegisterInstance(new CurrencyObtainedEventManager()).AsSelf().As<IGameScenePart>().ExternallyOwned();
    }
}
