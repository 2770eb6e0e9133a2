/*
 * Tests the helpers around the network: requests with retries, the connection tester, routine
 * tasks, the choice of an address, the player's id and the JSON tools. The request tests plan
 * faults on the local server, send, and then play frames until the request is done, so the seconds
 * they compare are those of the fake clock. Planned faults are used up in order, one for each
 * matching request, after which the server answers normally.
 */
using System.Collections;
using System.Net;
using Brannock.Server;
using Newtonsoft.Json.Linq;
using Quillmark.Core;

namespace Quillmark.Tests;

public sealed class NetworkHelperTests : IDisposable
{
    private const string HEALTH = NetworkBench.HOST + "/health", ROUTE = "* /health";

    private readonly NetworkBench _bench = new();

    /// <summary>
    /// Counts what has reached the server on any route, including requests whose answer is dropped
    /// or delayed.
    /// </summary>
    private int Attempts => _bench.Server.Requests.Length;

    public void Dispose() => _bench.Dispose();

    /// <param name="answers">A status for each attempt, 0 for one that never ends; after them the server is healthy.</param>
    [Theory]
    [InlineData(2, new[] { 404, 404, 404 }, 404, 3, 2, 1)]
    [InlineData(2, new[] { 503 }, 200, 2, 1, 0)]
    [InlineData(0, new[] { 500 }, 500, 1, 0, 0)]
    [InlineData(2, new[] { 0, 0, 0 }, -1, 3, 2, 10)]
    public void A_request_tries_again_until_its_attempts_run_out(
        int retries, int[] answers, int code, int attempts, int retried, int seconds)
    {
        // A delay of an hour outlasts the test, so such an attempt can only end by timeout. With 2
        // retries and three answers of 404 there are 3 attempts and the last status stays; with a
        // single 503 the second attempt gets the 200 and the third is not needed.
        _bench.Server.Faults.Plan(
            ROUTE, [.. answers.Select(static a => a == 0 ? new Fault { Delay = TimeSpan.FromHours(1) } : new() { Status = a })]);
        using var request = Request(retries);
        var (completions, retryCalls) = (0, 0);
        request.Send(_ => completions++, _ => retryCalls++);

        // Whole seconds, with the fraction dropped: the single retry after a 503 is over within
        // the first second, two retries after 404 take between one and two.
        Assert.Equal(seconds, _bench.RunUntil(() => request.isDone));
        // The retry callback comes once less often than there are attempts, and the completion
        // callback once however the request ends.
        Assert.Equal((code, attempts, retried, 1), (request.responseCode, Attempts, retryCalls, completions));
        // Code -1 goes together with didTimeOut, and of these rows only the 200 leaves the error
        // message empty.
        Assert.Equal((code == -1, code == 200), (request.didTimeOut, QMKWebRequestException.TryGetMessage(request) == ""));
        // Abort answers false once the request is over; the test of an aborted request shows the
        // true of a running one.
        Assert.False(request.Abort());
    }

    [Fact]
    public void A_slow_attempt_that_succeeds_beside_its_successor_is_adopted()
    {
        // The first attempt answers 204 after 4 seconds, when the second is already under way and
        // will not answer in time. Sending a successor must therefore not cancel the slow attempt,
        // or its answer would be lost.
        _bench.Server.Faults.Plan(
            ROUTE, new Fault { Delay = TimeSpan.FromSeconds(4), Status = 204 }, new Fault { Delay = TimeSpan.FromHours(1) });
        using var request = Request(2);
        request.Send();
        _bench.Run(4);
        // The answer may finish on another thread. Waiting without moving the clock keeps a third
        // attempt from starting meanwhile, which would spoil the count of 2.
        _bench.WaitForWorker(() => request.isDone);
        Assert.Equal((204, 2, false), (request.responseCode, Attempts, request.didTimeOut));
    }

    [Fact]
    public void A_pending_answer_is_asked_again_at_once_with_the_same_form_and_headers()
    {
        // Two answers of 202 and one of 200 make three requests in 0 seconds. A pending answer is
        // not a failure: it causes no wait and must not call the retry callback, which would fail
        // the test.
        _bench.Server.Faults.Plan(ROUTE, new Fault { Status = 202 }, new Fault { Status = 202 }, new Fault { Status = 200 });
        using var request = new QMKWebRequest(_bench.Network, new(HEALTH, "POST", 5, 9, 3), new WebForm { Fields = { new("a", "b c") } });
        // Setting a header again replaces its value, and the repeated requests must carry the new
        // one.
        request.SetRequestHeader("X-Try", "old");
        request.SetRequestHeader("X-Try", "new");
        request.Send(onRetryRequestFired: static _ => Assert.Fail(), isPreviousPending: static t => t.responseCode == 202);

        Assert.Equal((0, 3), (_bench.RunUntil(() => request.isDone), Attempts));
        Assert.All(_bench.Server.Requests, static r => Assert.Equal(("a=b+c", "new"), (r.BodyText, r.Headers["X-Try"])));
    }

    [Fact]
    public void An_aborted_request_completes_once_and_tries_no_more()
    {
        // The dropped answer would lead to a retry if the request were not aborted first.
        _bench.Server.Faults.Plan(ROUTE, new Fault { Drop = true });
        using var request = Request(2);
        var completions = 0;
        request.Send(_ => completions++);
        Assert.True(request.Abort());
        // Ten seconds are ample for a retry to show itself, as three quick failures take less than
        // two.
        _bench.Run(10);
        Assert.Equal((1, 1), (completions, Attempts));
    }

