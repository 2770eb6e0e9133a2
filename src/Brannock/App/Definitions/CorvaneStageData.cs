using Tivra;

namespace Brannock.App;

public class CorvaneStageData(
    string id, double startCurrencyAmount, string startCurrencyId, string[] generatorEntityIds, GoalDataSequence[] goalDataSequences,
    int numberOfGoalsRequired, string ascensionRewardId)
    : StageData(id, startCurrencyAmount, startCurrencyId, generatorEntityIds, goalDataSequences, numberOfGoalsRequired, ascensionRewardId)
{
    [Names<IStaticData>] protected string? _storeId;
    [Art, Optional] protected string? _mementoResource;

    /// <summary>The store that sells during this stage.</summary>
    public virtual string? storeId => _storeId;
    /// <summary>The jar of weather that the stage leaves behind; empty for none.</summary>
    public virtual string mementoResorce => _mementoResource ?? "";
}
