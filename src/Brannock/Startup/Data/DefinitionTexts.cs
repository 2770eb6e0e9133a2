/*
 * Turns a definition into groups of text keys: the outer sequence holds the texts it needs, and
 * each inner array the alternative keys for one of them. The switch takes the first case that
 * fits, so narrow cases, such as a stage with a memento, must stand before the broad interface
 * that would also catch them. Null and kinds without a case give no groups.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Offers;
using Brannock.Store;
using Brannock.Story;
using Tivra;

namespace Brannock.Startup;

/// <summary>The texts with which the game shows a definition.</summary>
internal static class DefinitionTexts
{
    /// <summary>Of several keys one is enough.</summary>
    public static IEnumerable<string[]> Of(IStaticData? data) => data switch
    {
        CorvaneUpgradeableCurrencyData { tagIds.Length: > 0 } card => [OfCurrency(card, "name"), OfCurrency(card, "description")],
        ICurrencyData currency => [OfCurrency(currency, "name")],
        CorvaneStageData { mementoResorce.Length: > 0 } stage =>
            [.. OfStage(stage), [$"stage.{stage.id}.description"], [$"screen.mementos.{stage.id}.title"]],
        IStageData stage => OfStage(stage),
        IEventContentData liveEvent => Each($"event.name.{liveEvent.id}", $"event.description.{liveEvent.id}"),
        CorvaneGachaRewardData basket => Each($"gacha.{basket.resource}.name"),
        CorvaneRandomTagCurrencyDynamicRewardData drawn =>
            Each("reward." + drawn.resource.Replace("icon_goal_", "", StringComparison.Ordinal)),
        ICollectorData collector => Each(
            $"currency.collector.{collector.id}.name", $"currency.collector.{collector.GetUpgradeableCurrencyId()}.description"),
        IRarityData rarity => Each($"rarity.{rarity.id}.name"),
        ITagData tag => Each($"tag.{tag.id}.name"),
        IModifierCategoryData bonus => Each($"modifier.{bonus.id}.name"),
        IGoalData goal => [OfGoal(goal, "title"), OfGoal(goal, "description"), OfGoal(goal, "hud")],
        INodeData page when page.GetType().Name.Replace("Data", "", StringComparison.Ordinal) is var kind =>
            Each($"node.{kind}.title", $"node.{kind}.description"),
        ISpecialOfferData offer => Each($"screen.special_offer.{offer.id}.title", $"screen.special_offer.{offer.id}.description"),
        CorvaneInformationPlotPointActionData page => Each(page.title, page.description),
        _ => [],
    };

    /// <summary>
    /// Puts each key into a group of its own, so none can stand in for another: "a", "b" becomes
    /// [["a"], ["b"]].
    /// </summary>
    private static string[][] Each(params string[] keys) => [.. keys.Select(static key => (string[])[key])];

    /// <summary>
    /// Accepts a key by id or by resource. Without a resource both keys come out the same, which
    /// does no harm as one is enough.
    /// </summary>
    private static string[] OfCurrency(ICurrencyData currency, string kind) =>
        [$"currency.{currency.id}.{kind}", $"currency.{(currency as IResourceData)?.resource ?? currency.id}.{kind}"];

    /// <summary>
    /// The second key uses the runtime class, so goals of one class can share a text.
    /// </summary>
    private static string[] OfGoal(IGoalData goal, string kind) => [$"goal.{goal.id}.{kind}", $"goal.{goal.GetType().Name}.{kind}"];

    /// <summary>
    /// The cloud text is asked for only where the stage has an ascension reward.
    /// </summary>
    private static string[][] OfStage(IStageData stage) =>
        Each([$"stage.{stage.id}.name", .. stage.ascensionRewardId is "" or null ? (string[])[] : [$"stage.{stage.id}.cloud"]]);
}
