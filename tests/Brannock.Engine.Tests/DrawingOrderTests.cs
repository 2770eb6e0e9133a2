/*
 * Checks in which order the nodes of a tree are drawn and how quads are gathered into draw calls.
 * Add puts a Mark on each node, and a Mark writes its node's name into _drawn when it is painted,
 * so one frame yields the order as a list. Draw clears and returns that same list, which means a
 * result has to be compared before the next call. The test of the quads needs no stage and feeds
 * Batches directly.
 */
namespace Brannock.Engine.Tests;

public sealed class DrawingOrderTests
{
    private readonly List<string> _drawn = [];

    [Fact]
    public void Layer_then_order_then_depth_then_place_in_the_tree_and_a_canvas_is_one_unit()
    {
        using var stage = new Stage(root =>
        {
            var popup = Canvas(root, "popup", SortingLayer.Popup, 0);
            Add(popup, "in popup", depth: 5);
            Canvas(popup, "highlight", SortingLayer.Tutorial, 0);
            var high = Canvas(root, "order 1", SortingLayer.Default, 1);
            Add(high, "deep in order 1", depth: 9);
            Add(high, "in order 1");
            Canvas(root, "order 0", SortingLayer.Default, 0);
            var world = new Node("world");
            // The world goes beside the root, not into it, and has no Rect; Add therefore gives
            // none to the nodes below it either.
            root.Parent!.AddChild(world);
            Add(Add(world, "near", depth: 1), "part of near");
            Add(Canvas(world, "middle", SortingLayer.World, 0, depth: 2), "part of middle", depth: 50);
            Add(Add(world, "far", depth: 3), "part of far");
        });

        // A greater depth is farther away and drawn earlier. Depth carries down the tree: "part of
        // far" has 0 of its own but is drawn along with "far" at 3. A canvas limits this, so the
        // 50 of "part of middle" counts only inside "middle", which keeps its place at 2.
        // "highlight" is a child of the popup but comes last, by its own layer.
        Assert.Equal(
            [
                "far", "part of far", "part of middle", "middle", "near", "part of near",
                "order 0", "deep in order 1", "order 1", "in order 1", "in popup", "popup", "highlight",
            ], Draw(stage));
    }

    [Fact]
    public void What_changes_in_the_tree_shows_in_the_next_frame()
    {
        Node first = null!, second = null!;
        using var stage = new Stage(root => (first, second) = (Add(root, "a"), Add(root, "b")));
        Assert.Equal(["a", "b"], Draw(stage));
        first.SetAsLast();
        Assert.Equal(["b", "a"], Draw(stage));
        second.SetActive(false);
        Assert.Equal(["a"], Draw(stage));
        var group = first.Add<CanvasGroup>();
        group.Alpha = 0;
        Assert.Empty(Draw(stage));
        (group.Alpha, second.ActiveSelf) = (0.5f, true);
        // By place in the tree b would come first, since a was moved to the end; the depth of 1
        // outweighs that.
        first.Depth = 1;
        Assert.Equal(["a", "b"], Draw(stage));
        first.Destroy();
        Assert.Equal(["b"], Draw(stage));
    }

    /// <summary>Two sheets: what may lie over each other keeps its order, the rest shares a draw call.</summary>
    [Theory]
    [InlineData("a0 b9 a0", 2)]
    [InlineData("a0 b0 a0", 3)]
    [InlineData("a0 b9 a5 b5 a9", 3)]
    [InlineData("a0 b0 b5 a9", 2)]
    public void Quads_join_an_earlier_draw_call_only_past_what_they_can_not_touch(string quads, int calls)
    {
        var batches = new Batches();
        // The letter is the sheet and the digit the place, in steps of 100 with quads 50 wide, so
        // only equal digits touch. In "a0 b9 a5 b5 a9", a5 passes b9 and joins a0, and b5 joins
        // b9; a9 would have to pass b9, which it touches, and opens a third call.
        foreach (var quad in quads.Split(' '))
            batches.Add(quad[0], 4, Cells.Of(new((quad[1] - '0') * 100, 0, 50, 50), new(1000, 1000)));
        Assert.Equal(calls, batches.Count);
    }

    private List<string> Draw(Stage stage)
    {
        _drawn.Clear();
        stage.Host.Frame();
        return _drawn;
    }

    private Node Add(Node parent, string name, float depth = 0)
    {
        var node = parent.AddChild(new Node(name) { Depth = depth });
        // Below a parent without a Rect the node gets none, so it stays a thing of the world and
        // not of the screen.
        if (parent.Rect is not null) node.Rect = new();
        node.Add(new Mark(_drawn));
        return node;
    }

    private Node Canvas(Node parent, string name, SortingLayer layer, short order, float depth = 0)
    {
        var node = Add(parent, name, depth);
        var canvas = node.Add<Canvas>();
        (canvas.Layer, canvas.Order) = (layer, order);
        return node;
    }

    private sealed class Mark(List<string> drawn) : Graphic
    {
        protected override void Draw(IPainter painter) => drawn.Add(Node.Name);
    }
}
