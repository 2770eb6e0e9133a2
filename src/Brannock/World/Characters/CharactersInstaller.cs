/*
 * Registers the factories and managers for the neighbours' screens, each as a single shared
 * instance.
 */
using Autofac;
using Brannock.App;

namespace Brannock.World;

/// <summary>The neighbours: their screens' parts, and what greets a new one.</summary>
public sealed class CharactersInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<CostumeView.Factory>().SingleInstance();
        builder.RegisterType<CharacterInfoContainerItem.Factory>().SingleInstance();
        builder.RegisterType<GeneratorBonusItem.Factory>().SingleInstance();
        builder.RegisterType<NewCharacterScreenManager>().SingleInstance();
        // One object serves both as itself and as a scene part; the container doesn't dispose of
        // it, because it is externally owned.
        builder.RegisterInstance(new CurrencyObtainedEventManager()).AsSelf().As<IGameScenePart>().ExternallyOwned();
    }
}
