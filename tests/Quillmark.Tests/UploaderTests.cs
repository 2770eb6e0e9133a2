/*
 * Runs the events uploader against the local server, from the queue and its file to the answer for
 * a batch. Start configures the client and adds a new uploader, Send queues numbered records, and
 * WaitForUpload plays frames until the next POST arrives. The server checks signatures with the
 * shared secret and keeps only the batches it accepts, so Batches shows what was delivered and
 * Uploads what was tried. Changes to the configuration have to come before Start.
 */
using System.Globalization;
using Brannock.Engine;
using Brannock.Server;
using Quillmark.Core;
using Quillmark.Services.Wexmoor;

namespace Quillmark.Tests;

public sealed class UploaderTests : IDisposable
{
    private const string SECRET = "for tests", ROUTE = "POST /api/events/logBatchEvent/";

    private readonly NetworkBench _bench = new();
    private readonly WexmoorConfig _config;
    /// <summary>
    /// Set by the factory in Start; a second Start puts a new uploader in its place.
    /// </summary>
    private WexmoorLogger _uploader = null!;

    public UploaderTests()
    {
        _bench.Server.Events.Secret = SECRET;
        var queueFile = Path.Combine(_bench.Folder, "queue");
        _config = new() { productionHost = NetworkBench.HOST, appSecret = SECRET, cachedEventsFilePath = queueFile };
    }

    private Dictionary<string, string>[][] Batches => _bench.Server.Events.Batches;
    /// <summary>
    /// The names are the numbers given by Send, in order of arrival, so a gap, a duplicate or a
    /// swap shows at once.
    /// </summary>
    private IEnumerable<string> Delivered => Batches.SelectMany(static batch => batch).Select(static record => record["name"]);
    /// <summary>
    /// Connection checks are GET requests and do not count.
    /// </summary>
    private int Uploads => _bench.Server.Requests.Count(static r => r.Method == "POST");

    public void Dispose() => _bench.Dispose();

    [Fact]
    public void Records_arrive_in_order_in_batches_of_a_hundred_five_seconds_apart()
    {
        Start();
        // The source is full of characters that need escaping. Client and server must encode them
        // alike, or the signatures would differ and the batches would be refused.
        Send(250, source: "a b~*()/é &=%\"\n2026-05-04T10:00:00Z");

        Assert.Equal([5, 5, 5], [WaitForUpload(), WaitForUpload(), WaitForUpload()]);

        Assert.Equal([100, 100, 50], Batches.Select(static batch => batch.Length));
        Assert.Equal(Names(0, 250), Delivered);
        var first = Batches[0][0];
        // The clock's 1700000000005 milliseconds arrive as whole seconds and a padded rest. The
        // nested user arrives as JSON text.
        Assert.Equal(("1700000000", "005", """{"id":"a1","level":3,"advertisingId":""}"""),
            (first["timestamp"], first["milliseconds"], first["user"]));
        _bench.WaitForWorker(() => _uploader.IsSaved);
        Assert.Empty(File.ReadAllText(_config.cachedEventsFilePath));
    }

    [Fact]
    public void A_failed_batch_returns_to_the_front_and_each_failure_doubles_the_wait()
    {
        // Seven lost answers, so the eighth upload is the first to succeed.
        _bench.Server.Faults.Plan(ROUTE, [.. Enumerable.Repeat(new Fault { Drop = true }, 7)]);
        Start();
        Send(2);
        List<int> waits = [WaitForUpload()];
        // A new record neither shortens the wait nor overtakes the two that came back.
        Send(1, first: 2);
        while (Batches.Length == 0) waits.Add(WaitForUpload());

        // The wait doubles from 5 up to 320 seconds and stays there. The success then resets it to
        // 5, as the last assertion shows.
        Assert.Equal([5, 10, 20, 40, 80, 160, 320, 320], waits);
        Assert.Equal(Names(0, 3), Delivered);
        Assert.Equal(5, _uploader.RetryTime());
    }

