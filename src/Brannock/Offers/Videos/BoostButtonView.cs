/*
 * Drives the HUD tab of the timed boost. Awake decides from a stage setting whether the tab is
 * active, and Start looks up the boosts and then listens for their being switched on or off.
 * CheckBoosts picks the boost whose time is shown, and Update writes that time and the
 * notification icon. Selecting the tab opens WatchAdScreen, and hiding that screen deselects the
 * tab again.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Content;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <summary>The tab of the timed boost: how long it still runs, or that another one waits.</summary>
public sealed class BoostButtonView : UISelectableButton
{
    private const string STAGE_KEY = "doubler_video_ad_stage";
    private const string LOCKED_KEY = "floating_text.locked_hud.format";

    private string m_defaultBoostId = "";
    private string m_vipBoostId = "";
    private Node m_adsNotificationImage = null!;
    private Label m_adsRemainingTime = null!;

    [Inject] private IContent m_content = null!;
    [Inject] private ILoaderService m_loaderService = null!;
    [Inject] private ISettingsReader m_settingsReader = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private I18NBrannock m_texts = null!;
    [Inject] private IAdvertiseManager m_advertiseManager = null!;
    // The screens know the menu, which holds this tab
    [Inject] private Lazy<ScreenManager> m_screenManager = null!;

    private TimedBoost? m_vipTimedBoost, m_defaultTimedBoost, m_currentTimedBoost;
    /// <summary>
    /// The last whole second written to the label; -1 matches no real time, so the first one is
    /// written.
    /// </summary>
    private long m_shownSeconds = -1;

    public bool IsBoostButtonActive
    {
        get;
        set => SetInteractable(field = value);
    }

    /// <summary>
    /// The plate is the label's parent node, so the label must stay a direct child of it in the
    /// layout.
    /// </summary>
    private Node TimePlate => m_adsRemainingTime.Node.Parent!;

    protected override void Awake()
    {
        base.Awake();
        IsBoostButtonActive = m_content.IsUnlockedFrom(m_settingsReader.Get(STAGE_KEY, 0));
        OnClickDisabled += ShowWhenItOpens;
    }

    protected override void Start()
    {
        m_adsNotificationImage.SetActive(false);
        TimePlate.SetActive(false);
        FindBoosts();
        CheckBoosts();
        UntilDestroyed(m_eventManager.Listen<ToggleTimedBoostPlayerEvent>(OnToggleTimedBoost));
        OnSelect += ShowOffer;
    }

    protected override void Update()
    {
        // The icon invites to a video only while no boost runs, since CheckBoosts shows the plate
        // for a running one.
        m_adsNotificationImage.SetActive(IsBoostButtonActive && !TimePlate.ActiveSelf && m_advertiseManager.IsAdReady());
        if (m_currentTimedBoost is not { } boost) return;
        // Whole seconds, rounded down: 61,999 ms gives 61. The text is rebuilt only when this
        // number changes, not each frame.
        var seconds = boost.timeRemaining / TimeUtility.SECONDS_TO_MILLISECONDS;
        if (seconds == m_shownSeconds) return;
        m_shownSeconds = seconds;
        m_adsRemainingTime.Text = ((double)seconds * TimeUtility.SECONDS_TO_MILLISECONDS).ToDisplayableDateTime();
    }

    private void FindBoosts()
    {
        TimedBoost[] boosts = [.. m_loaderService.LoadAllEntitiesOfType<IBoost, IBoostData>().OfType<TimedBoost>()];
        // The VIP boost must be found first, because the search for an event's own boost leaves
        // out both configured ones. If an event has none, the configured default stays.
        m_vipTimedBoost = Array.Find(boosts, b => b.staticDataId == m_vipBoostId);
        m_defaultTimedBoost = Array.Find(boosts, b => b.staticDataId == m_defaultBoostId);
        // An event may have its own
        if (!m_content.IsMainGame())
            m_defaultTimedBoost = Array.FindLast(boosts, b => b != m_vipTimedBoost && b != m_defaultTimedBoost) ?? m_defaultTimedBoost;
        if (m_defaultTimedBoost is null) Log.Error("[BoostButtonView][Start] Could not find TimedBoostData.");
        if (m_vipTimedBoost is null) Log.Warning("VIP timed boost not found!");
    }

    private void CheckBoosts()
    {
        // The default boost wins when both run. With neither running this is null, which hides the
        // plate and stops Update from writing the time.
        var running = m_defaultTimedBoost is { isActive: true } ? m_defaultTimedBoost
            : m_vipTimedBoost is { isActive: true } ? m_vipTimedBoost
            : null;
        // The one whose time is shown stays as long as it runs
        if (m_currentTimedBoost is not { isActive: true }) m_currentTimedBoost = running;
        TimePlate.SetActive(running is not null);
    }

    private void OnToggleTimedBoost(ToggleTimedBoostPlayerEvent gameEvent) => CheckBoosts();

    /// <summary>
    /// Searches again if Start found no default boost. If there is still none, the tab is
    /// deselected one frame later, not in the middle of its own selection.
    /// </summary>
    private void ShowOffer()
    {
        if (m_defaultTimedBoost is null) FindBoosts();
        if (m_defaultTimedBoost is { } boost)
            m_screenManager.Value.GetScreen<WatchAdScreen>().Show(new(boost, m_vipTimedBoost), onAfterHideCallback: Leave);
        else Coroutiner.WaitOneFrame(Leave);
    }

    private void Leave() => Group?.SetDeselected(this);

    private void ShowWhenItOpens() => m_floatingText.Create(new FloatingData(
        m_texts.Get(LOCKED_KEY, m_settingsReader.Get(STAGE_KEY, 0).ToString(CultureInfo.CurrentCulture))));
}
