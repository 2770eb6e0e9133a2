/*
 * Tells by the type of a definition which text keys and picture paths it needs. TextsOf returns
 * one array for each needed text, holding the keys that will do for it, and TextRules.FindMissing
 * compares them with the English texts. PicturesOf returns paths, which FindUndrawn looks up in
 * the art. In both switches the first matching arm wins, so a narrower type or pattern has to
 * stand above a wider one. Whatever no arm matches needs nothing.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Offers;
using Brannock.Store;
using Brannock.Story;
using Brannock.World;
using Tivra;

namespace Brannock.Check;

/// <summary>The texts and the pictures with which the game shows a definition.</summary>
internal static class LookRules
{
    /// <summary>
    /// Each record is paired with each of its pictures, so one record can bring several faults.
    /// Unlike keys of texts, pictures are no alternatives to one another: all of them have to
    /// exist.
    /// </summary>
    public static IEnumerable<Fault> FindUndrawn(Assets assets) =>
        assets.Everything.Records.SelectMany(static record => PicturesOf(record.Data), static (record, picture) => (record, picture))
            .Where(static need => !Assets.HasArt(need.picture))
            .Select(static need => new Fault(need.record, $"has no picture \"{need.picture}\""));

    /// <summary>Of several keys one is enough.</summary>
    public static IEnumerable<string[]> TextsOf(IStaticData? data) => data switch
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
        ITradeData trade => Each($"trade.{trade.id}.name"),
        ISpecialOfferData offer => Each($"screen.special_offer.{offer.id}.title", $"screen.special_offer.{offer.id}.description"),
        CorvaneInformationPlotPointActionData page => Each(page.title, page.description),
        _ => [],
    };

    /// <summary>
    /// Upgradeable currencies of the rarity "rarity_generator" need an icon alone, the others an
    /// unlocked avatar too, so the arm with the rarity must come first. A stage whose
    /// mementoResorce is null or empty falls past its arm and needs no picture.
    /// </summary>
    private static string[] PicturesOf(IStaticData? data) => data switch
    {
        CorvaneUpgradeableCurrencyData { rarityId: "rarity_generator", resource: var house } =>
            [$"{AssetService.CURRENCY_ICON_SPRITE_PATH}/{house}"],
        CorvaneUpgradeableCurrencyData { resource: var card } =>
            [$"{AssetService.CURRENCY_ICON_SPRITE_PATH}/{card}", $"{AssetService.UNLOCKED_AVATAR_SPRITE_PATH}/{card}"],
        ICurrencyData currency => [$"{AssetService.CURRENCIES_SPRITE_PATH}/{AssetService.GetResourceFromCurrencyData(currency)}"],
        IRarityData rarity => [$"{AssetService.CARD_FRAME_SPRITE_PATH}/card_frame_{rarity.id}"],
        CorvaneGeneratorData business => [$"{business.resource}_0"],
        CorvaneStageData { mementoResorce: { Length: > 0 } jar } => [$"{AssetService.MEMENTO_SPRITE_PATH}/{jar}"],
        CorvaneGachaRewardData { resource: var basket } =>
            [$"{AssetService.GACHAS_SPRITE_PATH}/{basket}", $"{AssetService.CURRENCIES_SPRITE_PATH}/{basket}"],
        IModifierCategoryData bonus => [$"{AssetService.GENERAL_ICONS_PATH}/{bonus.id}"],
        ISpecialOfferData offer => [$"{AssetService.SPECIAL_OFFER_ICON_PATH}/{offer.buttonResource}"],
        _ => [],
    };

    /// <summary>
    /// Makes every key a need of its own: Each("a", "b") gives [["a"], ["b"]], where both must
    /// exist, while [["a", "b"]] would be content with either.
    /// </summary>
    private static string[][] Each(params string[] keys) => [.. keys.Select(static key => (string[])[key])];

    /// <summary>
    /// Either the id or the resource may name the text, so currencies with the same resource can
    /// share one. The shared key stands last because FindMissing tells faults apart by the last
    /// key: two currencies with the resource "gem" and no text give a single fault.
    /// </summary>
    private static string[] OfCurrency(ICurrencyData currency, string kind) =>
        [$"currency.{currency.id}.{kind}", $"currency.{AssetService.GetResourceFromCurrencyData(currency)}.{kind}"];

    /// <summary>
    /// The second key holds the name of the goal's class, so goals of one class can share a text,
    /// and renaming the class changes the key. Its capitals do no harm, as TextRules compares keys
    /// without regard to case.
    /// </summary>
    private static string[] OfGoal(IGoalData goal, string kind) => [$"goal.{goal.id}.{kind}", $"goal.{goal.GetType().Name}.{kind}"];

    /// <summary>
    /// The cloud text is needed only where ascending brings a reward: stage "s1" needs
    /// "stage.s1.name", and with an ascensionRewardId "stage.s1.cloud" as well.
    /// </summary>
    private static string[][] OfStage(IStageData stage) =>
        Each([$"stage.{stage.id}.name", .. string.IsNullOrEmpty(stage.ascensionRewardId) ? (string[])[] : [$"stage.{stage.id}.cloud"]]);
}
