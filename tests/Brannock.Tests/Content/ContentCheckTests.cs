/*
 * Puts one slip at a time into a copy of the game's content and checks that ContentCheck.Run names
 * it with file, line and reason. The copy is a class fixture: it is made once, shared by the
 * tests, and must be sound between them. Copy.Change therefore edits files and gives back an
 * object that restores them when disposed. Other tests make changes that are allowed and expect no
 * fault, and one adds a whole second live event beside the first.
 */
using System.Text.RegularExpressions;
using Brannock.Check;
using Brannock.Engine;
using Newtonsoft.Json.Linq;

namespace Brannock.Tests.Content;

/// <summary>Slips that people make, each in a copy of the game's own content.</summary>
public sealed class ContentCheckTests(ContentCheckTests.Copy copy) : IClassFixture<ContentCheckTests.Copy>
{
    /// <summary>
    /// The files that many rows share, relative to the content folder and with forward slashes. The
    /// same text opens the file and is expected at the start of the fault, so it also fixes how the
    /// checker has to spell a path. They are constants because attribute arguments must be.
    /// </summary>
    private const string CHAPTER = "data/main_game/chapters/003_harbour_steps.json", CURRENCIES = "data/main_game/currencies.json", EVENTS = "data/main_game/events.json",
        MARKET = "data/main_game/market.json", OFFERS = "data/main_game/offers.json", REMOTE = "settings/RemoteSettings.json", SCENE = "stories/upgrade_4_generator_card_sock_dryer.json", TEXTS = "texts/English.json";

    /// <summary>
    /// Called without a folder, the check reads the game's own content and not the copy. A failure
    /// here points to the authored files, so look at this test first when many others fail as well.
    /// </summary>
    [Fact]
    public void All_that_is_authored_is_sound() => Assert.Empty(ContentCheck.Run());

