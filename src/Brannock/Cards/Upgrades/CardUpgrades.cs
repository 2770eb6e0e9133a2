using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Cards;

/// <summary>Raises cards for the screens. A free upgrade costs no Buttons, but its copies all the same.</summary>
public sealed class CardUpgrades(ICurrencyManager currencyManager, Wallet wallet, SignalBus signalBus)
{
    public static IUpgradeRequirement[] RequirementsOf(IUpgradeableCurrency card) =>
        card.isMaxLevel ? [] : card.GetLevelUpgradeData(card.level)?.upgradeRequirements ?? [];

    /// <summary>What the next level costs beside its copies. The town's cards cost the town's Buttons, also in an event.</summary>
    public CurrencyAmount PriceOf(IUpgradeableCurrency card) => Array.Find(RequirementsOf(card), IsPrice) is { } price
        ? new(price.requirementId, price.requiredAmount)
        : new(TivraExtensions.SOFT_CURRENCY_ID, 0);

    /// <summary>The first thing that the next level takes and the player lacks.</summary>
    public IUpgradeRequirement? FindMissing(IUpgradeableCurrency card, bool isFree) =>
        Array.Find(DueFor(card, isFree), r => !r.CanUpgrade(currencyManager.GetCurrencyAmount(r.requirementId)));

    /// <summary>What the player has to bring for the next level.</summary>
    public IUpgradeRequirement[] DueFor(IUpgradeableCurrency card, bool isFree) =>
        Array.FindAll(RequirementsOf(card), r => !(isFree && IsPrice(r)));

    /// <summary>False when the level can't rise; then nothing is given or taken.</summary>
    public bool TryUpgrade(IUpgradeableCurrency card, bool isFree)
    {
        if (card.isMaxLevel || FindMissing(card, isFree) is not null) return false;
        foreach (var waived in RequirementsOf(card).Except(DueFor(card, isFree)))
            GiveFor(card, waived.requirementId, waived.requiredAmount);
        card.Upgrade();
        signalBus.Fire(new UpgradeElementEvent());
        return true;
    }

    /// <summary>Fills up the copies that the next level takes. Only what is missing is given, so a second call gives nothing.</summary>
    public void GiveMissingCopies(IUpgradeableCurrency card)
    {
        var missing = card.GetCurrencyRequirementForUpgrade(card) - card.Get();
        if (missing > 0) GiveFor(card, card.staticDataId, missing);
    }

    /// <summary>Reported as a gift, since the upgrade reports all that it takes as spent.</summary>
    private void GiveFor(IUpgradeableCurrency card, string currencyId, double amount) => wallet.Give(
        [new(currencyId, amount)],
        new(AnalyticsItemType.Gift, card.staticDataId, new(WexmoorSourceParameters.Gift, card.staticDataId)));

    private bool IsPrice(IUpgradeRequirement requirement) =>
        currencyManager.GetCurrency(requirement.requirementId) is not IUpgradeableCurrency;
}
