/*
 * Sends events through an AnalyticsManager whose adapters write to a journal in a temporary
 * folder, then parses the journal's lines and compares them in order. xUnit makes a new instance
 * of the class for each test case, so the folder, the journal and the preferences start out fresh,
 * while contexts made within one test share the preferences. The context's clock stands at
 * 2024-03-05 14:07:09, so that time can be expected literally. The tests of revenue and of
 * currency names need no journal.
 */
using System.Globalization;
using Brannock.Analytics;
using Brannock.Engine;
using Quillmark.Core;

namespace Brannock.Tests.Analytics;

public sealed class AnalyticsManagerTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-journal-").FullName;
    private readonly LogWatch _log = new();
    private readonly MemoryPreferences _preferences = new();
    private readonly AnalyticsJournal _journal;

    public AnalyticsManagerTests() => _journal = new(Path.Combine(_folder, "journal"), TimeProvider.System);

    private IEnumerable<JournalLine> Lines => _journal.Recent.Select(JournalLine.Parse);

    public void Dispose()
    {
        // The journal is closed before its folder is deleted, since an open file can block the
        // deletion. The log is checked last, so a failed check leaves no folder behind.
        _journal.Dispose();
        Directory.Delete(_folder, recursive: true);
        _log.AssertNoOtherError();
    }

    /// <summary>
    /// The flag 1 marks a tester, whose event and session start are dropped unless the build is a
    /// development build; with 2 they pass. The user id is written in all three cases.
    /// </summary>
    [Theory]
    [InlineData(false, 1, false)]
    [InlineData(false, 2, true)]
    [InlineData(true, 1, true)]
    public void A_testers_events_are_dropped_in_a_release_build_but_not_the_user_id(bool isDevelopment, int flag, bool isSent)
    {
        _preferences.SetInt(AnalyticsContext.HAS_ENABLED_DEBUGGER, flag);
        var manager = new AnalyticsManager(Context(new("device") { IsDevelopmentBuild = isDevelopment }), Firebase(""));
        var sent = new BaseEvent("event", "device").AddParameter("a", 1);

        manager.SendEvent(sent);
        manager.SendStartSession();
        manager.SetUserId("player");

        Assert.Equal(isSent ? ["event a=1", "session_begin", "setUserId userId=player"] : ["setUserId userId=player"],
            Lines.Select(static l => l.Brief));
        // After the call the event holds just the userIdentifier, whether it was sent or dropped,
        // so the added a=1 is gone from it.
        Assert.Equal([new("userIdentifier", "device")], sent.Parameters);
    }

    [Fact]
    public void The_kind_named_by_the_caller_selects_the_adapters_and_each_is_initialized_once()
    {
        // Firebase is given to the constructor and again for FireDNAEvent, yet its setUserId
        // appears once. The type argument decides who hears an event: the FireDNAEvent sent as a
        // BaseEvent also reaches Facebook, which was added for FacebookEvent, and the KochavaEvent
        // reaches nobody.
        var (firebase, facebook) = (Firebase("player"), new FacebookAnalyticsAdapter(new JournalFacebook(_journal)));
        var manager = new AnalyticsManager(Context(), firebase);
        manager.AddAdapter<FireDNAEvent>(firebase);
        manager.AddAdapter<FacebookEvent>(facebook);

        manager.SendEvent<BaseEvent>(new FireDNAEvent("all", "device"));
        manager.SendEvent<FacebookEvent>("one");
        manager.SendEvent<KochavaEvent>("none");
        manager.SendEndSession();

        Assert.Equal(
            "Firebase setUserId, Facebook activate, Firebase all, Facebook all, Facebook one, "
                + "Firebase session_end, Facebook session_end, Firebase session_end, Facebook session_end",
            string.Join(", ", Lines.Select(static l => $"{l.Service} {l.Name}")));
    }

    [Fact]
    public void Each_service_gets_the_values_in_the_kinds_that_it_knows()
    {
        var context = Context();
        var manager = new AnalyticsManager(
            context, DeltaDNA(context), Firebase(""), new KochavaAnalyticsAdapter(new JournalKochava(_journal), context, new()),
            new FacebookAnalyticsAdapter(new JournalFacebook(_journal)));

        manager.SendEvent<BaseEvent>(
            "e", new("valueToSum", 2.5f), new("int", 7), new("bool", true), new("none", null), new("type", typeof(Loop)));

        // The lines stand in the order in which the adapters were passed. Firebase turns true into
        // 1 and null or a Type into Invalid value, Kochava writes 7 as 7.0 and leaves those two
        // out, and Facebook moves valueToSum to the end. TakeLast skips what was written when the
        // adapters started.
        Assert.Equal(
        [
            "e valueToSum=2.5 int=7 bool=true none=null type=Brannock.Engine.Loop",
            "e valueToSum=2.5 int=7 bool=1 none=Invalid value type=Invalid value",
            "e valueToSum=2.5 int=7.0 bool=true",
            "e int=7 bool=true none=null type=Brannock.Engine.Loop valueToSum=2.5",
        ], Lines.TakeLast(4).Select(static l => l.Brief));
    }

    [Theory]
    [InlineData("""{"attribution":"false"}""", "acquisitionChannel=unattributed", "unattributed")]
    [InlineData("""{"network":"n","click":{"id":"c","meta":3}}""",
        "kvAttrClickID=c kvAttrNetwork=n kvAttrTimestamp=2024-03-05 14:07:09 acquisitionChannel=n", "n")]
    [InlineData("""{"site_id":""}""", "kvAttrTimestamp=2024-03-05 14:07:09 acquisitionChannel=campaign", "campaign")]
    public void Attribution_and_the_tracking_limit_are_passed_on_once_for_an_install(string answer, string expected, string channel)
    {
        // Both runs share the context and so the preferences, but each has a new adapter, as when
        // an installed game is started twice. The text that is no JSON yields no line, and the
        // second run adds neither lines nor a limit call.
        var context = Context();
        var tracker = new Tracker();
        for (var run = 0; run < 2; run++)
        {
            var kochava = new KochavaAnalyticsAdapter(tracker, context, new() { UseRetrieveAttribution = true });
            kochava.AddAttributionHandler(DeltaDNA(context).OnAttributionHandler);
            kochava.AddAttributionHandler(Firebase("").OnAttributionHandler);
            kochava.Initialize();
            tracker.Tell("no JSON");
            tracker.Tell(answer);
        }
        Assert.Equal([$"kochavaAttribution {expected}", $"kochavaAttribution channel={channel}"], Lines.Select(static l => l.Brief));
        Assert.Equal(1, tracker.LimitCalls);
    }

    [Fact]
    public void An_error_event_needs_no_player_and_cuts_its_texts()
    {
        var context = Context();
        var manager = new AnalyticsManager(context);
        manager.AddAdapter<FireDNAEvent>(Firebase(""));

        manager.SendErrorEvent("source", "type", "subtype", new string('x', 600));

        // No player was set, so the playerID reads Undefined, and of the 600 characters 512 are
        // left.
        var line = Assert.Single(Lines);
        Assert.Equal(("Undefined", "2024-03-05 14:07:09", 512), (line["playerID"], line["eventTime"], line["errorReason"].Length));
    }

    /// <summary>
    /// USD has two decimals, so 4.99 becomes 499; KWD has three, so 1.25 becomes 1250. JPY has
    /// none, and 120.5 goes up to 121, where rounding halves to even would give 120.
    /// </summary>
    [Theory]
    [InlineData("USD", "4.99", 499)]
    [InlineData("jpy", "120.5", 121)]
    [InlineData("KWD", "1.25", 1250)]
    public void Revenue_is_counted_in_the_currencys_smallest_unit(string code, string price, int revenue) => Assert.Equal(
        revenue,
        new PurchasedProduct("", "", decimal.Parse(price, CultureInfo.InvariantCulture), code, "", null).ConvertedRevenue);

    /// <summary>
    /// The currency manager is null, so the id and the flag must settle these cases alone.
    /// HARD_CURRENCY is recognized in spite of its upper case.
    /// </summary>
    [Theory]
    [InlineData("HARD_CURRENCY", false, AnalyticsCurrencyType.HardCurrency, WexmoorItemType.Hard, "hard")]
    [InlineData("soft_currency", false, AnalyticsCurrencyType.EventSoftCurrency, WexmoorItemType.Soft, "soft")]
    [InlineData("generator_card_mill", true, AnalyticsCurrencyType.GeneratorCard, WexmoorItemType.Business, "cards")]
    [InlineData("time_skip_1h", false, AnalyticsCurrencyType.EventTimeSkip, WexmoorItemType.None, "")]
    [InlineData("ascension_currency", true, AnalyticsCurrencyType.AscensionCurrency, WexmoorItemType.Crypto, "")]
    [InlineData("idle_currency", true, AnalyticsCurrencyType.None, WexmoorItemType.Idle, "")]
    public void Three_vocabularies_name_a_currency(
        string id, bool isMainGame, AnalyticsCurrencyType vendors, WexmoorItemType service, string inPack) =>
        Assert.Equal((vendors, service, inPack), (
            AnalyticsCurrencyTypes.GetCurrencyType(currencyManager: null!, id, isMainGame),
            WexmoorItemTypes.GetWexmoorItemType(id, canBeGenerator: true),
            WexmoorAnalyticsExtensions.GetCurrencyName(id)));

    [Fact]
    public void The_journal_keeps_the_newest_lines_in_two_files_of_a_megabyte()
    {
        // 3500 lines of more than 900 bytes come to over three megabytes, so the oldest must be
        // given up.
        var filler = new string('x', 900);
        for (var i = 0; i < 3500; i++) _journal.AddEvent("DeltaDNA", "e", [new("i", i), new("filler", filler)]);
        _journal.Dispose();

        // The older file has the longer name, so this order puts the lines from oldest to newest.
        // The numbers kept must then be an unbroken run that ends at 3499.
        var files = new DirectoryInfo(Path.GetDirectoryName(_journal.FilePath)!).GetFiles().OrderByDescending(static f => f.Name.Length)
            .ToArray();
        Assert.Equal(2, files.Length);
        Assert.All(files, static file => Assert.InRange(file.Length, 1, 1_000_000));
        var lines = files.SelectMany(static f => File.ReadLines(f.FullName));
        int[] kept = [.. lines.Select(static l => (int)JournalLine.Parse(l).Parameters["i"]!)];
        Assert.Equal(Enumerable.Range(3500 - kept.Length, kept.Length), kept);
    }

    private AnalyticsContext Context(DeviceFacts? device = null) =>
        new(device ?? new("device"), _preferences, new(), static () => new(2024, 3, 5, 14, 7, 9), static () => null);

    private FirebaseAnalyticsAdapter Firebase(string userId) => new(new JournalFirebase(_journal), userId);

    private DeltaDNAAnalyticsAdapter DeltaDNA(AnalyticsContext context) =>
        new(new JournalDeltaDNA(_journal), context, new Dictionary<string, string>(), "player");

    /// <summary>
    /// Plays the tracking service: Tell raises the attribution event at once, and the limit calls
    /// are counted. IsInitialized is true from the start, and the remaining calls do nothing.
    /// </summary>
    private sealed class Tracker : IKochavaService
    {
        public event Action<string?>? AttributionChanged;

        public bool IsInitialized => true;
        public int LimitCalls { get; private set; }

        public void Tell(string attribution) => AttributionChanged?.Invoke(attribution);
        public void SetAppLimitAdTracking(bool isLimited) => LimitCalls++;
        public void Configure(string appGuid, KochavaConfigurationData configuration) { }
        public void Start() { }
        public void SetIdentityLink(string name, string value) { }
        public void SendEvent(string name, string info) { }
        public void SendEvent(string name, IReadOnlyList<Parameter> customValues) { }
    }
}
