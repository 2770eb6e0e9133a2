/*
 * Turns a wheel while ImageURLDownloader works, then shows the picture or the fallback. SetImage
 * ends a download and also serves callers that already have a sprite.
 */
namespace Brannock.Accounts;

/// <summary>A wheel while a picture is fetched, then the picture or the fallback.</summary>
public sealed class ImageURLView : Component
{
    private Picture m_imageDownloaded = null!;
    private Node m_loadingWheelRect = null!;
    private Sprite? m_spriteRequestFallback = null;
    private float m_rotateSpeed = 1;

    [Inject] private ImageURLDownloader m_imageURLDownloader = null!;

    private Tween? m_loadingWheelTweener;

    /// <summary>Does nothing while the downloader is busy.</summary>
    public void DownloadAndSetImage(string imageUrl, Action<Sprite?>? cacheCallback, Action? finishCallback)
    {
        // Without this check the wheel would start and stay, since a busy downloader returns
        // without calling back.
        if (m_imageURLDownloader.IsAlreadyDownloading) return;
        ShowWheel(true);
        m_loadingWheelRect.Angle = 0;
        m_loadingWheelTweener = Tween.Rotate(m_loadingWheelRect, -360, m_rotateSpeed).With(Ease.Linear).Loop();
        // The caller's callback runs before SetImage, and a null one simply drops out of the sum.
        m_imageURLDownloader.DownloadImageData(imageUrl, cacheCallback + SetImage, finishCallback);
    }

    public void SetImage(Sprite? sprite)
    {
        ShowWheel(false);
        m_imageDownloaded.Sprite = sprite ?? m_spriteRequestFallback;
    }

    private void ShowWheel(bool isShown)
    {
        // The rotation loops without end, so it is killed on every switch, also before a new one
        // starts.
        m_loadingWheelTweener?.Kill();
        m_loadingWheelRect.SetActive(isShown);
        m_imageDownloaded.Node.SetActive(!isShown);
    }
}
