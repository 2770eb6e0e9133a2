/*
 * Plays the Almanac's pages in a PacingGame and checks what they change, cost and give back.
 * Chapter makes a game at a given chapter, BuyAnyway buys a level past the requirements, and a
 * measure reads the number that the page should move. Effects are judged against a twin game
 * without the page, so the expected values are factors and not payouts. MORE_PAGES has to go into
 * a restarted game as well, or page_upgrade and page_tag would be missing from it.
 */
using Brannock.App;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Tests.World;
using Tivra;

namespace Brannock.Tests.Progression;

/// <summary>The four kinds that a feature has to ask for are in <see cref="BonusPageTests"/>.</summary>
public sealed class NodeTests
{
    private const string SUNBEAMS = TivraExtensions.ASCENSION_CURRENCY_ID, PEARLS = TivraExtensions.HARD_CURRENCY_ID;
    private const string ROOT = "page_richer_puddle_course", BAKERY = "generator_moon_bakery", TILLY = "character_card_tilly_e3";
    /// <summary>The two kinds that the Almanac has no page of yet.</summary>
    private const string MORE_PAGES = """
        { "INodeData": [
          { "$type": "GeneratorUpgradeNodeData", "_id": "page_upgrade", "_cost": [0.5, 0.75], "_bonus": [3, 4],
            "_modifierDatas": [
                { "_modifiableId": "generator_moon_bakery", "_modifierCategoryId": "generator_payout", "_amounts": [3, 4] }] },
          { "$type": "TagNodeData", "_id": "page_tag", "_cost": [1], "_bonus": [5],
            "_modifierDatas": [{ "_affectAll": true, "_modifierCategoryId": "generator_payout", "_amounts": [5] }] } ] }
        """;

    /// <summary>
    /// A measure that needs a business or a running boost sees to it by itself, so it works in a
    /// new game, a restarted one and a later chapter alike. Speed is one over the duration, which
    /// puts a faster business above 1. Cards count from 1 because the twin holds none and is the
    /// divisor: one gift gives (1 + 1) / (1 + 0) = 2.
    /// </summary>
    private static readonly Dictionary<string, Func<PacingGame, double>> s_measures = new()
    {
        ["payout"] = static game => Bought(game, BAKERY).payout,
        ["speed"] = static game => 1 / (double)Bought(game, "generator_thunder_theatre").duration,
        ["price"] = static game => game.economy.GetIncrementGeneratorUnitCost(1, Bought(game, BAKERY), true),
        ["gatherer"] = static game => game.content.collectorEntities[0].payout,
        ["boosted payout"] = static game =>
        {
            Boost(game).Activate();
            return Bought(game, BAKERY).payout;
        },
        ["cards"] = static game => 1 + game.currencies.GetCurrencyAmount(TILLY),
    };

    /// <summary>
    /// The number counts from 1 and the stage index from 0, so chapter 4 is index 3. Sunbeams are
    /// set last and replace whatever the way there has brought in.
    /// </summary>
    private static PacingGame Chapter(int number, double sunbeams = 0)
    {
        var game = new PacingGame(deck: 1, moreData: MORE_PAGES);
        while (game.content.currentStageIndex < number - 1) game.content.AdvanceStage();
        game.currencies.SetCurrencyAmount(SUNBEAMS, sunbeams);
        return game;
    }

    private static PacingGame Restart(PacingGame game)
    {
        var saves = game.Resolve<ISerializer>();
        // Unsaved changes have to be written first, since the next game learns of this one only
        // through the serializer.
        saves.SerializeDirty();
        return new(deck: 1, saves: saves, moreData: MORE_PAGES);
    }

    private static TimedBoost Boost(PacingGame game) => game.Resolve<IEntityCache>().GetEntity<TimedBoost>("boost_sunny_spell")!;

