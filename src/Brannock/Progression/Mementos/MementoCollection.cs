using Brannock.App;
using Brannock.Content;
using Brannock.Story;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Progression;

/// <summary>Which jars the player has won, and how they look.</summary>
public sealed class MementoCollection(
    IContent content, IStaticDataManager staticDataManager, IPlotPointManager plotPointManager, AssetService assetService)
{
    private const string MEMENTO_SPRITE_LOCKED_SUFFIX = "_locked";

    public bool HasAny => content.IsMainGame() && StageIds.Any(IsAvailable);

    private string[] StageIds => ((ContentData)content.contentData).stageIds;

    public static string TitleKey(string stageId) => $"screen.mementos.{stageId}.title";

    /// <summary>A jar is won by leaving its stage. Nobody leaves the last one: its jar comes with the end of its last scene.</summary>
    public bool IsAvailable(string stageId)
    {
        var index = Array.IndexOf(StageIds, stageId);
        return index >= 0 && (index < content.currentStageIndex || (index == StageIds.Length - 1 && HasSeenLastScene(stageId)));
    }

    /// <summary>Null for a stage that leaves no jar behind.</summary>
    public Sprite? GetSprite(string stageId)
    {
        var stage = staticDataManager.FindData<IStageData>(stageId);
        if (stage is not CorvaneStageData { mementoResorce: { Length: > 0 } resource }) return null;
        return assetService.GetMementoSprite(IsAvailable(stageId) ? resource : stageId + MEMENTO_SPRITE_LOCKED_SUFFIX);
    }

    private bool HasSeenLastScene(string stageId) =>
        staticDataManager.GetAllData<ICorvanePlotPointStageData>().LastOrDefault(link => link.associatedStageId == stageId) is { } last
        && plotPointManager.HasCompleted(last.plotPointSequenceId);
}