    /// <param name="at">What stands in the line that is named, if it isn't the slip.</param>
    [Theory]
    [InlineData(CHAPTER, "\"_costToBuy\"", "\"_costToby\"", "has no field \"_costToby\"")]
    [InlineData(CHAPTER, "\"_costToBuy\": ", "\"_costToBuy\": -", "as its _costToBuy")]
    [InlineData(CHAPTER, "\"_amount\": 25", "\"_amount\": 0", "as its _amount")]
    [InlineData(CHAPTER, "\"_numberOfGoalsRequired\": 9", "\"_numberOfGoalsRequired\": \"nine\"", "nine")]
    [InlineData(CHAPTER, "\"_numberOfGoalsRequired\": 9", "\"_numberOfGoalsRequired\": 99", "asks for 99 goals")]
    [InlineData(CHAPTER, "\"_amount\": 25, \"_generatorId\": \"generator_snail_derby\"", "\"_amount\": 25, \"_generatorId\": \"generator_moon_bakery\"", "not in \"stage_003\"")]
    [InlineData(CHAPTER, "\"_amount\": 3, ", "\"_amount\": 33, ", "asks for 33 businesses")]
    [InlineData(CHAPTER, "\"_amount\": 1, \"_generatorId\": \"generator_snail_derby\"", "\"_amount\": 2, \"_generatorId\": \"generator_snail_derby\"", "can be done once")]
    [InlineData(CHAPTER, "\"gift_ribb_01\"", "\"gift_rib_01\"", "\"gift_rib_01\" in _rewardId, which is nowhere")]
    [InlineData(CHAPTER, "\"buttons_060\"", "\"soft_currency\"", "which is no IRewardData")]
    [InlineData(CHAPTER, "\"goal_003_automate_3\", ", "", "stands 0 times in _goalIds", "\"_id\": \"goal_003_automate_3\"")]
    [InlineData(CHAPTER, "\"_generatorDataId\": \"generator_kettle_cart\", ", "", "has no _generatorDataId")]
    [InlineData("data/main_game/content.json", "\"stage_003\", ", "\"stage_003\", \"stage_003\", ", "stands 2 times in _stageIds", CHAPTER + "|\"_id\": \"stage_003\"")]
    [InlineData("data/main_game/almanac.json", "\"_cost\": [5, ", "\"_cost\": [", "prices for")]
    [InlineData("data/main_game/almanac.json", "\"_level\": 1", "\"_level\": 9", "waits for level 9")]
    [InlineData("data/main_game/almanac.json", "\"_generatorId\": \"generator_duck_ferry\"", "\"_generatorId\": \"generator_sock_dryer\"", "raises \"generator_duck_ferry\"")]
    [InlineData(CHAPTER, "\"_generatorBalanceId\": \"balance_003_duck_ferry\"", "\"_generatorBalanceId\": \"balance_003_kettle_cart\"", "raises \"generator_kettle_cart\"")]
    [InlineData(CHAPTER, "\"_upgradeableCurrencyLevel\": 0", "\"_upgradeableCurrencyLevel\": 11", "level 11 of 10")]
    [InlineData(CHAPTER, "\"_startCurrencyAmount\": 20", "\"_startCurrencyAmount\": 2", "opens no business")]
    [InlineData("data/main_game/stories.json", "\"_associatedStageId\": \"stage_002\"", "\"_associatedStageId\": \"stage_003\"", "which has \"stories_002\"", "\"_id\": \"stories_003\"")]
    [InlineData("data/main_game/baskets.json", "\"_weight\": 1", "\"_weight\": 0", "as its _weight")]
    [InlineData("data/main_game/content_resources.json", "\"true\"", "\"yes\"", "should read like true or false")]
    [InlineData(MARKET, "\"_price\": 1.99", "\"_price\": \"1,99\"", "numbers stand without quotes")]
    [InlineData(REMOTE, "\"offerwall_stage\"", "\"offerwal_stage\"", "nothing reads \"offerwal_stage\"")]
    [InlineData(REMOTE, "\"offerwall_stage\": \"4\"", "\"offerwall_stage\": \"four\"", "must be a number")]
    [InlineData(REMOTE, "\"parcel_card\"", "\"parcel_cards\"", "\"parcel_cards\", which is nowhere")]
    [InlineData("settings/UIScreenDatabase.json", "\"CreditsScreen\"", "\"CreditScreen\"", "there is no \"CreditScreen\"")]
    [InlineData("settings/UIScreenDatabase.json", "screens/credits", "screens/credit", "there is no \"screens/credit\"")]
    [InlineData("settings/LoadingSettings.json", "\"LoadSettingsLoadingOperation\"", "\"LoadSettingLoadingOperation\"", "there is no")]
    [InlineData(MARKET, "\"P30D\"", "\"30 days\"", "should read like P30D")]
    [InlineData(EVENTS, "\"regatta_ending\"", "\"regatta_endin\"", "refers to \"regatta_endin\" in _endingScene, which is nowhere")]
    [InlineData("data/main_game/content_resources.json", "#3FC3D3", "#3FC3D", "should read like #3FC3D3")]
    [InlineData(CHAPTER, "\"AutomateGeneratorsGoalData\"", "\"AutomateGeneratorGoalData\"", "AutomateGeneratorGoalData")]
    [InlineData(CHAPTER, "\"$type\": \"AutomateGeneratorsGoalData\", ", "", "has no $type")]
    [InlineData(CHAPTER, "\"IGoalData\"", "\"IGoalsData\"", "IGoalsData")]
    [InlineData(CHAPTER, "\"_mementoResource\": \"stage_003\"", "\"_mementoResource\": \"stage_03\"", "nobody has drawn")]
    [InlineData("data/card_prices.json", "\"soft_currency\"", "\"soft_curency\"", "there is no currency \"soft_curency\"")]
    [InlineData("data/card_prices.json", "[20, ", "[", "has no price for each of the 10 levels")]
    [InlineData("data/card_prices.json", "[20, ", "[-20, ", "-20 can't be a price")]
    [InlineData("data/main_game/businesses.json", "\"_amounts\": [1, ", "\"_amounts\": [", "has 10 _amounts and needs 11")]
    [InlineData("data/main_game/stories.json", "\"cloud_003\"", "\"clowd_003\"", "\"clowd_003\" in _plotPointSequenceId, which is nowhere")]
    [InlineData("data/main_game/baskets.json", "\"_min\": 10, \"_max\": 20", "\"_min\": 10, \"_max\": 2", "_min above its _max")]
    [InlineData(CURRENCIES, "\"tag_time_skip\" }", "\"tag_time_skip\" }, { \"$type\": \"TagData\", \"_id\": \"tag_time_skip\" }", "is defined in data/main_game/currencies.json(")]
    [InlineData(CURRENCIES, "\"ITagData\": [", "\"ITagData\": [{ \"$type\": \"BoostTutorialData\", \"_id\": \"lesson\" },", "does not belong to ITagData")]
    [InlineData(CURRENCIES, "\"_id\": \"tag_buttons\" },", "\"_id\": \"tag_buttons\" }", "a comma is missing")]
    [InlineData(MARKET, ", \"_price\": 1.99", "", "has no _price")]
    [InlineData(OFFERS, "\"_rewardIds\": [\"hamper_leftovers\"]", "\"_rewardIds\": [\"hamper_leftovers\", \"buttons_060\"]", "must have one reward", "\"_id\": \"offer_leftovers\"")]
    [InlineData(OFFERS, "\"_rewardIds\": [\"hamper_leftovers\"]", "\"_rewardIds\": [\"small_basket_buttons\"]", "must have fixed contents", "\"_id\": \"offer_leftovers\"")]
    [InlineData(EVENTS, "\"_rewardId\": \"prize_1\"", "\"_rewardId\": \"buttons_050\"", "milestone prize \"buttons_050\"")]
    [InlineData(EVENTS, "\"event_001.lantern_regatta_timetable\"", "\"timetable\"", "must begin with \"event_001.lantern_regatta\"")]
    [InlineData(EVENTS, "\"pearls_100\", ", "\"gacha_small\", ", "\"gacha_small\" in _rewardIds, which is no CurrencyRewardData")]
    [InlineData("data/event_001.lantern_regatta/quay.json", "\"IGoalData\": [", "\"ITagData\": [], \"ITagData\": [],", "stands here twice")]
    [InlineData(TEXTS, "\"stage.stage_003.name\"", "\"stage.stage_003.nam\"", "\"stage.stage_003.name\"", CHAPTER + "|\"_id\": \"stage_003\"")]
    [InlineData(TEXTS, "\"currency.collector.collector_card_letterbox.description\"", "\"currency.collector.collector_card_leterbox.description\"", "letterbox.description", "data/main_game/collectors.json|\"_id\": \"collector_letterbox\"")]
    [InlineData(TEXTS, "\"screen.gacha.reroll\"", "\"screen.gacha.rerol\"", "\"screen.gacha.reroll\"", "layouts/screens/pack.xml|key=\"screen.gacha.reroll\"")]
    [InlineData(TEXTS, "\"screen.store.late_order.title\"", "\"screen.store.late_ordr.title\"", "\"screen.store.late_order.title\"")]
    [InlineData(TEXTS, "\"button.exit\"", "\"button.Exit\"", "keys are lower case")]
    [InlineData(TEXTS, "Starts in {0}", "Starts in {0", "\"button.await_event\"")]
    [InlineData("layouts/screens/pack.xml", "key=\"screen.gacha.reroll\"", "key=\"screen.gacha.rerol\"", "\"screen.gacha.rerol\"")]
    [InlineData(TEXTS, "\"hud.tab.tech_tree\"", "\"hud.tab.techtree\"", "\"hud.tab.tech_tree\"", "layouts/parts/BottomMenu.xml|icon=\"tech_tree\"")]
    [InlineData("maps/harbour.json", "\"parasol 1 1\"", "\"parsol 1 1\"", "nobody has drawn \"parsol\"")]
    [InlineData("maps/harbour.json", "\"~ b = = b ~\"", "\"~ b + = b ~\"", "\"+\" stands for nothing")]
    [InlineData("maps/harbour.json", "\"letterbox\"", "\"leterbox\"", "not among the anchors", "data/main_game/content.json|\"_collectorEntityIds\"")]
    [InlineData("layouts/Prefabs/WorldMap/Bottom/default_bottom.xml", "name=\"letterbox\"", "name=\"leterbox\"", "no element is called so", "map=\"harbour\"")]
    [InlineData(SCENE, "Backgrounds/terrace", "Backgrounds/terace", "Backgrounds/terace")]
    [InlineData(SCENE, "splash.standard.happy", "splash.standard.hapy", "splash.standard.hapy")]
    [InlineData(SCENE, "\"WaitPlotPointActionData\"", "\"WaitActionData\"", "WaitActionData")]
    [InlineData(SCENE, "[\"picnic.1\"]", "[\"picnic.2\"]", "\"picnic.2\" in _frameIds, which is nowhere")]
    [InlineData(SCENE, "[\"picnic.1.1\"]", "[\"picnic.1.3\"]", "\"picnic.1.3\" in _actionIds, which is nowhere")]
    [InlineData(SCENE, "\"_resource\": \"tickling\"", "\"_resource\": \"tickeling\"", "tickeling")]
    [InlineData(SCENE, "\"_id\": \"upgrade_4_generator_card_sock_dryer\"", "\"_id\": \"picnic\"", "called after its scene", "{")]
    [InlineData(SCENE, "Who brought the ants?", "", "has no _text in _speechBubbleActorData")]
    [InlineData(SCENE, "\"_frameIds\": [\"picnic.1\"]", "\"_frameIds\": []", "stands 0 times in _frameIds", "\"_id\": \"picnic.1\"")]
    [InlineData(SCENE, "\"_text\"", "\"_txt\"", "has no field \"_txt\"")]
    [InlineData(CHAPTER, "\"_rampingCoefficient\": 1.15", "\"_rampingCoefficient\": 0.15", "as its _rampingCoefficient")]
    [InlineData(CHAPTER, "\"_generatorEntityIds\"", "\"_generatorEntityId\"", "has no field \"_generatorEntityId\"")]
    [InlineData(CHAPTER, "\"_generatorId\": \"generator_snail_derby\"", "\"_generatorId\": \"generator_snail_drby\"", "which is nowhere")]
    [InlineData(CHAPTER, "\"_id\": \"stage_003\"", "\"_id\": \"stage_03\"", "refers to \"stage_003\"", "data/main_game/businesses.json|\"_availableAt\": \"stage_003\"")]
    [InlineData("data/main_game/lessons.json", "{ \"$type\": \"ClaimGoalTutorialData\", \"_id\": \"lesson_goal\" }", "\"lesson_goal\"", "lesson_goal is no definition")]
    [InlineData("data/main_game/almanac.json", "\"_cost\": [5, 8, 13, 20, 33], ", "", "has no _cost")]
    [InlineData("data/main_game/almanac.json", "\"_parent\": \"page_richer_puddle_course\"", "\"_parent\": \"page_richer_kettle_cart\"", "waits for itself")]
    [InlineData("data/main_game/almanac.json", "\"_parents\": [{ \"_parent\": \"page_richer_kettle_cart\"", "\"_parents\": [{ \"_parent\": \"page_richer_sock_dryer\"", "waits for itself")]
    [InlineData("data/main_game/baskets.json", "\"_gachaSlots\": [{ \"_gachaItems\": [{ \"_rewardId\": \"small_basket_card\", \"_weight\": 1 }] }, { \"_gachaItems\": [{ \"_rewardId\": \"small_basket_buttons\", \"_weight\": 1 }] }]", "\"_isContentSpecific\": false", "has no _gachaSlots", "\"_id\": \"gacha_small\"")]
    [InlineData("data/main_game/baskets.json", "\"_resource\": \"gacha_small\", ", "", "has no _resource")]
    [InlineData("data/main_game/businesses.json", "\"_amounts\": [1, ", "\"_amounts\": [\"one\", ", "one")]
    [InlineData("data/main_game/content.json", ", \"harbour_letterbox\"", "", "stands 0 times in _collectorEntityIds", "data/main_game/collectors.json|\"_id\": \"harbour_letterbox\"")]
    [InlineData("data/main_game/content_resources.json", "\"default_bottom\"", "\"default_botom\"", "nobody has drawn")]
    [InlineData(MARKET, "\"_currencyId\": \"time_skip_hour\", \"_cost\": 15", "\"_currencyId\": \"time_skip_hour\"", "has no _cost in _timeSkips")]
    [InlineData(OFFERS, "\"_rewardIds\": [\"hamper_leftovers\"], ", "", "has no _rewardIds", "\"_id\": \"offer_leftovers\"")]
    [InlineData("maps/harbour.json", "\"anchors\"", "\"anchor\"", "a map knows no \"anchor\"")]
    [InlineData("layouts/Prefabs/WorldMap/Bottom/default_bottom.xml", "map=\"harbour\"", "map=\"harbor\"", "there is no map \"harbor\"")]
    [InlineData("layouts/Prefabs/WorldMap/Bottom/default_bottom.xml", "map=\"harbour\"", "map=\"harbour", "")]
    [InlineData("layouts/screens/pack.xml", "<Label", "<Lable", "\"Lable\"")]
    [InlineData("layouts/screens/pack.xml", "anchor=", "ancor=", "\"ancor\"")]
    [InlineData("layouts/screens/pack.xml", "src=\"ui/", "src=\"uii/", "there is no snippet")]
    [InlineData("layouts/screens/pack.xml", "size=\"", "size=\"x", "is no number")]
    [InlineData("layouts/screens/pack.xml", "color=\"#", "color=\"#Z", "is no colour")]
    [InlineData("layouts/screens/pack.xml", "sprite=\"", "sprite=\"x", "there is no \"x")]
    [InlineData("layouts/screens/rate.xml", "show=\"popup_in\"", "show=\"popup_im\"", "there is no clip \"popup_im\"")]
    [InlineData("clips/ui.json", "\".alpha\"", "\".alpa\"", "can't move \".alpa\"")]
    [InlineData("clips/ui.json", "[0, 0, 0.12, 1]", "[0, 0, 0.12]", "needs times and values in turn")]
    [InlineData("clips/ui.json", "\"length\": 0.32", "\"lenght\": 0.32", "knows no \"lenght\"")]
    [InlineData("clips/hero.json", "\"next\": \"hero/rest\"", "\"next\": \"hero/rst\"", "there is no clip \"hero/rst\"")]
    [InlineData("clips/hero.json", "\"PlayShowOverlay\"", "\"PlayShowOverlai\"", "no component has a method")]
    [InlineData("settings/TweenPresets.json", "OutBack", "OutBak", "\"OutBak\" is none of")]
    [InlineData(CHAPTER, "\"_generatorDataId\": \"generator_duck_ferry\"", "\"_generatorDataId\": \"generator_kettle_cart\"", "raises \"generator_duck_ferry\"")]
    [InlineData(CHAPTER, "\"_upgradeableCurrencyId\": \"generator_card_duck_ferry\"", "\"_upgradeableCurrencyId\": \"generator_card_kettle_cart\"", "waits for \"generator_card_kettle_cart\"")]
    [InlineData("data/main_game/almanac.json", "\"_modifierDatas\": [{ \"_modifiableId\": \"generator_puddle_course\", ", "\"_modifierDatas\": [{ ", "has no _modifiableId in _modifierDatas")]
    [InlineData("data/main_game/almanac.json", "[{ \"_parent\": \"page_richer_puddle_course\", \"_level\": 1 }]", "null", "has null in _parents")]
    [InlineData("data/main_game/baskets.json", "[{ \"_rewardId\": \"small_basket_card\", \"_weight\": 1 }]", "[]", "has no _gachaItems")]
    [InlineData(CURRENCIES, "\"_operation\": \"*\"", "\"_operation\": \"x\"", "should read like + or *")]
    [InlineData(EVENTS, "\"_milestoneId\": \"event_001.lantern_regatta_lanterns_02\"", "\"_milestoneId\": \"event_001.lantern_regatta_lanterns_01\"", "twice")]
    [InlineData("data/event_001.lantern_regatta/regatta.json", "\"_targetAmount\": 50000000,", "\"_targetAmount\": 5000000,", "asks for no more than")]
    [InlineData("data/main_game/good_neighbour_board.json", "\"_position\": 4,", "\"_position\": 3,", "goes from 3 to 3 in _position")]
    [InlineData("data/main_game/lessons.json", "\"ClaimGoalTutorialData\"", "\"SoftTutorialData\"", "is the same lesson as \"lesson_collect\"")]
    [InlineData(MARKET, "\"_epicChance\": 0.1", "\"_epicChance\": 10", "as its _epicChance")]
    [InlineData("data/main_game/neighbours.json", ", \"costume_card_splash_diver\"", "", "stands 0 times in _associatedCurrencyIds", "data/main_game/costumes.json|\"_id\": \"costume_card_splash_diver\"")]
    [InlineData("data/main_game/neighbours.json", "\"costume_card_splash_diver\"", "\"costume_card_bramble_pyjamas\"", "stands 2 times in _associatedCurrencyIds", "data/main_game/costumes.json|\"_id\": \"costume_card_bramble_pyjamas\"")]
    [InlineData(OFFERS, "\"bundle_leftovers\"", "\"bundle_picnic\"", "is sold nowhere", "data/main_game/market.json|\"_id\": \"bundle_leftovers\"")]
    [InlineData(OFFERS, "\"_id\": \"offer_leftovers\"", "\"_id\": \"\"", "has no _id")]
    [InlineData("data/main_game/stories.json", "\"_plotPointSequenceId\": \"cloud_003\"", "\"_plotPointSequenceId\": \"cloud_002\"", "nothing plays the scene \"cloud_003\"", "stories/stories.md|### `cloud_003`")]
    [InlineData("data/card_prices.json", "\"card\"", "\"cards\"", "are called \"card\"")]
    [InlineData("clips/regatta.json", "\"Rays.angle\"", "\"Ray.angle\"", "no layout has a \"Ray\"")]
    [InlineData("maps/harbour.json", "\"parasol 1 1\"", "\"parasol 1\"", "should read like \"parasol 1 2\"")]
    [InlineData("maps/harbour.json", "\"~ b = = b ~\"", "\"~ b == b ~\"", "should have 6 letters")]
    [InlineData("maps/harbour.json", "[3.4, -0.5]", "[3.4]", "needs two numbers")]
    [InlineData(REMOTE, "\"tech_tree_enabled\": \"true\"", "\"tech_tree_enabled\": \"yes\"", "must be true or false")]
    [InlineData(REMOTE, "\"hoverboard_reward_ad_chance\": \"60\"", "\"hoverboard_reward_ad_chance\": \"600\"", "can't be 600")]
    [InlineData("settings/LoadingSettings.json", "%cdn%", "%cnd%", "there is no")]
    [InlineData("settings/UIScreenDatabase.json", "\"ScreenPath\": \"screens/ascension_bonus\"", "\"ScreenPath\": \"screens/credits\"", "of that class")]
    [InlineData("settings/UIScreenDatabase.json", "    { \"ScreenType\": \"AscensionBonusScreen\", \"ScreenPath\": \"screens/ascension_bonus\" },", "", "nothing shows it", "layouts/screens/ascension_bonus.xml|<")]
    [InlineData(TEXTS, "Starts in", "St\uFFFDrts in", "isn't saved as UTF-8")]
    [InlineData(CHAPTER, "\"_ascensionRewardId\": \"cloud_003\"", "\"_ascensionRewardId\": \"cloud_002\"", "stands 2 times in _ascensionRewardId", "data/main_game/chapters/002_market_square.json|\"_id\": \"cloud_002\"")]
    [InlineData(CHAPTER, "\"_startCurrencyId\": \"idle_currency\"", "\"_startCurrencyId\": \"soft_currency\"", "opens no business")]
    [InlineData(CHAPTER, "\"_numberOfGoalsRequired\": 9", "\"_numberOfGoalsRequired\": 9.5", "as its _numberOfGoalsRequired")]
    [InlineData("data/main_game/rewards.json", "\"_currencyId\": \"soft_currency\"", "\"_currencyId\": \"event_001.lantern_regatta_soft_currency\"", "which only an event has")]
    [InlineData("layouts/screens/letter.xml", "font=\"body\"", "font=\"bodi\"", "\"bodi\"")]
    [InlineData("layouts/screens/letter.xml", "ribbon=\"blue\"", "ribbon=\"blu\"", "title_blu")]
    [InlineData("layouts/screens/letter.xml", "\"Play_ui_message\"", "\"Play_ui_mesage\"", "there is no sound \"Play_ui_mesage\"")]
    [InlineData("layouts/ui/Popup.xml", "{title", "(title", "knows no \"title\"", "layouts/gallery/Clips.xml|<Use src=\"ui/Popup\"")]
    [InlineData("settings/UIScreenDatabase.json", "\"ScreenPath\"", "\"ScreenPth\"", "has no field \"ScreenPth\"")]
    [InlineData("settings/WebPages.json", "\"HelpPage\"", "\"HelpPge\"", "has no field \"HelpPge\"")]
    [InlineData(CHAPTER, "\"AutomateGeneratorsGoalData\"", "\"SpendCurrencyTypeGoalData\"", "has no _currencyId")]
    [InlineData(CHAPTER, "\"_rewardId\": \"gift_ribb_01\"", "\"_rewardId\": \"\"", "has no _rewardId")]
    [InlineData(CHAPTER, "\"_automateCurrencyId\": \"idle_currency\"", "\"_automateCurrencyId\": \"soft_currency\"", "has another in _automateCurrencyId")]
    [InlineData(CHAPTER, "\"goal_003_automate_3\", ", "\"goal_003_automate_3\"] }, { \"_goalIds\": [", "offers 4 goals at a time", "\"_goalDataSequences\"")]
    [InlineData(CHAPTER, "128, 256]", "128]", "has 7 _amounts for the 8 steps")]
    [InlineData("data/main_game/businesses.json", "\"_amounts\": [1, ", "\"_amounts\": [2, ", "must begin with 1")]
    [InlineData("data/main_game/collectors.json", "\"balance_letterbox\"", "\"collector_letterbox\"", "which is no ICollectorBalanceData")]
    [InlineData(CHAPTER, "\"gift_ribb_01\"", "\"small_basket_buttons\"", "must pay a fixed amount")]
    [InlineData(CURRENCIES, "\"tag_time_skip\" }", "\"tag_time_skip\" }, { \"$type\": \"TagData\", \"_id\": \"tag_time_skips\" }", "contains \"tag_time_skip\"")]
    [InlineData(EVENTS, "        { \"_milestoneId\": \"event_001.lantern_regatta_lanterns_03\", \"_rewardId\": \"prize_3\" },", "", "has no prize", "data/event_001.lantern_regatta/regatta.json|\"_id\": \"event_001.lantern_regatta_lanterns_03\"")]
    [InlineData(TEXTS, "Starts in {0}", "Starts in {1}", "has a place {1}")]
    [InlineData(REMOTE, "\"min_stage_to_show_event\": \"3\"", "\"min_stage_to_show_event\": \"three\"", "must be a number")]
    [InlineData(REMOTE, "\"offerwall_stage\"", "\"fb_login_reward_currency\": \"pearls\", \"offerwall_stage\"", "\"pearls\", which is nowhere")]
    public void A_slip_is_named_with_its_file_and_line(string file, string right, string wrong, string fault, string? at = null)
    {
        // Taken before the edit, because the right text is gone afterwards. The number stays valid
        // in the changed file, since an edit leaves all that stands before it alone. It marks the
        // first occurrence, the same one that Change replaces, so a row has to choose a text whose
        // first match is the one it means.
        var place = copy.Read(file).IndexOf(right, StringComparison.Ordinal);
        // Disposed at the end of the test even when an assertion fails, so the next row finds
        // sound content again. xUnit runs the cases of one class one after another, which is why
        // they can share a single copy.
        using var undo = copy.Change([(file, right, wrong)]);
        // Demands exactly one fault. A slip that goes unnoticed fails, and so does one that sets
        // off further complaints, for instance about everything that refers to the broken
        // definition.
        var found = Assert.Single(ContentCheck.Run(copy.Folder));
        // Decides where the fault is expected. Without a hint it is the edited place itself. A
        // hint without a bar is a text to look for in the same file, and "file|text" leads to
        // another one: when a text key is misspelled in English.json, the fault stands at the
        // definition in the chapter that misses it.
        var (named, mark) = at?.Split('|') switch { [var other, var there] => (other, there), [var there] => (file, there), _ => (file, "") };
        // Read after the edit, so lines are counted in the text that the checker saw. A hint must
        // therefore still stand in the file once the slip is made; otherwise the search gives -1
        // and the slice below throws.
        var text = copy.Read(named);
        // The line number is one more than the line breaks before the place. A slip on the very
        // first line has none before it and gives 1; after two breaks it gives 3.
        var line = 1 + text[..(mark.Length > 0 ? text.IndexOf(mark, StringComparison.Ordinal) : place)].Count(static letter => letter == '\n');
        // The whole prefix is compared, with the bracket, colon and space. For a slip on the third
        // line of the map it has to be "maps/harbour.json(3): ", so a wrong line fails even when
        // the reason is right.
        Assert.StartsWith($"{named}({line}): ", found, StringComparison.Ordinal);
        // Only a telling part of the message is asked for, often the misspelled name or the field.
        // The words around it can change without touching the rows.
        Assert.Contains(fault, found, StringComparison.Ordinal);
    }

