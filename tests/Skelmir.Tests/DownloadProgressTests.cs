/*
 * Feeds a download by hand through a pipe, so that a test can stop it halfway and look at the
 * request. Begin builds the request over a StubHandler and starts it, the test writes bytes to the
 * wire, and Until waits for the background read to notice them.
 */
using System.IO.Pipelines;
using Skelmir.Http;

namespace Skelmir.Tests;

public class DownloadProgressTests
{
    /// <summary>
    /// Of 400 announced bytes 100 have come, so the share is 100 / 400 = 0.25. With no announced
    /// length it stays 0 until the end.
    /// </summary>
    [Theory, InlineData(400L, 0.25f), InlineData(null, 0f)]
    public async Task The_second_transport_tells_how_much_has_come(long? announced, float share)
    {
        var (request, wire) = Begin(announced, limit: 400);

        await wire.WriteAsync(new byte[100]);
        Until(() => request.DownloadBytes == 100);
        Assert.Equal((share, false), (request.DownloadProgress, request.IsDone));

        await wire.WriteAsync(new byte[300]);
        await wire.CompleteAsync();
        Until(() => request.IsDone);
        Assert.Equal((1f, 400, false), (request.DownloadProgress, request.DownloadData.Length, request.HasError));
    }

    [Fact]
    public async Task An_endless_reply_is_refused()
    {
        var (request, wire) = Begin(null, limit: 400);

        // One byte over the limit, and the wire stays open: the refusal must not wait for the end
        // of the reply.
        await wire.WriteAsync(new byte[401]);

        Until(() => request.IsDone);
        Assert.Equal(("The reply is longer than 400 bytes.", null), (request.ErrorMessage, request.StatusCode));
    }

    private static (AltHttpWebRequest Request, PipeWriter Wire) Begin(long? announced, int limit)
    {
        var pipe = new Pipe();
        var body = new StreamContent(pipe.Reader.AsStream()) { Headers = { ContentLength = announced } };
        var client = new HttpClient(new Fixtures.StubHandler(body)) { MaxResponseContentBufferSize = limit };
        var data = new RequestData(new Uri("http://content.localhost"), Http.HttpMethod.Get, [], TimeSpan.FromMinutes(1));
        var request = new AltHttpWebRequest(client, data, TimeProvider.System);
        // The first step of the coroutine is enough to send the request; the test never steps it
        // again.
        request.Send().MoveNext();
        return (request, pipe.Writer);
    }

    private static void Until(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(condition, TimeSpan.FromSeconds(30)));
}
