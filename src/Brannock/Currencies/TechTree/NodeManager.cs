/*
 * Keeps the tech tree's nodes by instance id and answers lookups, bonus sums and resets from that
 * one dictionary. CreateNodes has to fill it first: with no nodes a lookup logs an error, a bonus
 * is 1 and a reset refunds 0.
 */
using Brannock.App;
using Tivra;

namespace Brannock.Currencies;

public sealed class NodeManager(IDependencyContainer dependencyContainer, ISettingsReader settings) : INodeManager
{
    private const string RESET_COST_KEY = "tech_tree_reset_cost";
    private const int RESET_COST_DEFAULT_VALUE = 50;

    private readonly IEventManager m_eventManager = dependencyContainer.Resolve<IEventManager>();
    private readonly ICurrencyManager m_currencyManager = dependencyContainer.Resolve<ICurrencyManager>();
    private readonly OrderedDictionary<string, INode> m_nodes = [];

    public IReadOnlyDictionary<string, INode> Nodes => m_nodes;

    public void CreateNodes(ILoaderService loaderService)
    {
        foreach (var node in loaderService.LoadAllEntitiesOfType<INode, INodeData>()) m_nodes[node.instanceId] = node;
    }

    public INode? GetNode(string id)
    {
        if (m_nodes.TryGetValue(id, out var node)) return node;
        Log.Error($"Node with ID {id} does not exist");
        return null;
    }

    public T[] GetNodesByType<T>() where T : class => [.. m_nodes.Values.OfType<T>()];

    /// <summary>
    /// Bonuses are added, not multiplied: 0.5 and 0.25 give 0.75. A sum of zero or less becomes 1,
    /// which leaves a product unchanged.
    /// </summary>
    public float GetNodeBonuses<T>() where T : class
    {
        var sum = m_nodes.Values.Where(static n => n is T || n.nodeData is T).Sum(static n => n.GetCurrentBonus());
        return sum > 0 ? sum : 1;
    }

    /// <summary>Takes its price, or what there is.</summary>
    public void ResetAllNodes(bool isDebug)
    {
        // Sum resets the nodes right here, so they are already reset when the event goes out.
        var refund = m_nodes.Values.Where(static n => n.CurrentLevel > 0).Sum(node => node.ResetNode(isDebug));
        var pearls = m_currencyManager.GetCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID);
        var reset = m_eventManager.Get<ResetAllNodesEvent>();
        // With the default price of 50 and only 30 pearls the event carries 30; the cast drops a
        // fraction.
        reset.Initialize((int)Math.Min(settings.Get(RESET_COST_KEY, RESET_COST_DEFAULT_VALUE), pearls), refund);
        m_eventManager.Dispatch(reset, this);
    }

    public bool HasProgress() => m_nodes.Values.Any(static n => n.CurrentLevel > 0);
}