    /// <param name="edits">File, what stands there, and what takes its place. Without the second, the file is new.</param>
    [Theory]
    [InlineData("texts/German.json", "", """{ "button.await_event": "", "button.of_its_own": "Ja" }""")]
    [InlineData("data/main_game/good_neighbour_board.json", "The Mayor, who is out", "1001")]
    [InlineData(OFFERS, "\"bundle_leftovers\"", "\"bundle_picnic\"", REMOTE, "\"offerwall_stage\"", "\"offer_leftovers\": \"bundle_leftovers\", \"offerwall_stage\"")]
    [InlineData("layouts/ui/Stamp.xml", "", "<Picture sprite=\"Sprites/UI/Icons/{icon}\" pos=\"{x},40\" size=\"9,9\"/>",
        "layouts/gallery/Stamp.xml", "", "<Group size=\"9,9\"><Use src=\"ui/Stamp\" icon=\"ascension\" x=\"3\"/></Group>")]
    public void A_sound_change_is_no_slip(params string[] edits)
    {
        // Attributes can't hold tuples, so the edits come as a flat list and are cut into threes;
        // its length must be a multiple of three. All edits of a row are in force together.
        // Selling "bundle_picnic" in place of "bundle_leftovers" is a slip in the test above,
        // because the latter is then sold nowhere, but here the second edit names
        // "bundle_leftovers" in the remote settings and the content is sound again.
        using var undo = copy.Change([.. edits.Chunk(3).Select(static edit => (edit[0], edit[1], edit[2]))]);
        Assert.Empty(ContentCheck.Run(copy.Folder));
    }

