/*
 * Registers the currency service, by its own type and its interfaces, and the wallet as single
 * shared instances.
 */
using Autofac;

namespace Brannock.Currencies;

public sealed class CurrenciesInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<CurrencyService>().AsSelf().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<Wallet>().SingleInstance();
    }
}
