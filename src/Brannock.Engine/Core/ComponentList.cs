/*
 * Keeps components in the order they joined and calls them through Loop.Guard, while callbacks may
 * add and remove members. Remove only empties a slot, so a running loop keeps its indices, and Run
 * closes the gaps at its end. ComponentKind tells by reflection which of Start, Update and
 * LateUpdate a class overrides.
 */
using System.Reflection;

namespace Brannock.Engine;

/// <summary>Components that want a callback each frame; members may join and leave while it runs.</summary>
internal sealed class ComponentList
{
    private readonly List<Component?> _items = [];
    private readonly Dictionary<Component, int> _places = [];
    private bool _gaps;

    public void Add(Component component)
    {
        if (_places.TryAdd(component, _items.Count)) _items.Add(component);
    }

    public void Remove(Component component)
    {
        if (!_places.Remove(component, out var place)) return;
        _items[place] = null;
        _gaps = true;
    }

    public void Run(Loop loop, Action<Component> callback, bool once = false)
    {
        // Those that join during a plain run wait for the next one; with once they are still
        // reached in this one, and each leaves before its callback.
        var count = once ? int.MaxValue : _items.Count;
        for (var i = 0; i < _items.Count && i < count; i++)
        {
            if (_items[i] is not { } component) continue;
            if (once) Remove(component);
            loop.Guard(component, callback);
        }
        if (!_gaps) return;
        _gaps = false;
        _items.RemoveAll(static c => c is null);
        // The places must follow the closed gaps: in A, gap, C the last moves from 2 to 1.
        for (var i = 0; i < _items.Count; i++) _places[_items[i]!] = i;
    }
}

/// <summary>Which callbacks a class overrides, found once a class.</summary>
internal sealed record ComponentKind(bool Starts, bool Updates, bool LateUpdates)
{
    private static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, ComponentKind> s_kinds = new();

    public static ComponentKind Of(Type type) => s_kinds.GetOrAdd(type, static t =>
        new(Overrides(t, nameof(Component.Start)), Overrides(t, nameof(Component.Update)), Overrides(t, nameof(Component.LateUpdate))));

    private static bool Overrides(Type type, string name) =>
        type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, [])!.DeclaringType != typeof(Component);
}
