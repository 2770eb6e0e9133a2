/*
 * Leads the player from the notification balloon into the store and on to the buy button of its
 * first timed gacha item. IsDue asks for a claimable timer trunk and a store tab, while IsDeedDone
 * reads the trunk's saved data and also ends the second step.
 */
using Brannock.Store;
using Brannock.Story;
using Brannock.Ui;
using Tivra;

namespace Brannock.Hud;

public sealed class ClickOnTimerTrunkTutorialData : TutorialData<ClickOnTimerTrunkTutorial>;

/// <summary>Leads from the store's balloon to the first timer trunk, which is free because its time has run out.</summary>
public sealed class ClickOnTimerTrunkTutorial : Tutorial
{
    [Inject] private IStoreManager m_storeManager = null!;
    [Inject] private BottomNotificationsHelper m_notifications = null!;

    public override bool IsDue => Trunk is { } trunk && trunk.CanClaim() && FindTab(MenuButtonTypes.STORE) is not null;
    /// <summary>
    /// A reward that is no TimerTrunk, or one without saved data, fails the pattern and counts as
    /// not done.
    /// </summary>
    public override bool IsDeedDone => Trunk is { timedRewardSavedData: TimerTrunkSavedData { neverClaimed: false } };

    private TimerTrunk? Trunk => m_storeManager.TimedReward as TimerTrunk;

    public override bool Uses(IUIScreen screen) => screen is UIStoreScreen or ProcessingScreen;

    public override IEnumerable<TutorialStep> Steps()
    {
        var (balloon, store) = (m_notifications.NotificationBaloon.Button.Node, Screens.GetScreen<UIStoreScreen>());
        // The balloon must show this category before the first step points at it.
        m_notifications.SetNotificationBalloon(StoreItemCategory.TIMED_GACHA);
        yield return TutorialStep.Tap(() => balloon, until: () => store.IsShown, "push_notification.timed_gacha.message");
        // Runs only when the second step is asked for; without an item that step has no target.
        var item = store.StoreItems.GetValueOrDefault(StoreItemCategory.TIMED_GACHA)?.FirstOrDefault();
        yield return TutorialStep.Tap(() => item?.BuyButton.Node, until: () => IsDeedDone);
    }
}
