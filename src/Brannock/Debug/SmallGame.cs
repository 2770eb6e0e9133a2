/*
 * Runs a complete town on definitions that are generated as JSON, with just the content's
 * resources read from disk. The constructor starts it through the nested Start, whose LoadData
 * feeds MakeData's document to the registry and whose LoadStage moves the town to stage_002.
 * Memory holds the saved records and FrameClock the time, which advances by what Frame is given,
 * either from a test or from the loop through Tick. Open starts another content on the same Start
 * and buys businesses in it.
 */
using Brannock.App;
using Brannock.Content;
using Newtonsoft.Json.Linq;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Debug;

/// <summary>
/// A town that really works, in memory and on the clock of the frames, with as many businesses as wanted: for the gallery
/// and for tests. It stands in its second chapter, where businesses can be automated.
/// </summary>
public sealed class SmallGame : Context, ITickable
{
    private const string COINS = TivraExtensions.IDLE_CURRENCY_ID;
    private const string COSTUME = "costume_card_splash_diver";
    /// <summary>
    /// Despite its name, this is how many neighbours are there from the start: places 0 to 6 are
    /// available at stage_002, later ones at stage_004. With all twelve businesses there are nine
    /// neighbours, so henrietta and gale have to wait.
    /// </summary>
    private const int LOCKED_NEIGHBOURS = 7;

    /// <summary>
    /// Ids of entities, generators, balances and cards are built from these words. A town takes
    /// them from the front, and the slices in MakeData throw for more than twelve.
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

    private static readonly string[] s_stages = ["stage_001", "stage_002"];
    private static readonly double[] s_double = [2], s_costumeBonus = [1.05, 1.08, 1.12, 1.2, 1.25, 1.3, 1.35, 1.4];
    private static readonly int[] s_copies = [2, 4, 8, 15, 25, 40, 60];
    private static readonly string[] s_rarities = [TivraExtensions.TAG_RARITY_COMMON, TivraExtensions.TAG_RARITY_RARE, TivraExtensions.TAG_RARITY_EPIC];
    /// <summary>
    /// Eight targets, as many as the payout multipliers from 2 to 256 in each balance, so change
    /// both together.
    /// </summary>
    private static readonly int[] s_targets = [10, 25, 50, 100, 150, 200, 300, 400];

    private readonly EngineEventListener m_frames;
    private readonly Start m_start;

    public SmallGame(int businesses = 5, double coins = 20) : this(new EngineEventListener(), businesses, coins) { }

    /// <summary>
    /// Takes the listener as a parameter so that the base and m_frames share one instance;
    /// otherwise Frame would drive a listener that the town's services don't hear.
    /// </summary>
    private SmallGame(EngineEventListener frames, int businesses, double coins) : base(frames, dataFolder: "")
    {
        m_frames = frames;
        // Businesses is set before Start() because LoadData cuts the data to that number.
        m_start = new Start(this) { Businesses = businesses };
        m_start.Start();
        // The default of 20 coins pays for the first business at 10, but not for the second at
        // 140.
        Resolve<ICurrencyManager>().SetCurrencyAmount(COINS, coins);
    }

    public T Resolve<T>() => dependencyContainer.Resolve<T>();

    /// <summary>
    /// Places count from 0 in the order of s_businesses, since MakeData lists the stage's entities
    /// that way. A stage must be loaded.
    /// </summary>
    public IGeneratorEntity Generator(int place) => Resolve<IContent>().currentStage!.generatorEntities[place]!;

    /// <summary>Goes on with another town. All but the last businesses are bought, each somewhat grander than the next.</summary>
    public void Open(string contentId, int businesses, int forSale)
    {
        m_start.Businesses = businesses;
        m_start.StartGame(contentId);
        var currencies = Resolve<ICurrencyManager>();
        // With 5 businesses and 1 for sale, places 0 to 3 are bought. If forSale is at least as
        // large as businesses, nothing is.
        for (var place = 0; place < businesses - forSale; place++)
        {
            var business = Generator(place);
            currencies.AddCurrencyAmount(COINS, business.costToBuy);
            business.Buy();
            var card = currencies.GetCurrency<IUpgradeableCurrency>(business.GetUpgradeableCurrencyId()!)!;
            // The loop below brings the card to level 3 * ((businesses - place) % 3), which goes
            // round in threes: with 5 businesses, places 0 to 3 reach 6, 3, 0 and 6. It ends only
            // because Upgrade raises card.level.
            card.Add(0);
            while (card.level < 3 * ((businesses - place) % 3)) card.upgradeableSavedData.Upgrade();
            // Whoever works in two bought businesses, as prisma does at places 4 and 7, gets a
            // copy for each.
            foreach (var neighbour in business.characters) currencies.AddCurrencyAmount(neighbour.characterData.GetActiveUpgradeableCurrencyId()!, 1);
        }
    }

