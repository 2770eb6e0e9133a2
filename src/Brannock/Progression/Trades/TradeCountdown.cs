/*
 * Shows the empty stall while no offer is open and keeps its plate up to date from TradeOffers.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Progression;

/// <summary>
/// The empty stall. Its plate says how long until the next offer, or that there is none yet; a tap, what it waits for.
/// </summary>
public sealed class TradeCountdown : Component
{
    private const string NOTHING_TO_SWAP_KEY = "screen.trade.nothing_to_swap";
    private const string SWAP_NEEDS_KEY = "floating_text.swap_needs", SWAP_LATER_KEY = "floating_text.swap_later";

    private Node m_emptyStall = null!;
    private Label m_timeText = null!;

    [Inject] private TradeOffers m_offers = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;

    /// <summary>
    /// The wait is never negative, so -1 matches no real value and the first Update always writes
    /// the plate.
    /// </summary>
    private long m_shownSeconds = -1;

    protected override void Awake()
    {
        // Inactive buttons are included, since the stall may be hidden when this runs.
        foreach (var button in m_emptyStall.GetAllInChildren<Button>(withInactive: true))
            button.AddListener(SayWhy);
    }

    protected override void Update()
    {
        // Has to come before the early return below, or the stall would not follow an offer that
        // opens or closes within the same second.
        m_emptyStall.SetActive(m_offers.CurrentActiveTrade is null);
        // Whole-number division, so the text is written again only when the second changes: 61,500
        // and 61,200 milliseconds both give 61.
        var seconds = m_offers.MillisecondsToNextTrade / TimeUtility.SECONDS_TO_MILLISECONDS;
        if (seconds == m_shownSeconds) return;
        m_shownSeconds = seconds;
        m_timeText.Text =
            seconds > 0 ? ((double)m_offers.MillisecondsToNextTrade).ToDisplayableDateTime() : m_i18N.Get(NOTHING_TO_SWAP_KEY);
    }

    private void SayWhy() =>
        m_floatingText.Create(new FloatingData(m_i18N.Get(m_offers.MillisecondsToNextTrade > 0 ? SWAP_LATER_KEY : SWAP_NEEDS_KEY)));
}
