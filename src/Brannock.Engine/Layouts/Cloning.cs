/*
 * Copies a node tree in two steps. Copy builds the nodes, rectangles and components and notes each
 * original with its copy; Fill then sets the members, because a reference may lead to something
 * that is copied later. What a member refers to outside the tree is kept as it is.
 */
namespace Brannock.Engine;

/// <summary>
/// Copies a tree: its nodes, the components with their authored and public plain values, and references inside the tree
/// bound to the copies. Listeners and running state stay behind.
/// </summary>
public static class Cloning
{
    /// <summary>The copy stands in no scene yet.</summary>
    public static Node Clone(this Node node)
    {
        // Compares by identity, so that originals which call themselves equal still get a copy
        // each.
        var copies = new Dictionary<object, object>(ReferenceEqualityComparer.Instance);
        var clone = Copy(node, copies);
        foreach (var (original, copy) in copies)
            if (original is Component component) Fill(component, (Component)copy, copies);
        return clone;
    }

    /// <summary>As the last child.</summary>
    public static Node CloneInto(this Node node, Node parent) => parent.AddChild(node.Clone());

    public static T CloneInto<T>(this T component, Node parent) where T : Component => component.Node.CloneInto(parent).Need<T>();

    private static Node Copy(Node node, Dictionary<object, object> copies)
    {
        var copy = new Node(node.Name)
        {
            Tag = node.Tag, ActiveSelf = node.ActiveSelf, Rect = node.Rect?.Clone(), Scale = node.Scale, Angle = node.Angle, Depth = node.Depth,
        };
        // The rectangle is noted too, since a member may refer to a LayoutRect instead of its
        // node.
        if (node.Rect is null) copy.Position = node.Position;
        else copies.Add(node.Rect, copy.Rect!);
        copies.Add(node, copy);
        foreach (var component in node.Components)
        {
            var made = ComponentPlan.Of(component.GetType()).Make();
            made.Origin = component.Origin;
            copies.Add(component, copy.Add(made));
        }
        foreach (var child in node.Children) copy.AddChild(Copy(child, copies));
        return copy;
    }

    private static void Fill(Component original, Component copy, Dictionary<object, object> copies)
    {
        var authored = original.Origin;
        // Authored values come first and the current public ones overwrite them below. A member
        // with IsPublic false, such as an m_ field, therefore ends with what the layout gave it.
        foreach (var (member, value) in authored?.Values ?? []) member.Set(copy, value);
        // The layout only tells which members to bind; what they refer to is read from the
        // original as it is now.
        foreach (var (member, _) in authored?.References ?? []) member.Set(copy, Map(member, member.Get(original), copies));
        foreach (var member in ComponentPlan.Of(original.GetType()).Members)
        {
            if (!member.IsPublic) continue;
            var value = member.Get(original);
            member.Set(copy, member.Reference is null ? value : Map(member, value, copies));
        }
    }

    private static object? Map(ComponentMember member, object? value, Dictionary<object, object> copies)
    {
        if (value is null) return null;
        return member.IsList
            ? member.MakeList([.. ((System.Collections.IEnumerable)value).Cast<object?>().Select(One)])
            : One(value);

        // An item without a copy lies outside the tree and is passed on unchanged.
        object? One(object? item) => item is not null && copies.TryGetValue(item, out var copy) ? copy : item;
    }
}
