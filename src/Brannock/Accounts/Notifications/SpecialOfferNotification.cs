/*
 * Goes through the active offers that have an end and schedules one notification for each,
 * LeadSeconds before it runs out. Offer times are in milliseconds and are turned into seconds
 * before the lead is taken off.
 */
using Brannock.App;
using Brannock.Offers;
using Tivra;

namespace Brannock.Accounts;

/// <summary>Tells some minutes ahead that an offer runs out.</summary>
public sealed class SpecialOfferNotification(ISettingsReader settingsReader, Lazy<OfferCollection> offers, ITimerService timerService)
    : BaseNofiticationScheduler
{
    private const string SCHEDULE_TIME_SPECIAL_OFFER_KEY = "remaining_time_special_offer_notification";
    private const int DEFAULT_MINUTES = 60;

    public override string UniqueId => "special_offer";
    /// <summary>
    /// An offer no longer than the lead never leaves room for a notification: with the default of
    /// 60 minutes it must last more than 3600 seconds to count.
    /// </summary>
    public override bool IsInUse => offers.Value.All.Any(o => SecondsOf(o.specialOfferData.durationInMilliseconds) > LeadSeconds);

    private int LeadSeconds => settingsReader.Get(SCHEDULE_TIME_SPECIAL_OFFER_KEY, DEFAULT_MINUTES) * 60;

    public override void ScheduleNotifications()
    {
        foreach (var offer in offers.Value.ActiveFinite)
        {
            var end = offer.specialOfferSavedData.timeStartedInMilliseconds + offer.specialOfferData.durationInMilliseconds;
            var (delay, id) = (SecondsOf(end - timerService.timestamp) - LeadSeconds, offer.staticDataId);
            // With 90 minutes left and a lead of 60 the delay is 1800 seconds; at 60 minutes or
            // less the moment has passed.
            if (delay <= 0) continue;
            Manager.ScheduleNotification(
                OwnText($"{id}.title", $"{UniqueId}.title"), OwnText($"{id}.message", $"{UniqueId}.message"), delay, id);
        }
    }
}
