namespace Brannock.Engine;

public sealed partial class Node
{
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
            if (component is T found) return found;
        return null;
    }

    public T Need<T>() where T : class =>
        Get<T>() ?? throw new InvalidOperationException($"{Path} has no {typeof(T).Name}");

    /// <summary>The component of a node below this one, by the node's name.</summary>
    public T Need<T>(string name) where T : class =>
        (Find(name) ?? throw new InvalidOperationException($"{Path} has no \"{name}\"")).Need<T>();

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>Looks on the node itself, then upwards.</summary>
    public T? GetInParents<T>() where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
            if (node.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Looks on the node itself, then downwards, parents first, siblings in order.</summary>
    public T? GetInChildren<T>(bool withInactive = false) where T : class
    {
        if (!withInactive && !_activeSelf) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in _children)
            if (child.GetInChildren<T>(withInactive) is { } found) return found;
        return null;
    }

    public List<T> GetAllInChildren<T>(bool withInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, withInactive);
        return found;
    }

    private void Collect<T>(List<T> into, bool withInactive) where T : class
    {
        if (!withInactive && !_activeSelf) return;
        foreach (var component in _components)
            if (component is T found) into.Add(found);
        foreach (var child in _children) child.Collect(into, withInactive);
    }

    /// <summary>The first node of that name below this one, or "A/B" for a path of direct children.</summary>
    public Node? Find(string name)
    {
        if (name.Contains('/'))
        {
            Node? node = this;
            foreach (var part in name.Split('/')) node = node?._children.Find(c => c.Name == part);
            return node;
        }
        foreach (var child in _children)
            if (child.Name == name) return child;
        foreach (var child in _children)
            if (child.Find(name) is { } found) return found;
        return null;
    }
}
