using System.Collections;

namespace Skelmir.Http;

/// <summary>Drives requests to their end on the main thread. The host pumps it once a frame.</summary>
public sealed class WebRequestCoroutineRunner
{
    private readonly List<(IEnumerator Sending, IWebRequest Request, Action<IWebRequest>? OnComplete, bool OutlivesScene)> _running = [];

    public void SendWebRequest(IWebRequest request, Action<IWebRequest>? onComplete, bool outlivesScene = false)
    {
        var sending = request.Send();
        if (sending.MoveNext())
            _running.Add((sending, request, onComplete, outlivesScene));
        else
            onComplete?.Invoke(request);
    }

    public void Pump()
    {
        var resumed = _running.ToArray();
        foreach (var entry in resumed)
        {
            if (entry.Sending.MoveNext())
                continue;
            // A callback may throw, send again or stop everything: the entry is gone before it runs
            if (_running.Remove(entry))
                entry.OnComplete?.Invoke(entry.Request);
        }
    }

    /// <summary>For the end of a scene: nobody who waited there is called back any more.</summary>
    public void StopAll() => _running.RemoveAll(entry => !entry.OutlivesScene);
}
