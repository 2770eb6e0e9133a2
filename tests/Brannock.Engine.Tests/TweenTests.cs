/*
 * Runs tweens frame by frame on a Loop and compares values, callbacks and the number of live
 * tweens with what the elapsed time calls for. The Tween calls take no loop, yet what they start
 * moves only as the test calls Frame, directly or through Run. Values live in local variables or
 * on a node, and the tween reads and writes them through its delegates or the node. The loop is
 * disposed after each test.
 */
namespace Brannock.Engine.Tests;

public sealed class TweenTests : IDisposable
{
    private readonly Loop _loop = new();

    public void Dispose() => _loop.Dispose();

    /// <summary>The number in data files, and the value after a quarter, a half and three quarters of the time.</summary>
    public static TheoryData<int, Ease, float, float, float> Eases => new()
    {
        { 1, Ease.Linear, 0.25f, 0.5f, 0.75f },
        { 2, Ease.InSine, 0.0761f, 0.2929f, 0.6173f },
        { 3, Ease.OutSine, 0.3827f, 0.7071f, 0.9239f },
        { 4, Ease.InOutSine, 0.1464f, 0.5f, 0.8536f },
        { 5, Ease.InQuad, 0.0625f, 0.25f, 0.5625f },
        { 6, Ease.OutQuad, 0.4375f, 0.75f, 0.9375f },
        { 7, Ease.InOutQuad, 0.125f, 0.5f, 0.875f },
        { 8, Ease.InCubic, 0.0156f, 0.125f, 0.4219f },
        { 9, Ease.OutCubic, 0.5781f, 0.875f, 0.9844f },
        { 10, Ease.InOutCubic, 0.0625f, 0.5f, 0.9375f },
        { 11, Ease.InQuart, 0.0039f, 0.0625f, 0.3164f },
        { 12, Ease.OutQuart, 0.6836f, 0.9375f, 0.9961f },
        { 13, Ease.InOutQuart, 0.0312f, 0.5f, 0.9688f },
        { 14, Ease.InQuint, 0.001f, 0.0312f, 0.2373f },
        { 15, Ease.OutQuint, 0.7627f, 0.9688f, 0.999f },
        { 16, Ease.InOutQuint, 0.0156f, 0.5f, 0.9844f },
        { 17, Ease.InExpo, 0.0055f, 0.0312f, 0.1768f },
        { 18, Ease.OutExpo, 0.8232f, 0.9688f, 0.9945f },
        { 19, Ease.InOutExpo, 0.0156f, 0.5f, 0.9844f },
        { 20, Ease.InCirc, 0.0318f, 0.134f, 0.3386f },
        { 21, Ease.OutCirc, 0.6614f, 0.866f, 0.9682f },
        { 22, Ease.InOutCirc, 0.067f, 0.5f, 0.933f },
        { 23, Ease.InElastic, -0.0055f, -0.0156f, 0.0884f },
        { 24, Ease.OutElastic, 0.9116f, 1.0156f, 1.0055f },
        { 25, Ease.InOutElastic, 0.012f, 0.5f, 0.988f },
        { 26, Ease.InBack, -0.0641f, -0.0877f, 0.1826f },
        { 27, Ease.OutBack, 0.8174f, 1.0877f, 1.0641f },
        { 28, Ease.InOutBack, -0.0997f, 0.5f, 1.0997f },
        { 29, Ease.InBounce, 0.0273f, 0.2344f, 0.5273f },
        { 30, Ease.OutBounce, 0.4727f, 0.7656f, 0.9727f },
        { 31, Ease.InOutBounce, 0.1172f, 0.5f, 0.8828f },
        { 32, Ease.Flash, 0.75f, 0.5f, 0.25f },
        { 33, Ease.InFlash, 0.1875f, 0.25f, 0.1875f },
        { 34, Ease.OutFlash, 0.8125f, 0.75f, 0.8125f },
        { 35, Ease.InOutFlash, 0.375f, 0.5f, 0.625f },
    };

    [Theory, MemberData(nameof(Eases))]
    public void Eases_follow_the_table(int number, Ease ease, float quarter, float half, float threeQuarters)
    {
        // Stored numbers choose the curve, so moving a member of the enum would quietly give
        // existing data another one.
        Assert.Equal(number, (int)ease);
        // Each curve must begin at 0 and end at 1, even Flash, which has come down to 0.25 at
        // three quarters. The table has four decimals, hence the tolerance.
        Assert.Equal([0, quarter, half, threeQuarters, 1], new[] { 0, 0.25f, 0.5f, 0.75f, 1 }.Select(t => Easing.At(ease, t)),
            (a, b) => MathF.Abs(a - b) < 0.0001f);
    }

