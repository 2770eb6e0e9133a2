/*
 * Builds an upgradeable currency from the inside out: requirements go into levels, and levels go
 * into the currency. The two small builders override Build. The currency builder supplies Create
 * instead, and takes the id, rarity, tags and other common values from fields of its base class.
 */
namespace Tivra.Tools.Test;

public class UpgradeableCurrencyDataBuilder : CurrencyDataBuilder<UpgradeableCurrencyDataBuilder, UpgradeableCurrencyData>
{
    private UpgradeLevelData[] _upgradeLevelDatas = [];
    private ModifierData[] _modifierDatas = [];

    /// <summary>
    /// Sets an inherited field, so a currency from this builder starts out available by default.
    /// </summary>
    public UpgradeableCurrencyDataBuilder() => _defaultAvailable = true;

    /// <summary>
    /// A second call replaces the levels of the first.
    /// </summary>
    public UpgradeableCurrencyDataBuilder WithUpgradeLevelDatas(params UpgradeLevelData[] levels) { _upgradeLevelDatas = levels; return this; }

    public UpgradeableCurrencyDataBuilder WithModifierData(params ModifierData[] modifiers) { _modifierDatas = modifiers; return this; }

    protected override UpgradeableCurrencyData Create() => new(
        _id, _rarityId, _isContentSpecific, _defaultAvailable, _upgradeLevelDatas, _modifierDatas, _exchangeValue, _tagIds);
}

public class UpgradeLevelDataBuilder : DataBuilder<UpgradeLevelData>
{
    private UpgradeRequirement[] _upgradeRequirements = [];

    public UpgradeLevelDataBuilder WithUpgradeRequirements(params UpgradeRequirement[] requirements) { _upgradeRequirements = requirements; return this; }

    public override UpgradeLevelData Build() => new(_upgradeRequirements);
}

public class UpgradeRequirementBuilder : DataBuilder<UpgradeRequirement>
{
    private string _requirementId = "";
    private double _requiredAmount;

    /// <summary>
    /// Sets both halves together; without a call they are an empty id and 0.
    /// </summary>
    public UpgradeRequirementBuilder WithRequirement(string requirementId, double requiredAmount)
    {
        _requirementId = requirementId;
        _requiredAmount = requiredAmount;
        return this;
    }

    public override UpgradeRequirement Build() => new(_requirementId, _requiredAmount);
}
