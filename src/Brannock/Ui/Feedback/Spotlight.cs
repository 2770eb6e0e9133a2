using System.Collections;
using Brannock.App;
using Microsoft.Xna.Framework.Input;

namespace Brannock.Ui;

/// <summary>
/// Runs a celebration in the town with the interface faded out and the input off. It ends when its steps do, when they
/// fail, or at a tap or the Back key; then everything is given back.
/// </summary>
public sealed class Spotlight(GameRoots roots, Loop loop, StoryHold storyHold) : IDisposable
{
    /// <summary>The sorting layer above the darkened town.</summary>
    public const string LAYER = "HeroMoment";

    private const float FADE_SECONDS = 0.2f;
    /// <summary>The second half of a double click does not skip what the first one began.</summary>
    private const float DEAF_SECONDS = 0.5f;

    private readonly Pointers m_pointers = loop.Use<Pointers>();
    private bool m_isSkipped;

    public bool IsOn { get; private set; }

    /// <param name="onEnd">Called once however it ends, unless the scene goes first.</param>
    public void Play(IEnumerator steps, Action onEnd) => Coroutiner.DoCoroutine(Run(steps, onEnd));

    /// <summary>Ends what runs in the next frame, as a tap does.</summary>
    public void Skip() => m_isSkipped = true;

    public void Dispose() => m_pointers.UnlockAll(this);

    private IEnumerator Run(IEnumerator steps, Action onEnd)
    {
        storyHold.Hold();
        Switch(isOn: true);
        var celebration = Coroutiner.DoCoroutine(steps);
        var (heardFrom, wasPressed) = (loop.Time.RealNow + DEAF_SECONDS, true);
        do
        {
            yield return null;
            var (isPressed, isCovered) = (IsPressed(), m_pointers.Exempt is not null);
            if (isPressed && !wasPressed && !isCovered && loop.Time.RealNow >= heardFrom) Skip();
            // The key that closes the debug panel is not meant for the town either
            wasPressed = isPressed || isCovered;
        }
        while (!celebration.IsDone && !m_isSkipped);
        celebration.Stop();
        Switch(isOn: false);
        onEnd();
    }

    private bool IsPressed() => m_pointers.Frame.Pointers.Any(static p => p.Down) || m_pointers.Frame.Pressed.Contains(Keys.Escape);

    private void Switch(bool isOn)
    {
        (IsOn, m_isSkipped) = (isOn, false);
        if (isOn)
        {
            m_pointers.Lock(this);
            FloatingText.RemoveAll(roots);
        }
        else m_pointers.Unlock(this);
        loop.Use<Tweens>().Kill(this);
        foreach (var plane in (ReadOnlySpan<Node>)[roots.Hud, roots.Screens])
            Tween.Fade(plane.GetOrAdd<CanvasGroup>(), isOn ? 0 : 1, FADE_SECONDS).For(this);
    }
}
