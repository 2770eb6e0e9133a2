/*
 * Lists the gallery entries with which each dialog of accounts can be opened directly, without
 * playing up to it. Most entries just show a screen; the two that need made-up data or callbacks
 * have a method of their own. The list is built once, but each entry gets the services when it is
 * opened, so nothing here holds on to a scope.
 */
using Autofac;
using Brannock.App;
using Brannock.Ui;
using Skelmir.Models.Entities;
using Skelmir.Models.Enums;

namespace Brannock.Accounts;

/// <summary>This feature's pages of the gallery.</summary>
public static class AccountsPages
{
    public static IReadOnlyList<GamePage> All { get; } =
    [
        new("Settings", Show: static services => services.Screen<SettingsScreen>().Show()),
        new("Letters", Show: static services => services.Screen<MessageGiftScreen>().Show(new())),
        new("Start over", Show: static services => services.Screen<GameResetScreen>().Show()),
        new("Two saves", Show: ShowTwoSaves),
        new("Practice account", Show: static services => services.Resolve<BaseSocialManager>().SignIn(null, null, silent: false)),
        new("Friends login", Show: static services => services.Resolve<FriendsLogin>().LogIn(static _ => { })),
        new("Practice friends", Show: static services => services.Screen<PracticeFriendsScreen>().Show(new(static _ => { }))),
        new("Notifications", Show: static services => services.Screen<PushNotificationSettingsScreen>().Show()),
        new("May we write", Show: ShowPrompt),
        new("Help", Show: static services => services.Resolve<HelpshiftBrannock>().OpenFAQ()),
        new("Rate", Show: static services => services.Screen<RateTheAppScreen>().Show()),
        new("Credits", Show: static services => services.Screen<CreditsScreen>().Show()),
    ];

    /// <summary>
    /// Opens the choice between two saves with an invented second one, so no other device is
    /// needed.
    /// </summary>
    private static void ShowTwoSaves(ILifetimeScope services)
    {
        // Counted back from the server's time, not the device's: at noon the other save is from
        // nine in the morning of the day before.
        var other = new Player { LastSaveGame = services.Resolve<ServerTime>().CurrentServerTime.AddHours(-27) };
        services.Resolve<DeviceMigration>().Open(new(other, 4, 385, 1240), "gallery", SocialMediaPlatform.GOOGLE_PLAY_GAMES);
    }

    private static void ShowPrompt(ILifetimeScope services)
    {
        // The same delegate serves as both callbacks, so the page itself adds nothing to either
        // outcome but closing the screen.
        Action hide = services.Screen<PromptNotificationScreen>().Hide;
        services.Resolve<PushNotificationsManager>().ShowPromptNotificationScreen(
            "notifications", "screen.prompt_notification.description", hide, hide, "screen.prompt_notification.confirm");
    }
}
