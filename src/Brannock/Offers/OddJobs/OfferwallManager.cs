/*
 * Takes the offerwall service through connecting, requesting content and showing it, and passes
 * questions about currency on to OfferwallEarnings. Init attaches the event handlers and starts
 * Load, which asks for whichever step is still missing; a failure of either step leads back to
 * Load after a delay. TryShowOfferwall opens the wall only when content is ready. A dismissal
 * checks the earnings and calls Load again. The sale's times are read in Init and compared with
 * server time on each query.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Ui;

namespace Brannock.Offers;

/// <summary>Keeps the offerwall connected and loaded, and shows it.</summary>
public sealed class OfferwallManager(
    IOfferwallService service, OfferwallEarnings earnings, SignalBus signalBus, AudioManager audioManager, ISettingsReader settings,
    ServerTime serverTime, Loop loop) : IOfferwallManager
{
    public const string PLACEMENT_NAME = "ZorvikOfferwall";
    public const float RETRY_DELAY_SECONDS = 10;
    private const string SALE_START_TIME_KEY = "offerwall_sale_start_time", SALE_END_TIME_KEY = "offerwall_sale_end_time";
    private const string SALE_BONUS_KEY = "offerwall_sale_bonus";

    /// <summary>
    /// The latest delayed Load. LoadLater stops it before starting another, so repeated failures do
    /// not pile up waits.
    /// </summary>
    private Routine? m_retry;
    /// <summary>
    /// Init runs again with every town on the same instance; without m_isListening one dismissal
    /// would be handled several times.
    /// </summary>
    private bool m_isListening, m_hasSale;

    public float SaleBonusMultiplier { get; private set; }
    public DateTime SaleStartTime { get; private set; }
    public DateTime SaleEndTime { get; private set; }
    public bool IsOnSale => serverTime.CurrentServerTime > SaleStartTime && SaleRemainingTime > 0;
    /// <summary>
    /// In milliseconds: -1 when either time is missing, and negative too once the end has passed,
    /// so callers must test for more than zero.
    /// </summary>
    public double SaleRemainingTime => m_hasSale ? (SaleEndTime - serverTime.CurrentServerTime).TotalMilliseconds : -1;

    /// <summary>Runs with every town.</summary>
    public void Init()
    {
        if (!m_isListening)
        {
            m_isListening = true;
            service.Dismissed += OnDismissed;
            service.VideoPlaying += OnVideoPlaying;
        }
        Load();
        SaleBonusMultiplier = settings.Get(SALE_BONUS_KEY, 2f);
        var (start, end) = (ReadTime(SALE_START_TIME_KEY), ReadTime(SALE_END_TIME_KEY));
        // Half a sale counts as none: an empty or unreadable text gives null, and the MinValue put
        // in its place is never measured against.
        m_hasSale = start is not null && end is not null;
        (SaleStartTime, SaleEndTime) = (start ?? DateTime.MinValue, end ?? DateTime.MinValue);
        Log.Info("[OfferwallManager][Init] Offerwall initialized.");
    }

    public void CheckEarnedCurrency() => earnings.Check();

    public int GetPendingCurrency() => earnings.Pending;

    public void SetPendingCurrency(int amount) => earnings.Pending = amount;

    public bool TryShowOfferwall()
    {
        if (!service.IsContentReady)
        {
            Log.Warning("[OfferwallManager][TryShowOfferwall] Offerwall was not ready, attempting to reload...");
            Load();
            return false;
        }
        signalBus.Fire(new OnOfferwallOpenSignal());
        service.ShowContent();
        return true;
    }

    /// <summary>
    /// Connect gets Load itself as its success callback, so a new connection goes straight on to
    /// the content request. With both in place the call does nothing, which makes it harmless to
    /// repeat.
    /// </summary>
    private void Load()
    {
        if (!service.IsConnected) service.Connect(Load, OnConnectFailure);
        else if (!service.IsContentReady) service.RequestContent(PLACEMENT_NAME, OnRequestFailure);
    }

    private void OnConnectFailure()
    {
        Log.Warning("[OfferwallManager][OnConnectFailure] Failure connecting to the offerwall.");
        LoadLater();
    }

    private void OnRequestFailure(string error)
    {
        Log.Error($"[OfferwallManager][OnRequestFailure] {error}");
        LoadLater();
    }

    /// <summary>On the loop's own routines, which outlast every scene.</summary>
    private void LoadLater()
    {
        m_retry?.Stop();
        m_retry = loop.Routines.Run(Coroutiner.DoWaitForSeconds(Load, RETRY_DELAY_SECONDS));
    }

    private void OnDismissed()
    {
        CheckEarnedCurrency();
        Load();
        signalBus.Fire(new OfferwallDismissedSignal());
    }

    private void OnVideoPlaying(bool isPlaying)
    {
        if (isPlaying) audioManager.MuteApplicationSound();
        else audioManager.UnmuteApplicationSound();
    }

    /// <summary>The same text means the same time on every device.</summary>
    private DateTime? ReadTime(string key) =>
        DateTime.TryParse(settings.Get(key, ""), CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal,
            out var time) ? time : null;
}
