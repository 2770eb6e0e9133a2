/*
 * Follows generators and collectors through buying, producing, waiting, collecting and automation,
 * with the clock moved by hand through Wait. A producer that is not automated stops after one
 * cycle and holds its payout until Collect; an automated one pays by itself and goes on. The tests
 * check gold, state and events at the exact millisecond of a change, so a wait is often split into
 * all but one millisecond and the last one. Data has to be added before the game starts, which the
 * Buy helper does.
 */
using Tivra.Fixtures;
using static Tivra.Fixtures.TestGame;

namespace Tivra.Tests.Economy;

public class ProducerTests
{
    private readonly TestGame _game = new();

    [Fact]
    public void BuyWaitCollectAndAgain()
    {
        _game.AddGenerator("inn", payout: 5, seconds: 10, costToBuy: 20);
        var inn = _game.Start().Generator("inn");
        _game.gold = 19;
        inn.Buy();
        // With 19 of 20 gold the purchase is refused without an exception, and nothing is spent.
        Assert.Equal((GeneratorStateType.WaitToBuy, 19), (inn.generatorStateType, _game.gold));

        _game.gold = 20;
        inn.Buy();
        Assert.Equal((GeneratorStateType.Produce, 0, 1), (inn.generatorStateType, _game.gold, inn.generatorEntitySavedData.generatorUnit));
        _game.Wait(2500);
        Assert.Equal(0.25f, inn.generatorState!.progress);
        Assert.False(inn.Collect(1));

        // However long it waits, it holds one payout, and starts over when it is collected
        _game.Wait(60_000);
        Assert.Equal(GeneratorStateType.WaitToCollect, inn.generatorStateType);
        Assert.True(inn.Collect(1));
        Assert.Equal((GeneratorStateType.Produce, 5), (inn.generatorStateType, _game.gold));
        // The new cycle counts from the moment of collecting, so the time spent waiting gives no
        // head start.
        _game.Wait(9999);
        Assert.Equal(GeneratorStateType.Produce, inn.generatorStateType);
        _game.Wait(1);
        Assert.True(inn.Collect(1));
        Assert.Equal(10, _game.gold);
    }

    [Fact]
    public void AutomatedFromWaitingItCollectsFirstAndStartsNow()
    {
        _game.AddGenerator("inn", payout: 5, seconds: 10, costToAutomate: 3);
        var inn = Buy("inn");
        _game.Wait(15_000);
        _game.gold = 3;
        inn.Automate();
        // The 3 gold pay for the automation and the waiting payout of 5 comes in: 3 - 3 + 5 = 5.
        // The five seconds waited past the end of the cycle are dropped, so the next payout is a
        // full 10 seconds away.
        Assert.Equal((GeneratorStateType.AutoCollect, 5), (inn.generatorStateType, _game.gold));
        Assert.False(inn.Collect(1));
        _game.Wait(9999);
        Assert.Equal(5, _game.gold);
        _game.Wait(1);
        Assert.Equal(10, _game.gold);
    }

    [Fact]
    public void AutomatedWhileProducingItKeepsTheRunningCycle()
    {
        _game.AddGenerator("inn", payout: 5, seconds: 10);
        var inn = Buy("inn");
        _game.Wait(4000);
        inn.Automate();
        Assert.Equal((GeneratorStateType.AutoCollect, 0), (inn.generatorStateType, _game.gold));
        // 4000 ms had run before automation, so 6000 finish the cycle. The next 34,000 hold three
        // full cycles and 4000 ms of a fourth, and 1000 more bring that one to half.
        _game.Wait(6000);
        Assert.Equal(5, _game.gold);
        _game.Wait(34_000);
        Assert.Equal(20, _game.gold);
        _game.Wait(1000);
        Assert.Equal(0.5f, inn.generatorState!.progress);
    }

    /// <summary>
    /// A payment covers the fewest whole cycles that last at least 500 ms. For 120 ms, four cycles
    /// are only 480, so five are paid together after 600; a cycle of 500 ms or more is paid singly.
    /// </summary>
    [Theory]
    [InlineData(0.12f, 600, 5)]
    [InlineData(0.25f, 500, 2)]
    [InlineData(0.499f, 998, 2)]
    [InlineData(0.5f, 500, 1)]
    [InlineData(0.001f, 500, 500)]
    [InlineData(3, 3000, 1)]
    public void ShortCyclesArePaidInBundles(float seconds, long period, double payouts)
    {
        _game.AddGenerator("inn", payout: 1, seconds: seconds);
        Buy("inn").Automate();
        _game.Wait(period - 1);
        Assert.Equal(0, _game.gold);
        _game.Wait(1);
        Assert.Equal(payouts, _game.gold);
    }

