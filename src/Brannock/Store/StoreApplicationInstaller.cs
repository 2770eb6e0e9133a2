using Autofac;

namespace Brannock.Store;

/// <summary>The services of the store that live as long as the program.</summary>
public sealed class StoreApplicationInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<ShopLedger>().SingleInstance();
        builder.RegisterType<SandboxShopSwitches>().SingleInstance();
    }
}
