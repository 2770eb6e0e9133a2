/*
 * Checks the records that the event types build. A test passes an event to Build, which gives it
 * the client from the constructor and asks it for its table; Show then flattens the table into one
 * line that is compared with the expected text. The user object is shared with the client through
 * Setup, so a test can change it afterwards and see the effect in the next record. Durations
 * follow the bench's fake clock, not real time. The expected texts also fix the order of the keys.
 */
using Quillmark.Services.Wexmoor;

namespace Quillmark.Tests;

/// <summary>The keys, kinds and lengths on which the events service relies. "#64" is a text that was cut to 64 characters.</summary>
public sealed class EventRecordTests : IDisposable
{
    /// <summary>
    /// The revenue is the price less the platform's cut from the constructor: 4.99 × (1 − 0.3) =
    /// 3.493. Cost and revenue are quoted because the record holds them as text, while itemAmount
    /// is a number. The cuts differ by key: 16 characters for the currency, 350 for the
    /// transaction.
    /// </summary>
    private const string MONEY = "currency=#16 cost='4.99' revenue='3.493' transactionId=#350 itemType=#64 itemName=#64 itemAmount=1";
    /// <summary>
    /// Shared by the rows for questBegin, questEnd and questFail, which differ only in the event's
    /// name.
    /// </summary>
    private const string QUEST = "name=#64 chainName=#64 chainStepNumber=1 chainTotalSteps=2";
    /// <summary>
    /// Longer than the largest limit in the table, 8192, so a cut shows up as a shorter length. A
    /// value that is not cut appears as #9000, as itemSubtype and itemDisplayName of the award do.
    /// </summary>
    private static readonly string X = new('x', 9000);

    private readonly NetworkBench _bench = new();
    /// <summary>
    /// Kept in a field because one test clears the id after Setup. These two values come back in
    /// the records as id='a1' and level=3.
    /// </summary>
    private readonly WexmoorUserData _user = new() { DeviceId = "a1", Stage = 3 };

    /// <summary>
    /// The cut is a fraction, not a number of percent: 0.3 leaves 70 of 100. No logger is added, so
    /// the tests build records directly and send none.
    /// </summary>
    public EventRecordTests() => _bench.Client.Setup(new() { cachedEventsFilePath = "", platformRevenueCutPercent = 0.3f }, _user);

    public void Dispose() => _bench.Dispose();

    /// <summary>
    /// Some rows hold a rule besides the lengths. A null group name becomes an empty text, and so
    /// does the type of a push notification whose enum value, 5, has no name. The success flag of
    /// QuestEndEvent chooses between questEnd and questFail. An ErrorEvent made from texts uses 't'
    /// as both type and subtype; made from an exception, it takes the type from the message and the
    /// function from the exception's Source.
    /// </summary>
    [Fact]
    public void Each_record_has_its_own_keys()
    {
        (WexmoorEvent Event, string Expected)[] rows =
        [
            (new ABTestEvent(X, null), "abTest testName=#64 groupName=''"),
            (new AchievmentEvent(X, 1), "achievement name=#64 points=1"),
            (new ActionEvent("a", X), "action name='a' source=#64"),
            (new AwardEvent(X, X, X, X, 1, 2, X, X),
                "award itemType=#64 itemSubtype=#9000 itemName=#64 itemDisplayName=#9000 itemAmount=1 itemCount=2 "
                    + "source=#64 subsource=#64"),
            (new BossFightEvent(X, 1, 12, 2, X), "bossFight result=#16 timeRemaining=1 tapPowerBase='12' tapPowerExp=2 reward=#64"),
            (new CurrencyEvent(), "currency"),
            (new DialogEvent(X, 1, 2, 3, 4), "dialogEvent name=#64 plotPoint=1 dialogScreen=2 totalDialog=3 duration=4"),
            (new EpisodeSummaryCardsEvent(X, X, 1, 2), "episodeSummaryCards cardId=#64 cardType=#64 cardLevel=1 cardBalance=2"),
            (new EpisodeSummaryEvent(1, 2, X, X, X, X, "l", X),
                "episodeSummary businessCards=#500 businessLevels=#500 characterCards=#2000 "
                + "characterLevels=#2000 hardCurrencyBalance=1 softCurrencyBalance=2 collectorLevels='l' collectorCards=#500"),
            (new ErrorEvent(X, "t", X, X, X, X),
                "error source=#64 subsource=#64 type='t' subtype='t' reason=#1024 url=#1024 function='' trace=#8192 deviceModel='PC'"),
            (new ErrorEvent(new IOException("m") { Source = "f" }, "t", "r", "u", "s", "b"),
                "error source='s' subsource='b' type='m' subtype='t' reason='r' url='u' function='f' trace='' deviceModel='PC'"),
            (new EventRewardEvent(X, 1, X, 2, 3, X, 4, X), "eventReward eventId=#64 rewardTier=1 rewards=#256 eventSoftCurrencyConverted=2 "
                + "softCurrencyGained=3 leaderboard=#256 leaderboardStanding=4 clientDetails=#256"),
            (new PurchaseEvent(X, 4.99f, X, X, X, 1), $"purchase {MONEY}"),
            (new FailedPurchaseEvent(X, 4.99f, X, X, X, 1, X), $"purchaseFailed {MONEY} failureReason=#128"),
            (new RefundPurchaseEvent(X),
                "purchaseRefund currency='' cost='' revenue='' transactionId='' itemType='' itemName='' itemAmount=0 refundReason=#128"),
            (new GachaOpenedEvent(X, X, X, X, X), "gachaOpened source=#64 subsource=#64 itemType=#64 itemName=#64 reward=#256"),
            (new InstallEvent(InstallEvent.InstallType.Reactivate, X, X), "install type='reactivate' source=#256 subsource=#64"),
            (new LeaderboardRewardEvent(X, 1, X, 2), "leaderboardReward eventId=#64 rewardTier=1 rewards=#256 leaderboardStanding=2"),
            (new PushNotificationEvent((PushNotificationEvent.NotificationType)5, X, X), "pushNotification type='' name=#128 source=#64"),
            (new QuestBeginEvent(X, X, 1, 2), $"questBegin {QUEST}"),
            (new QuestEndEvent(X, X, 1, 2, success: true), $"questEnd {QUEST}"),
            (new QuestEndEvent(X, X, 1, 2, success: false), $"questFail {QUEST}"),
            (new SocialPushEvent(SocialPushEvent.SocialPushType.FaceBookViral, X, X),
                "socialPush type='fb-viral' source=#64 subsource=#64"),
            (new TechTreeEvent(X, X, 1, 2, 3, 4), "techTree nodeId=#64 nodeType=#64 nodeLevel=1 nodeCost=2 treeId=3 ascensionBalance=4"),
            (new UIEvent(X, X, X), "ui name=#64 source=#64 subsource=#64"),
            (new UnlockEvent(X, X, X, X), "unlock source=#64 subsource=#64 itemType=#64 itemName=#64"),
        ];
        // Assert.All goes through the remaining rows after one fails and reports the failures
        // together, so one run shows all records that a change has touched.
        Assert.All(rows, row =>
        {
            var record = Build(row.Event);
            // The event's name goes in front without its key, and the user's table is left out
            // because the next test covers it. Trim is for records without further keys: "currency
            // " becomes "currency".
            Assert.Equal(row.Expected, $"{record["event"]} {Show(record.Where(static p => p.Key is not ("event" or "user")))}".Trim());
        });
    }