    /// <summary>It has a timetable of its own, and may use the names of another event once more.</summary>
    [Fact]
    public void Live_events_know_nothing_of_each_other()
    {
        // Each event's id is both the name of its folder under data and the beginning of its own
        // ids. Replacing one by the other in the text therefore yields a complete second event.
        const string FIRST = "event_001.lantern_regatta", SECOND = "event_002.snow_regatta";
        // Picks only the settings of the first event, as the file also holds other definitions
        // that must not be defined twice. Settings without an _eventContentId compare as null and
        // drop out.
        var timetable = JObject.Parse(copy.Read(EVENTS))["IEventSettingsData"]!.Where(static settings => (string?)settings["_eventContentId"] == FIRST);
        var texts = JObject.Parse(copy.Read(TEXTS));
        // ToList takes a snapshot, because the loop adds properties to the object it goes through
        // and that would break a running enumeration. Each text that names the first event gets a
        // twin under the second one's key, with the same words.
        foreach (var text in texts.Properties().Where(static text => text.Name.Contains(FIRST, StringComparison.Ordinal)).ToList())
            texts[text.Name.Replace(FIRST, SECOND, StringComparison.Ordinal)] = text.Value;
        // Three kinds of edit make up the event: its data files under new names, a new file with
        // its timetable, and the texts. For the texts, the whole old content is given as what
        // stands there, so it is found at position 0 and replaced entirely. This change stays in
        // force until the test ends, and the two smaller ones below build on it.
        using var undo = copy.Change([
            .. Directory.GetFiles(Path.Combine(copy.Folder, "data", FIRST)).Select(static file => ($"data/{SECOND}/{Path.GetFileName(file)}", "", Rename(File.ReadAllText(file)))),
            ("data/main_game/more_events.json", "", Rename(new JObject { ["IEventSettingsData"] = new JArray(timetable) }.ToString())),
            (TEXTS, copy.Read(TEXTS), texts.ToString()),
        ]);
        // Both events are present now, so this shows that the twin is sound before it gets broken.
        // Without it, the single faults expected below could have another cause.
        Assert.Empty(ContentCheck.Run(copy.Folder));

        // Points the second event at a start currency of the first by exchanging only the
        // beginning of the id. The currency does exist, so the fault is about whose it is. The
        // change is undone when this statement ends, before the next one begins.
        using (copy.Change([($"data/{SECOND}/quay.json", $"\"_startCurrencyId\": \"{SECOND}", $"\"_startCurrencyId\": \"{FIRST}")]))
            Assert.Contains("which only an event has", Assert.Single(ContentCheck.Run(copy.Folder)), StringComparison.Ordinal);
        // Empties the file with the second timetable while its data folder remains, so that an
        // event without settings is left. The undo writes back the timetable and doesn't delete
        // the file, because the file existed when this inner change began.
        using (copy.Change([("data/main_game/more_events.json", "", "{}")]))
            Assert.Contains("needs one IEventSettingsData", Assert.Single(ContentCheck.Run(copy.Folder)), StringComparison.Ordinal);

        // The pictures of its money stay
        static string Rename(string text) => Regex.Replace(text, $"(?<!store_pack_soft_._){FIRST}", SECOND);
    }

