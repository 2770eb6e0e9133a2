/*
 * Brings a chapter to the point where it can ascend, waits for the game's own saves and then
 * ascends, printing the player's holdings at each step. Begin does the preparation and subscribes
 * to the flush event; from there on OnFlush decides when Ascend runs.
 */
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
    /// <summary>
    /// Held from the start, so Tell goes on reading goals and units from this object, while it asks
    /// for the stage's id afresh.
    /// </summary>
    private readonly IStage _stage = town.Resolve<IContent>().currentStage!;
    private readonly IGeneratorEntity[] _businesses =
        [.. town.Resolve<IContent>().currentStage!.generatorEntities.OfType<IGeneratorEntity>()];
    private int _flushes;
    private bool _hasAscended;

    public void Begin()
    {
        Tell("start");
        _purses.AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 1e12);
        foreach (var business in _businesses) business.Buy();
        while (!_stage.CanAscend()) _stage.stageSavedData.ClaimGoal(0);
        // Subscribed last, so that counting begins with a chapter that is ready to ascend.
        town.Resolve<IEventManager>().Subscribe<SavedDataSerializedEvent>(_ => OnFlush());
    }

    /// <summary>The first flushes come at odd times, behind the long frames of the start.</summary>
    private void OnFlush()
    {
        // Compares for equality, so only the third event leads to an ascension and later ones
        // can't repeat it. Ascend waits for the callback of one more flush.
        if (++_flushes == 3) town.Resolve<ISerializer>().Flush(_ => Ascend());
        if (_hasAscended) Console.WriteLine("flush");
    }

    private void Ascend()
    {
        Tell("before");
        var bossFight = town.Resolve<BossFightManager>();
        bossFight.BeginAscension();
        bossFight.AdvanceStage();
        Tell("after");
        // Set last, so "flush" is printed only for saves after the "after" line.
        _hasAscended = true;
    }

    private void Tell(string step)
    {
        var goals = _stage.stageSavedData.GetNumberOfCompletedGoals();
        var units = _businesses.Sum(static business => business.generatorEntitySavedData.generatorUnit);
        var (sunbeams, pearls) = (Amount(TivraExtensions.ASCENSION_CURRENCY_ID), Amount(TivraExtensions.HARD_CURRENCY_ID));
        Console.WriteLine($"{step} {_content.currentStageId}: {goals} goals, {units} units, {sunbeams} sunbeams, {pearls} pearls");
    }

    private double Amount(string currencyId) => _purses.GetCurrencyAmount(currencyId);
}
