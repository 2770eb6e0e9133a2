/*
 * Carries one request and its answer as plain data between the transport and the handlers. Bodies
 * are bytes on both sides: BodyText decodes a request as UTF-8, and Text encodes an answer the
 * same way and says so in its content type.
 */
using System.Text;

namespace Brannock.Server;

public sealed record ServerRequest(string Method, Uri Address, IReadOnlyDictionary<string, string> Headers, byte[] Body)
{
    public string Path => Address.AbsolutePath;
    public string BodyText => Encoding.UTF8.GetString(Body);
}

public sealed record ServerAnswer(int Status, IReadOnlyDictionary<string, string> Headers, byte[] Body)
{
    private static readonly Dictionary<string, string> s_noHeaders = [];

    /// <summary>How long the transport holds the answer back.</summary>
    public TimeSpan Delay { get; init; }

    /// <summary>The transport closes the connection instead of answering.</summary>
    public bool IsDropped { get; init; }

    /// <summary>
    /// Answers made here share one header dictionary, so nothing may be added to it.
    /// </summary>
    public static ServerAnswer Empty(int status) => new(status, s_noHeaders, []);

    public static ServerAnswer Text(int status, string type, string text) =>
        new(status, new Dictionary<string, string> { ["Content-Type"] = type + "; charset=utf-8" }, Encoding.UTF8.GetBytes(text));
}
