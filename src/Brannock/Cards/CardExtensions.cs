/*
 * Derives from a card's data whose card it is, which picture or skeleton of the stories belongs to
 * it, and which stage brings it. The resource is stripped of its prefix to an actor and a costume,
 * and the picture and skeleton lookups build on that string, so they give a story asset only where
 * IsCharacter holds. Stage questions go through availableAt instead.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Cards;

/// <summary>Whose card it is, and the figure that belongs to it.</summary>
public static class CardExtensions
{
    /// <summary>
    /// Cut out of the resource to leave the story name: "character_card_splash.diver" becomes
    /// "splash.diver".
    /// </summary>
    private const string CHARACTER_CARD = "character_card_";
    private const string NEUTRAL = "neutral";

    /// <summary>The actor of the stories with its costume, such as "splash.diver"; null for a card that is nobody's.</summary>
    public static string? GetCharacterPlotPointResource(this IUpgradeableCurrency card) =>
        card.IsCharacter()
            ? ((CorvaneUpgradeableCurrencyData)card.currencyData).resource.Replace(CHARACTER_CARD, "", StringComparison.Ordinal)
            : null;

    /// <summary>
    /// Needs both an actor and a costume, so a resource without a dot, a card that is nobody's or a
    /// missing actor sprite falls back to the currency's own picture.
    /// </summary>
    public static SharedAsset<Sprite>? GetCharacterPlotPointImage(this IUpgradeableCurrency card, AssetService assetService) =>
        (card.GetCharacterPlotPointResource()?.Split('.') is [var actor, var costume, ..]
            ? assetService.GetPlotPointActorSprite(actor, costume, NEUTRAL) : null)
        ?? assetService.GetCurrencySprite(card.currencyData);

    public static SharedAsset<ObjectTemplate>? GetCharacterPlotPointSkeletonPrefab(
        this IUpgradeableCurrency card, AssetService assetService) =>
        card.ActorOf() is { } actor ? assetService.GetPlotPointSkeletonActor(actor) : null;

    public static SharedAsset<Sprite>? GetCharacterPlotPointDefaultSprite(this IUpgradeableCurrency card, AssetService assetService) =>
        card.ActorOf() is { } actor ? assetService.GetPlotPointActorDefaultSprite(actor) : null;

    /// <summary>True for a character's own card and for a costume's.</summary>
    public static bool IsCharacter(this IUpgradeableCurrency card) =>
        card.currencyData is CorvaneUpgradeableCurrencyData data
        && (data.ContainsTag(TivraExtensions.TAG_CHARACTER_CARD) || data.ContainsTag(TivraExtensions.TAG_CHARACTER_COSTUME_CARD));

    /// <summary>
    /// Narrower than IsCharacter, which is true for these cards too; sorting by it puts own cards
    /// before costumes.
    /// </summary>
    public static bool IsCostume(this IUpgradeableCurrency card) =>
        card.currencyData is CorvaneUpgradeableCurrencyData data && data.ContainsTag(TivraExtensions.TAG_CHARACTER_COSTUME_CARD);

    public static int GetAvailableAtStage(this CorvaneUpgradeableCurrencyData data) =>
        TivraExtensions.InnerParseStageNumber(data.availableAt);

    /// <summary>False for a card that no stage brings.</summary>
    public static bool ComesBeforeStage(this IUpgradeableCurrency card, int stageNumber) =>
        (card.currencyData as CorvaneUpgradeableCurrencyData)?.GetAvailableAtStage() is > 0 and var first && first < stageNumber;

    /// <summary>
    /// Split gives at least one part, so index 0 exists even without a dot: "splash.diver" gives
    /// "splash".
    /// </summary>
    private static string? ActorOf(this IUpgradeableCurrency card) => card.GetCharacterPlotPointResource()?.Split('.')[0];
}
