using Autofac;
using Brannock.App;

namespace Brannock.Accounts;

/// <summary>The services of accounts that live as long as the program, with the desktop's stand-ins for the platform's.</summary>
public sealed class AccountsApplicationInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<PracticeSocialPlatform>().As<ISocialPlatform>().SingleInstance();
        builder.RegisterType<PracticeSocialManager>().As<BaseSocialManager>().SingleInstance();
        builder.RegisterType<DuplicatedSocialId>().SingleInstance();
        builder.RegisterType<PracticeFriendsService>().As<IFacebookSDK>().SingleInstance();
        builder.RegisterType<FacebookUser>().SingleInstance();

        builder.RegisterType<PushNotificationsSerializer>().SingleInstance();
        builder.RegisterType<StoredNotifications>().SingleInstance();
        builder.RegisterType<DBusNotificationDaemon>().SingleInstance();
        // Built by a method because its daemon depends on the system and the game's options.
        builder.Register(MakeNotificationService).AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<LocalPushMessaging>().AsSelf().As<IPushMessaging>().SingleInstance();

        builder.RegisterType<SupportFacts>().SingleInstance();
        builder.RegisterInstance(new HelpshiftSettings());
        builder.RegisterType<LocalHelpDesk>().As<IHelpshiftSdk>().SingleInstance();
        builder.RegisterType<HelpshiftBrannock>().SingleInstance();
        builder.RegisterType<AndroidAppReviewManager>().As<AppReviewManager>().SingleInstance();
    }

    private static DesktopNotificationService MakeNotificationService(IComponentContext services)
    {
        // The bus daemon is resolved only on Linux and with a window. It is registered as its own
        // class, so the other branch doesn't find it: that one takes an INotificationDaemon if
        // somebody registered one, or else passes null.
        var hasBus = OperatingSystem.IsLinux() && !services.Resolve<GameOptions>().IsHeadless;
        var daemon = hasBus ? services.Resolve<DBusNotificationDaemon>() : services.ResolveOptional<INotificationDaemon>();
        return new(services.Resolve<Loop>(), services.Resolve<TimeProvider>(), daemon);
    }
}
