/*
 * Keeps a label in step with a producer's remaining time. Show sets the producer and refreshes at
 * once, and Update then rewrites the text only when the whole second changes.
 */
using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.World;

/// <summary>A label that says how long a producer still works until it pays.</summary>
public sealed class RemainingTime : Component
{
    private const string READY_TO_COLLECT_KEY = "screen.upgrade_generator.ready_to_collect";
    /// <summary>
    /// Differs from the 0 of a finished producer, so the first refresh after Show writes the text.
    /// </summary>
    private const long NOTHING_SHOWN = -1;

    private Label m_text = null!;

    [Inject] private I18NBrannock m_i18N = null!;

    private IBaseCollectorEntity? m_producer;
    private long m_shownSeconds;

    /// <param name="producer">None leaves the label to others.</param>
    public void Show(IBaseCollectorEntity? producer)
    {
        (m_producer, m_shownSeconds) = (producer, NOTHING_SHOWN);
        Update();
    }

    protected override void Update()
    {
        if (m_producer is not { } producer) return;
        // Rounds up, so 1200 ms shows as 2 seconds and the ready text waits until nothing is left.
        var seconds = (long)Math.Ceiling(producer.GetRemainingDuration() * TimeUtility.MILLISECONDS_TO_SECONDS);
        if (seconds == m_shownSeconds) return;
        m_shownSeconds = seconds;
        m_text.Text = seconds == 0
            ? m_i18N.Get(READY_TO_COLLECT_KEY)
            : ((double)seconds * TimeUtility.SECONDS_TO_MILLISECONDS).ToDisplayableDateTime();
    }
}
