namespace Quillmark.Services.Wexmoor;

/// <summary>Has no keys of its own: it only carries currencies received and spent.</summary>
public sealed class CurrencyEvent() : WexmoorEvent("currency")
{
    protected override void AddEventData(RecordTable table) { }
}

public sealed class AwardEvent(
    string? itemType, string? itemSubType, string? itemName, string? itemDisplayName, int numPurchases, int itemCountPerPurchase,
    string? source, string? subSource)
    : WexmoorEvent("award")
{
    protected override void AddEventData(RecordTable table)
    {
        table["itemType"] = FormatString(itemType);
        table["itemSubtype"] = itemSubType ?? "";
        table["itemName"] = FormatString(itemName);
        table["itemDisplayName"] = itemDisplayName ?? "";
        table["itemAmount"] = numPurchases;
        table["itemCount"] = itemCountPerPurchase;
        table["source"] = FormatString(source);
        table["subsource"] = FormatString(subSource);
    }
}

public sealed class EventRewardEvent(
    string? eventId, int rewardTier, string? rewards, int eventSoftCurrencyConverted, int softCurrencyGained, string? leaderboard,
    int leaderboardStanding, string? clientDetails)
    : WexmoorEvent("eventReward")
{
    protected override void AddEventData(RecordTable table)
    {
        table["eventId"] = FormatString(eventId);
        table["rewardTier"] = rewardTier;
        table["rewards"] = FormatString(rewards, 256);
        table["eventSoftCurrencyConverted"] = eventSoftCurrencyConverted;
        table["softCurrencyGained"] = softCurrencyGained;
        table["leaderboard"] = FormatString(leaderboard, 256);
        table["leaderboardStanding"] = leaderboardStanding;
        table["clientDetails"] = FormatString(clientDetails, 256);
    }
}

public sealed class GachaOpenedEvent(string? source, string? subsource, string? itemType, string? itemName, string? reward)
    : WexmoorEvent("gachaOpened")
{
    protected override void AddEventData(RecordTable table)
    {
        table["source"] = FormatString(source);
        table["subsource"] = FormatString(subsource);
        table["itemType"] = FormatString(itemType);
        table["itemName"] = FormatString(itemName);
        table["reward"] = FormatString(reward, 256);
    }
}

public sealed class LeaderboardRewardEvent(string? eventId, int rewardTier, string? rewards, int leaderboardStanding)
    : WexmoorEvent("leaderboardReward")
{
    protected override void AddEventData(RecordTable table)
    {
        table["eventId"] = FormatString(eventId);
        table["rewardTier"] = rewardTier;
        table["rewards"] = FormatString(rewards, 256);
        table["leaderboardStanding"] = leaderboardStanding;
    }
}
