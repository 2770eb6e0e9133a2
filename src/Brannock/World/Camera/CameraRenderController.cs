namespace Brannock.World;

/// <summary>
/// Fades between two pictures for ever: one dissolves into ever larger pixels, and the other comes out of them. Both lie
/// below a camera that draws them into a texture of changing size.
/// </summary>
public sealed class CameraRenderController : Component
{
    private const float REST = 2;
    private const int FEWEST_PIXELS = 2;

    private Camera m_camera = null!;
    private TexturePicture m_target = null!;
    private Picture m_a = null!;
    private Picture m_b = null!;

    /// <summary>The share of the window's resolution, now and at its coarsest.</summary>
    private float m_ResolutionMultiplier = 1;
    private float m_min = 0.02f;

    /// <summary>Seconds.</summary>
    private float m_fade = 1;
    private float m_showTime = 1.5f;
    private float m_hideTime = 1.5f;
    private Ease m_showEase = Ease.InQuart;
    private Ease m_hideEase = Ease.OutQuart;

    public void HideGame() => Hide(m_a, then: ShowPlotPoint);

    public void ShowPlotPoint() => Show(m_b, then: HidePlotPoint);

    public void HidePlotPoint() => Hide(m_b, then: ShowGame);

    public void ShowGame() => Show(m_a, then: HideGame);

    /// <summary>Makes a new texture when the multiplier or the window has changed its size.</summary>
    public void UpdateRT()
    {
        m_camera.Screen = Loop.Use<Cameras>().Screen;
        var size = Vector2.Max(m_ResolutionMultiplier * m_camera.Screen, new(FEWEST_PIXELS));
        var (width, height) = ((int)size.X, (int)size.Y);
        if (m_camera.Target is { } old && (old.Width, old.Height) == (width, height)) return;
        m_target.Texture = m_camera.Target = new RenderTexture(width, height);
    }

    protected override void Awake()
    {
        Activate(null);
        UpdateRT();
    }

    protected override void Start() => HideGame();

    protected override void LateUpdate() => UpdateRT();

    protected override void OnDestroy() => m_target.Texture = m_camera.Target = null;

    private void Hide(Picture picture, Action then)
    {
        Activate(picture);
        Tween.Fade(picture, 0, m_fade).After(REST + m_hideTime - m_fade);
        ChangeResolution(1, m_min, m_hideTime).After(REST).With(m_hideEase).OnComplete(then);
    }

    private void Show(Picture picture, Action then)
    {
        Activate(picture);
        Tween.Fade(picture, 1, m_fade);
        ChangeResolution(m_min, 1, m_showTime).With(m_showEase).OnComplete(then);
    }

    private Tween ChangeResolution(float from, float to, float seconds) =>
        Tween.Float(() => from, share => m_ResolutionMultiplier = share, to, seconds).For(this);

    private void Activate(Picture? picture)
    {
        m_a.Node.SetActive(picture == m_a);
        m_b.Node.SetActive(picture == m_b);
    }
}
