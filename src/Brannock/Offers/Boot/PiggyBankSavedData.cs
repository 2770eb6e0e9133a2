/*
 * Keeps the player's progress in the piggy bank: the amount held, the level, when that level began
 * and the extras drawn for it. Each change made through its members is saved at once. Starting a
 * level goes through SetLevel, which replaces all four values together, so nothing of the old
 * level stays behind.
 */
using Tivra;

namespace Brannock.Offers;

public interface IPiggyBankSavedData : ISavedData
{
    double currentAmount { get; }
    int currentLevel { get; }
    long levelTimeStarted { get; }
    /// <summary>What comes with the Pearls; null until it is drawn.</summary>
    CurrencyAmount[]? extraRewards { get; set; }

    /// <summary>Begins that level now, with nothing in it.</summary>
    void SetLevel(int level);
    void IncreaseLevel();
    void AddAmount(double amount);
}

public sealed class PiggyBankSavedData : BaseSavedData, IPiggyBankSavedData
{
    private double _currentAmount;
    private int _currentLevel;
    private long _levelTimeStarted;
    private CurrencyAmount[]? _extraRewards;

    public PiggyBankSavedData() { }

    public PiggyBankSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    public double currentAmount => _currentAmount;
    public int currentLevel => _currentLevel;
    public long levelTimeStarted => _levelTimeStarted;

    public CurrencyAmount[]? extraRewards
    {
        get => _extraRewards;
        // Assigning saves, so extras that are drawn once are found again after a restart instead
        // of being drawn anew.
        set
        {
            _extraRewards = value;
            Save();
        }
    }

    /// <summary>
    /// A reset record stands at level 1, which counts as started; level 0 is the state before that.
    /// </summary>
    public override void Reset() => SetLevel(1);

    public void SetLevel(int level)
    {
        (_currentAmount, _currentLevel, _levelTimeStarted, _extraRewards) = (0, level, _timerService.timestamp, null);
        Save();
    }

    /// <summary>
    /// The amount is cleared too, so a caller that wants to carry a rest over must work it out
    /// before this call and add it afterwards, as OnPiggyBankBought does.
    /// </summary>
    public void IncreaseLevel() => SetLevel(_currentLevel + 1);

    /// <summary>
    /// The amount is added as given, fractions included. The limit of the level is applied by
    /// OnGoalClaimed before it calls this.
    /// </summary>
    public void AddAmount(double amount)
    {
        _currentAmount += amount;
        Save();
    }

    protected override bool Deserialize(out ISavedData loaded) => Read<PiggyBankSavedData>(out loaded, stored =>
    {
        (_currentAmount, _currentLevel) = (stored._currentAmount, stored._currentLevel);
        (_levelTimeStarted, _extraRewards) = (stored._levelTimeStarted, stored._extraRewards);
    });
}
