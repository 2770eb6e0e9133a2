/*
 * Contracts for foretelling income from payout rates. The service supplies the projections, and
 * the calculator's two questions mirror each other: how long until an amount is earned, and how
 * much is earned between two times.
 */
namespace Tivra;

/// <summary>What the automated generators will earn, in currency per millisecond.</summary>
public interface IPayoutProjection
{
    long timeExpired { get; }
    CurrencyAmount[] payoutRates { get; }
    /// <summary>
    /// GetPayoutRate returns a bare number, so this is the way to ask whether a currency has a rate
    /// at all.
    /// </summary>
    bool HasPayoutRate(string currencyId);
    double GetPayoutRate(string currencyId);
}

public interface IProjectionCalculator
{
    /// <summary>
    /// Rates are per millisecond: at a steady 0.002, a target of 10 takes 5000 ms.
    /// </summary>
    long CalculateTimeToTarget(IPayoutProjection[] payoutProjections, CurrencyAmount targetAmount, long startTime);
    CurrencyAmount CalculateEarningsByTime(IPayoutProjection[] payoutProjections, ICurrency targetCurrency, long startTime, long endTime);
}

/// <summary>Forms without a start time begin now. <c>refreshPayout</c> rebuilds the projections first.</summary>
public interface IProjectionService : IService
{
    /// <summary>
    /// After one call that refreshes, further questions about the same state can pass false and
    /// spare the rebuilding.
    /// </summary>
    IPayoutProjection[] GetPayoutProjections(bool refreshPayout);
    long GetTimeToTargetAmount(CurrencyAmount targetAmount, bool refreshPayout);
    long GetTimeToTargetAmount(CurrencyAmount targetAmount, long startTime, bool refreshPayout);
    long[] GetTimesToTargetAmounts(CurrencyAmount[] targetAmounts, bool refreshPayout);
    long[] GetTimesToTargetAmounts(CurrencyAmount[] targetAmounts, long startTime, bool refreshPayout);
    /// <summary>
    /// A single time is the end; where two are given, the start comes first.
    /// </summary>
    CurrencyAmount GetProjectedEarnings(ICurrency targetCurrency, long endTime, bool refreshPayout);
    CurrencyAmount GetProjectedEarnings(ICurrency targetCurrency, long startTime, long endTime, bool refreshPayout);
    CurrencyAmount[] GetProjectedEarnings(ICurrency[] targetCurrencies, long endTime, bool refreshPayout);
    CurrencyAmount[] GetProjectedEarnings(ICurrency[] targetCurrencies, long startTime, long endTime, bool refreshPayout);
    CurrencyAmount[] GetProjectedEarnings(long endTime, bool refreshPayout);
    CurrencyAmount[] GetProjectedEarnings(long startTime, long endTime, bool refreshPayout);
}
