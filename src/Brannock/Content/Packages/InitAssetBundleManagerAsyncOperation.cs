/*
 * Fetches the list of sizes and then the manifest, each with several tries, and at the end opens
 * the manifest from the cache whether or not the fetching worked. Success therefore means that a
 * manifest was opened, while IsInternetAvailable tells whether both downloads arrived.
 * AssetBundleManager starts Begin and reads the results once IsDone is true.
 */
using System.Collections;
using System.Globalization;

namespace Brannock.Content;

/// <summary>Reads the list of sizes and the manifest. Without a connection the manifest of an earlier run does.</summary>
public sealed class InitAssetBundleManagerAsyncOperation(
    Request requests, ICacheManager cacheManager, Uri lengthsUri, Uri manifestUri, string manifestFilePath, uint downloadTries)
    : IAsyncOperation, IAsyncOperationHandler
{
    public bool IsDone { get; private set; }
    public bool IsSuccess => ManifestAssetBundle is not null;
    /// <summary>
    /// May still hold the failure of a download when an earlier manifest was opened, so IsSuccess
    /// decides.
    /// </summary>
    public string FailMessage { get; private set; } = "";
    public Exception? OperationException => null;
    public bool IsInternetAvailable { get; private set; }
    public AssetPackage? ManifestAssetBundle { get; private set; }
    public Dictionary<string, long> AssetBundleLengths { get; private set; } = [];

    public IEnumerator Begin()
    {
        yield return DownloadLengths();
        if (IsInternetAvailable) yield return DownloadManifest();
        var load = new LoadAssetBundleAsyncOperation(cacheManager, "", manifestFilePath);
        yield return load.Begin();
        if (load.AssetBundle is { Manifest: not null }) ManifestAssetBundle = load.AssetBundle;
        else FailMessage = load.IsSuccess ? $"The asset bundle '{manifestFilePath}' holds no manifest." : load.FailMessage;
        IsDone = true;
    }

    private IEnumerator DownloadLengths()
    {
        for (var tries = 0; tries < downloadTries && !IsInternetAvailable; tries++)
        {
            using var request = requests.Get(lengthsUri);
            request.Send();
            yield return request;
            if (request.DataAsText is not { } text) FailMessage = request.FailMessage;
            else if (ParseLengths(text) is not { } lengths) FailMessage = "The list of package sizes is damaged.";
            else (AssetBundleLengths, IsInternetAvailable, FailMessage) = (lengths, true, "");
        }
    }

    private IEnumerator DownloadManifest()
    {
        // Turned off again so that the loop runs; it ends true only when list and manifest have
        // both arrived.
        IsInternetAvailable = false;
        for (var tries = 0; tries < downloadTries && !IsInternetAvailable; tries++)
        {
            // No hash is known for the manifest, so any content is stored. A request that fails
            // stores nothing, and the earlier manifest stays.
            var download = new DownloadAssetBundleAsyncOperation(
                requests, cacheManager, AssetBundleManager.MANIFEST, manifestUri, manifestFilePath, 0);
            yield return download.Begin();
            (IsInternetAvailable, FailMessage) = (download.IsSuccess, download.FailMessage);
        }
    }

    /// <summary>One line of name:size:name:size, or null when it is anything else.</summary>
    internal static Dictionary<string, long>? ParseLengths(string text)
    {
        // 'a:10:b:20' gives 10 for a and 20 for b. An empty text, an odd number of parts, a name
        // given twice, or a size below 0 or above 4294967295 refuses the whole list.
        var parts = text.Split(':');
        var lengths = new Dictionary<string, long>();
        for (var i = 0; i < parts.Length; i += 2)
            if (i + 1 == parts.Length || !uint.TryParse(parts[i + 1], NumberStyles.Integer, CultureInfo.InvariantCulture, out var size)
                || !lengths.TryAdd(parts[i].Trim().Replace('\\', '/'), size)) return null;
        return lengths;
    }
}
