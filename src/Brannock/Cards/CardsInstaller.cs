/*
 * Registers the card services as single instances in the container, along with the signal for an
 * upgraded card.
 */
using Autofac;

namespace Brannock.Cards;

public sealed class CardsInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<CardUpgrades>().SingleInstance();
        builder.RegisterType<UpgradeCurrencyPlotPointManager>().SingleInstance();
        builder.RegisterType<PostcardNotice>().SingleInstance();
        builder.RegisterType<CardView.Factory>().SingleInstance();
        builder.RegisterType<GeneratorStages>().SingleInstance();
        // Registered under its own type too, because CardView and UpgradeCharacterScreen ask for
        // the class and not an interface.
        builder.RegisterType<NotificationManager>().AsSelf().AsImplementedInterfaces().SingleInstance();
        builder.DeclareSignal<UpgradeElementEvent>();
    }
}
