/*
 * Builds a node tree from a flat array in which a parent stands before its children. Make goes
 * over the array twice: first it creates and links nodes and components, then it fills the
 * members, since a reference may lead to a node that stands later. Each component keeps its part
 * of the blueprint as Origin, from which Cloning takes the authored values again.
 */
namespace Brannock.Engine;

/// <summary>A compiled layout: everything is read and looked up once, and made many times.</summary>
internal sealed class Blueprint(BlueprintNode[] nodes)
{
    public Node Make()
    {
        var made = new Node[nodes.Length];
        for (var i = 0; i < nodes.Length; i++)
        {
            made[i] = nodes[i].Make();
            // Parent is an index into the same array, and the root at 0 has none.
            if (i > 0) made[nodes[i].Parent].AddChild(made[i]);
        }
        for (var i = 0; i < nodes.Length; i++)
            for (var c = 0; c < nodes[i].Components.Length; c++) nodes[i].Components[c].Fill(made[i].Components[c], made);
        return made[0];
    }
}

internal sealed record BlueprintNode(string Name, string Tag, int Parent, bool Active, LayoutRect? Rect, Vector2 Position, Vector2 Scale, float Angle, float Depth)
{
    public BlueprintComponent[] Components { get; set; } = [];

    public Node Make()
    {
        var node = new Node(Name) { Tag = Tag, ActiveSelf = Active, Rect = Rect?.Clone(), Scale = Scale, Angle = Angle, Depth = Depth };
        if (Rect is null) node.Position = Position;
        foreach (var component in Components) node.Add(component.Make());
        return node;
    }
}

internal sealed record BlueprintComponent(ComponentPlan Plan, (ComponentMember Member, object? Value)[] Values, (ComponentMember Member, int[] Nodes)[] References)
{
    public Component Make()
    {
        var component = Plan.Make();
        component.Origin = this;
        return component;
    }

    public void Fill(Component component, Node[] nodes)
    {
        // Plain values go in first, in member order, and references after them.
        foreach (var (member, value) in Values) member.Set(component, value);
        foreach (var (member, places) in References)
            member.Set(component, member.IsList
                ? member.MakeList([.. places.Select(p => Part(nodes[p], member.Reference!))])
                : Part(nodes[places[0]], member.Reference!));
    }

    /// <summary>The node itself, its rectangle or its component of that type.</summary>
    public static object? Part(Node node, Type type)
    {
        // Among several components that fit, the first one on the node is taken.
        if (type == typeof(Node)) return node;
        if (type == typeof(LayoutRect)) return node.Rect;
        foreach (var component in node.Components)
            if (type.IsInstanceOfType(component)) return component;
        return null;
    }
}
