/*
 * Plays the cloud's answer to each moment of a round. Show picks the cloud, Sulk resets it for a
 * new round, Tickle answers each press, and Celebrate and Beam mark a won reward and the end. The
 * Cheer of the cloud sets the mood, and Update lets the rays follow it.
 */
using System.Globalization;
using Brannock.Ui;

namespace Brannock.Progression;

/// <summary>All that answers a tickle: the cloud and its laughter, the feather, and the neighbours who watch.</summary>
public sealed class TickledCloud : Component
{
    private const string GIGGLE = "Play_cloud_giggle";
    /// <summary>Up to this share of the way it only squirms.</summary>
    private const float GIVES_IN = 0.2f;
    private const float SWING = 16, SWING_SECONDS = 0.09f, SPREAD = 260;

    [Inject] private AudioManager m_audioManager = null!;

    private ChapterCloud m_cloud = null!;
    private Graphic m_rays = null!;
    private List<Particles> m_laughter = null!;
    private List<Particles> m_bursts = null!;
    private List<ClipPlayer> m_gains = null!;
    private List<Figure> m_crowd = null!;
    private Node m_feather = null!;
    private ClipPlayer m_prize = null!;
    private Particles m_confetti = null!;
    /// <summary>
    /// Taps in this round. It picks the effects in turn and the side to which the feather swings.
    /// </summary>
    private int m_taps;

    public void Show(string stageId) => m_cloud.Show(stageId);

    public void Sulk()
    {
        (m_taps, m_cloud.Cheer) = (0, 0);
        // Needs an earlier Show, which picks the figures that play the clip.
        m_cloud.Play("sulky");
        m_feather.SetActive(false);
        Applaud("neutral");
    }

    /// <param name="share">Of the way to the last reward.</param>
    public void Tickle(Vector2 at, float gain, float share)
    {
        // With a last goal of 120, a score of 22 gives 0.18 and it squirms; 26 gives 0.22 and it
        // giggles.
        var givesIn = share > GIVES_IN;
        // The score can climb past the last goal, so the share may be above 1.
        m_cloud.Cheer = MathF.Min(1, share);
        m_cloud.Play(givesIn ? "tickle_sunny" : "tickle", then: givesIn ? "giggling" : "ticklish");
        if (givesIn) m_audioManager.PostEvent(GIGGLE);
        if (m_taps == 0) Applaud("happy");
        // Taking the effects in turn lets the last ones play out while new taps come in. This list
        // and m_gains need at least one entry, or the remainder would divide by zero.
        m_laughter[m_taps % m_laughter.Count].Play();
        foreach (var burst in m_bursts)
        {
            burst.Node.WorldPosition = at;
            burst.Play();
        }
        Rise(m_gains[m_taps % m_gains.Count], at, gain);
        m_feather.SetActive(true);
        m_feather.WorldPosition = at;
        // The count goes up only here, so everything above sees the same number. The swing is 16
        // for the first tap, -16 for the second, and so on.
        Tween.Rotate(m_feather, m_taps++ % 2 == 0 ? SWING : -SWING, SWING_SECONDS);
    }

    /// <summary>Another reward is won.</summary>
    public void Celebrate()
    {
        m_prize.Play("jolt");
        m_confetti.Play();
        Applaud("cheer");
    }

    public void Beam()
    {
        m_feather.SetActive(false);
        m_cloud.Cheer = 1;
        m_cloud.Play("beaming");
        Applaud("cheer");
    }

    /// <summary>
    /// The step is capped at 1, so a long frame lands on the target and does not overshoot.
    /// </summary>
    protected override void Update() => m_rays.Alpha = float.Lerp(m_rays.Alpha, m_cloud.Cheer, MathF.Min(1, Time.Delta * 3));

    private static void Rise(ClipPlayer gain, Vector2 from, float amount)
    {
        // With quick taps the same player comes round again before its clip is over, so it is
        // stopped before it is moved.
        gain.Stop();
        // Spreads the numbers sideways by up to 130 to either side, so that they do not all cover
        // each other.
        gain.Node.WorldPosition = from + new Vector2(SPREAD * (Random.Shared.NextSingle() - 0.5f), 0);
        gain.Node.Need<Label>().Text = string.Create(CultureInfo.InvariantCulture, $"+{amount:0.##}");
        gain.Play("gain");
    }

    /// <summary>
    /// Neighbours already on this clip are left alone, or repeated calls would start it over.
    /// </summary>
    private void Applaud(string clip)
    {
        foreach (var neighbour in m_crowd)
            if (neighbour.Clip != clip) neighbour.Play(clip);
    }
}
