using Autofac;

namespace Brannock.Accounts;

/// <summary>The services and signals of accounts and letters in the town's scope.</summary>
public sealed class AccountsInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<PlayerAttributeService>().AsSelf().AsImplementedInterfaces().SingleInstance();
        builder.DeclareSignal<OnMessageRequestResponseSignal>();
        builder.DeclareSignal<OnMessageReceivedResponseSignal>();
        builder.DeclareSignal<OnGameResetConfirmSignal>();
        builder.DeclareSignal<OnGameResetFailureSignal>();
    }
}
