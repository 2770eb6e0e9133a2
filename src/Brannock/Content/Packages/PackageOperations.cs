/*
 * Does the two slow steps between server and use: one class brings a package into the cache, the
 * other opens it from there. Each Begin is a routine that settles result or failure first and sets
 * IsDone last, so whoever polls IsDone can rely on the rest. Both turn the errors they catch into
 * a FailMessage, because an exception that left the routine would end it before IsDone.
 */
using System.Collections;
using System.Security.Cryptography;

namespace Brannock.Content;

/// <summary>Fetches one package and keeps it in the cache. Without a hash any content is taken.</summary>
public sealed class DownloadAssetBundleAsyncOperation(
    Request requests, ICacheManager cacheManager, string name, Uri uri, string cacheName, long length, string? hash = null)
    : IDownloadAssetBundleAsyncOperation, IAsyncOperationHandler
{
    private const float PollingInterval = 0.1f;

    private IRequest? m_request;

    public string AssetBundleName => name;
    public bool IsDone { get; private set; }
    public bool IsSuccess { get; private set; }
    public float Progress { get; private set; }
    public long DownloadLength => length;
    public long DownloadedBytes { get; private set; }
    public string FailMessage { get; private set; } = "";
    public Exception? OperationException { get; private set; }

    public IEnumerator Begin()
    {
        using var request = m_request = requests.Get(uri);
        request.Send();
        // Progress is copied after each pause and once more after the loop, as the request may end
        // between two looks.
        while (request.MoveNext())
        {
            yield return Wait.Seconds(PollingInterval);
            (Progress, DownloadedBytes) = (request.Progress, request.DownloadedBytes);
        }
        (Progress, DownloadedBytes) = (request.Progress, request.DownloadedBytes);
        if (request.Data is { } data) Store(data);
        else Fail(request.FailMessage, new HttpRequestException(request.FailMessage));
        IsDone = true;
    }

    /// <summary>
    /// Without effect before Begin, when there is no request yet.
    /// </summary>
    public void Abort() => m_request?.Abort();

    private void Store(byte[] data)
    {
        // Checked before writing, because a file at this path is later taken for the package
        // without another look at its hash.
        if (hash is not null && hash != HashOf(data))
        {
            Fail($"The asset bundle '{name}' arrived damaged.", new HttpRequestException("The content does not match its hash."));
            return;
        }
        // An error that escaped would leave IsDone false, and the manager would count the download
        // as running for good.
        try
        {
            cacheManager.SetBytes(cacheName, data);
            IsSuccess = true;
        }
        catch (Exception error)
        {
            Fail($"Could not save file! {error}", error);
        }
    }

    private void Fail(string message, Exception error) => (FailMessage, OperationException) = (message, error);

    /// <summary>
    /// The first 16 bytes as 32 lower-case digits. The comparison is exact, so a manifest must
    /// write its hashes the same way.
    /// </summary>
    private static string HashOf(byte[] data) => Convert.ToHexStringLower(SHA256.HashData(data).AsSpan(0, 16));
}

/// <summary>Opens a package that lies in the cache. Whoever holds it is waited for, and a damaged one goes, to be fetched again.</summary>
public sealed class LoadAssetBundleAsyncOperation(ICacheManager cacheManager, string name, string cacheName)
    : ILoadAssetBundleAsyncOperation, IAsyncOperationHandler
{
    private const int TRIES = 30;
    private const float PAUSE = 0.1f;

    public string Name => name;
    public bool IsDone { get; private set; }
    public bool IsSuccess => AssetBundle is not null;
    public float Progress => IsDone ? 1 : 0;
    public string FailMessage { get; private set; } = "";
    public Exception? OperationException => null;
    public AssetPackage? AssetBundle { get; private set; }

    public IEnumerator Begin()
    {
        // At most 30 tries with 29 pauses between them, about 2.9 seconds; no pause follows the
        // last try.
        for (var left = TRIES; !TryOpen() && left > 1; left--) yield return Wait.RealSeconds(PAUSE);
        IsDone = true;
    }

    /// <summary>False when the file can't be read now, which is no damage.</summary>
    private bool TryOpen()
    {
        // Clears what an earlier try left, so that a late success ends without a message.
        FailMessage = "";
        // A missing file is final, like a damaged one: both return true, which ends the tries.
        if (!cacheManager.Exists(cacheName)) FailMessage = $"The asset bundle '{cacheName}' does not exists in disk.";
        else
        {
            try
            {
                AssetBundle = new AssetPackage(cacheManager.MountFilePath(cacheName));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                FailMessage = $"The asset bundle '{cacheName}' can't be read now: {error.Message}";
                return false;
            }
            catch (Exception error)
            {
                Log.Error($"{cacheName} is damaged and will be downloaded again", error);
                FailMessage = $"The asset bundle '{cacheName}' could not be loaded.";
                // With the file gone the package counts as missing and can be downloaded again.
                Delete();
            }
        }
        return true;
    }

    private void Delete()
    {
        try
        {
            cacheManager.Delete(cacheName);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Only logged, since an error from here would end Begin before IsDone.
            Log.Warning($"{cacheName} stays for now: {error.Message}");
        }
    }
}
