/*
 * Builds a series of payout rates from the automated generators and the running timed boosts, then
 * lets the projection calculator work out times and earnings from it. The series is kept in
 * _payoutProjections, which all queries share and only a refresh or Cleanup replaces. Overloads
 * without a start time take the timer service's present timestamp and pass it on. Overloads for
 * several targets refresh at most once and then ask for each target on its own.
 */
namespace Tivra;

/// <summary>
/// Foretells what the automated generators earn. The rates are a snapshot until a caller asks for a refresh.
/// </summary>
public class ProjectionService(
    IEconomy economy, IEntityCache entityCache, IProjectionCalculator projectionCalculator, ITimerService timerService) : IProjectionService
{
    protected readonly IEconomy _economy = economy;
    protected readonly IEntityCache _entityCache = entityCache;
    protected readonly ITimerService _timerService = timerService;
    protected readonly IProjectionCalculator _projectionCalculator = projectionCalculator;
    protected IPayoutProjection[] _payoutProjections = [];

    public virtual void Load(Action<IService>? callback = null) { }

    public virtual void Cleanup() => _payoutProjections = [];

    public virtual IPayoutProjection[] GetPayoutProjections(bool refreshPayout)
    {
        // Until the first refresh the series is empty, so a positive target gets the largest time
        // and earnings come out as zero.
        if (refreshPayout)
        {
            _payoutProjections = CalculatePayoutProjections();
        }
        return _payoutProjections;
    }

    /// <summary>One projection up to the end of each timed boost, with one boost less each time, and one for ever after.</summary>
    protected virtual IPayoutProjection[] CalculatePayoutProjections()
    {
        var automated = Array.FindAll(_entityCache.GetEntities<IGeneratorEntity>(), generator => generator.IsAutomated());
        // The loop needs the boosts in order of completion, because it treats each one as ended
        // from the next projection on.
        var boosts = _entityCache.GetEntities<TimedBoost>().OrderBy(boost => boost.timedBoostSavedData.timeCompleted);
        var excluded = new List<IModifier>();
        var projections = new List<IPayoutProjection>();
        foreach (var boost in boosts)
        {
            // The boost joins the excluded list only after its own projection is made, as it still
            // counts up to its end. With boosts ending at 1000 and 3000, the first projection has
            // both, the second lasts to 3000 without the first boost, and the last has neither.
            projections.Add(new PayoutProjection(boost.timedBoostSavedData.timeCompleted, GetPayoutRate(automated, [.. excluded])));
            excluded.Add(boost);
        }
        // Boost bonuses count as long as some timed boost is running, and drop out of the final
        // stretch. With no timed boosts at all, the single projection leaves them out too.
        excluded.AddRange(_entityCache.GetEntities<IBoostBonus>());
        projections.Add(new PayoutProjection(long.MaxValue, GetPayoutRate(automated, [.. excluded])));
        return [.. projections];
    }

    protected virtual CurrencyAmount[] GetPayoutRate(IGeneratorEntity[] automatedGenerators, IModifier[] excludedModifiers) =>
        [.. GeneratePayoutDict(automatedGenerators, excludedModifiers).Select(rate => new CurrencyAmount(rate.Key, rate.Value))];

    protected virtual Dictionary<string, double> GeneratePayoutDict(IGeneratorEntity[] automatedGenerators, IModifier[] excludedModifiers)
    {
        var rates = new Dictionary<string, double>();
        foreach (var generator in automatedGenerators)
        {
            var currencyId = generator.generatorBalanceData.payoutCurrencyId;
            var payout = _economy.GetPayout(generator, true, excludedModifiers);
            // Rates of generators that pay the same currency add up: 10 per 2000 and 6 per 3000
            // give 0.005 + 0.002 = 0.007. Payout and duration must get the same exclusions, or the
            // rate would mix two different sets of boosts.
            rates[currencyId] = rates.GetValueOrDefault(currencyId) + (payout / _economy.GetDuration(generator, true, excludedModifiers));
        }
        return rates;
    }

    public virtual long GetTimeToTargetAmount(CurrencyAmount targetAmount, bool refreshPayout) =>
        GetTimeToTargetAmount(targetAmount, _timerService.timestamp, refreshPayout);

    public virtual long GetTimeToTargetAmount(CurrencyAmount targetAmount, long startTime, bool refreshPayout) =>
        _projectionCalculator.CalculateTimeToTarget(GetPayoutProjections(refreshPayout), targetAmount, startTime);

    /// <summary>
    /// The timestamp is read once here, so all targets are measured from the same moment.
    /// </summary>
    public virtual long[] GetTimesToTargetAmounts(CurrencyAmount[] targetAmounts, bool refreshPayout) =>
        GetTimesToTargetAmounts(targetAmounts, _timerService.timestamp, refreshPayout);

    public virtual long[] GetTimesToTargetAmounts(CurrencyAmount[] targetAmounts, long startTime, bool refreshPayout)
    {
        // Called for its effect on the stored series. The calls below pass false, so every target
        // is judged by the same rates and the generators aren't evaluated again for each one.
        GetPayoutProjections(refreshPayout);
        return Array.ConvertAll(targetAmounts, amount => GetTimeToTargetAmount(amount, startTime, false));
    }

    public virtual CurrencyAmount GetProjectedEarnings(ICurrency targetCurrency, long endTime, bool refreshPayout) =>
        GetProjectedEarnings(targetCurrency, _timerService.timestamp, endTime, refreshPayout);

    public virtual CurrencyAmount GetProjectedEarnings(ICurrency targetCurrency, long startTime, long endTime, bool refreshPayout) =>
        _projectionCalculator.CalculateEarningsByTime(GetPayoutProjections(refreshPayout), targetCurrency, startTime, endTime);

    public virtual CurrencyAmount[] GetProjectedEarnings(ICurrency[] targetCurrencies, long endTime, bool refreshPayout) =>
        GetProjectedEarnings(targetCurrencies, _timerService.timestamp, endTime, refreshPayout);

    public virtual CurrencyAmount[] GetProjectedEarnings(ICurrency[] targetCurrencies, long startTime, long endTime, bool refreshPayout)
    {
        // Refreshes once for the whole list, after which each currency reads the same snapshot.
        GetPayoutProjections(refreshPayout);
        return Array.ConvertAll(targetCurrencies, currency => GetProjectedEarnings(currency, startTime, endTime, false));
    }

    public virtual CurrencyAmount[] GetProjectedEarnings(long endTime, bool refreshPayout) =>
        GetProjectedEarnings(_timerService.timestamp, endTime, refreshPayout);

    /// <summary>
    /// Covers every currency in the entity cache, so those that earn nothing appear in the result
    /// with an amount of zero.
    /// </summary>
    public virtual CurrencyAmount[] GetProjectedEarnings(long startTime, long endTime, bool refreshPayout) =>
        GetProjectedEarnings(_entityCache.GetEntities<ICurrency>(), startTime, endTime, refreshPayout);
}
