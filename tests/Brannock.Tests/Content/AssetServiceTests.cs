/*
 * Checks which files AssetService asks for and in which order, what it logs when they are missing,
 * and that it then gives null instead of throwing. The tests work through AskedPaths, a fake asset
 * manager that writes down each path and has either everything or nothing, as HasEverything says.
 * Two tests run the plain getters from one table, s_getters: one without any art and one with all
 * of it. The tests about goals and cards first call Load, which reads a small JSON text into a
 * registry and injects it into the service, and then compare the recorded paths.
 */
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Progression;
using Brannock.Startup;
using Tivra;

namespace Brannock.Tests.Content;

/// <summary>
/// xUnit makes a new instance for each test case, so the recorded paths, the service and the log
/// start afresh and no case sees the requests of another.
/// </summary>
public sealed class AssetServiceTests
{
    /// <summary>
    /// Has nothing until a test sets HasEverything. Tests that look at fallbacks leave it false,
    /// because art that is found ends the search at the first path.
    /// </summary>
    private readonly AskedPaths _paths = new();
    private readonly AssetService _service;
    /// <summary>
    /// Holds lines of the form "level: text", so a row in s_getters that begins with "Error: " or
    /// "Warning: " checks the level along with the message.
    /// </summary>
    private readonly List<string> _log = [];

    public AssetServiceTests()
    {
        // The sink belongs to the Log type and not to the service, so each new instance has to
        // point it at its own list before a getter runs. Otherwise the messages would land in the
        // list of an earlier case.
        Log.Sink = (level, text) => _log.Add($"{level}: {text}");
        // No registry is injected yet. The getters in s_getters are called without one, while a
        // test about goals or cards has to call Load first.
        _service = new AssetService(_paths);
    }

