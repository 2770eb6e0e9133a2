using Tivra;

namespace Brannock.Offers;

public interface IPiggyBankSavedData : ISavedData
{
    double currentAmount { get; }
    int currentLevel { get; }
    long levelTimeStarted { get; }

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

    public PiggyBankSavedData() { }

    public PiggyBankSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    public double currentAmount => _currentAmount;
    public int currentLevel => _currentLevel;
    public long levelTimeStarted => _levelTimeStarted;

    public override void Reset() => SetLevel(1);

    public void SetLevel(int level)
    {
        (_currentAmount, _currentLevel, _levelTimeStarted) = (0, level, _timerService.timestamp);
        Save();
    }

    public void IncreaseLevel() => SetLevel(_currentLevel + 1);

    public void AddAmount(double amount)
    {
        _currentAmount += amount;
        Save();
    }

    protected override bool Deserialize(out ISavedData loaded) => Read<PiggyBankSavedData>(out loaded,
        stored =>
            (_currentAmount, _currentLevel, _levelTimeStarted) = (stored._currentAmount, stored._currentLevel, stored._levelTimeStarted));
}
