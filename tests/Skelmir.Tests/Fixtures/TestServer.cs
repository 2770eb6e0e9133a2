/*
 * Sets up a local server in a temporary folder, with state and content side by side and a fake
 * clock. Tests reach it through a whole client from Device or with a bare request from Ask.
 */
using Brannock.Server;
using Microsoft.Extensions.Time.Testing;

namespace Skelmir.Tests.Fixtures;

/// <summary>A server with folders of its own.</summary>
internal sealed class TestServer : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("brannock-server-").FullName;

    public TestServer() => Restart();

    public LocalServer Local { get; private set; } = null!;
    public FakeTimeProvider Clock { get; } = new(new DateTimeOffset(2026, 1, 31, 12, 0, 0, TimeSpan.Zero));
    public string StateFolder => Path.Combine(_folder, "state");

    /// <summary>The program ends and starts again: what isn't in the files is gone.</summary>
    public void Restart()
    {
        // The folder and the clock stay the same, so a restart loses only what the server held in
        // memory. Devices made before it still talk to the old instance; call Device again
        // afterwards.
        Local = new LocalServer(new LocalServerOptions
        {
            StateFolder = StateFolder,
            ContentFolder = Path.Combine(_folder, "content"),
            Time = Clock,
        });
    }

    /// <summary>
    /// The device shares the server's clock, so frames that advance one advance the other.
    /// </summary>
    public TestDevice Device(string id = "device-1") => new(new LocalServerHandler(Local, isInline: true), id, Clock);

    public string WriteContent(string path, string text)
    {
        var file = Path.Combine(_folder, "content", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        return file;
    }

    /// <summary>
    /// The request has no headers and no body, so it names no device.
    /// </summary>
    public ServerAnswer Ask(string method, string pathAndQuery) =>
        Local.Handle(new ServerRequest(method, new Uri("http://content.localhost" + pathAndQuery), new Dictionary<string, string>(), []));

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}