    /// <summary>What is asked for, in order, when nothing is there, and what the log then says.</summary>
    private static readonly Dictionary<string, (Func<AssetService, object?> Get, string Paths, string Log)> s_getters = new()
    {
        ["GachaIcon"] = (s => s.GetGachaIcon("x"), "Sprites/Gachas/x.png", "Error: [AssetService.GetGachaIcon]: The asset for the gacha 'x' was not found"),
        ["GachaBgIcon"] = (s => s.GetGachaBgIcon("x"), "Sprites/Gachas/x_bg.png", "Warning: [AssetService.GetGachaIcon]: The asset for the gacha 'x' was not found"),
        ["RewardIcon"] = (s => s.GetRewardIcon("x"), "Sprites/Currencies/x.png", "Error: [AssetService.GetRewardIcon]: The asset for the reward 'x' was not found"),
        ["ButtonSprite"] = (s => s.GetButtonSprite("x"), "Sprites/UI/Buttons/button_x.png Sprites/UI/Buttons/button_blue.png",
            "Error: [AssetService.GetButtonSprite]: The asset for the button 'x' was not found"),
        ["GenericCurrencyIcon"] = (s => s.GetGenericCurrencyIcon(), "Sprites/UI/Icons/icon_goal_card_generic.png", ""),
        ["Icon"] = (s => s.GetIcon("x"), "Sprites/UI/Icons/x.png", "Error: [AssetService.GetIcon]: The asset for the icon 'x' was not found"),
        ["GeneralSprite"] = (s => s.GetGeneralSprite("x"), "Sprites/General/x.png", ""),
        ["TutorialSprite"] = (s => s.GetTutorialSprite("x"), "Sprites/Tutorial/x.png", ""),
        ["CurrencySprite"] = (s => s.GetCurrencySprite(new CurrencyData("x", null)), "Sprites/Currencies/x.png",
            "Error: [AssetService.GetCurrencySprite]: The asset for the currency 'x' was not found"),
        ["VipCollector"] = (s => s.GetVipCollectorUISprite("x"), "Sprites/Currencies/x.png",
            "Error: [AssetService.GetVipCollectorUISprite]: The asset for the collector 'x' was not found"),
        ["LoadingWheel"] = (s => s.GetLoadingWheelSprite("x"), "Sprites/UI/Loading/x.png",
            "Error: AssetService.GetLoadingWheelSprite: The asset for the loading wheel 'x' was not found"),
        ["SaveStatusIcon"] = (s => s.GetSaveStatusIcon("x"), "Sprites/UI/Icons/icon_save_x.png", ""),
        ["FrameRarity"] = (s => s.GetFrameRarity("x"), "Sprites/UI/Cards/card_frame_x.png", ""),
        ["Dropdown"] = (s => s.GetDropdownSprite("x"), "Sprites/UI/Dropdown/x.png", ""),
        ["DefaultCardFrame"] = (s => s.GetDefaultCardFrame(), "Sprites/UI/Cards/store_frame_card_pack.png", ""),
        ["CostumeIcon"] = (s => s.GetCostumeIcon("x"), "Sprites/UI/Cards/costume_icon_x.png", ""),
        ["FacebookFrame"] = (s => s.GetFacebookFrameTheme(), "Sprites/UI/Cards/store_frame_idle_currency.png", ""),
        ["UnlockedAvatar"] = (s => s.GetUnlockedAvatar("x"), "Sprites/Avatars/x.png", ""),
        ["LockedAvatar"] = (s => s.GetLockedAvatar("x"), "Sprites/AvatarsLocked/x.png Sprites/AvatarsLocked/character_silhouette.png", ""),
        ["LoadingBackground"] = (s => s.GetInGameLoadingBackground(""), "Sprites/UI/InGameLoading/ascension_background.png", ""),
        ["LoadingSprite"] = (s => s.GetInGameLoadingSprite("x.jpg"), "Sprites/UI/InGameLoading/x.jpg", ""),
        ["BonusVideoAd"] = (s => s.GetBonusVideoAdIcon(), "Sprites/UI/BonusVideoAd/bonus_video_ad_icon.png", ""),
        ["ActorSprite"] = (s => s.GetPlotPointActorSprite("a", "b", "c"), "PlotPoints/Actors/a/b/a.b.c.png",
            "Warning: Plot point actor sprite with key equals to 'a.b.c' not found!"),
        ["ActorDefaultSprite"] = (s => s.GetPlotPointActorDefaultSprite("a"), "PlotPoints/Actors/a/a.png",
            "Warning: Sprite from plot point actor with key equals to 'a' not found!"),
        ["Memento"] = (s => s.GetMementoSprite("x"), "Sprites/Mementos/x.png", ""),
        ["Title"] = (s => s.GetTitleBackground("x"), "Sprites/UI/Titles/title_x.png Sprites/UI/Titles/title_default.png", ""),
        ["HUD"] = (s => s.GetHUDSprite("x"), "Sprites/UI/NewHUD/bottom_hud_x.png", ""),
        ["BottomHUD"] = (s => s.GetBottomHUDSprite("x"), "Sprites/UI/NewHUD/BottomHUD/bottom_hud_x.png", ""),
        ["ItemContainer"] = (s => s.GetItemContainerBackground("x"), "Sprites/UI/Backgrounds/background_x.png Sprites/UI/Backgrounds/background_default.png", ""),
        ["Base"] = (s => s.GetBaseBackground("x"), "Sprites/UI/Bases/base_x.png", ""),
        ["StoreItem"] = (s => s.GetStoreItemSprite("x"), "Sprites/UI/Store/x.png", ""),
        ["UiIcon"] = (s => s.GetUiIcon("x"), "Sprites/UI/Icons/icon_x.png", ""),
        ["ScreenBackground"] = (s => s.GetScreenBackground("Store", "bg"), "Sprites/UI/ScreenStore/bg.png", ""),
        ["GeneratorPanel"] = (s => s.GetUIGeneratorPanelPrefab(), "Prefabs/GeneratorCanvas/generator_canvas_default.prefab", ""),
        ["Generator"] = (s => s.GetGeneratorPrefab("x"), "Generators/x/Prefabs/x.prefab Generators/generator_placeholder/Prefabs/generator_placeholder.prefab", ""),
        ["GeneratorLevel"] = (s => s.GetGeneratorRendererPrefabByLevel("x", 1),
            "Generators/x/Prefabs/x_1.prefab Generators/x/Prefabs/x_0.prefab Generators/generator_placeholder/Prefabs/generator_placeholder.prefab", ""),
        ["GeneratorNoLevel"] = (s => s.GetGeneratorRendererPrefabByLevel("x", -1),
            "Generators/x/Prefabs/x_-1.prefab Generators/generator_placeholder/Prefabs/generator_placeholder.prefab", ""),
        ["AvatarPrefab"] = (s => s.GetUnlockedAvatarPrefab("x"), "Prefabs/WorldMap/Bottom/RewardsPrefabs/x.prefab", ""),
        ["SkeletonParticle"] = (s => s.GetSkeletonParticle("x"), "Particles/Prefabs/Skeleton/x.prefab", "Warning: Particle 'x' not found!"),
        ["SkeletonActor"] = (s => s.GetPlotPointSkeletonActor("x"), "PlotPoints/Actors/x/x.prefab",
            "Warning: Skeleton object from plot point actor with key equals to 'x' not found!"),
        ["BaseActor"] = (s => s.GetBasePlotPointActor(), "PlotPoints/Actors/plot_point_actor_base.prefab", ""),
        ["StaticActor"] = (s => s.GetPlotPointStaticActor("a", "b", "c"), "PlotPoints/Actors/a/b/a.b.c.prefab",
            "Warning: Static image from plot point actor with key equals to 'a.b.c' not found!"),
        ["Background"] = (s => s.GetPlotPointBackground("x"), "PlotPoints/Backgrounds/x/x.prefab", "Warning: Plot point background with key equals to 'x' not found!"),
        ["GachaView"] = (s => s.GetGachaView(), "Prefabs/Gacha/GachaView.prefab", ""),
        ["CardView"] = (s => s.GetCardView(), "Prefabs/Cards/CardView.prefab", ""),
        ["SmallCardView"] = (s => s.GetSmallCardView(), "Prefabs/Cards/SmallCardView.prefab", ""),
        ["MediumCardView"] = (s => s.GetCardView(CardViewType.Medium), "Prefabs/Cards/MediumCardView.prefab", ""),
        ["CostumeView"] = (s => s.GetCostumeView(), "Prefabs/Costumes/CostumeView.prefab", ""),
        ["RewardRanking"] = (s => s.GetCoolKidsRewardRanking(), "Prefabs/Screens/CoolKidsScreen/CoolKidsRewardRanking.prefab", ""),
        ["InfoContainer"] = (s => s.GetInfoContainer(), "Prefabs/Screens/UpgradeCharacterScreen/CharacterInfoContainerItem.prefab", ""),
        ["WorldMap"] = (s => s.GetWorldMap("x"), "Prefabs/WorldMap/ContentMaps/x.prefab Prefabs/WorldMap/ContentMaps/world_map_main_game.prefab", ""),
        ["BottomWorld"] = (s => s.GetBottomWorld("x"), "Prefabs/WorldMap/Bottom/x.prefab Prefabs/WorldMap/Bottom/default_bottom.prefab", ""),
        ["MapAnimation"] = (s => s.GetMapAnimationPrefab("x"), "Prefabs/WorldMap/MapAnimations/x.prefab", ""),
        ["VideoAds"] = (s => s.GetVideoAdsCharacters("x"), "Prefabs/WorldMap/WorldBottomPointers/x.prefab",
            "Warning: Video ADs prefab not found in: 'Assets/Assets/Dynamic/Prefabs/WorldMap/WorldBottomPointers/x.prefab'"),
        ["Particle"] = (s => s.GetParticle("x"), "particles/prefabs/x.prefab", ""),
        ["OfferButton"] = (s => s.GetSpecialOfferButton(), "Prefabs/Screens/SpecialOfferScreen/special_offer_default_button.prefab",
            "Warning: Special offer button in path: 'Assets/Assets/Dynamic/Prefabs/Screens/SpecialOfferScreen/special_offer_default_button.prefab', not found!"),
        ["Offer"] = (s => s.GetSpecialOffer("x"),
            "Prefabs/Screens/SpecialOfferScreen/special_offer_x.prefab Prefabs/Screens/SpecialOfferScreen/special_offer_default.prefab", ""),
        ["Carousel"] = (s => s.GetCarouselItem(), "Prefabs/Screens/StoreScreen/SpecialOffers/BanerView.prefab", ""),
        ["Explosion"] = (s => s.GetExplosionItem(), "Prefabs/ExplosionItem.prefab", "Error: Explosion item object is null"),
        ["Selected"] = (s => new NodePictures(s, null!, null!).GetSelectedNodeBackground(NodeStatus.COMPLETED), "Sprites/UI/TechTree/techtree_header_complete.png", ""),
    };

