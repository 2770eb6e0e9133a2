/*
 * Checks a Figure's skins, clips and joints, and the particles that follow a joint. Each test case
 * puts a figure on its own stage, and until Show has succeeded that figure has no clips to play
 * and no joints to ask for. Hand and Head read the joints anew at each use, so one comparison
 * before and one after Host.Run shows the movement.
 */
using System.Numerics;

namespace Brannock.Engine.Tests;

public sealed class FigureTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Figure _figure;

    public FigureTests() => _figure = Stage.Box(_stage.Root, "Splash", 0, 0, 150, 200).Add<Figure>();

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void What_is_missing_answers_false_and_changes_nothing()
    {
        Assert.False(_figure.Show("nobody"));
        Assert.False(_figure.Play("wave"));
        Assert.Null(_figure.Tip("head"));
        Assert.True(_figure.Show("splash", "diver"));
        Assert.True(_figure.Play("wave"));
        Assert.Equal((false, false), (_figure.SetSkin("wizard"), _figure.Play("fly")));
        // A refused skin or clip leaves the current one in place.
        Assert.Equal(("diver", "wave"), (_figure.Skin, _figure.Clip));
        Assert.True(_figure.Show("ribb", "diver"));
        // Unlike SetSkin, Show does not refuse a skin that the figure lacks: it answers true and
        // falls back to "standard".
        Assert.Equal("standard", _figure.Skin);
    }

    [Fact]
    public void A_waving_hand_goes_up_on_its_own_side_and_the_clip_ends_once()
    {
        var ended = new List<string>();
        _figure.Completed += ended.Add;
        _figure.Show("splash");
        _figure.Play("wave", then: "neutral");
        // A greater Y is higher up: the hand starts below the head and is above it after 0.25 s.
        Assert.True(Hand.Y < Head.Y && Hand.X > Head.X);
        _stage.Host.Run(0.25f);
        Assert.True(Hand.Y > Head.Y && Hand.X > Head.X);
        _figure.Mirror = true;
        // Mirror takes effect on the joints at once, without a frame in between.
        Assert.True(Hand.Y > Head.Y && Hand.X < Head.X);
        Assert.Empty(ended);
        _stage.Host.Run(1.5f);
        Assert.Equal(["wave"], ended);
        Assert.Equal("neutral", _figure.Clip);
    }

    [Fact]
    public void Particles_start_at_the_joint_that_they_follow_and_end()
    {
        _figure.Show("splash");
        var particles = _figure.Node.AddChild("Sparks").Add(new Particles
        {
            PlayWhenShown = false, Burst = 5, Life = new(0.2f), Speed = default, Gravity = 0,
            Sprite = new() { Name = "spark", ReadFile = static () => [], Width = 2, Height = 2, Anchor = new(1, 1) },
        });
        particles.Node.Rect = new();
        particles.Follow(_figure, "item_right");
        // With the figure halted and the particles given neither speed nor gravity, the sparks
        // must lie exactly where the hand is, whatever time the frame takes.
        _figure.Speed = 0;
        particles.Play();
        _stage.Host.Painter.Records = true;
        _stage.Host.Frame();
        var sparks = _stage.Host.Painter.Frame.Where(d => d.What == "spark").ToArray();
        Assert.Equal(5, sparks.Length);
        Assert.All(sparks, s => Assert.True(Vector2.Distance(s.Box.Center, Hand) < 0.01f));
        // The burst lives for 0.2 s, so after 0.25 s nothing of it is left to see.
        _stage.Host.Run(0.25f);
        Assert.False(particles.IsVisible);
    }

    /// <summary>
    /// Throws if the figure has no such joint or nothing is shown, since Tip then answers null.
    /// </summary>
    private Vector2 Hand => _figure.Tip("item_right")!.Value;
    private Vector2 Head => _figure.Tip("head")!.Value;
}
