using Tivra;

namespace Brannock.Offers;

public interface IPiggyBank : IEntityController
{
    IPiggyBankData piggyBankData { get; }
    IPiggyBankSavedData piggyBankSavedData { get; }
    /// <summary>0 before it has started.</summary>
    int currentLevel { get; }

    /// <summary>The highest level of the data that is not above the saved one.</summary>
    PiggyBankLevelData? GetCurrentLevelData();
}

public sealed class PiggyBank(IPiggyBankData data, IPiggyBankSavedData record) : EntityController(data.id), IPiggyBank
{
    public override string staticDataId => data.id;
    public IPiggyBankData piggyBankData => data;
    public IPiggyBankSavedData piggyBankSavedData => record;
    public int currentLevel => record.currentLevel;

    public PiggyBankLevelData? GetCurrentLevelData() => data.piggyBankLevels.Where(l => l.level <= currentLevel).MaxBy(static l => l.level);
}
