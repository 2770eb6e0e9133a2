/*
 * Checks how ClipPlayer moves nodes, swaps values and calls events by the clips in ClipBook. The
 * static constructor adds two clips under "test" once, while each test case builds its own stage
 * with a box that carries the player and a Listener. The tests let time pass with Host.Run, in
 * steps of 0.125 s, which a float holds exactly, so that keys at 0.5 and 1 are met without
 * rounding.
 */
using System.Numerics;

namespace Brannock.Engine.Tests;

public sealed class ClipTests : IDisposable
{
    private readonly Stage _stage = new();
    private readonly Node _node;
    private readonly ClipPlayer _player;
    private readonly Listener _listener;

    /// <summary>
    /// Key lists alternate time and value. A path names a child and what changes on it; with
    /// nothing before the dot, as in .scale, it means the player's own node.
    /// </summary>
    static ClipTests() => ClipBook.Add("test", """
        {
          "rise": {
            "length": 1, "next": "rest",
            "move": { "Icon.y": [0, 0, 1, 100], "Icon.alpha": [0, 0, 0.5, 1], ".scale": [0, 1, 1, 2] },
            "swap": { "Star.active": [0, false, 0.5, true], "Icon.color": [0, "#000000", 1, "#FFFFFF"] },
            "events": [0, "Begin", 0.5, "Middle", 1, "Finish"]
          },
          "round": { "length": 0.5, "loop": true, "events": [0.5, "Middle"] }
        }
        """);

    private sealed class Listener : Component
    {
        public List<string> Heard { get; } = [];
        /// <summary>
        /// Events are found by method name, and a private method is called just as a public one.
        /// </summary>
        private void Begin() => Heard.Add("begin");
        public void Middle() => Heard.Add("middle");
        public void Finish() => Heard.Add("end");
    }

    public ClipTests()
    {
        _node = Stage.Box(_stage.Root, "Box", 10, 20, 100, 100);
        Stage.Box(_node, "Icon", 1, 2, 50, 50).Add<Picture>();
        Stage.Box(_node, "Star", 0, 0, 50, 50);
        _listener = _node.Add<Listener>();
        _player = _node.Add<ClipPlayer>();
        _stage.Host.Step = 0.125f;
    }

    public void Dispose() => _stage.Dispose();

    [Fact]
    public void A_clip_moves_what_it_names_calls_its_events_once_and_leaves_everything_at_rest()
    {
        var left = new List<string>();
        _player.Left += left.Add;
        var (icon, star) = (_node.Find("Icon")!, _node.Find("Star")!);
        _player.Play("test/rise");
        // Play applies the keys at time 0 at once, before a frame has run.
        Assert.Equal((false, 0), (star.ActiveSelf, icon.Get<CanvasGroup>()!.Alpha));
        _stage.Host.Run(0.5f);
        // Halfway, y has gone from 0 to 50 and is added to the resting 2, which makes 52; scale is
        // at 1.5, and alpha has reached its last key.
        Assert.Equal((new Vector2(1, 52), new Vector2(1.5f), 1, true), (icon.Rect!.Position, _node.Scale, icon.Get<CanvasGroup>()!.Alpha, star.ActiveSelf));
        Assert.InRange(icon.Get<Picture>()!.Color.R, 126, 129);
        Assert.Equal(["begin", "middle"], _listener.Heard);
        Assert.Empty(left);
        _stage.Host.Run(0.5f);
        Assert.Equal(["begin", "middle", "end"], _listener.Heard);
        _node.SetActive(false);
        Assert.Equal(["test/rise"], left);
        Assert.Equal((new Vector2(1, 2), Vector2.One), (icon.Rect.Position, _node.Scale));
    }

    [Fact]
    public void Loops_call_their_events_every_round_at_the_speed_that_is_set()
    {
        _player.Speed = 2;
        _player.Play("test/round");
        _stage.Host.Run(1);
        // At speed 2 a round of 0.5 s takes 0.25 s, so one second holds four.
        Assert.Equal(4, _listener.Heard.Count);
    }

    [Fact]
    public void Triggers_start_their_clips_and_unknown_ones_change_nothing()
    {
        (_player.Show, _player.Triggers) = ("popup_in", ["Land:jolt"]);
        // The trigger "show" plays the clip in Show; an entry of Triggers reads trigger:clip, so
        // Land plays jolt.
        Assert.True(_player.Trigger("show"));
        Assert.Equal("popup_in", _player.State);
        Assert.True(_player.Trigger("Land"));
        Assert.False(_player.Trigger("Explode"));
        Assert.Equal("jolt", _player.State);
    }
}