    /// <summary>Lets time pass.</summary>
    public void Frame(float seconds) => m_frames.Update(seconds, seconds);

    void ITickable.Tick() => Frame(Loop.Current.Time.Delta);

    /// <summary>
    /// Both services are set before the base method runs. The clock takes the base's listener,
    /// because m_frames is assigned only once the base constructor has returned.
    /// </summary>
    protected override void CreateServices()
    {
        _serializer = new Memory();
        _timerService = new FrameClock(_engineEventListener);
        base.CreateServices();
    }

    protected override void BindEvents()
    {
        base.BindEvents();
        _eventPools.AddEventToPool(static () => new World.SettingsUseMaxUpgradeChangedEvent());
        _eventPools.AddEventToPool(static () => new Cards.NewNotificationsChangedEvent());
        _eventPools.AddEventToPool(static () => new Cards.UpgradeNotificationsChangedEvent());
        _eventPools.AddEventToPool(static () => new Cards.CharacterCostumeChangedEvent());
        _eventPools.AddPlotPointEvents();
    }

    /// <summary>
    /// Each key names an interface and holds its definitions, which find each other by id: the
    /// stage lists entities, an entity names its generator, balance and unit targets, and a
    /// generator its card and neighbours. An id must therefore be spelled alike wherever it is
    /// built. Prices grow 14 times per place and payouts 7.5 times: the first three businesses cost
    /// 10, 140 and 1960 and pay 2, 15 and 112.5. Automation asks for card level 0 at even places
    /// and 1 at odd ones, except place 2.
    /// </summary>
    private static string MakeData(string contentId, int businesses)
    {
        // Distinct gives one definition to a neighbour with two workplaces, so 5 businesses yield
        // six neighbours. The position in this list picks the rarity, in turn from three, and who
        // is available early. A neighbour's card lifts the first business found for them, so
        // prisma's helps rainbow_kiosk and not cloud_laundry. That index always fits words, as
        // both come from the same slice.
        string[] words = s_businesses[..businesses], neighbours = [.. s_neighbours[..businesses].SelectMany(static n => n).Distinct()];
        return new JObject
        {
            ["IContentData"] = new JArray(Define("ContentData", new { _id = contentId, _stageIds = s_stages })),
            ["IRarityData"] = new JArray(((string[])["rarity_null", TivraExtensions.TAG_RARITY_GENERATOR, .. s_rarities]).Select(static id => Define("CorvaneRarityData", new { _id = id, _defaultExchangeValue = 1 }))),
            ["ITagData"] = new JArray(((string[])[TivraExtensions.TAG_GENERATOR_CARD, TivraExtensions.TAG_CHARACTER_CARD, TivraExtensions.TAG_CHARACTER_COSTUME_CARD]).Select(static id => Define("TagData", new { _id = id }))),
            ["IModifierCategoryData"] = new JArray(Define("GeneratorPayoutModifierCategoryData", new { _id = "generator_payout", _priority = 1, _operation = "*" })),
            ["IStageData"] = new JArray(Define("CorvaneStageData", new { _id = "stage_002", _generatorEntityIds = words.Select(static w => $"entity_{w}") })),
            ["ICurrencyData"] = new JArray(((string[])[COINS, TivraExtensions.SOFT_CURRENCY_ID, TivraExtensions.HARD_CURRENCY_ID]).Select(static id =>
                Define("CorvaneCurrencyData", new { _id = id, _rarityId = "rarity_null", _defaultAvailable = true, _resource = id }))),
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
                _isContentSpecific = false, _contentId = contentId, _defaultAvailable = place < LOCKED_NEIGHBOURS, _availableAt = place < LOCKED_NEIGHBOURS ? "stage_002" : "stage_004",
                _upgradeLevelDatas = Levels(CardOf(n), buttons: 20),
                _upgradeableCurrencyModifierDatas = new[] { Modifier(words[Array.FindIndex(s_neighbours, them => them.Contains(n))], 1, 1.5, 2, 3) },
            })).Append(Define("CorvaneUpgradeableCurrencyData", new
            {
                _id = COSTUME, _resource = "character_card_splash.diver", _rarityId = s_rarities[0], _tagIds = new[] { TivraExtensions.TAG_CHARACTER_COSTUME_CARD },
                _isContentSpecific = false, _contentId = contentId, _defaultAvailable = true, _availableAt = "stage_002", _upgradeLevelDatas = Levels(COSTUME, buttons: 20),
                _upgradeableCurrencyModifierDatas = new[] { new { _affectAll = true, _modifierCategoryId = "generator_payout", _amounts = s_costumeBonus } },
            }))),
            ["ICharacterData"] = new JArray(neighbours.Select(n => Define("CorvaneCharacterData", new { _id = n, _contentId = contentId, _associatedCurrencyIds = n == "splash" ? new[] { CardOf(n), COSTUME } : [CardOf(n)] }))),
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
            ["IBoostData"] = new JArray(((string[])["boost_sunny_spell", "boost_sunshine_club"]).Select(static id =>
                Define("TimedBoostData", new { _id = id, _duration = 60_000, _maxDuration = 240_000, _modifierDatas = new[] { new { _affectAll = true, _modifierCategoryId = "generator_payout", _amounts = s_double } } }))),
            ["IRewardData"] = new JArray(Define("CurrencyRewardData", new { _id = "buttons", _currencyId = TivraExtensions.SOFT_CURRENCY_ID, _min = 5, _max = 5 })),
        }.ToString();
    }

    private static string CardOf(string neighbour) => $"character_card_{neighbour}";

    /// <summary>
    /// Makes one upgrade per number in s_copies, asking for that many copies and for copies times
    /// buttons of the soft currency. With buttons at 10 the first upgrade takes 2 copies and 20 of
    /// the currency, the last 60 and 600. At 0 the Where drops the currency instead of asking for
    /// none of it.
    /// </summary>
    private static IEnumerable<object> Levels(string card, int buttons = 0) => s_copies.Select(copies => new
    {
        _upgradeRequirements = new[] { (Id: card, Amount: copies), (Id: TivraExtensions.SOFT_CURRENCY_ID, Amount: copies * buttons) }
            .Where(static r => r.Amount > 0).Select(static r => new { _requirementId = r.Id, _requiredAmount = r.Amount }),
    });

    /// <summary>
    /// The property names of the anonymous object become the JSON names, so they must match what
    /// the data classes expect. The type goes first, where Json.NET looks for it by default.
    /// </summary>
    private static JObject Define(string type, object fields)
    {
        var definition = JObject.FromObject(fields);
        definition.AddFirst(new JProperty("$type", type));
        return definition;
    }

    private static object Modifier(string word, params double[] amounts) =>
        new { _affectAll = false, _modifiableId = $"generator_{word}", _modifierCategoryId = "generator_payout", _amounts = amounts };

    private sealed class Start(IContext context) : Main(context, [])
    {
        public int Businesses { get; set; }
        protected override string ContentToLoad => ContentIdentity.MAIN_GAME_CONTENT_ID;

        /// <summary>
        /// The base method isn't called, so the registry gets just these two documents here. A
        /// content id given to Open therefore needs its own content_resources.json.
        /// </summary>
        protected override void LoadData()
        {
            var (registry, loader) = (dependencyContainer.Resolve<IStaticDataManager>(), new JsonLoader());
            loader.Load(registry, MakeData(_contentId, Businesses));
            loader.Load(registry, File.ReadAllText(ContentFiles.Need($"data/{_contentId}/content_resources.json")));
        }

        protected override void LoadStage()
        {
            // MakeData describes stage_002 but not stage_001, so the saved stage has to change
            // before the base loads it.
            _content!.contentSavedData.currentStageId = "stage_002";
            loaderService.LoadAllEntitiesOfType<IReward, IRewardData>();
            base.LoadStage();
        }
    }

    private sealed class FrameClock(IEngineEventListener frames) : TimerService(frames)
    {
        protected override void OnUpdate(float deltaTime, float unscaledDeltaTime)
        {
            // Time moves before the listeners are checked, so a timer that runs out within this
            // frame is noticed in it.
            _now = _now.AddSeconds(deltaTime);
            EvaluateListeners();
        }
    }

    /// <summary>
    /// Keeps the records themselves and not copies, so later changes to one show up when it is read
    /// back. MarkDirty and Serialize both store at once, which leaves SerializeDirty nothing to do
    /// and dirtyData empty.
    /// </summary>
    private sealed class Memory : ISerializer
    {
        private readonly Dictionary<string, ISavedData> m_records = [];

        public ISavedData[] dirtyData => [];

        public void MarkDirty<T>(string savedId, T record) where T : class, ISavedData => m_records[savedId] = record;

        public void SerializeDirty() { }

        public void Serialize<T>(string savedId, T record) where T : class, ISavedData => m_records[savedId] = record;

        /// <summary>
        /// Returns false and leaves the record as it was when nothing is stored under the id, or
        /// when what is stored isn't a T.
        /// </summary>
        public bool Deserialize<T>(string savedId, ref T record) where T : class, ISavedData
        {
            if (m_records.GetValueOrDefault(savedId) is not T stored) return false;
            record = stored;
            return true;
        }

        public void Delete(string savedId) => m_records.Remove(savedId);
    }
}
