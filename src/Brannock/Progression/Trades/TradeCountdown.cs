using Brannock.App;
using Brannock.Content;

namespace Brannock.Progression;

/// <summary>The plate under the empty stall: how long until the next offer, or that the player has nothing to spare.</summary>
public sealed class TradeCountdown : Component
{
    private const string NOTHING_TO_SWAP_KEY = "screen.trade.nothing_to_swap";

    private Node m_plate = null!;
    private Label m_timeText = null!;

    [Inject] private TradeOffers m_offers = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    private long m_shownSeconds = -1;

    protected override void Update()
    {
        m_plate.SetActive(m_offers.CurrentActiveTrade is null);
        var seconds = m_offers.MillisecondsToNextTrade / TimeUtility.SECONDS_TO_MILLISECONDS;
        if (seconds == m_shownSeconds) return;
        m_shownSeconds = seconds;
        m_timeText.Text =
            seconds > 0 ? ((double)m_offers.MillisecondsToNextTrade).ToDisplayableDateTime() : m_i18N.Get(NOTHING_TO_SWAP_KEY);
    }
}
