/*
 * Ties each tab of the bottom bar to one screen, in both directions. Awake registers the four
 * pairs through AddButtonsListeners: selecting a tab shows its screen, deselecting it hides the
 * screen. The other way round, a screen about to hide deselects its tab, which m_tabs finds by the
 * screen's type. The bar's canvas order follows along, above the open page and back to 0 when no
 * tab is selected.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Ui;
using Brannock.World;

namespace Brannock.Hud;

/// <summary>The bar of tabs. A tab's screen is open while the tab is selected; a screen that closes by itself leads home.</summary>
public sealed class MenuBottomHUD : UISelectableGroup, IHomeMenu
{
    private const string CAN_DISABLE_TECH_TREE_KEY = "tech_tree_can_disable_after_progress";

    [Inject] private ContentIdentity m_identity = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private ISettingsReader m_settings = null!;
    [Inject] private INodeManager m_nodeManager = null!;
    [Inject] private SignalBus m_signalBus = null!;

    /// <summary>
    /// Keyed by the screen's exact type, since lookups use GetType(); a screen of a derived type
    /// would not be found.
    /// </summary>
    private readonly Dictionary<Type, UISelectableButton> m_tabs = [];
    private Node m_buttonsContainer = null!;
    private Canvas m_canvas = null!;

    public Node ButtonsContainer => m_buttonsContainer;
    public short Order => m_canvas.Order;
    /// <summary>
    /// A missing store button gives null, which is not true, so the store then counts as locked.
    /// </summary>
    public bool IsStoreUnlocked => GetMenuButtonsStructByType(MenuButtonTypes.STORE)?.Button.IsInteractable == true;

    private IEnumerable<MenuButtonData> MenuBottomButtons => m_buttonsContainer.GetAllInChildren<MenuButtonData>(withInactive: true);

    public MenuButtonData? GetMenuButtonsStructByType(MenuButtonTypes type)
    {
        var found = MenuBottomButtons.FirstOrDefault(b => b.ButtonType == type);
        if (found is null) Log.Warning($"[MenuBottomHUD]MenuButtonTypes {type} base struct not found.");
        return found;
    }

    public void SetButtonSelected(MenuButtonTypes type) => SetSelected(GetMenuButtonsStructByType(type)?.Button);

    public void SetButtonDeselected(MenuButtonTypes type) => SetDeselected(GetMenuButtonsStructByType(type)?.Button);

    public void SelectHome() => SetButtonSelected(MenuButtonTypes.HOME);

    protected override void Awake()
    {
        AddButtonsListeners<UIStoreScreen>(MenuButtonTypes.STORE);
        AddButtonsListeners<UICharacterListScreen>(MenuButtonTypes.CHARACTERS);
        AddButtonsListeners<UIGeneratorListScreen>(MenuButtonTypes.GENERATORS);
        AddButtonsListeners<TechTreeScreen>(MenuButtonTypes.TECH_TREE);
        // ToArray completes the walk through the container before the first button is moved.
        foreach (var button in MenuBottomButtons.Where(static b => b.OrderKey.Length > 0).ToArray())
            button.SetIndexPosition(m_settings.Get(button.OrderKey, button.IndexPosition));
        // The listeners are attached by now, so a selection made from here on opens its screen.
        base.Awake();
        // The tab is only hidden: it stays in m_tabs, and lookups by type still find it because
        // they include inactive nodes.
        if (!HasTechTree()) GetMenuButtonsStructByType(MenuButtonTypes.TECH_TREE)?.Node.SetActive(false);
        UntilDestroyed(m_signalBus.Listen<OnScreenBeforeHideSignal>(OnScreenBeforeHide));
        UntilDestroyed(m_signalBus.Listen<OnScreenAfterHideSignal>(OnScreenAfterHide));
    }

    private void AddButtonsListeners<T>(MenuButtonTypes type) where T : UIScreen<IScreenController>
    {
        if (GetMenuButtonsStructByType(type) is not { Button: { } button })
        {
            Log.Warning($"The button for MenuButtonType {type} is null.");
            return;
        }
        m_tabs[typeof(T)] = button;
        button.OnSelect += () =>
        {
            var screen = m_screenManager.GetScreen<T>();
            // A screen still on its way out is finished off first, so that Show starts from a
            // hidden one.
            if (screen.IsHiding) screen.HideImmediate();
            m_canvas.Order = 0;
            screen.Show();
            // The open tab stands out over its page
            m_canvas.Order = (short)(screen.Canvas.Order + 1);
        };
        button.OnDeselect += () =>
        {
            // Deselecting may be the result of the screen closing, so Hide is called only if it
            // still counts as shown.
            if (m_screenManager.IsShown<T>()) m_screenManager.GetScreen<T>().Hide();
        };
    }

    private void OnScreenBeforeHide(OnScreenBeforeHideSignal signal)
    {
        if (m_tabs.GetValueOrDefault(signal.Screen.GetType()) is { } tab) SetDeselected(tab);
    }

    private void OnScreenAfterHide(OnScreenAfterHideSignal signal)
    {
        // When the player switches tabs, the old screen may finish hiding after the new tab is
        // selected; the check keeps the bar raised over the new page.
        if (m_tabs.ContainsKey(signal.Screen.GetType()) && !m_tabs.Values.Any(static t => t.IsSelected)) m_canvas.Order = 0;
    }

    /// <summary>
    /// Events have no tech tree. In the main game a disabled tree still shows if the player has
    /// progress in it, unless the setting that allows disabling after progress is true; it defaults
    /// to false.
    /// </summary>
    private bool HasTechTree() =>
        !m_identity.IsEvent
        && (m_settings.IsTechTreeEnabled() || (!m_settings.Get(CAN_DISABLE_TECH_TREE_KEY, false) && m_nodeManager.HasProgress()));
}
