/*
 * Checks the helpers in TivraExtensions: stage numbers read from ids, the kind of a card told by
 * its tags, the time left in a producer's cycle, and the shuffle. Where entities are needed, a
 * TestGame supplies the data and the container to create them.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Currencies;
using Tivra;
using Tivra.Fixtures;

namespace Brannock.Tests.App;

public sealed class TivraExtensionsTests
{
    /// <summary>
    /// Leading zeros are fine, but the prefix must match in case and nothing may follow the digits.
    /// The line break has its own case because a .NET pattern that ends in $ also matches before a
    /// final one.
    /// </summary>
    [Theory]
    [InlineData("stage_12", 12)]
    [InlineData("stage_001", 1)]
    [InlineData("stage_", -1)]
    [InlineData("Stage_3", -1)]
    [InlineData("stage_3_b", -1)]
    [InlineData("stage_3\n", -1)]
    [InlineData(null, -1)]
    public void Numbers_of_stages(string? id, int number) => Assert.Equal(number, TivraExtensions.InnerParseStageNumber(id));

    [Theory]
    [InlineData("tag_character_card_event", true, true, false)]
    [InlineData("tag_character_costume_card", true, false, true)]
    [InlineData("tag_generator_card", false, false, false)]
    public void A_costume_is_a_character_as_a_card_but_not_as_data(string tag, bool card, bool data, bool costume)
    {
        // The tag comes second in the list, so a check of the first tag alone would fail.
        var definition = StoredJson.Read<CorvaneUpgradeableCurrencyData>($$"""{ "_id": "card", "_resource": "character_card_splash.diver", "_tagIds": ["other", "{{tag}}"] }""");
        var game = new TestGame();
        game.data.AddData<IUpgradeableCurrencyData>(definition);
        var entity = definition.Create<IUpgradeableCurrency>(game.dependencyContainer)!;

        Assert.Equal((card, data, costume), (entity.IsCharacter(), definition.IsCharacter(), entity.IsCostume()));
        // A character's resource loses its "character_card_" prefix; other cards give null.
        Assert.Equal(card ? "splash.diver" : null, entity.GetCharacterPlotPointResource());
        Assert.Equal("1", entity.ToDisplayableLevel());
    }

    [Fact]
    public void A_producer_tells_what_is_left_of_its_cycle()
    {
        var game = new TestGame();
        game.AddGenerator("kettle", seconds: 60);
        game.Start();
        var kettle = game.Generator("kettle");
        kettle.Buy();
        game.Wait(15_000);

        // Times are in milliseconds: 60,000 for the cycle less the 15,000 waited.
        Assert.Equal(45_000, kettle.GetRemainingDuration(), 1.0);
        Assert.Null(kettle.GetUpgradeableCurrencyId());
    }

    [Fact]
    public void The_same_seed_shuffles_alike_and_loses_nothing()
    {
        int[] all = [.. Enumerable.Range(0, 20)];
        List<int> first = [.. all], second = [.. all];
        first.Shuffle(new Random(3));
        second.Shuffle(new Random(3));
        Assert.Equal(first, second);
        // The fixed seed means that this cannot fail by chance.
        Assert.NotEqual(all, first);
        Assert.Equal(all, first.Order());
    }
}
