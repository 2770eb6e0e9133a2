using System.Collections;

namespace Brannock.Content;

/// <summary>Slow work that others look at frame by frame. Failures are reported here and never thrown.</summary>
public interface IAsyncOperation
{
    bool IsDone { get; }
    bool IsSuccess { get; }
    string FailMessage { get; }
    Exception? OperationException { get; }
}

public interface IAsyncOperationHandler
{
    bool IsDone { get; }
    IEnumerator Begin();
}

public interface IDownloadAssetBundleAsyncOperation : IAsyncOperation
{
    string AssetBundleName { get; }
    float Progress { get; }
    /// <summary>In bytes, as the list of sizes has it.</summary>
    long DownloadLength { get; }
    long DownloadedBytes { get; }
    void Abort();
}

public interface IDownloadAssetBundleAsyncOperationGroup : IAsyncOperation
{
    float TotalProgress { get; }
    long TotalLength { get; }
    long TotalDownloadedBytes { get; }
}

public interface ILoadAssetBundleAsyncOperation : IAsyncOperation
{
    string Name { get; }
    float Progress { get; }
}

public interface ILoadAssetBundleAsyncOperationGroup : IAsyncOperation
{
    float TotalProgress { get; }
}
