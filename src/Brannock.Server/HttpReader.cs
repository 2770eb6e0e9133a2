/*
 * Parses one HTTP/1.x request from a connection: request line, headers, then a body that is either
 * chunked or of a stated length. All parts draw on one pipe, so they must be read in exactly that
 * order. A reader serves a single request, since the body and its counted length are never reset.
 * Some bad input yields a refusal status; a bad length, an endless line or an early end throws,
 * and LoopbackListener then closes the connection without an answer.
 */
using System.Buffers;
using System.Globalization;
using System.IO.Pipelines;
using System.Net;
using System.Text;

namespace Brannock.Server;

/// <summary>Reads one request of a connection.</summary>
internal sealed class HttpReader(Stream stream, Uri address, CancellationToken cancel)
{
    private const int LargestLine = 16 * 1024, MostHeaders = 100, LargestBody = 4 * 1024 * 1024;

    private readonly PipeReader _input = PipeReader.Create(stream);
    private readonly ArrayBufferWriter<byte> _body = new();
    private long _length;

    /// <summary>The request, or the status that refuses it.</summary>
    public async Task<(ServerRequest? Request, HttpStatusCode Refusal)> ReadAsync()
    {
        if ((await ReadLineAsync().ConfigureAwait(false)).Split(' ') is not [var method, ['/', ..] target, ['H', 'T', 'T', 'P', '/', '1', '.', _]])
            return (null, HttpStatusCode.BadRequest);

        var headers = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        while (await ReadLineAsync().ConfigureAwait(false) is { Length: > 0 } line)
        {
            if (line.Split(':', 2) is not [var name, var value] || headers.Count == MostHeaders)
                return (null, HttpStatusCode.BadRequest);
            headers[name] = value.Trim();
        }
        if (!IsThisMachine(headers.GetValueOrDefault("Host")) || !Uri.TryCreate($"http://{address.Authority}{target}", UriKind.Absolute, out var uri))
            return (null, HttpStatusCode.BadRequest);

        // Chunks win over a stated length when both are present; with neither, the body is empty.
        if (headers.ContainsKey("Transfer-Encoding"))
            await ReadChunksAsync().ConfigureAwait(false);
        else if (headers.TryGetValue("Content-Length", out var length))
            await ReadBodyAsync(ToNumber(length, NumberStyles.None)).ConfigureAwait(false);
        return _length > LargestBody ? (null, HttpStatusCode.RequestEntityTooLarge) : (new(method, uri, headers, _body.WrittenSpan.ToArray()), default);
    }

    /// <summary>A page whose host was made to lead here must not get at the player.</summary>
    private bool IsThisMachine(string? host) =>
        host == address.Authority || string.Equals(host, $"localhost:{address.Port}", StringComparison.OrdinalIgnoreCase);

    private async Task ReadChunksAsync()
    {
        // The size is hexadecimal and may be followed by an extension: "1A;x" means 26 bytes. Size
        // zero ends the loop.
        while (ToNumber((await ReadLineAsync().ConfigureAwait(false)).Split(';')[0], NumberStyles.AllowHexSpecifier) is > 0 and var length)
        {
            await ReadBodyAsync(length).ConfigureAwait(false);
            // Takes the line break after the chunk's data, which would otherwise be read as the
            // next size.
            await ReadLineAsync().ConfigureAwait(false);
        }
        // Skips trailing headers up to the empty line.
        while ((await ReadLineAsync().ConfigureAwait(false)).Length > 0) { }
    }

    /// <summary>What is too large is read and dropped: a sender that is cut off would not hear the answer.</summary>
    private async Task ReadBodyAsync(long length)
    {
        // The length is added before any byte is read, so a body announced as too large is never
        // stored, not even in part.
        for (_length += length; length > 0;)
        {
            var part = await ReadAsync(0).ConfigureAwait(false);
            part = part.Slice(0, Math.Min(length, part.Length));
            if (_length <= LargestBody)
                _body.Write(part.ToArray());
            length -= part.Length;
            // The bytes are copied before this call, because the pipe may reuse their memory
            // afterwards.
            _input.AdvanceTo(part.End);
        }
    }

    private async Task<string> ReadLineAsync()
    {
        for (var seen = 0L; ;)
        {
            var part = await ReadAsync(seen).ConfigureAwait(false);
            if (part.PositionOf((byte)'\n') is { } end)
            {
                var line = Encoding.Latin1.GetString(part.Slice(0, end)).TrimEnd('\r');
                _input.AdvanceTo(part.GetPosition(1, end));
                return line;
            }
            seen = part.Length;
            // Nothing is consumed but all is marked as examined, so the next read waits for new
            // bytes instead of returning the same ones.
            _input.AdvanceTo(part.Start, part.End);
            if (seen > LargestLine)
                throw new InvalidDataException("The line has no end.");
        }
    }

    /// <summary>More bytes than were seen already.</summary>
    private async Task<ReadOnlySequence<byte>> ReadAsync(long seen)
    {
        var read = await _input.ReadAsync(cancel).ConfigureAwait(false);
        // At the end of the stream the buffer no longer grows, and this turns that into an
        // exception instead of an endless loop.
        return read.Buffer.Length > seen ? read.Buffer : throw new EndOfStreamException();
    }

    /// <summary>
    /// The lower bound matters for hexadecimal, where sixteen F digits parse as -1.
    /// </summary>
    private static long ToNumber(string text, NumberStyles style) =>
        long.TryParse(text, style, CultureInfo.InvariantCulture, out var number) && number is >= 0 and <= int.MaxValue ? number : throw new InvalidDataException("No length.");
}