    /// <summary>
    /// Only the keys go to xUnit, as delegates can't be serialised and a key also makes a readable
    /// case name. The test looks up the rest in s_getters, so a new row there is a new case in both
    /// table tests.
    /// </summary>
    public static TheoryData<string> Getters => [.. s_getters.Keys];

    /// <summary>
    /// HasEverything stays false, so a getter has to go through all its candidates before it gives
    /// up. An exception from the getter fails the case by itself.
    /// </summary>
    [Theory, MemberData(nameof(Getters))]
    public void Art_that_is_missing_is_replaced_or_logged_and_never_throws(string getter)
    {
        var (get, paths, log) = s_getters[getter];
        // This call comes before the two checks below because it is what fills both the list of
        // paths and the log.
        Assert.Null(get(_service));
        // A space parts the candidates in the table, so no path there may contain one. For
        // "ButtonSprite" the split gives button_x.png and then button_blue.png, each gets
        // DYNAMIC_PATH in front, and their order counts as well as their names.
        Assert.Equal(paths.Split(' ').Select(p => $"{AssetService.DYNAMIC_PATH}/{p}"), _paths.Asked);
        // Without messages the join gives an empty text, which is what the silent rows expect. Two
        // messages would be joined by a line break and match no row, so a getter may log once at
        // most, however many candidates it tried.
        Assert.Equal(log, string.Join('\n', _log));
    }

