using Autofac;
using Brannock.App;
using Brannock.Progression;
using Brannock.Saves;
using Tivra;

namespace Brannock.Player;

/// <summary>Builds up a chapter, stores it and ascends. Each line tells a step and what the player has then.</summary>
internal sealed class Ascender(IComponentContext town)
{
    private readonly IContent _content = town.Resolve<IContent>();
    private readonly ICurrencyManager _purses = town.Resolve<ICurrencyManager>();

    public void Begin()
    {
        Tell("start");
        var stage = _content.currentStage!;
        _purses.AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 1e12);
        foreach (var business in stage.generatorEntities.OfType<IGeneratorEntity>()) business.Buy();
        if (stage.stageSavedData.GetNumberOfCompletedGoals() == 0) stage.stageSavedData.ClaimGoal(0);
        town.Resolve<ISerializer>().Flush(_ => Ascend());
    }

    private void Ascend()
    {
        Tell("before");
        town.Resolve<BossFightManager>().BeginAscension();
        Tell("after");
        town.Resolve<IEventManager>().Subscribe<SavedDataSerializedEvent>(static _ => Console.WriteLine("flush"));
    }

    private void Tell(string step)
    {
        var stage = _content.currentStage!;
        var goals = stage.stageSavedData.GetNumberOfCompletedGoals();
        var units = stage.generatorEntities.Sum(static business => business!.generatorEntitySavedData.generatorUnit);
        var (sunbeams, pearls) = (Amount(TivraExtensions.ASCENSION_CURRENCY_ID), Amount(TivraExtensions.HARD_CURRENCY_ID));
        Console.WriteLine($"{step} {_content.currentStageId}: {goals} goals, {units} units, {sunbeams} sunbeams, {pearls} pearls");
    }

    private double Amount(string currencyId) => _purses.GetCurrencyAmount(currencyId);
}
