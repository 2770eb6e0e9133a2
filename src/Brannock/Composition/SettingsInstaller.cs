/*
 * Registers one settings storage, one settings manager and one group manager, each reachable only
 * through its interfaces.
 */
using Autofac;
using Brannock.App;
using Brannock.Content;
using Brannock.Startup;

namespace Brannock.Composition;

/// <summary>Remote settings, and the group that they put the player into.</summary>
public sealed class SettingsInstaller : Module
{
    private const string FILE = "remote_settings.json";

    protected override void Load(ContainerBuilder builder)
    {
        // Built at the first resolve, as the address needs the mount arguments: a CDN value of "x"
        // gives "x/remote_settings.json". Lazy puts off resolving the analytics manager until its
        // value is read.
        builder.Register(static c => new FirebaseSettingsDataStorage(
            c.Resolve<Request>(), c.Resolve<Lazy<Analytics.IAnalyticsManager>>(),
            $"{c.Resolve<LoadingSettings>().MountArgs().GetString(LoadingArguments.CDN_KEY)}/{FILE}",
            Path.Combine(c.Resolve<Device>().Folder, "device", FILE)))
            .AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<SettingsManager>().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<ABGroupManager>().AsImplementedInterfaces().SingleInstance();
    }
}
