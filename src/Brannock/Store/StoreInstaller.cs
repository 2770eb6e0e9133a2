/*
 * Registers the store's services and signals with Autofac when the town's container is built. Each
 * service is a single instance shared by whoever asks that container for it, so state such as
 * StoreManager's running order is held once. Services that are asked for by another type are
 * registered under that type, the rest under their own class, and constructors get them from here.
 */
using Autofac;
using Brannock.Cards;

namespace Brannock.Store;

/// <summary>The services and signals of the store in the town's scope.</summary>
public sealed class StoreInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        // Found by its interfaces, such as IStoreManager and IGameScenePart, not by its class.
        builder.RegisterType<StoreManager>().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<StageStore>().As<IStore>().SingleInstance();
        builder.RegisterType<StoreCatalogue>().SingleInstance();
        builder.RegisterType<PackPictures>().As<CardPictures>().SingleInstance();
        builder.RegisterType<CardStall>().SingleInstance();
        builder.RegisterType<AscensionShelf>().SingleInstance();
        builder.RegisterType<StoreGuide>().SingleInstance();
        builder.RegisterType<TimeSkipService>().SingleInstance();
        builder.RegisterType<RewardedVideo>().SingleInstance();

        builder.RegisterType<SandboxShop>().As<IShop>().SingleInstance();
        // One instance in both roles. As alone would drop the class as a key, and StoreManager
        // asks for the class.
        builder.RegisterType<PurchaseService>().AsSelf().As<ITickable>().SingleInstance();
        // StoreManager takes this as a Lazy, so the manager can be built before the desk is.
        builder.RegisterType<OrderDesk>().SingleInstance();
        builder.RegisterType<OrderBook>().SingleInstance();
        builder.RegisterType<OrderNotices>().SingleInstance();

        builder.RegisterType<GachaService>().SingleInstance();
        builder.RegisterType<GachaExtras>().SingleInstance();
        builder.RegisterType<GachaCaptions>().SingleInstance();
        builder.RegisterType<GachaView.Factory>().SingleInstance();
        builder.RegisterType<MissingItemPrices>().SingleInstance();
        builder.RegisterType<BuyMissingItemScreenController.Factory>().SingleInstance();

        builder.DeclareSignal<OnCardRefreshButtonUsedSignal>();
        builder.DeclareSignal<OnStoreItemCardBoughtSignal>();
        builder.DeclareSignal<OnStoreItemGachaBoughtSignal>();
        builder.DeclareSignal<OnStoreItemTimeSkipBoughtSignal>();
        builder.DeclareSignal<OnStoreItemCurrencyBoughtSignal>();
        builder.DeclareSignal<OnCorvaneTimeSkipReceivedSignal>();
        builder.DeclareSignal<OnCorvaneTimeSkipRemoveSignal>();
        builder.DeclareSignal<OnProductPurchaseSuccessSignal>();
        builder.DeclareSignal<OnProductPurchaseFailedSignal>();
        builder.DeclareSignal<OnSubscriptionChangedSignal>();
    }
}
