using StbImageSharp;

namespace Brannock.Engine;

/// <summary>
/// A picture file with one or many sprites. It is decoded on another thread, as soon as somebody may need it, and its
/// pixels are kept only for a while: what is shown has been copied by then.
/// </summary>
public sealed class SpritePage(string name, Func<byte[]> read)
{
    private static readonly TimeSpan s_kept = TimeSpan.FromSeconds(20);

    private readonly Lock _lock = new();
    private Task<ImageResult>? _pixels;

    public string Name => name;

    /// <summary>RGBA with straight alpha; waits when the page was not prepared in time.</summary>
    internal ImageResult Pixels => Prepare().GetAwaiter().GetResult();

    internal Task<ImageResult> Prepare()
    {
        lock (_lock)
        {
            if (_pixels is not null) return _pixels;
            _ = ForgetLater();
            return _pixels = Task.Run(() => ImageResult.FromMemory(read(), ColorComponents.RedGreenBlueAlpha));
        }
    }

    private async Task ForgetLater()
    {
        await Task.Delay(s_kept).ConfigureAwait(false);
        lock (_lock) _pixels = null;
        // Tens of megabytes, and a quiet town gives the collector no reason to look
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }
}
