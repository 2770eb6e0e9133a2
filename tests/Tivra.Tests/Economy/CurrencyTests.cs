/*
 * Checks currencies through their manager: amounts and notices, exchange values, availability,
 * unknown ids and the search by tags. The constructor registers tags, a rarity and three
 * currencies that differ in where their value and availability come from, then records the change
 * and obtained events as short texts. Tests compare those texts, the logged exceptions and the
 * values returned.
 */
namespace Tivra.Tests;

public class CurrencyTests
{
    private readonly DummyContext _root = new();
    private readonly ICurrencyManager _currencies;
    private readonly RecordingLogger _log = new();
    private readonly List<string> _notices = [];

    public CurrencyTests()
    {
        TivraLog.RegisterLogger(_log);
        _currencies = _root.Resolve<ICurrencyManager>();
        var definitions = _root.Resolve<IStaticDataManager>();
        definitions.AddDataCollection<ITagData>([new TagData("a"), new TagData("b"), new TagData("c")]);
        definitions.AddData<IRarityData>(new RarityData("rare", 4));
        // Gold takes its value from its rarity, wood carries its own, and iron has neither but is
        // available from the start.
        definitions.AddDataCollection<ICurrencyData>(
        [
            new CurrencyData("gold", "rare", tagIds: ["a", "b"]),
            new CurrencyData("wood", "", exchangeValue: 2.5, tagIds: ["b"]),
            new CurrencyData("iron", null, defaultAvailable: true),
        ]);
        var bus = _root.Resolve<IEventManager>();
        _root.SetContent("main_game");
        // The form is "gold 8>5 by -3": old amount, new amount and the signed difference.
        bus.Subscribe<CurrencyChangedEvent>(e => _notices.Add($"{e.currency.staticDataId} {e.oldValue}>{e.newValue} by {e.difference}"));
        bus.Subscribe<CurrencyObtainedEvent>(e => _notices.Add($"{e.currency.staticDataId} obtained"));
    }

    [Fact]
    public void AnyChangeMakesACurrencyObtainedOnce()
    {
        var gold = _currencies.GetCurrency("gold")!;
        Assert.False(gold.available || gold.obtained);

        // Adding nothing still counts as a change, so it makes the currency obtained and sends a
        // notice; the later changes do not repeat the obtained event.
        gold.Add(0);
        gold.Set(8);
        gold.Set(5);
        // Removing 6 from 5 gives -1: the amount is not held at zero, so a caller has to check
        // what is owned first.
        gold.Remove(6);

        Assert.True(gold.available && gold.obtained);
        Assert.Equal(["gold 0>0 by 0", "gold obtained", "gold 0>8 by 8", "gold 8>5 by -3", "gold 5>-1 by -6"], _notices);
    }

    [Theory]
    [InlineData("gold", 4)]
    [InlineData("wood", 2.5)]
    [InlineData("iron", 0)]
    public void TheRarityGivesTheValueUnlessTheCurrencyHasItsOwn(string id, double value)
    {
        Assert.Equal(value, _currencies.GetCurrency(id)!.GetExchangeValue());
        // Iron has no source for a value, so it gives 0 and logs an exception; the other two log
        // none.
        Assert.Equal(value <= 0, _log.exceptions.Count > 0);
    }

    /// <summary>
    /// Reset clears the availability that the definition granted, so a reset currency is not the
    /// same as a new one.
    /// </summary>
    [Fact]
    public void AResetTakesEvenTheFirstAvailabilityAway()
    {
        var iron = _currencies.GetCurrency("iron")!;
        Assert.True(iron.available);
        iron.currencySavedData.Reset();
        Assert.False(iron.available);
    }

    /// <summary>
    /// Exactly 10 is enough, with no tolerance above it. NaN and negative amounts are refused, even
    /// though 10 is more than -1.
    /// </summary>
    [Theory]
    [InlineData(10, true)]
    [InlineData(10.001, false)]
    [InlineData(double.NaN, false)]
    [InlineData(-1, false)]
    public void OwningExactlyTheAmountIsEnough(double amount, bool enough)
    {
        _currencies.SetCurrencyAmount("gold", 10);
        Assert.Equal(enough, _currencies.HasCurrencyAmount("gold", amount));
    }

    [Fact]
    public void AnUnknownIdIsReportedAndChangesNothing()
    {
        // An unknown id does not throw to the caller: the exception goes to the log, a read gives
        // 0 and no event is sent.
        _currencies.AddCurrencyAmount("silver", 5);

        Assert.Equal(0, _currencies.GetCurrencyAmount("silver"));
        Assert.All(_log.exceptions, exception => Assert.Equal("Currency id: silver not found", exception.Message));
        Assert.Empty(_notices);
    }

    /// <summary>
    /// Unknown tags are left out of the search, so "b" with "unknown" finds what "b" finds. When no
    /// known tag remains the result is null, while a known tag that no currency carries, such as
    /// "c", gives an empty one. The rarity's id works as a tag too.
    /// </summary>
    [Theory]
    [InlineData(new[] { "a", "b" }, true, new[] { "gold" })]
    [InlineData(new[] { "a", "b" }, false, new[] { "gold", "wood" })]
    [InlineData(new[] { "b", "unknown" }, true, new[] { "gold", "wood" })]
    [InlineData(new[] { "rare" }, true, new[] { "gold" })]
    [InlineData(new[] { "c" }, false, new string[0])]
    [InlineData(new[] { "unknown" }, false, null)]
    [InlineData(new string[0], true, null)]
    public void CurrenciesAreFoundByTheirTagsAndTheirRarity(string[] tagIds, bool all, string[]? expected)
    {
        var found = all ? _currencies.GetCurrenciesWithAllTags(tagIds) : _currencies.GetCurrenciesWithAnyTag(tagIds);
        Assert.Equal(expected, found?.Select(currency => currency.staticDataId));
    }

    [Fact]
    public void NothingToTestForMatchesNothing()
    {
        var tags = _root.Resolve<ITagService>();
        var carried = _currencies.GetCurrency("gold")!.tagDatas;

        // The rarity comes after the currency's own tags.
        Assert.Equal(["a", "b", "rare"], carried.Select(tag => tag.id));
        // An empty list of wanted tags gives false even for "all", unlike Enumerable.All, which is
        // true for an empty sequence.
        Assert.False(tags.ContainsAllTags(carried, Array.Empty<ITagData>()));
        Assert.False(tags.ContainsAnyTags(carried, Array.Empty<string>()));
        Assert.False(tags.ContainsTag(carried, ""));
    }
}
