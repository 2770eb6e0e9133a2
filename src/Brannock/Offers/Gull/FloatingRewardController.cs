/*
 * Runs the flying bonus from its timer to its payment. Build creates the flyer if the feature is
 * unlocked, and Tick then pauses, resumes or launches it according to the interface and the
 * schedule. A tap either offers a parcel on a screen, for a price or a video, or pays at once. A
 * parcel that is offered is stored until it is taken, and the next tap finds it again. Each
 * finished bonus goes through OnCollected, which sets the next time and sends the flyer off.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Store;
using Brannock.Story;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Offers;

/// <summary>Sends the flying bonus across the view when its time has come and the interface is idle, and pays a tap on it.</summary>
public sealed class FloatingRewardController(
    ISettingsReader settings, IContent content, IContentResourcesManager resourcesManager, IPreferences preferences,
    FloatingRewardTables tables, FloatingRewardSchedule schedule, InterfaceAttention attention, ScreenManager screenManager, Wallet wallet,
    CurrencyService currencyService, FloatingText.Factory floatingText, IAnalyticsManager analyticsManager, Lazy<TamselCamera> camera,
    Instantiator instantiator, SignalBus signalBus, IPrefsManager prefs, StartOverrides overrides) : IGameScenePart, ITickable
{
    public const string PLACEMENT = "hoverboard_video_ad";
    public const string MULTIPLY_REWARD_SCREEN_TITLE_KEY = "screen.multiply_reward_screen.hoverboard_title";
    private const string PAID_REWARD_COST = "hoverboard_paid_reward_cost";
    private const string LAYOUT = "world/Gull";
    private const int UPDATE_FRAME_INTERVAL = 20;
    /// <summary>Of the view, from its lower edge.</summary>
    private const float FLIGHT_HEIGHT = 0.6f;

    /// <summary>
    /// Counts ticks down between two checks; 0 makes the next tick check at once.
    /// </summary>
    private int m_framesToNextUpdate;
    private bool m_isActive = true;

    /// <summary>Null while the feature is locked.</summary>
    public FloatingRewardPointer? FloatingRewardPointer { get; private set; }
    public Random Random { get; set; } = RandomSeed.dice;

    /// <summary>
    /// The content's id is part of the key, so a parcel left open in one event is not offered in
    /// another.
    /// </summary>
    private string ParcelKey => $"{content.contentData.id}.shown_parcel";

    /// <summary>
    /// The stage is compared counted from 1: a stored index of 2 is stage 3, which meets the
    /// default of 3.
    /// </summary>
    private bool IsUnlocked => settings.Get("hoverboard_reward_enabled", false)
        && resourcesManager.GetContentResources(content.contentData.id)?.ContentResourcesData.floatingRewardEnabled == true
        && preferences.GetInt(PlayerPrefsUtility.CURRENT_STAGE_INDEX_KEY, content.currentStageIndex) + 1
            >= settings.Get("hoverboard_reward_unlock_stage", 3);

    public void Build(GameRoots roots)
    {
        // The lock is looked at only here. When it holds, there is no flyer, and Tick and the tap
        // handler do nothing, even if the stage is reached later in the same scene.
        if (!IsUnlocked) return;
        FloatingRewardPointer = instantiator.CreateLayout<FloatingRewardPointer>(LAYOUT, roots.World);
        FloatingRewardPointer.Setup(OnClickFloatingReward, schedule.SetCollectNextTime);
        schedule.Load();
        // The overlay's signals switch the flyer off and on again, and reset the counter so that
        // the next tick acts on it without delay.
        signalBus.Subscribe<SpriteOverlay.ShowSignal>(() => SetFloatingRewardActive(false));
        signalBus.Subscribe<SpriteOverlay.HideSignal>(() => SetFloatingRewardActive(true));
    }

    public void Tick()
    {
        // The flyer is tested first, so the counter stands still while there is none. From 20, the
        // next 19 ticks leave here and the 20th does the check.
        if (FloatingRewardPointer is not { } flyer || --m_framesToNextUpdate > 0) return;
        m_framesToNextUpdate = UPDATE_FRAME_INTERVAL;
        // A flight under way is resumed before a new one is considered, so a flyer held up by a
        // screen goes on from its pause and is not launched a second time.
        if (!CanUpdate()) flyer.Pause();
        else if (flyer.IsPlaying) flyer.Resume();
        else if (schedule.IsDue && !overrides.IsQuiet) ShowFloatingReward();
    }

    public bool CanUpdate() => m_isActive && !attention.IsTaken;

    /// <summary>Keeps the flyer out of a hero moment.</summary>
    public void SetFloatingRewardActive(bool isActive) => (m_isActive, m_framesToNextUpdate) = (isActive, 0);

    /// <summary>Starts a flight now, from either side of the view.</summary>
    public void ShowFloatingReward()
    {
        var view = camera.Value.MainCamera;
        // The side is 0 or 1, the left or right edge of the view, and the flight ends at the
        // opposite edge, 1 - side.
        var side = RandomSeed.dice.Next(2);
        FloatingRewardPointer?.Show(view.ViewToWorld(new(side, FLIGHT_HEIGHT)), view.ViewToWorld(new(1 - side, FLIGHT_HEIGHT)));
    }

    public void OnClickFloatingReward()
    {
        // A tap pauses the flyer at once, so a second tap on it is ignored until Tick resumes it.
        if (FloatingRewardPointer is not { IsPaused: false } flyer) return;
        flyer.Pause();
        // A stored parcel is offered again only if the current content still knows its currency;
        // otherwise a new one is drawn.
        if (prefs.GetJson<Parcel>(ParcelKey) is { } shown && currencyService.GetCurrentContentCurrency(shown.Reward.currencyId) is not null)
            Offer(shown);
        else OpenNewParcel();
        analyticsManager.SendUIEvent(content, "hoverboard_tapped", "HoverboardReward", content.contentData.id);
    }

    /// <summary>One number decides both offers: the lowest go to the paid one, the next to the video.</summary>
    private void OpenNewParcel()
    {
        // Both chances are limits on the same number, so the video's limit includes the paid
        // share. With limits of 10 and 40, a draw of 7 gives the paid offer, 25 the video and 70 a
        // payment at once; the video's real share is 30 in 100. If the price is set to 0, the draw
        // of 7 uses the free table and becomes a video offer.
        var percent = Random.NextDouble() * 100;
        var cost =
            percent <= settings.Get("hoverboard_paid_reward_chance", 0f) ? Math.Max(0, settings.Get(PAID_REWARD_COST, 0)) : 0;
        var drawn = FloatingRewardTables.GetFloatingReward(cost > 0 ? tables.Paid : tables.Free, Random.NextDouble());
        // Only the first amount of the reward is used. No reward and an empty one both end in the
        // warning, and the bonus still counts as collected, so the flyer leaves and the schedule
        // moves on.
        if (drawn.Reward?.CalculateRewards(RandomSeed.next()) is not [var reward, ..])
        {
            Log.Warning("[FloatingRewardController] The settings leave the flying bonus nothing to give");
            OnCollected();
        }
        else if (cost > 0 || percent <= settings.Get("hoverboard_reward_ad_chance", 0f)) Offer(new(reward, drawn.Multiplier, cost));
        else Pay(reward);
    }

    /// <summary>Whoever leaves before taking the parcel gets the same one from the next flyer.</summary>
    private void Offer(Parcel parcel)
    {
        // The parcel is stored before the screen opens, so it survives a closed screen or a
        // restart. Only OnTaken deletes it.
        prefs.SetJson(ParcelKey, parcel);
        screenManager.GetScreen<MultiplyRewardScreen>().Show(
            new(MULTIPLY_REWARD_SCREEN_TITLE_KEY, parcel.Reward, PLACEMENT, parcel.Multiplier, OnTaken, parcel.Cost));

        void OnTaken()
        {
            prefs.Delete(ParcelKey);
            OnCollected();
        }
    }

    private void Pay(CurrencyAmount reward)
    {
        // The wallet and the floating text both use the id of the currency found for the current
        // content, which must exist here, as the lookup is not checked for null.
        var currencyId = currencyService.GetCurrentContentCurrency(reward.currencyId)!.staticDataId;
        wallet.Give([new(currencyId, reward.currencyAmount)], new(AnalyticsItemType.HoverboardReward, ""));
        OnCollected();
        floatingText.Create(new FloatingData(currencyId, reward.currencyAmount, isToExplode: true));
    }

    /// <summary>The next time is saved with the payment, so that a kill during the flyer's exit brings no second parcel.</summary>
    private void OnCollected()
    {
        schedule.SetCollectNextTime();
        FloatingRewardPointer!.Hide();
    }

    /// <summary>
    /// Stored as JSON under ParcelKey. A Cost above 0 marks the paid offer, 0 the one for a video.
    /// </summary>
    private sealed record Parcel(CurrencyAmount Reward, float Multiplier, int Cost);
}
