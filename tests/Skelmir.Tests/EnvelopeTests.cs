/*
 * Checks how the client turns a server's reply into one of two callbacks, and what the controllers
 * and headers keep from it. A StubHandler supplies the replies and a TestDevice carries the
 * client, so no server takes part. Callbacks run while the device is pumped, which Ask does by
 * itself and the test of a throwing callback does by hand.
 */
using System.Net;
using Skelmir.Models.Entities;
using Skelmir.Models.Enums;
using Skelmir.Models.Requests;
using Skelmir.SDK.Internal;
using Skelmir.Tests.Fixtures;

namespace Skelmir.Tests;

public class EnvelopeTests
{
    private const string Page = "<html>Bad gateway</html>";

    /// <summary>
    /// A usable envelope has a boolean "success" and an object as "data". Otherwise the refusal's
    /// message is the whole reply and one error is logged; a proper refusal passes on its own
    /// message and logs none.
    /// </summary>
    [Theory]
    [InlineData("""{"success":true,"data":{"playerDebuggerTTL":3}}""", "3", 0)]
    [InlineData("""{"success":false,"data":{"message":"PLAYER_NOT_EXISTS"}}""", "PLAYER_NOT_EXISTS", 0)]
    [InlineData("""{"success":true}""", """{"success":true}""", 1)]
    [InlineData("""{"success":"true","data":{}}""", """{"success":"true","data":{}}""", 1)]
    [InlineData("""{"success":true,"data":[]}""", """{"success":true,"data":[]}""", 1)]
    [InlineData(Page, Page, 1)]
    public void A_reply_reaches_one_callback(string reply, string outcome, int errors)
    {
        var device = new TestDevice(new StubHandler(reply));

        var answer = device.Ask<PlayerDebugger.Response>(device.Sdk.Player.PlayerDebuggerTTL);

        // Only one side is set, so this reads the refusal's message or else the number from the
        // response, such as 3 as "3".
        Assert.Equal(outcome, answer.Refusal?.Message ?? answer.Response?.PlayerDebuggerTTL.ToString("R", null));
        Assert.Equal(errors, device.Errors.Count);
        // The log may report a bad reply but must not repeat its text.
        Assert.DoesNotContain(device.Errors, error => error.Contains(reply));
    }

    [Fact]
    public void A_status_of_500_with_a_good_envelope_is_a_success()
    {
        // For a bare status the stub adds a good envelope as the body, so the body decides here
        // and not the 500.
        var device = new TestDevice(new StubHandler(HttpStatusCode.InternalServerError));
        device.Ask<HealthCheck.Response>(device.Sdk.HealthCheckController.HealthCheck).Succeeded();
    }

    [Fact]
    public void A_refusal_may_carry_the_other_save()
    {
        const string message = """{"player":{"playerId":"p2"},"attributes":[{"Name":"current_stage","Value":4}]}""";
        // The message is a string that itself holds JSON, so it is encoded twice: once as text
        // inside the envelope and once as the object that is read from the refusal below.
        var device = new TestDevice(new StubHandler(SkelmirJson.Write(new { success = false, data = new { message } })));

        var refusal = device.Ask<ConnectMedia.Response>((success, failure) =>
            device.Sdk.SocialMediasController.Connect("s", SocialMediaPlatform.GOOGLE_PLAY_GAMES, success, failure)).Refused();

        var other = SkelmirJson.Read<ConnectMediaDuplicatedSocialIdError>(SkelmirJson.ReadObject(refusal!));
        Assert.Equal((ErrorCode.DUPLICATE_SOCIAL_ID, "p2", 4), (other.ErrorCode, other.Player?.PlayerId, other.Attributes?[0].Value));
    }

    [Fact]
    public void A_callback_that_throws_is_not_called_again()
    {
        var device = new TestDevice(new StubHandler("""{"success":true,"data":{}}"""));
        var calls = 0;
        device.Sdk.HealthCheckController.HealthCheck(_ => Fail(), _ => Fail());

        // The exception passes through the first pump. The second pump finds nothing left to call,
        // and a count of 1 also rules out that the failure callback ran after the success callback
        // threw.
        Assert.Throws<InvalidOperationException>(device.Pump);
        device.Pump();
        Assert.Equal(1, calls);

        void Fail()
        {
            calls++;
            throw new InvalidOperationException();
        }
    }

    [Fact]
    public void The_headers_follow_login_and_match()
    {
        var device = new TestDevice(new StubHandler("{}"));
        var http = device.Sdk.Http;
        (http.BuildNumber, http.ApiEnviroment) = (215, "dev");

        // Before login the player id is empty, and without a match the version is "latest".
        Assert.Equal("application/json; charset=UTF-8|device-1||latest|215|dev|android", Headers());
        device.Sdk.Player.Player = new Player { PlayerId = "p1" };
        device.Sdk.ApiMatchController.ApiVersion = new ApiMatch { Version = 2 };
        Assert.Equal("application/json; charset=UTF-8|device-1|p1|v2|215|dev|android", Headers());
        // With the override on, the preference 7 wins over version 2 of the match.
        device.Preferences["override_api_ver"] = 1;
        device.Preferences["api_ver"] = 7;
        Assert.Equal("v7", http.GetApiVersion());

        string Headers()
        {
            // The request needn't end: its headers are read from the newest entry of the history,
            // so nothing is pumped.
            device.Sdk.TimeController.GetTime(null, null);
            var headers = http.GetRequestHistory()[^1].Headers;
            string[] names = ["Content-Type", "X-Device-Id", "X-Player-Id", "version", "buildNumber", "environment", "platform"];
            return string.Join('|', names.Select(name => headers.TryGetValue(name, out var values) ? values.Single() : ""));
        }
    }

    [Fact]
    public void What_the_controllers_keep_changes_only_with_a_record()
    {
        // The stub repeats its last reply, so the sync request and the second match request both
        // get an empty "data".
        var device = new TestDevice(new StubHandler(
            """{"success":true,"data":{"apiMatch":{"Version":3}}}""",
            """{"success":true,"data":{"m_player":{"playerId":"p1","lastEventId":null}}}""",
            """{"success":true,"data":{}}"""));
        var sdk = device.Sdk;

        device.Ask<GetMatch.Response>((success, failure) => sdk.ApiMatchController.GetMatchByBuildNumber(1, success, failure));
        Assert.Equal(3, sdk.ApiMatchController.ApiVersion?.Version);
        device.Ask<LoginPlayer.Response>((success, failure) => sdk.Player.LoginPlayer(success, failure, new Player(), null));
        device.Ask<SyncGetInfo.Response>(sdk.SyncController.Get);
        // A sync reply without a player leaves the stored one alone.
        Assert.Equal("p1", sdk.Player.Player?.PlayerId);
        device.Ask<GetMatch.Response>((success, failure) => sdk.ApiMatchController.GetMatchByBuildNumber(1, success, failure));
        // A match reply without a record does clear the version, unlike the player above.
        Assert.Null(sdk.ApiMatchController.ApiVersion);
    }
}
