/*
 * Follows the card of a neighbour from the moment it is found: the greeting, the intro story, the
 * figure in town, the upgrade and the hints for outfits that are still missing. Stage and IsQuiet
 * must be set before the house starts, so the tests start it themselves. After that they add
 * copies through Card, let game time pass and read the texts on the screen. InterfaceAttention
 * tells whether a celebration still holds the player, and several tests end by waiting for it to
 * be free. Two tests build a house of their own, one for an event and one with an asset taken
 * away.
 */
using Autofac;
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Store;
using Brannock.Story;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;
using Brannock.Ui;
using Brannock.World;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Tests.World;

public sealed class NewCardTests : IDisposable
{
    private const string SOCKWELL = "character_card_sockwell", BARNABY = "character_card_barnaby_e1", GALE = "character_card_gale";
    private const string SPLASH = "character_card_splash";

    private readonly GameHouse _house = new() { Stage = "stage_002" };

    public void Dispose() => _house.Dispose();

    private ScreenManager Screens => _house.Get<ScreenManager>();
    private EpicCharacterView Barnaby => _house.Host.Find("barnaby").Need<EpicCharacterView>();

    [Fact]
    public void Three_neighbours_from_one_basket_are_greeted_in_turn_after_it_and_tell_their_stories_last()
    {
        _house.Start();
        _house.Run(2);
        // Stories that belong to the start of the stage are finished first, or their ids would mix
        // with the three intros recorded below.
        _house.EndStories();
        CurrencyAmount[] basket = [new(SOCKWELL, 1), new(BARNABY, 1), new(GALE, 1)];
        // The cards are owned before the basket is shown. The greetings are therefore due already,
        // and only the open gacha screen holds them back.
        foreach (var amount in basket) Card(amount.currencyId).Add(1);
        Screens.GetScreen<UIGachaScreen>().Show(new("gacha_gold", basket));
        _house.Run(1);
        Assert.False(Screens.IsShown<NewCharacterScreen>());
        Screens.GetScreen<UIGachaScreen>().HideImmediate();

        var (seen, story) = (new List<string>(), _house.Get<PPMain>().Controller);
        // Story ids come in through the event and names through the polling below. Both go into
        // one list, so that a single comparison checks the order across the two kinds.
        _house.Get<IEventManager>().Subscribe<PlotPointSequenceStartedEvent>(started => seen.Add(started.sequenceData.id));
        var switches = new List<bool>();
        _house.Get<IEventManager>().Subscribe<PlotPointSetPlaybackAvailabilityEvent>(set => switches.Add(set.canPlay));
        _house.RunUntil(() =>
        {
            // Asks what is in front at this step: the greeting, the lifted picture of a business,
            // or the unlock animation, which is entered as "harbour".
            var now = _house.Shows("TopText") ? _house.TextOf("NewCharacterScreen//NameText")
                : _house.Shows("HeroCanvas") ? _house.TextOf("CaptionText")
                : _house.Get<CurrencyObtainedEventManager>().IsUnlockAnimationPlaying ? "harbour" : null;
            // The same text stays up for many steps, so it is entered only when it differs from
            // the last entry.
            if (now is not null && now != seen.LastOrDefault()) seen.Add(now);
            // Taps and skips keep the queue moving. Without them the greetings and stories would
            // hold the attention for longer.
            if (_house.Shows("OverlayButton")) _house.Host.Tap("OverlayButton");
            if (story.isPlaying) story.Skip();
            return !_house.Get<InterfaceAttention>().IsTaken;
        });
        // After his greeting each neighbour goes where he belongs: Sockwell to a business, Barnaby
        // to the harbour. Only when all three are through do the stories follow, in the order of
        // the basket.
        Assert.Equal(
            [
                "Professor Sockwell", "Professor Sockwell lends a hand", "Uncle Barnaby", "harbour", "Postmistress Gale",
                $"intro_{SOCKWELL}.standard", $"intro_{BARNABY}.standard", $"intro_{GALE}.standard",
            ], seen);
        // Playback is closed once for the whole row and opened once at its end, not once per
        // neighbour.
        Assert.Equal([false, true], switches);
    }

