/*
 * Builds records for up to twelve businesses with their neighbours and cards, and puts them into
 * loaded game data. Replace changes the JSON in place: it swaps the stage's list of entity ids,
 * then lays the records from MakeData over those with the same id and keeps the rest. The records
 * find each other through ids made from the same words, such as entity_duck_ferry,
 * generator_duck_ferry and balance_duck_ferry, so a prefix has to change everywhere at once.
 */
using Brannock.App;
using Newtonsoft.Json.Linq;

namespace Brannock.Tests;

/// <summary>Businesses and cards with fixed, round numbers, so that tests of the interface don't follow the game's balance.</summary>
internal static class SmallTown
{
    private const string COINS = TivraExtensions.IDLE_CURRENCY_ID;
    private const string COSTUME = "costume_card_splash_diver";
    /// <summary>
    /// Counts the neighbours, in order of first appearance, that are available by default. Places 0
    /// to 6 are, from splash to ribb; henrietta at 7 and gale at 8 wait for stage_004.
    /// </summary>
    private const int LOCKED_NEIGHBOURS = 7;

    /// <summary>
    /// The place in this list sets a business's price, payout and duration, and picks its row in
    /// s_neighbours, so both lists must be reordered together. A stage with more than twelve
    /// businesses makes the slices throw.
    /// </summary>
    private static readonly string[] s_businesses =
    [
        "puddle_course", "duck_ferry", "kettle_cart", "sock_dryer", "rainbow_kiosk", "umbrella_clinic",
        "snail_derby", "cloud_laundry", "balloon_post", "thunder_theatre", "moon_bakery", "lighthouse_disco",
    ];

    /// <summary>Who works there, in the same order.</summary>
    private static readonly string[][] s_neighbours =
    [
        ["splash"], ["waddlesworth"], ["bramble", "lunetta"], ["sockwell"], ["prisma"], ["ribb"],
        ["henrietta"], ["prisma"], ["gale"], ["henrietta"], ["lunetta"], ["sockwell"],
    ];

    private static readonly double[] s_costumeBonus = [1.05, 1.08, 1.12, 1.2, 1.25, 1.3, 1.35, 1.4];
    private static readonly int[] s_copies = [2, 4, 8, 15, 25, 40, 60];
    private static readonly string[] s_rarities = [TivraExtensions.TAG_RARITY_COMMON, TivraExtensions.TAG_RARITY_RARE, TivraExtensions.TAG_RARITY_EPIC];
    /// <summary>
    /// Ids are written with three digits, so 10 becomes target_010. MakeData ties the reward of 5
    /// buttons to the target of 25; without that number no target would pay it.
    /// </summary>
    private static readonly int[] s_targets = [10, 25, 50, 100, 150, 200, 300, 400];

    /// <summary>Puts them in the place of those that the gallery's stage has.</summary>
    public static void Replace(JObject data)
    {
        // Single throws if the gallery's stage is missing or there twice, rather than leaving the
        // data unchanged.
        var stage = data["IStageData"]!.Single(static s => (string?)s["_id"] == GamePage.DEFAULT_STAGE);
        // The stage keeps its number of businesses; only which ones they are changes.
        var businesses = stage["_generatorEntityIds"]!.Count();
        stage["_generatorEntityIds"] = new JArray(s_businesses[..businesses].Select(static w => $"entity_{w}"));
        // DistinctBy keeps the first record of each id, so the new ones must come first to win
        // over the old. Each kind made here must already exist in the data, or Concat throws on
        // null.
        foreach (var (kind, records) in MakeData(businesses))
            data[kind] = new JArray(records!.Concat(data[kind]!).DistinctBy(static r => (string?)r["_id"]));
    }

