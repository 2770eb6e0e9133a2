/*
 * Checks an upgradeable currency, the card "cook", as something to pay for, as a modifier and as a
 * requirement for buying. The constructor defines the card, starts the game and buys the inn,
 * whose payout of 1 then makes the card's multiplier directly readable. Tests move the card
 * through its levels by adding copies and gold.
 */
using Tivra.Fixtures;
using static Tivra.Fixtures.TestGame;

namespace Tivra.Tests.Economy;

public class CardTests
{
    private readonly TestGame _game = new();
    private readonly IUpgradeableCurrency _card;

    public CardTests()
    {
        _game.AddGenerator("inn", payout: 1);
        // Three upgrades: the first costs 10 copies and 500 gold, the second nothing, the third
        // 1000 copies. The inn's payout is multiplied by 2 at level 0, by 3 at level 1 and by 5 at
        // the top.
        _game.data.AddData<ICurrencyData>(new UpgradeableCurrencyData(
            "cook", "", defaultAvailable: true,
            upgradeLevelDatas:
            [
                new([new("cook", 10), new(GOLD, 500)]),
                new([]),
                new([new("cook", 1000)]),
            ],
            upgradeableCurrencyModifierDatas: [For("inn", TIMES_PAYOUT, 2, 3, 5)]));
        _game.Start().Generator("inn").Buy();
        _card = _game.currencies.GetCurrency<IUpgradeableCurrency>("cook")!;
    }

    [Fact]
    public void AnUpgradePaysEveryRequirementAndThenRaisesTheLevel()
    {
        var heard = new List<string>();
        _card.Add(10);
        // One gold short: the 10 copies suffice, but every requirement has to be met.
        _game.gold = 499;
        Assert.False(_card.CanUpgrade());
        _game.gold = 500;
        // The level is read while the notice is handled, which shows that both payments are made
        // before the level rises.
        _game.events.Subscribe<CurrencyChangedEvent>(gameEvent => heard.Add($"{gameEvent.currency.instanceId} {gameEvent.newValue} at level {_card.level}"));
        _game.events.Subscribe<UpgradeCurrencyPlayerEvent>(gameEvent => heard.Add($"{gameEvent.previousIndex} to {gameEvent.newIndex}"));
        _card.Upgrade();
        Assert.Equal(["cook 0 at level 0", "gold 0 at level 0", "0 to 1"], heard);
        Assert.Equal(3, _game.Generator("inn").payout);

        // The second upgrade has no requirements, so it succeeds with nothing left to pay.
        _card.Upgrade();
        Assert.Equal((2, false, 1000), (_card.level, _card.CanUpgrade(), ((UpgradeableCurrency)_card).GetUpgradeRequirement("cook")));
        _card.Add(1000);
        _card.Upgrade();
        // At the highest level a further call changes nothing: the level stays 3.
        _card.Upgrade();
        Assert.Equal((3, true, 5), (_card.level, _card.isMaxLevel, _game.Generator("inn").payout));
    }

    [Fact]
    public void ItModifiesFromTheFirstCopyOnAndTellsSoFirst()
    {
        var heard = new List<double>();
        // Reads the payout inside the handler: a 2 means that the modifier already applies when
        // the event arrives. The second copy sends no such event, so the list has one entry.
        _game.events.Subscribe<CurrencyObtainedEvent>(_ => heard.Add(_game.Generator("inn").payout));
        Assert.Equal(1, _game.Generator("inn").payout);
        _card.Add(1);
        _card.Add(1);
        Assert.Equal([2], heard);
    }

    [Fact]
    public void ProducersAskForACardOfALevel()
    {
        _game.data.AddData<IGeneratorBalanceData>(A.GeneratorBalanceData().WithCostToBuy(GOLD, 0).WithUpgradeableCurrencyRequirement([new("cook", 1)], []).Build());
        // The builder chose the id, so the balance is fetched as the last one added.
        var balance = _game.data.GetAllData<IGeneratorBalanceData>()[^1];
        // Borrows the data and ladder that AddGenerator registered for the inn. It is added after
        // Start, so it has to be loaded and initialized by hand.
        _game.data.AddData<IGeneratorEntityData>(new GeneratorEntityData("mill", true, DataId("inn"), balance.id, "inn ladder"));
        var mill = _game.Resolve<ILoaderService>().LoadEntity<IGeneratorEntity, IGeneratorEntityData>("mill")!;
        mill.Initialize();
        Assert.False(mill.CanBuy());
        _card.Add(10);
        _game.gold = 500;
        // Ten copies and enough gold do not help, because the requirement asks for level 1 and the
        // card is still at level 0.
        Assert.False(mill.CanBuy());
        _card.Upgrade();
        Assert.True(mill.CanBuy());
    }

    /// <summary>
    /// The amount divided by 1000 and held between 0 and 1: 250 gives 0.25, 2000 stops at 1 and -5
    /// at 0.
    /// </summary>
    [Theory]
    [InlineData(250, 0.25f)]
    [InlineData(2000, 1)]
    [InlineData(-5, 0)]
    public void TheWayToALevel(double amount, float progression) =>
        Assert.Equal(progression, new UpgradeRequirement("cook", 1000).GetUpgradeProgression(amount));
}
