namespace Brannock.Engine;

/// <summary>A graphic at its place in the drawing order, with the innermost mask and group that act on it.</summary>
public readonly record struct DrawItem(Graphic Graphic, SortingLayer Layer, Mask? Mask, CanvasGroup? Group);

/// <summary>
/// All that is shown, back to front: by layer, order, depth and place in the tree. What a canvas holds stays together.
/// Drawing walks this list forwards, the pointer backwards.
/// </summary>
public sealed class Drawables(Loop loop)
{
    private static readonly Comparison<Unit> s_unitOrder = static (a, b) =>
        a.Layer != b.Layer ? a.Layer.CompareTo(b.Layer)
        : a.Order != b.Order ? a.Order.CompareTo(b.Order)
        : a.Depth != b.Depth ? b.Depth.CompareTo(a.Depth)
        : a.Place.CompareTo(b.Place);

    private static readonly Comparison<Entry> s_entryOrder = static (a, b) =>
        a.Depth != b.Depth ? b.Depth.CompareTo(a.Depth) : a.Place.CompareTo(b.Place);

    private readonly List<Unit> _units = [];
    private readonly Stack<Unit> _spare = new();
    private readonly List<DrawItem> _items = [];
    private int _sortedVersion = -1, _place;

    public int Version { get; private set; }

    public void Invalidate() => Version++;

    public List<DrawItem> Sorted
    {
        get
        {
            if (_sortedVersion != Version) Sort();
            return _items;
        }
    }

    private void Sort()
    {
        _sortedVersion = Version;
        _place = 0;
        foreach (var unit in _units)
        {
            unit.Entries.Clear();
            _spare.Push(unit);
        }
        _units.Clear();
        _items.Clear();
        var world = Begin(SortingLayer.World, 0, 0);
        var screen = Begin(SortingLayer.Default, 0, 0);
        foreach (var root in loop.Scenes.Roots) Collect(root, new(null, world, screen, null, null, 0));
        _units.Sort(s_unitOrder);
        foreach (var unit in _units)
        {
            unit.Entries.Sort(s_entryOrder);
            foreach (var entry in unit.Entries) _items.Add(entry.Item);
        }
    }

    private void Collect(Node node, Context context)
    {
        if (!node.ActiveSelf) return;
        context.Depth += node.Depth;
        for (var i = 0; i < node.Components.Count; i++)
        {
            switch (node.Components[i])
            {
                case Canvas { Enabled: false }:
                    return;
                case Canvas { OverrideSorting: true } canvas:
                    context = context with { Unit = Begin(canvas.Layer, canvas.Order, context.Depth), Mask = null, Depth = 0 };
                    break;
                case CanvasGroup { IsRunning: true } group:
                    group.Outer = group.IgnoreParents ? null : context.Group;
                    context.Group = group;
                    break;
            }
        }
        Mask? mask = null;
        for (var i = 0; i < node.Components.Count; i++)
        {
            switch (node.Components[i])
            {
                case Graphic { IsRunning: true } graphic:
                    var unit = context.Unit ?? (node.Rect is null ? context.World : context.Screen);
                    unit.Entries.Add(new(new(graphic, unit.Layer, context.Mask, context.Group), context.Depth, _place++));
                    break;
                case Mask { IsRunning: true } found:
                    mask = found;
                    break;
            }
        }
        if (mask is not null)
        {
            mask.Outer = context.Mask;
            context.Mask = mask;
        }
        for (var i = 0; i < node.Children.Count; i++) Collect(node.Children[i], context);
    }

    private Unit Begin(SortingLayer layer, short order, float depth)
    {
        if (!_spare.TryPop(out var unit)) unit = new();
        (unit.Layer, unit.Order, unit.Depth, unit.Place) = (layer, order, depth, _place++);
        _units.Add(unit);
        return unit;
    }

    private sealed class Unit
    {
        public readonly List<Entry> Entries = [];
        public SortingLayer Layer;
        public short Order;
        public float Depth;
        public int Place;
    }

    private readonly record struct Entry(DrawItem Item, float Depth, int Place);

    private record struct Context(Unit? Unit, Unit World, Unit Screen, Mask? Mask, CanvasGroup? Group, float Depth);
}