    [Fact]
    public void The_tester_moves_on_after_a_failure_remembers_where_and_checks_every_ten_seconds()
    {
        // The saved index 7 lies beyond the three endpoints. The tester starts at the last one,
        // which fails, and goes on to index 0, which answers at the next check ten seconds later.
        _bench.Preferences.SetInt(ConnectionTester.ENDPOINT_INDEX_PREF, 7);
        var tester = new ConnectionTester(
            _bench.Network, _bench.Preferences, _bench.Loop.Time, [HEALTH, HEALTH, NetworkBench.HOST + "/gone"]);
        List<bool> results = [];
        tester.OnConnectionStatusUpdate += results.Add;
        tester.StartConnectionPolling();
        // The second start must have no effect; another round of polling would add requests to the
        // count at the end.
        tester.StartConnectionPolling();

        Assert.Equal(10, _bench.RunUntil(() => tester.isConnected));
        Assert.Equal(0, _bench.Preferences.GetInt(ConnectionTester.ENDPOINT_INDEX_PREF));
        // Without the stop, polls during the 30 seconds below would add requests and results to
        // those of the forced test.
        tester.StopConnectionPolling();
        _bench.Server.Faults.Plan(ROUTE, [.. Enumerable.Repeat(new Fault { Drop = true }, 3)]);
        // The two forced calls share one check. It uses up the three planned faults and fails; a
        // check after it would have found the server healthy and added a true to the results.
        tester.ForceConnectionTest(results.Add);
        tester.ForceConnectionTest(results.Add);
        _bench.Run(30);

        Assert.Equal([false, true, false, false], results);
        // Three requests for the failed first check, one for the successful second and three for
        // the forced one.
        Assert.Equal(7, Attempts);
    }

    [Fact]
    public void A_task_pauses_and_only_its_own_end_raises_finished()
    {
        var (steps, ends) = (0, new List<string>());
        var tasks = _bench.Network.Tasks;
        var (paused, grouped, persistent) = (Make("paused"), Make("grouped", "group"), Make("persistent", "group", true));
        // Start has already run each task to its first yield, so one step of the paused task is
        // counted before the pause takes hold.
        paused.Pause();
        tasks.StopAllTasksInGroup("group");
        _bench.Run(1);
        // The 5 steps are 1 of the paused task, 1 of the stopped one and all 3 of the persistent
        // one, which the stop of its group spares.
        Assert.Equal((true, false, false, 5), (paused.Running, grouped.Running, persistent.Running, steps));

        paused.Unpause();
        _bench.Run(1);
        // The persistent task ends first because the other had to wait for Unpause. The task
        // stopped with its group raises no Finished at all.
        Assert.Equal(["persistent False", "paused False"], ends);

        RoutineTask Make(string name, string group = "", bool isPersistent = false)
        {
            var task = tasks.CreateTask(Count(), group, isPersistent);
            // Subscribed before Start, which already runs the first part of the routine.
            task.Finished += manual => ends.Add($"{name} {manual}");
            return task.Start();
        }

        IEnumerator Count()
        {
            for (var i = 0; i < 3; i++) yield return steps++;
        }
    }

    [Fact]
    public void The_address_is_the_first_of_the_last_interface_that_has_one()
    {
        IPAddress[][] interfaces = [[IPAddress.Loopback], [IPAddress.Parse("10.0.0.2"), IPAddress.Parse("10.0.0.3")],
            [IPAddress.IPv6Loopback]];
        Assert.Equal(("10.0.0.2", ""), (IPManager.Choose(interfaces, IPType.IPv4), IPManager.Choose(interfaces[..2], IPType.IPv6)));
    }

    // The expected value comes from md5sum
    [Fact]
    public void A_desktops_player_id_is_the_digest_of_the_salt() =>
        Assert.Equal("ffc7b0a763cd62ad447873170452aa4b", new PlayerID(new DesktopIdentifiers()).GetPlayerID());

    /// <summary>
    /// A key that has disappeared, such as x, is not reported. Nested objects are compared key by
    /// key, so only d remains of b, while a number that becomes an object is given whole. Equal
    /// inputs give an empty object.
    /// </summary>
    [Theory]
    [InlineData("{a:1,b:{c:2,d:3},x:0}", "{a:1,b:{c:2,d:4},e:[1,2]}", """{"b":{"d":4},"e":[1,2]}""")]
    [InlineData("{a:1}", "{a:1}", "{}")]
    [InlineData("{a:1}", "{a:{b:2}}", """{"a":{"b":2}}""")]
    public void The_difference_holds_what_is_new_or_changed(string before, string after, string difference) =>
        Assert.Equal(difference, JsonUtilities.JsonDiffMinimal(before, after));

    [Fact]
    public void A_reader_takes_only_its_own_kind()
    {
        var node = JObject.Parse("{real:3.5,nothing:null,inner:{flag:true}}");
        // 3.5 is not rounded to a natural number: the reader refuses it and leaves 0. A JSON null
        // is likewise no string.
        Assert.Equal((false, 0), (node.TryGetNatural(out var whole, "real"), whole));
        Assert.Equal((true, 3.5), (node.TryGetReal(out var real, "real"), real));
        Assert.False(node.TryGetString(out _, "nothing"));
        Assert.True(node.GetNestedObject("inner", "flag").TryGetBool(out var flag) && flag);
    }

    /// <summary>
    /// The number of retries does not include the first attempt, so 2 allows up to three requests.
    /// </summary>
    private QMKWebRequest Request(int retries) => new(_bench.Network, new(HEALTH, "GET", retries, 0, 3.9f));
}
