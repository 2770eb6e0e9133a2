/*
 * Keeps the last progression and count a timer reports; timerEnded turns true at the first end and
 * nothing here sets it back.
 */
namespace Tivra.Fixtures;

public class DummyTimerListener : ITimerListener
{
    public bool timerEnded { get; private set; }
    public float progression { get; private set; }
    public long count { get; private set; }
    public virtual ITimerSubscription? timerSubscription { get; set; }

    public virtual void UpdateProgression(float progression) => this.progression = progression;

    public virtual void OnTimerEnded(long count)
    {
        this.count = count;
        timerEnded = true;
    }
}
