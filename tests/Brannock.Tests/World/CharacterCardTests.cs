/*
 * Covers the ranking of rarities and the outfit a neighbour keeps in the saved data. The outfit
 * test announces a change through the event manager, restarts the same house and reads the costume
 * back. Both helpers ask the running house again at each call, so what is read after the restart
 * comes from the newly started game.
 */
using Brannock.Currencies;
using Brannock.Tests.App;
using Brannock.World;
using Tivra;

namespace Brannock.Tests.World;

public sealed class CharacterCardTests
{
    /// <summary>
    /// Minus one means that the first rarity ranks lower. An unknown name counts as equal to
    /// "rarity_Common", while "rarity_common", different only in its capital, ranks above it.
    /// </summary>
    [Theory]
    [InlineData("rarity_epic", "rarity_vip", -1), InlineData("rarity_vip", "rarity_epic", 1), InlineData("rarity_generator", "rarity_common", 1)]
    [InlineData("rarity_Common", "rarity_null", 0), InlineData("rarity_Common", "rarity_common", -1)]
    public void Rarities_have_an_order(string one, string other, int expected) =>
        Assert.Equal(expected, new RarityData(one).CompareRarityDataTo(new RarityData(other)));

    [Fact]
    public void A_neighbour_wears_the_same_after_a_restart_and_never_nothing()
    {
        using var house = new GameHouse().Start();
        Assert.Equal("character_card_tilly_e3", Wardrobe(house).costume);
        var events = house.Get<IEventManager>();
        var change = events.Get<CharacterCostumeChangedEvent>();
        change.Initialize(Tilly(house), "costume_card_tilly_e3_captain");
        events.Dispatch(change);
        house.Run(1);
        house.Quit();
        house.Start();
        Assert.Equal("costume_card_tilly_e3_captain", Wardrobe(house).costume);
        // A reset falls back to the character's own card, so the costume is not left empty.
        Wardrobe(house).Reset();
        Assert.Equal("character_card_tilly_e3", Wardrobe(house).costume);
    }

    private static ICharacter Tilly(GameHouse house) => house.Get<ILoaderService>().LoadEntity<ICharacter, ICharacterData>("character_tilly_e3")!;

    private static CorvaneCharacterSavedData Wardrobe(GameHouse house) => (CorvaneCharacterSavedData)Tilly(house).characterSavedData;
}