    /// <summary>The game's content and a scene that was written by hand.</summary>
    public sealed class Copy : IDisposable
    {
        /// <summary>
        /// As a class fixture this runs once, before the first test of the class. Writing the copy
        /// is the costly part, so the tests change it and restore it instead of making their own.
        /// </summary>
        public Copy()
        {
            // Copies definitions, layouts and notes with their relative paths, so faults name the
            // same files as in the real content. Files with other extensions, such as pictures,
            // are left out. The notes are needed because one row expects its fault in
            // stories/stories.md.
            foreach (var file in Directory.GetFiles(ContentFiles.Roots[0], "*.*", SearchOption.AllDirectories))
                if (Path.GetExtension(file) is ".json" or ".xml" or ".md") Write(Path.GetRelativePath(ContentFiles.Roots[0], file), File.ReadAllText(file));
            // Gives the SCENE rows something to break: a sequence, its frame and the actions refer
            // to each other by id. The action "picnic.1.2" is in no _actionIds, which the check
            // below accepts, and its _resource is examined all the same, as the row with
            // "tickeling" shows.
            Write(SCENE, """
                {
                  "IPlotPointSequenceData": [{ "$type": "PlotPointSequenceData", "_id": "upgrade_4_generator_card_sock_dryer", "_frameIds": ["picnic.1"] }],
                  "IPlotPointFrameData": [
                    {
                      "$type": "PlotPointFrameData", "_id": "picnic.1",
                      "_sceneryPrefab": "PlotPoints/Backgrounds/terrace",
                      "_actionIds": ["picnic.1.1"],
                      "_imageActorData": [
                        { "_sprite": "PlotPoints/Actors/splash/standard/splash.standard.happy", "_position": { "X": -240, "Y": 350 } }
                      ],
                      "_speechBubbleActorData": [
                        { "_speaker": "Splash", "_text": "Who brought the ants?" }
                      ]
                    }
                  ],
                  "IPlotPointActionData": [
                    { "$type": "WaitPlotPointActionData", "_id": "picnic.1.1", "_seconds": 1 },
                    { "$type": "CorvaneInformationPlotPointActionData", "_id": "picnic.1.2", "_resource": "tickling" }
                  ]
                }
                """);
            // The tests count faults from zero, so the copy must be sound before the first edit.
            // If this fails, the fixture can't be made and the tests of the class fail with it,
            // whatever they look at.
            Assert.Empty(ContentCheck.Run(Folder));
        }

