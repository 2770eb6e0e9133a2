/*
 * Offers debug options that add and remove currencies or start a timed boost, with the helpers
 * that the card options use too. ParseAmount reads the amount, FindCurrency turns the id into a
 * currency, and only then does the currency manager change the balance. A bad amount or an unknown
 * id is logged and changes nothing. The isCardLike flag decides whether an event's own variant may
 * take the place of the id.
 */
using Brannock.App;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Debug;

public sealed partial class DebugOptions
{
    /// <summary>
    /// Kept as text and parsed at each use, so a bad entry is reported only when an option is run.
    /// </summary>
    [Option(CURRENCY)]
    public string Amount { get; set; } = "1e6";

    private ICurrencyManager Currencies => Get<ICurrencyManager>();
    private CurrencyService MainCurrencies => Get<CurrencyService>();
    private string[] TimeSkipIds => ListCurrencies(static currency => currency.currencyData.ContainsTag(TivraExtensions.TAG_TIME_SKIP));

    /// <summary>
    /// The id comes from the currency itself and not from a shortened list, so isCardLike is false
    /// here and for the other main currencies.
    /// </summary>
    [Option(CURRENCY, Needs = typeof(CurrencyService))]
    public void AddIdle() => AddCurrency(MainCurrencies.IdleCurrency!.staticDataId, Amount, isCardLike: false);

    [Option(CURRENCY, Needs = typeof(CurrencyService))]
    public void RemoveIdle() => RemoveCurrency(MainCurrencies.IdleCurrency!.staticDataId, Amount, isCardLike: false);

    [Option(CURRENCY, Needs = typeof(CurrencyService))]
    public void AddSoft() => AddCurrency(MainCurrencies.SoftCurrency!.staticDataId, Amount, isCardLike: false);

    [Option(CURRENCY, Needs = typeof(CurrencyService))]
    public void RemoveSoft() => RemoveCurrency(MainCurrencies.SoftCurrency!.staticDataId, Amount, isCardLike: false);

    [Option(CURRENCY, Needs = typeof(CurrencyService))]
    public void AddHard() => AddCurrency(MainCurrencies.HardCurrency!.staticDataId, Amount, isCardLike: false);

    [Option(CURRENCY, Needs = typeof(CurrencyService))]
    public void RemoveHard() => RemoveCurrency(MainCurrencies.HardCurrency!.staticDataId, Amount, isCardLike: false);

    [Option(CURRENCY, Needs = typeof(CurrencyService))]
    public void AddAscension() => AddCurrency(MainCurrencies.AscensionCurrency!.staticDataId, Amount, isCardLike: false);

    [Option(CURRENCY, Needs = typeof(CurrencyService))]
    public void RemoveAscension() => RemoveCurrency(MainCurrencies.AscensionCurrency!.staticDataId, Amount, isCardLike: false);

    [Option(CURRENCY, Needs = typeof(ILoaderService))]
    public void AddTimedBoost()
    {
        // Only the first timed boost found is activated, even if there are several.
        var boost = Get<ILoaderService>().LoadAllEntitiesOfType<IBoost, IBoostData>().OfType<TimedBoost>().FirstOrDefault();
        if (boost is null) Log.Error("Timed boost couldn't be found");
        else boost.Activate();
    }

    [Option(CURRENCY, Needs = typeof(ICurrencyManager), Choices = nameof(TimeSkipIds))]
    public string TimeSkipIdSelector
    {
        get => ChosenOrFirst(field, TimeSkipIds);
        // Clears the same flag as the card selector, so CardId goes back from the typed id to
        // CardIdSelector.
        set => (field, m_shouldUseCustomField) = (value, false);
    }

    [Option(CURRENCY)]
    public string TimeSkipAmount { get; set; } = "10";

    /// <summary>
    /// Card-like because ListCurrencies may have cut the event's prefix from the id, and
    /// CheckCurrencyId has to put it back.
    /// </summary>
    [Option(CURRENCY, Needs = typeof(ICurrencyManager))]
    public void AddTimeSkipCurrency() => AddCurrency(TimeSkipIdSelector, TimeSkipAmount, isCardLike: true);

    /// <summary>
    /// Null means that the text could not be read and that this is already logged under the
    /// operation's name, so callers just return.
    /// </summary>
    private static double? ParseAmount(string text, string operation)
    {
        var amount = EconomySheet.ReadAmount(text);
        if (amount is null) Log.Error($"[DebugOptions.{operation}]: Invalid currency amount");
        return amount;
    }

    /// <summary>An event's own variant is listed under the id of the main game's.</summary>
    private string[] ListCurrencies(Predicate<ICurrency> isOfKind)
    {
        var prefix = $"{Get<ContentIdentity>().CurrentContentId}_";
        // Without a currency manager the list is empty, and no error is raised.
        var currencies = Find<ICurrencyManager>()?.GetAllCurrencies(isOfKind) ?? [];
        // In an event "regatta", "regatta_generator_card_kettle_cart" is listed as
        // "generator_card_kettle_cart". Distinct then merges it with the main game's card of that
        // id.
        return [.. currencies.Select(currency => currency.staticDataId.Replace(prefix, "", StringComparison.Ordinal)).Distinct()];
    }

    /// <summary>Inside an event a card-like id means the event's own variant, if there is one.</summary>
    private string CheckCurrencyId(string id, bool isCardLike)
    {
        if (!isCardLike || Content.IsMainGame()) return id;
        // Reverses the cut made in ListCurrencies. If the event has no data under the longer id,
        // the plain one is used and the log says so.
        var eventsOwn = $"{Content.staticDataId}_{id}";
        if (Get<IStaticDataManager>().HasData<ICurrencyData>(eventsOwn)) return eventsOwn;
        Log.Info($"Instead giving: {eventsOwn}, adding: {id}");
        return id;
    }

    private ICurrency? FindCurrency(string id, bool isCardLike)
    {
        var currency = MainCurrencies.GetCurrency(CheckCurrencyId(id, isCardLike));
        if (currency is null) Log.Error($"[DebugOptions]: There is no currency '{id}'");
        return currency;
    }

    private void AddCurrency(string id, string amountText, bool isCardLike)
    {
        // The amount is read first, so a bad one ends here before any currency is looked up, and
        // just one error is logged.
        if (ParseAmount(amountText, nameof(AddCurrency)) is not { } amount || FindCurrency(id, isCardLike) is not { } currency) return;
        // Keeps the sum finite: with a balance of 1e308, adding 1e308 is cut to about 0.8e308, and
        // at double.MaxValue 0 is added.
        Currencies.AddCurrencyAmount(currency.staticDataId, Math.Min(amount, double.MaxValue - currency.Get()));
        Log.Info($"[DebugOptions.AddCurrency]: '{currency.staticDataId}' is now {currency.Get()}");
    }

    private void RemoveCurrency(string id, string amountText, bool isCardLike)
    {
        if (ParseAmount(amountText, nameof(RemoveCurrency)) is not { } amount || FindCurrency(id, isCardLike) is not { } currency) return;
        // A balance equal to the amount is still removed the plain way and leaves 0.
        if (currency.Get() >= amount)
        {
            Currencies.RemoveCurrencyAmount(currency.staticDataId, amount);
            return;
        }
        // Asking for more than there is empties the balance: 10 from 4 leaves 0, with this
        // warning.
        Log.Warning($"[DebugOptions.RemoveCurrency]: The currency '{currency.staticDataId}' has less units than {amount}. Now it has 0");
        // Even an amount of none would make a card obtained
        if (currency.Get() > 0) Currencies.SetCurrencyAmount(currency.staticDataId, 0);
    }
}
