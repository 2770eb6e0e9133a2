/*
 * Stores a currency's amount with its available and obtained flags, and saves after each change
 * made through SetAmount, SetAvailability or Reset. Loading reads a stored copy in Deserialize and
 * has TakeOver move its fields into this object.
 */
namespace Tivra;

public class CurrencySavedData : BaseSavedData, ICurrencySavedData
{
    protected double _amount;
    protected bool _available;
    protected bool _obtained;

    public CurrencySavedData() { }

    public CurrencySavedData(string savedId, IDependencyContainer container, bool defaultAvailable) : base(savedId, container) =>
        _available = defaultAvailable;

    public virtual double amount => _amount;
    public virtual bool available => _available;
    public virtual bool obtained => _obtained;

    /// <summary>Any amount, even none, makes the currency obtained.</summary>
    public virtual void SetAmount(double amount)
    {
        _amount = amount;
        _available = true;
        _obtained = true;
        Save();
    }

    /// <summary>
    /// Leaves the obtained flag alone, so a currency can be available before any amount was set.
    /// </summary>
    public virtual void SetAvailability(bool isAvailable)
    {
        _available = isAvailable;
        Save();
    }

    protected override bool Deserialize(out ISavedData loaded) => Read<CurrencySavedData>(out loaded, TakeOver);

    /// <summary>
    /// NaN stays NaN through every addition and fails each comparison with a cost, so a stored NaN
    /// is read as 0.
    /// </summary>
    protected void TakeOver(CurrencySavedData stored)
    {
        // Nothing could ever be bought or earned again
        _amount = double.IsNaN(stored._amount) ? 0 : stored._amount;
        _available = stored._available;
        _obtained = stored._obtained;
    }

    public override void Reset()
    {
        Clear();
        Save();
    }

    /// <summary>
    /// Changes memory only; Reset saves the result.
    /// </summary>
    protected virtual void Clear()
    {
        _amount = 0;
        _available = false;
        _obtained = false;
    }
}