    /// <summary>
    /// The first value says how far the player got before leaving: the card just received, the
    /// greeting open, or the story playing. The second chooses between Kill and Quit.
    /// </summary>
    [Theory]
    [InlineData("basket", true), InlineData("basket", false), InlineData("greeting", true), InlineData("story", false)]
    public void A_story_that_was_not_seen_to_its_end_is_told_at_the_next_start_and_only_there(string end, bool isKilled)
    {
        _house.Start();
        Card(GALE).Add(1);
        if (end != "basket") _house.RunUntil(Screens.IsShown<NewCharacterScreen>);
        if (end == "story")
        {
            // SkipCelebration itself is the condition, so it is tried at each step until it
            // reports that it skipped something. Only then can the story begin.
            _house.RunUntil(_house.Game.Loop.SkipCelebration);
            _house.RunUntil(() => _house.Get<PPMain>().Controller.isPlaying);
        }
        // The first start must tell the story, and EndStories then sees it through. The second
        // start must find nothing left to tell.
        for (var start = 0; start < 2; start++)
        {
            _house.Run(0.6f);
            if (isKilled) _house.Kill();
            else _house.Quit();
            _house.Open();
            _house.WaitForTown();
            _house.Run(1);
            var story = _house.Get<PPMain>().Controller;
            Assert.Equal(start == 0 ? $"intro_{GALE}.standard" : null, story.isPlaying ? story.sequence!.id : null);
            _house.EndStories();
        }
    }

