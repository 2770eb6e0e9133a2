/*
 * Adds a resource name to the base currency data; a null name reads as empty.
 */
using Brannock.Content;
using Tivra;

namespace Brannock.Cards;

public class CorvaneCurrencyData() : CurrencyData("", null), IResourceData
{
    protected string _resource = "";

    public virtual string resource => _resource ?? "";
}
