using System.Collections;

namespace Brannock.App;

/// <summary>
/// Runs routines for code that is no component. It lives in the scene: when the scene goes, its routines end without
/// calling back.
/// </summary>
public sealed class Coroutiner : Component
{
    private static Coroutiner Instance
    {
        get
        {
            var root = Loop.Current.Scenes.Current?.Root ?? throw new InvalidOperationException("No scene runs routines yet");
            return root.Get<Coroutiner>() ?? root.Add<Coroutiner>();
        }
    }

    public static Routine DoCoroutine(IEnumerator routine) => Instance.Run(routine);

    public static void WaitOneFrame(Action? callback) => WaitFrames(1, callback);

    public static void WaitFrames(int frames, Action? callback) => DoCoroutine(WaitForFrames(frames, callback));

    public static void WaitUntil(Func<bool> predicate, Action? callback) => DoCoroutine(DoWaitUntil(predicate, callback));

    public static Routine WaitForSeconds(Action? callback, float secondsToWait) => DoCoroutine(DoWaitForSeconds(callback, secondsToWait));

    /// <summary>Shows whole seconds one by one. Forwards it counts until it is stopped.</summary>
    public static Routine DoCountdownTimer(float seconds, Action? callback, Action<float> setter, bool forward = false) =>
        DoCoroutine(CountdownTimer(seconds, callback, setter, forward));

    public static void StopDoCoroutine(Routine? routine) => routine?.Stop();

    public static IEnumerator WaitForFrames(int frames, Action? callback)
    {
        for (var i = 0; i < frames; i++) yield return null;
        callback?.Invoke();
    }

    public static IEnumerator DoWaitUntil(Func<bool> predicate, Action? callback)
    {
        yield return Wait.Until(predicate);
        callback?.Invoke();
    }

    public static IEnumerator DoWaitForSeconds(Action? callback, float secondsToWait)
    {
        yield return Wait.Seconds(secondsToWait);
        callback?.Invoke();
    }

    public static IEnumerator CountdownTimer(float seconds, Action? callback, Action<float> setter, bool forward)
    {
        var time = Loop.Current.Time;
        var count = (int)MathF.Floor(seconds);
        while (count >= 0)
        {
            setter(count);
            var start = time.RealNow;
            while (count >= 1 && time.RealNow < start + 1) yield return null;
            // After a hitch or a pause the count goes on where the clock stands
            count += (forward ? 1 : -1) * Math.Max((int)(time.RealNow - start), 1);
        }
        callback?.Invoke();
    }
}
