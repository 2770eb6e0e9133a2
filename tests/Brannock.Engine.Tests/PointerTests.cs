/*
 * Checks who gets a press when things lie on top of each other, when a press becomes a drag, and
 * how input is locked. Back and Front cover the same place, and a tap on "Back" only names the
 * point: the topmost thing there that can be hit takes it. Taker notes the events in a list that
 * Take empties between the steps.
 */
namespace Brannock.Engine.Tests;

public sealed class PointerTests
{
    private sealed class Surface : Graphic
    {
        protected override void Draw(IPainter painter) { }
    }

    private sealed class Taker(List<string> trace) : Component, IPointerDown, IPointerUp, IPointerClick, IBeginDrag, IDrag, IEndDrag
    {
        public void OnPointerDown(PointerEvent e) => trace.Add($"{Node.Name} down");
        public void OnPointerUp(PointerEvent e) => trace.Add($"{Node.Name} up");
        public void OnPointerClick(PointerEvent e) => trace.Add($"{Node.Name} click");
        public void OnBeginDrag(PointerEvent e) => trace.Add($"{Node.Name} begin");
        /// <summary>
        /// Not noted, so that the expected lists do not depend on how many moves make up a drag.
        /// </summary>
        public void OnDrag(PointerEvent e) { }
        public void OnEndDrag(PointerEvent e) => trace.Add($"{Node.Name} end");
    }

    [Fact]
    public void The_topmost_hit_thing_and_upwards_takes_the_press()
    {
        var trace = new List<string>();
        using var stage = new Stage(root =>
        {
            var back = Make(root, "Back");
            // Is hit first but has no handler, so the events must climb to Back.
            Stage.Box(back, "Picture on it", 0, 0, 50, 50).Add(new Surface { Hit = true });
            Make(root, "Front").Add(new Canvas { Order = -1 });
        });
        stage.Host.Tap("Back");
        Assert.Equal(["Back down", "Back up", "Back click"], Take());

        stage.Host.Find("Front").Need<Canvas>().Order = 10;
        stage.Host.Tap("Back");
        Assert.Equal("Front click", Take()[^1]);

        stage.Host.Find("Front").Add<CanvasGroup>().BlocksInput = false;
        stage.Host.Tap("Back");
        Assert.Equal("Back click", Take()[^1]);

        // Three pixels are too few for a drag, or "Back end" would come last. Forty are enough,
        // and the click still comes, between up and end.
        stage.Host.Drag("Back", new(3, 0));
        Assert.Equal("Back click", Take()[^1]);
        stage.Host.Drag("Back", new(40, 0));
        Assert.Equal(["Back down", "Back begin", "Back up", "Back click", "Back end"], Take());

        var pointers = stage.Host.Loop.Use<Pointers>();
        // Locks are counted, even for the same owner: after two locks and one unlock the tap is
        // still ignored.
        pointers.Lock(this);
        pointers.Lock(this);
        pointers.Unlock(this);
        stage.Host.Tap("Back");
        var middle = stage.Host.ScreenPoint(stage.Host.Find("Back"));
        stage.Host.MovePointer(middle, down: true);
        pointers.Unlock(this);
        // This press began under the lock, so it stays without effect until its release, even
        // though the lock is gone by now. The next tap counts again.
        stage.Host.MovePointer(middle, down: true);
        stage.Host.MovePointer(middle);
        Assert.Empty(trace);
        stage.Host.Tap("Back");
        Assert.NotEmpty(trace);

        Node Make(Node root, string name)
        {
            var node = Stage.Box(root, name, 0, 0, 200, 200);
            node.Add(new Surface { Hit = true });
            node.Add(new Taker(trace));
            return node;
        }

        string[] Take()
        {
            string[] taken = [.. trace];
            trace.Clear();
            return taken;
        }
    }
}
