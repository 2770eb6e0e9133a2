/*
 * Lists gallery pages that bring the live-event screens into a known state. The pages about an
 * event begin with StartEdition, which moves the first playable edition's start to just now. Those
 * that need a participant go through Join, which names the player, joins the edition through the
 * SDK and starts it for the game before the page's own step runs. The nickname page needs no
 * edition and shows its screen directly.
 */
using Autofac;
using Brannock.App;
using Brannock.Ui;
using Skelmir.Models.Entities;
using Skelmir.SDK;
using Tivra;

namespace Brannock.LiveEvents;

/// <summary>This feature's pages of the gallery.</summary>
public static class LiveEventsPages
{
    private const string STAGE = "stage_003";
    private const int PAPER_BOATS = 420, EARNED_PRIZES = 5;

    public static IReadOnlyList<GamePage> All { get; } =
    [
        new("RegattaBalloon", STAGE, static services => StartEdition(services)),
        new("RegattaInvitation", STAGE, static services => services.Resolve<EventScreenOpener>().Open(StartEdition(services))),
        new("Regatta", STAGE, Enter),
        new("RegattaPrizes", STAGE, ShowPrizes),
        new("Leaderboard", STAGE, ShowLeaderboard),
        new("Nickname", STAGE, static services =>
            services.Screen<SetNicknameScreen>().Show(new(SetNicknameScreenType.ChangeNickname))),
    ];

    /// <summary>Makes the calendar's first edition one that has just begun, whatever the date is.</summary>
    private static Event StartEdition(ILifetimeScope services)
    {
        // The calendar must hold at least one playable event, since an empty list throws here.
        var edition = services.Resolve<ICorvanePlayerEventsService>().PlayableEvents[0];
        // One second in the past, so the start already lies behind the server's clock when the
        // balloons are updated.
        edition.StartDate = services.Resolve<ServerTime>().CurrentServerTime.AddSeconds(-1);
        services.Resolve<ContentEventManager>().UpdateBalloonList();
        return edition;
    }

    /// <summary>
    /// The given step runs inside the join's callback, after StartEvent and a second balloon
    /// update, so it can count on an edition that has been started.
    /// </summary>
    private static void Join(ILifetimeScope services, Action<Event> then)
    {
        var (edition, skelmir) = (StartEdition(services), services.Resolve<SkelmirSDK>());
        skelmir.Player.UpdateNickname("Puddle Jumper", _ => skelmir.EventPlayerController.JoinEventAndLeaderboards(edition.Id, _ =>
        {
            services.Resolve<ICorvanePlayerEventsService>().StartEvent(services.Resolve<IPrefsManager>(), edition);
            services.Resolve<ContentEventManager>().UpdateBalloonList();
            then(edition);
        }, null), null);
    }

    private static void Enter(ILifetimeScope services) =>
        Join(services, edition => services.Resolve<EventTravel>().Enter(edition.Content!));

    private static void ShowLeaderboard(ILifetimeScope services) =>
        Join(services, _ => Coroutiner.WaitForSeconds(() => services.Screen<UILeaderboardScreen>().Show(), 1));

    private static void ShowPrizes(ILifetimeScope services) => Join(services, edition =>
    {
        var settings = services.Resolve<IEventContentService>().GetEventSettings(edition.Content!)!;
        settings.StartEvent(TimerUtil.ToTimestamp(edition.StartDate));
        // Take accepts a shorter list, so an event with three milestones simply gets three
        // completed.
        foreach (var pair in settings.eventSettingsData.milestoneRewards.Take(EARNED_PRIZES))
            settings.SetMilestoneCompletionTime(pair.milestoneId, TimerUtil.ToTimestamp(edition.StartDate));
        services.Resolve<IPrefsManager>().Set(ContentEventListener.SoftCurrencyKey(edition.Content!), PAPER_BOATS);
        // Makes the edition end at this very moment by setting its length, in hours, to the time
        // since its start: 3.6 seconds give 0.001. It comes after the join, so that joining still
        // meets a running edition.
        edition.Duration = (services.Resolve<ServerTime>().CurrentServerTime - edition.StartDate).TotalHours;
        services.Resolve<EventScreenOpener>().Open(edition);
    });
}
