/*
 * Finds currencies by id, tag or condition and changes their amounts. A trade asks
 * HasCurrencyAmount before it offers or dispatches, and the exchange event then calls
 * RemoveCurrencyAmount and AddCurrencyAmount.
 */
namespace Tivra;

public interface ICurrencyManager : IService
{
    /// <summary>
    /// Can be null, which Trade treats as a currency that cannot be used.
    /// </summary>
    ICurrency? GetCurrency(string id);
    T? GetCurrency<T>(string id) where T : class, ICurrency;
    ICurrency[] GetAllCurrencies();
    ICurrency[] GetCurrenciesWithTag(string tagId);
    /// <summary>Null when none of the tags exists.</summary>
    ICurrency[]? GetCurrenciesWithAllTags(string[] tagIds);
    /// <inheritdoc cref="GetCurrenciesWithAllTags"/>
    ICurrency[]? GetCurrenciesWithAnyTag(string[] tagIds);
    ICurrency[] GetAllCurrenciesWithAvailability(bool availability);
    T[] GetAllCurrencies<T>(Predicate<T> predicate) where T : class, ICurrency;
    T[] GetAllCurrencies<T>() where T : class, ICurrency;
    double GetCurrencyAmount(string id);
    void AddCurrencyAmount(string id, double amount);
    /// <summary>
    /// Answers with an amount, not with yes or no.
    /// </summary>
    double ValidateAddCurrencyAmount(string id, double amount);
    void RemoveCurrencyAmount(string id, double amount);
    double ValidateRemoveCurrencyAmount(string id, double amount);
    void SetCurrencyAmount(string id, double amount);
    bool HasCurrencyAmount(string id, double amount);
}
