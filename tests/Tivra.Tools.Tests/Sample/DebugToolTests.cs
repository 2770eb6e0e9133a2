/*
 * Uses the debug page of the sample game, whose tools grant currency, complete stages, skip time,
 * switch boosts and content and give rewards. The constructor opens the page for each test on a
 * game that starts with 5 coins and 5 gems. A test then fills in a tool, taps its button and reads
 * the effect from the game's amounts or texts.
 */
namespace Tivra.Tools.Tests;

public sealed class DebugToolTests : SampleTest
{
    public DebugToolTests() => Open("Debug");

    /// <summary>
    /// The field drops characters that cannot continue a number: "K-1.2.3" loses the K, the minus
    /// and the second point, and "2K5" loses the digit after its suffix. "1.5q" and "1zz" have a
    /// possible shape and stay in the field, but their suffixes are unknown, so nothing is granted.
    /// </summary>
    [Theory]
    [InlineData("12.5K", "12.5K", 12_500)]
    [InlineData("K-1.2.3", "1.23", 1.23)]
    [InlineData("2K5", "2K", 2000)]
    [InlineData("1.5q", "1.5q", 0)]
    [InlineData("1zz", "1zz", 0)]
    public void The_currency_tool_grants_what_it_can_read(string typed, string taken, double granted)
    {
        Type("CurrencyTool//InputField", typed);
        Tap("CurrencyTool//ToolButton");

        Assert.Equal((taken, 5 + granted), (Text("CurrencyTool//InputField"), Amount("coins")));
    }

    [Fact]
    public void One_click_completes_each_stage_and_the_last_leads_back_to_the_first()
    {
        // The game starts in stage_1 and has two stages, so the second ascension has to lead back
        // to the first.
        foreach (var next in new[] { "stage_2", "stage_1", "stage_2" })
        {
            Tap("StageTool//ToolButton");
            CloseDialogs();
            Assert.Equal(("Units: 50 (Target 3)", false), (Text("mill//GeneratorUnits"), CanUse("StageTool//ToolButton")));
            Tap("AscendButton", Close);
            Assert.Equal($"Stage ID: {next}", Text("StageId"));
        }
    }

    [Fact]
    public void The_first_stage_asks_for_nothing_impossible_when_no_card_can_grow_any_more()
    {
        // The loop below ends only at the top level, so the gems and the 100 pieces of each card
        // have to cover every upgrade.
        Give("gems", 1000);
        foreach (var card in Resolve<IEntityCache>().GetEntities<IUpgradeableCurrency>())
        {
            Give(card.staticDataId, 100);
            while (!card.isMaxLevel) card.Upgrade();
        }

        Tap("StageTool//ToolButton");
        CloseDialogs();

        // With every card at its top level, a goal that asks for an upgrade could not be met any
        // more, yet the stage must still open its ascension.
        Assert.True(CanUse("AscendButton"));
    }

    [Fact]
    public void Tools_that_are_shown_again_suggest_what_the_goals_ask_for()
    {
        Tap("StageTool//ToolButton");
        CloseDialogs();
        Tap("AscendButton", Close);
        // Picking gems moves the tool away from the suggestion, so that its return to coins below
        // can be seen.
        Choose("CurrencyTool//Dropdown", "gems");

        Tap("ToggleButton");
        Assert.False(Shows("ToolButton"));
        Tap("ToggleButton");

        Assert.Equal(("coins", "12.5K"), (Text("CurrencyTool//Dropdown"), Text("CurrencyTool//InputField")));
        Assert.Equal("90", Text("TimeSkipTool//InputField"));
    }

    [Fact]
    public void A_timed_boost_is_extended_and_runs_out_and_a_plain_one_is_switched()
    {
        // The first tap starts the boost and the second adds to its time, which leaves just under
        // two minutes. Skipping 120 seconds therefore ends it.
        Tap("BoostTool//ToolButton", "BoostTool//ToolButton");
        Assert.Equal("00:01:59", Text("double_payout//ProgressSlider"));
        Skip(120);
        Assert.False(Shows("double_payout"));

        Choose("BoostTool//Dropdown", "double_speed");
        Tap("BoostTool//ToolButton");
        Assert.Equal(("Toggle", true), (Text("BoostTool//ToolButton"), Shows("double_speed")));
        Tap("double_speed//DeactivateButton");
        Assert.False(Shows("double_speed"));
    }

    /// <summary>
    /// The automated farm earns 10 coins a second, so 3600 seconds give 36,000. 1e30 is a number
    /// but far too long a time, and like plain text it grants nothing.
    /// </summary>
    [Theory]
    [InlineData("3600", 36_000)]
    [InlineData("soon", 0)]
    [InlineData("1e30", 0)]
    public void A_time_skip_grants_the_earnings(string seconds, double coins)
    {
        AutomateFarm();
        Type("TimeSkipTool//InputField", seconds);

        Tap("TimeSkipTool//ToolButton");

        Assert.Equal(coins, Amount("coins"), 0.01);
    }

    [Fact]
    public void Rewards_and_cards_are_granted_once_also_after_a_switch_of_content()
    {
        // The content is switched first, because a tool that still listened for the old content as
        // well would grant twice: 25 gems instead of 5 + 10, or 14 cards instead of 7.
        Choose("ContentTool//Dropdown", "harvest_fair");
        Tap("ContentTool//ToolButton");
        Choose("RewardTool//Dropdown", "few_gems");
        Choose("CurrencyTool//Dropdown", "All Upgradeable Currencies");
        Type("CurrencyTool//InputField", "7");

        Tap("RewardTool//ToolButton", "CurrencyTool//ToolButton");

        Assert.Equal(("Stage ID: fairground", 15, 7, 7), (Text("StageId"), Amount("gems"), Amount("farmer"), Amount("baker")));
    }
}
