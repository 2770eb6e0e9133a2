using Brannock.App;
using Tivra;

namespace Brannock.Cards;

/// <summary>Knows in which stage of the content each business first stands. A business is named by its card.</summary>
public sealed class GeneratorStages(IContent content, IStaticDataManager staticDataManager)
{
    private const int NOWHERE = -1;

    private string[] StageIds => ((ContentData)content.contentData).stageIds;

    private Dictionary<string, int> FirstStages => field ??= FindFirstStages();

    /// <summary>The id of the stage that brings the business; null unless that stage is still to come.</summary>
    public string? FindComingStage(string cardId) =>
        FirstStages.GetValueOrDefault(cardId, NOWHERE) is var index && index > content.currentStageIndex ? StageIds[index] : null;

    /// <summary>True for a business of the main game that the event being played has no place for.</summary>
    public bool StaysAtHome(string cardId) => !content.IsMainGame() && FirstStages.GetValueOrDefault(cardId) == NOWHERE;

    private Dictionary<string, int> FindFirstStages()
    {
        var stages = Array.ConvertAll(StageIds, GeneratorIdsOf);
        var firstStages = new Dictionary<string, int>();
        foreach (var generator in staticDataManager.GetAllData<IGeneratorData>())
            if (generator.GetUpgradeableCurrencyId() is { } cardId)
                firstStages[cardId] = Array.FindIndex(stages, ids => ids.Contains(generator.id));
        return firstStages;
    }

    private string?[] GeneratorIdsOf(string stageId) => Array.ConvertAll(
        staticDataManager.GetData<IStageData>(stageId)?.generatorEntityIds ?? [],
        id => staticDataManager.GetData<IGeneratorEntityData>(id)?.generatorDataId);
}
