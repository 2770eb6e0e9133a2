/*
 * Keeps a second lookup, by currency id, of the registered currencies that are cards.
 * RegisterCurrency fills it alongside the base registry, and both Cleanup and OnClearContent empty
 * it, so the two must be kept in step when either changes.
 */
namespace Tivra;

/// <summary>The currency registry with the cards in a list of their own.</summary>
public class UpgradeableCurrencyManager(IEventManager eventManager, ILoaderService loaderService, ITagService tagService)
    : CurrencyManager(eventManager, loaderService, tagService), IUpgradeableCurrencyManager
{
    protected readonly Dictionary<string, IUpgradeableCurrency> _upgradeableCurrencyLookup = [];

    public override void Cleanup()
    {
        _upgradeableCurrencyLookup.Clear();
        base.Cleanup();
    }

    protected override void OnClearContent(ClearContentPlayerEvent playerEvent)
    {
        base.OnClearContent(playerEvent);
        _upgradeableCurrencyLookup.Clear();
    }

    protected override void RegisterCurrency(ICurrency currency)
    {
        base.RegisterCurrency(currency);
        if (currency is IUpgradeableCurrency upgradeable)
        {
            // Registering an id again replaces the earlier card rather than throwing.
            _upgradeableCurrencyLookup[upgradeable.currencyData.id] = upgradeable;
        }
    }

    public virtual IUpgradeableCurrency? GetUpgradeableCurrency(string id)
    {
        if (_upgradeableCurrencyLookup.TryGetValue(id, out var currency))
        {
            return currency;
        }
        // An unknown id is reported as well as answered with null, so this isn't meant for
        // probing.
        SendCurrencyNotFoundException(id);
        return null;
    }

    /// <summary>
    /// A new array on each call, so callers may register or clear cards while going through it.
    /// </summary>
    public virtual IUpgradeableCurrency[] GetAllUpgradeableCurrencies() => [.. _upgradeableCurrencyLookup.Values];
}
