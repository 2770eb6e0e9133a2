using Tivra;

namespace Brannock.Tests.World;

/// <summary>Taps what is ready and spends on whatever pays back soonest. Every action takes a moment.</summary>
internal sealed class GreedyPlayer(PacingGame game)
{
    private const long TAP = 1000, PURCHASE = 1800, CHOICE = 2000, LOOK = 1000, HOUR = 3_600_000;
    private const long VISIT = HOUR / 4, DAY = 24 * HOUR, MINUTE = 60_000;
    private const double LEAST_PATIENCE = 10_000, PATIENCE = 0.075;

    private readonly long m_firstVisit = game.clock.timestamp;
    private long m_start = game.clock.timestamp;
    private long m_nextLookAround;

    /// <summary>Plays a quarter of an hour a few times a day, in place of without a break.</summary>
    public bool OnlyLooksIn { get; set; }
    public int VisitsADay { get; init; } = 4;
    public Errands Errands { get; } = new(game);
    public double Minutes => (game.clock.timestamp - m_start) / 60_000.0;

    public double Days => (game.clock.timestamp - m_firstVisit) / (double)DAY;

    public void BeginChapter() => m_start = game.clock.timestamp;

    public void PlayUntil(Func<bool> condition, double limit)
    {
        while (!condition())
        {
            if (Minutes > limit) throw new TimeoutException($"Not within {limit} minutes of {game.stage.staticDataId}: {Describe()}");
            if (OnlyLooksIn) WaitForVisit();
            Act();
        }
    }

    public string Describe() =>
        string.Join(' ', game.businesses.Select(static b => $"{b.generatorEntitySavedData.generatorUnit}{(b.IsAutomated() ? "a" : "")}"))
        + " | "
        + string.Join(' ', game.stage.activeGoals.OfType<IGoal>().Select(static g => $"{g.staticDataId} {g.normalizedProgress:0%}"));

    /// <summary>Visits lie four and a half hours apart; the rest is night.</summary>
    private void WaitForVisit()
    {
        const long GAP = 9 * HOUR / 2;
        var timeOfDay = (game.clock.timestamp - m_firstVisit) % DAY;
        var (visit, sinceItsStart) = Math.DivRem(timeOfDay, GAP);
        if (visit < VisitsADay && sinceItsStart < VISIT) return;
        game.clock.IncrementTime((visit + 1 < VisitsADay ? (visit + 1) * GAP : DAY) - timeOfDay);
    }

    private void Act()
    {
        if (Array.Find(game.stage.activeGoals, static g => g?.canClaim == true) is { } goal) Take(CHOICE, () => game.stage.ClaimGoal(goal));
        else if (Array.Find(game.businesses, static b => b.generatorStateType == GeneratorStateType.WaitToCollect) is { } ready) Take(TAP, () => ready.Collect(1));
        else if (NextErrand() is { } errand) Take(CHOICE, errand);
        else Spend();
    }

    /// <summary>Having found nothing to do, he looks again a minute later.</summary>
    private Action? NextErrand()
    {
        if (game.clock.timestamp < m_nextLookAround) return null;
        var errand = Errands.Next() ?? (RaisableCard() is { } card ? card.Upgrade : null);
        if (errand is null) m_nextLookAround = game.clock.timestamp + MINUTE;
        return errand;
    }

    private void Take(long time, Action action)
    {
        game.clock.IncrementTime(time);
        action();
    }

    /// <summary>Cards are raised from the second chapter on, and only then is anything automated.</summary>
    private IUpgradeableCurrency? RaisableCard() => game.isFirstChapter ? null
        : game.currencies.GetAllCurrencies<IUpgradeableCurrency>(static c => c.obtained && c.CanUpgrade()).FirstOrDefault(Errands.Wishes.MayRaise);

    /// <summary>The longer a chapter lasts, the longer is a better purchase saved for.</summary>
    private void Spend()
    {
        var income = game.businesses.Where(static b => b.IsBought()).Sum(Rate);
        var patience = Math.Max(LEAST_PATIENCE, (game.clock.timestamp - m_start) * PATIENCE);
        var wait = (double)LOOK;
        foreach (var offer in game.businesses.SelectMany(Offers).OrderByDescending(static o => o.Gain / o.Cost))
        {
            if (offer.Cost <= game.coins)
            {
                Take(PURCHASE, offer.Buy);
                return;
            }
            wait = (offer.Cost - game.coins) / income;
            if (wait < patience) break;
        }
        // With nothing left to tap, the next purchase is the next event
        game.clock.IncrementTime(Array.TrueForAll(game.businesses, static b => b.IsAutomated() || !b.IsBought()) ? (long)Math.Clamp(wait, LOOK, 60 * LOOK) : LOOK);
    }

    private IEnumerable<(double Cost, double Gain, Action Buy)> Offers(IGeneratorEntity business)
    {
        var saved = business.generatorEntitySavedData;
        if (saved.generatorUnit == 0)
        {
            yield return (business.costToBuy, business.generatorBalanceData.basePayout / business.duration, () => game.Open(business));
            yield break;
        }
        var unit = Rate(business) / saved.generatorUnit;
        yield return (CostOf(1), unit, BuyUnit);
        // A full bar doubles the payout: worth a few units that would not pay by themselves
        if (business.generatorUnitTargetSequence.generatorUnitTargets.ElementAtOrDefault(saved.generatorUnitTargetHit) is { } target)
        {
            var missing = target.generatorUnitAmount - saved.generatorUnit;
            yield return (CostOf(missing), (unit * missing * 2) + Rate(business), BuyUnit);
        }
        if (!game.isFirstChapter && business.MeetsAutomationUnlockRequirements())
            yield return (business.costToAutomate, Rate(business), business.Automate);

        void BuyUnit() => business.IncrementGeneratorUnit(1);
        double CostOf(int count) => game.economy.GetIncrementGeneratorUnitCost(count, business, true);
    }

    /// <summary>Coins a millisecond. What is collected by hand waits for the hand.</summary>
    private static double Rate(IGeneratorEntity business) => business.payout / (business.duration + (business.IsAutomated() ? 0 : 2 * TAP));
}
