/*
 * Turns a point in time into a named rule with a cron expression for scaling the backend.
 * Event.AddScalingRule creates the rules, with the event's offset already subtracted from the
 * date.
 */
using System.Globalization;

namespace Skelmir.Models.Entities;

/// <summary>When the backend grows or shrinks for an event.</summary>
public sealed class ScalingRule
{
    public ScalingRule()
    {
    }

    public ScalingRule(string? name, DateTime date, int eventId, bool useEndDate)
    {
        // Property initializers run before the constructor body, so Id already has its GUID here
        // and makes the name unique.
        Name = $"{name}-{Id}";
        ScheduledDateTime = date;
        CronExp = GetCronExp(date);
        EventId = eventId;
        UseEventEndDate = useEndDate;
    }

    public Guid Id { get; set; } = Guid.NewGuid();
    public string? Name { get; set; }
    public DateTime ScheduledDateTime { get; set; }
    public string? CronExp { get; set; }
    public bool UseEventEndDate { get; set; }
    public int EventId { get; set; }

    /// <summary>
    /// Computes from the current ScheduledDateTime and does not read or update the stored CronExp.
    /// </summary>
    public string GetCronExp() => GetCronExp(ScheduledDateTime);

    /// <summary>
    /// Quoted parts are literal text, the rest are minute, hour, day, month and year without
    /// leading zeros. 11:30 on 5 March 2024 gives "cron(30 11 5 3 ? 2024)"; seconds are dropped and
    /// no time zone is converted.
    /// </summary>
    public static string GetCronExp(DateTime scheduledDateTime) =>
        scheduledDateTime.ToString("'cron('m' 'H' 'd' 'M' ? 'yyyy')'", CultureInfo.InvariantCulture);
}
