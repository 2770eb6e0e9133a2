/*
 * Adds an art name to the library's currency record; a stored null reads as empty text, so callers
 * need no null check.
 */
using Brannock.App;
using Tivra;

namespace Brannock.Currencies;

public class CorvaneCurrencyData(
    string id = "", string? rarityId = null, bool isContentSpecific = true, bool defaultAvailable = false, double exchangeValue = 0,
    string[]? tagIds = null)
    : CurrencyData(id, rarityId, isContentSpecific, defaultAvailable, exchangeValue, tagIds), IResourceData
{
    [Art] protected string _resource = "";

    public virtual string resource => _resource ?? "";
}
