/*
 * Drives the character list through its two drop-downs and reads back the rows it shows. The
 * constructor builds a town with three characters, dresses Splash and opens the tab, so each test
 * begins with the list on screen. Tests then choose an order or a filter by its visible text, or
 * change Splash's outfit while the list is open, and look at the rows under "FoundContainer".
 */
using Brannock.App;
using Brannock.Engine;
using Brannock.Tests.App;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Tests.World;

/// <summary>Splash wears his diver's outfit at level 3, Bramble can be raised, and Barnaby is of the family.</summary>
public sealed class CharacterListTests : IDisposable
{
    private const string SPLASH = "character_card_splash", DIVER = "costume_card_splash_diver";

    private readonly GameHouse _house = new() { Stage = "stage_002", IsQuiet = true };

    public CharacterListTests()
    {
        _house.Start();
        Currencies.AddCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID, 1000);
        // Zero copies are enough for a character to appear in the list, but leave nothing to raise
        // the card with. Bramble gets ten below, which is why "Can upgrade" puts that row first.
        foreach (var id in (string[])[SPLASH, DIVER, "character_card_barnaby_e1"]) Card(id).Add(0);
        Card("character_card_bramble").Add(10);
        _house.EndCelebrations();
        // Raises the saved level directly, from 1 to 3, without spending copies or Buttons.
        for (var i = 0; i < 2; i++) Card(DIVER).upgradeableSavedData.Upgrade();
        Wear(DIVER);
        _house.Host.Tap("charactersTab");
        _house.Run(1);
    }

    public void Dispose() => _house.Dispose();

    private ICurrencyManager Currencies => _house.Get<ICurrencyManager>();

    /// <summary>
    /// Cuts off the common prefix, so "character_barnaby_e1" is compared as "barnaby_e1".
    /// </summary>
    private IEnumerable<string> Found => _house.Host.Find("FoundContainer").GetAllInChildren<UpgradeableCharacterItem>()
        .Select(static item => item.Character.staticDataId["character_".Length..]);

    [Theory]
    [InlineData(null, "barnaby_e1")]
    [InlineData("Level", "splash")]
    [InlineData("Can upgrade", "bramble")]
    public void The_chosen_order_decides_who_comes_first_and_at_first_that_is_rarity(string? order, string first)
    {
        // With null the drop-down stays untouched, so that case tests the order the list opens
        // with.
        if (order is not null) Choose("OrderDropdown", order);

        // Four cards were handed out, but the diver's outfit belongs to Splash and gets no row of
        // its own, which leaves three.
        Assert.Equal((first, 3), (Found.First(), Found.Count()));
    }

    [Fact]
    public void A_business_can_be_chosen_as_filter_although_its_helper_wore_another_outfit_at_first()
    {
        // The list was opened with the diver's outfit on, so this changes clothes under an open
        // list. The short run lets the list take notice before the filter is used.
        Wear(SPLASH);
        _house.Run(0.1f);

        Choose("FilterDropdown", "Puddle Jumping Course");
        Choose("OrderDropdown", "Rarity");
        Assert.Equal(["splash"], Found);

        Choose("FilterDropdown", "Everybody");
        Assert.Equal(3, Found.Count());
    }

    [Fact]
    public void Every_filter_finds_somebody_also_after_a_change_of_outfit()
    {
        foreach (var outfit in (string[])[SPLASH, DIVER])
        {
            Wear(outfit);
            _house.Run(0.1f);
            // The options are read anew for each outfit, and copied to a list so that choosing one
            // cannot disturb the loop.
            Assert.All(_house.Host.Find("FilterDropdown").Need<DropDown>().Options.ToList(), filter =>
            {
                Choose("FilterDropdown", filter);
                Assert.Contains(_house.Get<ScreenManager>().GetScreen<UICharacterListScreen>().Node
                    .GetAllInChildren<UpgradeableCharacterItem>(), static item => item.Node.ActiveInTree);
            });
        }
    }

    [Fact]
    public void A_new_neighbour_who_can_be_raised_shows_both()
    {
        var card = _house.Host.Find("FoundContainer").GetAllInChildren<UpgradeableCharacterItem>()
            .Single(static item => item.Character.staticDataId.EndsWith("bramble", StringComparison.Ordinal)).Node;
        Assert.Equal((true, true), (card.Find("NewBadge")!.ActiveInTree, card.Find("LevelUpArrow")!.ActiveInTree));
        // Both marks may be active and still cover each other, so their places are compared too.
        Assert.NotEqual(card.Find("NewBadge")!.WorldPosition, card.Find("LevelUpArrow")!.WorldPosition);
    }

    private IUpgradeableCurrency Card(string id) => Currencies.GetCurrency<IUpgradeableCurrency>(id)!;

    private void Wear(string id) => _house.Get<ILoaderService>().FindCharacter(id)!.Wear(Card(id), _house.Get<IEventManager>());

    private void Choose(string dropDownName, string option)
    {
        var dropDown = _house.Host.Find(dropDownName).Need<DropDown>();
        // IndexOf would give -1 for a missing text, so a renamed option fails here with a clear
        // message and not later with a wrong choice.
        Assert.Contains(option, dropDown.Options);
        dropDown.Value = dropDown.Options.ToList().IndexOf(option);
    }
}
