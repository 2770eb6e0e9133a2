namespace Brannock.Engine;

/// <summary>
/// A picture file with one or many sprites. It is decoded on another thread, as soon as somebody may need it, and its
/// pixels are freed a few seconds after their last use: what is shown has been copied by then.
/// </summary>
public sealed class SpritePage(string name, Func<byte[]> read)
{
    private const int KeptMilliseconds = 3000;

    private readonly Lock _lock = new();
    private Task<DecodedPicture>? _decoding;
    private long _keptUntil;

    public string Name => name;

    /// <summary>Starts to decode the page, or keeps it for longer.</summary>
    internal Task<DecodedPicture> Prepare()
    {
        lock (_lock)
        {
            _keptUntil = Environment.TickCount64 + KeptMilliseconds;
            if (_decoding is not null) return _decoding;
            _decoding = Task.Run(() => new DecodedPicture(read()));
            _ = ForgetLater(_decoding);
            return _decoding;
        }
    }

    /// <summary>Lends the pixels for the length of the call; waits when the page was not prepared in time.</summary>
    internal void Use(Action<DecodedPicture> use)
    {
        lock (_lock) use(Prepare().GetAwaiter().GetResult());
    }

    private async Task ForgetLater(Task decoding)
    {
        await decoding.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing | ConfigureAwaitOptions.ForceYielding);
        do await Task.Delay(KeptMilliseconds / 4).ConfigureAwait(false);
        while (!TryForget());
    }

    private bool TryForget()
    {
        lock (_lock)
        {
            if (Environment.TickCount64 < _keptUntil) return false;
            if (_decoding!.IsCompletedSuccessfully) _decoding.GetAwaiter().GetResult().Dispose();
            _decoding = null;
            return true;
        }
    }
}
