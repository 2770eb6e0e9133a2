/*
 * Starts the whole game and checks that the language filter then bans a word spelt with digits but
 * passes a name with a number.
 */
using Skelmir.SDK;

namespace Brannock.Tests.App;

public sealed class WordFilterTests
{
    [Fact]
    public void The_start_fetches_the_word_lists_from_the_local_server()
    {
        using var house = new GameHouse();
        var filter = house.Start().Get<SkelmirSDK>().LanguageFilterController;

        Assert.True(filter.IsWordBanned("B4d W0rd"));
        Assert.False(filter.IsWordBanned("Odette 1905"));
    }
}
