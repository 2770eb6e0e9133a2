/*
 * Holds the level of one node and saves after each change, so callers of IncrementNodeLevel and
 * Reset need no save of their own.
 */
using Tivra;

namespace Brannock.Currencies;

/// <summary>The level of a page; 0 is not bought.</summary>
public class NodeSavedData : BaseSavedData, INodeSavedData
{
    protected int m_nodeLevel;

    public NodeSavedData() { }

    public NodeSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    public int NodeLevel => m_nodeLevel;

    public void IncrementNodeLevel()
    {
        m_nodeLevel++;
        Save();
    }

    public override void Reset()
    {
        m_nodeLevel = 0;
        Save();
    }

    /// <summary>
    /// Only the level is copied from the stored object; a further field needs its own copy here.
    /// </summary>
    protected override bool Deserialize(out ISavedData loaded) =>
        Read<NodeSavedData>(out loaded, stored => m_nodeLevel = stored.m_nodeLevel);
}
