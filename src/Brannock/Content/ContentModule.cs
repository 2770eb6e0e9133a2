using Autofac;
using Brannock.App;

namespace Brannock.Content;

/// <summary>Downloads, packages and art for the whole program. Needs a <see cref="Device"/> and an <see cref="HttpClient"/>.</summary>
public sealed class ContentModule(bool isHeadless = false) : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Register(
            c => new CacheManager(Path.Combine(c.Resolve<Device>().Folder, "cache"), c.ResolveOptional<TimeProvider>(), isHeadless))
            .AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<Request>().SingleInstance();
        builder.Register(static _ => new SystemLanguage()).SingleInstance();

        builder.DeclareSignal<OnAssetBundleWasLoadedSignal>();
        builder.DeclareSignal<OnAssetBundleWasUnloadedSignal>();
        builder.Register(static _ => AuthoredSettings.Read<AssetBundleSettings>()).SingleInstance();
        builder.RegisterType<StreamingAssets>().SingleInstance();
        builder.RegisterType<AssetBundleManager>().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<AssetBundleAssetProvider>().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<AssetManager>().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<PackageRenewal>().SingleInstance();
        // The scene of a content brings the definitions from which it chooses pictures
        builder.RegisterType<AssetService>().InstancePerLifetimeScope();
    }
}
