/*
 * Works out the order in which graphics are drawn and caches it until Invalidate raises the
 * version. Sort walks the current scene and then the kept root; Collect hands each node's canvas,
 * mask, group and camera down to its children and notes an entry for each running graphic. The
 * entries are then sorted, first by the unit they belong to and then inside it. The walk also sets
 * Outer on masks and groups, so those links are only as fresh as the last sort.
 */
namespace Brannock.Engine;

/// <summary>A graphic at its place in the drawing order, with the innermost mask and group that act on it.</summary>
/// <param name="Offscreen">The camera that draws it into a texture; null for what the window shows.</param>
public readonly record struct DrawItem(Graphic Graphic, SortingLayer Layer, Mask? Mask, CanvasGroup? Group, Camera? Offscreen);

/// <summary>
/// All that is shown, back to front: by layer, order, depth and place in the tree. What a canvas holds stays together,
/// what has none sorts by itself. Drawing walks this list forwards, the pointer backwards.
/// </summary>
public sealed class Drawables(Loop loop)
{
    private readonly List<Entry> _entries = [];
    private readonly List<DrawItem> _items = [];
    private int _sortedVersion = -1, _place;

    public int Version { get; private set; }

    public void Invalidate() => Version++;

    /// <summary>
    /// The same list is cleared and refilled by the next sort, so don't keep it or walk it across a
    /// change.
    /// </summary>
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
        // Noted before the walk, so an Invalidate during it leads to another sort.
        _sortedVersion = Version;
        _place = 0;
        _entries.Clear();
        _items.Clear();
        if (loop.Scenes.Current is { } scene) Collect(scene.Root, default);
        Collect(loop.Scenes.KeptRoot, default);
        _entries.Sort();
        foreach (var entry in _entries) _items.Add(entry.Item);
    }

    /// <summary>
    /// The context is a struct passed by value: what a node changes reaches its subtree but not its
    /// siblings.
    /// </summary>
    private void Collect(Node node, Context context)
    {
        if (!node.ActiveSelf || node.Culled) return;
        context.Depth += node.Depth;
        Mask? mask = null;
        for (var i = 0; i < node.Components.Count; i++)
        {
            switch (node.Components[i])
            {
                case Canvas { Enabled: false }:
                    return;
                case Canvas { OverrideSorting: true } canvas:
                    // The canvas takes the depth gathered so far and its content counts from 0
                    // again. Masks further up no longer clip it, while groups and the offscreen
                    // camera still apply.
                    context = context with { Unit = new(canvas.Layer, canvas.Order, context.Depth, _place), Mask = null, Depth = 0 };
                    break;
                case CanvasGroup { IsRunning: true } group:
                    group.Outer = group.IgnoreParents ? null : context.Group;
                    context.Group = group;
                    break;
                case Camera { Target: not null } camera:
                    context = context with { Offscreen = camera, Mask = null };
                    break;
                case Mask { IsRunning: true } found:
                    mask = found;
                    break;
            }
        }
        // Such a mask lends only its shape, so no graphic on its node is listed.
        var hidden = mask is { Shaped: true, ShowGraphic: false };
        for (var i = 0; i < node.Components.Count; i++)
        {
            if (node.Components[i] is not Graphic { IsRunning: true } graphic || hidden) continue;
            // Without a canvas each graphic is a unit of its own.
            var unit = context.Unit ?? new(node.Rect is null ? SortingLayer.World : SortingLayer.Default, 0, context.Depth, _place);
            _entries.Add(new(unit, context.Depth, _place++, new(graphic, unit.Layer, context.Mask, context.Group, context.Offscreen)));
        }
        // Set after the node's own graphics were listed, so a mask clips what lies below it and
        // not itself.
        if (mask is not null)
        {
            mask.Outer = context.Mask;
            context.Mask = mask;
        }
        // Advances even without a graphic, so that canvases on different nodes never share a place
        // and their contents can't mix.
        _place++;
        for (var i = 0; i < node.Children.Count; i++) Collect(node.Children[i], context);
    }

    private readonly record struct Unit(SortingLayer Layer, short Order, float Depth, int Place);

    private record struct Context(Unit? Unit, Mask? Mask, CanvasGroup? Group, float Depth, Camera? Offscreen = null);

    private readonly record struct Entry(Unit Unit, float Depth, int Place, DrawItem Item) : IComparable<Entry>
    {
        /// <summary>
        /// Negative means further back. Layer, order and place rise towards the front, depth falls:
        /// depth 5 is drawn before depth 2. Places differ between graphics, so no tie is left to
        /// the unstable List.Sort.
        /// </summary>
        public int CompareTo(Entry other)
        {
            var by = Unit.Layer - other.Unit.Layer;
            if (by == 0) by = Unit.Order - other.Unit.Order;
            if (by == 0) by = other.Unit.Depth.CompareTo(Unit.Depth);
            if (by == 0) by = Unit.Place - other.Unit.Place;
            if (by == 0) by = other.Depth.CompareTo(Depth);
            return by == 0 ? Place - other.Place : by;
        }
    }
}