    private static IGeneratorEntity Bought(PacingGame game, string generatorId)
    {
        var business = game.stage.FindEntityByGeneratorId(generatorId)!;
        if (business.IsBought()) return business;
        game.currencies.AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, business.costToBuy);
        business.Buy();
        return business;
    }

    private static void BuyAnyway(PacingGame game, string page)
    {
        game.Resolve<IPreferences>().SetBool(NodePreferences.IGNORE_NODE_REQUIREMENTS_KEY, true);
        game.almanac.GetNode(page)!.Upgrade();
    }

    [Theory]
    [InlineData("page_richer_moon_bakery", "payout", 1.25)]
    [InlineData("page_faster_thunder_theatre", "speed", 1.1)]
    [InlineData("page_cheaper_moon_bakery", "price", 0.95)]
    [InlineData("page_upgrade", "payout", 3)]
    [InlineData("page_tag", "payout", 5)]
    [InlineData("page_deeper_pockets", "gatherer", 1.25)]
    [InlineData("page_sunnier_spells", "boosted payout", 1.25)]
    [InlineData("page_gift_for_tilly", "cards", 2)]
    public void Each_kind_changes_its_own_number_at_once_after_a_restart_and_in_the_next_chapter(string page, string what, double factor)
    {
        var (with, without, measure) = (Chapter(4), Chapter(4), s_measures[what]);
        // Puts the business or the boost in place before the page is bought, so the first
        // comparison shows that a page also reaches what is already there.
        measure(with);
        BuyAnyway(with, page);
        Compare();

        (with, without) = (Restart(with), Restart(without));
        Compare();

        with.content.AdvanceStage();
        without.content.AdvanceStage();
        Compare();

        // Reads both variables at each call, so after the restart it compares the new games.
        void Compare() => Assert.Equal(factor, measure(with) / measure(without), tolerance: 1e-3);
    }

    [Fact]
    public void Sunnier_spells_count_only_while_a_boost_runs()
    {
        var game = Chapter(4);
        var plain = Bought(game, BAKERY).payout;
        BuyAnyway(game, "page_sunnier_spells");
        Assert.Equal(plain, Bought(game, BAKERY).payout);

        Boost(game).Activate();
        Boost(game).Deactivate();
        Assert.Equal(plain, Bought(game, BAKERY).payout);
    }

    /// <summary>
    /// Seven calls are more than the root has levels, and a refused one may neither raise the level
    /// nor cost anything. 4 sunbeams leave the root at level 0, 5 pay for level 1, and 1000 stop at
    /// level 5.
    /// </summary>
    [Theory]
    [InlineData(1, 100, ROOT, NodeStatus.LOCKED, 0)]
    [InlineData(2, 4, ROOT, NodeStatus.UNLOCKED, 0)]
    [InlineData(2, 5, ROOT, NodeStatus.IN_PROGRESS, 1)]
    [InlineData(2, 1000, ROOT, NodeStatus.COMPLETED, 5)]
    [InlineData(2, 1000, "page_longer_feather", NodeStatus.LOCKED, 0)]
    public void A_page_needs_its_chapter_its_parents_and_its_price(int chapter, double sunbeams, string page, NodeStatus status, int level)
    {
        var game = Chapter(chapter, sunbeams);
        var node = game.almanac.GetNode(page)!;
        for (var i = 0; i < 7; i++) node.Upgrade();

        Assert.Equal((status, level), (node.GetNodeStatus(), node.CurrentLevel));
        Assert.Equal(sunbeams - node.nodeData.cost.Take(level).Sum(), game.currencies.GetCurrencyAmount(SUNBEAMS));
    }

    /// <summary>
    /// The full reset costs 50 pearls or whatever is there: 60 leave 10, and 20 leave 0.
    /// </summary>
    [Theory]
    [InlineData(60, 10)]
    [InlineData(20, 0)]
    public void A_reset_refunds_every_price_in_full_leaves_the_gifts_and_takes_no_more_pearls_than_there_are(int pearls, int left)
    {
        var game = Chapter(3, sunbeams: 100);
        game.currencies.SetCurrencyAmount(PEARLS, pearls);
        foreach (var page in (string[])["page_upgrade", "page_upgrade", "page_gift_for_tilly", "page_gift_for_tilly"])
            BuyAnyway(game, page);
        Assert.Equal(0, game.almanac.GetNode("page_upgrade")!.ResetNode(isDebug: false));
        var reported = 0;
        game.Resolve<IEventManager>().Subscribe<ResetAllNodesEvent>(reset => reported = reset.AscensionRefunded);

        game.almanac.ResetAllNodes(isDebug: true);

        Assert.False(game.almanac.HasProgress());
        // The two levels of page_upgrade cost 0.5 + 0.75 = 1.25, of which the event's whole number
        // shows 1. The balance below is back at exactly 100, so the fraction is refunded too.
        Assert.Equal(1 + 5 + 8, reported);
        Assert.Equal([100, left, 1 + 2], ((string[])[SUNBEAMS, PEARLS, TILLY]).Select(game.currencies.GetCurrencyAmount));
    }

    [Fact]
    public void The_debug_switch_buys_all_pages_above_the_bought_one()
    {
        var game = Chapter(2, sunbeams: 1000);
        game.Resolve<IPreferences>().SetBool(NodePreferences.PURCHASE_NODE_REQUIREMENTS_KEY, true);
        BuyAnyway(game, "page_richer_sock_dryer");

        // Two pages are filled to level 5, and the one asked for gets a single level. Only levels
        // of 0 are dropped, so a further page bought by mistake would lengthen the list.
        Assert.Equal([5, 5, 1], game.almanac.Nodes.Values.Select(static node => node.CurrentLevel).Where(static level => level > 0));
    }
}