    [Fact]
    public void Two_records_write_into_the_users_table()
    {
        // PlayerDataEvent fills advertisingId, which other records leave empty, and adds its
        // remaining keys behind the id and the level. Here the device's model and system come from
        // the event's arguments.
        Assert.Equal(
            "id='a1' level=3 advertisingId=#80 email=#64 facebookId=#40 deviceId=#80 deviceModel=#64 deviceOs=#64 ipAddress=#15 "
                + "country=#64 language=#64 locale=#15",
            Show((RecordTable)Build(new PlayerDataEvent(X, X, X, X, X, X, X, X, X, X))["user"]!));
        // None of the first record's values, such as email, turn up here, so what an event writes
        // into the user's table must not carry over to the next record. advertisingId and
        // advertisingID differ only in case and are two keys, so the table has to compare keys by
        // case. Model and system come from the bench's DeviceFacts this time.
        Assert.Equal(
            "id='a1' level=3 advertisingId='' facebookId=#40 advertisingID=#80 android_id=#32 deviceModel='PC' deviceOs='OS' ip=''",
            Show((RecordTable)Build(new UserDetailsEvent(X, X))["user"]!));
    }

    [Fact]
    public void A_session_lasts_from_the_building_of_its_begin_to_that_of_its_end()
    {
        // Created before the session begins, to show that the duration does not depend on when the
        // end event was constructed. Only the two calls of Build count, with 90 seconds between
        // them.
        var end = new SessionEndEvent();
        Build(new SessionBeginEvent());
        _bench.Clock.Advance(TimeSpan.FromSeconds(90));
        Assert.Equal(90L, Build(end)["duration"]);
    }

    [Fact]
    public void No_record_is_built_for_a_user_without_an_id()
    {
        // Setup has already accepted the user with an id. The exception therefore shows that the
        // id is checked when a record is built, against the user's current state.
        _user.DeviceId = null;
        Assert.Equal(
            "User stats are missing required key: id", Assert.Throws<InvalidOperationException>(() => Build(new CurrencyEvent())).Message);
    }

    /// <summary>
    /// Texts of up to 12 characters are printed in quotes and longer ones as their length, so
    /// 'reactivate' stays readable and a cut text becomes #64. Other values have no quotes, which
    /// lets a row tell the number 12 from the text '12'.
    /// </summary>
    private static string Show(IEnumerable<KeyValuePair<string, object?>> values) =>
        string.Join(' ', values.Select(static p => p.Value switch
        {
            string { Length: > 12 } text => $"{p.Key}=#{text.Length}",
            string text => $"{p.Key}='{text}'",
            _ => $"{p.Key}={p.Value}",
        }));

    private RecordTable Build(WexmoorEvent record)
    {
        // Must come before GetEventData, since the record draws on the client for the user, the
        // clock and the device.
        record.client = _bench.Client;
        return record.GetEventData();
    }
}
