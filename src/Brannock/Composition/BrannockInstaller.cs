using Autofac;
using Brannock.App;
using Brannock.Ui;

namespace Brannock.Composition;

/// <summary>What every scene needs: the loading screen above all, timing, remote settings and the group of the player.</summary>
public sealed class BrannockInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterModule<LoadingScreenInstaller>();
        builder.RegisterModule<AudioInstaller>();
        builder.RegisterType<LocalCrashReporter>().As<ICrashReporter>().SingleInstance();
        builder.RegisterType<BenchmarkManager>().AsImplementedInterfaces().SingleInstance();
        builder.Register(static _ => AuthoredSettings.Read<LoadingSettings>()).SingleInstance();
        builder.RegisterModule<SettingsInstaller>();
        builder.Register(static _ => AuthoredSettings.Read<WebPages>()).SingleInstance();
    }
}
