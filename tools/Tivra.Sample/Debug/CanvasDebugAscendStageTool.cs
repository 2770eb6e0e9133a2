/*
 * Completes the current stage by granting the price of each step and then taking the ordinary
 * purchase, upgrade and claim calls. A click works through the generators first and the goals
 * after them. The content comes from the latest ContentInitializedEvent, and without a current
 * stage the click does nothing. The button is disabled by a click that finds a stage, and enabled
 * again by the next StageInitializedEvent.
 */
namespace Tivra.Tools.Common.Debug;

/// <summary>Buys every generator up to its last unit target and claims every goal, granting what that costs.</summary>
public class CanvasDebugAscendStageTool : CanvasDebugTool
{
    private IContent? _content;

    private ICurrencyManager currencies => Resolve<ICurrencyManager>();

    public override void Initialize(IDependencyContainer dependencyContainer, bool active)
    {
        base.Initialize(dependencyContainer, active);
        Listen<ContentInitializedEvent>(initialized => _content = initialized.content);
        Listen<StageInitializedEvent>(_ => m_toolButton.Interactable = true);
    }

    protected override void HandleButtonClick()
    {
        if (_content?.currentStage is not { } stage) return;
        m_toolButton.Interactable = false;
        CompleteUnitTargets(stage);
        CompleteGoals(stage);
    }

    protected virtual void CompleteUnitTargets(IStage stage)
    {
        for (var i = 0; i < stage.generatorEntities.Length; i++)
        {
            if (stage.generatorEntities[i] is not { } generator) continue;
            if (!generator.IsBought()) Buy(generator);
            BuyUnitsToLastTarget(generator);
        }
    }

    protected virtual void CompleteGoals(IStage stage)
    {
        // A claim can put another goal into the same slot, so the inner loop stays on one slot
        // until it is empty or holds the goal just tried.
        for (var slot = 0; slot < stage.activeGoals.Length; slot++)
        {
            // A claim that is refused leaves the same goal in the slot
            for (IGoal? tried = null; stage.activeGoals.ElementAtOrDefault(slot) is { } goal && goal != tried; tried = goal)
            {
                // Progress is written straight to the saved data, so the goal is at its target
                // before the claim is made.
                goal.goalSavedData.SetProgression(goal.targetProgression);
                stage.ClaimGoal(goal);
            }
        }
    }

    private void Buy(IGeneratorEntity generator)
    {
        // The purchase depends on these card levels, so the cards are raised before the price is
        // granted and the generator bought.
        foreach (var requirement in generator.generatorBalanceData.upgradeableCurrencyBuyRequirements)
            Raise(currencies.GetCurrency<IUpgradeableCurrency>(requirement.upgradeableCurrencyId)!, requirement.upgradeableCurrencyLevel);
        currencies.AddCurrencyAmount(generator.generatorBalanceData.buyCurrencyId, generator.costToBuy);
        generator.Buy();
    }

    private void Raise(IUpgradeableCurrency card, int wantedLevel)
    {
        // Ends at the wanted level, or earlier when the card has no data for a further upgrade.
        while (card.level < wantedLevel && card.GetLevelUpgradeData(card.level) is { } upgrade)
        {
            var before = card.level;
            foreach (var cost in upgrade.upgradeRequirements) currencies.AddCurrencyAmount(cost.requirementId, cost.requiredAmount);
            card.Upgrade();
            // An upgrade that leaves the level unchanged would otherwise repeat forever, granting
            // its cost each time.
            if (card.level == before) return;
        }
    }

    private void BuyUnitsToLastTarget(IGeneratorEntity generator)
    {
        // Takes the last entry as the highest target, so the sequence has to be in ascending
        // order, as in 10, 25, 50.
        if (generator.generatorUnitTargetSequence.generatorUnitTargets is not [.., var last])
        {
            TivraLog.LogWarning($"Generator with id <b>{generator.staticDataId}</b> does not have any associated Unit Targets");
            return;
        }
        // Only the missing units are bought: with a last target of 50 and 12 owned, that is 38.
        // The count is read after a first purchase, so units gained by it are included.
        var units = last.generatorUnitAmount - generator.generatorEntitySavedData.generatorUnit;
        if (units <= 0) return;
        // The price is asked for the whole batch, because units grow dearer as they are bought.
        var cost = Resolve<IEconomy>().GetIncrementGeneratorUnitCost(units, generator);
        currencies.AddCurrencyAmount(generator.generatorBalanceData.generatorUnitCurrencyId, cost);
        generator.IncrementGeneratorUnit(units);
    }
}
