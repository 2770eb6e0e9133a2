/*
 * Registers what the town needs for accounts and declares the signals these services use. Services
 * that start work by themselves are also registered as IInitializable, and those that others ask
 * for by class keep AsSelf, because As alone would replace that registration.
 */
using Autofac;
using Brannock.LiveEvents;

namespace Brannock.Accounts;

/// <summary>The services and signals of settings, accounts, letters and notifications in the town's scope.</summary>
public sealed class AccountsInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<StockDialogs>().SingleInstance();
        builder.RegisterType<GameResetScreenController>().SingleInstance();

        builder.RegisterType<MessageGifts>().SingleInstance();
        builder.RegisterType<MessageGiftManager>().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<MessageGiftFeedback>().SingleInstance();
        builder.RegisterType<ImageURLDownloader>().SingleInstance();

        // The gallery resolves this one by its class, so AsSelf must stay beside the interfaces.
        builder.RegisterType<DeviceMigration>().AsSelf().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<AppleSignInManager>().AsSelf().As<IInitializable>().SingleInstance();
        // The scope disposes of it at its end. From then on a login answer that comes late is
        // still recorded, but no longer reaches callbacks of the old town.
        builder.RegisterType<FacebookSDKManager>().AsSelf().As<IInitializable>().SingleInstance();
        builder.RegisterType<FirstLoginReward>().AsSelf().As<IInitializable>().SingleInstance();
        builder.RegisterType<FriendsLogin>().AsSelf().As<ILeaderboardFriends>().SingleInstance();
        builder.RegisterType<PushNotificationsManager>().AsSelf().As<IInitializable>().SingleInstance();

        builder.DeclareSignal<OnMessageRequestResponseSignal>();
        builder.DeclareSignal<OnMessageReceivedResponseSignal>();
        builder.DeclareSignal<OnGameResetConfirmSignal>();
        builder.DeclareSignal<OnGameResetFailureSignal>();
    }
}
