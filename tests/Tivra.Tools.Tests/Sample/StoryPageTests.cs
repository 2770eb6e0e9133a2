/*
 * Checks when the stories of the sample play, wait for a dialog or are missing. xUnit builds the
 * class anew for each test, so every test starts on a freshly opened Story page with the first
 * story on the screen.
 */
namespace Tivra.Tools.Tests;

public sealed class StoryPageTests : SampleTest
{
    public StoryPageTests() => Open("Story");

    [Fact]
    public void A_story_plays_when_its_condition_is_met_and_waits_for_a_dialog()
    {
        Assert.Equal("This story plays when the stage begins.", Text("Body/Text"));
        Tap("ContinueButton", "ContinueButton", "farm//BuyButton", "buy_a_farm//ClaimButton");
        Assert.False(Shows("Player"));

        Tap(Close);
        Assert.Equal("One goal later...", Text("ActorRoot"));
        // The title stands alone at first; the body text is looked for after it has had 1.1
        // seconds to pass.
        Host.Run(1.1f);
        Assert.Equal("This story waited until the dialog was closed.", Text("Body/Text"));
        Tap("ContinueButton");
        Assert.False(Shows("Player"));
    }

    [Fact]
    public void A_story_that_a_dialog_interrupts_is_not_resumed_but_the_tool_plays_it()
    {
        // Comes up while the first story is still playing, which is what interrupts it.
        The<CanvasGenericDialog>().Show(CanvasGenericDialog.DialogId.GachaReceived, "", "", "Okay", null);
        Settle();
        Tap(Close);
        Assert.False(Shows("Player"));

        Choose("StoryTool//Dropdown", "welcome");
        Tap("StoryTool//ToolButton");
        Assert.Equal("This story plays when the stage begins.", Text("Body/Text"));
    }

    [Fact]
    public void A_stage_without_stories_offers_none()
    {
        Tap("ContinueButton", "ContinueButton");
        Resolve<IContent>().BeginAscension();
        Settle();
        Tap(Close);

        Assert.Equal(("N/A", false), (Text("StoryTool//Dropdown"), CanUse("StoryTool//ToolButton")));
    }
}
