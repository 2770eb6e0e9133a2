using Tivra;

namespace Brannock.Currencies;

/// <summary>A page of the Almanac.</summary>
public interface INodeData : IEntityData
{
    int treeId { get; }
    /// <summary>The price of each level.</summary>
    float[] cost { get; }
    /// <summary>The chapter, from 1, from which it can be bought.</summary>
    int stageNumber { get; }
    /// <summary>One entry a level.</summary>
    float[] bonus { get; }
    bool canReset { get; }
    NodeParentsData[] NodeParentsData { get; }
}

/// <summary>A page that must have reached a level before.</summary>
public class NodeParentsData
{
    [Names<INodeData>] protected string _parent = "";
    [Above(0)] protected int _level;

    public string parent => _parent;
    public int level => _level;
}

public abstract class NodeData(
    string id, int treeId, double stage, float[] cost, float[] bonus, bool canReset, ModifierData[] modifierDatas)
    : StaticData(id), INodeData, IModifierDataCollection, ISavedDataProvider
{
    protected int _treeId = treeId;
    [Above(0)] protected int _stage = (int)stage;
    [Above(0)] protected float[] _cost = cost;
    [Above(0)] protected float[] _bonus = bonus;
    protected bool _canReset = canReset;
    protected ModifierData[] _modifierDatas = modifierDatas;
    protected NodeParentsData[] _parents = [];

    public override bool isContentSpecific => true;
    public virtual int treeId => _treeId;
    public virtual float[] cost => _cost;
    public virtual int stageNumber => _stage;
    public virtual float[] bonus => _bonus;
    public virtual bool canReset => _canReset;
    public virtual NodeParentsData[] NodeParentsData => _parents;
    public virtual IModifierData[] modifierDatas => _modifierDatas;

    public virtual T? Create<T>(IDependencyContainer container) where T : class
    {
        // The node is registered as a modifier as soon as it exists, and needs its categories then
        InitializeModifierData(container.Resolve<IStaticDataManager>());
        return CreateNode(container) as T;
    }

    public ISavedData CreateSavedData(string savedId, IDependencyContainer container) => new NodeSavedData(savedId, container);

    protected abstract INode CreateNode(IDependencyContainer container);

    private void InitializeModifierData(IStaticDataManager staticDataManager) => modifierDatas.InitializeCategories(staticDataManager);
}