    /// <summary>
    /// Two frames make one round of 1 s. On the frame that ends a round, Restart already shows the
    /// 0 of the next one and reaches 10 only at the very end; Yoyo turns at 10, and Incremental
    /// goes on from there up to 30.
    /// </summary>
    [Theory]
    [InlineData(LoopKind.Restart, new[] { 5f, 0, 5, 0, 5, 10 })]
    [InlineData(LoopKind.Yoyo, new[] { 5f, 10, 5, 0, 5, 10 })]
    [InlineData(LoopKind.Incremental, new[] { 5f, 10, 15, 20, 25, 30 })]
    public void Loops_start_again_turn_or_go_on(LoopKind kind, float[] expected)
    {
        var value = 0f;
        var ended = 0;
        Tween.Float(() => value, v => value = v, 10, 1).With(Ease.Linear).Loop(3, kind).OnComplete(() => ended++);
        // The elements aren't used: Select only runs one frame for each expected value and
        // collects what the tween has written.
        Assert.Equal(expected, expected.Select(_ =>
        {
            _loop.Frame(0.5f);
            return value;
        }).ToArray());
        // Three rounds complete once, not three times, and a finished tween must leave the list.
        Assert.Equal((1, 0), (ended, _loop.Use<Tweens>().Count));
    }

    [Fact]
    public void A_kept_sequence_plays_forward_and_backwards()
    {
        var (a, b) = (0f, 0f);
        var trace = new List<string>();
        // Lasts 3 s: a moves during the first, the call comes at 1 s, the second passes in waiting
        // and b moves during the third. After 2.5 s a is therefore done and b is at 5.
        var sequence = Tween.Sequence()
            .Append(Tween.Float(() => a, v => a = v, 10, 1).With(Ease.Linear).OnComplete(() => trace.Add("a")))
            .Then(() => trace.Add("between"))
            .Wait(1)
            .Append(Tween.Float(() => b, v => b = v, 10, 1).With(Ease.Linear));
        // Without Keep there would be no ground to expect the sequence to play again after its
        // end, as PlayBackwards and Restart do below.
        sequence.Keep().OnComplete(() => trace.Add("end"));
        Run(2.5f);
        Assert.Equal((10, 5), (a, b));
        Run(1);
        Assert.Equal((10, 10), (a, b));
        Assert.Equal(["a", "between", "end"], trace);
        sequence.PlayBackwards();
        // Going back 2.5 s from the end at 3 s leaves 0.5 s, so b is back at 0 and a is halfway.
        Run(2.5f);
        Assert.Equal((5, 0), (a, b));
        Run(1);
        Assert.Equal((0, 0), (a, b));
        // On the way back the call between the parts and the end of the sequence are heard again,
        // but the completion of a isn't.
        Assert.Equal(["a", "between", "end", "between", "end"], trace);
        sequence.Restart();
        Run(0.5f);
        Assert.Equal((5, 0), (a, b));
    }

    [Fact]
    public void Killing_stops_or_completes_and_a_destroyed_node_ends_its_tweens()
    {
        _loop.Scenes.Register(new("Town", scene => scene.Root.AddChild("a")));
        _loop.Scenes.Load("Town");
        _loop.Frame(0);
        var node = _loop.Scenes.Current!.Root.Find("a")!;
        var tweens = _loop.Use<Tweens>();
        var completed = 0;

        Tween.LocalMove(node, new(10, 0), 1).With(Ease.Linear).OnComplete(() => completed++);
        Run(0.5f);
        Assert.True(tweens.IsTweening(node));
        // A plain Kill leaves the node where it is, at 5 after half the time, and doesn't count as
        // completed.
        tweens.Kill(node);
        Assert.False(tweens.IsTweening(node));
        Run(1);
        Assert.Equal((5, 0), (node.Position.X, completed));

        Tween.LocalMove(node, new(10, 0), 1).OnComplete(() => completed++);
        // Completing puts the node at its target and calls OnComplete at once; no frame runs
        // before the check.
        tweens.Kill(node, complete: true);
        Assert.Equal((10, 1), (node.Position.X, completed));

        // The node owns this delayed call, so destroying the node must drop it: completed stays 1
        // for the whole 2 s.
        Tween.Call(1, () => completed++).For(node);
        node.Destroy();
        Run(2);
        Assert.Equal((1, 0), (completed, tweens.Count));
    }

    [Fact]
    public void Running_tweens_allocate_nothing()
    {
        var value = 0f;
        Tween.Float(() => value, v => value = v, 10, 1).Loop();
        Tween.Sequence().Append(Tween.Float(() => value, v => value = v, 5, 1)).Wait(0.1f).Loop();
        // Warms up first, so that delegates, lists and compiled code from the first rounds aren't
        // counted. The counter covers only this thread, which keeps other tests out of the result.
        Run(5);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run(5);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private void Run(float seconds)
    {
        // An eighth of a second is exact in binary, so the times add up without rounding and the
        // tests can compare values exactly.
        for (var i = 0; i < seconds * 8; i++) _loop.Frame(0.125f);
    }
}
