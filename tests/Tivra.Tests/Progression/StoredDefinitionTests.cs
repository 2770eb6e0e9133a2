/*
 * Guards the JSON keys of definitions and saves by reading short literal texts into their classes
 * and comparing a few properties. A row pairs a type and its text with a reader and the values it
 * should return, and one test runs them all by name. If a serialized field loses its key, the
 * property keeps its default and the row fails.
 */
namespace Tivra.Tests.Progression;

/// <summary>Game data and older saves keep their keys.</summary>
public class StoredDefinitionTests
{
    /// <summary>
    /// Some rows cover more than a key. Older names still land in the present properties, such as
    /// _ascendPowerRequired in ascensionScoreRequired. Seconds turn into milliseconds: 0.5 becomes
    /// 500 and 14400 becomes 14,400,000. Keys that are absent get a default, so the chest is
    /// content specific and the older chest record counts as never claimed. Expected numbers must
    /// match in type as well as value, hence 3.0 for a double and 500L for a long, because tuples
    /// of different types are not equal.
    /// </summary>
    private static readonly Dictionary<string, (Type Type, string Text, Func<object, object?> Read, object Expected)> _stored = new()
    {
        ["goal"] = Case<BuyGeneratorTypeGoalData>("""{"_id":"g","_amount":3,"_rewardId":"r","_generatorId":"forge"}""",
            goal => (goal.id, goal.amount, goal.rewardId, goal.generatorId), ("g", 3.0, "r", "forge")),
        ["card goal"] = Case<CollectUpgradeableCurrencyTypeGoalData>("""{"_id":"g","_amount":3,"_upgradeableCurrencyId":"smith","_any":true}""",
            goal => (goal.currencyId, goal.any), ("smith", true)),
        ["tag goal"] = Case<UpgradeCurrenciesWithTagsGoalData>("""{"_id":"g","_amount":3,"_tagConsumerData":{"_targetTagIds":["card"],"_targetAll":true}}""",
            goal => (goal.tagConsumerData.targetTagIds[0], goal.tagConsumerData.targetAll), ("card", true)),
        ["older goal record"] = Case<GoalSavedData>("""{"_progression":2,"_dynamicTargetProgression":8}""",
            record => (record.progression, record.targetProgression), (2.0, 8.0)),
        ["older score band"] = Case<AscensionRewardData>("""{"_id":"end","_ascensionRewardGroups":[{"_ascendPowerRequired":2.5,"_rewardIds":["r"]}]}""",
            reward => (reward.ascensionRewardGroups[0].ascensionScoreRequired, reward.ascensionRewardGroups[0].rewardIds[0]), (2.5, "r")),
        ["trade"] = Case<TradeData>("""{"_id":"t","_inputCurrencyTagIds":["a"],"_outputCurrencyTagIds":["b"],"_exchangeRateId":"e","_inputAmount":5}""",
            trade => (trade.inputCurrencyTagIds[0], trade.outputCurrencyTagIds[0], trade.exchangeRateId, trade.inputAmount), ("a", "b", "e", 5.0)),
        ["event"] = Case<EventSettingsData>("""{"_id":"s","_eventContentId":"fair","_claimInContentId":"town","_milestoneRewards":[{"_milestoneId":"m","_rewardId":"r"}],"_eventDurationInSeconds":0.5}""",
            settings => (settings.eventContentId, settings.claimInContentId, settings.GetMappedRewardId("m"), settings.eventDurationInMilliseconds), ("fair", "town", "r", 500L)),
        ["event record"] = Case<EventSettingsSavedData>("""{"_milestoneCompletionInfo":[{"milestoneId":"m","completionTime":7}],"_areRewardsClaimed":true,"_timeStartedInMilliseconds":1,"_timeCompletedInMilliseconds":9}""",
            record => (record.milestoneCompletionInfo[0].completionTime, record.areRewardsClaimed, record.isComplete), (7L, true, true)),
        ["event content"] = Case<EventContentData>("""{"_id":"fair","_stageIds":["booths"],"_milestoneDataIds":["m"]}""",
            content => (content.stageIds[0], content.milestoneDataIds[0]), ("booths", "m")),
        ["milestone"] = Case<MilestoneData>("""{"_id":"m","_currencyId":"gold","_targetAmount":100,"_rewardId":"r"}""",
            milestone => (milestone.currencyId, milestone.targetAmount, milestone.rewardId), ("gold", 100.0, "r")),
        ["chest"] = Case<TimerTrunkData>("""{"_id":"c","_rewardId":"r","_durationInSeconds":14400,"_initialDurationInSeconds":60}""",
            chest => (chest.duration, chest.initialDuration, chest.isContentSpecific), (14_400_000L, 60_000L, true)),
        ["older chest record"] = Case<TimerTrunkSavedData>("""{"_timestampMs":5}""",
            record => (record.timeStarted, record.neverClaimed), (5L, true)),
    };

    public static TheoryData<string> Names => [.. _stored.Keys];

    [Theory, MemberData(nameof(Names))]
    public void WhatIsStoredIsRead(string name)
    {
        var (type, text, read, expected) = _stored[name];
        Assert.Equal(expected, read(StoredJson.Read(text, type)));
    }

    /// <summary>
    /// Lets a row read its own type without a cast, while the dictionary holds readers of plain
    /// objects. The cast inside holds because the same T is stored as the type to read.
    /// </summary>
    private static (Type, string, Func<object, object?>, object) Case<T>(string text, Func<T, object> read, object expected) =>
        (typeof(T), text, stored => read((T)stored), expected);
}
