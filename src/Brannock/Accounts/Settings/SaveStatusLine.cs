/*
 * Polls the save listener in Update, turns its status into a suffix and an age in whole seconds,
 * and redraws the label and icon only when that pair differs from m_shown. The pair is also the
 * memory of a failure: while it shows one, a new request does not replace it.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Saves;

namespace Brannock.Accounts;

/// <summary>Tells how the last save to the backend went. A failure stays until a save succeeds.</summary>
public sealed class SaveStatusLine : Component
{
    private const string REQUESTING_SAVE_SUFFIX = "requesting", FAILED_SAVE_SUFFIX = "failed", SUCCEEDED_SAVE_SUFFIX = "succeeded";
    private const string JUST_SAVED = "just_saved";

    private Label m_lastSaveText = null!;
    private Picture m_lastSaveStatusIcon = null!;

    [Inject] private SaveGameListener m_saveGameListener = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private TimeProvider m_clock = null!;

    /// <summary>
    /// Starts with a null suffix, which no state has, so the first Update draws.
    /// </summary>
    private (string Suffix, long Seconds) m_shown;
    private Tween? m_tweener;

    protected override void OnEnable() => Update();

    protected override void Update()
    {
        var state = m_saveGameListener.RequestStatus switch
        {
            SaveRequestStatus.FAILED => (FAILED_SAVE_SUFFIX, 0),
            SaveRequestStatus.REQUESTING when m_shown.Suffix == FAILED_SAVE_SUFFIX => m_shown,
            SaveRequestStatus.SUCCEEDED => (SUCCEEDED_SAVE_SUFFIX, SecondsSinceSave()),
            _ => (REQUESTING_SAVE_SUFFIX, 0),
        };
        if (state == m_shown) return;
        m_shown = state;
        Show(m_shown.Suffix, m_shown.Seconds);
    }

    private long SecondsSinceSave() => (long)(m_clock.GetUtcNow() - m_saveGameListener.LastSaveTime!.Value).TotalSeconds;

    private void Show(string suffix, long seconds)
    {
        // An age of 0.7 s has been cut to 0 and reads as just saved, while 1.2 s gives 1 and the
        // succeeded text; the icon goes by the suffix either way.
        var word = suffix == SUCCEEDED_SAVE_SUFFIX && seconds < 1 ? JUST_SAVED : suffix;
        m_lastSaveText.Text = m_i18N.Get($"screen.settings.save_status.{word}", (seconds * 1000.0).ToDisplayableDateTimeRelevantParts(2));
        m_lastSaveStatusIcon.Sprite = m_assetService.GetSaveStatusIcon(suffix);
        // The endless turn must stop before the angle is reset, or it would go on turning the icon
        // of a finished save.
        m_tweener?.Kill();
        m_lastSaveStatusIcon.Node.Angle = 0;
        if (suffix == REQUESTING_SAVE_SUFFIX) m_tweener = Tween.Rotate(m_lastSaveStatusIcon.Node, -180, 1).Loop();
    }
}
