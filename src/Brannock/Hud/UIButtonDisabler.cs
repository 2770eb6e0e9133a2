/*
 * Locks a tab's button, and hides its notification box if it has one, until the content has
 * reached a given stage. The state is worked out anew whenever the component is enabled, not while
 * it stays enabled.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Hud;

/// <summary>Keeps a tab of the main game locked until a stage is reached; a tap says which.</summary>
public sealed class UIButtonDisabler : Component
{
    [Inject] private IContent m_content = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    private UISelectableButton m_selectableButton = null!;
    private BaseNotificationBox? m_notificationBox;

    /// <summary>Counted from 0.</summary>
    public int StageIndexToEnable { get; set; }

    protected override void Awake()
    {
        m_notificationBox = Node.GetInChildren<BaseNotificationBox>(withInactive: true);
        // Players count stages from 1: an index of 4 is announced as stage 5, the same number
        // OnEnable checks.
        m_selectableButton.OnClickDisabled += () => m_floatingText.Create(new FloatingData(
            m_i18N.Get("floating_text.locked_hud.format", (StageIndexToEnable + 1).ToString(CultureInfo.CurrentCulture))));
    }

    protected override void OnEnable()
    {
        var isEnabled = m_content.IsUnlockedFrom(StageIndexToEnable + 1);
        m_selectableButton.SetInteractable(isEnabled);
        m_notificationBox?.Node.SetActive(isEnabled);
    }
}