    private static JObject MakeData(int businesses)
    {
        // Distinct gives a neighbour with two jobs a single card, at the place of the first job.
        // That place also picks the rarity, in turns of three. The card's bonus goes to the first
        // business found: lunetta's to kettle_cart, not to moon_bakery.
        string[] words = s_businesses[..businesses], neighbours = [.. s_neighbours[..businesses].SelectMany(static n => n).Distinct()];
        // Prices grow by 14 and payouts by 7.5 with each place. For kettle_cart at place 2 that is
        // 10 * 196 = 1960 to buy, 112.5 as payout, 8 seconds a round, 1568 for the first unit
        // price and 19600 to automate.
        return new JObject
        {
            ["IUpgradeableCurrencyData"] = new JArray(words.Select(static w => Define("CorvaneUpgradeableCurrencyData", new
            {
                _id = $"generator_card_{w}", _isContentSpecific = false, _rarityId = "rarity_generator", _defaultAvailable = true, _resource = $"generator_card_{w}",
                _tagIds = new[] { TivraExtensions.TAG_GENERATOR_CARD },
                _upgradeLevelDatas = Levels($"generator_card_{w}", buttons: 10),
                _upgradeableCurrencyModifierDatas = new[] { Modifier(w, 1, 1.5, 2, 3) },
            })), neighbours.Select((n, place) => Define("CorvaneUpgradeableCurrencyData", new
            {
                _id = CardOf(n), _resource = $"{CardOf(n)}.standard", _rarityId = s_rarities[place % s_rarities.Length], _tagIds = new[] { TivraExtensions.TAG_CHARACTER_CARD },
                // The last ones move in later
                _isContentSpecific = false, _contentId = ContentIdentity.MAIN_GAME_CONTENT_ID, _defaultAvailable = place < LOCKED_NEIGHBOURS, _availableAt = place < LOCKED_NEIGHBOURS ? "stage_002" : "stage_004",
                _upgradeLevelDatas = Levels(CardOf(n), buttons: 20),
                _upgradeableCurrencyModifierDatas = new[] { Modifier(words[Array.FindIndex(s_neighbours, them => them.Contains(n))], 1, 1.5, 2, 3) },
            })).Append(Define("CorvaneUpgradeableCurrencyData", new
            {
                _id = COSTUME, _resource = "character_card_splash.diver", _rarityId = s_rarities[0], _tagIds = new[] { TivraExtensions.TAG_CHARACTER_COSTUME_CARD },
                _isContentSpecific = false, _contentId = ContentIdentity.MAIN_GAME_CONTENT_ID, _defaultAvailable = true, _availableAt = "stage_002", _upgradeLevelDatas = Levels(COSTUME, buttons: 20),
                _upgradeableCurrencyModifierDatas = new[] { new { _affectAll = true, _modifierCategoryId = "generator_payout", _amounts = s_costumeBonus } },
            }))),
            ["ICharacterData"] = new JArray(neighbours.Select(n => Define("CorvaneCharacterData", new { _id = n, _contentId = ContentIdentity.MAIN_GAME_CONTENT_ID, _associatedCurrencyIds = n == "splash" ? new[] { CardOf(n), COSTUME } : [CardOf(n)] }))),
            ["IGeneratorData"] = new JArray(words.Select(static (w, place) => Define("CorvaneGeneratorData", new
            {
                _id = $"generator_{w}", _resource = $"generator_{w}", _associatedCurrencyIds = new[] { $"generator_card_{w}" },
                _associatedCharacterIds = s_neighbours[place],
            }))),
            ["IGeneratorEntityData"] = new JArray(words.Select(static w => Define("GeneratorEntityData", new
            {
                _id = $"entity_{w}", _generatorDataId = $"generator_{w}", _generatorBalanceId = $"balance_{w}", _generatorUnitTargetSequenceId = "unit_targets",
            }))),
            ["IGeneratorBalanceData"] = new JArray(words.Select(static (w, place) => Define("GeneratorBalanceData", new
            {
                _id = $"balance_{w}", _costToBuy = 10 * Math.Pow(14, place), _buyCurrencyId = COINS, _basePayout = 2 * Math.Pow(7.5, place), _payoutCurrencyId = COINS,
                _baseDurationInSeconds = 2 + 3 * place, _baseGeneratorUnitCost = 8 * Math.Pow(14, place), _generatorUnitCurrencyId = COINS, _rampingCoefficient = 1.15,
                _costToAutomate = 100 * Math.Pow(14, place), _automateCurrencyId = COINS, _modifierDatas = new[] { Modifier(w, 2, 4, 8, 16, 32, 64, 128, 256) },
                // Every second one asks for a better card, the third one for nothing
                _upgradeableCurrencyAutomationRequirements = place == 2 ? [] : new[] { new { _upgradeableCurrencyId = $"generator_card_{w}", _upgradeableCurrencyLevel = place % 2 } },
            }))),
            ["IGeneratorUnitTargetSequenceData"] = new JArray(Define("GeneratorUnitTargetSequenceData", new
            {
                _id = "unit_targets", _generatorUnitTargetIds = s_targets.Select(static units => $"target_{units:000}"),
            })),
            ["IGeneratorUnitTargetData"] = new JArray(s_targets.Select(static units => Define("GeneratorUnitTargetData", new
            {
                _id = $"target_{units:000}", _generatorUnitAmount = units, _rewardId = units == 25 ? "buttons" : "",
            }))),
            ["IRewardData"] = new JArray(Define("CurrencyRewardData", new { _id = "buttons", _currencyId = TivraExtensions.SOFT_CURRENCY_ID, _min = 5, _max = 5 })),
        };
    }

    private static string CardOf(string neighbour) => $"character_card_{neighbour}";

    /// <summary>
    /// Each step asks for copies of the card and for buttons in proportion: with buttons at 10, the
    /// first step takes 2 copies and 20 buttons, the last 60 and 600. With the default of 0 the
    /// button requirement is filtered out rather than written as zero.
    /// </summary>
    private static IEnumerable<object> Levels(string card, int buttons = 0) => s_copies.Select(copies => new
    {
        _upgradeRequirements = new[] { (Id: card, Amount: copies), (Id: TivraExtensions.SOFT_CURRENCY_ID, Amount: copies * buttons) }
            .Where(static r => r.Amount > 0).Select(static r => new { _requirementId = r.Id, _requiredAmount = r.Amount }),
    });

    private static JObject Define(string type, object fields)
    {
        var definition = JObject.FromObject(fields);
        // Json.NET by default looks for $type only ahead of the other properties, so adding it at
        // the end would lose the type.
        definition.AddFirst(new JProperty("$type", type));
        return definition;
    }

    /// <summary>
    /// The bonus reaches one business only, by its generator id. The costume writes its own record
    /// instead, because it applies to all of them.
    /// </summary>
    private static object Modifier(string word, params double[] amounts) =>
        new { _affectAll = false, _modifiableId = $"generator_{word}", _modifierCategoryId = "generator_payout", _amounts = amounts };
}
