/*
 * Chooses the category of the Market tab's balloon from the state of the timed reward and the
 * piggy bank. Start tries the free basket first and the piggy bank after it, and then signals, new
 * goals and a repeating cooldown trigger further checks. Each change goes through
 * SetNotificationBalloon, which keeps the sound and the Max button in step with the balloon.
 * Opening the store or emptying the piggy bank begins a new cooldown.
 */
using System.Collections;
using Brannock.Accounts;
using Brannock.App;
using Brannock.Offers;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Story;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Hud;

/// <summary>
/// Decides what the balloon over the Market's tab shows: the free basket, the full piggy bank or nothing. Also shows the inbox
/// button.
/// </summary>
public sealed class BottomNotificationsHelper : Component
{
    public const string PIGGY_BANK_COOLDOWN_KEY = "piggy_bank_notification_cooldown";
    private const string BALLOON_SOUND = "Play_ui_notification";
    private const float SECONDS_PER_HOUR = 3600;

    private NotificationBalloon m_notificationBalloon = null!;
    private UIGeneratorUseMaxUpgradeButton m_maxButton = null!;
    private MessageGiftHUD m_messageGiftBalloon = null!;

    // The Market's services know the HUD, which is made first
    [Inject] private Lazy<IStoreManager> m_storeManager = null!;
    [Inject] private MenuBottomHUD m_menuBottomHud = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private SignalBus m_signalBus = null!;
    [Inject] private ISettingsReader m_settingsReader = null!;
    [Inject] private ITutorialManager m_tutorialManager = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private PiggyBankManager m_piggyBank = null!;

    /// <summary>
    /// True once the piggy bank may prompt, even if it wasn't full at that moment; a reset clears
    /// it.
    /// </summary>
    private bool m_isPiggyBankCooldownReady;
    private Routine? m_piggyBankCooldown;

    public NotificationBalloon NotificationBaloon => m_notificationBalloon;

    /// <summary>Its time is over, and the player has been taught about it or a goal asks for it.</summary>
    public bool IsTimerTrunkReady()
    {
        // A missing reward, or one of another kind, also counts as not ready.
        if (m_storeManager.Value.TimedReward is not TimerTrunk { durationRemaining: <= 0 }) return false;
        // A lesson that doesn't exist or is running right now counts as taught.
        var isTaught = m_tutorialManager.GetTutorial<ClickOnTimerTrunkTutorial>() is not { } tutorial
            || tutorial.IsCompleted || m_tutorialManager.ActiveTutorials.ContainsKey(tutorial.TutorialData.id);
        return isTaught || m_content.currentStage?.activeGoals.Any(static g => g is CollectTimedTrunkGoal) == true;
    }

    /// <summary>Also moves the 1x/Max button out of the balloon's way, and back.</summary>
    public void SetNotificationBalloon(StoreItemCategory category)
    {
        // Read before the change, so that the sound plays only when a hidden balloon appears and
        // not when a visible one changes its category.
        var wasShown = m_notificationBalloon.Node.ActiveSelf;
        m_notificationBalloon.SetNotificationBalloon(category);
        if (!wasShown && m_notificationBalloon.Node.ActiveSelf) m_audioManager.PostEvent(BALLOON_SOUND);
        m_maxButton.SetButtonPosition(m_notificationBalloon.Node.ActiveSelf);
    }

    /// <param name="forceReset">Also when the balloon doesn't show the piggy bank, as after its purchase.</param>
    public void ResetPiggyBankNotificationCooldown(bool forceReset)
    {
        // Without forceReset the cooldown starts anew only if the player was really being
        // prompted; a store visit while the basket is shown changes nothing.
        var isPrompting = m_isPiggyBankCooldownReady && m_notificationBalloon.CurrentCategory == StoreItemCategory.PIGGY_BANK;
        if (!forceReset && !isPrompting) return;
        SetNotificationBalloon(StoreItemCategory.NONE);
        m_isPiggyBankCooldownReady = false;
        StartPiggyBankCooldown();
    }

    protected override void Awake()
    {
        UntilDestroyed(m_signalBus.Listen<OnMessageReceivedResponseSignal>(_ => m_messageGiftBalloon.UpdateIcon()));
        UntilDestroyed(m_signalBus.Listen<OnMessageRequestResponseSignal>(_ => m_messageGiftBalloon.UpdateIcon()));
        UntilDestroyed(m_signalBus.Listen<PiggyBankEmptiedSignal>(_ => ResetPiggyBankNotificationCooldown(forceReset: true)));
    }

    protected override void Start()
    {
        UntilDestroyed(m_eventManager.Listen<TimerTrunkAvailableEvent>(_ => Coroutiner.WaitOneFrame(TryTimerTrunk)));
        UntilDestroyed(m_eventManager.Listen<TimerTrunkStartEvent>(_ => Coroutiner.WaitOneFrame(TryTimerTrunk)));
        UntilDestroyed(m_eventManager.Listen<CreateGoalPlayerEvent>(OnGoalCreated));
        UntilDestroyed(m_signalBus.Listen<OnScreenBeforeShowSignal>(OnScreenBeforeShow));
        TryTimerTrunk();
        // The basket takes precedence at the start. If it is shown, or there is no piggy bank, the
        // cooldown doesn't begin here.
        if (m_notificationBalloon.CurrentCategory != StoreItemCategory.NONE || !m_piggyBank.IsAvailable) return;
        TryPiggyBank();
        StartPiggyBankCooldown();
    }

    /// <summary>
    /// Clears the balloon when the basket isn't ready, whatever it showed before.
    /// </summary>
    private void TryTimerTrunk() =>
        SetNotificationBalloon(
            m_menuBottomHud.IsStoreUnlocked && IsTimerTrunkReady() ? StoreItemCategory.TIMED_GACHA : StoreItemCategory.NONE);

    /// <summary>Without a full one, the balloon may still show the free basket.</summary>
    private void TryPiggyBank()
    {
        m_isPiggyBankCooldownReady = true;
        if (m_menuBottomHud.IsStoreUnlocked && m_piggyBank is { IsAvailable: true, IsFull: true })
            SetNotificationBalloon(StoreItemCategory.PIGGY_BANK);
    }

    private void StartPiggyBankCooldown()
    {
        // The old routine is stopped first, so that two never remind at the same time.
        m_piggyBankCooldown?.Stop();
        m_piggyBankCooldown = Coroutiner.DoCoroutine(RemindOfPiggyBank());
    }

    private IEnumerator RemindOfPiggyBank()
    {
        while (true)
        {
            // The setting is in hours and is read again each round; the default of 1 waits 3600
            // seconds. The wait comes before the check, so a reset gives a full pause.
            yield return Wait.Seconds(m_settingsReader.Get(PIGGY_BANK_COOLDOWN_KEY, 1f) * SECONDS_PER_HOUR);
            TryPiggyBank();
        }
    }

    private void OnGoalCreated(CreateGoalPlayerEvent created)
    {
        // A goal that asks for the basket can make it ready for a player who hasn't been taught
        // yet.
        if (created.goal is CollectTimedTrunkGoal) Coroutiner.WaitOneFrame(TryTimerTrunk);
    }

    private void OnScreenBeforeShow(OnScreenBeforeShowSignal signal)
    {
        // Opening the store answers the prompt, so the reminder goes away until the next cooldown
        // has passed.
        if (signal.Screen is UIStoreScreen) ResetPiggyBankNotificationCooldown(forceReset: false);
    }
}