    /// <summary>
    /// Runs the whole table in one test on one service, to see that the first candidate is enough
    /// when it exists. The rows with fallbacks are the ones that gain from this: "GeneratorLevel"
    /// has three candidates and must stop at x_1.prefab.
    /// </summary>
    [Fact]
    public void Art_that_is_there_is_asked_for_once()
    {
        _paths.HasEverything = true;
        foreach (var (getter, (get, _, _)) in s_getters)
        {
            // The loop shares one list, so it is emptied before each getter. Otherwise
            // Assert.Single would also count the paths of the getters before.
            _paths.Asked.Clear();
            // The key is passed as the message, since a failure inside the loop would not say
            // which getter it was.
            Assert.True(get(_service) is not null, getter);
            // Fails for no request as well as for two. "RewardIcon", "CurrencySprite" and
            // "VipCollector" all want Sprites/Currencies/x.png and each must still ask the
            // manager, so an answer kept by the service from an earlier getter would show up here.
            Assert.Single(_paths.Asked);
        }
        Assert.Empty(_log);
    }

    /// <summary>
    /// A template and not yet the data of a case: KIND, CURRENCY and TAGS are replaced as plain
    /// text before loading, so these capitals must not turn up anywhere else in it. The goal
    /// carries the currency under two field names and a generator too, so that one definition
    /// serves goal types that read different fields.
    /// </summary>
    private const string Definitions = """
        {
          "ICurrencyData": [
            { "$type": "CorvaneCurrencyData", "_id": "coins", "_resource": "coin_art" }
          ],
          "IUpgradeableCurrencyData": [
            { "$type": "CorvaneUpgradeableCurrencyData", "_id": "kettle_card", "_resource": "generator_card_kettle", "_tagIds": ["tag_generator_card"] },
            { "$type": "CorvaneUpgradeableCurrencyData", "_id": "splash_card", "_resource": "character_card_splash.diver", "_tagIds": ["tag_character_card"] }
          ],
          "IGeneratorData": [{ "$type": "CorvaneGeneratorData", "_id": "kettle", "_associatedCurrencyIds": ["kettle_card"] }],
          "IGoalData": [{ "$type": "KIND", "_id": "goal", "_amount": 1, "_currencyId": "CURRENCY", "_upgradeableCurrencyId": "CURRENCY", "_generatorId": "kettle",
            "_tagConsumerData": { "_targetTagIds": [TAGS] } }]
        }
        """;

