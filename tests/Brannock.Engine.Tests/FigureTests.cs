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
        Assert.Equal(("diver", "wave"), (_figure.Skin, _figure.Clip));
        Assert.True(_figure.Show("ribb", "diver"));
        Assert.Equal("standard", _figure.Skin);
    }

    [Fact]
    public void A_waving_hand_goes_up_on_its_own_side_and_the_clip_ends_once()
    {
        var ended = new List<string>();
        _figure.Completed += ended.Add;
        _figure.Show("splash");
        _figure.Play("wave", then: "neutral");
        Assert.True(Hand.Y < Head.Y && Hand.X > Head.X);
        _stage.Host.Run(0.25f);
        Assert.True(Hand.Y > Head.Y && Hand.X > Head.X);
        _figure.Mirror = true;
        Assert.True(Hand.Y > Head.Y && Hand.X < Head.X);
        Assert.Empty(ended);
        _stage.Host.Run(1.5f);
        Assert.Equal(["wave"], ended);
        Assert.Equal("neutral", _figure.Clip);
    }

    private Vector2 Hand => _figure.Tip("item_right")!.Value;
    private Vector2 Head => _figure.Tip("head")!.Value;
}
