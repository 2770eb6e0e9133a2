/*
 * Picks sprites for currencies, goals, modifiers and special offers. CurrencyOf, CardOf and ArtOf
 * turn ids from the definitions into names of art, from which the public methods make a path.
 * Fallbacks are chained by ??, so a null result leads on to the next choice. The two goal methods
 * treat the kinds in which they differ themselves and leave the rest to CommonGoalPath.
 */
using Brannock.App;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Content;

/// <summary>Pictures of what the game is about, chosen by its definition. Only where a content is loaded.</summary>
public sealed partial class AssetService
{
    public const string WORLD_UNIT_TARGET_ICON = "world_unit_targer_icon";
    public const string WORLD_AUTOMATE_ICON = "world_automate_icon";
    public const string UPGRADE_GENERATOR_ICON = "icon_goal_upgrade_generator";
    public const string UPGRADE_CHARACTER_ICON = "icon_goal_upgrade_character";
    public const string TIMED_GACHA_ICON = "gacha_timed";
    public const string CARD_COMMON = "icon_goal_card_common";
    public const string CARD_EPIC = "icon_goal_card_epic";
    public const string CARD_RARE = "icon_goal_card_rare";
    public const string CARD_GENERATOR = "icon_goal_card_generator";
    public const string ICON_CLOCK_BLUE = "icon_clock_blue";

    /// <summary>
    /// Paths of goal pictures are kept without an extension; the goal methods append ".png".
    /// </summary>
    private const string UNIT_TARGET = $"{WORLD_UI_PATH}/{WORLD_UNIT_TARGET_ICON}";
    private const string GENERIC = $"{GENERAL_ICONS_PATH}/{GENERIC_CURRENCY}";

    // The first rule whose word a tag contains wins; the two kinds of goal differ in that order
    private static readonly (string Tag, string Icon)[] s_collectIcons =
    [
        ("upgradeable_currency", GENERIC_CURRENCY), ("common", CARD_COMMON), ("epic", CARD_EPIC), ("rare", CARD_RARE),
        ("generator", CARD_GENERATOR),
    ];

    /// <summary>
    /// A tag such as "upgradeable_currency_generator" shows the effect of the order: here
    /// "generator" comes first and gives UPGRADE_GENERATOR_ICON, while the list above gives
    /// GENERIC_CURRENCY.
    /// </summary>
    private static readonly (string Tag, string Icon)[] s_upgradeIcons =
    [
        ("generator", UPGRADE_GENERATOR_ICON), ("character", UPGRADE_CHARACTER_ICON), ("upgradeable_currency", GENERIC_CURRENCY),
        ("common", CARD_COMMON), ("epic", CARD_EPIC), ("rare", CARD_RARE),
    ];

    /// <summary>
    /// Both services are optional and may stay null where no content is loaded; looking up a
    /// definition by its id then throws.
    /// </summary>
    [Inject(Optional = true)] private IStaticDataManager m_staticDataManager = null!;
    [Inject(Optional = true)] private CurrencyService m_currencyService = null!;

    public SharedAsset<Sprite>? GetCurrencyIcon(ICurrencyData currencyData)
    {
        if (currencyData is not CorvaneUpgradeableCurrencyData card) return GetCurrencySprite(currencyData);
        // The card's own picture comes first. Failing that, a character falls back to its standard
        // look, so "abc.gold" leads to "abc.standard", and any other card to the common generator
        // picture.
        return CardIcon(card.resource)
            ?? CardIcon(card.IsCharacter() ? $"{card.resource.Split('.')[0]}.standard" : "generator_fallback");
    }

    public SharedAsset<Sprite>? GetCurrencySprite(string currencyId) =>
        CurrencyOf(currencyId) is { } currency ? GetCurrencySprite(currency) : null;

    /// <summary>
    /// A time skip shares the frame of the idle currency. The three main currencies use fixed ids,
    /// and any other currency its own id as the end of the file name.
    /// </summary>
    public SharedAsset<Sprite>? GetStoreFrameCurrency(ICurrencyData currencyData)
    {
        var frame = currencyData is CorvaneTimeSkipCurrencyData || Is(m_currencyService.IdleCurrency) ? TivraExtensions.IDLE_CURRENCY_ID
            : Is(m_currencyService.SoftCurrency) ? TivraExtensions.SOFT_CURRENCY_ID
            : Is(m_currencyService.HardCurrency) ? TivraExtensions.HARD_CURRENCY_ID
            : currencyData.id;
        return Sprite(CARD_FRAME_SPRITE_PATH, $"store_frame_{frame}");

        // Compares by reference, so the caller must pass the very object that the currency holds.
        // A main currency that is null matches no definition.
        bool Is(ICurrency? main) => main?.currencyData == currencyData;
    }

