using System.Globalization;
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Progression;

public sealed record NodeInfoData(INode NodeType, string NodeTitle, string NodeDescription);

/// <summary>The title, description and requirement lines of a page.</summary>
public sealed class NodeItemInfo(
    I18NBrannock i18N, ICurrencyManager currencyManager, IStaticDataManager staticDataManager, IContent content, INodeManager nodeManager)
{
    private const string NODE_TITLE_FORMAT_KEY = "node.{0}.title", NODE_DESCRIPTION_FORMAT_KEY = "node.{0}.description";
    private const string TAG_NAME_FORMAT_KEY = "tag.{0}.name";
    private const string DAY_TEXT_KEY = "screen.season_opening.title_main_game";

    /// <summary>The page can be bought, and it helps in this chapter.</summary>
    public bool IsInviting(INode node) => node.CanUpgrade(false) && !IsAway(node.nodeData);

    /// <summary>The page is about a business that doesn't stand in this chapter: its bonus waits for that.</summary>
    public bool IsAway(INodeData data) =>
        data is IGeneratorNodeData page && content.latestStage.FindEntityByGeneratorId(page.GeneratorId) is null;

    public NodeInfoData GetNodeInfoDataByNodeType(INode node) =>
        new(node, GetNodeLocalizationByNodeType(node, isTitle: true), GetNodeLocalizationByNodeType(node, isTitle: false));

    public string GetNodeLocalizationByNodeType(INode node, bool isTitle)
    {
        var key = (isTitle ? NODE_TITLE_FORMAT_KEY : NODE_DESCRIPTION_FORMAT_KEY).Fill(node.GetType().Name.ToLowerInvariant());
        return GetParameter(node.nodeData) is { } parameter ? i18N.Get(key, parameter) : i18N.Get(key);
    }

    /// <summary>Each line with whether it is met. Of two lines with the same text the first stays.</summary>
    public OrderedDictionary<string, bool> GetNodeRequirementTexts(INode node)
    {
        OrderedDictionary<string, bool> lines = [];
        var stage = node.nodeData.stageNumber;
        if (stage > 1) lines.Add(Line($"{i18N.Get(DAY_TEXT_KEY)} {stage}"), content.currentStageIndex + 1 >= stage);
        foreach (var requirement in node.nodeData.NodeParentsData)
        {
            if (nodeManager.GetNode(requirement.parent) is not { } parent)
            {
                Log.Error($"The node {node.instanceId} has a null parent: {requirement.parent}");
                continue;
            }
            var title = GetNodeLocalizationByNodeType(parent, isTitle: true);
            lines.TryAdd(Line($"{title} lv {requirement.level}"), parent.CurrentLevel >= requirement.level);
        }
        return lines;
    }

    public string GetCurrencyName(string currencyId)
    {
        if (currencyId.Length > 0 && currencyManager.GetCurrency(currencyId) is { } currency)
            return i18N.GetCurrencyName(currency.currencyData);
        Log.Error($"[NodeItemInfo] Currency with id {currencyId} not found.");
        return "";
    }

    /// <summary>The card of the business that the page is about; null for other pages.</summary>
    public IUpgradeableCurrency? GetGeneratorCard(INodeData data) =>
        GetGeneratorCardId(data) is { } id ? currencyManager.GetCurrency<IUpgradeableCurrency>(id) : null;

    /// <summary>The card that the page grants; null for other pages.</summary>
    public IUpgradeableCurrency? GetRewardCard(INodeData data) =>
        data is CurrencyRewardNodeData reward ? currencyManager.GetCurrency(reward.currencyId) as IUpgradeableCurrency : null;

    private static string Line(FormattableString text) => text.ToString(CultureInfo.CurrentCulture);

    private string? GetGeneratorCardId(INodeData data) => data is IGeneratorNodeData generator
        ? staticDataManager.GetData<IGeneratorData>(generator.GeneratorId)?.GetUpgradeableCurrencyId()
        : null;

    private string? GetParameter(INodeData data) => data switch
    {
        CurrencyRewardNodeData reward => GetCurrencyName(reward.currencyId),
        GeneratorUpgradeNodeData upgrade => GetCurrencyName(upgrade.generatorId),
        TagNodeData tag => i18N.Get(TAG_NAME_FORMAT_KEY.Fill(tag.currencyId)),
        _ => GetGeneratorCardId(data) is { } cardId ? GetCurrencyName(cardId) : null,
    };
}
