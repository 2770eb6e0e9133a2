/*
 * Announces what the automated businesses will have earned after a slot's duration, which serves
 * both as the delay and as the earning time. Nothing is sent during events, between chapters or
 * without automated income.
 */
using Brannock.App;

namespace Brannock.Accounts;

/// <summary>Tells what the automated businesses have earned, in up to three slots that remote settings switch on.</summary>
public sealed class CurrencyEarnedNotifications(ISettingsReader settingsReader, ContentIdentity identity) : BaseNofiticationScheduler
{
    private const int OFF = -1;
    private static readonly string[] s_slots = ["currency_earned_a", "currency_earned_b", "currency_earned_c"];

    public override string UniqueId => "currency_earned";
    public override bool IsInUse => s_slots.Any(slot => MaxStageOf(slot) > 0 && DurationOf(slot) > 0);

    public override void ScheduleNotifications()
    {
        if (!ValidateContent() || identity.IsEvent || ProductionPerSecond <= 0) return;
        foreach (var slot in s_slots)
        {
            var duration = DurationOf(slot);
            // A maximum of 5 still includes stage 5, which is index 4. A missing setting reads as
            // -1 and rules the slot out.
            if (MaxStageOf(slot) < Content.currentStageIndex + 1 || duration < 1) continue;
            // At 20 a second, 3600 seconds give 72,000.
            var amount = (ProductionPerSecond * duration).ToDisplayableStringCeil();
            Manager.ScheduleNotification(Title(slot, amount), Message(slot, amount), duration, slot);
        }
    }

    private int MaxStageOf(string slot) => settingsReader.Get($"push_{slot}_max_stage", OFF);

    private int DurationOf(string slot) => settingsReader.Get($"push_{slot}_duration", OFF);
}
