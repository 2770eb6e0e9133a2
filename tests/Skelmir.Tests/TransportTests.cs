/*
 * Covers retry, timeout and callback rules of the transport, using planned server faults or a stub
 * handler. Ask runs an operation to its outcome, which Succeeded or Refused then checks.
 */
using System.Net;
using Brannock.Server;
using Skelmir.Models.Requests;
using Skelmir.Tests.Fixtures;

namespace Skelmir.Tests;

public class TransportTests
{
    /// <summary>
    /// The step given to Ask in the timeout test.
    /// </summary>
    private static readonly TimeSpan s_frame = TimeSpan.FromMilliseconds(100);

    [Fact]
    public void A_dropped_connection_is_tried_again_once()
    {
        using var server = new TestServer();
        var device = server.Device();
        server.Local.Faults.Plan("GET /time", new Fault { Drop = true });

        device.Ask<GetTime.Response>(device.Sdk.TimeController.GetTime).Succeeded();

        // The repeat must carry the same body and device id as the first try.
        var (first, second) = (server.Local.Requests[0], server.Local.Requests[1]);
        Assert.Equal(first.BodyText, second.BodyText);
        Assert.Equal(first.Headers["X-Device-Id"], second.Headers["X-Device-Id"]);

        // Two drops use up both tries, so the call is refused; with the two earlier requests that
        // makes four.
        server.Local.Faults.Plan("GET /time", new Fault { Drop = true }, new Fault { Drop = true });
        Assert.Equal("The connection was closed.", device.Ask<GetTime.Response>(device.Sdk.TimeController.GetTime).Refused());
        Assert.Equal(4, server.Local.Requests.Length);
    }

    [Fact]
    public void An_error_status_is_no_reason_to_send_again()
    {
        var handler = new StubHandler(HttpStatusCode.NotFound);
        var device = new TestDevice(handler);
        device.Ask<HealthCheck.Response>(device.Sdk.HealthCheckController.HealthCheck).Succeeded();
        // A dropped connection would be sent twice; a 404 must not be.
        Assert.Single(handler.Received);
    }

    [Fact]
    public void Each_transport_waits_twenty_seconds()
    {
        using var server = new TestServer();
        var device = server.Device();
        var slow = new Fault { Delay = TimeSpan.FromSeconds(35) };
        // Both tries need a delay above the limit, or the second would succeed.
        server.Local.Faults.Plan("GET /time", slow, slow);
        var begun = server.Clock.GetUtcNow();

        var refusal = device.Ask<GetTime.Response>(device.Sdk.TimeController.GetTime, s_frame).Refused();

        Assert.Equal("Request timeout!", refusal);
        // Two waits of twenty seconds give at least 40.
        Assert.InRange((server.Clock.GetUtcNow() - begun).TotalSeconds, 40, 60);
    }

    [Fact]
    public void Who_left_the_scene_is_not_called_back()
    {
        var device = new TestDevice(new StubHandler("{}"));
        var called = false;
        device.Sdk.TimeController.GetTime(_ => called = true, _ => called = true);
        // Leaving comes before pumping, so the answer is still undelivered at that point.
        device.LeaveScene();
        device.Pump();
        Assert.False(called);
    }
}
