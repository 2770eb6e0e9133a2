/*
 * Contracts for a currency: an amount to change, a value to exchange by and a state of being
 * unlocked. ExchangeRate compares two exchange values and needs both above 0, while Trade accepts
 * only currencies that are both available and obtained.
 */
namespace Tivra;

public interface ICurrency : IExchangeable, IUnlockable, ITaggedEntity
{
    ICurrencyData currencyData { get; }
    ICurrencySavedData currencySavedData { get; }
    IRarityData? rarityData { get; }
    double Get();
    void Add(double amount);
    void Remove(double amount);
    void Set(double amount);
}

public interface IExchangeable
{
    double GetExchangeValue();
}

public interface IUnlockable
{
    IUnlockableSavedData unlockableSavedData { get; }
    bool available { get; }
    bool obtained { get; }
}

public interface IUnlockableData
{
    bool defaultAvailable { get; }
}

/// <summary>
/// Availability can be set through this interface, but obtained can only be read.
/// </summary>
public interface IUnlockableSavedData
{
    bool available { get; }
    bool obtained { get; }
    void SetAvailability(bool isAvailable);
}

public interface ICurrencyData : ITaggedEntityData, ISavedDataProvider, IUnlockableData
{
    string rarityId { get; }
    /// <summary>0 or less: the value of the rarity counts.</summary>
    double customExchangeValue { get; }
}

public interface ICurrencySavedData : ISavedData, IUnlockableSavedData
{
    double amount { get; }
    void SetAmount(double amount);
}
