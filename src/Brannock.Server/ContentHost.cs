/*
 * Answers GET and HEAD for files, some of them put together on request. Handle first tries the
 * names with a meaning of their own, such as maintenance.json and the sheets, and then the content
 * folder. FileIn turns a requested path into a file below a folder, and Tagged adds the hash.
 * Notice, Campaigns and RemoteSettings can be set from outside and take effect with the next
 * request.
 */
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Web;
using Brannock.Server.Records;
using Brannock.Server.State;

namespace Brannock.Server;

/// <summary>The file host: every file carries the hash of its bytes, so an unchanged one isn't downloaded again.</summary>
internal sealed class ContentHost(string contentFolder, string recordsFolder)
{
    /// <summary>
    /// Hashes for HEAD by full path; one holds as long as the file's length and write time stay the
    /// same.
    /// </summary>
    private readonly ConcurrentDictionary<string, (long Length, DateTime Written, string Tag)> _tags = new();

    public Notice? Notice { get; set; }

    /// <summary>
    /// Goes before the authored campaigns.json; null lets that file through, or "{}" without one.
    /// </summary>
    public string? Campaigns { get; set; }

    /// <summary>Replaces single keys of the settings file.</summary>
    public ConcurrentDictionary<string, string> RemoteSettings { get; } = new();

    /// <summary>Null when there is no such file.</summary>
    public ServerAnswer? Handle(ServerRequest request)
    {
        if (request.Method is not ("GET" or "HEAD"))
            return null;
        // Unescaped before FileIn checks it, so "%2e%2e" is judged as "..". Leading slashes must
        // go, because Path.Combine drops the folder before a rooted path.
        var path = Uri.UnescapeDataString(request.Path).TrimStart('/');
        if (path == "maintenance.json" && Notice != null)
            return Tagged(request, ServerJson.Write(new { title = Notice.Title, message = Notice.Message }));
        if (path == "remote_settings.json")
            return Tagged(request, Settings());
        if (path == "campaigns.json")
            return Tagged(request, Campaigns ?? (FileIn(recordsFolder, path) is { } authored ? AuthoredFile.ReadText(authored) ?? "{}" : "{}"));
        if (path.StartsWith("spreadsheets/", StringComparison.Ordinal))
            return Sheet(HttpUtility.ParseQueryString(request.Address.Query)["sheet"]);
        if (FileIn(contentFolder, path) is { } file)
            return Serve(request, file);
        // The host answers so while no notice is published
        return path == "maintenance.json" ? ServerAnswer.Empty(403) : null;
    }

    private ServerAnswer Serve(ServerRequest request, string file)
    {
        // GET has to read the bytes anyway and hashes them afresh; HEAD can do without reading
        // while its stored tag holds.
        if (request.Method == "GET")
            return Tagged(request, AuthoredFile.ReadBytes(file));

        var info = new FileInfo(file);
        var known = _tags.GetValueOrDefault(file);
        // A file not seen before gives a default tuple, whose Tag is null.
        if (known.Tag == null || known.Length != info.Length || known.Written != info.LastWriteTimeUtc)
            _tags[file] = known = (info.Length, info.LastWriteTimeUtc, TagOf(AuthoredFile.ReadBytes(file)));
        return new ServerAnswer(200, new Dictionary<string, string> { ["ETag"] = known.Tag }, []);
    }

    private string Settings()
    {
        // Without a settings file the answer consists of RemoteSettings alone; where both have a
        // key, RemoteSettings wins.
        var settings = FileIn(contentFolder, "remote_settings.json") is { } file && AuthoredFile.ReadText(file) is { } text
            ? ServerJson.Read<Dictionary<string, string>>(text) ?? []
            : [];
        foreach (var (key, value) in RemoteSettings)
            settings[key] = value;
        return ServerJson.Write(settings);
    }

    /// <summary>
    /// Line ends become "\n" and those at the end go: "a,b\r\n1,2\r\n" is sent as "a,b\n1,2".
    /// </summary>
    private ServerAnswer? Sheet(string? sheet) =>
        sheet != null && FileIn(Path.Combine(recordsFolder, "sheets"), sheet + ".csv") is { } file && AuthoredFile.ReadText(file) is { } text
            ? ServerAnswer.Text(200, "text/csv", text.ReplaceLineEndings("\n").TrimEnd('\n'))
            : null;

    private static ServerAnswer Tagged(ServerRequest request, string text) =>
        Tagged(request, System.Text.Encoding.UTF8.GetBytes(text));

    /// <summary>
    /// The tag is that of the full body even for HEAD, so both methods give the same one.
    /// </summary>
    private static ServerAnswer Tagged(ServerRequest request, byte[] body) =>
        new(200, new Dictionary<string, string> { ["ETag"] = TagOf(body) }, request.Method == "HEAD" ? [] : body);

    /// <summary>
    /// The quotes belong to the ETag's syntax.
    /// </summary>
    private static string TagOf(byte[] body) => $"\"{Convert.ToHexStringLower(SHA256.HashData(body))}\"";

    /// <summary>Paths come from outside and stay below the folder.</summary>
    private static string? FileIn(string folder, string path)
    {
        // Path.GetFullPath would throw on a null character.
        if (path.Contains('\0'))
            return null;
        // The separator at the end matters for StartsWith: without it the folder "/srv/content"
        // would also admit "/srv/content-old/a".
        var root = Path.GetFullPath(folder) + Path.DirectorySeparatorChar;
        var file = Path.GetFullPath(Path.Combine(root, path));
        // GetFullPath has resolved any "..", so the comparison sees the real place. A folder gives
        // null as well.
        return file.StartsWith(root, StringComparison.Ordinal) && File.Exists(file) ? file : null;
    }
}

/// <summary>Tells players why the town is closed today.</summary>
public sealed record Notice(string Title, string Message);
