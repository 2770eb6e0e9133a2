/*
 * Plays the game through its tech tree screen and checks prices, bonuses, badges, requirements and
 * scrolling by the texts and nodes on show. The tests start with Open, which picks a stage, starts
 * the house, sets the Sunbeam balance and taps the tab. Currencies and Almanac ask the house again
 * at each use, so they need a started house. Some tests then act by taps, while others call the
 * node manager or the menu directly to reach a state faster.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Hud;
using Brannock.Progression;
using Brannock.Tests.App;
using Brannock.Ui;
using Tivra;

namespace Brannock.Tests.Progression;

public sealed class AlmanacScreenTests : IDisposable
{
    /// <summary>
    /// BADGE is the name of the badge's node and also the prefix of its label, which the tests read
    /// as BADGE + "Text".
    /// </summary>
    private const string SUNBEAMS = TivraExtensions.ASCENSION_CURRENCY_ID, BADGE = "TechTreeNotificationBox";
    private const string TILLY = "character_card_tilly_e3";

    private readonly GameHouse _house = new() { IsQuiet = true };

    public void Dispose() => _house.Dispose();

    private ICurrencyManager Currencies => _house.Get<ICurrencyManager>();
    private TechTreeScreen Almanac => _house.Get<ScreenManager>().GetScreen<TechTreeScreen>();

    /// <summary>
    /// Lets the game run on after the tap, so that the caller can read the result at once.
    /// </summary>
    private void Tap(string name)
    {
        _house.Host.Tap(name);
        _house.Run(1);
    }

    /// <summary>
    /// The balance can be set only after Start, because the currency manager comes from the running
    /// house. It is in place before the tab is tapped, so the screen opens with the right prices
    /// within reach.
    /// </summary>
    private void Open(string stage, double sunbeams)
    {
        _house.Stage = stage;
        _house.Start();
        Currencies.SetCurrencyAmount(SUNBEAMS, sunbeams);
        _house.Run(1);
        Tap("tech_treeTab");
    }

    [Fact]
    public void The_first_page_makes_the_puddle_course_pay_a_quarter_more_and_opens_three_others()
    {
        // Of the 12 Sunbeams the first page takes 5. The 7 left are too few for its second level
        // at 8, but enough for page_longer_feather.
        Open("stage_002", sunbeams: 12);
        var business = _house.Get<IContent>().currentStage!.FindEntityByGeneratorId("generator_puddle_course")!;
        Tap("homeTab");
        business.Buy();
        _house.Run(8);
        Tap("tech_treeTab");
        // Taken before the upgrade, since the page is checked as a factor of 1.25 on this payout
        // and not as a fixed sum.
        var payout = business.payout;
        Assert.Equal(("1", "5"), (_house.TextOf(BADGE + "Text"), _house.TextOf("PriceText")));
        // The pages share the root page's parent, so searching from there finds the whole map. The
        // count must match the manager's nodes.
        Assert.Equal(Almanac.RootNode.Node.Parent!.GetAllInChildren<TechTreeResearchNode>().Count, _house.Get<INodeManager>().Nodes.Count);

        Tap("SelectedNode//UpgradeButton");
        Assert.Equal(payout * 1.25, business.payout, tolerance: 1e-9);
        Assert.Equal(7, Currencies.GetCurrencyAmount(SUNBEAMS));
        Assert.Equal("+0%", _house.TextOf("BusinessBought//BonusOld"));
        Assert.Equal("+25%", _house.TextOf("BusinessBought//BonusNew"));
        Tap("BusinessBought//ContinueButton");
        // Each level adds 25%, so the preview of level two reads +50%. The badge counts 3 although
        // this page is now too dear.
        Assert.Equal(("3", "8", "+50%"), (_house.TextOf(BADGE + "Text"), _house.TextOf("PriceText"), _house.TextOf("BonusNew")));

        // Goes past the Tap helper so that no time passes before the floating message is read.
        _house.Host.Tap("SelectedNode//UpgradeButton");
        Assert.Equal("Not enough Sunbeams yet.", _house.TextOf("FloatingText/DescriptionText"));
        Assert.Equal(7, Currencies.GetCurrencyAmount(SUNBEAMS));

        Tap("page_longer_feather");
        Tap("SelectedNode//UpgradeButton");
        Assert.Equal("IN PROGRESS", _house.TextOf("StatusText"));
        Assert.False(_house.Shows(BADGE));

        _house.Quit();
        // One level of the first page and one of page_longer_feather make 2, which must survive
        // the restart.
        Assert.Equal(2, _house.Start().Get<INodeManager>().Nodes.Values.Sum(static node => node.CurrentLevel));
    }

    [Fact]
    public void A_locked_page_says_what_it_needs()
    {
        // The balance is high so that the requirement, not the price, is what the test meets.
        Open("stage_002", sunbeams: 100);
        Tap("page_richer_sock_dryer");
        var rows = _house.Host.Find("RequirementContainer").GetAllInChildren<NodeRequirementItem>()
            .Select(static row => (row.Node.Need<Label>("RequirementText").Text, row.Node.Find("Checkmark")!.ActiveSelf));

        // Stage two already meets the chapter row. The second row stays unticked because no page
        // has been bought.
        Assert.Equal([("Chapter 2", true), ("Richer Singing Kettle Cart lv 1", false)], rows);
        Assert.Equal("First you need:", _house.TextOf("SelectedNode//NameText"));
        Assert.False(_house.Shows("SelectedNode//UpgradeButton"));
    }

    [Fact]
    public void The_map_scrolls_to_its_last_page_and_opens_there_again()
    {
        Open("stage_004", sunbeams: 0);
        // The drag brings the lower pages into reach of the next tap.
        _house.Host.Drag("page_sunnier_spells", new(0, 350));
        _house.Run(1);
        Tap("page_cheaper_moon_bakery");
        Tap("homeTab");
        Tap("tech_treeTab");

        Assert.Equal("page_cheaper_moon_bakery", Almanac.SelectedNode.SelectedNode?.staticDataId);
        // Position 0 is the end of the map. It must hold after leaving for the home tab and coming
        // back, together with the selected page.
        Assert.Equal(0, Almanac.ScrollRect.VerticalPosition, tolerance: 0.01);
    }

    [Fact]
    public void Every_page_has_its_words_and_a_cost_page_counts_downwards()
    {
        Open("stage_004", sunbeams: 0);
        // A locked page shows "First you need:" in place of its name, so requirements are ignored
        // here to let the real words appear.
        _house.Preferences.SetBool(NodePreferences.IGNORE_NODE_REQUIREMENTS_KEY, true);
        foreach (var id in _house.Get<INodeManager>().Nodes.Keys)
        {
            Almanac.GetNode(id)!.SelectNode();
            // A brace left in the text would be a placeholder that nothing has filled in.
            Assert.DoesNotContain('{', _house.TextOf("SelectedNode//NameText") + _house.TextOf("SelectedNode//DescriptionText"));
        }
        Almanac.GetNode("page_cheaper_kettle_cart")!.SelectNode();
        Assert.Equal(("-0%", "-5%"), (_house.TextOf("BonusOld"), _house.TextOf("BonusNew")));
    }

    [Theory]
    [InlineData("page_richer_kettle_cart", null)]
    [InlineData("page_longer_feather", null)]
    [InlineData("page_richer_puddle_course", "Not in this chapter")]
    [InlineData("page_faster_thunder_theatre", "Waits at Snail Hill")]
    public void A_page_says_where_its_business_is_if_not_in_this_chapter(string page, string? place)
    {
        Open("stage_003", sunbeams: 0);
        _house.Preferences.SetBool(NodePreferences.IGNORE_NODE_REQUIREMENTS_KEY, true);
        Almanac.GetNode(page)!.SelectNode();
        // A hidden badge counts as null, so the null cases above demand that no badge is shown at
        // all.
        Assert.Equal(place, _house.Shows("AwayBadge") ? _house.TextOf("AwayBadge/AvailableText") : null);
    }

    [Fact]
    public void Only_pages_that_help_in_this_chapter_invite_the_player()
    {
        const string here = "page_richer_kettle_cart", away = "page_richer_sock_dryer";
        Open("stage_003", sunbeams: 1000);
        // The kettle cart's first level is what the sock dryer page needs, so this opens the away
        // page too. The upgrades bypass the screen, which is why it is told to refresh afterwards.
        foreach (var id in (string[])["page_richer_puddle_course", here]) _house.Get<INodeManager>().GetNode(id)!.Upgrade();
        Almanac.UpdateRemainingNodes();

        Almanac.GetNode(away)!.SelectNode();
        // The away page could be bought, so only its business's absence can explain why it does
        // not invite.
        Assert.Equal(("Not in this chapter", true), (_house.TextOf("AwayBadge/AvailableText"), Almanac.SelectedNode.SelectedNode!.CanUpgrade(false)));
        // A page invites when its notification icon is active. The badge must show the same number
        // as there are such pages.
        var inviting = Almanac.RootNode.Node.Parent!.GetAllInChildren<TechTreeResearchNode>()
            .Where(static page => page.Node.Find("NotificationIcon")!.ActiveSelf).Select(static page => page.Id).ToArray();
        Assert.Contains(here, inviting);
        Assert.DoesNotContain(away, inviting);
        Assert.Equal($"{inviting.Length}", _house.TextOf(BADGE + "Text"));
    }

    [Fact]
    public void A_new_card_leads_home_only_while_the_almanac_is_open()
    {
        Open("stage_003", sunbeams: 0);
        Tap("storeTab");
        Currencies.AddCurrencyAmount("character_card_splash", 1);
        // From the store tab the first card must leave the home button unselected.
        Assert.False(_house.Get<MenuBottomHUD>().GetMenuButtonsStructByType(MenuButtonTypes.HOME)!.Button!.IsSelected);

        _house.Get<MenuBottomHUD>().SetButtonSelected(MenuButtonTypes.TECH_TREE);
        Currencies.AddCurrencyAmount(TILLY, 1);
        // Read straight after the card arrives, without running the game, while the screen is
        // still on its way out.
        Assert.True(Almanac.IsHiding);
    }
}
