/*
 * Moves a clock by hand and checks when timers end, how often, and whether they stay subscribed.
 * The constructor puts the clock at 0 and Start subscribes a listener, so the numbers in a test
 * are plain milliseconds from there. SetTime and IncrementTime then make the clock call the
 * listeners. Further tests cover conversions of time and how pausing holds the clock still.
 */
using Tivra.Fixtures;

namespace Tivra.Tests;

public class TimerServiceTests
{
    private readonly TestTimerService _clock = new();

    public TimerServiceTests() => _clock.SetTime(0);

    private DummyTimerListener Start(long duration, bool loop, long start = TimerSubscription.INVALID_TIME_STAMP)
    {
        var listener = new DummyTimerListener { timerSubscription = new TimerSubscription(duration, start, loop) };
        _clock.Subscribe(listener);
        return listener;
    }

    /// <summary>
    /// At 3500 three periods of 1000 are over and the start moves to 3000, not to 3500. The
    /// remaining 500 ms thus count on, and at 3600 the progress is 600 / 1000.
    /// </summary>
    [Fact]
    public void ALoopingTimerCountsWholePeriodsAndKeepsTheRest()
    {
        var timer = Start(1000, loop: true);

        _clock.SetTime(3500);
        Assert.Equal(3, timer.count);
        Assert.Equal(3000, timer.timerSubscription!.initialTimestamp);

        _clock.SetTime(3600);
        Assert.Equal(0.6f, timer.progression);
    }

    /// <summary>
    /// A one-shot ends once and leaves, however late the clock comes. A loop of zero length ends
    /// once instead of dividing by zero or running forever, and a timer whose start lies ahead
    /// waits.
    /// </summary>
    [Theory]
    [InlineData(1000, false, 0, 5000, 1, false)]
    [InlineData(0, true, 0, 10, 1, true)]
    [InlineData(1000, false, 6000, 5000, 0, true)]
    [InlineData(1000, true, 0, 5000, 5, true)]
    public void ATimerEndsByItsKind(long duration, bool loop, long start, long now, long count, bool stays)
    {
        var timer = Start(duration, loop, start);
        _clock.SetTime(now);

        Assert.Equal(count, timer.count);
        Assert.Equal(stays, _clock.IsSubscribed(timer));
    }

    [Fact]
    public void ATimerThatWasOverBeforeItStartedEndsAtOnceAndIsNotKept()
    {
        _clock.SetTime(5000);
        var timer = new DummyTimerListener { timerSubscription = new TimerSubscription(1000, 0, loop: false) };

        // False tells the caller that the timer was not kept: it was over at 1000, and its end was
        // reported within this call.
        Assert.False(_clock.Subscribe(timer));
        Assert.Equal(1, timer.count);
        Assert.False(_clock.IsSubscribed(timer));
    }

    /// <summary>
    /// The ends fall at 1000 and 2000, and at 2999 the third run is still open. Were the ended
    /// timer removed only after its callback, the subscription made inside it would be lost.
    /// </summary>
    [Fact]
    public void AOneShotArmedAgainInItsOwnEndRunsAgain()
    {
        var timer = new Rearmed(_clock);
        _clock.Subscribe(timer);

        _clock.IncrementTime(1000);
        _clock.IncrementTime(1000);
        _clock.IncrementTime(999);

        Assert.Equal(2, timer.ends);
        Assert.True(_clock.IsSubscribed(timer));
    }

    /// <summary>
    /// The failing timer is subscribed first, so its exception could hold up the other. The extra
    /// millisecond shows that the failed end is not repeated on the next tick.
    /// </summary>
    [Fact]
    public void ATimerThatFailsEndsOnceAndHoldsUpNoOther()
    {
        var log = new RecordingLogger();
        TivraLog.RegisterLogger(log);
        var failing = new Failing();
        _clock.Subscribe(failing);
        var other = Start(1000, loop: true);

        _clock.SetTime(1000);
        _clock.SetTime(1001);

        Assert.Equal(1, failing.ends);
        Assert.Equal(1, other.count);
        Assert.Single(log.exceptions);
    }

    [Theory]
    [InlineData(1.5f, 1500)]
    [InlineData(0.0004f, 0)]
    [InlineData(0.001f, 1)]
    public void AuthoredSecondsBecomeWholeMilliseconds(float seconds, long milliseconds) =>
        Assert.Equal(milliseconds, TimerUtil.SecondsToMilliseconds(seconds));

    /// <summary>
    /// Negative values outside the range also give the last day, not the first.
    /// </summary>
    [Theory]
    [InlineData(long.MaxValue)]
    [InlineData(long.MinValue)]
    [InlineData(TimerUtil.maxTimestamp)]
    public void ATimeBeyondTheCalendarIsTheLastDay(long timestamp) => Assert.Equal(DateTime.MaxValue, TimerUtil.ToDateTime(timestamp));

    [Fact]
    public void TheClockStandsStillWhileTheGameIsPaused()
    {
        var frames = new DummyEngineEventListener();
        var clock = new TimerService(frames);
        clock.Load();

        frames.SendApplicationPaused(true);
        // A time set directly is taken even during a pause. Zero is far from the device's time, so
        // any update that got through would show.
        clock.SetTime(0);
        frames.SendUpdate();
        Assert.Equal(0, clock.timestamp);

        frames.SendApplicationPaused(false);
        frames.SendUpdate();
        Assert.True(clock.timestamp > 0);
    }

    private sealed class Failing : ITimerListener
    {
        public int ends { get; private set; }
        public ITimerSubscription timerSubscription { get; } = new TimerSubscription(1000, loop: true);
        public void UpdateProgression(float progression) { }

        public void OnTimerEnded(long count)
        {
            ends++;
            throw new InvalidOperationException();
        }
    }

    private sealed class Rearmed(TimerService clock) : ITimerListener
    {
        public int ends { get; private set; }
        public ITimerSubscription? timerSubscription { get; private set; } = new TimerSubscription(1000, loop: false);
        public void UpdateProgression(float progression) { }

        public void OnTimerEnded(long count)
        {
            ends++;
            // A fresh subscription object is set before subscribing again, since the clock reads
            // it from the listener.
            timerSubscription = new TimerSubscription(1000, loop: false);
            clock.Subscribe(this);
        }
    }
}
