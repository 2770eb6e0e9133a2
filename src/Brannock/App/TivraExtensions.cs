/*
 * Holds ids shared across features and extension methods that search, classify and convert the
 * framework's objects. The lookups scan the entities of a content or stage and return the first
 * match or null, so callers must handle a miss. Stage ids are turned into numbers by a strict
 * pattern, and levels are shifted by one for display. Nothing is cached here: each call looks at
 * the current state of the objects it is given.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.App;

/// <summary>Shared ids, and helpers for the framework's entities and services.</summary>
public static partial class TivraExtensions
{
    public const string IDLE_CURRENCY_ID = "idle_currency";
    public const string SOFT_CURRENCY_ID = "soft_currency";
    public const string HARD_CURRENCY_ID = "hard_currency";
    public const string ASCENSION_CURRENCY_ID = "ascension_currency";
    public const string MINI_EVENT_BASE_ID = "event_mi";
    /// <summary>
    /// ContainsTag matches parts of tags, so this text must not occur inside another tag.
    /// "tag_character_costume_card" does not contain it, which keeps IsCharacter false for
    /// costumes.
    /// </summary>
    public const string TAG_CHARACTER_CARD = "tag_character_card";
    public const string TAG_CHARACTER_COSTUME_CARD = "tag_character_costume_card";
    public const string TAG_GENERATOR_CARD = "tag_generator_card";
    public const string TAG_TIME_SKIP = "tag_time_skip";
    public const string TAG_RARITY_COMMON = "rarity_common";
    public const string TAG_RARITY_RARE = "rarity_rare";
    public const string TAG_RARITY_EPIC = "rarity_epic";
    public const string TAG_RARITY_VIP = "rarity_vip";
    public const string TAG_RARITY_NULL = "rarity_null";
    public const string TAG_RARITY_GENERATOR = "rarity_generator";
    public const string TAG_RARITY_COLLECTOR = "rarity_collector";
    public const string GACHA_TIMED_RESOURCE = "gacha_timed";

    /// <summary>What the card improves, leaving out the power of tickling.</summary>
    public static string? GetModifierGeneratorId(this IUpgradeableCurrency card) =>
        card.modifierDataCollection.modifierDatas
            .FirstOrDefault(m => m.modifierCategoryData is not AscensionPowerModifierCategoryData)?.modifiableId;

    public static string? GetUpgradeableCurrencyId(this IGeneratorEntity generator) => generator.generatorData.GetUpgradeableCurrencyId();

    /// <summary>
    /// Only the first associated id counts, and an empty list gives null. The searches by card rely
    /// on this, so the order of the ids matters.
    /// </summary>
    public static string? GetUpgradeableCurrencyId(this IBaseCollectorData data) => data.associatedUpgradeableCurrencyIds.FirstOrDefault();

    public static string? GetActiveUpgradeableCurrencyId(this ICharacterData data) =>
        data.associatedUpgradeableCurrencyIds.FirstOrDefault();

    public static ICollectorEntity? FindCollectorEntityById(this IContent content, string id) =>
        content.collectorEntities.FirstOrDefault(c => c.collectorData.id == id);

    /// <summary>
    /// Compares the collector's first associated card only: with the ids "a" and "b", the card "a"
    /// finds it and "b" does not.
    /// </summary>
    public static ICollectorEntity? FindCollectorEntityByUpgradeableCurrency(this IContent content, IUpgradeableCurrency card) =>
        content.collectorEntities.FirstOrDefault(c => c.collectorData.GetUpgradeableCurrencyId() == card.currencyData.id);

    public static IGeneratorEntity? FindEntityByGeneratorId(this IStage stage, string generatorId) =>
        stage.Find(g => g.generatorData.id == generatorId);

    /// <summary>
    /// Like the search for collectors, this sees only the first card of each generator.
    /// </summary>
    public static IGeneratorEntity? FindEntityByUpgradeableCurrency(this IStage stage, IUpgradeableCurrency card) =>
        stage.Find(g => g.GetUpgradeableCurrencyId() == card.staticDataId);

    /// <summary>
    /// Matches the id that modifiers aim at, which is a separate field from the generator's own id
    /// used by FindEntityByGeneratorId.
    /// </summary>
    public static IGeneratorEntity? FindEntityByModifierId(this IStage stage, string modifierId) =>
        stage.Find(g => g.generatorData.modifiableId == modifierId);

    /// <summary>
    /// The cast needs the concrete class; another implementation of the interface throws
    /// InvalidCastException.
    /// </summary>
    public static double GetCurrencyRequirementForUpgrade(this IUpgradeableCurrency card, ICurrency currency) =>
        ((UpgradeableCurrency)card).GetUpgradeRequirement(currency.staticDataId);

    /// <summary>Levels count from 0, players see them from 1.</summary>
    public static string ToDisplayableLevel(this IUpgradeableCurrency card) => Displayable(card.level);

    /// <summary>
    /// A requirement stored for level 4 is shown as 5, in step with the card's own level.
    /// </summary>
    public static string ToDisplayableLevel(this UpgradeableCurrencyRequirement requirement) =>
        Displayable(requirement.upgradeableCurrencyLevel);

    /// <summary>True for a character's own card, false for a costume's.</summary>
    public static bool IsCharacter(this IUpgradeableCurrencyData data) => data.ContainsTag(TAG_CHARACTER_CARD);

    /// <summary>True when a tag contains the text.</summary>
    public static bool ContainsTag(this ICurrencyData data, string tag) =>
        data.tagIds?.Any(id => id.Contains(tag, StringComparison.Ordinal)) == true;

    /// <summary>-1 when the id is no stage's.</summary>
    public static int InnerParseStageNumber(string? stageId) =>
        stageId is not null && StageName().IsMatch(stageId)
            ? int.Parse(stageId.AsSpan(stageId.IndexOf('_') + 1), CultureInfo.InvariantCulture)
            : -1;

    /// <summary>
    /// "stage_12" gives true and 12. An id of another form gives false and leaves -1 in
    /// stageNumber, so check the result before using the number.
    /// </summary>
    public static bool TryParseStageNumber(this IStage stage, out int stageNumber) =>
        (stageNumber = InnerParseStageNumber(stage.stageData.id)) != -1;

    /// <summary>
    /// False for null content, which IsUnlockedFrom would then treat like an event.
    /// </summary>
    public static bool IsMainGame(this IContent? content) => content?.contentData.id == ContentIdentity.MAIN_GAME_CONTENT_ID;

    /// <summary>
    /// The mark may stand anywhere in the id, so "event_mi_3" counts. Null content gives false.
    /// </summary>
    public static bool IsMiniEvent(this IContent? content) =>
        content?.contentData.id.Contains(MINI_EVENT_BASE_ID, StringComparison.Ordinal) == true;

    /// <summary>True from that stage of the main game on, counted from 1. Events lock nothing by stage.</summary>
    public static bool IsUnlockedFrom(this IContent content, int stageNumber) =>
        !content.IsMainGame() || content.currentStageIndex + 1 >= stageNumber;

    /// <summary>What the automated businesses of the stage earn together; 0 without a stage.</summary>
    public static double GetAutomatedPayoutPerMillisecond(this IStage? stage) => (stage?.generatorEntities ?? [])
        .OfType<IGeneratorEntity>().Where(static g => g.IsAutomated()).Sum(static g => g.payoutCurrencyPerMillisecond);

    /// <summary>Null for an unknown id. Unlike <c>GetData</c> it logs nothing then.</summary>
    public static T? FindData<T>(this IStaticDataManager staticDataManager, string? id) where T : class, IStaticData =>
        id is not null && staticDataManager.HasData<T>(id) ? staticDataManager.GetData<T>(id) : null;

    /// <summary>Dispatches an event that carries nothing.</summary>
    public static void Raise<T>(this IEventManager eventManager) where T : class, IEvent => eventManager.Dispatch(eventManager.Get<T>());

    /// <summary>Lets queued stories start, or keeps them waiting.</summary>
    public static void SetStoryPlayback(this IEventManager eventManager, bool canPlay)
    {
        // The value must be set before Dispatch, which hands this very object on.
        var availability = eventManager.Get<PlotPointSetPlaybackAvailabilityEvent>();
        availability.canPlay = canPlay;
        eventManager.Dispatch(availability);
    }

    /// <summary>In milliseconds.</summary>
    public static double GetRemainingDuration(this IBaseCollectorEntity producer) =>
        (1 - (producer.generatorState?.progress ?? 0)) * producer.duration;

    /// <summary>
    /// Anchored at the start, so the first underscore is the one before the digits and the parser
    /// can cut there. [0-9] keeps out other Unicode digits, which int.Parse rejects, and \z refuses
    /// a trailing line break that $ would let through.
    /// </summary>
    [GeneratedRegex(@"^stage_[0-9]+\z")]
    private static partial Regex StageName();

    /// <summary>
    /// Skips empty places in the stage's list, so the tests passed in may use the generator without
    /// a null check.
    /// </summary>
    private static IGeneratorEntity? Find(this IStage stage, Predicate<IGeneratorEntity> test) =>
        stage.generatorEntities.FirstOrDefault(g => g is not null && test(g));

    /// <summary>
    /// Level 0 is shown as "1".
    /// </summary>
    private static string Displayable(int level) => (level + 1).ToString(CultureInfo.CurrentCulture);
}