    [Fact]
    public void CollectingByItselfKeepsWhatIsLeftOfThePeriod()
    {
        _game.AddGenerator("inn", payout: 1, seconds: 0.12f);
        var inn = Buy("inn");
        inn.Automate();
        // 1700 ms hold two periods of 600, worth 2 x 5 = 10. The start time moves on by those
        // periods and not to the present, so the remaining 500 ms count and 100 more complete the
        // third.
        _game.Wait(1700);
        Assert.Equal(10, _game.gold);
        Assert.Equal(_game.deviceTime - 500, inn.generatorEntitySavedData.timeStarted);
        _game.Wait(100);
        Assert.Equal(15, _game.gold);
    }

    [Fact]
    public void TenUnitsPastTwoTargetsGrantBothRewardsInOrderAndRaiseThePayoutAtOnce()
    {
        _game.AddGenerator("inn", payout: 1, unitCost: 10, growth: 1.5, ladder: [1, 5, 10, 25], modifiers: For("inn", TIMES_PAYOUT, 1, 2, 6));
        foreach (var units in new[] { 1, 5, 10, 25 })
        {
            _game.data.AddData<IRewardData>(new CurrencyRewardData($"inn {units}", GOLD, units, units));
        }
        var inn = Buy("inn");
        var granted = new List<string>();
        var heard = new List<(int, int, double)>();
        _game.events.Subscribe<RewardGrantedEvent>(gameEvent => granted.Add(gameEvent.reward.rewardData.id));
        _game.events.Subscribe<IncrementGeneratorUnitPlayerEvent>(gameEvent =>
            heard.Add((gameEvent.startingUnitTargetIndex, gameEvent.finalUnitTargetIndex, _game.gold)));
        // Buying the first unit already marks the target at 1 as hit, and gold stays at 0, so its
        // reward is not paid here.
        Assert.Equal((1, 0), (inn.generatorEntitySavedData.generatorUnitTargetHit, _game.gold));

        // Nine units from the second: 15, 18, 22, 27, 36, 48, 67, 96, 139
        _game.gold = 467;
        Assert.False(inn.CanIncrementGeneratorUnit(9));
        _game.gold = 468;
        inn.IncrementGeneratorUnit(9);

        // The event is heard after both rewards are paid: 468 - 468 + 5 + 10 = 15. The payout is
        // 10 units x 6, since the third target selects the third amount alone; the amounts are not
        // multiplied together.
        Assert.Equal(["inn 5", "inn 10"], granted);
        Assert.Equal([(1, 3, 15)], heard);
        Assert.Equal(60, inn.payout);
    }

    [Fact]
    public void ACycleThatIsOverOnEntryTellsTheInnerChangeFirst()
    {
        _game.AddGenerator("inn");
        _game.Start();
        var inn = _game.Generator("inn");
        var changes = new List<(GeneratorStateType, GeneratorStateType)>();
        _game.events.Subscribe<BaseCollectorStateChangedEvent>(gameEvent => changes.Add((gameEvent.previousState, gameEvent.currentState)));
        // The saved data is set directly, so that the cycle is already over when Produce is
        // entered. The move to WaitToCollect then happens inside the entry and is told before the
        // outer change. A listener that trusts the last event would take the state to be Produce.
        inn.generatorEntitySavedData.Buy(1);
        inn.generatorEntitySavedData.BeginProduction(START - 1000);
        inn.ChangeState(GeneratorStateType.Produce);
        Assert.Equal(
            [
                (GeneratorStateType.Produce, GeneratorStateType.WaitToCollect),
                (GeneratorStateType.WaitToBuy, GeneratorStateType.Produce),
            ],
            changes);
    }

    [Fact]
    public void ASpeedUpEndsACycleThatHasRunLongEnough()
    {
        _game.AddGenerator("inn", seconds: 10);
        _game.AddBoost("wind", 1000, 1000, For("inn", TIMES_SPEED, 4));
        var inn = Buy("inn");
        _game.Wait(3000);
        _game.Boost("wind").Activate();
        // 10,000 / 4 = 2500 is less than the 3000 already run, so the cycle ends on activation,
        // without another Wait.
        Assert.Equal((2500, GeneratorStateType.WaitToCollect), (inn.duration, inn.generatorStateType));
    }

