/*
 * Adds the upgrade level to a currency's saved record; each Upgrade raises it by one and saves,
 * without checking price or maximum.
 */
namespace Tivra;

public class UpgradeableCurrencySavedData : CurrencySavedData, IUpgradeableCurrencySavedData
{
    protected int _upgradeLevel;

    public UpgradeableCurrencySavedData() { }

    public UpgradeableCurrencySavedData(string savedId, IDependencyContainer container, bool available)
        : base(savedId, container, available) { }

    public virtual int upgradeLevel => _upgradeLevel;

    public virtual void Upgrade()
    {
        _upgradeLevel++;
        Save();
    }

    protected override void Clear()
    {
        _upgradeLevel = 0;
        base.Clear();
    }

    /// <summary>
    /// Copies field by field from the record read, TakeOver being given the same record first; a
    /// field added to this class needs its own line here.
    /// </summary>
    protected override bool Deserialize(out ISavedData loaded) => Read<UpgradeableCurrencySavedData>(out loaded, stored =>
    {
        TakeOver(stored);
        _upgradeLevel = stored._upgradeLevel;
    });
}
