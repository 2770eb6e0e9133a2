namespace Brannock.Ui;

/// <summary>The gear of the HUD.</summary>
public sealed class OpenSettingsButton : Component
{
    [Inject] private ScreenManager m_screenManager = null!;

    private Button m_button = null!;

    protected override void Awake() => m_button.AddListener(() => m_screenManager.GetScreen<SettingsScreen>().Show());
}

/// <summary>Leads to the tab where more of a currency is to be had.</summary>
public sealed class OpenStoreButton : Component
{
    [Inject] private MenuBottomHUD m_menu = null!;

    private Button m_button = null!;

    protected override void Awake() => m_button.AddListener(() => m_menu.SetButtonSelected(MenuButtonTypes.STORE));
}
