/*
 * Checks how a business category is read and when the condition that starts a story is met. The
 * condition is started first, then the business is set up afresh and bought, and a counter on the
 * event shows how often it fired.
 */
using Brannock.World;
using Tivra;

namespace Brannock.Tests.World;

public sealed class GeneratorConditionTests
{
    /// <summary>
    /// Blank text becomes "None", but text with content keeps the spaces around it.
    /// </summary>
    [Theory]
    [InlineData("", "None"), InlineData("  ", "None"), InlineData(" shows ", " shows ")]
    public void A_category_that_says_nothing_is_none(string category, string shown) =>
        Assert.Equal(shown, new CorvaneGeneratorData("id", [], [], category).category);

    [Fact]
    public void A_story_starts_when_its_business_has_something_to_collect()
    {
        using var game = new GalleryHouse("New town");
        var (business, met) = (game.Generator(0), 0);
        var condition = new CorvaneGeneratorReadyToCollectActivationCondition(business.generatorData.id);
        condition.onConditionMet += () => met++;
        condition.Start(game.Get<IEventManager>(), game.Get<IContent>().currentStage!);
        business.Cleanup();
        business.Initialize();
        business.Buy();
        // Buying alone must not meet the condition; that takes the first finished cycle, which the
        // run below covers.
        Assert.Equal(0, met);
        game.Host.Run(2.1f);
        Assert.Equal(1, met);
        // After Cleanup another cycle finishes unheard, so the counter stays at one.
        condition.Cleanup();
        business.Collect(1);
        game.Host.Run(2.1f);
        Assert.Equal(1, met);
    }
}
