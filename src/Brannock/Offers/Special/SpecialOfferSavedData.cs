/*
 * Stores the progress of one special offer: its start time, whether that start is only planned,
 * and whether it was claimed or has ended. Each method that changes the record saves it at once. A
 * planned and a real start share one time field, and only _isScheduled tells them apart. Starting
 * or scheduling leaves _isEnded alone; Reset is what clears it.
 */
using Tivra;

namespace Brannock.Offers;

public interface ISpecialOfferSavedData : ISavedData
{
    /// <summary>0 for an offer that was never started.</summary>
    long timeStartedInMilliseconds { get; }
    bool isClaimed { get; }
    bool isEnded { get; }
    bool isLocalTriggered { get; }

    void StartSpecialOffer(long startTime, bool isLocalTriggered);
    void ClaimSpecialOffer();
    void EndSpecialOffer();
}

public sealed class SpecialOfferSavedData : BaseSavedData, ISpecialOfferSavedData
{
    private long _timeStartedInMilliseconds;
    private bool _isScheduled;
    private bool _isClaimed;
    private bool _isEnded;
    private bool _isLocalTriggered = true;

    public SpecialOfferSavedData() { }

    public SpecialOfferSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    public long timeStartedInMilliseconds => _timeStartedInMilliseconds;
    public bool isScheduled => _isScheduled;
    public bool isClaimed => _isClaimed;
    public bool isEnded => _isEnded;
    public bool isLocalTriggered => _isLocalTriggered;

    public void StartSpecialOffer(long startTime, bool isLocalTriggered)
    {
        (_timeStartedInMilliseconds, _isLocalTriggered, _isScheduled) = (startTime, isLocalTriggered, false);
        Save();
    }

    public void ScheduleSpecialOffer(long startTime, bool isLocalTriggered)
    {
        (_timeStartedInMilliseconds, _isLocalTriggered, _isScheduled) = (startTime, isLocalTriggered, true);
        Save();
    }

    /// <summary>
    /// Passes the stored values back in, so only the scheduled flag changes.
    /// </summary>
    public void StartScheduledSpecialOffer() => StartSpecialOffer(_timeStartedInMilliseconds, _isLocalTriggered);

    public void ClaimSpecialOffer()
    {
        _isClaimed = true;
        Save();
    }

    public void EndSpecialOffer()
    {
        _isEnded = true;
        Save();
    }

    /// <summary>
    /// Puts the start time back to 0, which reads as never started. _isLocalTriggered keeps its
    /// value until the next start or schedule sets it.
    /// </summary>
    public override void Reset()
    {
        (_timeStartedInMilliseconds, _isScheduled, _isClaimed, _isEnded) = (0, false, false, false);
        Save();
    }

    /// <summary>
    /// Copies the stored fields one by one; a new field must be added here too, or it is lost on
    /// loading.
    /// </summary>
    protected override bool Deserialize(out ISavedData loaded) => Read<SpecialOfferSavedData>(out loaded, stored =>
    {
        (_timeStartedInMilliseconds, _isLocalTriggered) = (stored._timeStartedInMilliseconds, stored._isLocalTriggered);
        (_isScheduled, _isClaimed, _isEnded) = (stored._isScheduled, stored._isClaimed, stored._isEnded);
    });
}