    public SharedAsset<Sprite>? GetGoalIcon(IGoal? goal)
    {
        // Returns whatever GetCurrencyIcon finds, even null, without the fallbacks below. Only
        // when the currency is unknown does the goal go on to the switch.
        if (goal?.goalData is GetUpgradesForCurrencyTypeGoalData upgrades && CurrencyOf(upgrades.currencyId) is { } upgraded)
            return GetCurrencyIcon(upgraded);
        // The automate goal is also a generator goal, so it must be excluded here to reach its own
        // picture in CommonGoalPath. A null goal ends there too and gets GENERIC.
        var path = goal?.goalData switch
        {
            CollectUpgradeableCurrencyTypeGoalData collect => $"{CURRENCY_ICON_SPRITE_PATH}/{ArtOf(collect.currencyId)}",
            GeneratorTypeGoalData generator and not AutomateGeneratorTypeGoalData =>
                $"{CURRENCY_ICON_SPRITE_PATH}/{ArtOf(CardOf(generator.generatorId))}",
            CollectCurrenciesWithTagsGoalData tags => IconByTag(tags.tagConsumerData.targetTagIds, s_collectIcons),
            var data => CommonGoalPath(data),
        };
        // A collected card without a picture at its direct path gets a second chance through
        // GetCurrencyIcon, which knows the standard and generator fallbacks. Only after that is
        // the goal reported as missing.
        return GetAssetAtPath<Sprite>($"{path}.png")
            ?? (goal?.goalData is CollectUpgradeableCurrencyTypeGoalData collected && CurrencyOf(collected.currencyId) is { } card
                ? GetCurrencyIcon(card) : null)
            ?? MissingGoal(goal);
    }

    /// <summary>
    /// Unlike GetGoalIcon, this shows the kind of thing counted and not the single card: GENERIC
    /// for collected cards, the unit target for generators.
    /// </summary>
    public SharedAsset<Sprite>? GetGoalProgressionIcon(IGoal? goal) => GetAssetAtPath<Sprite>($"{goal?.goalData switch
    {
        CollectUpgradeableCurrencyTypeGoalData => GENERIC,
        GeneratorTypeGoalData and not AutomateGeneratorTypeGoalData => UNIT_TARGET,
        var data => CommonGoalPath(data),
    }}.png") ?? MissingGoal(goal);

    /// <summary>
    /// Handles only the collector payout itself, which needs SoftCurrency to be set, and passes all
    /// other ids on.
    /// </summary>
    public SharedAsset<Sprite>? GetModifierCategoryIcon(string modifierCategoryId) =>
        modifierCategoryId.Contains("collector_payout", StringComparison.Ordinal)
            ? GetCurrencySprite(m_currencyService.SoftCurrency!.currencyData)
            : GetCategoryModifierIcon(modifierCategoryId);

    /// <summary>
    /// A generator payout shows the idle currency, which must be set. An id that contains
    /// "generator_speed" is cut down to that name, so that its variants share one picture; any
    /// other id is itself the file name.
    /// </summary>
    public SharedAsset<Sprite>? GetCategoryModifierIcon(string modifierCategoryId) =>
        modifierCategoryId.Contains("generator_payout", StringComparison.Ordinal)
            ? GetCurrencySprite(m_currencyService.IdleCurrency!.currencyData)
            : Sprite(GENERAL_ICONS_PATH,
                modifierCategoryId.Contains("generator_speed", StringComparison.Ordinal) ? "generator_speed" : modifierCategoryId);

    /// <summary>What the card improves first.</summary>
    public SharedAsset<Sprite>? GetModifiableIcon(ICurrency currency) =>
        currency is not IUpgradeableCurrency { modifierDataCollection.modifierDatas: [var first, ..] }
            ? Warning<Sprite>($"Icon not found for '{currency.instanceId}")
        : first.affectAll ? GetCategoryModifierIcon(first.modifierCategoryId)
        : CardIcon(ArtOf(m_staticDataManager.GetData<IBaseCollectorData>(first.modifiableId)?.GetUpgradeableCurrencyId()));

