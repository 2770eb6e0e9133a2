/*
 * Sums up several operations for a caller who waits for them together. No result is stored: each
 * property asks the operations anew, so the answers change while they run.
 */
namespace Brannock.Content;

/// <summary>Several operations seen as one; of nothing, one that has succeeded. The last failure speaks for all.</summary>
public abstract class AsyncOperationGroup<T>(T[] operations) : IAsyncOperation where T : IAsyncOperation
{
    protected T[] Operations => operations;

    public bool IsDone => Array.TrueForAll(operations, static o => o.IsDone);
    public bool IsSuccess => Array.TrueForAll(operations, static o => o.IsSuccess);
    public string FailMessage => LastFailed?.FailMessage ?? "";
    public Exception? OperationException => LastFailed?.OperationException;

    public T GetOperation(int index) => operations[index];

    /// <summary>
    /// An operation that is still running also counts as failed here, so the message means
    /// something only once IsDone is true.
    /// </summary>
    private T? LastFailed => Array.FindLast(operations, static o => !o.IsSuccess);
}

public sealed class DownloadAssetBundleAsyncOperationGroup(params IDownloadAssetBundleAsyncOperation[] operations)
    : AsyncOperationGroup<IDownloadAssetBundleAsyncOperation>(operations), IDownloadAssetBundleAsyncOperationGroup
{
    public long TotalLength => Operations.Sum(static o => o.DownloadLength);
    public long TotalDownloadedBytes => Operations.Sum(static o => o.DownloadedBytes);
    /// <summary>
    /// Divided as double, since 50 / 200 in whole numbers would be 0 instead of 0.25. A total of 0
    /// counts as complete.
    /// </summary>
    public float TotalProgress => TotalLength == 0 ? 1 : (float)((double)TotalDownloadedBytes / TotalLength);
}

public sealed class LoadAssetBundleAsyncOperationGroup(params ILoadAssetBundleAsyncOperation[] operations)
    : AsyncOperationGroup<ILoadAssetBundleAsyncOperation>(operations), ILoadAssetBundleAsyncOperationGroup
{
    /// <summary>
    /// Average throws on an empty array, hence the test.
    /// </summary>
    public float TotalProgress => Operations.Length == 0 ? 1 : Operations.Average(static o => o.Progress);
}
