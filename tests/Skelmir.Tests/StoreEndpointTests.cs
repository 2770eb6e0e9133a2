/*
 * Uploads two texts through StoreEndpoint to an in-process server, then reads the second back at
 * the URL its answer gave.
 */
using Brannock.Server;
using Skelmir.Http;
using Skelmir.Microservices;
using Skelmir.Tests.Fixtures;

namespace Skelmir.Tests;

public class StoreEndpointTests
{
    [Fact]
    public void An_uploaded_text_can_be_read_where_the_answer_says()
    {
        using var server = new TestServer();
        using var handler = new LocalServerHandler(server.Local, isInline: true);
        var store = new StoreEndpoint(Defaults.CreateWebRequestFactory(handler), new Uri("http://backend.localhost/store"));
        var urls = new List<string>();

        for (var i = 0; i < 2; i++)
        {
            var sending = store.Send(new StoreEndpoint.Request("app", "device-1", "[\"é\"]" + i), response => urls.Add(response.Url), Assert.Fail);
            // Send returns an enumerator, so the upload advances only while it is stepped to its
            // end.
            while (sending.MoveNext())
            {
            }
        }

        // The é shows that the text survives as UTF-8.
        Assert.Equal("[\"é\"]1", System.Text.Encoding.UTF8.GetString(server.Ask("GET", new Uri(urls[1]).AbsolutePath).Body));
    }
}
