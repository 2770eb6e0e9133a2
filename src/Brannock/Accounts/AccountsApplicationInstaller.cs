using Autofac;

namespace Brannock.Accounts;

/// <summary>The services of accounts that live as long as the program.</summary>
public sealed class AccountsApplicationInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
    }
}
