using Brannock.Files;

namespace Brannock.App;

/// <summary>
/// The small files beside the saves. One worker writes them in the order of the calls, so that nobody who plays waits for the disk.
/// </summary>
/// <param name="isInline">Each is written within the call, so that headless runs repeat exactly.</param>
public sealed class KeptFiles(string folder, bool isInline = false) : IDisposable
{
    private Task m_work = Task.CompletedTask;

    public string PathOf(string name) => Path.Combine(folder, name);

    /// <param name="onStored">Called on the main thread; false when the disk refuses, which is logged.</param>
    public void Write(string name, byte[] bytes, Action<bool>? onStored = null)
    {
        if (isInline)
        {
            var isStored = TryWrite(name, bytes);
            onStored?.Invoke(isStored);
            return;
        }
        var loop = Loop.Current;
        m_work = m_work.ContinueWith(_ =>
        {
            var isStored = TryWrite(name, bytes);
            if (onStored is not null) loop.Post(() => onStored(isStored));
        }, TaskScheduler.Default);
    }

    /// <summary>The game ends when all is written.</summary>
    public void Dispose() => m_work.GetAwaiter().GetResult();

    private bool TryWrite(string name, byte[] bytes)
    {
        try
        {
            SafeFile.Write(PathOf(name), bytes);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{PathOf(name)} can't be written", e);
            return false;
        }
    }
}
