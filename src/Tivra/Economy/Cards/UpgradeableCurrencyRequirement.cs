/*
 * Pairs a card's id with the level asked for; it only holds the two values, and comparing them
 * with the player's card is left to its user.
 */
namespace Tivra;

/// <summary>A card that must be obtained and have reached a level.</summary>
public class UpgradeableCurrencyRequirement(string upgradeableCurrencyId, int upgradeableCurrencyLevel)
{
    [Names<IUpgradeableCurrencyData>] protected string _upgradeableCurrencyId = upgradeableCurrencyId;
    [Needed] protected int _upgradeableCurrencyLevel = upgradeableCurrencyLevel;

    public UpgradeableCurrencyRequirement() : this("", 0) { }

    /// <summary>
    /// StoredFieldsResolver passes over this constructor, as its parameter has the class's own
    /// type.
    /// </summary>
    public UpgradeableCurrencyRequirement(UpgradeableCurrencyRequirement other) : this(other.upgradeableCurrencyId, other.upgradeableCurrencyLevel) { }

    public string upgradeableCurrencyId => _upgradeableCurrencyId;
    public int upgradeableCurrencyLevel => _upgradeableCurrencyLevel;
}
