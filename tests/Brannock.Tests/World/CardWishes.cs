using Brannock.App;
using Tivra;

namespace Brannock.Tests.World;

/// <summary>The cards that a goal or an automation waits for.</summary>
internal sealed class CardWishes(IContent content, ICurrencyManager currencies)
{
    public IEnumerable<IUpgradeableCurrency> Wanted => WantedByGoals.Concat(WantedForAutomation);

    private IStage Stage => content.currentStage!;

    private IEnumerable<IUpgradeableCurrency> WantedForAutomation => Stage.generatorEntities.OfType<IGeneratorEntity>()
        .Where(static business => business.IsBought() && !business.MeetsAutomationUnlockRequirements())
        .Select(business => currencies.GetCurrency<IUpgradeableCurrency>(business.GetUpgradeableCurrencyId()!)!);

    private IEnumerable<IUpgradeableCurrency> WantedByGoals => Stage.activeGoals.Select(static goal => goal?.goalData)
        .OfType<UpgradeCurrenciesWithTagsGoalData>().SelectMany(static goal => goal.tagConsumerData.targetTagIds)
        .SelectMany(currencies.GetCurrenciesWithTag).OfType<IUpgradeableCurrency>();

    /// <summary>Buttons are kept for a wanted card that has its copies, and other cards for a goal that asks for a swap.</summary>
    public bool MayRaise(IUpgradeableCurrency card) => Wanted.Contains(card) || !(
        Wanted.Any(static wanted => !wanted.isMaxLevel && wanted.Get() >= wanted.GetCurrencyRequirementForUpgrade(wanted))
        || Stage.activeGoals.OfType<MakeAnyTradeGoal>().Any());

    public bool IsWanted(string cardId) => Wanted.Any(card => card.staticDataId == cardId);
}
