/*
 * Runs five callbacks through one FeedbackManager and reads their order from _trace, which the
 * captured log writes to as well. A callback gives way to the next when FinishedFeedback is called
 * or when it throws.
 */
using Brannock.Engine;
using Brannock.Ui;

namespace Brannock.Tests.Ui;

public sealed class FeedbackTests
{
    private readonly List<string> _trace = [];
    private readonly FeedbackManager _queue = new(null!, null!);

    [Fact]
    public void Celebrations_play_one_at_a_time_in_their_order_and_a_failing_one_gives_way()
    {
        Log.Sink = (_, text) => _trace.Add(text.Contains("Unknown Exception", StringComparison.Ordinal) ? "logged" : text);
        _queue.DoFeedback(() => _trace.Add("first"));
        _queue.DoFeedback(() => throw new InvalidOperationException("no card"));
        _queue.DoFeedback(() =>
        {
            _trace.Add("third");
            _queue.DoFeedback(() => _trace.Add("fifth"));
            // Finishing from inside its own callback starts "fourth" at once, nested in this call,
            // so "fourth" is traced before "third returns". "fifth" was queued behind it and has
            // to wait.
            _queue.FinishedFeedback();
            _trace.Add("third returns");
        });
        _queue.DoFeedback(() => _trace.Add("fourth"));
        Assert.Equal(["first"], _trace);
        _queue.FinishedFeedback();
        Assert.Equal(["first", "logged", "third", "fourth", "third returns"], _trace);
        _queue.FinishedFeedback();
        Assert.Equal("fifth", _trace[^1]);
        Assert.True(_queue.IsPlaying);
        _queue.FinishedFeedback();
        Assert.False(_queue.IsPlaying);
    }
}
