using Autofac;

namespace Brannock.Cards;

public sealed class CardsInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<CardUpgrades>().SingleInstance();
        builder.RegisterType<UpgradeCurrencyPlotPointManager>().SingleInstance();
        builder.RegisterType<CardPictures>().SingleInstance();
        builder.RegisterType<PostcardNotice>().SingleInstance();
        builder.RegisterType<CardView.Factory>().SingleInstance();
        builder.RegisterType<CostumeView.Factory>().SingleInstance();
        builder.RegisterType<CharacterInfoContainerItem.Factory>().SingleInstance();
        builder.RegisterType<GeneratorBonusItem.Factory>().SingleInstance();
        builder.RegisterType<NotificationManager>().AsSelf().AsImplementedInterfaces().SingleInstance();
        builder.RegisterModule<CurrencyObtainedEventManagerInstaller>();
        builder.DeclareSignal<UpgradeElementEvent>();
    }
}
