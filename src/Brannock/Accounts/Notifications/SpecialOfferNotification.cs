namespace Brannock.Accounts;

/// <summary>Tells some minutes ahead that an offer runs out.</summary>
public sealed class SpecialOfferNotification : BaseNofiticationScheduler
{
    public override string UniqueId => "special_offer";

    public override void ScheduleNotifications()
    {
    }
}