    /// <summary>
    /// A 200 settles the batch even without JSON. With a 500 the body decides: in the rows where
    /// authentication is true or the text "FALSE" the batch leaves the queue, and where it is
    /// missing or 0 the records are kept for another try. A redirect keeps them too.
    /// </summary>
    [Theory]
    [InlineData(500, """{"authentication": true, "success": false}""", false)]
    [InlineData(500, """{"authentication": "FALSE", "success": true}""", false)]
    [InlineData(200, "no JSON", false)]
    [InlineData(500, """{"success": false}""", true)]
    [InlineData(500, """{"authentication": 0, "success": null}""", true)]
    [InlineData(302, "", true)]
    public void The_answer_decides_whether_a_batch_is_kept(int status, string body, bool isKept)
    {
        _bench.Server.Faults.Plan(ROUTE, new Fault { Status = status, Text = body });
        Start();
        Send(3);
        WaitForUpload();
        // A kept batch is back in the queue with the wait doubled to 10; otherwise the queue is
        // empty and the wait stays at 5.
        Assert.Equal(isKept ? (3, 10) : (0, 5), (_uploader.Count, _uploader.RetryTime()));
    }

    [Theory]
    [InlineData("another secret", false)]
    [InlineData(SECRET, true)]
    public void The_server_refuses_a_wrong_signature_of_the_batch_or_of_a_record(string secret, bool forgesRecord)
    {
        _config.appSecret = secret;
        // Here the batch is signed with the right secret, but the hook replaces the signature of
        // its record. That works only because the hook runs after the record has been signed.
        if (forgesRecord) _config.onBeforeSendEvent = static record => record["signature"] = "forged";
        Start();
        Send(1);
        WaitForUpload();
        // A refused batch is dropped, not repeated: the server has accepted nothing and the queue
        // is empty.
        Assert.Equal((0, 0), (Batches.Length, _uploader.Count));
    }

    [Fact]
    public void A_batch_in_flight_stays_in_the_file_and_fails_after_thirty_seconds()
    {
        // Five minutes exceed the uploader's own limit, so the timeout ends the upload, not the
        // server.
        _bench.Server.Faults.Plan(ROUTE, new Fault { Drop = true, Delay = TimeSpan.FromMinutes(5) });
        Start();
        Send(3);
        WaitForUpload();
        Send(1, first: 3);
        _bench.WaitForWorker(() => _uploader.IsSaved);

        // One line for each record: three in flight and one waiting. If the program ended now,
        // none of them would be lost.
        Assert.Equal(4, File.ReadAllLines(_config.cachedEventsFilePath).Length);
        // The doubled wait is the sign that the upload has been given up.
        Assert.Equal(30, _bench.RunUntil(() => _uploader.RetryTime() == 10));
    }

    [Fact]
    public void Saved_records_keep_their_signatures_and_go_before_the_new_ones()
    {
        _bench.Server.Faults.Plan(ROUTE, new Fault { Drop = true });
        Start();
        // The source looks like a date. If reading the file turned it into one, the record would
        // change and its saved signature would no longer match.
        var paid = new ActionEvent("0", "2026-05-04T10:00:00Z");
        paid.AddCurrencyOut("soft", 5, "Store", null, null, null, 1, 7);
        _bench.Client.SendEvent(paid);
        WaitForUpload();

        // Stands for the next run of the program, with a new uploader on the same file. It does
        // not wait for the file, so the new record is queued while the old one may still be
        // unread, and the old one must go first all the same.
        Start(waitsForFile: false);
        Send(1, first: 1);
        _bench.WaitForWorker(() => _uploader.IsSaved);
        WaitForUpload();

        Assert.Equal(Names(0, 2), Delivered);
    }

