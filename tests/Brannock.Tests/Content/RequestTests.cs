/*
 * Checks how a Request reports its end, whether by an answer, an error, an abort or a time limit,
 * and how EngineRequest turns folder names into addresses and back. Send puts a stub handler under
 * a real HttpClient, so no network is needed, and the time limit runs on a fake clock that the
 * test moves. Requests for the program's own files go through the same Request class but read from
 * the disk.
 */
using System.Net;
using Brannock.Content;
using Microsoft.Extensions.Time.Testing;

namespace Brannock.Tests.Content;

public sealed class RequestTests
{
    private readonly FakeTimeProvider _clock = new();

    [Theory]
    [InlineData(HttpStatusCode.OK, true, "")]
    [InlineData(HttpStatusCode.NotModified, true, "")]
    [InlineData(HttpStatusCode.NotFound, false, "Request finished Successfully, but the server sent an error. Status Code: 404-Not Found FailMessage: body")]
    public void An_answer_counts_by_its_status(HttpStatusCode status, bool isSuccess, string message)
    {
        using var request = Send(_ => Task.FromResult(new HttpResponseMessage(status) { Content = new StringContent("body") }));
        // The stub's answer is already complete, so the request is done when Send returns and no
        // waiting is needed.
        Assert.True(request.IsDone);
        // On a failure the body appears in FailMessage only, and DataAsText stays null.
        Assert.Equal((isSuccess, message, isSuccess ? "body" : null), (request.IsSuccess, request.FailMessage, request.DataAsText));
    }

    [Fact]
    public void A_request_that_ends_without_an_answer_says_why()
    {
        using var broken = Send(_ => throw new HttpRequestException("cable"));
        Assert.StartsWith("Request Finished with Error! cable\n", broken.FailMessage, StringComparison.Ordinal);

        using var aborted = Send(Forever);
        Assert.Equal((false, ""), (aborted.IsDone, aborted.FailMessage));
        aborted.Abort();
        // The end may arrive on another thread, so the test waits for it, for at most a minute of
        // real time.
        Assert.True(SpinWait.SpinUntil(() => aborted.IsDone, 60_000));
        Assert.Equal("Request Aborted!", aborted.FailMessage);

        using var slow = Send(Forever);
        // Ten minutes pass on the fake clock at once, which is beyond the request's own limit.
        _clock.Advance(TimeSpan.FromMinutes(10));
        Assert.True(SpinWait.SpinUntil(() => slow.IsDone, 60_000));
        Assert.Equal("Processing the request Timed Out!", slow.FailMessage);
    }

    [Fact]
    public void Files_of_the_program_have_addresses_of_their_own()
    {
        // The name holds what an address would misread: "#" starts a fragment, and an unescaped
        // "%2D" would turn into "-".
        var file = Path.Combine(Directory.CreateTempSubdirectory("brannock%2Dgröße – +#1 ").FullName, "ä file");
        File.WriteAllText(file, "text");
        // The slash at the end matters: without it, new Uri(folder, name) would replace the last
        // folder instead of going into it.
        var folder = EngineRequest.AddressOf(Path.GetDirectoryName(file) + "/");
        using var found = new Request(new HttpClient()).Get(new Uri(folder, "ä file"));
        using var missing = new Request(new HttpClient()).Get(new Uri(folder, "other"));
        found.Send();
        missing.Send();
        Assert.Equal("text", found.DataAsText);
        Assert.Equal((true, false), (missing.IsDone, missing.IsSuccess));
        Directory.Delete(Path.GetDirectoryName(file)!, recursive: true);
    }

    /// <summary>
    /// Only text is compared, no file is opened, so the drive and the server need not exist.
    /// </summary>
    [Theory]
    [InlineData("C:/Users/Jürgen/Игра – #1/100% + 1%2D/", @"C:\Users\Jürgen\Игра – #1\100% + 1%2D\ui\a.hd")]
    [InlineData("//server/Größe/", @"\\server\Größe\ui\a.hd")]
    public void A_folder_on_a_drive_of_Windows_may_have_any_name(string folder, string file) =>
        Assert.Equal(file, new EngineRequest(new Uri(EngineRequest.AddressOf(folder), "ui/a.hd")).FilePath);

    [Fact]
    public void An_answer_without_end_is_given_up()
    {
        using var request = Send(_ =>
        {
            var answer = new HttpResponseMessage { Content = new StringContent("and so on") };
            // The header announces 2^40 bytes while the body is a few letters; the request has to
            // end without success rather than wait for the rest.
            answer.Content.Headers.ContentLength = 1L << 40;
            return Task.FromResult(answer);
        });
        Assert.Equal((true, false), (request.IsDone, request.IsSuccess));
    }

    private IRequest Send(Func<CancellationToken, Task<HttpResponseMessage>> answer)
    {
        // HttpClient's own timeout is switched off, so that only the fake clock can end a slow
        // request.
        var request = new Request(new HttpClient(new Answers(answer)) { Timeout = Timeout.InfiniteTimeSpan }, _clock).Get(new Uri("http://x/"));
        request.Send();
        return request;
    }

    private static async Task<HttpResponseMessage> Forever(CancellationToken stop)
    {
        // Ends only by cancellation, which throws here, so the return below just completes the
        // signature.
        await Task.Delay(Timeout.Infinite, stop);
        return new();
    }

    private sealed class Answers(Func<CancellationToken, Task<HttpResponseMessage>> answer) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken) => answer(cancellationToken);
    }
}
