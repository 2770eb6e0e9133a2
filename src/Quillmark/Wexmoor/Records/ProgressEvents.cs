namespace Quillmark.Services.Wexmoor;

public sealed class AchievmentEvent(string? achievmentName, int points) : WexmoorEvent("achievement")
{
    protected override void AddEventData(RecordTable table)
    {
        table["name"] = FormatString(achievmentName);
        table["points"] = points;
    }
}

public sealed class BossFightEvent(string? result, int timeRemaining, float tapPowerBase, int tapPowerExp, string? reward)
    : WexmoorEvent("bossFight")
{
    protected override void AddEventData(RecordTable table)
    {
        table["result"] = FormatString(result, 16);
        table["timeRemaining"] = timeRemaining;
        table["tapPowerBase"] = FormatFloat(tapPowerBase);
        table["tapPowerExp"] = tapPowerExp;
        table["reward"] = FormatString(reward);
    }
}

public sealed class EpisodeSummaryCardsEvent(string? cardId, string? cardType, int cardLevel, int cardBalance)
    : WexmoorEvent("episodeSummaryCards")
{
    protected override void AddEventData(RecordTable table)
    {
        table["cardId"] = FormatString(cardId);
        table["cardType"] = FormatString(cardType);
        table["cardLevel"] = cardLevel;
        table["cardBalance"] = cardBalance;
    }
}

public sealed class EpisodeSummaryEvent(
    int hardCurrencyBalance, int softCurrencyBalance, string? businessCards, string? businessLevels, string? charactersCards,
    string? charactersLevels, string? collectorLevels, string? collectorCards)
    : WexmoorEvent("episodeSummary")
{
    protected override void AddEventData(RecordTable table)
    {
        table["businessCards"] = FormatString(businessCards, 500);
        table["businessLevels"] = FormatString(businessLevels, 500);
        table["characterCards"] = FormatString(charactersCards, 2000);
        table["characterLevels"] = FormatString(charactersLevels, 2000);
        table["hardCurrencyBalance"] = hardCurrencyBalance;
        table["softCurrencyBalance"] = softCurrencyBalance;
        table["collectorLevels"] = FormatString(collectorLevels, 500);
        table["collectorCards"] = FormatString(collectorCards, 500);
    }
}

public sealed class TechTreeEvent(string? nodeId, string? nodeType, int nodeLevel, int nodeCost, int treeId, int ascensionBalance)
    : WexmoorEvent("techTree")
{
    protected override void AddEventData(RecordTable table)
    {
        table["nodeId"] = FormatString(nodeId);
        table["nodeType"] = FormatString(nodeType);
        table["nodeLevel"] = nodeLevel;
        table["nodeCost"] = nodeCost;
        table["treeId"] = treeId;
        table["ascensionBalance"] = ascensionBalance;
    }
}

public sealed class UnlockEvent(string? source, string? subsource, string? itemType, string? itemName) : WexmoorEvent("unlock")
{
    protected override void AddEventData(RecordTable table)
    {
        table["source"] = FormatString(source);
        table["subsource"] = FormatString(subsource);
        table["itemType"] = FormatString(itemType);
        table["itemName"] = FormatString(itemName);
    }
}
