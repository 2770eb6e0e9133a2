/*
 * Fills the container with the classes that talk to the backend and those that handle the player's
 * save. Nothing is created while the module loads: Autofac builds a service when it is first
 * resolved and finds its dependencies by type, so these lines need not follow the order of who
 * needs whom. All but one of the services are shared as single instances.
 */
using Autofac;
using Brannock.App;
using Brannock.Saves;
using Brannock.Startup;
using Skelmir.Http;
using Skelmir.SDK;
using Skelmir.SDK.Controllers;
using Skelmir.SDK.Internal;

namespace Brannock.Composition;

/// <summary>Registers the backend's client and the services of the save. Only the settings file names its addresses.</summary>
public sealed class SkelmirLoadingInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        // Read at the first resolve and then kept for the life of the container.
        builder.Register(static _ => AuthoredSettings.Read<SkelmirSDKSettings>()).SingleInstance();
        builder.RegisterType<WebRequestCoroutineRunner>().SingleInstance();
        // Reachable only through its interfaces, as is LastSend below; resolving the class itself
        // fails.
        builder.RegisterType<SkelmirHost>().AsImplementedInterfaces().SingleInstance();
        builder.Register(static c => Defaults.CreateWebRequestFactory(c.Resolve<HttpMessageHandler>(), c.Resolve<TimeProvider>()))
            .SingleInstance();
        // Without SingleInstance, each resolve calls the creating method again, unlike the
        // registration above.
        builder.Register(static c => Defaults.CreateAltWebRequestFactory(c.Resolve<HttpMessageHandler>(), c.Resolve<TimeProvider>()));
        builder.RegisterType<LanguageFilterController>().SingleInstance();
        builder.RegisterType<SkelmirHttp>().SingleInstance();
        builder.RegisterType<SkelmirSDK>().SingleInstance();
        builder.RegisterType<APIVersionUtility>().SingleInstance();
        builder.RegisterType<PendingSaves>().SingleInstance();
        builder.RegisterType<LocalSaves>().SingleInstance();
        builder.RegisterType<SaveWipe>().SingleInstance();
        builder.RegisterType<AttributeRules>().SingleInstance();
        builder.RegisterType<SaveRefusals>().SingleInstance();
        builder.RegisterType<PlayerPersistenceManager>().SingleInstance();
        builder.RegisterType<LastSend>().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<PlayerManager>().SingleInstance();
    }
}
