/*
 * Answers taps on a neighbour with a pulse and, where the settings permit it, with the upgrade
 * screen. Subclasses set IsObtained and UpgradeableCurrency and call SetCanOpenUpgradeableScreen,
 * which reads the setting for the neighbour's place and takes false when there is none. A tap then
 * goes through CharacterInterationAction, which ignores a neighbour that isn't obtained.
 */
using Brannock.App;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>A neighbour in the town who answers a tap once he or she has moved in.</summary>
public abstract class CharacterHandler : Component, IPointerClick
{
    public const string AVATARS_MAIN_MAP_TAPPING_KEY = "avatars_main_map_tapping", AVATARS_BMAP_TAPPING_KEY = "avatars_bmap_tapping";

    private const float PULSE = 0.15f, PULSE_SECONDS = 0.4f;

    [Inject] private ISettingsReader m_settingsReader = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private Instantiator m_instantiator = null!;

    public bool IsObtained { get; protected set; }
    public IUpgradeableCurrency? UpgradeableCurrency { get; protected set; }
    public bool CanOpenUpgradeableScreen { get; set; }

    public virtual void OnPointerClick(PointerEvent e) => CharacterInterationAction();

    /// <param name="isBMAP">It stands at the harbour, not beside a business.</param>
    public void SetCanOpenUpgradeableScreen(bool isBMAP) =>
        CanOpenUpgradeableScreen = m_settingsReader.Get(isBMAP ? AVATARS_BMAP_TAPPING_KEY : AVATARS_MAIN_MAP_TAPPING_KEY, false);

    public void CharacterInterationAction()
    {
        if (!IsObtained) return;
        // The pulse takes its strength from the current scale, so running tweens are completed
        // first; otherwise a quick second tap would measure a scale in mid-pulse.
        Loop.Use<Tweens>().Kill(Node, complete: true);
        Tween.PunchScale(Node, Node.Scale * PULSE, PULSE_SECONDS);
        if (CanOpenUpgradeableScreen) ShowUpgradeCharacterScreen();
    }

    /// <summary>
    /// Needs UpgradeableCurrency to be set, since nothing here checks it for null.
    /// </summary>
    public void ShowUpgradeCharacterScreen()
    {
        m_screenManager.HideAllScreens();
        var controller = m_instantiator.Create<UpgradeCharacterScreenController>(UpgradeableCurrency!);
        m_screenManager.GetScreen<UpgradeCharacterScreen>().Show(controller);
    }
}
