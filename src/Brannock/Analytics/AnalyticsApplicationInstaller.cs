/*
 * Registers the analytics services and wires them together when the manager is first resolved.
 * Resolving it reads the settings, builds the shared context, creates one adapter per service, and
 * maps each event type to the adapters that receive it. The services behind DeltaDNA, Firebase,
 * Kochava and Facebook are journal classes. A session event is sent before the manager is handed
 * out.
 */
using Autofac;
using Brannock.App;
using Quillmark.Core;
using Quillmark.Services.Wexmoor;
using Skelmir.SDK;

namespace Brannock.Analytics;

/// <summary>
/// The services of analytics that live as long as the program. Nothing is made or written until the manager is first resolved,
/// so whatever exists before the player's consent takes it as <see cref="Lazy{T}"/>.
/// </summary>
public sealed class AnalyticsApplicationInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.Register(static _ => ReadSettings()).SingleInstance();
        builder.Register(static c => new DeviceFacts(c.Resolve<Device>().Id)
        {
            Language = c.Resolve<SystemLanguage>().Name, ClientVersion = BuildInfo.Version, IsDevelopmentBuild = BuildInfo.IsDevelopment,
        }).SingleInstance();
        builder.Register(CreateContext).SingleInstance();
        // Both registrations lead to one instance, so the session event in GetAnalyticsManager is
        // sent once per container.
        builder.Register(GetAnalyticsManager).AsSelf().As<IAnalyticsManager>().SingleInstance();

        builder.Register(static c => new AnalyticsJournal(Path.Combine(c.Resolve<Device>().Folder, "analytics"), c.Resolve<TimeProvider>()))
            .SingleInstance();
        builder.RegisterType<JournalDeltaDNA>().As<IDeltaDNAService>().SingleInstance();
        builder.RegisterType<JournalFirebase>().As<IFirebaseService>().SingleInstance();
        builder.RegisterType<JournalKochava>().As<IKochavaService>().SingleInstance();
        builder.RegisterType<JournalFacebook>().As<IFacebookService>().SingleInstance();

        builder.Register(static c => new TaskManager(c.Resolve<Loop>().Routines)).SingleInstance();
        builder.Register(static c => new NetworkServices(c.Resolve<TaskManager>(), c.Resolve<HttpClient>(), c.Resolve<TimeProvider>()))
            .SingleInstance();
        builder.Register(static c => new ConnectionTester(
            c.Resolve<NetworkServices>(), c.Resolve<IPreferences>(), c.Resolve<Loop>().Time,
            c.Resolve<AnalyticsSettings>().ConnectionTestAddresses)).SingleInstance();
        builder.Register(static _ => new PlayerID(new DesktopIdentifiers())).SingleInstance();
        builder.RegisterType<Wexmoor>().SingleInstance();
        // Not a single instance: each call of the Func given to the Wexmoor adapter makes a new
        // logger. The container does not dispose it, so whoever calls the Func owns the result.
        builder.RegisterType<WexmoorLogger>().ExternallyOwned();
    }

    private static AnalyticsSettings ReadSettings()
    {
        var settings = AuthoredSettings.Read<AnalyticsSettings>();
        // Copies the record with only the Wexmoor part replaced, so the other settings stay as
        // read.
        return settings with { WexmoorConfiguration = settings.WexmoorConfiguration.WithEnvironment() };
    }

    private static AnalyticsContext CreateContext(IComponentContext services)
    {
        var (serverTime, clock) = (services.Resolve<ServerTime>(), services.Resolve<TimeProvider>());
        var skelmir = services.Resolve<SkelmirSDK>();
        var device = services.Resolve<DeviceFacts>();
        // DeviceFacts is a single instance, so this call acts on the same object that other
        // services resolve. It runs once, because the context is a single instance too.
        device.FindAddress();
        // Time and player are passed as functions, not values: the context outlives the login, and
        // each event has to see the player and clock of its own moment.
        return new(device, services.Resolve<IPreferences>(), services.Resolve<ContentIdentity>(), Now, () => skelmir.Player.Player);

        // The first events come before the server has told its time
        DateTime Now() => serverTime.ServerInitialTime == default ? clock.GetUtcNow().UtcDateTime : serverTime.CurrentServerTime;
    }

    private static AnalyticsManager GetAnalyticsManager(IComponentContext services)
    {
        var (settings, context) = (services.Resolve<AnalyticsSettings>(), services.Resolve<AnalyticsContext>());
        // One id for the DeltaDNA, Firebase and Wexmoor adapters, so that their reports name the
        // same user.
        var userId = context.Preferences.GetPlayerUniqueIdentifier(context.Device.Id);
        var deltaDNA = new DeltaDNAAnalyticsAdapter(services.Resolve<IDeltaDNAService>(), context, settings.DeltaDNAConfiguration, userId);
        var kochava = new KochavaAnalyticsAdapter(services.Resolve<IKochavaService>(), context, settings.KochavaConfiguration);
        var firebase = new FirebaseAnalyticsAdapter(services.Resolve<IFirebaseService>(), userId);
        var facebook = new FacebookAnalyticsAdapter(services.Resolve<IFacebookService>());
        var config = settings.WexmoorConfiguration.ToConfig(context.Device.ClientVersion, services.Resolve<Device>().Folder);
        var wexmoor = new WexmoorAnalyticsAdapter(
            services.Resolve<Wexmoor>(), services.Resolve<Func<WexmoorLogger>>(), context, config, userId);
        // Attribution results from Kochava are passed on to DeltaDNA and Firebase; the handlers
        // are attached before the manager exists and so before it sends anything.
        kochava.AddAttributionHandler(deltaDNA.OnAttributionHandler);
        kochava.AddAttributionHandler(firebase.OnAttributionHandler);

        var manager = new AnalyticsManager(context, deltaDNA, firebase, kochava, facebook);
        manager.AddAdapter<KochavaEvent>(kochava);
        manager.AddAdapter<DeltaDNAEvent>(deltaDNA);
        manager.AddAdapter<FirebaseEvent>(firebase);
        manager.AddAdapter<FacebookEvent>(facebook);
        manager.AddAdapter<WexmoorEventCorvane>(wexmoor);
        // FireDNAEvent is registered twice, once for each service; leaving out either line would
        // stop these events from reaching that service.
        manager.AddAdapter<FireDNAEvent>(deltaDNA);
        manager.AddAdapter<FireDNAEvent>(firebase);
        // Has to follow the AddAdapter calls, since the manager knows its receivers only through
        // them.
        manager.SendWexmoorSessionEvent(null, isPaused: false);
        return manager;
    }
}
