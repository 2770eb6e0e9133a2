using Tivra;

namespace Brannock.Currencies;

public interface INodeSavedData : ISavedData
{
    int NodeLevel { get; }
    void IncrementNodeLevel();
}

/// <summary>The Almanac of the content that is played.</summary>
public interface INodeManager
{
    IReadOnlyDictionary<string, INode> Nodes { get; }
    void CreateNodes(ILoaderService loaderService);
    INode? GetNode(string id);
    T[] GetNodesByType<T>() where T : class;
    /// <summary>The sum of what all pages of that kind, or with data of that kind, give now; 1 without any.</summary>
    float GetNodeBonuses<T>() where T : class;
    void ResetAllNodes(bool isDebug);
    bool HasProgress();
}
