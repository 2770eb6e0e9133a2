/*
 * Stands in for the network: each request is recorded and answered at once from a fixed list,
 * whose entries may be exceptions, statuses, contents or texts.
 */
using System.Net;

namespace Skelmir.Tests.Fixtures;

/// <summary>Answers in the order given; an exception is a connection that broke.</summary>
internal sealed class StubHandler(params object[] answers) : HttpMessageHandler
{
    private int _next;

    public List<HttpRequestMessage> Received { get; } = [];

    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        Received.Add(request);
        // The last answer repeats once the list is used up: two answers give the indexes 0, 1, 1
        // and so on. At least one answer is needed, or the index would be -1.
        return answers[Math.Min(_next++, answers.Length - 1)] switch
        {
            Exception failure => Task.FromException<HttpResponseMessage>(failure),
            HttpStatusCode status => Task.FromResult(new HttpResponseMessage(status) { Content = new StringContent("""{"success":true,"data":{}}""") }),
            HttpContent content => Task.FromResult(new HttpResponseMessage { Content = content }),
            var text => Task.FromResult(new HttpResponseMessage { Content = new StringContent((string)text) }),
        };
    }
}
