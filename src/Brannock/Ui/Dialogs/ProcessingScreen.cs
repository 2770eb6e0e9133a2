using System.Collections;
using Brannock.Content;

namespace Brannock.Ui;

/// <param name="hideDelay">Seconds after which the screen goes by itself; without one it stays until somebody hides it.</param>
public sealed class ProcessingScreenController(float hideDelay = float.MaxValue, string localizationKey = "") : IScreenController
{
    public float HideDelay => hideDelay;
    public string LocalizationKey => string.IsNullOrEmpty(localizationKey) ? "screen.in_game_loading.processing" : localizationKey;
}

/// <summary>Covers the game with a text and running dots while a request is under way.</summary>
public sealed class ProcessingScreen : UIScreen<ProcessingScreenController>
{
    private const float INTERVAL = 0.5f;
    /// <summary>The missing dots are transparent, so that the text keeps its width.</summary>
    private static readonly string[] s_dots =
        [" <color=#0000>...</color>", " .<color=#0000>..</color>", " ..<color=#0000>.</color>", " ..."];

    private Label m_processingText = null!;

    [Inject] private I18NBrannock m_i18N = null!;

    protected override void OnEnable()
    {
        Run(TypeDots(m_i18N.Get(Controller.LocalizationKey)));
        if (Controller.HideDelay < float.MaxValue) Run(HideAfter(Controller.HideDelay));
    }

    private IEnumerator TypeDots(string text)
    {
        for (var i = 1; ; i = (i + 1) % s_dots.Length)
        {
            m_processingText.Text = text + s_dots[i];
            yield return Wait.Seconds(INTERVAL);
        }
    }

    private IEnumerator HideAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        Hide();
    }
}