    [Fact]
    public void AProducerAutomatedDuringAPassOfTheClockStaysAutomated()
    {
        _game.AddGenerator("inn", seconds: 10);
        _game.AddGenerator("mill", seconds: 10);
        Buy("inn");
        _game.Generator("mill").Buy();
        // Both cycles end in the same Wait, and mill is automated from within the handler for inn.
        // The rest of that pass must not put mill back to waiting. The 1 gold is mill's, as inn's
        // payout is still uncollected.
        _game.events.Subscribe<GeneratorStateChangedEvent>(
            gameEvent =>
            {
                if (gameEvent.currentState == GeneratorStateType.WaitToCollect)
                {
                    _game.Generator("mill").Automate();
                }
            },
            _game.Generator("inn"));
        _game.Wait(10_000);
        Assert.Equal((GeneratorStateType.AutoCollect, 1), (_game.Generator("mill").generatorStateType, _game.gold));
    }

    [Fact]
    public void APayoutThatSpeedsUpItsOwnProducerIsPaidOnce()
    {
        _game.data.AddData<ICurrencyData>(new UpgradeableCurrencyData("cook", "", upgradeableCurrencyModifierDatas: [For("inn", TIMES_SPEED, 4)]));
        _game.AddGenerator("inn", payout: 1, seconds: 8, payoutCurrencyId: "cook");
        var inn = Buy("inn");
        inn.Automate();
        // The first cook cuts the cycle from 8000 to 2000 ms while it is being paid. Measured by
        // the new length, the 8000 ms just run would be worth four payouts, yet one is paid and
        // the next takes a full 2000.
        _game.Wait(8000);
        Assert.Equal((1, 2000), (_game.currencies.GetCurrencyAmount("cook"), inn.duration));
        _game.Wait(1999);
        Assert.Equal(1, _game.currencies.GetCurrencyAmount("cook"));
        _game.Wait(1);
        Assert.Equal(2, _game.currencies.GetCurrencyAmount("cook"));
    }

    [Fact]
    public void ACollectorRunsItsFirstCycleOnAnotherLength()
    {
        _game.AddCollector("well", payout: 7, initialSeconds: 5, seconds: 60);
        var well = _game.Start().Collector("well");
        var speeds = new List<(double, double)>();
        _game.events.Subscribe<CollectorSpeedChangedEvent>(gameEvent => speeds.Add((gameEvent.previousSpeed, gameEvent.currentSpeed)));
        well.Buy();
        Assert.False(well.Collect(1));
        _game.Wait(5000);
        Assert.True(well.Collect(1));
        _game.Wait(59_999);
        Assert.False(well.Collect(1));
        _game.Wait(1);
        Assert.True(well.Collect(1));
        // The change of length is told once, in milliseconds, over both collections; buying does
        // not raise it.
        Assert.Equal([(5000, 60_000)], speeds);
        Assert.Equal(14, _game.gold);
    }

    [Fact]
    public void TwoProducersShareTheirCharacterAndItsRecord()
    {
        _game.data.AddData<ICharacterData>(new CharacterData("ada", [], true));
        foreach (var id in new[] { "dairy", "bakery" })
        {
            // The id "nobody" has no character data and is left out, so each list holds one entry,
            // and it is the same object for both.
            _game.data.AddData<ICollectorData>(new CollectorData(DataId(id), ["ada", "nobody"], []));
            _game.AddCollector(id, payout: 1, initialSeconds: 1, seconds: 1);
        }
        _game.Start();
        Assert.Same(Assert.Single(_game.Collector("dairy").characters), Assert.Single(_game.Collector("bakery").characters));
    }

    /// <summary>
    /// Progress is measured between neighbouring targets: 30 units lie (30 - 25) / (50 - 25) = 0.2
    /// of the way from 25 to 50. Past the last target it stays at 1, and the index 3 still yields
    /// the amount 50.
    /// </summary>
    [Theory]
    [InlineData(9, 0, 0.9f)]
    [InlineData(10, 1, 0)]
    [InlineData(30, 2, 0.2f)]
    [InlineData(50, 3, 1)]
    [InlineData(99, 3, 1)]
    public void TheLadderOfUnits(int units, int passed, float progression)
    {
        _game.AddGenerator("inn", ladder: [10, 25, 50]);
        var ladder = _game.Start().Generator("inn").generatorUnitTargetSequence;
        Assert.Equal(passed, ladder.GetGeneratorUnitTargetIndex(units));
        Assert.Equal(progression, ladder.GetProgression(units), 6);
        Assert.Equal(new[] { 10, 25, 50, 50 }[passed], ladder.GetGeneratorUnitTargetAmount(passed));
    }

    private IGeneratorEntity Buy(string id)
    {
        var generator = _game.Start().Generator(id);
        generator.Buy();
        return generator;
    }
}