    /// <summary>
    /// Each row gives the goal type, the icon, the progress icon, the currency and the tags. With
    /// "coins" as its currency, CollectFromGeneratorTypeGoalData still shows generator_card_kettle:
    /// the way leads from the generator "kettle" to its associated "kettle_card" and to the
    /// _resource of that card. Among tags, "other" has no icon and is passed over for
    /// "tag_generator_card", and alone it leaves the generic icon.
    /// </summary>
    [Theory]
    [InlineData("AutomateGeneratorTypeGoalData", "UI/WorldUI/world_automate_icon", "UI/WorldUI/world_automate_icon")]
    [InlineData("GetUpgradesForCurrencyTypeGoalData", "CurrencyIcons/generator_card_kettle", "UI/Icons/icon_goal_card_generic", "kettle_card")]
    [InlineData("SpendCurrencyTypeGoalData", "Currencies/coin_art", "Currencies/coin_art")]
    [InlineData("DynamicCollectCurrencyTypeGoalData", "Currencies/coin_art", "Currencies/coin_art")]
    [InlineData("CollectCurrencyTypeGoalData", "Currencies/coin_art", "Currencies/coin_art")]
    [InlineData("CollectFromGeneratorTypeGoalData", "CurrencyIcons/generator_card_kettle", "UI/WorldUI/world_unit_targer_icon")]
    [InlineData("GetGeneratorUnitsForGeneratorTypeGoalData", "CurrencyIcons/generator_card_kettle", "UI/WorldUI/world_unit_targer_icon")]
    [InlineData("BuyGeneratorTypeGoalData", "CurrencyIcons/generator_card_kettle", "UI/WorldUI/world_unit_targer_icon")]
    [InlineData("CollectUpgradeableCurrencyTypeGoalData", "CurrencyIcons/character_card_splash.diver", "UI/Icons/icon_goal_card_generic", "splash_card")]
    [InlineData("CollectTimedTrunkGoalData", "Currencies/gacha_timed", "Currencies/gacha_timed")]
    [InlineData("CollectCurrenciesWithTagsGoalData", "UI/Icons/icon_goal_card_rare", "UI/Icons/icon_goal_card_generic", "coins", "rarity_rare", "rarity_common")]
    [InlineData("CollectCurrenciesWithTagsGoalData", "UI/Icons/icon_goal_card_generator", "UI/Icons/icon_goal_card_generic", "coins", "other", "tag_generator_card")]
    [InlineData("UpgradeAnyCurrencyGoalData", "UI/Icons/icon_goal_card_generic", "UI/Icons/icon_goal_card_generic")]
    [InlineData("UpgradeCurrenciesWithTagsGoalData", "UI/Icons/icon_goal_upgrade_character", "UI/Icons/icon_goal_upgrade_character", "coins", "tag_character_card")]
    [InlineData("UpgradeCurrenciesWithTagsGoalData", "UI/Icons/icon_goal_card_generic", "UI/Icons/icon_goal_card_generic", "coins", "other")]
    [InlineData("HitGeneratorUnitTargetsGoalData", "UI/WorldUI/world_unit_targer_icon", "UI/WorldUI/world_unit_targer_icon")]
    [InlineData("GetTotalGeneratorUnitsGoalData", "UI/WorldUI/world_unit_targer_icon", "UI/WorldUI/world_unit_targer_icon")]
    [InlineData("GetGeneratorUnitsForGeneratorsGoalData", "UI/WorldUI/world_unit_targer_icon", "UI/WorldUI/world_unit_targer_icon")]
    [InlineData("GetGeneratorUnitsForAllGeneratorsGoalData", "UI/WorldUI/world_unit_targer_icon", "UI/WorldUI/world_unit_targer_icon")]
    [InlineData("GoAwayGoalData", "UI/Icons/icon_clock_blue", "UI/Icons/icon_clock_blue")]
    [InlineData("MakeAnyTradeGoalData", "UI/Icons/icon_goal_card_generic", "UI/Icons/icon_goal_card_generic")]
    public void A_goal_shows_what_it_is_about(string kind, string icon, string progressIcon, string currency = "coins", params string[] tags)
    {
        // Each tag gets its quotes here, so "rarity_rare" and "rarity_common" become two JSON
        // strings with a comma between them. Without tags the join is empty and the template keeps
        // a valid empty array.
        var goal = new Goal(Load(Definitions.Replace("KIND", kind).Replace("CURRENCY", currency)
            .Replace("TAGS", string.Join(',', tags.Select(t => $"\"{t}\"")))).GetData<IGoalData>("goal")!);
        // With all art present only the preferred path is asked for, so the list holds exactly one
        // entry for each of the two calls below.
        _paths.HasEverything = true;
        // The sprite itself is of no interest, because the fake has already noted its path. The
        // order of the two calls matters, as the check expects the icon before the progress icon.
        _service.GetGoalIcon(goal);
        _service.GetGoalProgressionIcon(goal);
        Assert.Equal([$"{AssetService.DYNAMIC_PATH}/Sprites/{icon}.png", $"{AssetService.DYNAMIC_PATH}/Sprites/{progressIcon}.png"], _paths.Asked);
    }

