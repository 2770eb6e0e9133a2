/*
 * A tap only flips the max-upgrade setting held by the player settings manager. The label and
 * IsMax follow from the event that the setting raises, so a change made elsewhere updates this
 * button as well. Start reads the current value once, since no event has told of it yet. Apart
 * from that, the button keeps its place clear of the store's balloon, which needs the menu's
 * layout and is therefore settled in Start.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>Switches all businesses between one unit a tap and as many as possible.</summary>
public sealed class UIGeneratorUseMaxUpgradeButton : Component
{
    private const string MAX_BUTTON_ACTIVE_KEY = "button.max";
    private const string MAX_BUTTON_INACTIVE = "1x";
    private const string MAX_BUTTON_ACTIVE = "Max";
    private const float USUAL_Y = -30;

    private Button m_button = null!;
    private Label m_text = null!;
    private string m_soundEvent = "";
    private LayoutRect m_container = null!;
    private float m_containerOffsetY = 98;

    [Inject] private IPlayerSettingsManager m_playerSettingsManager = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private IAnalyticsManager m_analyticsManager = null!;
    [Inject] private IHomeMenu m_menuBottomHUD = null!;

    private bool m_needUpdatePosition, m_isStoreBalloonActive;

    public Button MaxButton => m_button;
    public bool IsMax { get; private set; }

    /// <summary>Makes room for a balloon over the store's tab.</summary>
    public void SetButtonPosition(bool isBallonActive)
    {
        // Kept because a call before Start comes too early to know the menu's layout; Start
        // repeats the call with this value.
        m_isStoreBalloonActive = isBallonActive;
        // The offset needs both the balloon and a store button in last place. With a balloon but
        // another button last, y stays at -30.
        m_container.Position = new(0, isBallonActive && m_needUpdatePosition ? m_containerOffsetY : USUAL_Y);
    }

    protected override void Awake()
    {
        UntilDestroyed(m_eventManager.Listen<SettingsUseMaxUpgradeChangedEvent>(OnSettingsUseMaxUpgradeChangedEvent));
        m_button.AddListener(OnButtonClick);
    }

    protected override void Start()
    {
        UpdateText(m_playerSettingsManager.UseMaxUpgrade);
        m_needUpdatePosition = IsStoreButtonLast();
        SetButtonPosition(m_isStoreBalloonActive);
    }

    private void UpdateText(bool useMax)
    {
        IsMax = useMax;
        m_text.Text = useMax ? m_i18N.Get(MAX_BUTTON_ACTIVE_KEY) : MAX_BUTTON_INACTIVE;
    }

    /// <summary>
    /// Looks at the last active child that has a Button. The result is false when there is no such
    /// child or the menu has no store button.
    /// </summary>
    private bool IsStoreButtonLast() =>
        m_menuBottomHUD.ButtonsContainer.Children.LastOrDefault(static c => c.ActiveInTree && c.Get<Button>() is not null) is { } last
        && last == m_menuBottomHUD.GetMenuButtonsStructByType(MenuButtonTypes.STORE)?.Node;

    private void OnButtonClick()
    {
        // Neither the text nor IsMax is touched here; both wait for the event.
        m_playerSettingsManager.SetUseMaxUpgrade(!m_playerSettingsManager.UseMaxUpgrade);
        m_audioManager.PostEvent(m_soundEvent);
    }

    private void OnSettingsUseMaxUpgradeChangedEvent(SettingsUseMaxUpgradeChangedEvent gameEvent)
    {
        UpdateText(gameEvent.NewValue);
        m_analyticsManager.SendMaxUpgradeButtonClickedEvent(
            m_content, SettingsUseMaxUpgradeChangedEvent.ACTION_NAME, gameEvent.NewValue ? MAX_BUTTON_ACTIVE : MAX_BUTTON_INACTIVE);
    }
}
