using Autofac;

namespace Brannock.Store;

/// <summary>The services and signals of the store in the town's scope.</summary>
public sealed class StoreInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<GachaService>().SingleInstance();
        builder.DeclareSignal<OnCardRefreshButtonUsedSignal>();
        builder.DeclareSignal<OnStoreItemCardBoughtSignal>();
        builder.DeclareSignal<OnStoreItemGachaBoughtSignal>();
        builder.DeclareSignal<OnStoreItemTimeSkipBoughtSignal>();
        builder.DeclareSignal<OnStoreItemCurrencyBoughtSignal>();
    }
}
