/*
 * Moves a time cursor from the start through projections sorted by expiry, adding up rate times
 * span for one currency. One method stops when the target is earned, the other when the end time
 * is reached. Rates must be per the same unit of time as the timestamps.
 */
namespace Tivra;

/// <summary>Walks through the projections, each of which holds until the next boost ends.</summary>
public class ProjectionCalculator : IProjectionCalculator
{
    /// <summary>The moment at which the amount will have been earned, or the largest time when it never will.</summary>
    public virtual long CalculateTimeToTarget(IPayoutProjection[] payoutProjections, CurrencyAmount targetAmount, long startTime)
    {
        // Sorts the caller's own array in place.
        SortByExpiry(payoutProjections);
        var remaining = targetAmount.currencyAmount;
        var time = startTime;
        foreach (var projection in payoutProjections)
        {
            if (remaining <= 0)
            {
                break;
            }
            if (time >= projection.timeExpired || !projection.HasPayoutRate(targetAmount.currencyId))
            {
                continue;
            }
            var rate = projection.GetPayoutRate(targetAmount.currencyId);
            var span = projection.timeExpired - time;
            var earned = rate * span;
            if (remaining - earned <= 0)
            {
                // The target falls inside this span, so only the needed part counts: with 50
                // remaining at a rate of 0.02, the span becomes 2500. Setting earned to remaining
                // brings the rest to exactly zero, which rate times a rounded span might miss.
                span = ToWholeSpan(remaining / rate);
                earned = remaining;
            }
            // Tested by subtraction, because time + span could overflow when the rate is tiny.
            time = time > long.MaxValue - span ? long.MaxValue : time + span;
            remaining -= earned;
        }
        // A target of zero or less gives back startTime.
        return remaining <= 0 ? time : long.MaxValue;
    }

    public virtual CurrencyAmount CalculateEarningsByTime(
        IPayoutProjection[] payoutProjections, ICurrency targetCurrency, long startTime, long endTime)
    {
        SortByExpiry(payoutProjections);
        var currencyId = targetCurrency.instanceId;
        var amount = 0.0;
        var time = startTime;
        foreach (var projection in payoutProjections)
        {
            if (time >= endTime)
            {
                break;
            }
            if (time < projection.timeExpired && projection.HasPayoutRate(currencyId))
            {
                // With time at 1000, expiry at 5000 and endTime at 3000, only 2000 is counted.
                var segmentEnd = Math.Min(endTime, projection.timeExpired);
                amount += projection.GetPayoutRate(currencyId) * (segmentEnd - time);
                time = segmentEnd;
            }
        }
        return new CurrencyAmount(currencyId, amount);
    }

    // The cast alone stops at the largest value.
    private static long ToWholeSpan(double span) => (long)Math.Round(span, MidpointRounding.ToEven);

    private static void SortByExpiry(IPayoutProjection[] projections) =>
        Array.Sort(projections, (one, other) => one.timeExpired.CompareTo(other.timeExpired));
}
