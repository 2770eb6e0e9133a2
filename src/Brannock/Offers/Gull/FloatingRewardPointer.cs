using Brannock.Ui;

namespace Brannock.Offers;

/// <summary>The flyer: it crosses once, bobbing and flapping, and reports a tap and its end. While paused it is out of sight.</summary>
public sealed class FloatingRewardPointer : Component
{
    private const float LEAST_WAY = 0.01f, EXIT_DELAY = 0.3f, EXIT_SECONDS = 0.5f, EXIT_ANGLE = 11, TILT_SECONDS = 0.2f, FLAPS_A_SECOND = 2;

    private Node m_body = null!;
    private Button m_gull = null!;
    private Sprite m_wingsUp = null!, m_wingsLevel = null!, m_wingsDown = null!;
    /// <summary>World units from its middle to its farthest end.</summary>
    private float m_extent = 2;

    [Inject] private AudioManager m_audioManager = null!;

    private Action? m_onClickCallback, m_onComplete;
    private Vector2 m_from, m_to;
    private float m_flown, m_progress;
    /// <summary>Seconds since the tap; null before it.</summary>
    private float? m_exitTime;

    /// <summary>Seconds of a crossing.</summary>
    public float Duration { get; set; } = 6;
    public float Amplitude { get; set; } = 0.5f;
    /// <summary>Seconds of one bob.</summary>
    public float Interval { get; set; } = 2;
    public bool IsPlaying { get; private set; }
    public bool IsPaused { get; private set; }

    private int Direction => Math.Sign(m_to.X - m_from.X);

    public void Setup(Action onClickCallback, Action onComplete) => (m_onClickCallback, m_onComplete) = (onClickCallback, onComplete);

    /// <summary>It enters and leaves wholly outside the two points.</summary>
    public void Show(Vector2 from, Vector2 to)
    {
        if (MathF.Abs(to.X - from.X) < LEAST_WAY) return;
        var margin = new Vector2(Math.Sign(to.X - from.X) * m_extent, 0);
        (m_from, m_to, m_flown, m_progress, m_exitTime) = (from - margin, to + margin, 0, 0, null);
        (Node.Position, Node.Angle, Node.Scale) = (m_from, 0, new(Direction, 1));
        m_gull.Interactable = true;
        SetState(isPlaying: true, isPaused: false);
        m_audioManager.PostEvent("Play_flyer_pass");
    }

    /// <summary>Ends the crossing in a hurry, after a tap.</summary>
    public void Hide()
    {
        if (!IsPlaying) return;
        (m_gull.Interactable, m_exitTime) = (false, 0);
        Resume();
    }

    public void Stop()
    {
        if (!IsPlaying) return;
        m_gull.Interactable = false;
        SetState(isPlaying: false, isPaused: false);
        m_onComplete?.Invoke();
    }

    public void Pause() => SetState(IsPlaying, isPaused: IsPlaying);

    public void Resume() => SetState(IsPlaying, isPaused: false);

    protected override void Awake() => m_gull.AddListener(() => m_onClickCallback?.Invoke());

    protected override void Update()
    {
        if (!IsPlaying || IsPaused) return;
        m_flown += Time.Delta;
        if (m_exitTime is { } exitTime) Hurry(exitTime + Time.Delta);
        else m_progress += Time.Delta / Duration;
        var bob = (1 - MathF.Cos(m_flown / Interval * MathF.Tau)) / 2;
        Node.Position = new(float.Lerp(m_from.X, m_to.X, m_progress), m_from.Y + (Amplitude * bob));
        var flap = (int)(m_flown * FLAPS_A_SECOND * 4) % 4;
        m_gull.Node.Need<Picture>().Sprite = flap == 0 ? m_wingsUp : flap == 2 ? m_wingsDown : m_wingsLevel;
        if (m_progress >= 1) Stop();
    }

    private void Hurry(float exitTime)
    {
        m_exitTime = exitTime;
        if (exitTime < EXIT_DELAY) return;
        m_progress += Time.Delta / EXIT_SECONDS;
        Node.Angle = EXIT_ANGLE * Direction * MathF.Min(1, (exitTime - EXIT_DELAY) / TILT_SECONDS);
    }

    /// <summary>The body brings its attention arrow along.</summary>
    private void SetState(bool isPlaying, bool isPaused)
    {
        (IsPlaying, IsPaused) = (isPlaying, isPaused);
        m_body.SetActive(isPlaying && !isPaused);
    }
}
