/*
 * Adds a list of currency ids, empty by default, to ascension reward data.
 */
using Tivra;

namespace Brannock.Progression;

public class CorvaneAscensionRewardData() : AscensionRewardData("", [])
{
    protected string[] _availableCurrencyIds = [];

    public virtual string[] availableCurrencyId => _availableCurrencyIds;
}