    [Fact]
    public void A_neighbour_found_on_another_tab_waits_for_the_town()
    {
        _house.IsQuiet = true;
        _house.Start();
        Tap("generatorsTab");
        // The card is found while the town is hidden. The greeting has to wait for the return to
        // the home tab, not get lost.
        Card(GALE).Add(1);
        _house.Run(1);
        Assert.False(Screens.IsShown<NewCharacterScreen>());
        Tap("homeTab");
        Assert.True(Screens.IsShown<NewCharacterScreen>());
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_family_is_a_silhouette_until_found_and_then_answers_a_tap(bool isFeedbackOff)
    {
        _house.IsQuiet = true;
        _house.Start();
        _house.Preferences.SetSkipCardFeedback(isFeedbackOff);
        // The camera has to reach him first, because the taps below are worked out from his place
        // in the world.
        _house.Get<TamselCamera>().MoveToObject(Barnaby.Node, offset: 0, speed: 1);
        _house.Run(1.5f);
        var place = Barnaby.Node.WorldPosition;
        TapBarnaby();
        Assert.Equal("Find the postcard to see who stands here.", _house.TextOf("FloatingText/DescriptionText"));
        Assert.False(Screens.AnyScreenShown);

        Card(BARNABY).Add(1);
        _house.Run(1);
        // With feedback on, the greeting is open and the figure isn't revealed yet. With feedback
        // off there is no greeting, and he is revealed at once.
        Assert.Equal((!isFeedbackOff, isFeedbackOff), (Screens.IsShown<NewCharacterScreen>(), Barnaby.IsObtained));
        _house.EndCelebrations();
        _house.Run(1);
        Assert.Equal((place, 1), (Barnaby.Node.WorldPosition, Barnaby.SpriteRenderer.Node.GetOrAdd<CanvasGroup>().Alpha));
        TapBarnaby();
        Assert.Equal("Uncle Barnaby", _house.TextOf("UpgradeCharacterScreen//NameText"));

        var swimmer = Card("costume_card_barnaby_e1_swimmer");
        swimmer.Add(1);
        // The outfit came while the screen was open, so the screen has to read the cards again
        // before it can offer it.
        Screens.GetScreen<UpgradeCharacterScreen>().Refresh();
        _house.Run(1);
        Tap("RightCostumeButton");
        // The choice on the screen must also reach the figure in town.
        Assert.Equal("swimmer", Barnaby.Node.GetInChildren<Figure>()!.Skin);

        // Aims half a unit beside the origin of the node, at the figure itself. The place was
        // noted once, so a later tap also needs him to stand where he stood.
        void TapBarnaby() => _house.Host.TapAt(_house.Host.Cameras.World.WorldToScreen(place with { Y = place.Y + 0.5f }));
    }

    [Fact]
    public void Beside_a_business_stand_its_own_neighbours_and_none_of_the_family()
    {
        var panels = _house.Start().Get<GeneratorPanelManager>().GeneratorPanels;
        // The whole list is compared, so a neighbour too many fails as well as one missing.
        Assert.Equal([SPLASH], panels["generator_puddle_course"].Characters.Select(static c => c.ID));
        Assert.Equal(
            ["character_card_bramble", "character_card_lunetta"], panels["generator_kettle_cart"].Characters.Select(static c => c.ID));
    }

    [Fact]
    public void In_an_event_the_family_stands_at_the_harbour_also_before_it_is_found()
    {
        using var house = Sailor.NewHouse().Start();
        house.Sail();
        var barnaby = house.Host.Find("barnaby").Need<EpicCharacterView>();
        // Two states differ here on purpose: the figure counts as obtained during the event, while
        // the card itself is still not found.
        Assert.Equal((true, false), (barnaby.IsObtained, barnaby.UpgradeableCurrency!.obtained));
        barnaby.CharacterInterationAction();
        house.Run(1);
        Assert.Equal("Uncle Barnaby", house.TextOf("UpgradeCharacterScreen//NameText"));
    }

    [Fact]
    public void The_family_arrives_also_without_the_template_of_its_sparks()
    {
        using var house = new GameHouse
        {
            Stage = "stage_002", IsQuiet = true, Replace = static builder => builder.RegisterDecorator<WithoutSparks, IAssetProvider>(),
        }.Start();
        // Makes sure of the premise: the template really is gone. Otherwise the rest would pass
        // without testing anything.
        Assert.Null(house.Get<AssetService>().GetParticle("EpicCharacterHeroMoment"));
        house.Get<ICurrencyManager>().AddCurrencyAmount(BARNABY, 1);
        house.Run(1.5f);
        house.Host.Tap("OverlayButton");
        // Without the sparks the arrival must still run to its text and release the player, each
        // within 4 seconds.
        house.RunUntil(() => house.Shows("FloatingText"), limit: 4);
        house.RunUntil(() => !house.Get<InterfaceAttention>().IsTaken, limit: 4);
    }

    /// <summary>
    /// A list that names the card keeps its greeting closed, and one that names another card
    /// doesn't. Text that isn't a list of ids, such as {} or 7, counts as an empty list: the
    /// greeting opens and the log gains an entry.
    /// </summary>
    [Theory]
    [InlineData("", true, false), InlineData($"[\"{BARNABY}\"]", false, false), InlineData("[\"other\"]", true, false)]
    [InlineData("word", true, true), InlineData("{}", true, true), InlineData("7", true, true), InlineData("[{}]", true, true)]
    public void The_remote_list_leaves_out_epic_cards_and_is_empty_when_faulty(string list, bool isOpened, bool warns)
    {
        _house.Start();
        // The start may have logged something itself, so only entries added after this point
        // count.
        var before = _house.Logged.Count;
        var manager = new NewCharacterScreenManager(
            _house.Get<IContent>(), FixedSettings.Reader((NewCharacterScreenManager.CHARACTERS_THAT_WONT_DISPLAY_KEY, list)));
        Assert.Equal((isOpened, warns), (manager.ShouldOpenNewCharacterScreen(Card(BARNABY)), _house.Logged.Count > before));
    }

    /// <summary>
    /// Each row names the label that tells where the bonus goes: the whole town, the tickling, or a
    /// single business.
    /// </summary>
    [Theory]
    [InlineData(BARNABY, "ModifierTypeText", "PAYOUT ALL OVER TOWN")]
    [InlineData("character_card_odette_e2", "ModifierTypeText", "TICKLING POWER")]
    [InlineData(GALE, "GeneratorNameText", "Balloon Post")]
    [InlineData(SPLASH, "CaptionText", "Coach Splash lends a hand")]
    public void A_raised_neighbour_is_celebrated_where_the_bonus_goes(string cardId, string label, string text)
    {
        OpenFound(cardId, copies: 2).SetFree();
        Tap("UpgradeButton");
        _house.Run(1);
        Assert.Equal(text, _house.TextOf(label));
        // This tap goes to a bare point of the screen, not to a named button, and the celebration
        // must be over within the next second.
        _house.Host.TapAt(new(20, 480));
        _house.Run(1);
        Assert.False(_house.Get<InterfaceAttention>().IsTaken);
    }

    [Fact]
    public void A_free_upgrade_gives_no_copies_and_waits_until_they_are_there()
    {
        var screen = OpenFound(BARNABY, copies: 1);
        var (card, buttons) = (Card(BARNABY), _house.Get<CurrencyService>().SoftCurrency!);
        var before = buttons.Get();
        screen.SetFree();
        // The first upgrade takes two copies and one is there, so it is refused and nothing
        // changes: level 0, one copy, the same balance, and the button still says Free.
        Assert.False(_house.Get<CardUpgrades>().TryUpgrade(card, isFree: true));
        Assert.Equal((0, 1, before, "Free"), (card.level, card.Get(), buttons.Get(), _house.TextOf("UpgradeButton//PriceText")));

        card.Add(1);
        Tap("UpgradeButton");
        // Free waives the price but not the copies: the two are used up, and the balance stays as
        // it was.
        Assert.Equal((1, 0, before), (card.level, card.Get(), buttons.Get()));
    }

    [Fact]
    public void The_helpers_of_a_business_are_those_found_and_an_upgrade_from_there_leads_home()
    {
        _house.IsQuiet = true;
        _house.Start();
        // Four are found, but two belong in the list: Splash helps this business and Barnaby the
        // whole town. Gale helps the Balloon Post, and Odette's bonus goes to tickling.
        foreach (var id in (string[])[SPLASH, GALE, BARNABY, "character_card_odette_e2"]) Card(id).Add(2);
        _house.EndCelebrations();
        _house.Get<CurrencyService>().SoftCurrency!.Add(1000);
        Screens.GetScreen<UpgradeGeneratorScreen>().Show(new(Card("generator_card_puddle_course"), IsWorld: true));
        _house.Run(1);
        Tap("GeneratorInfoDetailsButton");
        Assert.Equal(["Coach Splash", "Uncle Barnaby"],
            _house.Host.Find("ActorsContainer").Children.Select(static row => row.Need<Label>("CharacterNameText").Text));

        Tap("CharacterBonusView");
        Tap("UpgradeCharacterScreen//UpgradeButton");
        // The upgrade began two screens deep, and afterwards none of them may be left open.
        Assert.Equal((1, false), (Card(SPLASH).level, Screens.AnyScreenShown));
    }

    /// <summary>
    /// The hint depends on how far the player is. Sockwell points to chapter 4 from stage_002, but
    /// once stage_004 is reached the hint says where to look for him.
    /// </summary>
    [Theory]
    [InlineData("stage_002", SOCKWELL, "In chapter 4")]
    [InlineData("stage_004", SOCKWELL, "In the wash. Try the goals or the Market.")]
    [InlineData("stage_002", "character_card_bramble", "In chapter 3")]
    [InlineData("stage_005", "costume_card_sockwell_carnival", "This outfit comes later.")]
    [InlineData("stage_006", "costume_card_splash_diver", "In the wash. Try the goals or the Market.")]
    [InlineData("regatta", SOCKWELL, "This outfit comes later.")]
    public void A_missing_outfit_says_where_it_comes_from(string stage, string cardId, string hint)
    {
        // The regatta is no stage of the town. The house starts at stage_003 and sails from there.
        _house.Stage = stage == "regatta" ? "stage_003" : stage;
        _house.Start();
        if (stage == "regatta") _house.Sail();
        // The card may be an outfit, so the screen is opened for the character it belongs to, and
        // the outfit is then looked up among its costumes.
        Screens.GetScreen<UpgradeCharacterScreen>().Show(new(_house.Get<ILoaderService>().FindCharacter(cardId)!));
        _house.Run(1);

        var outfit = Screens.GetScreen<UpgradeCharacterScreen>().Node.GetAllInChildren<CostumeView>().Find(v => v.Costume?.staticDataId == cardId)!;
        _house.Host.Tap(outfit.Node);
        Assert.Equal(hint, _house.TextOf("FloatingText/DescriptionText"));
    }

    private IUpgradeableCurrency Card(string id) => _house.Get<ICurrencyManager>().GetCurrency<IUpgradeableCurrency>(id)!;

    /// <summary>
    /// Gives the game a second after the tap, so that callers can read the result at once.
    /// </summary>
    private void Tap(string name)
    {
        _house.Host.Tap(name);
        _house.Run(1);
    }

    /// <summary>
    /// Starts the house itself, so a test must not have started it before. The find sets off a
    /// greeting, which is ended here, or it would lie over the upgrade screen that the caller wants
    /// to use.
    /// </summary>
    private UpgradeCharacterScreen OpenFound(string cardId, int copies)
    {
        _house.IsQuiet = true;
        _house.Start();
        Card(cardId).Add(copies);
        _house.EndCelebrations();
        var screen = Screens.GetScreen<UpgradeCharacterScreen>();
        screen.Show(_house.Get<Instantiator>().Create<UpgradeCharacterScreenController>(Card(cardId)));
        _house.Run(1);
        return screen;
    }

    /// <summary>
    /// Passes everything on to the real provider, except that a path with the name of the sparks
    /// counts as missing: HasAsset denies it and LoadAsset gives null.
    /// </summary>
    private sealed class WithoutSparks(IAssetProvider all) : IAssetProvider
    {
        public bool HasAtlas(string tag) => all.HasAtlas(tag);
        public string? GetAtlasPath(string tag) => all.GetAtlasPath(tag);
        public bool HasAsset(string path) => !IsSparks(path) && all.HasAsset(path);
        public T? LoadAsset<T>(string path) where T : class => IsSparks(path) ? null : all.LoadAsset<T>(path);
        public T[] LoadAllAssets<T>() where T : class => all.LoadAllAssets<T>();
        public void Reset() => all.Reset();

        private static bool IsSparks(string path) => path.Contains("EpicCharacterHeroMoment", StringComparison.OrdinalIgnoreCase);
    }
}
