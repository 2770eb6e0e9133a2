using System.Diagnostics;
using System.Text;
using Brannock.Files;

namespace Brannock.Content;

/// <summary>Reads a file that came with the program, as if it were downloaded. Whoever holds it is waited for, a few seconds.</summary>
public sealed class EngineRequest(Uri uri) : IRequest
{
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(2.5);

    private byte[]? m_data;
    private long m_sentAt;

    public Uri Uri { get; } = uri;
    public float Progress => IsSuccess ? 1 : 0;
    public long DownloadLength => DownloadedBytes;
    public long DownloadedBytes => m_data?.Length ?? 0;
    public bool IsDone { get; private set; }
    public bool IsSuccess => m_data is not null;
    public string FailMessage { get; private set; } = "";
    public byte[]? Data => m_data;
    public string? DataAsText => m_data is null ? null : Encoding.UTF8.GetString(m_data);
    public object? Current => null;
    public string FilePath => new Uri($"file://{Uri.AbsolutePath}").LocalPath;

    /// <summary>
    /// The address of a folder or file on this device, in the form for which <see cref="Request.Get"/> makes this request.
    /// </summary>
    public static Uri AddressOf(string path)
    {
        // Uri would take the "%2D" in a folder's name for an escaped "-"
        var names = path.Split(Path.DirectorySeparatorChar, Path.AltDirectorySeparatorChar).Select(Uri.EscapeDataString);
        var escaped = string.Join('/', names).Replace("%3A", ":", StringComparison.Ordinal);
        // Without a host, what is put together with "C:/ü" holds that folder twice
        return new($"{Request.PackageScheme}//game{(escaped.StartsWith('/') ? "" : "/")}{escaped}");
    }

    public void Send()
    {
        m_sentAt = Stopwatch.GetTimestamp();
        Read();
    }

    public void Abort() { }

    /// <summary>Tries again to read it.</summary>
    public bool MoveNext()
    {
        if (!IsDone) Read();
        return !IsDone;
    }

    public void Reset() => throw new NotImplementedException();

    public void Dispose() => m_data = null;

    private void Read()
    {
        try
        {
            m_data = SafeFile.ReadBytes(FilePath, Patience.None) ?? throw new FileNotFoundException($"{FilePath} is missing", FilePath);
            IsDone = true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            IsDone = error is FileNotFoundException || Stopwatch.GetElapsedTime(m_sentAt) > s_patience;
            if (IsDone) FailMessage = "Request Finished with Error! " + error.Message;
        }
    }
}