    public SharedAsset<Sprite>? GetSpecialOfferIcon(string resource, string associatedCharacterId)
    {
        if (Sprite(SPECIAL_OFFER_ICON_PATH, resource) is { } icon) return icon;
        // An unknown character gives an empty name here, and the chain below then ends at the
        // fixed picture.
        var card = ArtOf(m_staticDataManager.GetData<ICharacterData>(associatedCharacterId)?.GetActiveUpgradeableCurrencyId());
        // The Error calls stand between the choices so that each failed step is logged before the
        // next is tried; the chain goes on only because they yield null.
        return Error<Sprite>($"Asset for resource {resource} not found, using special offer associated character ID")
            ?? Sprite(SPECIAL_OFFER_ICON_PATH, card)
            ?? Error<Sprite>($"Asset for associated character ID {card} not found, using fallback asset")
            ?? Sprite(SPECIAL_OFFER_ICON_PATH, "zorvik_guy.standard");
    }

    /// <summary>
    /// The first matching arm wins, so a goal with its own PicturePath comes before all others.
    /// That path must lack its extension, as the callers append ".png".
    /// </summary>
    private string CommonGoalPath(IGoalData? data) => data switch
    {
        IBrannockGoalData own => own.PicturePath ?? GENERIC,
        AutomateGeneratorTypeGoalData or AutomateGeneratorsGoalData => $"{WORLD_UI_PATH}/{WORLD_AUTOMATE_ICON}",
        CollectCurrencyTypeGoalData collect => $"{CURRENCIES_SPRITE_PATH}/{ArtOf(collect.currencyId)}",
        SpendCurrencyTypeGoalData spend => $"{CURRENCIES_SPRITE_PATH}/{ArtOf(spend.currencyId)}",
        UpgradeCurrenciesWithTagsGoalData tags => IconByTag(tags.tagConsumerData.targetTagIds, s_upgradeIcons),
        HitGeneratorUnitTargetsGoalData or GetTotalGeneratorUnitsGoalData or GetGeneratorUnitsForGeneratorsGoalData
            or GetGeneratorUnitsForAllGeneratorsGoalData => UNIT_TARGET,
        _ => GENERIC,
    };

    /// <summary>
    /// The order of the tags counts before the order of the rules: the first tag that matches any
    /// rule decides. Array.Find gives a tuple with a null Icon when no rule fits, hence the null
    /// check. With the collect rules, "x" and "card_rare" lead to CARD_RARE; no tags at all give
    /// GENERIC.
    /// </summary>
    private static string IconByTag(string[] tagIds, (string Tag, string Icon)[] rules) =>
        tagIds.Select(id => Array.Find(rules, r => id.Contains(r.Tag, StringComparison.Ordinal)).Icon)
            .FirstOrDefault(static icon => icon is not null) is { } found
            ? $"{GENERAL_ICONS_PATH}/{found}"
            : GENERIC;

    private static SharedAsset<Sprite>? MissingGoal(IGoal? goal) =>
        Error<Sprite>($"[AssetService.GetGoalIcon]: The asset for the goal '{goal?.goalData.id}' was not found");

    private SharedAsset<Sprite>? CardIcon(string resource) => Sprite(CURRENCY_ICON_SPRITE_PATH, resource);

    private string? CardOf(string generatorId) => m_staticDataManager.GetData<IGeneratorData>(generatorId)?.GetUpgradeableCurrencyId();

    /// <summary>
    /// A null id is answered here, so the data manager is not asked for it.
    /// </summary>
    private ICurrencyData? CurrencyOf(string? currencyId) =>
        currencyId is null ? null : m_staticDataManager.GetData<ICurrencyData>(currencyId);

    /// <summary>
    /// An id without a definition serves as the name of the art itself, and null becomes an empty
    /// name, so callers always get a string to build a path from.
    /// </summary>
    private string ArtOf(string? currencyId) =>
        CurrencyOf(currencyId) is { } currency ? GetResourceFromCurrencyData(currency) : currencyId ?? "";
}
