/*
 * Finds the entities of the main currencies and tells whether a card belongs to a producer, a
 * character or the store. The currency lookups work on demand from the static data. The three id
 * sets behind the Has methods are filled by Initialize, and until it has run those methods answer
 * false.
 */
using Brannock.App;
using Tivra;

namespace Brannock.Currencies;

/// <summary>The four main currencies. Inside an event its own variants come first.</summary>
public sealed class CurrencyService(IStaticDataManager staticDataManager, ILoaderService loaderService, ContentIdentity identity)
    : IInitializable
{
    /// <summary>Of this town. The identity names the next content already while the loading screen fades in.</summary>
    private readonly string? m_eventId = identity.CurrentEventContentId;
    private HashSet<string> m_generatorCurrencies = [];
    private HashSet<string> m_characterCurrencies = [];
    private HashSet<string> m_storeCurrencies = [];

    public ICurrency? IdleCurrency => GetCurrentContentCurrency(TivraExtensions.IDLE_CURRENCY_ID);
    public ICurrency? SoftCurrency => GetCurrentContentCurrency(TivraExtensions.SOFT_CURRENCY_ID);
    public ICurrency? HardCurrency => GetCurrentContentCurrency(TivraExtensions.HARD_CURRENCY_ID);
    public ICurrency? AscensionCurrency => GetCurrentContentCurrency(TivraExtensions.ASCENSION_CURRENCY_ID);

    public void Initialize()
    {
        // Collectors count as generators here.
        m_generatorCurrencies =
            FirstCards([.. staticDataManager.GetAllData<IGeneratorData>(), .. staticDataManager.GetAllData<ICollectorData>()]);
        // Characters without an active card give null, which OfType drops.
        m_characterCurrencies =
            [.. staticDataManager.GetAllData<ICharacterData>().Select(static c => c.GetActiveUpgradeableCurrencyId()).OfType<string>()];
        var timeSkips = staticDataManager.GetData<ICurrencyData>(static c => c.ContainsTag(TivraExtensions.TAG_TIME_SKIP));
        m_storeCurrencies = [.. timeSkips.Select(static c => c.id)];
    }

    /// <summary>
    /// In an event "x" the id "soft" is tried as "x_soft" first; without data for that, plain
    /// "soft" is loaded. Null when neither has data.
    /// </summary>
    public ICurrency? GetCurrentContentCurrency(string defaultCurrencyId) =>
        (m_eventId is null ? null : GetEventCurrency(m_eventId, defaultCurrencyId)) ?? GetCurrency(defaultCurrencyId);

    public ICurrency? GetEventCurrency(string eventId, string defaultCurrencyId) => GetCurrency($"{eventId}_{defaultCurrencyId}");

    /// <summary>
    /// Data is checked before loading, so an unknown id gives null. The fallback from event variant
    /// to plain currency rests on this.
    /// </summary>
    public ICurrency? GetCurrency(string defaultCurrencyId) =>
        staticDataManager.HasData<ICurrencyData>(defaultCurrencyId)
            ? loaderService.LoadEntity<ICurrency, ICurrencyData>(defaultCurrencyId)
            : null;

    public bool HasGeneratorAssociatedWith(ICurrencyData currencyData) => m_generatorCurrencies.Contains(currencyData.id);

    public bool HasCharacterAssociatedWith(ICurrencyData currencyData) => m_characterCurrencies.Contains(currencyData.id);

    public bool HasStoreCurrencyAssociatedWith(ICurrencyData currencyData) => m_storeCurrencies.Contains(currencyData.id);

    private static HashSet<string> FirstCards(IBaseCollectorData[] producers) =>
        [.. producers.Select(static p => p.GetUpgradeableCurrencyId()).OfType<string>()];
}