    /// <summary>
    /// A character card falls back to the standard costume of the same character, so splash.diver
    /// becomes splash.standard. A generator card falls back to one picture that all generators
    /// share.
    /// </summary>
    [Theory]
    [InlineData("splash_card", "CurrencyIcons/character_card_splash.diver", "CurrencyIcons/character_card_splash.standard")]
    [InlineData("kettle_card", "CurrencyIcons/generator_card_kettle", "CurrencyIcons/generator_fallback")]
    public void A_card_without_its_own_icon_gets_a_common_one(string card, params string[] icons)
    {
        // The goal is not read here, but it is part of the template and needs a real type and
        // valid JSON to load. CURRENCY stays in it as an ordinary string.
        var registry = Load(Definitions.Replace("KIND", "GoAwayGoalData").Replace("TAGS", ""));
        // No art exists in this test, so the result is null and the list shows both the card's own
        // icon and the common one.
        Assert.Null(_service.GetCurrencyIcon(registry.GetData<ICurrencyData>(card)!));
        Assert.Equal(icons.Select(i => $"{AssetService.DYNAMIC_PATH}/Sprites/{i}.png"), _paths.Asked);
        // Unlike GetCurrencySprite in the table above, this getter has to stay silent even when
        // the common icon is missing too.
        Assert.Empty(_log);
    }

    /// <summary>
    /// Builds a registry from the JSON and hands it to the service, so that ids in goals and
    /// currencies can be resolved. The same registry is returned, and a test has to take its
    /// definitions from there.
    /// </summary>
    private IStaticDataManager Load(string json)
    {
        var pools = new EventPools();
        // The pool for this event is filled in before the registry is made and before the loader
        // adds the first definition.
        pools.AddEventToPool(() => new StaticDataAddedEvent());
        var registry = new StaticDataManager(new EventManager(pools));
        new JsonLoader().Load(registry, json);
        // Autofac is called by its full names, as static methods, so it needs no using directive
        // at the top.
        var services = new Autofac.ContainerBuilder();
        Autofac.RegistrationExtensions.RegisterInstance<IStaticDataManager>(services, registry);
        // Injection happens after loading, so the service sees a complete registry from its first
        // lookup on.
        Injector.Inject(_service, services.Build());
        return registry;
    }

    /// <summary>
    /// Stands in for the real asset manager and never touches the disk. It answers alike for every
    /// path, which makes the order of requests the only thing a test has to reason about.
    /// </summary>
    private sealed class AskedPaths : IAssetManager
    {
        public List<string> Asked { get; } = [];
        public bool HasEverything { get; set; }
        public bool HasAsset(string path) => HasEverything;
        public SharedAsset<T>[] GetAllAssets<T>() where T : class => [];
        public void Reset() { }

        public SharedAsset<T>? GetAsset<T>(string path) where T : class
        {
            // The path is noted before the answer is decided, so misses are recorded as well. The
            // fallback checks depend on that.
            Asked.Add(path);
            // Prefabs are asked for as ObjectTemplate and pictures as Sprite. A getter that wants
            // another type would get a Sprite here and fail in the cast to T below, so a new kind
            // of asset needs its own case.
            object asset = typeof(T) == typeof(ObjectTemplate) ? new ObjectTemplate(path) : new Sprite { Name = path, ReadFile = () => [] };
            return HasEverything ? new SharedAsset<T>(new ControlBlock<T>((T)asset)) : null;
        }
    }

    /// <summary>
    /// Carries just the definition, with both ids taken from it. Progress is fixed at zero and the
    /// methods do nothing, since the icons depend on the goal's data alone.
    /// </summary>
    private sealed class Goal(IGoalData data) : IGoal
    {
        public IGoalData goalData => data;
        public string staticDataId => data.id;
        public string instanceId => data.id;
        /// <summary>
        /// Throws so that a test fails at once if choosing an icon begins to read saved progress.
        /// </summary>
        public IGoalSavedData goalSavedData => throw new NotSupportedException();
        public double currentProgression => 0;
        public double targetProgression => 0;
        public float normalizedProgress => 0;
        public bool canClaim => false;
        public void Activate() { }
        public void Deactivate() { }
        public void Cleanup(IEntityCache entityCache) { }
    }
}