    /// <summary>
    /// The rows are a line that breaks off, a value tagged with a type name, a number where the
    /// record's table belongs, and null characters. None of them may stop new records from being
    /// sent.
    /// </summary>
    [Theory]
    [InlineData("""{"event":{"text":"act""")]
    [InlineData("""{"event":{"System.IO.FileInfo":"x"}}""")]
    [InlineData("""{"event":3}""")]
    [InlineData("\0\0\0")]
    public void A_damaged_queue_file_is_set_aside(string text)
    {
        File.WriteAllText(_config.cachedEventsFilePath, text);
        Start();
        Send(1);
        WaitForUpload();

        Assert.Equal(["0"], Delivered);
        // The damaged text is moved unchanged to one file beside the queue, so it can still be
        // examined.
        Assert.Equal(text, File.ReadAllText(Assert.Single(Directory.GetFiles(_bench.Folder, "queue.aside"))));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_queue_is_trimmed_only_when_a_batch_can_leave(bool isOffline)
    {
        _config.maxSavedCachedEvents = 10;
        // Nine lost health checks keep the connection down during the 25 seconds below. In the
        // other row the connection is fine and the client itself holds the records back.
        if (isOffline) _bench.Server.Faults.Plan("GET /health", [.. Enumerable.Repeat(new Fault { Drop = true }, 9)]);
        _bench.Client.deferSendingEvents = !isOffline;
        Start();
        Send(250);
        _bench.Run(25);
        // Although the limit is 10, all 250 records stay as long as nothing can be sent.
        Assert.Equal((0, 250), (Uploads, _uploader.Count));

        _bench.Client.deferSendingEvents = false;
        _bench.RunUntil(() => _uploader.Count == 0);
        // Once sending is possible, records 0 to 99 and the newest hundred go out, while 100 to
        // 149 are dropped. The limit of 10 does not cut the rest below a hundred.
        Assert.Equal([.. Names(0, 100), .. Names(150, 100)], Delivered);
    }

    [Fact]
    public void Each_logged_error_is_one_record_also_from_a_worker_and_a_failing_logger_starts_no_chain()
    {
        _bench.Log.ExpectError("");
        Start();
        // Starting twice must not attach the error handler twice, or each error would give two
        // records.
        Start();
        // This logger logs an error for each event it receives. If that error became an event as
        // well, the two would call each other without end.
        _bench.Client.AddLogger(() => new ComplainingLogger(_bench.Client));
        Log.Warning("only a warning");
        Log.Error("on the main thread", new InvalidOperationException("why"));
        var worker = new Thread(static () =>
        {
            Log.Sink = static (_, _) => { };
            Log.Error("on a worker");
        });
        worker.Start();
        worker.Join();
        // Only the main thread's error is queued so far. The worker's joins it during the frames
        // that WaitForUpload plays.
        Assert.Equal(1, _uploader.Count);
        WaitForUpload();

        // An error with an exception has the type Exception and the exception's message at its
        // end. The warning and the complaining logger's own errors leave no record.
        Assert.Equal(
            ["Exception LogMessageReceived on the main thread: why", "Error LogMessageReceived on a worker"],
            Batches[0].Select(static r => $"{r["type"]} {r["source"]} {r["reason"]}"));
    }

    private static IEnumerable<string> Names(int first, int count) =>
        Enumerable.Range(first, count).Select(static i => i.ToString(CultureInfo.InvariantCulture));

    private void Start(bool waitsForFile = true)
    {
        var connection = new ConnectionTester(_bench.Network, _bench.Preferences, _bench.Loop.Time, [$"{NetworkBench.HOST}/health"]);
        _bench.Client.Setup(_config, new WexmoorUserData { DeviceId = "a1", Stage = 3 });
        // Comes after Setup, so that the uploader finds the client configured.
        _bench.Client.AddLogger(() => _uploader = new(_bench.Client, _bench.Network, connection));
        if (waitsForFile) _bench.WaitForWorker(() => _uploader.IsSaved);
    }

    private void Send(int count, int first = 0, string source = "") =>
        _bench.Client.SendBatchEvents([.. Names(first, count).Select(name => new ActionEvent(name, source))]);

    private int WaitForUpload()
    {
        // Remembers the last POST and waits for another object. Comparing references lets a
        // repeated upload with the same content count as new. The method returns when the request
        // has arrived, which can be before its answer has been handled.
        var before = LastUpload();
        return _bench.RunUntil(() => LastUpload() is { } last && !ReferenceEquals(last, before));

        ServerRequest? LastUpload() => _bench.Server.Requests.LastOrDefault(static r => r.Method == "POST");
    }

    private sealed class ComplainingLogger(Wexmoor client) : Logger(client)
    {
        public override void LogEvent(WexmoorEvent wexmoorEvent) => Log.Error("while sending");
    }
}
