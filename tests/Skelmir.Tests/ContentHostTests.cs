/*
 * Checks how the local server hands out content: entity tags, status codes, texts set from the
 * test, and planned faults. The requests under test go straight to the server through
 * TestServer.Ask, without a socket or the game's client. The class is created anew for each test
 * case, so every case has its own folders and deletes them in Dispose.
 */
using System.Text;
using Brannock.Server;
using Skelmir.Models.Requests;
using Skelmir.Tests.Fixtures;

namespace Skelmir.Tests;

public sealed class ContentHostTests : IDisposable
{
    private const string Archive = "/dev/game_data/main_game.zip";
    private readonly TestServer _server = new();

    [Fact]
    public void A_changed_file_gets_a_new_tag_while_the_game_runs()
    {
        _server.WriteContent("dev/game_data/main_game.zip", "one");
        var tag = Tag("HEAD");
        Assert.Matches("^\"[0-9a-f]{64}\"$", tag);
        Assert.Equal(tag, Tag("GET"));
        // HEAD gives the same tag as GET but no body.
        Assert.Empty(_server.Ask("HEAD", Archive).Body);

        var file = _server.WriteContent("dev/game_data/main_game.zip", "two");
        // The same length, and a clock too coarse to tell the writes apart, would hide the change
        File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddSeconds(1));
        Assert.NotEqual(tag, Tag("HEAD"));
        Assert.Equal(Tag("GET"), Tag("HEAD"));

        string Tag(string method) => _server.Ask(method, Archive).Headers["ETag"];
    }

    [Theory]
    [InlineData("GET", "/dev/game_data/main_game_b.zip", 404)]
    [InlineData("HEAD", "/maintenance.json", 403)]
    [InlineData("GET", "/%2e%2e/state/index.json", 404)]
    [InlineData("GET", "/..%2Fstate%2Findex.json", 404)]
    [InlineData("GET", "/spreadsheets/d/x/gviz/tq?tqx=out:csv&sheet=../calendar", 404)]
    [InlineData("GET", "/spreadsheets/d/x/gviz/tq?tqx=out:csv&sheet=Forbidden", 200)]
    [InlineData("POST", "/dev", 404)]
    public void A_path_answers_with_its_status(string method, string path, int status)
    {
        var device = _server.Device();
        // The login makes the server write state/index.json, which lies beside the content folder.
        // A 404 for the paths that climb towards it therefore can't just mean that the file
        // doesn't exist yet.
        device.Ask<LoginPlayer.Response>((success, failure) => device.Sdk.Player.LoginPlayer(success, failure, new(), null)).Succeeded();
        Assert.Equal(status, _server.Ask(method, path).Status);
    }

    [Fact]
    public void Notice_and_settings_can_be_changed_from_outside()
    {
        _server.WriteContent("remote_settings.json", """{"a":"1","b":"1"}""");
        // The entry set here wins over the file's value for "b", while "a" still comes from the
        // file: 1 and 1 become 1 and 2.
        _server.Local.RemoteSettings["b"] = "2";
        _server.Local.Notice = new Notice("Closed", "Too much sun.");
        Assert.Equal("""{"a":"1","b":"2"}""", Text("/remote_settings.json"));
        Assert.Equal("""{"title":"Closed","message":"Too much sun."}""", Text("/maintenance.json"));

        string Text(string path) => Encoding.UTF8.GetString(_server.Ask("GET", path).Body);
    }

    [Fact]
    public void Each_planned_fault_spoils_one_answer()
    {
        _server.WriteContent("dev/game_data/main_game.zip", "archive");
        // Faults are used up in order, one per matching request. The first GET gets the text
        // "arc", the second loses its ETag because a null value removes the header, and the third
        // is untouched.
        _server.Local.Faults.Plan("GET /*/game_data/*", new Fault { Text = "arc" }, new Fault { Headers = new Dictionary<string, string?> { ["ETag"] = null } });
        _server.Local.Faults.Plan("HEAD /*/game_data/*", new Fault { Status = 500 });

        var answers = Enumerable.Range(0, 3).Select(_ => _server.Ask("GET", Archive)).ToArray();

        Assert.Equal(["arc", "archive", "archive"], answers.Select(answer => Encoding.UTF8.GetString(answer.Body)));
        Assert.Equal([true, false, true], answers.Select(answer => answer.Headers.ContainsKey("ETag")));
        // The HEAD fault is still waiting, since the three GET requests don't match its pattern.
        Assert.Equal(500, _server.Ask("HEAD", Archive).Status);
    }

    public void Dispose() => _server.Dispose();
}
