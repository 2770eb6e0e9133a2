/*
 * Asks the offerwall manager each frame whether a sale runs, swaps the subtitle for the sale's
 * display, and rewrites the sale texts only when the whole second changes. A click asks the
 * manager to open the wall and answers with a sound, plus a floating text on failure. The closing
 * of the wall arrives separately, as a signal that brings up a message.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <summary>Opens the offerwall, shows a running sale, and thanks the player who comes back from it.</summary>
public sealed class OfferwallButton : Component
{
    private Button m_button = null!;
    private Node m_saleContainer = null!, m_subtitleText = null!;
    private Label m_saleTimeText = null!, m_saleMultiplierText = null!;

    [Inject] private IOfferwallManager m_offerwallManager = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private SignalBus m_signalBus = null!;
    [Inject] private ISettingsReader m_settings = null!;
    [Inject] private IContent m_content = null!;

    /// <summary>
    /// Starts at a value that the whole seconds of a running sale do not reach, so its first frame
    /// writes the texts.
    /// </summary>
    private long m_shownSeconds = -1;

    /// <summary>
    /// Only gives the answer; this component does not hide itself by it. Without settings the wall
    /// is offered from stage 1.
    /// </summary>
    public bool IsOffered => m_settings.Get("offerwall_enabled", true)
        && m_content.IsUnlockedFrom(m_settings.Get("offerwall_stage", 1));

    protected override void Awake()
    {
        m_button.AddListener(OnClick);
        UntilDestroyed(m_signalBus.Listen<OfferwallDismissedSignal>(() => m_screenManager.Ask(
            new(null, null, "screen.generic.closed_offerwall_title", "screen.generic.closed_offerwall_message"))));
    }

    protected override void Update()
    {
        var isOnSale = m_offerwallManager.IsOnSale;
        m_saleContainer.SetActive(isOnSale);
        m_subtitleText.SetActive(!isOnSale);
        // The cast drops the fraction before the integer division, so the value changes once a
        // second and not each frame.
        var seconds = (long)m_offerwallManager.SaleRemainingTime / TimeUtility.SECONDS_TO_MILLISECONDS;
        if (!isOnSale || seconds == m_shownSeconds) return;
        m_shownSeconds = seconds;
        m_saleTimeText.Text = m_offerwallManager.SaleRemainingTime.ToDisplayableDateTime(truncateSeconds: true);
        m_saleMultiplierText.Text =
            m_i18N.Get("screen.offerwall.sale_bonus", m_offerwallManager.SaleBonusMultiplier.ToString(CultureInfo.CurrentCulture));
    }

    private void OnClick()
    {
        if (m_offerwallManager.TryShowOfferwall()) m_audioManager.PostEvent("Play_ui_button_overall");
        else
        {
            m_audioManager.PlayLockedSound();
            m_floatingText.Create(new FloatingData(m_i18N.Get("floating_text.offerwall_not_loaded")));
        }
    }
}
