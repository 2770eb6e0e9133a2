/*
 * Downloads a picture in a coroutine, decodes it on a worker thread and hands the result over from
 * the coroutine. IsAlreadyDownloading guards the shared request and routine: it is set before the
 * coroutine starts and cleared before the callbacks, so a callback can start the next download.
 */
using System.Collections;
using Brannock.App;
using Brannock.Content;

namespace Brannock.Accounts;

/// <summary>Fetches one picture at a time.</summary>
public sealed class ImageURLDownloader(Request requests) : IDisposable
{
    /// <summary>
    /// The file limit is 8 * 1,048,576 = 8,388,608 bytes.
    /// </summary>
    private const int LARGEST_FILE = 8 << 20, LONGEST_SIDE = 2048;

    private Routine? m_downloadImageDataCoroutine;
    private AltHttpRequest? m_requestDownloadImageData;

    public bool IsAlreadyDownloading { get; private set; }

    /// <summary>Does nothing while a download runs.</summary>
    /// <param name="cacheCallback">Gets null for a picture that is missing, broken or too large.</param>
    public void DownloadImageData(string imageUrl, Action<Sprite?>? cacheCallback, Action? finishCallback)
    {
        if (IsAlreadyDownloading) return;
        IsAlreadyDownloading = true;
        m_downloadImageDataCoroutine = Coroutiner.DoCoroutine(Download(imageUrl, cacheCallback, finishCallback));
    }

    /// <summary>Stops the download; its callbacks are not called.</summary>
    public void ResetDownloadImageDataCoroutine()
    {
        // The routine is stopped before its request is disposed, so it can't wake up and read a
        // disposed request.
        m_downloadImageDataCoroutine?.Stop();
        m_requestDownloadImageData?.Dispose();
        IsAlreadyDownloading = false;
    }

    public void Dispose() => ResetDownloadImageDataCoroutine();

    private IEnumerator Download(string imageUrl, Action<Sprite?>? cacheCallback, Action? finishCallback)
    {
        Sprite? picture = null;
        if (imageUrl.IsURLValid())
        {
            var request = m_requestDownloadImageData = requests.Ask(HttpMethod.Get, new(imageUrl));
            request.Send();
            // Stops waiting as soon as the limit is passed; the length check below then leaves the
            // picture null.
            yield return Wait.Until(() => request.IsDone || request.DownloadLength > LARGEST_FILE);
            if (request.StatusCode is >= 400 and < 500)
                Log.Error($"MessageGiftScreen:OnGetRequestFinished Failed to download image data: {request.Reason}");
            if (request.Data is { Length: <= LARGEST_FILE } file)
            {
                // A large picture would hold up the frame
                var (loop, isRead) = (Loop.Current, false);
                _ = Task.Run(() =>
                {
                    var read = PictureFile.ToSprite(imageUrl, file, LONGEST_SIDE);
                    // Both values are set in one step on the loop, so the waiting coroutine never
                    // sees isRead without its picture. After a reset this writes to locals that
                    // nobody reads any more.
                    loop.Post(() => (picture, isRead) = (read, true));
                });
                yield return Wait.Until(() => isRead);
            }
            request.Dispose();
        }
        IsAlreadyDownloading = false;
        cacheCallback?.Invoke(picture);
        finishCallback?.Invoke();
    }
}
