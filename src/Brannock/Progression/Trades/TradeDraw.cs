using Brannock.App;
using Tivra;

namespace Brannock.Progression;

/// <summary>Draws an offer: a template by its weight, then two currencies by its tags among what the player has.</summary>
public sealed class TradeDraw(IStaticDataManager staticDataManager, ILoaderService loaderService, ITagService tagService, IContent content)
{
    public Random Random { get; set; } = RandomSeed.dice;

    /// <summary>The first template whose running total of weights reaches the pick, which lies between 0 and their sum.</summary>
    public static CorvaneTradeData Pick(IEnumerable<CorvaneTradeData> templates, int pick) =>
        templates.First(template => (pick -= template.randomWeight) <= 0);

    /// <summary>An event's templates name it at the start of their first output tag.</summary>
    public bool BelongsToContent(CorvaneTradeData? template) =>
        template?.outputTagConsumerData.targetTagIds is [var tag, ..] && (content.IsMainGame()
            ? !tag.Contains("event", StringComparison.Ordinal)
            : tag.StartsWith(content.contentData.id, StringComparison.Ordinal));

    /// <summary>Null when no template finds its two currencies.</summary>
    public CorvaneTrade? Draw()
    {
        var templates = staticDataManager.GetAllData<ITradeData>().OfType<CorvaneTradeData>().Where(BelongsToContent).ToList();
        while (templates.Count > 0)
        {
            var template = Pick(templates, Random.Next(templates.Sum(static t => t.randomWeight) + 1));
            if (MakeOffer(template) is { } trade) return trade;
            templates.Remove(template);
        }
        return null;
    }

    private CorvaneTrade? MakeOffer(CorvaneTradeData template)
    {
        var needed = GetCopiesThatGoalsNeed();
        var input = SelectRandomCurrency(
            template.inputTagConsumerData, currency => currency.Get() - needed.GetValueOrDefault(currency) >= template.inputAmount);
        if (input is null) return null;
        var stageCards = GetCardIdsOfStage();
        var output = SelectRandomCurrency(template.outputTagConsumerData,
            currency => currency != input && (currency is not IUpgradeableCurrency || stageCards.Contains(currency.staticDataId)));
        if (output is null) return null;
        var rate = loaderService.LoadEntity<IExchangeRate, IExchangeRateData>(template.exchangeRateId)?.GetRate(input, output) ?? 0;
        var amount = Math.Ceiling(template.inputAmount * rate);
        return amount > 0 ? new(template, new(input.staticDataId, template.inputAmount), new(output.staticDataId, amount)) : null;
    }

    private ICurrency? SelectRandomCurrency(TagConsumerData filter, Func<ICurrency, bool> fits)
    {
        var tagged = tagService.GetTaggedEntitiesWithTags<ICurrency>(filter.targetTagIds, filter.targetAll) ?? [];
        var candidates = Array.FindAll(tagged, currency => currency.obtained && fits(currency));
        return candidates.Length > 0 ? candidates[Random.Next(candidates.Length)] : null;
    }

    /// <summary>The cards that an open goal asks to upgrade, with the copies that the next upgrade takes.</summary>
    private Dictionary<ICurrency, double> GetCopiesThatGoalsNeed() => content.latestStage.activeGoals
        .Where(static goal => goal is { canClaim: false }).Select(static goal => goal!.goalData).OfType<UpgradeCurrenciesWithTagsGoalData>()
        .SelectMany(goal => tagService.GetTaggedEntitiesWithTags<IUpgradeableCurrency>(
            goal.tagConsumerData.targetTagIds, goal.tagConsumerData.targetAll) ?? [])
        .Distinct().Where(static card => !card.isMaxLevel)
        .ToDictionary(static card => (ICurrency)card, static card => card.GetCurrencyRequirementForUpgrade(card));

    /// <summary>The cards of the stage's businesses and of those who work there.</summary>
    private HashSet<string> GetCardIdsOfStage() =>
    [
        .. content.latestStage.generatorEntities.OfType<IGeneratorEntity>().SelectMany(static generator =>
            generator.characters.SelectMany(static character => character.characterData.associatedUpgradeableCurrencyIds)
                .Concat(generator.generatorData.associatedUpgradeableCurrencyIds)),
    ];
}
