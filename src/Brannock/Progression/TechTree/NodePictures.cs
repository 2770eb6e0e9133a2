/*
 * Finds the sprites for a page: its icon, the seal behind the icon and the header of the panel.
 * Icons depend on the lock setting, the kind of page and, for rewards, the currency; the two
 * backgrounds depend on the status alone, through Word.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Progression;

/// <summary>The pictures of the Almanac's pages.</summary>
public sealed class NodePictures(AssetService assetService, IStaticDataManager staticDataManager, ISettingsReader settings)
{
    /// <summary>
    /// TechTreeResearchNode reads this key too, but with false as the fallback, where GetNodeIcon
    /// passes true. With no value set, a locked page has the lock icon but no back behind its level
    /// text.
    /// </summary>
    public const string DISPLAY_LOCKED_NODES_ICON_FIREBASE_KEY = "tech_tree_display_locked_nodes_icon";

    private const string NODE_ICONS = "NodeIcons";

    public Sprite? GetNodeIcon(INode node)
    {
        var showsLock = node.GetNodeStatus() == NodeStatus.LOCKED && settings.Get(DISPLAY_LOCKED_NODES_ICON_FIREBASE_KEY, true);
        // The class name without "Data" is part of the path: GeneratorCostNodeData leads to
        // generatorcostnode_icon.
        var kind = node.nodeData.GetType().Name.Replace("Data", "", StringComparison.Ordinal);
        // The lock comes first, so a locked reward doesn't give away its picture while the setting
        // is on.
        var icon = showsLock ? assetService.GetTechTreeSprite($"{NODE_ICONS}/lockednode_icon")
            : node.nodeData is CurrencyRewardNodeData reward ? GetRewardIcon(staticDataManager.GetData<ICurrencyData>(reward.currencyId))
            : assetService.GetTechTreeSprite($"{NODE_ICONS}/{kind.ToLowerInvariant()}_icon");
        // A null here means a missing asset or an unknown reward currency. The fallback may be
        // null as well, hence the nullable result.
        if (icon is not null) return icon;
        Log.Warning($"[AssetService.GetNodeIcon]: The asset for the node type '{kind}' was not found");
        return assetService.GetTechTreeSprite($"{NODE_ICONS}/fallback_node_icon");
    }

    public Sprite? GetNodeBackgroundIcon(INode node) => assetService.GetTechTreeSprite("techtree_node_" + Word(node.GetNodeStatus()));

    public Sprite? GetSelectedNodeBackground(NodeStatus nodeStatus) =>
        assetService.GetTechTreeSprite("techtree_header_" + Word(nodeStatus));

    /// <summary>
    /// Cards that are neither characters nor costumes get a picture by their resource; other
    /// currencies use their usual icon.
    /// </summary>
    private SharedAsset<Sprite>? GetRewardIcon(ICurrencyData? currency) => currency switch
    {
        CorvaneUpgradeableCurrencyData card when !card.IsCharacter() && !card.ContainsTag(TivraExtensions.TAG_CHARACTER_COSTUME_CARD) =>
            assetService.GetTechTreeSprite($"{NODE_ICONS}/generator_node_{card.resource}_icon"),
        not null => assetService.GetCurrencyIcon(currency),
        null => null,
    };

    /// <summary>
    /// These words are parts of asset names, so COMPLETED must stay "complete", as in
    /// techtree_node_complete.
    /// </summary>
    private static string Word(NodeStatus status) => status switch
    {
        NodeStatus.LOCKED => "locked",
        NodeStatus.IN_PROGRESS => "in_progress",
        NodeStatus.COMPLETED => "complete",
        _ => "unlocked",
    };
}