        /// <summary>
        /// Set by its initialiser, which runs before the constructor's body, so Write can already
        /// use the folder there.
        /// </summary>
        public string Folder { get; } = Directory.CreateTempSubdirectory("brannock-assets-").FullName;

        /// <summary>
        /// Goes to the disk on each call and keeps nothing, so the answer reflects the edits that
        /// are in force at that moment.
        /// </summary>
        public string Read(string file) => File.ReadAllText(Path.Combine(Folder, file));

        /// <summary>Until the answer is disposed. Without something that stands there, the file is new.</summary>
        public IDisposable Change(params (string File, string Right, string Wrong)[] edits)
        {
            // Remembers each file once, before the first edit, even if several edits concern it;
            // that way the undo restores the state before all of them. Null stands for a file that
            // doesn't exist yet, which differs from one that is empty.
            var before = edits.Select(static edit => edit.File).Distinct().ToDictionary(static file => file, file => File.Exists(Path.Combine(Folder, file)) ? Read(file) : null);
            // The edits are made in the order given and each reads the file again, so a later one
            // for the same file works on the result of the earlier.
            foreach (var (file, right, wrong) in edits)
            {
                // Without a text to look for, the edit starts from nothing and what is written
                // becomes the whole file, even if one was there before. The search then finds its
                // place at 0.
                var text = right.Length > 0 ? Read(file) : "";
                var place = text.IndexOf(right, StringComparison.Ordinal);
                // Rows quote the game's content word for word, so they go stale when that content
                // changes. This names the file and the missing text, where the slicing below would
                // only throw about an index.
                Assert.True(place >= 0, $"{file} has no {right} any more");
                // Only the first occurrence is exchanged. With "_amount": 25 to become "_amount":
                // 0, the text up to that place stays, the new text follows, and the rest continues
                // right after the old one, so further amounts of 25 are untouched.
                Write(file, text[..place] + wrong + text[(place + right.Length)..]);
            }
            // Nothing is restored until the caller disposes this. Nested changes have to be undone
            // from the inside out, because each restores the texts that it found itself.
            return new Undo(() =>
            {
                // A file that was new is deleted and any other gets its old text back in full. A
                // folder that Write created for a new file stays.
                foreach (var (file, text) in before)
                    if (text is null) File.Delete(Path.Combine(Folder, file));
                    else Write(file, text);
            });
        }

        /// <summary>
        /// Writes the whole file, replacing what was there. The text goes out as UTF-8, so the
        /// replacement character U+FFFD in one of the rows reaches the disk as it is, and the
        /// checker can take it for the trace of a wrong encoding.
        /// </summary>
        public void Write(string file, string text)
        {
            var path = Path.Combine(Folder, file);
            // Creates missing parents as well and does nothing if the folder exists. A second
            // event's data folder comes into being this way.
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, text);
        }

        /// <summary>
        /// xUnit calls this once, after the last test of the class, and it removes the folder with
        /// everything the tests left in it.
        /// </summary>
        public void Dispose() => Directory.Delete(Folder, recursive: true);

        /// <summary>
        /// Turns an action into something a using statement can hold, so that the restoring runs on
        /// each way out of a test, including a failed assertion.
        /// </summary>
        private sealed class Undo(Action undo) : IDisposable
        {
            public void Dispose() => undo();
        }
    }
}
